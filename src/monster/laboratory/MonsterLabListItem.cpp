/*
 * Fills one cell with a node's name, level, effect, lock and prices, and turns its clicks into
 * requests. The texts come from the helpers above the methods, which read the tables and the
 * manager. UpdateData sets the row first, since the other methods work from it. The cell changes
 * no level itself: it calls its callbacks, and upgrades are answered with true or false.
 */
#include "monster/laboratory/MonsterLabListItem.h"

#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "gamedata/ZO_GamePlay.h"
#include "monster/laboratory/ZO_LaboratoryManager.h"
#include "records/tables/GameData.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"

namespace {

// Gives only what research adds to the cap: a raised cap of 120 over a default of 100 reads 20. A
// kind without a row in the table reads 0.
std::string MoreLevels(data_MaxLevelInfo::Contetns kind, int researched) {
    const data_MaxLevelInfo* limits = data_MaxLevelInfo::Find(kind);
    return Number(limits ? limits->RaisedBy(float(researched)) - limits->defaultMaxLevel : 0, "N0");
}

// Levels for the nodes that lift a cap, points for skill recovery as everywhere, percent for all others.
std::string NodeValue(const data_monsterLapInfo& node, int level) {
    using Category = data_monsterLapInfo::Category;
    const data_ConstData& rates = Tables().constData;
    if (node.category == Category::ExpandPetLevel)
        return MoreLevels(data_MaxLevelInfo::Contetns::PetDragon, rates.monsterLab_ExtendPetLevel * level);
    if (node.category == Category::ExpandMonsterLevel)
        return MoreLevels(data_MaxLevelInfo::Contetns::MonsterLevel, rates.monsterLab_ExtendMonsterLevel * level);
    const data_PassiveData* passive = data_PassiveData::Find(node.passive);
    if (!passive) return Number(0, "N2");
    // A passive of 0.0002 at level 3 reads 6 here, while 0.05 at level 3 reads 15 as a percentage
    // below. Only that last case looks at isCalcRate.
    if (node.category == Category::MonsterSkillCoolTime) return Number(passive->attributeValue * level * 10000, "N2");
    return Number(
        100 * (node.isCalcRate ? passive->CalcRateMonsterLaboratory(level, node) : passive->attributeValue * level),
        "N2");
}

// Common has no alias of its own and would get the tanker's, so callers must deal with it before
// they ask.
const char* ClassAlias(data_monsterLapInfo::Type type) {
    if (type == data_monsterLapInfo::Type::Melee) return "Common/str_MeleeMonster";
    return type == data_monsterLapInfo::Type::Range ? "Common/str_RangeMonster" : "Common/str_TankerMonster";
}

// Each class has its own research of the same name.
std::string FullName(const data_monsterLapInfo& node) {
    const std::string& name = Localisation::Translate(node.nameAlias);
    if (node.type == data_monsterLapInfo::Type::Common) return name;
    return Wording::Pair(Localisation::Translate(ClassAlias(node.type)), name);
}

// A land by its name, and a stage within it by its number, too: two researches may open in one land.
std::string LastStageOf(const data_monsterLapInfo& node) {
    // If a land ends with stage 50, a condition of 50 shows the land's name and one of 45 the
    // stage's. A stage whose land isn't found is also shown by its stage name.
    const int stage = node.subCondition;
    const data_LandInfo* land = data_LandInfo::Find(ZO_GamePlay::LandId(stage), data_LandInfo::type::Land);
    return land && land->endStage == stage ? Localisation::Translate(land->tileAlias) : ZO_GamePlay::StageName(stage);
}

// An empty text means that the node is open; SetTextCondition decides by it whether to show the
// lock or the buttons.
std::string LockText(const data_monsterLapInfo& node) {
    using Lock = ZO_LaboratoryManager::Lock;
    switch (ZO_LaboratoryManager::LockOf(node)) {
        case Lock::None: break;
        case Lock::TeamLevel: return Localisation::Translate("Common/str_ConditionClearPlayerLevel", node.condition);
        case Lock::Land: return Localisation::Translate("Common/str_ConditionClearLand", LastStageOf(node));
        case Lock::HunterSkill:
            // The skill is read without a check because LockOf gives this answer only after it has
            // found the skill in the table.
            return Localisation::Translate(
                "Popup/str_ConditionClearHunterSkill",
                Localisation::Translate(data_SkillInfo::FindById(node.subConditionId)->nameAlias), node.subCondition);
    }
    return {};
}

}  // namespace

// Must run before any click on the cell, and again whenever the node's level or lock may have
// changed, as nothing here follows the manager by itself.
void MonsterLabListItem::UpdateData(const data_monsterLapInfo& monsterLapInfo) {
    const ZO_LaboratoryManager& manager = ZO_GamePlay::laboratoryManager;
    _row = &monsterLapInfo;
    const int level = manager.LevelOf(_row->id);
    GetObject().name = Format("Node{0}", _row->id);
    _icon->sprite = _row->iconRes;
    _textName->text = Localisation::Translate(_row->nameAlias);
    _textLevel->text = Localisation::Translate("Popup/str_LvPrefix") + Format("{0}/{1}", level, _row->maxLevel);
    _bar->Set(level, _row->maxLevel);
    SetTextDesc(level);
    SetTextCondition();

    _buttonReset->GetObject().SetActive(_row->isReset);
    // Grey, not hidden: a click on it still arrives and explains that there is nothing to reset.
    _buttonReset->SetGrey(level < 1);
    // The price is in level points and the balance is what the working copy leaves free. At the
    // last level the node goes off sale.
    _buttonUpgrade->Set(
        {.price = level < _row->maxLevel ? _row->price : data_PriceInfo::kNotForSale, .balance = manager.LevelPoint()});
}

void MonsterLabListItem::SetTextCondition() {
    _textCondition->text = LockText(*_row);
    const bool isLocked = !_textCondition->text.empty();
    _lock->SetActive(isLocked);
    _buttons->SetActive(!isLocked);
    _icon->grey = isLocked;
}

void MonsterLabListItem::SetTextDesc(int level) {
    std::string value = Format("<color=#fff6df>{0}</color>", NodeValue(*_row, level));
    // The second value previews the next level, so it is left out at the last one. With 5 percent
    // a level, level 2 shows 10 and then 15.
    if (level < _row->maxLevel) value += Format(" <color=#9df06a>› {0}</color>", NodeValue(*_row, level + 1));
    // Texts of a class take its name as the first argument and the value as the second; those of
    // Common take the value alone.
    _textDesc->text =
        _row->type == data_monsterLapInfo::Type::Common
            ? Localisation::Translate(_row->descAlias, value)
            : Localisation::Translate(_row->descAlias, Localisation::Translate(ClassAlias(_row->type)), value);
}

// A long hold takes several levels at a time, but never of what can't be given back.
void MonsterLabListItem::OnClickUpgrade() {
    const bool isQuick = _row->isReset && _buttonUpgrade->HoldCount() > ZO_Constants::MIN_HOLD_TO_MULTI_ENCHANT_LAB;
    // The manager takes a batch whole or not at all. If a batch were 10 levels, 95 of 100 would
    // refuse it, and the single step after it still goes through. A batch that succeeds skips the
    // single step.
    if ((isQuick && onCellClickedUpgrade(_row->id, ZO_Constants::MULTI_ENCHANT_COUNT_LAB)) ||
        onCellClickedUpgrade(_row->id, 1))
        _buttonUpgrade->Celebrate();
    else
        _buttonUpgrade->StopHolding();
}

void MonsterLabListItem::OnShortOfPoints() { PopupInstanceToast::Show("Notice/str_NotEnoughLevelPoint"); }

void MonsterLabListItem::OnClickReset() {
    if (_buttonReset->IsGrey()) return PopupInstanceToast::Show("Notice/str_NotMonsterLabReset");
    // The id is taken now, so a later UpdateData of this cell can't turn the yes to another node.
    // Diamonds are counted only when the player accepts, as the balance may have changed since the
    // click.
    const auto doReset = [me = Ref<MonsterLabListItem>(this), id = _row->id] {
        if (ZO_GamePlay::laboratoryManager.Diamond() < Tables().constData.MONSTER_LABORATORY_PRICE)
            PopupInstanceToast::Show({.msg = PriceButton::NotEnough(ItemType::Diamond)});
        else if (me)
            me->onCellClickedReset(id);
    };
    PopupToast::Show({.titleAlias = "Notice/str_Notify",
                      .contentsMsg = Localisation::Translate("Notice/str_LaboratoryReset",
                                                             Tables().constData.MONSTER_LABORATORY_PRICE) +
                                     Wording::Aside(FullName(*_row)),
                      .onAcceptCallback = doReset,
                      .onDenyCallback = [] {}});
}
