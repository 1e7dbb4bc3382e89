/*
 * Keeps a fight going for as long as the scene runs. Once the tables are loaded, Begin writes the
 * team's levels and pets into the shared player data, prepares the background and camera, and
 * spawns the team and a wave. Each enemy reports its death through onDeadNotify, and the death
 * that empties the enemy list brings the next wave. Meanwhile the update of each frame revives the
 * team's dead and keeps the camera on the foremost member.
 */
#include "settings/developer/Arena.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/combat/BotPet.h"
#include "battle/scenery/effects/FxMoneyDrop.h"
#include "battle/stage/Fighter.h"
#include "engine/physics/Physics.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/app/LaterLoadPool.h"
#include "gamedata/DataTable.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/ZO_Constants.h"

// Heights at which fighters stand, taken in turn by index: the seventh in a row gets -1.9 again,
// like the first.
static constexpr float kLanes[] = {-1.9f, -1.3f, -2.5f, -1.6f, -2.2f, -1.4f};

void Arena::OnStart() {
    LaterLoadPool::Spawn();
    GamePlayHub::OnGameplayEvent.Add(this, &Arena::OnGameplayEvent);
    // The fight starts in the callback, because the spawning looks its monsters up in these
    // tables.
    DataTable::Instance().LoadData([this] { Begin(); });
}

// Undoes the Add of OnStart, so the hub keeps no handler to an arena that is switched off.
void Arena::OnDisable() { GamePlayHub::OnGameplayEvent.Remove(this); }

void Arena::Begin() {
    ZO_GamePlay::gameMode = ZO_GamePlay::GameMode::StoryStage;
    ZO_HunterData& hunter = ZO_PlayerData::hunterData;
    hunter.lvAttack = hunter.lvDefense = hunter.lvHp = level;
    for (int pet : pets) ZO_PlayerData::petDragonSkillInventory.AddPetDragon({.id = pet, .lv = 10});
    // Comes after the levels and pets are written, so that the buffs can take them into account.
    ZO_BuffManager::UpdateAll();
    _spec.Reset();
    _spec.attackSpeed = attackSpeed;
    _spec.criticleChance = 0.2f;
    _spec.criticleDamage = 1;

    background->SetBG(ZO_GamePlay::RegionId(stage));
    // Set before InIt, so that a move reported from there already reaches the background.
    camera->onCameraMoveEvent = [this](float change, float place) { background->OnCameraMove(change, place); };
    camera->InIt(false);
    camera->smooth = true;
    SpawnTeam();
    SpawnWave();
}

Bot* Arena::Spawn(int monsterId, BotType type, Vec2 place) {
    const data_MonsterInfo* row = data_MonsterInfo::Find(monsterId);
    if (!row) return nullptr;
    const bool isMonster = type != BotType::Hunter;
    // A monster of the team is entered in the player's inventory at the arena's level before its
    // fighter is built. The hunter has no such entry; his levels were set in Begin.
    if (IsHunterTeam(type) && isMonster) ZO_PlayerData::monsterInventory.AddMonster({.level = level, .id = monsterId});
    // The number runs on through team, pets and all waves, so no two fighters of one arena share
    // it.
    Fighter fighter = IsHunterTeam(type) ? Fighter::Member(*row, ++_numbers, place)
                                         : Fighter::Wild(*row, ++_numbers, place, stage, false);
    fighter.data.botType = type;
    // The whole team points at the one _spec of this arena, so a change to it concerns all of them
    // and it must outlive them.
    if (IsHunterTeam(type)) fighter.spec = &_spec;
    return fighter.Spawn();
}

void Arena::SpawnTeam() {
    for (size_t i = 0; i < team.size(); ++i) {
        const BotType type = team[i] == ZO_Constants::HUNTER_ID ? BotType::Hunter : BotType::HunterMonster;
        // An id without a row is skipped but still uses up its place. Members line up to the left:
        // the third stands at x -3, height -2.5.
        if (Bot* bot = Spawn(team[i], type, {-1.5f * float(i), kLanes[i % std::size(kLanes)]})) _team.push_back(bot);
    }
    for (size_t i = 0; i < pets.size(); ++i)
        if (auto* pet = dynamic_cast<BotPet*>(Spawn(pets[i], BotType::Pet, {-6, 0.3f + 0.5f * float(i % 3)}))) {
            pet->followTarget = camera->GetObject();
            // Each further pet trails 0.9 more: the first by 2 units, the second by 2.9.
            pet->followOffset.x = -2 - 0.9f * float(i);
        }
}

void Arena::SpawnWave() {
    // The wave appears ahead of the foremost living member, or counts from 0 if nobody stands.
    // With the front at 30, the third enemy comes at 30 + 12 + 1.6 = 43.6.
    const float front = First() ? First()->Position().x : 0;
    for (size_t i = 0; i < wave.size(); ++i) {
        Bot* bot = Spawn(wave[i], BotType::Monster, {front + 12 + 0.8f * float(i), kLanes[i % std::size(kLanes)]});
        if (!bot) continue;
        bot->onDeadNotify = [this](Bot& enemy) { OnEnemyDead(enemy); };
        _enemies.push_back(bot);
    }
    // The team is told only after the enemies are in place; the fallen are left out.
    for (Bot* bot : _team)
        if (bot && bot->isPlaying()) bot->StartWave();
}

void Arena::OnEnemyDead(Bot& enemy) {
    ++_kills;
    FxMoneyDrop::DoSpawn(FxMoneyDrop::DropType::Money, enemy.Position(), enemy.OrderInLayer());
    Fighter::Retire(enemy);
    // Clears out everyone who is gone or no longer plays, so the test below sees only enemies
    // still fighting.
    std::erase_if(_enemies, [](Bot* bot) { return !bot || !bot->isPlaying(); });
    if (_enemies.empty()) SpawnWave();
}

void Arena::OnUpdate() {
    // Whoever fell gets up again: the fight never ends.
    for (Bot* bot : _team)
        if (bot && bot->isDead()) {
            bot->Revive(1);
            bot->GetObject().layer = Layers::Player;
        }
    if (Bot* first = First()) camera->FollowTarget = first->GetObject();
}

void Arena::OnGameplayEvent(GameplayEventType type, int, int) {
    if (type == GameplayEventType::Darkening) background->OnCastingSkill();
    if (type == GameplayEventType::CastingCameraShake) camera->OnShakeOnce();
}

// Null while nobody is on their feet. Callers must allow for that: SpawnWave then counts from 0,
// and OnUpdate leaves the camera's target as it was.
Bot* Arena::First() const {
    Bot* first = nullptr;
    for (Bot* bot : _team)
        if (bot && bot->isPlaying() && (!first || bot->Position().x > first->Position().x)) first = bot;
    return first;
}
