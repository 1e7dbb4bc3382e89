#pragma once
#include "engine/data/Record.h"

// The monsters that go into one kind of battle, or the pets that fly along, in slot order.
struct ZO_Deck {
    INNER_ENUM(Type, None, MainStory1, Raid1, WorldBoss1, PVP1, Adventure1, MainStory2, MainStory3, Raid2, Raid3, PVP2,
               PVP3)

    Type deckType = Type::None;
    std::vector<int> botList;  // 0 marks an empty pet slot
    FIELDS(deckType, botList)

    int Count() const { return int(botList.size()); }
    void Reset() { botList.clear(); }
    void ResetForPetDragon() { std::ranges::fill(botList, 0); }
    void Add(int id) { botList.push_back(id); }
    void Remove(int id);
    bool AlreadyInDeck(int id) const;
    // The kind of the deck does not count.
    bool IsEqual(const ZO_Deck& deck) const { return botList == deck.botList; }
};

struct ZO_DeckContainer {
    std::vector<ZO_Deck> deckList;
    FIELDS(deckList)

    // A monster deck; a missing one is made of the two monsters that everybody starts with.
    ZO_Deck& GetDecK(ZO_Deck::Type deckType);
    // A pet deck, with as many slots as the cleared stage has unlocked.
    ZO_Deck& GetPetDragonDeck(ZO_Deck::Type deckType, int clearStageId);
    static int GetSizePetSlotRegionCondition(int clearStageId);

    bool IsInDeck(int monsterId) const;
    // Takes over the other container's decks; false when they were the same, one by one.
    bool UpdateDeck(const ZO_DeckContainer& other);
};
