/*
 * Looks up decks by kind and creates them when missing, so the getters change the container. Both
 * return references into the list, which a later getter call can invalidate by adding or erasing a
 * deck.
 */
#include "records/saved/ZO_DeckContainer.h"

#include "records/ZO_Constants.h"

void ZO_Deck::Remove(int id) {
    const auto found = std::ranges::find(botList, id);
    if (found != botList.end()) botList.erase(found);
}

bool ZO_Deck::AlreadyInDeck(int id) const { return std::ranges::find(botList, id) != botList.end(); }

ZO_Deck& ZO_DeckContainer::GetDecK(ZO_Deck::Type deckType) {
    const auto found = std::ranges::find(deckList, deckType, &ZO_Deck::deckType);
    return found != deckList.end() ? *found
                                   : deckList.emplace_back(ZO_Deck{
                                         deckType, {ZO_Constants::DEFAULT_COMPANY1, ZO_Constants::DEFAULT_COMPANY2}});
}

ZO_Deck& ZO_DeckContainer::GetPetDragonDeck(ZO_Deck::Type deckType, int clearStageId) {
    const int slots = GetSizePetSlotRegionCondition(clearStageId);
    auto outgrown = deckList.end();
    for (auto deck = deckList.begin(); deck != deckList.end(); ++deck) {
        if (deck->deckType != deckType) continue;
        if (deck->Count() == slots) return *deck;
        outgrown = deck;
    }
    ZO_Deck deck{deckType, {}};
    if (outgrown != deckList.end()) {
        // Moved out before the erase, which destroys the entry; the pets keep their slots, and the
        // deck goes to the end of the list.
        deck = std::move(*outgrown);
        deckList.erase(outgrown);
    }
    // Only grows: {7, 8} with three slots becomes {7, 8, 0}, while a longer deck is not cut.
    if (deck.Count() < slots) deck.botList.resize(slots);
    return deckList.emplace_back(std::move(deck));
}

int ZO_DeckContainer::GetSizePetSlotRegionCondition(int clearStageId) {
    const int land = clearStageId / ZO_Constants::MAX_STAGE_IN_LAND;
    // Strictly less: a condition of 3 opens its slot from land 4 on.
    return int(std::ranges::count_if(ZO_Constants::petSlotRegionCondition, [=](int needed) { return needed < land; }));
}

bool ZO_DeckContainer::IsInDeck(int monsterId) const {
    return std::ranges::any_of(deckList, [=](const ZO_Deck& deck) { return deck.AlreadyInDeck(monsterId); });
}

bool ZO_DeckContainer::UpdateDeck(const ZO_DeckContainer& other) {
    // Order counts, so the same decks in another sequence are copied as a change.
    if (std::ranges::equal(deckList, other.deckList, [](const ZO_Deck& a, const ZO_Deck& b) { return a.IsEqual(b); }))
        return false;
    deckList = other.deckList;
    return true;
}
