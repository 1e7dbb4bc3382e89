#pragma once
#include "records/tables/Monsters.h"

// The rules of the album: a group of monsters that have all reached a level is registered once, and gives its bonus for
// good. Nothing is staged; whoever registers saves the monster inventory afterwards.
class DeckCollections {
public:
    static bool Qualifies(int monsterId, const data_DeckCollectInfo& collection);
    static bool CheckCollectionDone(const data_DeckCollectInfo& collection);
    static bool IsRegistered(const data_DeckCollectInfo& collection);
    static bool CanRegister(const data_DeckCollectInfo& collection);
    static bool AnyToRegister();
    static bool Register(const data_DeckCollectInfo& collection);

    static std::string BonusText(const data_DeckCollectInfo& collection);  // "Attack bonus +10%"
};
