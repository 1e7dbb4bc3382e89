/*
 * Gives the sample game typed access to the device's preferences. A StoredValue holds just a key
 * and a fallback, so each Get and Set goes to Preferences and nothing is cached here. The plain
 * static variables beside them live in memory and start anew with the program.
 */
#pragma once
#include "engine/data/Preferences.h"

// A number among the device's preferences.
template <class T>
struct StoredValue {
    std::string key;
    // What Get passes along as the fallback; zero unless the declaration gives another.
    T otherwise{};

    T Get() const {
        // Decided at compile time: floating types use the float getter, and the rest go through
        // the number getter and are cast back to T.
        if constexpr (std::is_floating_point_v<T>)
            return Preferences::GetFloat(key, otherwise);
        else
            return T(Preferences::GetNumber(key, otherwise));
    }
    void Set(T value) const { Preferences::Set(key, value); }
};

// What the sample game of GameMode and SoundManager remembers. Wildpact itself reads none of it.
struct GlobalValue {
    // These are not stored. SoundManager looks at isSound and isMusic whenever it plays something.
    static inline bool isFirstOpenMainMenu = true, isSound = true, isMusic = true;
    static inline int worldPlaying = 1, levelPlaying = 1;
    static constexpr const char* WorldReached = "WorldReached";

    static inline const StoredValue<int> LevelPass{"LevelReached"}, SavedCoins{"Coins", 200};
    static inline const StoredValue<int> lastDayShowNativeAd1{"lastDayShowNativeAd1"};
    static inline const StoredValue<int> lastDayShowNativeAd2{"lastDayShowNativeAd2"};
    static inline const StoredValue<int> lastDayShowNativeAd3{"lastDayShowNativeAd3"};
    static inline const StoredValue<int> ItemDoubleArrow{"ItemDoubleArrow", 3}, ItemTripleArrow{"ItemTripleArrow", 1};
    static inline const StoredValue<int> ItemPoison{"ItemPoison", 3}, ItemFreeze{"ItemFreeze", 3};
    static inline const StoredValue<int> UpgradeStrongWall{"UpgradeStrongWall"};
    static inline const StoredValue<float> StrongWallExtra{"StrongWallExtra"};
    // Each level has a key of its own: level 3 is kept under "LevelStars3".
    static StoredValue<int> LevelStar(int level) { return {"LevelStars" + std::to_string(level)}; }

    // The stored number is the reverse of the name: 0 means a new game, and SetNewGame(false)
    // writes 1.
    static bool isNewGame() { return Preferences::GetNumber("isNewGame") == 0; }
    static void SetNewGame(bool isNew) { Preferences::Set("isNewGame", isNew ? 0 : 1); }
    static bool RemoveAds() { return Preferences::GetNumber("RemoveAds") == 1; }
    static void SetRemoveAds(bool removes) { Preferences::Set("RemoveAds", removes ? 1 : 0); }
};
