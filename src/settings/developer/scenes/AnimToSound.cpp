/*
 * Spawns one monster from the pool by its id and lets buttons or keys trigger its moves. The input
 * field is the single source of the id: the start and the stepping through the table write it
 * there, and SetMonster reads it back and replaces the fighter. Pausing affects the time scale and
 * the audio together, and each new monster ends a pause.
 */
#include "settings/developer/scenes/AnimToSound.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/platform/Platform.h"
#include "engine/scene/Pool.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/GlobalStrings.h"
#include "records/tables/GameData.h"
#include "settings/AudioManager.h"

Routine AnimToSound::IERun() {
    // Comes first because SetMonster asks ZO_BuffManager for the monster's battle spec.
    ZO_BuffManager::UpdateAll();
    inputFieldMonsterName->SetText(std::to_string(monsterID));
    SetMonster();
    co_return;
}

// Only the upper end is checked here, so callers must not pass a negative index;
// OnClickNextMonster stops at 0 for that reason.
void AnimToSound::ShowRow(int index) {
    const auto& rows = Tables().monsterInfoList;
    if (index >= std::ssize(rows)) return;
    inputFieldMonsterName->SetText(std::to_string(rows[index].monsterId));
    SetMonster();
}

void AnimToSound::SetMonster() {
    if (Bot* shown = botMonster) {
        shown->Clear();
        Pool::Despawn(shown->GetObject());
    }
    // Otherwise a monster chosen during a pause would appear frozen and silent.
    Time::scale = 1;
    AudioManager::UnPauseAll();

    // Text that doesn't begin with a number gives 0.
    monsterID = int(std::strtol(inputFieldMonsterName->text.c_str(), nullptr, 10));
    const data_MonsterInfo* row = data_MonsterInfo::Find(monsterID);
    Object* object = row ? Pool::SpawnFrom(GlobalStrings::POOL_MONSTER, row->monsterRes) : nullptr;
    // The same words cover an id without a row and a row whose object can't be spawned.
    textMonsterName->text = object ? row->monsterRes : "no such monster";
    if (!object) return;

    // The row lies inside the table's list, so the distance from its start is the index from which
    // K and L go on.
    curMonsterIndex = int(row - Tables().monsterInfoList.data());
    _row = *row;
    // Changed in the copy only, so the table keeps the real speed for everything else.
    _row.speed = 0.0001f;
    const ZO_MonsterData fresh = ZO_MonsterData::NewMonsterData(monsterID);
    const ZO_BotSpecData looks{.selectedCostume = ZO_PlayerData::hunterData.selectedCostumeID,
                               .selectedWeapon = ZO_PlayerData::hunterData.selectedWeaponID};
    object->SetPosition(MonsterSpawn->Position());
    botMonster = &object->Get<Bot>();
    botMonster->Init({.botSequenceId = 0, .botType = BotType::HunterMonster_BossEnemy, .monsterInfo = &_row},
                     ZO_GamePlay::GetLevelDataHunterMonster(monsterID, _row.rating, &fresh),
                     &ZO_BuffManager::GetSpecForMonsterBattle(_row.teamRole), &looks);

    if (_row.weaponType == data_MonsterInfo::WeaponType::No) return;
    // A ranged monster loses the first attack and a melee one the second; other armed types keep
    // both.
    buttonAttack01->SetGrey(_row.weaponType == data_MonsterInfo::WeaponType::Range);
    buttonAttack02->SetGrey(_row.weaponType == data_MonsterInfo::WeaponType::Melee);
}

void AnimToSound::Trigger(const char* move) {
    if (botMonster) botMonster->anim->SetTrigger(move);
}

void AnimToSound::OnClickAttack01() {
    // The keys call this handler directly, past the button, so the grey state has to be checked
    // here too.
    if (!buttonAttack01->IsGrey()) Trigger("attack_01");
}

void AnimToSound::OnClickAttack02() {
    if (!buttonAttack02->IsGrey()) Trigger("attack_02");
}

void AnimToSound::EditorPause() {
    Time::scale = Time::scale > 0 ? 0 : 1;
    if (Time::scale > 0)
        AudioManager::UnPauseAll();
    else
        AudioManager::PauseAll();
}

void AnimToSound::OnUpdate() {
    const std::string& typed = Platform::Get().input.typed;
    // Two letters typed within one frame are ignored, and so is a letter of several bytes.
    if (typed.size() != 1) return;
    // The cast matters because tolower is undefined for negative values other than EOF.
    switch (std::tolower(static_cast<unsigned char>(typed[0]))) {
        case 'a': OnClickAttack01(); break;
        case 's': OnClickAttack02(); break;
        case 'd': OnClickSkill01(); break;
        case 'f': OnClickSkill02(); break;
        // K goes to the next row, index + 1, and L to the one before.
        case 'k': OnClickPreMonster(); break;
        case 'l': OnClickNextMonster(); break;
        case 'p': EditorPause(); break;
    }
}
