#pragma once
#include "engine/routines/Routine.h"
#include "engine/scene/Rect.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "records/tables/Items.h"
#include "ui/ZO_Dialog.h"

// A short notice that rises and goes by itself:
//
//     PopupInstanceToast::Show("Notice/str_SaveDataAndQuit");
//     PopupInstanceToast::Show({.itemType = ItemType::Gold, .msg = PriceButton::NotEnough(ItemType::Gold)});
//
// While one is there, others are dropped; PanelSimpleInstanceToast shows any number.
class PopupInstanceToast : public ZO_Dialog {
    COMPONENT(PopupInstanceToast, ZO_Dialog)

public:
    struct PopupData {
        ItemType itemType = ItemType::None;  // whose picture stands beside the text
        bool showBigbang = false;            // with a burst and its sound
        std::string msg;                     // shown as it is
        std::string resName;                 // the weapon's picture, for ItemType::Weapon
        float waitTime = 1.5f;               // of real time
    };
    static void Show(PopupData data);
    static void Show(const char* alias);
    static void ShowGain(ItemType item, int amount);  // "Rune powder +12", with a burst

    Part<Text> _textContents;
    Part<Image> _icon;
    Part<Rect> _rtMove;
    Part<Object> _rootFx;
    FIELDS(_textContents, _icon, _rtMove, _rootFx)

    void OnEnableFS() override;
    void OnSet(const std::any& data) override { Keep(data, _popupdata); }
    void OnShow() override;
    void OnAfterUpdate() override;

private:
    Routine IEUpdate();

    PopupData _popupdata;
};
