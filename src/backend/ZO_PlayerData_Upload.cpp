#include "backend/AuthController.h"
#include "backend/BackendLine.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/GlobalStrings.h"
#include "services/Services.h"

void ZO_PlayerData::CopyToDevice() {
    const std::vector<Gain> paid = BackendLine::PaidGains();
    std::optional<ZO_PlayerState> own;
    if (!paid.empty()) own = _state;
    for (const Gain& gain : paid) gain.add();
    localData.local_gamePlaydata = gamePlayData;
    localData.local_hunterData = hunterData;
    localData.local_monsterInventory = monsterInventory;
    localData.local_weaponInventory = weaponInventory;
    localData.local_battleData = battleData;
    localData.local_petDragonSkillData = petDragonSkillInventory;
    localData.local_laboratoryData = laboratoryData;
    localData.local_missions = missionData;
    localData.local_attendation = attendationData;
    localData.local_battlePass = battlePassData;
    if (own) _state = std::move(*own);
    localData.notes = BackendLine::Notes();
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
        // A version more than the player's own: should the game die now, the backend's sections are the newer ones.
        ++gamePlayData.ver;
    }
    const bool isWhole = CollectSections(packet, parcel.sections);
    parcel.ver = gamePlayData.ver;
    if (own) {
        own->gamePlayData.ver = parcel.ver - 1;
        own->hunterData.ver = hunterData.ver;
        own->missionData.ver = missionData.ver;
        own->battleData.ver = battleData.ver;
        own->petDragonSkillInventory.ver = petDragonSkillInventory.ver;
        own->laboratoryData.ver = laboratoryData.ver;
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
    ForgetMissions(parcel.countedMissions);
    if (parcel.packet.showBusy) CanvasHub::RaiseGameplayEvent(GameplayEventType::LeaveNetworkBusy);
    BackendBridge::RaiseCallbackSuccess("", BackendApiMethods::UpdateUserData);
}

void ZO_PlayerData::ReturnParcel(const Parcel& parcel) {
    if (!parcel.sections.empty()) reservePacket.Add(parcel.packet);
}

// Writes the flagged sections into the map. False when one of them looks emptied: the app then ends.
bool ZO_PlayerData::CollectSections(const ZO_ReservePacket& packet, DataMap& sections) {
    if (packet.gamePlayData) {
        if (hunterData.lvAttack >= 2 && gamePlayData.ver == 0 && CheckVaildFail(GlobalStrings::PLAYER_DATA_GAME_PLAY))
            return false;
        ++gamePlayData.ver;
        if (packet.needUpdategGameSaveTime) StampSaveTime();
        gamePlayData.device = AuthController::GetDeviceMark();
        sections[GlobalStrings::PLAYER_DATA_GAME_PLAY] = ToJson(gamePlayData);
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
    if (packet.mission) {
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
