#pragma once
#include "engine/widgets/Text.h"
#include "records/Calendar.h"

// Keeps a label at the time that is left until a moment of the server's clock: "2d 5h", "5:07:09", "07:09". The label
// is the first text on or below its object.
class Countdown : public Component {
    COMPONENT(Countdown, Component)

public:
    std::string sentence;  // key of a text whose {0} takes the time; without one the time stands alone
    FIELDS(sentence)

    // onEnd runs once, in the first frame in which the label is shown and the moment has come; never inside this call.
    void Start(Ticks end, std::function<void()> onEnd = nullptr);
    void Stop();  // the label stays as it is, for its owner to write

    static std::string Write(int64_t seconds);

    void OnEnable() override { _shownSeconds = -1; }
    void OnUpdate() override;

private:
    void ShowTimeLeft();

    std::optional<Ticks> _end;
    int64_t _shownSeconds = -1;
    std::function<void()> _onEnd;
};
