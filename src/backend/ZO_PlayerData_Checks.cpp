#include "backend/GameHost.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "gamedata/AppVersion.h"
#include "records/GlobalStrings.h"
#include "records/ZO_Constants.h"

// Guards against data that got lost on the way: what a player beyond the beginning must have is there, or nothing is
// uploaded and the app ends. The next start then takes what the backend has.

namespace {

template <class List, class Entry, class Number>
bool IsEmptied(const List& list, Number Entry::*level) {
    int sum = 0;
    for (const Entry& entry : list) sum += int(entry.*level);
    return sum == 0;
}

// The levels of the lines say nothing: the first costume may well draw a 0.
bool IsCostumeEmptied(const std::vector<ZO_CostumeSlot>& slots) {
    return !slots.empty() && IsEmptied(slots, &ZO_CostumeSlot::lv);
}

std::string EmptiedGrowth(const ZO_HunterData& hunter) {
    std::string text;
    if (!hunter.runeDataList.empty() && IsEmptied(hunter.runeDataList, &ZO_RuneData::level))
        text += GlobalStrings::HUNTER_DATA_RUNE;
    if (!hunter.skillDataList.empty() && IsEmptied(hunter.skillDataList, &ZO_SkillData::level))
        text += GlobalStrings::HUNTER_DATA_SKILL;
    if (IsCostumeEmptied(hunter.costumeAbility.slots)) text += GlobalStrings::HUNTER_DATA_COSTUME;
    return text;
}

// Without slots, the first visit has not arrived: it is made again.
bool AreWorldBossSkillsEmptied() {
    return ZO_PlayerData::battleData.ver >= 2 && !ZO_PlayerData::battleData.worldBossData.wb_SelectedSkills.empty() &&
           ZO_PlayerData::gamePlayData.CheckPlayRecord(ZO_PlayRecord::ActivePlayWorldBoss) &&
           IsEmptied(ZO_PlayerData::battleData.worldBossData.wb_SkillData, &ZO_WorldBossSkillData::lv);
}

void EndApp(const std::string& sections, const char* message, float seconds) {
    std::fprintf(stderr, "The player's data is not plausible: %s\n", sections.c_str());
    GameHost::ShowToast("Notice/str_InvalidPlayerDataTitle", message);
    ZO_Coroutine::WaitTime(GameHost::quit, seconds);
}

}  // namespace

// Before an upload: each flagged section has been filled once.
bool ZO_PlayerData::AreSectionsFilled(const ZO_ReservePacket& packet) {
    const auto fails = [](bool isEmpty, const char* section) { return isEmpty && CheckVaildFail(section); };
    if (packet.gamePlayData &&
        fails(hunterData.lvAttack >= 2 && gamePlayData.ver == 0, GlobalStrings::PLAYER_DATA_GAME_PLAY))
        return false;
    if (packet.hunterData && fails(hunterData.ver == 0, GlobalStrings::PLAYER_DATA_HUNTER)) return false;
    if (packet.mission && fails(!CheckMissionValiDation(), GlobalStrings::PLAYER_DATA_MISSION)) return false;
    const auto lost = [](const ZO_PetDragonSkillData& pet) { return pet.lv == 0 && pet.parts == 0; };
    if (packet.petDragonSkill && std::ranges::any_of(petDragonSkillInventory.skillData, lost)) {
        ShowVaildFail(GlobalStrings::PLAYER_DATA_PET_DRAGON);
        return false;
    }
    return !packet.battleData || !fails(!CheckBattleDataValiDation(), GlobalStrings::PLAYER_DATA_BATTLE);
}

std::string ZO_PlayerData::FindEmptiedSections(const ZO_ReservePacket& packet) {
    std::string text;
    if (packet.hunterData) {
        text += EmptiedGrowth(hunterData);
        if (hunterData.lvAttack < 1) text += GlobalStrings::PLAYER_DATA_HUNTER;
    }
    if (packet.monsterInventory && monsterInventory.ver != 0 &&
        IsEmptied(monsterInventory.monsters, &ZO_MonsterData::level))
        text += GlobalStrings::PLAYER_DATA_MONSTER;
    if (packet.weaponInventory && weaponInventory.ver != 0 && IsEmptied(weaponInventory.weapons, &ZO_WeaponData::level))
        text += GlobalStrings::PLAYER_DATA_WEAPON;
    if (packet.battleData && AreWorldBossSkillsEmptied()) text += GlobalStrings::PLAYER_DATA_BATTLE;
    return text;
}

bool ZO_PlayerData::CheckMissionValiDation() {
    return gamePlayData.tutorial < ZO_Constants::TUTORIAL_DONE ||
           !IsEmptied(missionData.seasonMissions, &ZO_SeasonMission::count);
}

bool ZO_PlayerData::CheckBattleDataValiDation() {
    constexpr int kWorldBossPlay = 102;
    return missionData.GetMissionCount(kWorldBossPlay) < 1 || battleData.ver != 0;
}

bool ZO_PlayerData::CheckVaildFail(const std::string& section) {
    const bool grown =
        section == GlobalStrings::PLAYER_DATA_GAME_PLAY && gamePlayData.ver == 0 && hunterData.lvAttack >= 2;
    const bool stops = grown || gamePlayData.tutorial >= ZO_Constants::TUTORIAL_DONE;
    if (stops) ShowVaildFail(section);
    return stops;
}

void ZO_PlayerData::ShowVaildFail(const std::string& section) {
    _state.isStopped = true;
    EndApp(section, "Notice/str_CheckPlayerDataFail", 4);
}

void ZO_PlayerData::ShowToastPopupInvalidData(const std::string& sections) {
    _state.isStopped = true;
    localData.MakeDefaultDeck(LocalDataOwner(), kAppVersion);
    SaveLocalData();
    EndApp(sections, "Notice/str_InvalidPlayerData", 3);
}

void ZO_PlayerData::CheckValidation() {
    std::string text;
    if (hunterData.lvAttack >= 2 && gamePlayData.ver == 0) text += GlobalStrings::PLAYER_DATA_GAME_PLAY;
    if (gamePlayData.tutorial >= ZO_Constants::TUTORIAL_DONE) {
        if (hunterData.ver >= 2) text += EmptiedGrowth(hunterData);
        if (hunterData.lvAttack < 1) text += GlobalStrings::PLAYER_DATA_HUNTER;
        if (IsEmptied(monsterInventory.monsters, &ZO_MonsterData::level)) text += GlobalStrings::PLAYER_DATA_MONSTER;
        if (IsEmptied(weaponInventory.weapons, &ZO_WeaponData::level)) text += GlobalStrings::PLAYER_DATA_WEAPON;
        const auto& pets = petDragonSkillInventory.skillData;
        if (!pets.empty() && IsEmptied(pets, &ZO_PetDragonSkillData::lv) &&
            IsEmptied(pets, &ZO_PetDragonSkillData::parts))
            text += GlobalStrings::PLAYER_DATA_PET_DRAGON;
        if (GetWalletMoney("WC") > 0 && battleData.ver == 0) text += GlobalStrings::PLAYER_DATA_BATTLE;
        if (gamePlayData.ver != 0 && AreWorldBossSkillsEmptied()) text += GlobalStrings::PLAYER_DATA_BATTLE;
        if (IsEmptied(missionData.seasonMissions, &ZO_SeasonMission::count)) text += GlobalStrings::PLAYER_DATA_MISSION;
    }
    if (!text.empty()) ShowToastPopupInvalidData(text);
}

bool ZO_PlayerData::CheckValidationByChangeDevice() {
    std::string text;
    if (gamePlayData.ver == 0) {
        text = GlobalStrings::PLAYER_DATA_GAME_PLAY;
    } else {
        if (gamePlayData.tutorial == 0) text += GlobalStrings::GAME_PLAY_DATA_TUTORIAL;
        if (gamePlayData.gameTime == 0) text += GlobalStrings::GAME_PLAY_DATA_GAME_TIME;
        if (gamePlayData.exp == 0) text += GlobalStrings::GAME_PLAY_DATA_EXP;
        if (gamePlayData.virtualCurrency.empty()) text += GlobalStrings::GAME_PLAY_DATA_VC;
    }
    if (!text.empty()) ShowToastPopupInvalidData(text);
    return text.empty();
}
