#pragma once
#include "battle/combat/Bot.h"
#include "records/GlobalStrings.h"

// Somebody who is about to enter a battle, of any side and in any mode. Begin with Member or Wild, change what is
// different, then Spawn.
struct Fighter {
    ZO_BotData data;
    Vec3 place;
    ZO_MonsterLevelData level;
    const ZO_Spec_Battle* spec = nullptr;  // none: as strong as its level says
    std::optional<ZO_BotSpecData> look;    // of a hunter
    BotStatus* card = nullptr;
    const char* pool = GlobalStrings::POOL_MONSTER;

    // The player's hunter or one of the player's monsters, as far as it has grown.
    static Fighter Member(const data_MonsterInfo& row, int number, Vec3 place);
    // An enemy as strong as those of that stage of the story.
    static Fighter Wild(const data_MonsterInfo& row, int number, Vec3 place, int stage, bool isBossWave);

    // It fights from now on, and has none of the notices of its last life. None when the pool has no such template.
    Bot* Spawn() const;

    // The hunter and these monsters, from the smallest to the largest. Unknown ids are left out.
    static std::vector<const data_MonsterInfo*> Lineup(const std::vector<int>& monsterIds);
    // Where they begin, by number: the places of the formation, but the lower a companion is, the nearer is its lane,
    // so that nobody is hidden.
    static std::vector<Vec3> Places(const std::vector<const data_MonsterInfo*>& lineup,
                                    const std::vector<Part<Object>>& formation);
    static const char* CardOf(const data_MonsterInfo& row);
    static BotStatus* SpawnCard(const char* templateName, Object* root);

    static constexpr float kLyingTime = 1.2f;
    // A fallen one can't be hit any more, and goes back to its pool after a moment.
    static void Retire(Bot& bot, float seconds = kLyingTime);
};
