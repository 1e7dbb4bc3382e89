/*
 * Answers whether a collection can be registered, and registers it. The questions build on one
 * another: Qualifies looks at one monster, CheckCollectionDone at all members, and CanRegister
 * also wants the collection not to be registered yet. They read the player's inventory afresh at
 * each call, so there is no state here to keep in step.
 */
#include "monster/album/DeckCollections.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/text/Localisation.h"
#include "records/tables/GameData.h"

bool DeckCollections::Qualifies(int monsterId, const data_DeckCollectInfo& collection) {
    const ZO_MonsterData* monster = ZO_PlayerData::monsterInventory.GetMonster(monsterId);
    // Reaching the level is enough: with a condition of 30, level 30 qualifies, while 29 or a
    // missing monster does not.
    return monster && monster->GetBattleLevel() >= collection.condition;
}

bool DeckCollections::CheckCollectionDone(const data_DeckCollectInfo& collection) {
    // With an empty member list this is true.
    return std::ranges::all_of(collection.monsterList, [&](int id) { return Qualifies(id, collection); });
}

bool DeckCollections::IsRegistered(const data_DeckCollectInfo& collection) {
    return ZO_PlayerData::monsterInventory.CheckCollectionData(int(collection.deckType));
}

bool DeckCollections::CanRegister(const data_DeckCollectInfo& collection) {
    return !IsRegistered(collection) && CheckCollectionDone(collection);
}

bool DeckCollections::AnyToRegister() { return std::ranges::any_of(Tables().deckCollectionInfoList, CanRegister); }

bool DeckCollections::Register(const data_DeckCollectInfo& collection) {
    ZO_PlayerData::TellIfItWaits();
    if (!CanRegister(collection)) return false;
    ZO_PlayerData::monsterInventory.RegisterCollection(int(collection.deckType));
    // Comes after the inventory has taken the registration, and is not reached when it was
    // refused.
    ZO_BuffManager::AfterGrowth({Growth::Collections, true});
    return true;
}

std::string DeckCollections::BonusText(const data_DeckCollectInfo& collection) {
    const data_PassiveData* passive = data_PassiveData::Find(collection.passive);
    // The value is a fraction: 0.1 is written as 10 and 0.125 as 12.5. Without a passive row the
    // text is empty.
    return passive
               ? Localisation::Translate("Skill/str_OrderHoldEffectMonster", Localisation::Translate(passive->alias),
                                         Number(passive->attributeValue * 100, "0.##"))
               : "";
}
