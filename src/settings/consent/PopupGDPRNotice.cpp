#include "settings/consent/PopupGDPRNotice.h"

void PopupGDPRNotice::OnShow() {
    Ask({.accept = _popupData.onAcceptCallback, .deny = _popupData.onDenyCallback, .close = _popupData.onDenyCallback});
}
