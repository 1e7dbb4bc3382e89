#include "backend/AuthController.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/GlobalStrings.h"
#include "services/Services.h"

void ZO_PlayerData::Commit(ZO_ReservePacket changed, WalletChange wallet, OnDone callback) {
    KeepOnDevice(changed);
    reservePacket.Add(changed);
    reservePacket.showBusy = false;
    if (wallet == WalletChange::IsSent || (wallet == WalletChange::IsSentIfAny && !_state.localWallet.Empty()))
        ZO_CloudScript::UpdateWT();
    UpdatePlayerData(std::move(callback));
}

void ZO_PlayerData::KeepOnDevice(const ZO_ReservePacket& sections) {
    if (_state.isStopped) return;  // the next start must not find what is broken here
    CopyToDevice(sections);
    // Changes come in bursts; one write a moment later serves them all.
    ZO_Coroutine::WaitTime(SaveLocalData, 0.3f);
}

void ZO_PlayerData::CopyToDevice(const ZO_ReservePacket& sections) {
    if (sections.gamePlayData) localData.local_gamePlaydata = gamePlayData;
    if (sections.hunterData) localData.local_hunterData = hunterData;
    if (sections.monsterInventory) localData.local_monsterInventory = monsterInventory;
    if (sections.weaponInventory) localData.local_weaponInventory = weaponInventory;
    if (sections.battleData) localData.local_battleData = battleData;
    if (sections.petDragonSkill) localData.local_petDragonSkillData = petDragonSkillInventory;
    if (sections.laboratoryData) localData.local_laboratoryData = laboratoryData;
}

// Uploads go one after the other, so that an older section never lands on a newer one.
void ZO_PlayerData::UpdatePlayerData(OnDone callback) {
    if (loginTrackerState == LoginTrackerState::Unknown)
        _state.hasUploadFailed = true;  // it goes once the login is confirmed
    if (loginTrackerState != LoginTrackerState::Valid || _state.isStopped) return;
    if (_state.isUploading) return _state.waitingUploads.push_back(std::move(callback));

    ZO_ReservePacket& packet = reservePacket;
    DataMap sections;
    if (!CollectSections(packet, sections)) return;
    if (std::exchange(packet.avatarData, false)) {
        UpdateAvataURL(MakeAvataUrl());
        ZO_GamePlay::nextAvatarUpdatetime = ServerClock::Now() + kTicksPerMinute;
    }
    if (sections.empty()) return;

    // What is flagged or counted from now on belongs to the next upload.
    const ZO_ReservePacket sent = packet;
    packet.Reset();
    const size_t counted =
        sections.contains(GlobalStrings::PLAYER_DATA_MISSION) ? localData.local_missionData.localMissions.size() : 0;
    _state.isUploading = true;
    _state.hasUploadFailed = false;
    UpdateUserData(sections, sent.showBusy, [=, callback = std::move(callback)](bool success) {
        _state.isUploading = false;
        _state.hasUploadFailed |= !success;
        if (success)
            ForgetMissions(counted);
        else
            reservePacket.Add(sent);
        if (callback) callback(success);
        if (_state.isUploading || _state.waitingUploads.empty()) return;
        UpdatePlayerData([waiting = std::exchange(_state.waitingUploads, {})](bool success) {
            for (const OnDone& each : waiting)
                if (each) each(success);
        });
    });
}

// Stamps, passes and missions have no device copy: until they have arrived, a restart would let them be claimed again.
void ZO_PlayerData::RepeatFailedUpload() {
    if (_state.isUploading || !std::exchange(_state.hasUploadFailed, false)) return;
    reservePacket.showBusy = false;
    UpdatePlayerData();
}

// Writes the flagged sections into the map and the device copy. False when one of them looks emptied: the app then
// ends.
bool ZO_PlayerData::CollectSections(const ZO_ReservePacket& packet, DataMap& sections) {
    if (packet.gamePlayData) {
        if (hunterData.lvAttack >= 2 && gamePlayData.ver == 0 && CheckVaildFail(GlobalStrings::PLAYER_DATA_GAME_PLAY))
            return false;
        ++gamePlayData.ver;
        if (packet.needUpdategGameSaveTime) gamePlayData.gameSaveTime = ServerClock::Now();
        gamePlayData.device = AuthController::GetDeviceMark();
        sections[GlobalStrings::PLAYER_DATA_GAME_PLAY] = ToJson(gamePlayData);
        ZO_GamePlay::gamePlayCache.monsterKillCountForUpload = 0;
    }
    if (packet.hunterData) {
        if (hunterData.ver == 0 && CheckVaildFail(GlobalStrings::PLAYER_DATA_HUNTER)) return false;
        ++hunterData.ver;
        UpdateHunterDataForStageDeck();
        UpdateHunterDataForWorldBossDeck();
        sections[GlobalStrings::PLAYER_DATA_HUNTER] = ToJson(hunterData);
    }
    if (packet.monsterInventory) sections[GlobalStrings::PLAYER_DATA_MONSTER] = ToJson(monsterInventory);
    if (packet.weaponInventory) sections[GlobalStrings::PLAYER_DATA_WEAPON] = ToJson(weaponInventory);
    if (packet.mission && !isMissionWorking) {
        if (!CheckMissionValiDation() && CheckVaildFail(GlobalStrings::PLAYER_DATA_MISSION)) return false;
        ++missionData.ver;
        sections[GlobalStrings::PLAYER_DATA_MISSION] = ToJson(missionData);
    }
    if (packet.battlePass) sections[GlobalStrings::PLAYER_DATA_BATTLEPASS] = ToJson(battlePassData);
    if (packet.petDragonSkill) {
        const auto lost = [](const ZO_PetDragonSkillData& pet) { return pet.lv == 0 && pet.parts == 0; };
        if (std::ranges::any_of(petDragonSkillInventory.skillData, lost)) {
            ShowVaildFail(GlobalStrings::PLAYER_DATA_PET_DRAGON);
            return false;
        }
        ++petDragonSkillInventory.ver;
        sections[GlobalStrings::PLAYER_DATA_PET_DRAGON] = ToJson(petDragonSkillInventory);
    }
    if (packet.laboratoryData) {
        ++laboratoryData.ver;
        sections[GlobalStrings::PLAYER_DATA_LABORATORY] = ToJson(laboratoryData);
    }
    if (packet.attendation) sections[GlobalStrings::PLAYER_DATA_ATTENDATION] = ToJson(attendationData);
    if (packet.battleData) {
        if (!CheckBattleDataValiDation() && CheckVaildFail(GlobalStrings::PLAYER_DATA_BATTLE)) return false;
        ++battleData.ver;
        sections[GlobalStrings::PLAYER_DATA_BATTLE] = ToJson(battleData);
    }
    if (const std::string emptied = FindEmptiedSections(packet); !emptied.empty()) {
        ShowToastPopupInvalidData(emptied);
        return false;
    }
    CopyToDevice(packet);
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
