#include "modes/frame/BattleCountdown.h"

#include "engine/text/Format.h"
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
    textRemainTime->text = (tenths > 0 ? Number(tenths / 10.0, "F1") : "0") + _unit;
    textRemainTime->colour = tenths <= kUrgentTenths ? Colour::Hex(0xff8f7a) : Colour();
}
