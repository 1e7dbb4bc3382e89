/*
 * Turns what the game wants from the server into calls and applies the answers to ZO_PlayerData
 * and the mailbox. Operations answered with a wallet go through AskForWallet, which ties the
 * parsed result to the caller's callback and queues the errand in BackendLine. Scores and mails
 * are queued there directly, marked as owed or as bound to the previous call; GoodMorning,
 * NewlyCreated and CS_SendMail are sent past the line. An errand can end Unanswered first and
 * otherwise later, so most handlers return at Unanswered and keep the callback for the real end.
 * Repeat rebuilds owed calls from the notes that an earlier start saved.
 */
#include "backend/ZO_CloudScript.h"

#include "backend/BackendAuthentication.h"
#include "backend/BackendLine.h"
#include "backend/ZO_PlayerData.h"
#include "community/mail/ZO_MailController.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/DeviceClock.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "gamedata/ServerClock.h"
#include "records/tables/GameData.h"
#include "records/tables/Mails.h"
#include "services/Services.h"
#include "settings/SystemOption.h"

namespace {

void Raise(GameplayEventType type) { CanvasHub::RaiseGameplayEvent(type); }

// The caller's callback, which may be missing and is called once, however often the call ends.
template <class... Args>
std::function<void(Args...)> Once(std::function<void(Args...)> callback) {
    // std::function copies its closure, so the callback sits behind a shared pointer: once one
    // copy has used it, all copies find it empty. It is taken out before it is called, so a
    // callback that leads back here is not run again.
    return [waiting = std::make_shared<std::function<void(Args...)>>(std::move(callback))](Args... args) {
        if (const auto call = std::exchange(*waiting, {})) call(args...);
    };
}

// What a function that answers with a wallet does with the busy overlay.
enum class Overlay { LeftAlone, LoweredAtAnswer, UpUntilAnswer, UpUntilError };

// For functions whose answer is the bare wallet, as ResetTimeSpData; overload resolution prefers
// this one to the template below.
const ZO_Wallet& WalletOf(const ZO_Wallet& result) { return result; }
template <class Result>
const ZO_Wallet& WalletOf(const Result& result) {
    return result.resultWallet;
}

// The wallet has been taken over when the end is told. Unless that is Well, there is no result.
template <class Result>
void AskForWallet(BackendLine::Errand errand, Overlay overlay, std::function<void(CallEnd, const Result*)> ended) {
    if (overlay == Overlay::UpUntilAnswer || overlay == Overlay::UpUntilError)
        Raise(GameplayEventType::EnterNetworkBusy);
    // Shared by both closures: walletIn fills it, ended reads it afterwards. The pointer given to
    // the caller points into it, so a caller that needs the result later has to copy it.
    const auto result = std::make_shared<Result>();
    errand.walletIn = [result](const std::string& json) {
        return FromJson(json, *result) ? std::optional(WalletOf(*result)) : std::nullopt;
    };
    errand.ended = [overlay, result, ended = std::move(ended)](CallEnd end, const std::string&) {
        const bool isError = end == CallEnd::Refused || end == CallEnd::Failed;
        // UpUntilError lowers at Refused and Failed and leaves the overlay up after Well, where
        // the caller takes it down. LoweredAtAnswer lowers what somebody else has raised.
        // Unanswered lowers nothing, since the call is still to be repeated.
        const bool lowers = overlay == Overlay::UpUntilError ? isError : overlay != Overlay::LeftAlone;
        if (lowers && end != CallEnd::Unanswered) Raise(GameplayEventType::LeaveNetworkBusy);
        ended(end, end == CallEnd::Well ? result.get() : nullptr);
    };
    BackendLine::Call(std::move(errand));
}

std::string ChangeAlone(const ZO_Wallet& change) { return JsonObject("LocalWallet", change); }

}  // namespace

// ---- sign-in

void ZO_CloudScript::GoodMorning(std::function<void(const ZO_Result_GoodMorning*)> callback) {
    Raise(GameplayEventType::EnterNetworkBusy);
    // Silence counts as a failure here: the caller gets null at the first end, whatever it is. The
    // result lives on the stack, so its pointer is good during the callback alone, and the login
    // tracker is already set by then.
    ServerCall{"GoodMorning"}.Send([callback = Once(std::move(callback))](CallEnd end, const std::string& json) {
        ZO_Result_GoodMorning result;
        const bool good = end == CallEnd::Well && FromJson(json, result);
        if (good) {
            ZO_PlayerData::loginTracker = result.loginTracker;
            ZO_PlayerData::loginTrackerState = LoginTrackerState::Valid;
            BackendBridge::RaiseCallbackSuccess("", BackendApiMethods::GoodMorning);
        }
        callback(good ? &result : nullptr);
        Raise(GameplayEventType::LeaveNetworkBusy);
    });
}

void ZO_CloudScript::NewlyCreated() {
    // Whole hours, cut towards zero: 330 minutes give 5, -210 give -3.
    const int hoursFromUtc = DeviceClock::MinutesAhead() / 60;
    const std::string arguments =
        JsonObject("TagCannel", SystemOption::GetChannelTag(), "TagPlatform", "android", "TOffset", hoursFromUtc);
    ServerCall{"NewlyCreated", arguments}.Send([](CallEnd end, const std::string&) {
        // Nothing is read from the answer, so an empty one is as good as a full one.
        if (end == CallEnd::Well || end == CallEnd::Empty)
            BackendBridge::RaiseCallbackSuccess("", BackendApiMethods::NewlyCreated);
    });
}

// ---- gacha

namespace {

// Once the draw is paid for, what was drawn is the player's.
void Grant(const char* function, const std::string& vcKey, int priceType, float gemCoinBonus, std::vector<int> drawn,
           ZO_ReservePacket sections, void (*add)(int id), ZO_CloudScript::OnGacha callback, const Gain& also) {
    // The time is read when the line asks for the arguments, not when the draw was made.
    const auto arguments = [=](const ZO_Wallet&) {
        return JsonObject("VcKey", vcKey, "PriceType", priceType, "GCBonus", gemCoinBonus, "Time", ServerClock::Now());
    };
    // Runs add once for each entry, so drawn {7, 7} calls it twice. What comes along in `also` is
    // added in the same step, which is why its sections are merged into those of the draw below.
    const auto gain = [=] {
        for (const int id : drawn) add(id);
        if (also.add) also.add();
    };
    sections.Add(also.sections);
    AskForWallet<ZO_Result_Gacha>(
        {.function = function, .arguments = arguments, .gain = {sections, gain, false, also.price}},
        Overlay::UpUntilAnswer, [=, callback = Once(std::move(callback))](CallEnd end, const ZO_Result_Gacha* result) {
            // Returns without touching the callback, which would otherwise be used up before the
            // repeated call brings the result.
            if (end == CallEnd::Unanswered) return;
            if (!result) return callback(false, 0, {});
            callback(result->levelUp, result->rewardCoin, drawn);
        });
}

}  // namespace

void ZO_CloudScript::GrantMonsterGachaItem(const std::string& vcKey, int priceType, float gemCoinBonus,
                                           std::vector<int> drawn, OnGacha callback, Gain also) {
    Grant(
        "GrantMonsterSpawnItem", vcKey, priceType, gemCoinBonus, std::move(drawn), {.monsterInventory = true},
        [](int id) { ZO_PlayerData::monsterInventory.AddMonster(ZO_MonsterData::NewMonsterData(id)); },
        std::move(callback), also);
}

void ZO_CloudScript::GrantWeaponGachaItem(const std::string& vcKey, int priceType, float gemCoinBonus,
                                          std::vector<int> drawn, OnGacha callback, Gain also) {
    Grant(
        "GrantWeaponSpawnItem", vcKey, priceType, gemCoinBonus, std::move(drawn), {.weaponInventory = true},
        [](int id) { ZO_PlayerData::weaponInventory.AddWeapon(ZO_WeaponData::NewWeaponData(id)); }, std::move(callback),
        also);
}

void ZO_CloudScript::GrantPetGachaItem(const std::string& vcKey, int priceType, float gemCoinBonus,
                                       std::vector<int> drawn, OnGacha callback, Gain also) {
    Grant(
        "GrantPetSpawnItem", vcKey, priceType, gemCoinBonus, std::move(drawn), {.petDragonSkill = true},
        [](int id) {
            ZO_PlayerData::petDragonSkillInventory.AddPetDragon(ZO_PetDragonSkillData::NewPetDragonData(id));
        },
        std::move(callback), also);
}

// ---- the wallet

namespace {

template <class Result>
std::function<void(CallEnd, const Result*)> TellSuccess(ZO_CloudScript::OnSuccess callback) {
    // Unreadable counts as success: the function was carried out, and just its answer could not be
    // understood. Unanswered tells false, and since the callback is then used up, a later success
    // of the repeated call no longer reaches the caller.
    return [callback = Once(std::move(callback))](CallEnd end, const Result*) {
        callback(end == CallEnd::Well || end == CallEnd::Unreadable);
    };
}

// For calls that bring something: silence is no end, as they are repeated.
template <class Result>
std::function<void(CallEnd, const Result*)> TellOutcome(ZO_CloudScript::OnSuccess callback) {
    // The filter has to sit in front of TellSuccess, whose Once would spend the callback on the
    // silence.
    return [tell = TellSuccess<Result>(std::move(callback))](CallEnd end, const Result* result) {
        if (end != CallEnd::Unanswered) tell(end, result);
    };
}

}  // namespace

void ZO_CloudScript::UpdateWT(OnSuccess callback, Gain gain) {
    // With something to gain, the caller waits for the real end; a plain update hears false at the
    // first silence. Chosen here because gain is moved away below.
    const auto tell = gain.add ? TellOutcome<ZO_Result_Wallet> : TellSuccess<ZO_Result_Wallet>;
    // Overrides whatever the caller has set: it follows from whether there is anything to add.
    gain.isPaidHere = bool(gain.add);
    AskForWallet<ZO_Result_Wallet>({.function = "UpdateWT",
                                    .arguments = ChangeAlone,
                                    .carriesChange = true,
                                    .dropsRefusedChange = true,
                                    .gain = std::move(gain)},
                                   Overlay::LoweredAtAnswer, tell(std::move(callback)));
}

void ZO_CloudScript::ResetLimitedData(OnSuccess callback) {
    // Both records are read when the line asks, so changes made while the call waits are sent too.
    const auto arguments = [](const ZO_Wallet&) {
        return JsonObject("LimitedGoodsData", ZO_PlayerData::GetLimitedGooldsData(), "EventLimitedGoodsData",
                          ZO_PlayerData::GetEventLimitedGoodsData());
    };
    AskForWallet<ZO_Result_Wallet>({.function = "ResetLimitedData", .arguments = arguments}, Overlay::LoweredAtAnswer,
                                   TellSuccess<ZO_Result_Wallet>(std::move(callback)));
}

void ZO_CloudScript::ResetTimeSpData(OnSuccess callback) {
    AskForWallet<ZO_Wallet>(
        {.function = "ResetTimeSpData", .arguments = [](const ZO_Wallet&) { return std::string(); }},
        Overlay::LoweredAtAnswer, TellSuccess<ZO_Wallet>(std::move(callback)));
}

void ZO_CloudScript::UpdateCosAb(const ZO_CostumeAbility& costumeAbility, OnSuccess callback) {
    const auto arguments = [=](const ZO_Wallet& change) {
        // A copy carries the new ability to the server; the player's own record changes in gain.
        // Writing to the record here would leave the player with the ability even after a refusal.
        ZO_HunterData hunter = ZO_PlayerData::hunterData;
        hunter.costumeAbility = costumeAbility;
        return JsonObject("LocalWallet", change, "HData", hunter);
    };
    const auto gain = [=] { ZO_PlayerData::hunterData.costumeAbility = costumeAbility; };
    AskForWallet<ZO_Result_Wallet>({.function = "UpdateCostumeAbility",
                                    .arguments = arguments,
                                    .carriesChange = true,
                                    .gain = {{.hunterData = true}, gain, true}},
                                   Overlay::LoweredAtAnswer, TellOutcome<ZO_Result_Wallet>(std::move(callback)));
}

void ZO_CloudScript::EnchantArtifact(int totalCount, const JobList& jobs, OnSuccess callback) {
    const auto arguments = [=](const ZO_Wallet&) { return JsonObject("TotalCount", totalCount, "Jobs", jobs); };
    AskForWallet<ZO_Result_Artifacct>(
        {.function = "EnchantArtifact", .arguments = arguments}, Overlay::LeftAlone,
        [=, callback = Once(std::move(callback))](CallEnd end, const ZO_Result_Artifacct* result) {
            if (end == CallEnd::Unanswered) return;
            // An answer that can't be read still tells success, but the artifacts stay as they
            // were.
            if (!result) return callback(end == CallEnd::Unreadable);
            ZO_ArtifactInventory& artifacts = ZO_PlayerData::artifactInventory;
            // Replaces the whole list, not just the artifacts named in the jobs.
            artifacts.artifacts = result->resultArtifact.artifacts;
            // Success means that each job's item is found in the new list; with no jobs at all it
            // is true.
            callback(
                std::ranges::all_of(jobs, [&](const JobItem& job) { return artifacts.GetArtifactData(job.itemId); }));
        });
}

void ZO_CloudScript::ChangeNickName(const std::string& name, std::function<void(int)> callback) {
    // Refused is told as a taken name, Failed and Empty as no answer. Well and Unreadable both
    // fall through to success, so the new name is shown even if the wallet in the answer could not
    // be read.
    const auto ended = [=, callback = Once(std::move(callback))](CallEnd end, const ZO_Result_Wallet*) {
        if (end == CallEnd::Unanswered) return;
        if (end == CallEnd::Refused) return callback(BackendError::kNameTaken);
        if (end == CallEnd::Failed || end == CallEnd::Empty) return callback(BackendError::kNoAnswer);
        BackendAuthentication::OnDisplayNameUpdated(name);
        Raise(GameplayEventType::UpdateCoinDia);
        Raise(GameplayEventType::ChangeDisplayName);
        callback(0);
    };
    const auto arguments = [=](const ZO_Wallet&) { return JsonObject("DisplayName", name); };
    // The errand carries a price but nothing to add, because the name itself is set in ended.
    const Money price{{ItemType::Diamond, Tables().constData.CHANGE_NICKNAME_PRICE}};
    AskForWallet<ZO_Result_Wallet>(
        {.function = "ChangeNickName", .about = {kNewName}, .arguments = arguments, .gain = {.price = price}},
        Overlay::UpUntilAnswer, ended);
}

// ---- statistics

namespace {

// Saved notes are recognised by this text too, in HandInBossScores and Repeat. With another value,
// score notes already on a device would no longer be taken for scores.
constexpr const char* kScore = "UpdateUserStatistics";

// Sent as JSON and read back from saved notes, so a changed field must still fit the notes that
// are already on devices.
struct Score {
    std::string StatisticName;
    int Value = 0;
    Ticks Time = 0;
    FIELDS(StatisticName, Value, Time)
};

// The arguments are fixed when the errand is made, and the wallet change is ignored. No walletIn
// is set, as these answers hold no wallet to take over.
BackendLine::Errand ErrandOf(const char* function, std::string arguments, ServerCall::OnEnd ended) {
    return {.function = function,
            .arguments = [arguments = std::move(arguments)](const ZO_Wallet&) { return arguments; },
            .ended = std::move(ended)};
}

// It has been fought for already.
BackendLine::Errand OwedScore(const Score& score, std::function<void(CallEnd)> ended) {
    // `ended` is called without a check and at each end, Unanswered included. It must not be
    // empty, since calling an empty std::function throws; whoever doesn't care passes an empty
    // lambda.
    BackendLine::Errand errand = ErrandOf(kScore, ToJson(score), [=](CallEnd end, const std::string&) { ended(end); });
    errand.about = {score.StatisticName};
    errand.isOwed = true;
    return errand;
}

void HandIn(const Score& score, std::function<void(CallEnd)> ended) {
    BackendLine::Call(OwedScore(score, std::move(ended)));
}

// Whoever has gone on elsewhere since has no other chance; a refusal must not end the sign-in.
void HandInBeforehand(const std::string& score) {
    // Sends the saved text unchanged and past BackendLine, so it doesn't wait behind the calls
    // queued there.
    const auto ask = [=](OnBackendError failed) {
        Services::Get().backend->ExecuteFunction(kScore, score, "", {}, std::move(failed));
    };
    BackendBridge::AskRepeatedly(ask, [](const BackendError&) {});
}

// Until they are there.
void ReadStatistics() {
    constexpr float kPatience = 20;
    // Each attempt has its own flag. Out of reach, nothing is asked and the flag stays false, so
    // the check 20 seconds later starts another attempt. An answer after 5 seconds lets that check
    // end the chain; one after 25 comes too late to stop a second read.
    const auto isRead = std::make_shared<bool>();
    if (!ZO_PlayerData::IsOutOfReach()) ZO_PlayerData::GetUserAccountInfo([isRead] { *isRead = true; });
    const auto check = [isRead] {
        if (!*isRead) ReadStatistics();
    };
    ZO_Coroutine::WaitTimeUnScale(BackendBridge::ForThisLogin(check), kPatience);
}

// The sign-in has read them without what was still owed.
void ReadStatisticsAfter(CallEnd end) {
    static Routine reading;  // once for all that arrive together
    // The wait of 0 puts the read off until after this callback. If three scores are answered
    // meanwhile, the first starts the routine and the other two find it running. Ends other than
    // Well have changed nothing worth reading.
    if (end == CallEnd::Well && !reading.IsRunning()) reading = ZO_Coroutine::WaitTimeUnScale(ReadStatistics, 0);
}

}  // namespace

void ZO_CloudScript::UpdateUserStatistics(const std::string& name, int value, std::function<void(CallEnd)> ended,
                                          Ticks earned) {
    // 0 stands for now, and is replaced here rather than when the call goes out, so waiting in the
    // line doesn't make the score younger. KeepOnDevice follows, when the owed call is already in
    // the line.
    HandIn({name, value, earned ? earned : ServerClock::Now()}, std::move(ended));
    ZO_PlayerData::KeepOnDevice();
}

void ZO_CloudScript::ForeseeScore(const std::string& name, int value, Ticks earned, std::function<void()> add) {
    // Unlike UpdateUserStatistics, `earned` is taken as it stands: 0 stays 0.
    BackendLine::Errand errand = OwedScore({name, value, earned}, [](CallEnd) {});
    errand.gain = {.add = std::move(add), .isPaidHere = true};
    BackendLine::Foresee(std::move(errand));
    ZO_PlayerData::KeepOnDevice();
}

// An empty errand takes the place of the foreseen one.
void ZO_CloudScript::ForgetForeseenScore() { BackendLine::Foresee({}); }

void ZO_CloudScript::UpdateStatistics(const std::string& name, int increase, const std::string& ownName, int own,
                                      OnSuccess callback) {
    // The callback hears about the common increase alone, and an end other than Well is false.
    const auto ended = [callback = Once(std::move(callback))](CallEnd end, const std::string&) {
        if (end != CallEnd::Unanswered) callback(end == CallEnd::Well);
    };
    BackendLine::Call(ErrandOf("UpdateStatistics", JsonObject("StatisticName", name, "Value", increase), ended));
    BackendLine::Errand share =
        ErrandOf(kScore, ToJson(Score{ownName, own, ServerClock::Now()}), [](CallEnd, const std::string&) {});
    share.about = {ownName};
    // Binds the share to the call made just before it, so no other call may be queued between the
    // two. For an increase of 50 that brings the player to 120, the first call sends 50 and this
    // one 120.
    share.isWithPrevious = true;
    BackendLine::Call(std::move(share));
}

void ZO_CloudScript::HandInBossScores() {
    for (const ZO_LocalNote& note : ZO_PlayerData::localData.notes) {
        Score score;
        // The function is compared first, so the arguments of other notes are not parsed as a
        // score. The notes stay where they are; Repeat deals with them later.
        const bool isScore = note.function == kScore && FromJson(note.arguments, score);
        if (isScore && score.StatisticName.starts_with("world_boss")) HandInBeforehand(note.arguments);
    }
}

// ---- shop and events

namespace {

// Common path of shop and event calls. `count` is there for OnPurchased alone: 0 raises nothing,
// as in ExchangeProduct_Item, and more than 0 needs at least one id, because the first is the one
// reported.
void Buy(const char* function, const std::vector<std::string>& ids,
         std::function<std::string(const ZO_Wallet&)> arguments, bool carriesChange, ZO_CloudScript::OnWallet callback,
         Gain gain = {}, int count = 0) {
    AskForWallet<ZO_Result_Wallet>(
        {.function = function,
         .about = ids,
         .arguments = std::move(arguments),
         .carriesChange = carriesChange,
         .gain = std::move(gain)},
        Overlay::UpUntilError, [=, callback = Once(std::move(callback))](CallEnd end, const ZO_Result_Wallet* result) {
            if (end == CallEnd::Unanswered) return;
            const bool bought = end == CallEnd::Well || end == CallEnd::Unreadable;
            if (bought && count > 0) ZO_CloudScript::OnPurchased.Raise(ids.front(), count);
            // Whoever hears "none" gives the price back. The wallet that was not understood is being read again.
            const ZO_Result_Wallet unread{.resultWallet = ZO_PlayerData::GetWalletForReadOnly()};
            // After Unreadable the caller gets the wallet the player has now, so null is left for
            // purchases that didn't happen. `unread` is a local, so the pointer must not be kept
            // beyond the callback.
            callback(end == CallEnd::Unreadable ? &unread : result);
        });
}

}  // namespace

void ZO_CloudScript::PurchaseProduct_Item(const std::string& iapId, int count, OnWallet callback, Gain gain) {
    Buy(
        "PurchaseProduct_Item", {iapId}, [=](const ZO_Wallet&) { return JsonObject("IapId", iapId, "Count", count); },
        false, std::move(callback), std::move(gain), count);
}

void ZO_CloudScript::ExchangeProduct_Item(const std::string& iapId, int count, OnWallet callback) {
    Buy(
        "ExchangeProduct_Item", {iapId}, [=](const ZO_Wallet&) { return JsonObject("IapId", iapId, "Count", count); },
        false, std::move(callback));
}

void ZO_CloudScript::RewardEvent_Item(const std::vector<std::string>& eventIds, OnWallet callback,
                                      const std::map<std::string, double>& rewards, Gain gain) {
    // `change` is taken by value, so the rewards go into the copy that is sent and not into the
    // local wallet. A change of 10 and a reward of 50 under the same code leave as 60.
    const auto arguments = [=](ZO_Wallet change) {
        for (const auto& [code, amount] : rewards) change.AddWalletMoney(code, amount);
        return JsonObject("EventId", eventIds, "LocalWallet", change);
    };
    Buy("RewardEvent_Item", eventIds, arguments, true, std::move(callback), std::move(gain));
}

void ZO_CloudScript::RequestEvent_Item(const std::vector<std::string>& eventIds, int count, OnWallet callback) {
    Buy(
        "RequestEvent_Item", eventIds,
        [=](const ZO_Wallet&) { return JsonObject("EventId", eventIds, "Count", count); }, false, std::move(callback));
}

void ZO_CloudScript::EventProduct_Item(const std::vector<std::string>& productIds, int count, OnWallet callback,
                                       Gain gain) {
    Buy(
        "EventProduct_Item", productIds,
        [=](const ZO_Wallet&) { return JsonObject("EventId", productIds, "Count", count); }, false, std::move(callback),
        std::move(gain));
}

void ZO_CloudScript::ThreeMeal(const std::string& iapId, OnSuccess callback) {
    // The hour of the tap: the call may wait for the line until the meal is over.
    const std::string arguments =
        JsonObject("Hours", ServerClock::LocalDateTime().hour, "TOffset", ServerClock::MinutesAhead() / 60);
    // The pointer becomes the bool: true also after an unreadable answer, for which Buy passes a
    // wallet. The count of 1 makes the meal known through OnPurchased.
    Buy(
        "ThreeMeal_ForKor", {iapId}, [=](const ZO_Wallet&) { return arguments; }, false,
        [callback = Once(std::move(callback))](const ZO_Result_Wallet* result) { callback(result); }, {}, 1);
}

void ZO_CloudScript::Redeem(const std::string& code, Ticks now,
                            std::function<void(CallEnd, const ZO_Result_Wallet*)> callback) {
    const auto arguments = [=](const ZO_Wallet&) {
        // The end is 30 days after the caller's `now`, however long the call waits. From the text
        // shown, substr(5, 5) takes 01-14 and substr(2, 2) takes 25, which gives 01-14-25; the
        // positions rely on a year of four digits.
        const std::string end = ToIsoText(now + 30 * kTicksPerDay);  // 2025-01-14T…
        return JsonObject("Code", code, "End", end.substr(5, 5) + "-" + end.substr(2, 2));
    };
    AskForWallet<ZO_Result_Wallet>({.function = "Redeem", .about = {code}, .arguments = arguments}, Overlay::LeftAlone,
                                   [callback = Once(std::move(callback))](CallEnd end, const ZO_Result_Wallet* result) {
                                       if (end != CallEnd::Unanswered) callback(end, result);
                                   });
}

// ---- mail

namespace {

// Arguments of RmM, both when sent and when Repeat reads them from a saved note.
struct RemovedMails {
    std::vector<int> MailList;
    FIELDS(MailList)
};

// The answer is the whole mailbox.
void TakeMailBox(const std::string& json) {
    ZO_MailBox box;
    // Text that can't be read leaves the mailbox as it is.
    if (!FromJson(json, box)) return;
    ZO_GamePlay::mailController.TakeMailBox(std::move(box));
}

// Mails are owed: what earned them is in the sections that go with the call, and so is what paid ones have brought.
void AskForMail(const char* function, std::string arguments, std::vector<int> announced,
                ZO_CloudScript::OnSuccess callback, bool isWithPrevious = false) {
    const auto ended = [=, callback = Once(std::move(callback))](CallEnd end, const std::string& json) {
        if (end == CallEnd::Unanswered) return;
        if (end != CallEnd::Well) return callback(false);
        TakeMailBox(json);
        // Find is dereferenced unchecked, so the announced types must be in the table: SendM
        // checks that first, SendWithLastCall leaves it to its caller. The new mailbox is taken
        // over before the presents are listed, and the notice is raised after the callback.
        for (const int type : announced)
            ZO_GamePlay::mailController.newPresents.push_back(*data_MailInfo::Find(data_MailInfo::Type(type)));
        callback(true);
        Raise(GameplayEventType::CheckNoticeMail);
    };
    // A mail is either owed or bound to the previous call. Were a bound one owed as well, it could
    // be sent on its own although the call it belongs to was not carried out.
    BackendLine::Call({.function = function,
                       .arguments = [arguments = std::move(arguments)](const ZO_Wallet&) { return arguments; },
                       .isOwed = !isWithPrevious,
                       .isWithPrevious = isWithPrevious,
                       .ended = ended});
}

}  // namespace

void ZO_CloudScript::SendM(std::vector<int> mailTypes, OnSuccess callback) {
    // One unknown type stops the whole list before anything is queued; an empty list passes.
    if (!std::ranges::all_of(mailTypes, [](int type) { return data_MailInfo::Find(data_MailInfo::Type(type)); }))
        return;
    AskForMail("SdM", JsonObject("MailTypeList", mailTypes), mailTypes, std::move(callback));
}

// Has to come right after the call that the gift belongs to, since the line knows it merely as the
// previous one.
void ZO_CloudScript::SendWithLastCall(int mailType) {
    AskForMail("SdM", JsonObject("MailTypeList", std::vector{mailType}), {mailType}, {}, true);
}

void ZO_CloudScript::GenMail(int mailType, int amount, const std::string& titleAlias, OnSuccess callback) {
    AskForMail("GenericMail_Number", JsonObject("Type", mailType, "Amount", amount, "TitleAlias", titleAlias), {},
               std::move(callback));
}

void ZO_CloudScript::CS_SendMail(const std::string& playerId, const std::vector<int>& mailTypes, OnSuccess callback) {
    // Sent past the line and not repeated from here: silence is told as false. The answer is not
    // taken for this player's mailbox.
    const auto ended = [callback = Once(std::move(callback))](CallEnd end, const std::string&) {
        callback(end == CallEnd::Well);
    };
    ServerCall{"CS_SendMail", JsonObject("PlayerId", playerId, "TypeList", mailTypes)}.Send(ended);
}

void ZO_CloudScript::RemoveMail(const std::vector<int>& mailSeqs) {
    // Noted before the call is queued, so the controller knows of the removal when an answer
    // brings the whole mailbox.
    ZO_GamePlay::mailController.NoteRemoved(mailSeqs);
    AskForMail("RmM", ToJson(RemovedMails{mailSeqs}), {}, {});
}

// Removals go through RemoveMail again so that the controller is told in this start as well, and
// scores through HandIn so that the statistics are read afterwards. Whatever is left, including a
// note whose arguments don't parse, is sent as a mail call and its answer taken for a mailbox. A
// new kind of owed call with another answer needs its own branch before that.
void ZO_CloudScript::Repeat(const ZO_LocalNote& note) {
    RemovedMails removed;
    if (note.function == "RmM" && FromJson(note.arguments, removed)) return RemoveMail(removed.MailList);
    Score score;
    if (note.function == kScore && FromJson(note.arguments, score)) return HandIn(score, ReadStatisticsAfter);
    AskForMail(note.function.c_str(), note.arguments, {}, {});
}
