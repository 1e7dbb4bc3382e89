/*
 * Draws the working deck in its land and compares its strength with that of the saved deck. Init
 * takes the deck type, dresses the hunter and hands the click callback to the places; after each
 * change OnSelectMonster lays out the team again. Both ways end in UpdatePosition, which finishes
 * with ShowBattlePower. The static sums take any deck, so the saved and the working one are
 * measured alike.
 */
#include "monster/decks/MonsterDeckMonsterLocator.h"

#include "arena/worldboss/ZO_BattleDataManager.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/ZO_Utils.h"
#include "gamedata/ZO_GamePlay.h"
#include "ui/widgets/RegionWindow.h"

namespace {

// Attack counts twice: 100 attack, 50 defense and 30 hp give 280.
double PowerOfFighter(const ZO_MonsterLevelData& fighter) {
    return fighter.attackPoint * 2 + fighter.defensePoint + fighter.hpPoint;
}

double AttackOfFighter(const ZO_MonsterLevelData& fighter) { return fighter.attackPoint; }

double SumOfTeam(const ZO_Deck& deck, data_MonsterInfo::TribeType enemies,
                 double (*of)(const ZO_MonsterLevelData& fighter)) {
    // The hunter is always in the sum and gets no tribe bonus. If the hunter brings 100 and a
    // monster 200 with a bonus of 1.5, the team has 400.
    double sum = of(ZO_GamePlay::GetHunterLevelData());
    for (const int id : deck.botList) {
        const data_MonsterInfo* row = data_MonsterInfo::Find(id);
        const ZO_MonsterData* record = ZO_PlayerData::monsterInventory.GetMonster(id);
        // An id without a table row or without a record in the inventory adds nothing.
        if (row && record)
            sum += of(ZO_GamePlay::GetLevelDataHunterMonster(id, row->rating, record)) *
                   ZO_Constants::GetAdvantageBonus(row->tribe, enemies, 0);
    }
    return sum;
}

// None means that no tribe is known for the fight, as in the raid and the duel, or when the next
// adventure has no region.
data_MonsterInfo::TribeType TribeOfEnemies(ZO_Deck::Type kind) {
    switch (kind) {
        case ZO_Deck::Type::MainStory1: return ZO_GamePlay::TribeOfEnemies(ZO_GamePlay::curStageId());
        case ZO_Deck::Type::WorldBoss1: return ZO_BattleDataManager::TodaysBoss().bossTribe;
        case ZO_Deck::Type::Adventure1: {
            const int next = ZO_PlayerData::gamePlayData.adventureData.adventureId;
            const auto* region = data_AdventureLandInfo::Find(ZO_GamePlay::AdventureRegionId(next));
            return region ? region->tribe : data_MonsterInfo::TribeType::None;
        }
        default: return data_MonsterInfo::TribeType::None;
    }
}

}  // namespace

double MonsterDeckMonsterLocator::BattlePower(const ZO_Deck& deck, TribeType enemies) {
    return SumOfTeam(deck, enemies, PowerOfFighter);
}

double MonsterDeckMonsterLocator::Attack(const ZO_Deck& deck, TribeType enemies) {
    return SumOfTeam(deck, enemies, AttackOfFighter);
}

void MonsterDeckMonsterLocator::Init(ZO_Deck::Type deckType) {
    _deckType = deckType;
    _hunter->Dress(ZO_PlayerData::hunterData);
    // The callback is copied into each place, so onClickMonster has to be set before Init.
    for (DeckPlace* place : _posList) place->onClick = onClickMonster;
    ShowLand();
    UpdatePosition();
}

void MonsterDeckMonsterLocator::ShowLand() {
    switch (_deckType) {
        case ZO_Deck::Type::Raid1: return RegionWindow::Show(GetObject(), "Dungeon_Gold");
        case ZO_Deck::Type::WorldBoss1: return RegionWindow::Show(GetObject(), "BG_WorldBoss_Fire");
        case ZO_Deck::Type::PVP1: return RegionWindow::Show(GetObject(), "thunder_steppe");
        case ZO_Deck::Type::Adventure1: return RegionWindow::Show(GetObject(), "windward_isles");
        // The story is fought in the region where the player is now; without a row for it the land
        // stays as it was.
        default:
            if (const data_LandInfo* region = data_LandInfo::Find(ZO_GamePlay::regionId(), data_LandInfo::type::Region))
                RegionWindow::Show(GetObject(), *region);
    }
}

void MonsterDeckMonsterLocator::OnSelectMonster(int monsterId) {
    // First the places are dealt out anew, then the monster is looked for. One that has just left
    // is in no place, so only a joining monster greets.
    UpdatePosition();
    for (DeckPlace* place : _posList)
        if (place->MonsterId() == monsterId) place->Greet();
}

void MonsterDeckMonsterLocator::UpdatePosition() {
    const ZO_Deck& deck = ZO_GamePlay::deckContainer.GetDecK(_deckType);
    std::vector<const data_MonsterInfo*> team;
    for (const int id : deck.botList)
        if (const data_MonsterInfo* row = data_MonsterInfo::Find(id)) team.push_back(row);
    // Places go by posKey and not by the order of choosing; monsters with the same key keep their
    // order in the deck. The free places come last.
    std::ranges::stable_sort(team, {}, &data_MonsterInfo::posKey);
    for (size_t i = 0; i < _posList.size(); ++i) _posList[i]->Show(i < team.size() ? team[i] : nullptr);
    ShowBattlePower();
}

// The power knows no tribe, and counts a monster that takes the blows for two that strike. Its colour knows whom the
// team meets next, and that only damage counts against the world boss.
void MonsterDeckMonsterLocator::ShowBattlePower() {
    const ZO_Deck& saved = ZO_PlayerData::hunterData.deckContainer.GetDecK(_deckType);
    const ZO_Deck& deck = ZO_GamePlay::deckContainer.GetDecK(_deckType);
    const double before = BattlePower(saved), after = BattlePower(deck);
    const std::string shownAfter = ZO_Utils::ShortNotation(after);
    _textBattlePower->text = ZO_Utils::ShortNotation(before);
    _textHere->text = "";
    // The shortened texts are compared, not the sums, so a change too small to be seen shows no
    // second number.
    if (shownAfter == _textBattlePower->text) return;

    // Both functions have the same signature, so the comparison below is the same for every mode;
    // only the measure differs.
    const auto strength = _deckType == ZO_Deck::Type::WorldBoss1 ? Attack : BattlePower;
    const TribeType enemies = TribeOfEnemies(_deckType);
    const bool isStronger = strength(deck, enemies) > strength(saved, enemies);
    const char* colour = isStronger ? "#9df06a" : "#ffb3a6";
    _textBattlePower->text += Format(" <color={0}>› {1}</color>", colour, shownAfter);
    // Words are needed only where the colour contradicts the numbers. If the power falls from 500
    // to 450 but rises from 500 to 600 against the coming tribe, the lower number is shown in the
    // stronger colour, and the line below explains it.
    if (isStronger == (after > before)) return;
    const char* why = isStronger ? "Deck/str_StrongerHere" : "Deck/str_WeakerHere";
    _textHere->text = Format("<color={0}>{1}</color>", colour, Localisation::Translate(why));
}
