#include "backend/ExtractJson.h"
#include "backend/GameHost.h"
#include "backend/SavedSections.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "gamedata/AppVersion.h"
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
bool AreWorldBossSkillsEmptied(const ZO_PlayerState& player) {
    const ZO_WorldBossBattleData& boss = player.battleData.worldBossData;
    return player.battleData.ver >= 2 && !boss.wb_SelectedSkills.empty() &&
           player.gamePlayData.CheckPlayRecord(ZO_PlayRecord::ActivePlayWorldBoss) &&
           IsEmptied(boss.wb_SkillData, &ZO_WorldBossSkillData::lv);
}

// Of a player who has signed in.
std::string LostSections(const ZO_PlayerState& player) {
    std::string text;
    if (player.hunterData.lvAttack >= 2 && player.gamePlayData.ver == 0) text += GlobalStrings::PLAYER_DATA_GAME_PLAY;
    if (player.gamePlayData.tutorial < ZO_Constants::TUTORIAL_DONE) return text;
    if (player.hunterData.ver >= 2) text += EmptiedGrowth(player.hunterData);
    if (player.hunterData.lvAttack < 1) text += GlobalStrings::PLAYER_DATA_HUNTER;
    if (IsEmptied(player.monsterInventory.monsters, &ZO_MonsterData::level)) text += GlobalStrings::PLAYER_DATA_MONSTER;
    if (IsEmptied(player.weaponInventory.weapons, &ZO_WeaponData::level)) text += GlobalStrings::PLAYER_DATA_WEAPON;
    const auto& pets = player.petDragonSkillInventory.skillData;
    if (!pets.empty() && IsEmptied(pets, &ZO_PetDragonSkillData::lv) && IsEmptied(pets, &ZO_PetDragonSkillData::parts))
        text += GlobalStrings::PLAYER_DATA_PET_DRAGON;
    const double bossCoins = player.serverWallet.GetWalletMoney("WC") + player.localWallet.GetWalletMoney("WC");
    if (bossCoins > 0 && player.battleData.ver == 0) text += GlobalStrings::PLAYER_DATA_BATTLE;
    if (player.gamePlayData.ver != 0 && AreWorldBossSkillsEmptied(player)) text += GlobalStrings::PLAYER_DATA_BATTLE;
    if (IsEmptied(player.missionData.seasonMissions, &ZO_SeasonMission::count))
        text += GlobalStrings::PLAYER_DATA_MISSION;
    return text;
}

// Of the progress that another device has left.
std::string LostParts(const ZO_MainStoryPlayData& progress) {
    if (progress.ver == 0) return GlobalStrings::PLAYER_DATA_GAME_PLAY;
    std::string text;
    if (progress.tutorial == 0) text += GlobalStrings::GAME_PLAY_DATA_TUTORIAL;
    if (progress.gameTime == 0) text += GlobalStrings::GAME_PLAY_DATA_GAME_TIME;
    if (progress.exp == 0) text += GlobalStrings::GAME_PLAY_DATA_EXP;
    if (progress.virtualCurrency.empty()) text += GlobalStrings::GAME_PLAY_DATA_VC;
    return text;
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
    if (packet.battleData && AreWorldBossSkillsEmptied(_state)) text += GlobalStrings::PLAYER_DATA_BATTLE;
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
    if (const std::string lost = LostSections(_state); !lost.empty()) ShowToastPopupInvalidData(lost);
}

bool ZO_PlayerData::CheckValidationByChangeDevice() {
    const std::string lost = LostParts(gamePlayData);
    if (!lost.empty()) ShowToastPopupInvalidData(lost);
    return lost.empty();
}

std::string ZO_PlayerData::FindLost(const DataMap& sections) {
    ZO_PlayerState player;
    EachSavedSection([&](const auto& section) { ExtractJson(sections, section.key, player.*section.own); });
    return LostParts(player.gamePlayData) + LostSections(player);
}
