/*
 * Fills the price panel of one legend and asks the player before an advent. UpdateData shows the
 * prices, the gain, and then either the condition of a first advent or the price row. A click
 * checks the price again, asks for a yes and hands the row to onAdvent, whose owner carries the
 * advent out. Ownership is read from the manager's staged inventory, so UpdateData has to run
 * again after an advent to show the change.
 */
#include "arena/advent/MonsterAdventBottom.h"

#include "arena/advent/ZO_MonsterAdventManager.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/Amounts.h"
#include "ui/widgets/PriceButton.h"

void MonsterAdventBottom::UpdateData(const data_MonsterAdventInfo& row) {
    // Kept for a later click, so the row must outlive this call, as a table row does.
    _row = &row;
    const auto prices = ZO_MonsterAdventManager::PricesOf(row);
    for (size_t i = 0; i < prices.size(); ++i) {
        const auto [item, amount] = prices[i];
        _items[i]->Show(item, 0);
        _textNames[i]->text = RewardCell::NameOf(_items[i]->Reward());
        _textAmounts[i]->text =
            Format("<color={0}>{1}</color> / {2}", Staging::CanPay(item, amount) ? "#9df06a" : "#ffb3a6",
                   Amounts::Owned(item, Staging::Balance(item)), Amounts::Price(item, amount));
    }
    const std::optional<ItemType> lack = ZO_MonsterAdventManager::FindLack(row);
    _buttonAdvent->SetGrey(lack.has_value());

    const ZO_MonsterData* owned = ZO_GamePlay::monsterAdventManager.FindMonsterData(row.id);
    _textGain->text = owned ? Format("{0}\n{1} <color=#9df06a>+1</color>",
                                     Localisation::Translate("Label/str_SpareCopies"), owned->parts)
                            : Localisation::Translate("Common/str_Unacquired");
    ShowCondition(!owned);
    if (owned) return;
    // Read from the saved inventory, as in MeetsCondition: a monster called since Init doesn't
    // count as the herald yet.
    const ZO_MonsterData* herald = ZO_PlayerData::monsterInventory.GetMonster(row.conditionMonsterId);
    _condition->Show(row, herald);
    if (lack) _condition->_buttonAdvent->SetGrey(true);
    _condition->_textPrice->text =
        lack ? PriceButton::NameLack(*lack) : Localisation::Translate("Popup/str_AventPrice");
    // A lack doesn't keep the prices hidden, it only adds the message.
    _condition->onAdvent = [this, lack] {
        ShowCondition(false);
        if (lack) PopupInstanceToast::Show({.msg = PriceButton::NotEnough(*lack)});
    };
}

void MonsterAdventBottom::ShowCondition(bool isShown) {
    _condition->GetObject().SetActive(isShown);
    _goPrices->SetActive(!isShown);
}

void MonsterAdventBottom::OnClickAdvent() {
    if (!_row) return;
    if (const auto lack = ZO_MonsterAdventManager::FindLack(*_row))
        return PopupInstanceToast::Show({.msg = PriceButton::NotEnough(*lack)});
    // The answer may come after this panel is gone, hence the Ref. The row is captured too, so a
    // yes is for the legend that was asked about, even if _row has changed since.
    const auto accept = [self = Ref(this), row = _row] {
        if (self) self->onAdvent(*row);
    };
    // Each tab opens at its first one, which may have come long ago, and takes the stones that the next one needs.
    const bool isCopy = ZO_GamePlay::monsterAdventManager.FindMonsterData(_row->id);
    const std::string& name = Localisation::Translate(data_MonsterInfo::Find(_row->id)->nameAlias);
    PopupToast::Show({.titleAlias = "Notice/str_Notify",
                      .contentsMsg = isCopy ? Localisation::Translate("Notice/str_MonsterAdventCopy", name)
                                            : Localisation::Translate("Notice/str_MonsterAdventReward"),
                      .onAcceptCallback = accept});
}
