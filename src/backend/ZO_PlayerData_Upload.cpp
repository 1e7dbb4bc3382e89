#include "backend/AuthController.h"
#include "backend/BackendLine.h"
#include "backend/SavedSections.h"
#include "backend/Staging.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/DayBook.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"
#include "services/Services.h"

void ZO_PlayerData::CopyToDevice() {
    DayBook::NoteToday();
    std::vector<Gain> paid = BackendLine::PaidGains();
    std::ranges::move(Staging::KeptBack(), std::back_inserter(paid));
    const std::vector<Gain> awaited = BackendLine::AwaitedGains();
    std::optional<ZO_PlayerState> own;
    if (!paid.empty() || !awaited.empty()) own = _state;
    for (const Gain& gain : paid) gain.add();
    EachSavedSection([](const auto& section) {
        if (section.copy) localData.*section.copy = _state.*section.own;
    });
    localData.notes = BackendLine::Notes();
    localData.arrivedMoney = _state.serverWallet.vC;

    localData.request = {.ver = BackendLine::AwaitedVersion()};
    ZO_ReservePacket brought;
    for (const Gain& gain : awaited) {
        gain.add();
        brought.Add(gain.sections);
    }
    EachSavedSection([&](const auto& section) {
        if (section.IsIn(brought)) localData.request.sections[section.key] = ToJson(_state.*section.own);
    });
    if (own) _state = std::move(*own);
}

bool ZO_PlayerData::PackSections(const std::vector<Gain>& gains, Parcel& parcel) {
    if (_state.isStopped) return false;
    ZO_ReservePacket packet = reservePacket;
    for (const Gain& gain : gains) packet.Add(gain.sections);
    if (!packet.gamePlayData) {  // the time until which the player is paid moves only for whoever asks for it
        packet.gamePlayData = true;
        packet.needUpdategGameSaveTime = false;
    }
    std::optional<ZO_PlayerState> own;
    if (!gains.empty()) {
        own = _state;
        for (const Gain& gain : gains) gain.add();
        parcel.walletChange = _state.localWallet.vC;
        for (const auto& [code, amount] : own->localWallet.vC) parcel.walletChange[code] -= amount;
        std::erase_if(parcel.walletChange, [](const auto& entry) { return entry.second == 0; });
        // A version more than the player's own: should the game die now, the backend's sections are the newer ones.
        ++gamePlayData.ver;
    }
    const bool isWhole = CollectSections(packet, parcel.sections);
    parcel.ver = gamePlayData.ver;
    if (own) {
        EachSavedSection([&](const auto& section) {
            if constexpr (requires { (_state.*section.own).ver; })
                if (section.version == Counts::Uploads) ((*own).*section.own).ver = (_state.*section.own).ver;
        });
        --own->gamePlayData.ver;
        own->isStopped = _state.isStopped;
        _state = std::move(*own);
    }
    if (!isWhole) return false;
    if (std::exchange(packet.avatarData, false)) {
        UpdateAvataURL(MakeAvataUrl());
        ZO_GamePlay::nextAvatarUpdatetime = ServerClock::Now() + kTicksPerMinute;
    }
    // What is flagged or counted from now on belongs to the next parcel.
    parcel.packet = packet;
    if (packet.mission) parcel.countedMissions = localData.local_missionData.localMissions.size();
    reservePacket.Reset();
    return true;
}

void ZO_PlayerData::OnParcelStored(const Parcel& parcel) {
    if (parcel.sections.empty()) return;
    gamePlayData.ver = std::max(gamePlayData.ver, parcel.ver);
    localData.arrived = parcel.ver;
    localData.sent.clear();
    ForgetMissions(parcel.countedMissions);
    if (parcel.packet.showBusy) CanvasHub::RaiseGameplayEvent(GameplayEventType::LeaveNetworkBusy);
    BackendBridge::RaiseCallbackSuccess("", BackendApiMethods::UpdateUserData);
}

void ZO_PlayerData::ReturnParcel(const Parcel& parcel) {
    if (parcel.sections.empty()) return;
    reservePacket.Add(parcel.packet);
    gamePlayData.ver = std::max(gamePlayData.ver, parcel.ver);  // the device copy may know it by this version
}

// Writes the flagged sections into the map. False when one of them looks emptied: the app then ends.
bool ZO_PlayerData::CollectSections(const ZO_ReservePacket& packet, DataMap& sections) {
    if (!AreSectionsFilled(packet)) return false;
    if (packet.gamePlayData) {
        if (packet.needUpdategGameSaveTime) StampSaveTime();
        gamePlayData.device = AuthController::GetDeviceMark();
    }
    if (packet.hunterData) {
        UpdateHunterDataForStageDeck();
        UpdateHunterDataForWorldBossDeck();
    }
    EachSavedSection([&](const auto& section) {
        if (!section.IsIn(packet)) return;
        auto& own = _state.*section.own;
        if constexpr (requires { own.ver; })
            if (section.version == Counts::Uploads) ++own.ver;
        sections[section.key] = ToJson(own);
    });
    if (const std::string emptied = FindEmptiedSections(packet); !emptied.empty()) {
        ShowToastPopupInvalidData(emptied);
        return false;
    }
    return true;
}

void ZO_PlayerData::UpdateUserData(const DataMap& updates, bool showBusy, OnDone callback) {
    if (showBusy) CanvasHub::RaiseGameplayEvent(GameplayEventType::EnterNetworkBusy);
    const auto written = [=] {
        if (showBusy) CanvasHub::RaiseGameplayEvent(GameplayEventType::LeaveNetworkBusy);
        if (callback) callback(true);
        BackendBridge::RaiseCallbackSuccess("", BackendApiMethods::UpdateUserData);
    };
    const auto failed = [=](const BackendError& error) {
        if (callback) callback(false);
        BackendBridge::BackendErrorCallback(error);
    };
    Services::Get().backend->UpdateUserData(updates, "Public", BackendBridge::ForThisLogin(written),
                                            BackendBridge::ForThisLogin(failed));
}
