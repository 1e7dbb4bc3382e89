#pragma once
#include "engine/data/Json.h"
#include "engine/routines/Routine.h"
#include "engine/scene/Event.h"
#include "services/BackendService.h"

ENUM(MessageDisplayStyle, none, success, context, error)

// What an outcome on the result bus belongs to.
ENUM(BackendApiMethods, Null, Generic, GenericLogin, GenericCloudScript, ExecuteCloudScript, RegisterBackendUser,
     NewlyCreated, CheckDevice, GoodMorning, LoginWithBackend, LoginWithDeviceId, LoginWithCustomId, LoginWithSocial,
     GetAccountInfo, GetPlayerData, GetPlayerDataTotal1, GetPlayerDataTotal2, GetUserReadOnlyData, GetCDNConent,
     GetTitleData_General, DoCheckIn, GetTitleData_Specific, GetTitleNews, GetCloudScriptUrl, GetAllUsersCharacters,
     GetCharacterData, GetCharacterReadOnlyData, GetUserStatistics, GetCharacterStatistics, GetPlayerLeaderboard,
     GetFriendsLeaderboard, GetMyPlayerRank, GetUserData, GetOtherUserData, GetUserInventory, GetOffersCatalog,
     UpdateUserStatistics, UpdateCharacterStatistics, GetStoreItems, GrantCharacterToUser, DeleteCharacter,
     UpdateDisplayName, UpdateAvataURL, SendAccountRecoveryEmail, SavePlayerInfo, RetriveQuestItems, RegisterForPush,
     AddUsernamePassword, LinkDeviceID, LinkSocialId, LinkGameCenterId, UnlinkDeviceID, UnlinkAndroidDeviceID,
     UnlinkIOSDeviceID, UnlinkSocialId, UnlinkGameCenterId, UnlockContainerItem, UpdateUserData, AddFriend,
     RemoveFriend, RedeemCoupon, SetFriendTags, GetFriendList, GetCharacterLeaderboard, GetLeaderboardAroundCharacter,
     ConsumeOffer, ValidateIAP, ConsumeItemUse, UnlockContainer, MakePurchase, AccountBanned, DoCheckAccount,
     ShowConsole, GameLogicError, AddPlayerExp, AddPlayerTag, ChangePlayerCar, ServerMaintenance)

// The result bus: announces how operations of the backend ended. The login goes from step to step by it:
//
//     ZO_PlayerData::CheckDevice(false);
//     co_await BackendBridge::Announced(BackendApiMethods::CheckDevice);
class BackendBridge {
public:
    // The name is what the backend stores.
    INNER_ENUM(CustomEventTypes, None, Client_BackendError, Client_CloudScriptError, Change_Wallet,
               Change_EventCurrency, Change_Artifact, Change_Monster, Change_Weapon, Change_Hunter, Change_GamePlayData,
               Change_WorldBoss, Change_TribeTower, Change_Pet, Change_Laboratory, Change_Adventure, Change_Search,
               Consume_Egg, Use_Gacha, Use_Purchase, Use_Purchase_ChatEvent, Use_Purchase_CouponEvent, First_Wallet,
               First_GamePlayData, First_Hunter, First_Monster, First_Weapon, First_Artifact, First_Mission,
               First_BattlePass, First_Attendation, First_BattleData, First_PetData, First_Laboratory,
               Client_PurchaseFail, Change_EventReward, Change_AchieveEvent, Change_Tutorial, Change_GuideMission,
               ApplicationQuit)

    using Outcome = Event<const std::string&, BackendApiMethods, MessageDisplayStyle>;
    static inline Outcome OnBackendCallbackSuccess;
    static inline Outcome OnBackendCallbackError;

    static void RaiseCallbackSuccess(const std::string& details, BackendApiMethods method,
                                     MessageDisplayStyle style = MessageDisplayStyle::none) {
        ++_successes[method];
        OnBackendCallbackSuccess.Raise(details, method, style);
    }
    static void RaiseCallbackError(const std::string& details, BackendApiMethods method,
                                   MessageDisplayStyle style = MessageDisplayStyle::error) {
        OnBackendCallbackError.Raise(details, method, style);
    }

    // Waits for the method's next success; for ever, when the login ends meanwhile.
    static Wait Announced(BackendApiMethods method);

    // What every failed operation ends in. Reports it and takes the busy overlay down; callers are answered by whoever
    // asked for them.
    static void BackendErrorCallback(const BackendError& error);
    // The same under a name of its own: a generic error ends a sign-in that is on its way.
    static void ReportError(const BackendError& error, BackendApiMethods method);

    // True when the function ran without an error; one is reported while somebody listens.
    static bool VerifyErrorFreeCloudScriptResult(const FunctionReply& reply,
                                                 BackendApiMethods method = BackendApiMethods::ExecuteCloudScript);

    // Telemetry; the body is JSON.
    static void SendCustomEvent(CustomEventTypes type, const std::string& body);

    // Handlers of answers go through this: what comes for a player who has signed out meanwhile reaches nobody.
    template <class Handler>
    static auto ForThisLogin(Handler handler) {
        return [login = _login, handler = std::move(handler)](const auto&... reply) {
            if (login == _login) handler(reply...);
        };
    }
    static OnBackendError CommonFailure();  // BackendErrorCallback, for this login
    // For what does no harm twice, as a read: `ask` asks again when the network has swallowed it, before it ends in
    // `failed`. A sign-in reads a dozen things, one after the other, and a single lost answer would end it.
    static void AskRepeatedly(std::function<void(OnBackendError)> ask, OnBackendError failed = BackendErrorCallback,
                              int triesLeft = 3);
    static void EndLogin() { ++_login; }

private:
    static inline int _login = 0;
    static inline std::map<BackendApiMethods, int> _successes;
};
