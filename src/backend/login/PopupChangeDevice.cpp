#include "backend/login/PopupChangeDevice.h"

#include <ctime>

#include "battle/stage/StageInfo.h"
#include "engine/text/Localisation.h"
#include "ui/ZO_DialogManager.h"

static std::string LocalTimeText(Ticks moment) {
    const std::time_t seconds = ToUnixMilliseconds(moment) / 1000;
    std::tm local{};
    localtime_r(&seconds, &local);
    char text[32];
    return {text, std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", &local)};
}

void PopupChangeDevice::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickDeny(); });
    _textContents->text = Localisation::Translate("Notice/str_ContentsDeviceChange", LocalTimeText(_popupData.saveTime),
                                                  StageInfo::NameOf(_popupData.clearStage));
}

void PopupChangeDevice::Answer(const std::function<void()>& callback) {
    if (callback) callback();
    ZO_DialogManager::Instance()->DoHideMe("PopupChangeDevice");
}
