/*
 * Shows how much of the deck collection is complete and what its bonuses add up to, all read from
 * the shared buff in ZO_BuffManager, which must be up to date before UpdateData.
 */
#include "monster/album/DeckCollectionHaveSpec.h"

#include "battle/buffs/ZO_BuffManager.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "records/tables/GameData.h"

// Rounds to hundredths of a percent before rounding up. 0.07f is slightly more than 0.07 and would
// otherwise become 8; this way it stays 7, while 0.0725 still gives 8.
int DeckCollectionHaveSpec::WholePercent(float bonus) { return int(std::ceil(std::round(bonus * 10'000.0) / 100)); }

void DeckCollectionHaveSpec::UpdateData() {
    const ZO_Buff_DeckCollection& buff = ZO_BuffManager::deckCollectionBuf;
    // At least 1, so that an empty table does not lead to a division by zero.
    const int total = std::max(1, int(Tables().deckCollectionInfoList.size()));
    const float part = float(buff.collectionCount) / float(total);
    _progress->Set(part);
    _textSummary->text = Localisation::Translate("Deck/str_DeckCollectInfo", part * 100, buff.collectionCount, total);

    // The order must match that of _textBonuses, and at() throws if there are fewer texts than
    // totals.
    const float totals[] = {buff.deck_Attack,         buff.deck_AttackSpeed,      buff.deck_Defense,
                            buff.deck_Health,         buff.deck_CriticalChance,   buff.deck_CriticalDamage,
                            buff.deck_GoldBonusStage, buff.deck_GoldBonusDungeon, buff.deck_MonsterStoneStage};
    for (size_t i = 0; i < std::size(totals); ++i) {
        _textBonuses.at(i)->text = "+" + Wording::Percent(WholePercent(totals[i]));
        _textBonuses.at(i)->other = totals[i] <= 0;
    }
}
