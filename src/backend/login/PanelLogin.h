#pragma once
#include "engine/scene/Rect.h"

// The button that lets a player in, when the device can't sign in by itself.
class PanelLogin : public Component {
    COMPONENT(PanelLogin, Component)

public:
    INNER_ENUM(PanelType, Google, GameCenter, WaitLogin)
    using OnClick = std::function<void()>;

    // It arrives a little later.
    static void DoSpawn(PanelType type, OnClick onPlatform, OnClick onGuest, OnClick onWaitLogin, Object* parent);
    void DoShow(PanelType type, OnClick onPlatform, OnClick onGuest, OnClick onWaitLogin);

    Part<Object> goGoogle, goGameCenter, goWaitLogin, goGuest;
    Part<Rect> _rtContents;
    FIELDS(goGoogle, goGameCenter, goWaitLogin, goGuest, _rtContents)
    HANDLERS(OnClickGoogle, OnClickGameCenter, OnClickGuest, OnClickWaitLogin)

    void OnEnable() override;

private:
    void OnClickGoogle() { Leave(_onPlatform); }
    void OnClickGameCenter() { Leave(_onPlatform); }
    void OnClickGuest() { Leave(_onGuest); }
    void OnClickWaitLogin() { Leave(_onWaitLogin); }
    void Leave(const OnClick& call);

    OnClick _onPlatform, _onGuest, _onWaitLogin;
};
