#pragma once

// The player's days at the world boss.
class ZO_BattleDataManager {
public:
    enum class Difficult { None, NotAllowed, Normal, Elite };
    static Difficult GetDifficult();  // by how far the story has come

    static void ResetBattleCount();  // a new day; whoever calls it uploads
};
