#include "settings/consent/PopupGDPRNotice.h"

#include "ui/ZO_DialogManager.h"

void PopupGDPRNotice::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickDeny(); });
}

void PopupGDPRNotice::Answer(const std::function<void()>& callback) {
    if (callback) callback();
    ZO_DialogManager::Instance()->DoHideMe("PopupGDPRNotice");
}
