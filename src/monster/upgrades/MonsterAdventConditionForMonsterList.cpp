/*
 * Shows whether the monster that an advent asks for has the required level and potential, and lets
 * the button act on the result. UpdateData builds a record from the staged values and passes it to
 * Show, which can also be called directly with another record. Show keeps the verdict in _isMet,
 * which OnClickAdvent reads later.
 */
#include "monster/upgrades/MonsterAdventConditionForMonsterList.h"

#include "engine/text/Localisation.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/widgets/ItemLooks.h"

void MonsterAdventConditionForMonsterList::UpdateData(const data_MonsterAdventInfo& advent) {
    const Zo_MonsterUpgradeManager& manager = ZO_GamePlay::monsterUpgradeManager;
    const data_MonsterInfo& herald = *data_MonsterInfo::Find(advent.conditionMonsterId);
    // Without the monster there is no record, which Show treats as a condition not met.
    if (!manager.GetMonsterData(herald.monsterId)) return Show(advent, nullptr);
    const ZO_MonsterData staged{.level = manager.GetCurrentLevel(herald), .poten = manager.GetCurrentPoten(herald)};
    Show(advent, &staged);
}

void MonsterAdventConditionForMonsterList::Show(const data_MonsterAdventInfo& advent, const ZO_MonsterData* record) {
    const data_MonsterInfo& legend = *data_MonsterInfo::Find(advent.id);
    const data_MonsterInfo& herald = *data_MonsterInfo::Find(advent.conditionMonsterId);
    _textTitle->text = Localisation::Translate("Popup/str_AventCondition", Localisation::Translate(legend.nameAlias));
    _textName->text = Localisation::Translate(herald.nameAlias);
    _card->Show(herald);
    _card->SetOwned(record);

    const auto show = [record](Text& text, int current, int required) {
        // A missing record fails even where 0 is required, so an unowned monster cannot pass.
        const bool isMet = record && current >= required;
        text.text = ItemLooks::LevelCondition(current, required, isMet);
        return isMet;
    };
    const bool hasLevel = show(*_textLevel, record ? record->level : 0, advent.conditionMonsterLevel);
    // Both lines are filled before the results are joined; joining the calls with && would skip
    // this text when the level falls short. Level 120 of 100 with potential 1 of 2 passes the
    // first and fails the second, so the button turns grey.
    const bool hasPoten = show(*_textPoten, record ? record->poten : 0, advent.conditionMonsterPoten);
    _goPoten->SetActive(advent.conditionMonsterPoten > 0);
    _isMet = hasLevel && hasPoten;
    _buttonAdvent->SetGrey(!_isMet);
}

void MonsterAdventConditionForMonsterList::OnClickAdvent() {
    if (_isMet)
        onAdvent();
    else
        PopupInstanceToast::Show("Notice/str_NotEnoughCondition");
}
