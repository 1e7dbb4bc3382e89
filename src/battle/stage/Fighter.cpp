#include "battle/stage/Fighter.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/combat/Formation.h"
#include "engine/animation/Puppet.h"
#include "engine/physics/Physics.h"
#include "engine/view/MainCamera.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/ZO_Constants.h"

namespace {

constexpr int kOrderOfHunter = 40;  // in front of its lane, but behind the next one

bool IsHunterRow(const data_MonsterInfo& row) { return row.monsterId == ZO_Constants::HUNTER_ID; }

bool IsBossGrade(const data_MonsterInfo& row) {
    return row.rating == data_MonsterInfo::Rating::S || row.rating == data_MonsterInfo::Rating::SS;
}

float HeightOf(const data_MonsterInfo& row) {
    Puppet puppet;
    return puppet.Wear(row.monsterRes) ? puppet.Bounds().max.y : 0;
}

}  // namespace

Fighter Fighter::Member(const data_MonsterInfo& row, int number, Vec3 place) {
    if (IsHunterRow(row)) {
        const ZO_HunterData& hunter = ZO_PlayerData::hunterData;
        return {.data = {number, BotType::Hunter, &row},
                .place = place,
                .level = ZO_GamePlay::GetHunterLevelData(),
                .spec = &ZO_BuffManager::specHunterBattle,
                .look = ZO_BotSpecData{hunter.selectedCostumeID, hunter.selectedWeaponID}};
    }
    const ZO_MonsterData* owned = ZO_PlayerData::monsterInventory.GetMonster(row.monsterId);
    return {.data = {number, IsBossGrade(row) ? BotType::HunterMonster_Boss : BotType::HunterMonster, &row},
            .place = place,
            .level = ZO_GamePlay::GetLevelDataHunterMonster(row.monsterId, row.rating, owned),
            .spec = &ZO_BuffManager::GetSpecForMonsterBattle(row.teamRole)};
}

Fighter Fighter::Wild(const data_MonsterInfo& row, int number, Vec3 place, int stage, bool isBossWave) {
    return {.data = {number, IsBossGrade(row) ? BotType::Monster_Boss : BotType::Monster, &row, isBossWave},
            .place = place,
            .level = ZO_GamePlay::GetLevelDataWildMonster(row.monsterId, row.rating, stage, isBossWave)};
}

Bot* Fighter::Spawn() const {
    const data_MonsterInfo& row = *data.monsterInfo;
    Object* object = Pool::SpawnFrom(pool, row.monsterRes);
    if (!object) return nullptr;
    object->SetPosition(place);

    Bot& bot = object->Get<Bot>();
    bot.onDeadNotify = nullptr;
    bot.onReceiveDamageNotify = nullptr;
    bot.onTakeDamage = nullptr;
    bot.OrderInLayer(OrderInLane(place.y, MainCamera::View().halfHeight) + (IsHunterRow(row) ? kOrderOfHunter : 0));
    bot.Init(data, level, spec, look ? &*look : nullptr, card);
    return &bot;
}

std::vector<const data_MonsterInfo*> Fighter::Lineup(const std::vector<int>& monsterIds) {
    std::vector<const data_MonsterInfo*> rows = {data_MonsterInfo::Find(ZO_Constants::HUNTER_ID)};
    for (const int id : monsterIds)
        if (const data_MonsterInfo* row = data_MonsterInfo::Find(id)) rows.push_back(row);
    std::ranges::stable_sort(rows, {}, &data_MonsterInfo::posKey);
    return rows;
}

std::vector<Vec3> Fighter::Places(const std::vector<const data_MonsterInfo*>& lineup,
                                  const std::vector<Part<Object>>& formation) {
    struct Companion {
        size_t number;
        float height;
    };
    std::vector<Vec3> places;
    std::vector<Companion> companions;
    std::vector<float> lanes;
    for (size_t i = 0; i < std::min(lineup.size(), formation.size()); ++i) {
        places.push_back(formation[i]->Position());
        if (IsHunterRow(*lineup[i])) continue;
        companions.push_back({i, HeightOf(*lineup[i])});
        lanes.push_back(places[i].y);
    }
    std::ranges::stable_sort(companions, {}, &Companion::height);
    std::ranges::sort(lanes);
    for (size_t i = 0; i < lanes.size(); ++i) places[companions[i].number].y = lanes[i];
    return places;
}

const char* Fighter::CardOf(const data_MonsterInfo& row) {
    return IsHunterRow(row) ? "BotHunterProfile" : "BotProfile";
}

BotStatus* Fighter::SpawnCard(const char* templateName, Object* root) {
    Object* card = Pool::SpawnFrom(GlobalStrings::POOL_GAME_UI, templateName, root);
    return card ? card->Find<BotStatus>() : nullptr;
}

void Fighter::Retire(Bot& bot, float seconds) {
    bot.GetObject().layer = Layers::Default;
    bot.Clear();
    Pool::Despawn(bot.GetObject(), seconds);
}
