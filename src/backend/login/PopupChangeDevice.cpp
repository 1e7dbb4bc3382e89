/*
 * Asks whether to go on after play on another device, putting the save time and stage that OnSet
 * kept into the question.
 */
#include "backend/login/PopupChangeDevice.h"

#include "engine/text/Localisation.h"
#include "foundation/utils/DeviceClock.h"
#include "foundation/utils/Wording.h"
#include "gamedata/ZO_GamePlay.h"

void PopupChangeDevice::OnShow() {
    // Closing counts as a refusal, so it gets the deny callback too.
    Ask({.accept = _popupData.onAcceptCallback, .deny = _popupData.onDenyCallback, .close = _popupData.onDenyCallback});
    _textContents->text = Localisation::Translate("Notice/str_ContentsDeviceChange",
                                                  Wording::Moment(DeviceClock::LocalTime(_popupData.saveTime)),
                                                  ZO_GamePlay::StageName(_popupData.clearStage));
}
