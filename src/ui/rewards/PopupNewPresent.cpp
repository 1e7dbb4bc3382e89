/*
 * Shows mailed presents one after another. OnClickCancel is the way forward for both the tap and
 * the countdown: it advances _idx, and SetContent shows that present or closes the popup.
 */
#include "ui/rewards/PopupNewPresent.h"

#include "engine/text/Localisation.h"
#include "settings/AudioManager.h"

void PopupNewPresent::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
    // Drops mails whose reward has no item type; SetContent relies on this when it dereferences
    // Find.
    std::erase_if(_popupData.mailInfos,
                  [](const data_MailInfo& mail) { return !data_ItemType::Find(mail.rewardType); });
    _idx = 0;
    SetContent();
}

void PopupNewPresent::OnClickCancel() {
    // The tween plays only if another present follows. With three mails, _idx goes from 0 to 2,
    // and at 3 the popup closes.
    if (++_idx < _popupData.mailInfos.size()) ShowPopup();
    SetContent();
}

void PopupNewPresent::ShowPopup() {
    Tween::Stop(*_rtContents);
    _rtContents->SetScale({1, 0.001f});
    Tween::Scale(*_rtContents, {1, 1}, 0.3f).With(Ease::OutBack).Unscaled();
}

// Closes when no present is left.
void PopupNewPresent::SetContent() {
    // Ends the countdown of the present before, so that the next one gets its full time after a
    // tap.
    _IECloseTime.Stop();
    if (_idx >= _popupData.mailInfos.size()) {
        Close();
        return;
    }
    AudioManager::PlaySound(AudioManager::SoundName::UIGetItem);
    const data_MailInfo& mail = _popupData.mailInfos[_idx];
    const data_ItemType& item = *data_ItemType::Find(mail.rewardType);
    _imageItem->sprite = item.res;
    _textItem->text =
        Localisation::Translate("Notice/str_PresentGetItem", Localisation::Translate(item.nameAlias), mail.amount);
    _effectBigbang->SetActive(false);  // starts it again
    _effectBigbang->SetActive(true);
    _IECloseTime = IECloseTime(DEFAULT_WAITTIME);
}

Routine PopupNewPresent::IECloseTime(float waitTime) {
    co_await Seconds(waitTime);
    OnClickCancel();
}
