#include "backend/ZO_CloudScript.h"

#include <ctime>
#include <random>

#include "backend/WalletLine.h"
#include "backend/ZO_PlayerData.h"
#include "gamedata/ServerClock.h"
#include "records/tables/Mails.h"
#include "services/Services.h"
#include "settings/SystemOption.h"
#include "ui/CanvasController.h"

namespace {

enum class CallEnd {
    Well,
    Unreadable,  // carried out, but nobody understands the answer
    Empty,       // refused without an error
    WithError,
    Unanswered,  // nobody knows; there may be another end, later
};

struct Call {
    std::string name;
    std::string arguments;
    std::function<void(CallEnd, const std::string& result)> ended;
    std::string id = NewId();
    int tries = 0;

    static std::string NewId() {
        static std::random_device random;
        return std::to_string(uint64_t(random()) << 32 | random());
    }
};

void Raise(GameplayEventType type) { CanvasController::RaiseGameplayEvent(type); }

void Send(std::shared_ptr<Call> call) {
    constexpr int kTries = 3;
    ++call->tries;
    const auto answered = [call](const FunctionReply& reply) {
        if (!BackendBridge::VerifyErrorFreeCloudScriptResult(reply)) return call->ended(CallEnd::WithError, {});
        call->ended(reply.result ? CallEnd::Well : CallEnd::Empty, reply.result.value_or(""));
    };
    const auto failed = [call](const BackendError& error) {
        const bool unknown = error.code == BackendError::kNoAnswer;
        if (unknown && call->tries % kTries) return Send(call);
        call->ended(unknown ? CallEnd::Unanswered : CallEnd::WithError, {});
        BackendBridge::BackendErrorCallback(error);
    };
    Services::Get().backend->ExecuteFunction(call->name, call->arguments, call->id,
                                             BackendBridge::ForThisLogin(answered),
                                             BackendBridge::ForThisLogin(failed));
}

void Run(std::string name, std::string arguments, std::function<void(CallEnd, const std::string& result)> ended) {
    Send(std::make_shared<Call>(Call{std::move(name), std::move(arguments), std::move(ended)}));
}

// The caller's callback, which may be missing and is called once, however often the call ends.
template <class... Args>
std::function<void(Args...)> Once(std::function<void(Args...)> callback) {
    return [waiting = std::make_shared<std::function<void(Args...)>>(std::move(callback))](Args... args) {
        if (const auto call = std::exchange(*waiting, {})) call(args...);
    };
}

// A function that answers with a wallet.
struct WalletCall {
    std::string name;
    std::function<std::string()> arguments;  // asked for when its turn has come
    bool carriesChange = false;
    bool refusalDropsChange = false;
    bool showsBusy = false;
    enum { Never, AtError, AtAnswer } hidesBusy = Never;
};

const ZO_Wallet& WalletOf(const ZO_Wallet& result) { return result; }
template <class Result>
const ZO_Wallet& WalletOf(const Result& result) {
    return result.resultWallet;
}

// Takes the wallet over before it tells the end. Unless that is Well, there is no result.
template <class Result>
void Run(WalletCall how, std::function<void(CallEnd, const Result*)> ended) {
    if (how.showsBusy) Raise(GameplayEventType::EnterNetworkBusy);
    const auto call = std::make_shared<Call>();
    call->ended = [how, ended = std::move(ended)](CallEnd end, const std::string& json) {
        if (end == CallEnd::Unanswered) {
            WalletLine::Stay();
            return ended(end, nullptr);
        }
        if (how.hidesBusy == WalletCall::AtAnswer ||
            (how.hidesBusy == WalletCall::AtError && end == CallEnd::WithError))
            Raise(GameplayEventType::LeaveNetworkBusy);

        Result result;
        if (end == CallEnd::Well && !FromJson(json, result)) end = CallEnd::Unreadable;
        const bool arrived = how.carriesChange && (end == CallEnd::Well || end == CallEnd::Unreadable);
        const bool dropped = how.refusalDropsChange && end == CallEnd::Empty;
        ZO_PlayerData::EndWalletCall(arrived || dropped);
        if (end == CallEnd::Well)
            ZO_PlayerData::SetWallet(WalletOf(result));
        else if (dropped)
            ZO_PlayerData::ResetWorkingCopies();
        WalletLine::Leave();
        ended(end, end == CallEnd::Well ? &result : nullptr);
    };
    WalletLine::Enter([how = std::move(how), call] {
        if (!call->tries) {
            ZO_PlayerData::BeginWalletCall();
            call->name = how.name;
            call->arguments = how.arguments();
        }
        Send(call);
    });
}

std::string LocalWallet() { return JsonObject("LocalWallet", ZO_PlayerData::GetLocalWallet()); }

}  // namespace

// ---- sign-in

void ZO_CloudScript::GoodMorning(std::function<void(const ZO_Result_GoodMorning*)> callback) {
    Raise(GameplayEventType::EnterNetworkBusy);
    Run("GoodMorning", "", [callback = Once(std::move(callback))](CallEnd end, const std::string& json) {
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
    const std::time_t now = std::time(nullptr);
    const int hoursFromUtc = int(std::localtime(&now)->tm_gmtoff / 3600);
    Run("NewlyCreated",
        JsonObject("TagCannel", SystemOption::GetChannelTag(), "TagPlatform", "android", "TOffset", hoursFromUtc),
        [](CallEnd end, const std::string&) {
            if (end == CallEnd::Well || end == CallEnd::Empty)
                BackendBridge::RaiseCallbackSuccess("", BackendApiMethods::NewlyCreated);
        });
}

// ---- gacha

namespace {

// Once the draw is paid for, what was drawn is the player's.
void Grant(const char* function, const std::string& vcKey, int priceType, float gemCoinBonus, std::vector<int> drawn,
           const ZO_ReservePacket& section, void (*add)(int id), ZO_CloudScript::OnGacha callback) {
    const auto arguments = [=] {
        return JsonObject("VcKey", vcKey, "PriceType", priceType, "GCBonus", gemCoinBonus, "Time", ServerClock::Now());
    };
    Run<ZO_Result_Gacha>(
        {.name = function, .arguments = arguments, .showsBusy = true, .hidesBusy = WalletCall::AtAnswer},
        [=, callback = Once(std::move(callback))](CallEnd end, const ZO_Result_Gacha* result) {
            if (end == CallEnd::Unanswered) return;
            if (!result) return callback(false, 0, {});
            for (const int id : drawn) add(id);
            // At once: a device copy does not bring back what the backend has never heard of.
            ZO_PlayerData::Commit(section, ZO_PlayerData::WalletChange::Stays);
            callback(result->levelUp, result->rewardCoin, drawn);
        });
}

}  // namespace

void ZO_CloudScript::GrantMonsterGachaItem(const std::string& vcKey, int priceType, float gemCoinBonus,
                                           std::vector<int> drawn, OnGacha callback) {
    Grant(
        "GrantMonsterSpawnItem", vcKey, priceType, gemCoinBonus, std::move(drawn), {.monsterInventory = true},
        [](int id) { ZO_PlayerData::monsterInventory.AddMonster(ZO_MonsterData::NewMonsterData(id)); },
        std::move(callback));
}

void ZO_CloudScript::GrantWeaponGachaItem(const std::string& vcKey, int priceType, float gemCoinBonus,
                                          std::vector<int> drawn, OnGacha callback) {
    Grant(
        "GrantWeaponSpawnItem", vcKey, priceType, gemCoinBonus, std::move(drawn), {.weaponInventory = true},
        [](int id) { ZO_PlayerData::weaponInventory.AddWeapon(ZO_WeaponData::NewWeaponData(id)); },
        std::move(callback));
}

void ZO_CloudScript::GrantPetGachaItem(const std::string& vcKey, int priceType, float gemCoinBonus,
                                       std::vector<int> drawn, OnGacha callback) {
    Grant(
        "GrantPetSpawnItem", vcKey, priceType, gemCoinBonus, std::move(drawn), {.petDragonSkill = true},
        [](int id) {
            ZO_PlayerData::petDragonSkillInventory.AddPetDragon(ZO_PetDragonSkillData::NewPetDragonData(id));
        },
        std::move(callback));
}

// ---- the wallet

namespace {

template <class Result>
std::function<void(CallEnd, const Result*)> TellSuccess(ZO_CloudScript::OnSuccess callback) {
    return [callback = Once(std::move(callback))](CallEnd end, const Result*) {
        callback(end == CallEnd::Well || end == CallEnd::Unreadable);
    };
}

}  // namespace

void ZO_CloudScript::UpdateWT(OnSuccess callback) {
    Run<ZO_Result_Wallet>(
        {.name = "UpdateWT", .arguments = LocalWallet, .carriesChange = true, .hidesBusy = WalletCall::AtAnswer},
        TellSuccess<ZO_Result_Wallet>(std::move(callback)));
}

void ZO_CloudScript::ResetLimitedData(OnSuccess callback) {
    const auto arguments = [] {
        return JsonObject("LimitedGoodsData", ZO_PlayerData::GetLimitedGooldsData(), "EventLimitedGoodsData",
                          ZO_PlayerData::GetEventLimitedGoodsData());
    };
    Run<ZO_Result_Wallet>({.name = "ResetLimitedData", .arguments = arguments, .hidesBusy = WalletCall::AtAnswer},
                          TellSuccess<ZO_Result_Wallet>(std::move(callback)));
}

void ZO_CloudScript::ResetTimeSpData(OnSuccess callback) {
    Run<ZO_Wallet>(
        {.name = "ResetTimeSpData", .arguments = [] { return std::string(); }, .hidesBusy = WalletCall::AtAnswer},
        TellSuccess<ZO_Wallet>(std::move(callback)));
}

void ZO_CloudScript::UpdateCosAb(const ZO_CostumeAbility& costumeAbility, OnSuccess callback) {
    const auto arguments = [=] {
        ZO_HunterData hunter = ZO_PlayerData::hunterData;
        hunter.costumeAbility = costumeAbility;
        return JsonObject("LocalWallet", ZO_PlayerData::GetLocalWallet(), "HData", hunter);
    };
    Run<ZO_Result_Wallet>(
        {.name = "UpdateCostumeAbility",
         .arguments = arguments,
         .carriesChange = true,
         .hidesBusy = WalletCall::AtAnswer},
        [=, tell = TellSuccess<ZO_Result_Wallet>(std::move(callback))](CallEnd end, const ZO_Result_Wallet* result) {
            if (result) {
                ZO_PlayerData::hunterData.costumeAbility = costumeAbility;
                ZO_PlayerData::localData.local_hunterData.costumeAbility = costumeAbility;
                ZO_PlayerData::SaveLocalData();
            }
            tell(end, result);
        });
}

void ZO_CloudScript::EnchantArtifact(int totalCount, const JobList& jobs, OnSuccess callback) {
    const auto arguments = [=] { return JsonObject("TotalCount", totalCount, "Jobs", jobs); };
    Run<ZO_Result_Artifacct>({.name = "EnchantArtifact", .arguments = arguments},
                             [=, callback = Once(std::move(callback))](CallEnd end, const ZO_Result_Artifacct* result) {
                                 if (end == CallEnd::Unanswered) return;
                                 if (!result) return callback(end == CallEnd::Unreadable);
                                 ZO_ArtifactInventory& artifacts = ZO_PlayerData::artifactInventory;
                                 artifacts.artifacts = result->resultArtifact.artifacts;
                                 callback(std::ranges::all_of(
                                     jobs, [&](const JobItem& job) { return artifacts.GetArtifactData(job.itemId); }));
                             });
}

void ZO_CloudScript::UpdateStatistics(const std::string& name, int value, std::function<void(int value)> callback) {
    const auto ended = [=, callback = Once(std::move(callback))](CallEnd end, const std::string&) {
        Raise(GameplayEventType::LeaveNetworkBusy);
        callback(end == CallEnd::Well ? value : 0);
    };
    Run("UpdateStatistics", JsonObject("StatisticName", name, "Value", value), ended);
}

// ---- shop and events

namespace {

void Buy(const char* function, std::function<std::string()> arguments, bool carriesChange,
         ZO_CloudScript::OnWallet callback, const std::string& iapId = {}, int count = 0) {
    Run<ZO_Result_Wallet>({.name = function,
                           .arguments = std::move(arguments),
                           .carriesChange = carriesChange,
                           .refusalDropsChange = true,
                           .showsBusy = true,
                           .hidesBusy = WalletCall::AtError},
                          [=, callback = Once(std::move(callback))](CallEnd end, const ZO_Result_Wallet* result) {
                              if (end == CallEnd::Unanswered) return;
                              const bool bought = end == CallEnd::Well || end == CallEnd::Unreadable;
                              if (bought && !iapId.empty()) ZO_CloudScript::OnPurchased.Raise(iapId, count);
                              callback(result);
                          });
}

}  // namespace

void ZO_CloudScript::PurchaseProduct_Item(const std::string& iapId, int count, OnWallet callback) {
    Buy(
        "PurchaseProduct_Item", [=] { return JsonObject("IapId", iapId, "Count", count); }, false, std::move(callback),
        iapId, count);
}

void ZO_CloudScript::ExchangeProduct_Item(const std::string& iapId, int count, OnWallet callback) {
    Buy(
        "ExchangeProduct_Item", [=] { return JsonObject("IapId", iapId, "Count", count); }, false, std::move(callback));
}

void ZO_CloudScript::RewardEvent_Item(const std::vector<std::string>& eventIds, OnWallet callback) {
    Buy(
        "RewardEvent_Item",
        [=] { return JsonObject("EventId", eventIds, "LocalWallet", ZO_PlayerData::GetLocalWallet()); }, true,
        std::move(callback));
}

void ZO_CloudScript::RequestEvent_Item(const std::vector<std::string>& eventIds, int count, OnWallet callback) {
    Buy(
        "RequestEvent_Item", [=] { return JsonObject("EventId", eventIds, "Count", count); }, false,
        std::move(callback));
}

void ZO_CloudScript::EventProduct_Item(const std::vector<std::string>& productIds, int count, OnWallet callback) {
    Buy(
        "EventProduct_Item", [=] { return JsonObject("EventId", productIds, "Count", count); }, false,
        std::move(callback));
}

void ZO_CloudScript::ThreeMeal(const std::string& iapId, OnSuccess callback) {
    const auto arguments = [] {
        const int offset = ZO_PlayerData::gamePlayData.tOffset;
        return JsonObject("Hours", Calendar(ServerClock::Now() + offset * kTicksPerHour).hour, "TOffset", offset);
    };
    Buy(
        "ThreeMeal_ForKor", arguments, false,
        [callback = Once(std::move(callback))](const ZO_Result_Wallet* result) { callback(result); }, iapId, 1);
}

void ZO_CloudScript::Redeem(const std::string& code, Ticks now, OnWallet callback) {
    const auto arguments = [=] {
        const std::string end = ToIsoText(now + 30 * kTicksPerDay);  // 2025-01-14T…
        return JsonObject("Code", code, "End", end.substr(5, 5) + "-" + end.substr(2, 2));
    };
    Run<ZO_Result_Wallet>(
        {.name = "Redeem", .arguments = arguments},
        [callback = Once(std::move(callback))](CallEnd, const ZO_Result_Wallet* result) { callback(result); });
}

// ---- mail

namespace {

// The answer is the whole mailbox.
void TakeMailBox(const std::string& json) {
    ZO_MailBox box;
    if (FromJson(json, box)) ZO_PlayerData::mailBox = std::move(box);
}

void AskForMail(const char* function, std::string arguments, std::vector<int> announced,
                ZO_CloudScript::OnSuccess callback) {
    Run(function, std::move(arguments),
        [=, callback = Once(std::move(callback))](CallEnd end, const std::string& json) {
            if (end != CallEnd::Well) return callback(false);
            TakeMailBox(json);
            for (const int type : announced) ZO_CloudScript::OnNewMail.Raise(type);
            callback(true);
            Raise(GameplayEventType::CheckNoticeMail);
        });
}

}  // namespace

void ZO_CloudScript::SendM(std::vector<int> mailTypes, OnSuccess callback) {
    if (!std::ranges::all_of(mailTypes, [](int type) { return data_MailInfo::Find(data_MailInfo::Type(type)); }))
        return;
    AskForMail("SdM", JsonObject("MailTypeList", mailTypes), mailTypes, std::move(callback));
}

void ZO_CloudScript::GenMail(int mailType, int amount, const std::string& titleAlias, OnSuccess callback) {
    AskForMail("GenericMail_Number", JsonObject("Type", mailType, "Amount", amount, "TitleAlias", titleAlias), {},
               std::move(callback));
}

void ZO_CloudScript::RemoveMail(const std::vector<int>& mailSeqs) {
    Run("RmM", JsonObject("MailList", mailSeqs), [](CallEnd end, const std::string& json) {
        if (end == CallEnd::Well) TakeMailBox(json);
    });
}
