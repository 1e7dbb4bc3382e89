/*
 * Opens a short notice by way of Screens, fills it and lets it rise, wait and close without the
 * player's help. OnEnableFS hides the plate and puts it back at its start, and OnShow brings it
 * out again once the text is set. IEUpdate then times the rise and the close, while OnAfterUpdate
 * keeps the plate under whatever TopSlot reports.
 */
#include "ui/dialogs/PopupInstanceToast.h"

#include "engine/routines/Tween.h"
#include "engine/scene/Pool.h"
#include "engine/text/Localisation.h"
#include "records/GlobalStrings.h"
#include "settings/AudioManager.h"
#include "ui/Screens.h"
#include "ui/ZO_DialogManager.h"
#include "ui/widgets/FxUIBigbang.h"
#include "ui/widgets/TopSlot.h"

void PopupInstanceToast::Show(PopupData data) { Screens::Open<PopupInstanceToast>(std::move(data)); }
void PopupInstanceToast::Show(const char* alias) { Show({.msg = Localisation::Translate(alias)}); }

void PopupInstanceToast::ShowGain(ItemType item, int amount) {
    const std::string& name = Localisation::Translate(data_ItemType::Find(item)->nameAlias);
    Show({.itemType = item,
          .showBigbang = true,
          .msg = Localisation::Translate("Notice/str_NotifyGetItem", name, amount)});
}

void PopupInstanceToast::OnEnableFS() {
    // A rise left from the last showing would otherwise go on moving the plate away from its
    // start.
    Tween::Stop(_rtMove->GetObject());
    _rtMove->SetAnchoredPosition({0, -50});
    _rtMove->GetObject().SetActive(false);  // it still says what it said last time
}

void PopupInstanceToast::OnShow() {
    AudioManager::PlaySound(AudioManager::SoundName::UIToastMessage);
    _textContents->text = _popupdata.msg;
    _rtMove->GetObject().SetActive(true);

    const data_ItemType* item = data_ItemType::Find(_popupdata.itemType);
    // Only a weapon brings its picture's name along; the others take it from the item table, and a
    // type the table lacks gets an empty name.
    _icon->sprite = _popupdata.itemType == ItemType::Weapon ? _popupdata.resName : item ? item->res : std::string();
    _icon->GetObject().SetActive(_icon->sprite);

    if (_popupdata.showBigbang) {
        AudioManager::PlaySound(AudioManager::SoundName::UIGetItem);
        if (Pool* pool = Pool::Find(GlobalStrings::POOL_GAME_UI)) {
            Object& burst = *pool->Spawn("FxUIBigbang", _rootFx);
            burst.Get<FxUIBigbang>().UpdateData(150);
            Pool::Despawn(burst, 1);
        }
    }
    IEUpdate();
}

Routine PopupInstanceToast::IEUpdate() {
    co_await Frames(1);
    Tween::AnchoredY(*_rtMove, 160, 1.2f).With(Ease::OutQuint).Unscaled();
    // Counts from the start of the rise, which is not waited for: with 1.5 the plate rests for 0.3
    // seconds after its 1.2 seconds of rising.
    co_await RealSeconds(_popupdata.waitTime);
    Close();
}

// Over the fight it rises no further than what is being read there: the open chat, a tip, the news, a boss's ribbon.
void PopupInstanceToast::OnAfterUpdate() {
    constexpr float kGap = 8;
    const auto coversTheFight = [](const std::string& dialog) {
        return dialog != "PopupInstanceToast" && dialog != "PopupSubMainMenuList";
    };
    const std::optional<float> edge = TopSlot::LowerEdge();
    // Without an edge there is nothing to stay under, and when a dialog covers the fight the full
    // rise is allowed.
    if (!edge || std::ranges::any_of(ZO_DialogManager::Instance()->OpenNames(), coversTheFight)) return;
    const Object& plate = *_textContents->GetObject().Parent();
    // A plate at 100 whose top is 30 higher, under an edge at 120, gives 100 + 30 + 8 - 120 = 18,
    // and moves down by 18.
    const float above = plate.Position().y + plate.FindRect()->Local().max.y + kGap - *edge;
    if (above > 0) _rtMove->SetAnchoredPosition(_rtMove->AnchoredPosition() - Vec2{0, above});
}
