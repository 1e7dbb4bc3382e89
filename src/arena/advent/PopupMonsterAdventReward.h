#pragma once
#include "engine/scene/Rect.h"
#include "engine/widgets/Text.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/UIMonsterPlayer.h"

// A legend arrives: its shadow falls from the sky, and the ground shakes under it. It gives nothing.
class PopupMonsterAdventReward : public ZO_Dialog {
    COMPONENT(PopupMonsterAdventReward, ZO_Dialog)

public:
    struct PopupData {
        int monsterId = 0;
    };

    Part<PopupTitle> _popupTitle;
    Part<Rect> _ground, _fall;
    Part<Object> _window, _goLanded;
    Part<UIMonsterPlayer> _figure;
    Part<Text> _textName;
    FIELDS(_popupTitle, _ground, _fall, _window, _goLanded, _figure, _textName)
    HANDLERS(OnClickCancel)

    void OnSet(const std::any& data) override;
    void OnShow() override;
    void OnUpdate() override;

private:
    void Land();
    void OnClickCancel();

    PopupData _popupData;
    float _age = 0;
};
