#include "monster/upgrades/MonsterAdventConditionForMonsterList.h"

#include "engine/text/Localisation.h"
#include "gamedata/ZO_GamePlay.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "ui/dialogs/PopupInstanceToast.h"

void MonsterAdventConditionForMonsterList::UpdateData(const data_MonsterInfo& legend,
                                                      const data_MonsterAdventInfo& advent) {
    const Zo_MonsterUpgradeManager& manager = ZO_GamePlay::monsterUpgradeManager;
    const data_MonsterInfo& herald = *data_MonsterInfo::Find(advent.conditionMonsterId);
    const ZO_MonsterData* record = manager.GetMonsterData(herald.monsterId);
    _textTitle->text = Localisation::Translate("Popup/str_AventCondition", Localisation::Translate(legend.nameAlias));
    _textName->text = Localisation::Translate(herald.nameAlias);
    _card->Show(herald);
    _card->SetOwned(record);

    const auto show = [record](Text& text, int current, int required) {
        const bool isMet = record && current >= required;
        text.text = Format("<color={0}> Lv.{1} </color> / Lv.{2}", isMet ? "#FFFFFF" : "#F7534A", current, required);
        return isMet;
    };
    const bool hasLevel = show(*_textLevel, manager.GetCurrentLevel(herald), advent.conditionMonsterLevel);
    const bool hasPoten = show(*_textPoten, manager.GetCurrentPoten(herald), advent.conditionMonsterPoten);
    _buttonAdvent->SetGrey(!hasLevel || !hasPoten);
}

void MonsterAdventConditionForMonsterList::OnClickAdvent() {
    if (_buttonAdvent->IsGrey())
        PopupInstanceToast::Show("Notice/str_NotEnoughCondition");
    else
        onAdvent();
}
