#include "modes/frame/BattleCountdown.h"

#include "engine/text/Localisation.h"

void BattleCountdown::Start(float seconds, std::function<void()> onTimeOut) {
    _end = Time::now + seconds;
    _onTimeOut = std::move(onTimeOut);
    _unit = Localisation::Translate("Common/str_Sec");
    Show(int(std::lround(seconds * 10)));
}

void BattleCountdown::OnUpdate() {
    if (!_onTimeOut) return;
    const int tenths = std::max(0, int(std::ceil((_end - Time::now) * 10)));
    if (tenths != _shownTenths) Show(tenths);
    if (tenths == 0) std::exchange(_onTimeOut, nullptr)();
}

void BattleCountdown::Show(int tenths) {
    _shownTenths = tenths;
    char number[24] = "0";
    if (tenths > 0) std::snprintf(number, sizeof number, "%d.%d", tenths / 10, tenths % 10);
    textRemainTime->text = number + _unit;
    textRemainTime->colour = tenths <= kUrgentTenths ? Colour::Hex(0xff8f7a) : Colour();
}
