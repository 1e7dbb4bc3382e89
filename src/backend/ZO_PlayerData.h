#pragma once
#include "backend/BackendBridge.h"
#include "backend/Gain.h"
#include "backend/Jobs.h"
#include "backend/ZO_LocalSaveData.h"
#include "backend/ZO_ReservePacket.h"
#include "gamedata/ZO_StageReward.h"
#include "records/ChannelType.h"
#include "records/saved/ZO_ArtifactInventory.h"
#include "records/saved/ZO_AttendationData.h"
#include "records/saved/ZO_BattlePassData.h"
#include "records/saved/ZO_MailBox.h"
#include "records/saved/ZO_PvpPlayerData.h"
#include "records/saved/ZO_Wallet.h"

// Whether this login is the one that may play.
ENUM(LoginTrackerState, None, Valid, Unknown, Invalid, MultiLogin, Kick)

// All that the game knows of the player who is signed in. The next one starts with a new record, so whatever must not
// outlast a player is kept in here.
struct ZO_PlayerState {
    std::string playerId;
    std::string displayName;
    ChannelType channelType = ChannelType::None;
    bool isNewlyCreated = false;
    bool isGM = false;  // an operator
    std::optional<AccountInfo> userAccountInfo;
    int loginTracker = 0;
    LoginTrackerState loginTrackerState = LoginTrackerState::None;

    // The saved sections.
    ZO_MainStoryPlayData gamePlayData;
    ZO_HunterData hunterData;
    ZO_MonsterInventory monsterInventory;
    ZO_WeaponInventory weaponInventory;
    ZO_ArtifactInventory artifactInventory;
    ZO_AttendationData attendationData;
    ZO_MissionData missionData;
    ZO_BattlePassData battlePassData;
    ZO_MailBox mailBox;
    ZO_BattleData battleData;
    ZO_PetDragonInventory petDragonSkillInventory;
    ZO_LaboratoryData laboratoryData;
    ZO_Wallet serverWallet;
    ZO_Wallet localWallet;  // the change, and working copies of gacha levels and purchase limits
    std::map<std::string, int> userStatistics;

    bool isMerged = false;  // the sections are complete, and may go into the device copy
    bool owesTimeAway = false;
    bool knowsThatItWaits = false;
    Ticks lastVisit = 0;
    bool isStopped = false;  // the data is broken and the app about to end
};

// The player who is signed in.
//
// Sections are read and changed in place. Whoever changes one ends with KeepOnDevice, flags it on
// reservePacket and calls UpdatePlayerData; the closing steps of a growth screen do all of that (Commit).
// There is a source file for each topic below.
class ZO_PlayerData {
    static inline ZO_PlayerState _state;

public:
    static constexpr auto& playerId = _state.playerId;
    static constexpr auto& displayName = _state.displayName;
    static constexpr auto& channelType = _state.channelType;
    static constexpr auto& isNewlyCreated = _state.isNewlyCreated;
    static constexpr auto& isGM = _state.isGM;
    static constexpr auto& userAccountInfo = _state.userAccountInfo;
    static constexpr auto& loginTracker = _state.loginTracker;
    static constexpr auto& loginTrackerState = _state.loginTrackerState;
    static constexpr auto& gamePlayData = _state.gamePlayData;
    static constexpr auto& hunterData = _state.hunterData;
    static constexpr auto& monsterInventory = _state.monsterInventory;
    static constexpr auto& weaponInventory = _state.weaponInventory;
    static constexpr auto& artifactInventory = _state.artifactInventory;
    static constexpr auto& attendationData = _state.attendationData;
    static constexpr auto& missionData = _state.missionData;
    static constexpr auto& battlePassData = _state.battlePassData;
    static constexpr auto& mailBox = _state.mailBox;
    static constexpr auto& battleData = _state.battleData;
    static constexpr auto& petDragonSkillInventory = _state.petDragonSkillInventory;
    static constexpr auto& laboratoryData = _state.laboratoryData;
    static constexpr auto& userStatistics = _state.userStatistics;

    using OnData = OnReply<DataMap>;
    // Reads sections into their members; absent ones stay as they are. The bus then tells notifyEvent.
    static void GetPlayerData(const std::vector<std::string>& keys, BackendApiMethods notifyEvent,
                              OnData callback = {});
    // Reads a public section of somebody; none when there isn't one.
    template <class T>
    static void GetOtherPlayerData(const std::string& otherId, const std::string& key,
                                   std::function<void(const T*)> callback) {
        GetOtherJson(otherId, key, [callback = std::move(callback)](const std::string* json) {
            T record;
            callback(json && FromJson(*json, record) ? &record : nullptr);
        });
    }
    static DataMap SectionTexts();  // each section by its key, as the backend would get it
    // Forgets everything about the player, so that the next one inherits nothing.
    static void ResetPlayerData();
    // The same, but the device copy stays: the game ends.
    static void ForgetPlayer();

    // ---- upload

    static inline ZO_ReservePacket reservePacket;
    using OnDone = std::function<void(bool success)>;
    // Writes the flagged sections. Without a valid login they wait for a later call, and nobody is answered.
    static void UpdatePlayerData(OnDone callback = {});
    static void UpdateUserData(const DataMap& updates, bool showBusy, OnDone callback = {});

    // For BackendLine: sections on their way. The progress is always among them, and its version counts the parcels.
    struct Parcel {
        ZO_ReservePacket packet;
        DataMap sections;
        uint64_t ver = 0;
        size_t countedMissions = 0;
        std::map<std::string, double> walletChange;  // what the calls beside it take out of the wallet here
    };
    // Packs what is flagged, with what the calls beside it will bring. False when a section looks emptied: the app then
    // ends.
    static bool PackSections(const std::vector<Gain>& gains, Parcel& parcel);
    static void OnParcelStored(const Parcel& parcel);
    static void ReturnParcel(const Parcel& parcel);  // it was not stored: its sections go with the next one

    // An empty write: is the backend there?
    static void UpdatePlayerWT(OnDone callback) { UpdateUserData({}, true, std::move(callback)); }

    // ---- the device copy

    static inline ZO_LocalSaveData localData;
    static void LoadLocalData();
    static void SaveLocalData();  // in play, as everything is now
    // For whoever has signed in. The copy of the one before waits under a name of its own.
    static void TakeOverLocalData();
    // Writes the device copy a moment later: changes come in bursts, and one write serves them all.
    static void KeepOnDevice();
    // Progress is counted on the device, too, until its section has been uploaded.
    static void AddMissionData(int missionType, int count);
    static std::string LocalDataOwner();
    // After sign-in: takes over what the device knows better than the backend.
    static void Thrmq();
    static bool IsComplete() { return _state.isMerged; }  // nothing is uploaded before

    // ---- login

    // Asks the backend whether this is still the active login. The callback runs when it is, and when everybody was
    // kicked.
    static void UpdateLoginTracker(bool showMessage, std::function<void()> callback = {});
    // What only the backend can do, such as a draw, asks this first. The player is told when it can't be now.
    static bool CheckLoginTracket();
    static bool IsOutOfReach();  // the backend can't answer now, as far as the game knows
    // All else that has been won, or done on a page, is the player's: it waits on the device while the login can't be
    // confirmed. Not after another login has taken over; the backend refuses that one, too.
    static bool CanEarn() {
        using enum LoginTrackerState;
        return loginTrackerState == Valid || loginTrackerState == Unknown || loginTrackerState == Kick;
    }
    static void TellIfItWaits();  // once in each outage
    // One account, one device: goes on at once, or after the player has chosen this device.
    static void CheckDevice(bool newlyCreate);
    static void DoChangeDevice();

    // ---- money: amounts are whole, fractions are dropped

    // "PSG" and "RUP" count with their parts in the wallet, "PSW" and "RUPW".
    static double GetMoney(const std::string& code);
    static void AddMoney(const std::string& code, double earn);
    static bool SpendMoney(const std::string& code, double money);

    // What the server last said, and what has changed since: ZO_CloudScript::UpdateWT sends the change.
    static double GetWalletMoney(const std::string& code);
    static void AddWalletMoney(const std::string& code, double earn);
    static bool SpendWalletMoney(const std::string& code, double spend);
    static const ZO_Wallet& GetLocalWallet() { return _state.localWallet; }
    static const ZO_Wallet& GetWalletForReadOnly() { return _state.serverWallet; }
    static std::map<std::string, double> GetWallet(const std::vector<std::string>& codes);
    static void GetWallet(OnDone callback);  // reads it again

    static bool GetSubscribe(const std::string& productId);
    static const std::vector<ZO_TimeSubcribeProduct>& GetTimeSubscribe() { return _state.serverWallet.timeSpData; }
    static bool IsEventdataInWallet(const std::string& productId) {
        return _state.serverWallet.IsEventdataInWallet(productId);
    }
    static bool IsItemdataInWallet(const std::string& itemId) { return _state.serverWallet.IsItemdataInWallet(itemId); }
    static int GetGachaCount(GachaCategory category) { return _state.localWallet.GetGachaCount(category); }
    static int GetGachaLevel(GachaCategory category) { return _state.localWallet.GetGachaLevel(category); }
    static ZO_LimitedGoodsData& GetLimitedGooldsData() { return _state.localWallet.limitedGoodsData; }
    static ZO_EventLimitedGoodsData& GetEventLimitedGoodsData() { return _state.localWallet.eventLimitedGoodsData; }
    static const ZO_LimitedGoods* GetLimitedGoolds(const std::string& productId) {
        return GetLimitedGooldsData().Find(productId);
    }
    static const ZO_LimitedGoods* GetEventLimitedGoods(const std::string& productId) {
        return GetEventLimitedGoodsData().Find(productId);
    }

    // For BackendLine.
    static void SetWallet(const ZO_Wallet& wallet);
    static void ResetLocalWallet();  // drops what is not on its way to the server
    static void ResetWorkingCopies();
    static void SettleChange(const std::map<std::string, double>& change);  // it no longer counts

    // ---- commits: the jobs that a growth screen has staged, when it closes
    //
    // Each checks them against the real records, applies all or none, spends, and ends with Commit. The jobs are gone
    // then, unless the comment says otherwise.

    static Growth UpgradeHunter(HunterJobs& jobs);
    static Growth UpgradeWeapon(WeaponJobs& jobs);
    static Growth UpgradeRune(RuneJobs& jobs);
    static Growth UpgradeMonster(MonsterJobs& jobs);
    static Growth UpgradePetDragonSkill(PetJobs& jobs, bool updateSkillList);
    static Growth UpgradeLaboratotyData(const LaboratoryJobs& jobs);
    // The server applies the jobs; the caller drops them when it is told.
    static void UpgradeArtifact(const ArtifactJobs& jobs, OnDone onResult);
    static void UpgradeWorldBoss(JobList& enchantSkillJobList, const std::vector<int>& selectedSkills,
                                 bool updateGamePlayData);
    static void UpdateTribeTowerData();
    static void ChangeOnlyAvatarUrl() { Commit({.hunterData = true}, WalletChange::Stays); }  // another look is worn
    // Without enough diamonds, the jobs stay.
    static bool ConfirmPurchaseSoulBuff(SoulBuffJobs& jobs, bool needUpdateGamePlayData);

    enum class WalletChange { Stays, IsSent, IsSentIfAny };
    // The steps that all commits end with: device copy, upload flags, wallet, upload.
    static void Commit(ZO_ReservePacket changed, WalletChange wallet = WalletChange::IsSentIfAny, OnDone callback = {});

    // ---- small changes that need no staging

    // What the team has earned by itself, and to add it.
    using Amounts = std::vector<std::pair<ItemType, double>>;
    static Amounts OfflineReward(float offlineMinits, float bouns);
    static void OfflineResult(float offlineMinits, float bouns);
    // The progress notes until when the player was there: the reward counts from then on. From the sign-in until that
    // is paid, that time stands still, so that whoever is interrupted finds it again.
    static void StampSaveTime();
    static bool OwesTimeAway() { return _state.owesTimeAway; }
    static void SettleTimeAway() { _state.owesTimeAway = false; }
    // When the player was last here, as this sign-in has found it.
    static Ticks LastVisit() { return _state.lastVisit; }
    static void UpdateDataWaveReward(const ZO_StageReward& reward);
    static void UpdateDataPetSkillReward(const std::string& code, double amount) { AddMoney(code, amount); }
    static void UpdateDataBattlePass(const ZO_BattlePass& entry, const std::string& key);
    static bool WeaponUse(int weaponId);
    // What others read: the decks in the hunter section, and the team that they fight.
    static void UpdateHunterDataForStageDeck();
    static void UpdateHunterDataForWorldBossDeck();
    static ZO_PvpPlayerData MakePvpPlayerData();
    static void UpdateDataPvpPlyerInfo(OnDone callback);

    // ---- statistics and the public profile

    static std::string GetStatisticsKey_Stage() { return OfChannel("stage"); }
    static std::string GetStatisticsKey_WorldBoss_Normal() { return OfChannel("world_boss_normal"); }
    static std::string GetStatisticsKey_WorldBoss_Elite() { return OfChannel("world_boss_elite"); }
    static std::string GetStatisticsKey_Event01_Mine() { return OfChannel("event01_mine"); }
    static std::string GetStatisticsKey_Event02_Mine() { return OfChannel("event02_mine"); }
    static std::string GetStatisticsKey_Event01_Global() { return OfChannel("event01_global"); }
    static std::string GetStatisticsKey_Event02_Global() { return OfChannel("event02_global"); }
    static int GetStatistics(const std::string& name);
    static void ResetStatistics(const std::string& name);
    // The callback comes with the service's answer, or after some seconds without one.
    static void UpdateUserStatistics(bool add, const std::string& name, int value, std::function<void()> callback = {});
    static void UpdatePvpPoint(int value, std::function<void()> callback = {});
    static void UpdateWorldBossRecord(int value, const std::string& name, std::function<void()> callback = {});
    static void GetUserAccountInfo(std::function<void()> callback = {});
    // The selected costume and the main deck, as rankings show them.
    static std::string MakeAvataUrl();
    static void UpdateAvataURL(const std::string& url, std::function<void()> callback = {});
    static void SetProfileLanguage(const std::string& language, std::function<void(bool success)> callback = {});

    // ---- checks against emptied data

    // Ends the app when a player beyond the beginning has lost something. Nothing broken is then uploaded.
    static void CheckValidation();
    static bool CheckValidationByChangeDevice();
    // What these checks would miss if the player now went on at another device; sections as the backend has them.
    static std::string FindLost(const DataMap& sections);
    // Whether the upload must stop because a section was never filled.
    static bool CheckVaildFail(const std::string& section);

private:
    static void ClaimProgress();  // from now on it is this device's
    static bool CollectSections(const ZO_ReservePacket& packet, DataMap& sections);
    static void CopyToDevice();
    static void DropOutdatedCopy();
    static bool HasCopyOfLastDevice();  // all that was handed in there
    static void ReturnLostMoney();
    static void AddRequestToCopy();
    static void TakeDeviceCopy(uint64_t arrived);
    static void TakeCountedMissions();
    static void TakeNotes(uint64_t arrived);
    static void ForgetMissions(size_t count);
    static bool AreSectionsFilled(const ZO_ReservePacket& packet);
    static std::string FindEmptiedSections(const ZO_ReservePacket& packet);
    static bool CheckMissionValiDation();
    static bool CheckBattleDataValiDation();
    static void ShowVaildFail(const std::string& section);
    static void ShowToastPopupInvalidData(const std::string& sections);
    static void GetOtherJson(const std::string& otherId, const std::string& key,
                             std::function<void(const std::string*)> callback);
    static std::string OfChannel(std::string name) {
        return channelType == ChannelType::Channel02 ? name + "_02" : name;
    }
};
