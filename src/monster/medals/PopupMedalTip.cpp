#include "monster/medals/PopupMedalTip.h"

#include "engine/text/Localisation.h"

void PopupMedalTip::OnShow() {
    constexpr struct {
        const char *rating, *passive;
    } kTips[] = {{"C", "Skill/str_HPBonus"},
                 {"B", "Skill/str_AttackBonus"},
                 {"A", "Skill/str_DefenseBonus"},
                 {"S", "Skill/str_GoldBonus"}};
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
    for (size_t i = 0; i < std::size(kTips); ++i)
        medalTipItems[i]->text = Localisation::Translate("Popup/str_MedalTipCondition", kTips[i].rating,
                                                         Localisation::Translate(kTips[i].passive));
}

void PopupMedalTip::OnClickCancel() { Close(); }
