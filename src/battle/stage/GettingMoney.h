#pragma once
#include "engine/scene/Rect.h"
#include "engine/view/CanvasGroup.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "records/tables/Stages.h"

// What a wave has paid of one currency: slides in from the side, and is gone a moment later.
class GettingMoneyItem : public Component {
    COMPONENT(GettingMoneyItem, Component)

public:
    // The higher the index, the later it comes. Harder stages have a badge.
    void AddVC(data_StageData::StageType stageType, double amount, int index);

    Part<Rect> _rtMove;
    Part<CanvasGroup> _fade;
    Part<Text> _text;
    Part<Rect> _rtTextBG;
    Part<Image> _imageBonus;
    float _preferredWidth = 60;  // of the background, besides the text
    FIELDS(_rtMove, _fade, _text, _rtTextBG, _imageBonus, _preferredWidth)

    void OnEnable() override { _fade->colour.a = 0; }
};

// The four currencies of the main story.
class GettingMoney : public Component {
    COMPONENT(GettingMoney, Component)

public:
    Part<GettingMoneyItem> _gold, _monsterStone, _enchantStone, _hunterCoin;
    FIELDS(_gold, _monsterStone, _enchantStone, _hunterCoin)

    void AddVc(data_StageData::StageType stageType, double gold, double monsterStone, double enchantStone,
               double hunterCoin);
};
