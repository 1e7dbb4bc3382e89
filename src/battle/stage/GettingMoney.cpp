#include "battle/stage/GettingMoney.h"

#include "engine/routines/Tween.h"
#include "foundation/utils/ZO_Utils.h"

using StageType = data_StageData::StageType;

static std::string_view BadgeOf(StageType type) {
    switch (type) {
        case StageType::Heroic: return "BossClear Bonus r1";
        case StageType::Legendary: return "BossClear Bonus r2";
        case StageType::Boss: return "BossClear Bonus r3";
        default: return "";
    }
}

void GettingMoneyItem::AddVC(StageType stageType, double amount, int index) {
    _text->text = "+ ";  // and then longer, in the memory of the last one
    _text->text += ZO_Utils::WithSmallRest(ZO_Utils::ShortNotationHud(std::trunc(amount)));
    const float width = _text->PreferredSize().x + _preferredWidth;
    _rtTextBG->SetSize({width, _rtTextBG->Size().y});

    const std::string_view badge = BadgeOf(stageType);
    _imageBonus->GetObject().SetActive(!badge.empty());
    if (!badge.empty()) {
        _imageBonus->sprite = badge;
        _imageBonus->SetNativeSize();
        _imageBonus->GetObject().FindRect()->SetAnchoredPosition({width - 12, 0});
    }

    Tween::Stop(_rtMove->GetObject());
    Tween::Stop(_fade->GetObject());
    _rtMove->SetAnchoredPosition({});
    const float wait = 0.15f * float(index);
    Tween::AnchoredX(*_rtMove, 360, 0.3f).With(Ease::OutBack).After(wait);

    // It is seen only once it has passed the side icons.
    _fade->colour.a = 0;
    Tween::Fade(*_fade, 1, 0.1f).After(wait + 0.09f).Then([this, wait] {
        Tween::Fade(*_fade, 0, 0.2f).With(Ease::Linear).After(2 - wait);
    });
}

void GettingMoney::AddVc(StageType stageType, double gold, double monsterStone, double enchantStone,
                         double hunterCoin) {
    _gold->AddVC(stageType, gold, 1);
    _monsterStone->AddVC(stageType, monsterStone, 2);
    _enchantStone->AddVC(stageType, enchantStone, 3);
    _hunterCoin->AddVC(stageType, hunterCoin, 4);
}
