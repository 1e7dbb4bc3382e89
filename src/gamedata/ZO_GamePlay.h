#pragma once
#include "backend/ZO_ReservePacket.h"
#include "records/Calendar.h"

// What the play parts remember from one screen and stage to the next, until the program ends.
struct ZO_GamePlayCache {
    int spawnMonsterIndex = 0, spawnWeaponIndex = 0, spawnPetIndex = 0;  // last choices on the draw screens
    int monsterKillCount = 0;  // since the start, the last scene reload, upload, and release of unused assets
    int monsterKillCountForReload = 0, monsterKillCountForUpload = 0, monsterKillCountForUnloadUnusedAssets = 0;
    int curWave = 0, lastWave = 0;  // equal in the boss wave
    float clearTime = 0;            // seconds of the last stage
    int selectMonsterId = 0, selectWeaponId = 0, commonSelectedItem = 0;
    bool showCollectedMonster = false;
    int worldBoss_type = 0;
};

// The play hub: what the running session shares.
class ZO_GamePlay {
public:
    INNER_ENUM(GameMode, None, StoryStage, Dungeon, Tribe, Adventure, Pvp)  // the world boss is a Dungeon, too

    static inline GameMode gameMode = GameMode::None;
    static inline ZO_GamePlayCache gamePlayCache;
    static inline ZO_ReservePacket reservePacket;
    static inline Ticks nextAvatarUpdatetime = 0;  // the public profile may be sent again from then on
};
