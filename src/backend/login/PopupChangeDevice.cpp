#include "backend/login/PopupChangeDevice.h"

#include <ctime>

#include "engine/text/Localisation.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/Stages.h"
#include "ui/ZO_DialogManager.h"

static std::string LocalTimeText(Ticks moment) {
    const std::time_t seconds = ToUnixMilliseconds(moment) / 1000;
    std::tm local{};
    localtime_r(&seconds, &local);
    char text[32];
    return {text, std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", &local)};
}

static std::string StageText(int stage) {
    const data_LandInfo* land = data_LandInfo::Find(ZO_GamePlay::LandId(stage), data_LandInfo::type::Land);
    return land ? Localisation::Translate(land->tileAlias) + ' ' + std::to_string(ZO_GamePlay::StageInLand(stage) + 1)
                : std::string();
}

void PopupChangeDevice::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickDeny(); });
    _textContents->text = Localisation::Translate("Notice/str_ContentsDeviceChange", LocalTimeText(_popupData.saveTime),
                                                  StageText(_popupData.clearStage));
}

void PopupChangeDevice::Answer(const std::function<void()>& callback) {
    if (callback) callback();
    ZO_DialogManager::Instance()->DoHideMe("PopupChangeDevice");
}
