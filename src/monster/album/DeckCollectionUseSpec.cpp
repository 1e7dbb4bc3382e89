/*
 * Shows one collection in detail and plays the effects for its registration. UpdateData decides
 * whether the stamp is visible and Celebrate animates it, so after a registration UpdateData has
 * to come first.
 */
#include "monster/album/DeckCollectionUseSpec.h"

#include "backend/ZO_PlayerData.h"
#include "engine/routines/Tween.h"
#include "engine/text/Localisation.h"
#include "monster/album/DeckCollections.h"

void DeckCollectionUseSpec::UpdateData(const data_DeckCollectInfo& deckCollectInfo) {
    _textTitle->text = Localisation::Translate(deckCollectInfo.nameAlias);
    _textBonus->text = DeckCollections::BonusText(deckCollectInfo);
    // The inner text turns the level into a phrase, and the outer one sets that phrase into the
    // sentence.
    _textRequirement->text =
        Localisation::Translate("Deck/str_DeckCollectionQualification",
                                Localisation::Translate("Deck/str_DeckCollectionMaxLevel", deckCollectInfo.condition));
    _stamp->SetActive(DeckCollections::IsRegistered(deckCollectInfo));

    const std::vector<int>& ids = deckCollectInfo.monsterList;
    for (size_t i = 0; i < _members.size(); ++i) {
        const data_MonsterInfo* row = i < ids.size() ? data_MonsterInfo::Find(ids[i]) : nullptr;
        _members[i]->GetObject().SetActive(row);
        // The record is null for a monster that the player lacks; the picture's name comes from
        // the table, so it is known even then.
        if (row) _members[i]->UpdateData(ZO_PlayerData::monsterInventory.GetMonster(row->monsterId), row->monsterRes);
    }
}

void DeckCollectionUseSpec::Celebrate() {
    _spark->Play();
    for (UIMonsterPlayer* member : _members) member->PlayOnce("attack_01");
    // The stamp starts at double size and shrinks to normal in 0.2 seconds, whatever the speed of
    // the game's clock.
    _stamp->SetScale(2);
    Tween::Scale(*_stamp, {1, 1}, 0.2f).With(Ease::InQuad).Unscaled();
}
