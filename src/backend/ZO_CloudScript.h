#pragma once
#include "backend/Gain.h"
#include "backend/Jobs.h"
#include "backend/ServerCall.h"
#include "engine/scene/Event.h"
#include "records/FunctionResults.h"
#include "records/saved/ZO_CostumeAbility.h"
#include "records/saved/ZO_LocalNote.h"
#include "records/saved/ZO_MailBox.h"

// The server functions: an operation for each, which applies the answer to ZO_PlayerData before it tells its caller.
//
// Callers are answered once. A call that the network swallowed is repeated with its id, so it is never carried out
// twice; those that show the busy overlay answer nobody until then.
class ZO_CloudScript {
public:
    using OnSuccess = std::function<void(bool success)>;
    using OnWallet = std::function<void(const ZO_Result_Wallet*)>;  // none: nothing was granted
    using OnGacha = std::function<void(bool levelUp, int rewardCoin, const std::vector<int>& granted)>;

    static void GoodMorning(std::function<void(const ZO_Result_GoodMorning*)> callback);
    static void NewlyCreated();

    // The ids were drawn here; the server charges and counts.
    static void GrantMonsterGachaItem(const std::string& vcKey, int priceType, float gemCoinBonus,
                                      std::vector<int> drawn, OnGacha callback, Gain also = {});
    static void GrantWeaponGachaItem(const std::string& vcKey, int priceType, float gemCoinBonus,
                                     std::vector<int> drawn, OnGacha callback, Gain also = {});
    static void GrantPetGachaItem(const std::string& vcKey, int priceType, float gemCoinBonus, std::vector<int> drawn,
                                  OnGacha callback, Gain also = {});

    // Sends what has changed in the wallet. After a failure the change goes with the next call, unless the service has
    // refused it for good.
    static void UpdateWT(OnSuccess callback = {}, Gain gain = {});
    static void ResetLimitedData(OnSuccess callback = {});
    static void ResetTimeSpData(OnSuccess callback = {});
    static void UpdateCosAb(const ZO_CostumeAbility& costumeAbility, OnSuccess callback = {});
    static void EnchantArtifact(int totalCount, const JobList& jobs, OnSuccess callback);
    static constexpr const char* kNewName = "new name";  // what BackendLine::IsUnderWay knows it as
    // Another name, for its price. Answers an error's code, 0 after a success.
    static void ChangeNickName(const std::string& name, std::function<void(int errorCode)> callback);

    // A score is on its way until the service has it, also from the next start on. `ended` is told of each attempt.
    // What was earned just now, unless it says when.
    static void UpdateUserStatistics(const std::string& name, int value, std::function<void(CallEnd)> ended,
                                     Ticks earned = 0);
    // That of a battle so far: should the game end in its midst, the next start hands it in, and the player is given
    // what `add` adds.
    static void ForeseeScore(const std::string& name, int value, Ticks earned, std::function<void()> add);
    static void ForgetForeseenScore();
    // Adds to what all players reach together, and writes what of it is this player's. The next increase is measured
    // from there, so neither is ever done without the other.
    static void UpdateStatistics(const std::string& name, int increase, const std::string& ownName, int own,
                                 OnSuccess callback);
    // Those that the last start could not: before the mailbox is read, which pays for the day that has ended. They go
    // again with the other notes, but only the best counts.
    static void HandInBossScores();

    // Whoever asks for one of these takes the busy overlay down after a success.
    static void PurchaseProduct_Item(const std::string& iapId, int count, OnWallet callback, Gain gain = {});
    static void ExchangeProduct_Item(const std::string& iapId, int count, OnWallet callback);
    // The rewards travel with this call alone, so that no later one pays what was refused.
    static void RewardEvent_Item(const std::vector<std::string>& eventIds, OnWallet callback,
                                 const std::map<std::string, double>& rewards = {}, Gain gain = {});
    static void RequestEvent_Item(const std::vector<std::string>& eventIds, int count, OnWallet callback);
    static void EventProduct_Item(const std::vector<std::string>& productIds, int count, OnWallet callback,
                                  Gain gain = {});
    static void ThreeMeal(const std::string& iapId, OnSuccess callback);
    // Tells how it ended, too: a good code that the service could not look at is no wrong one.
    static void Redeem(const std::string& code, Ticks now,
                       std::function<void(CallEnd, const ZO_Result_Wallet*)> callback);

    static void SendM(std::vector<int> mailTypes, OnSuccess callback = {});
    // A gift for the call just made: only if that is carried out.
    static void SendWithLastCall(int mailType);
    static void GenMail(int mailType, int amount, const std::string& titleAlias, OnSuccess callback = {});
    // To another player; the service takes it from operators only.
    static void CS_SendMail(const std::string& playerId, const std::vector<int>& mailTypes, OnSuccess callback = {});
    static void RemoveMail(const std::vector<int>& mailSeqs);
    // A call that an earlier start of the game owed.
    static void Repeat(const ZO_LocalNote& note);

    // For those who keep books.
    static inline Event<const std::string& /*iapId*/, int /*count*/> OnPurchased;
};
