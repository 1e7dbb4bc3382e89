#pragma once
#include "engine/widgets/ToggleGroup.h"
#include "engine/widgets/Touchable.h"

// On or off; its graphics show their other look while it is on. The handlers of `changed` learn of both.
class Toggle : public Touchable {
    COMPONENT(Toggle, Touchable)

public:
    bool on = false;  // to be set in templates; code uses Set
    std::string sound;
    Event<bool> changed;
    FIELDS(on, sound, changed)

    bool IsOn() const { return on; }
    // Runs the handlers, also when nothing changes.
    void Set(bool on);
    void SetSilently(bool on);

    void OnClick() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    Ref<ToggleGroup> _group;
};
