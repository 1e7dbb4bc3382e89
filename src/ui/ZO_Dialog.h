#pragma once
#include <any>
#include <functional>

#include "engine/scene/Component.h"

class ZO_Dialog;
using DialogCallBackDelegate = std::function<void(ZO_Dialog&)>;
using NoParamCallback = std::function<void()>;

// Base of every screen. ZO_DialogManager opens and closes it and calls its hooks in this order:
//
//   opening   [reused: OnEnableFS] -> onActive -> OnSet(data) -> [new: OnEnableFS] -> two frames -> OnShow
//   closing   OnFocus(false) -> OnHide -> two frames -> onDeactive -> back to the pool, or destroyed
//
// A screen comes back from its pool with the fields of its last life: set them anew in OnEnableFS, OnSet and OnShow.
class ZO_Dialog : public Component {
    COMPONENT(ZO_Dialog, Component)

public:
    INNER_ENUM(Type, Popup, Page, HunterManager, MonsterManager, WeaponManager, Shop, ShopGacha, Artifact, Pvp, Dungeon,
               Costume, Event, EventShop, Adventure)

    Type DialogType() const { return _dialogType; }  // decides what the currency bar shows
    bool IsStarted() const { return _isStarted; }

    virtual void OnEnableFS() {}               // once at each activation; opening animations start here
    virtual void OnSet(const std::any&) {}     // see Keep
    virtual void OnShow() {}                   // fills the dialog
    virtual bool StepBack() { return false; }  // the back key: whether it has left something inside, not the dialog
    virtual void DoHide() {}                   // the back key, just before it closes this dialog
    virtual void OnHide() {}
    virtual void OnFocus(bool /*isFocus*/) {}

    // While it is open, a new day has begun, and the day's counters with it; or the events may be others. A dialog
    // hears of it once it is on top and nobody waits for an answer: what was begun on it is brought to its end.
    INNER_ENUM(Turn, Day, Events)
    virtual void OnTurn(Turn) {}

    void OnStart() final {
        OnEnableFS();
        _isStarted = true;
    }
    void OnEnable() override {
        if (_isStarted) OnEnableFS();
    }

    // Closes this dialog, whatever lies on top of it. `closed` runs once it has been released.
    void Close(NoParamCallback closed = nullptr);

    FIELDS(_dialogType)

protected:
    // A button's answer to whoever asked, then the way out. By value: the callback may replace the dialog's data.
    void Answer(NoParamCallback callback);

    // Keeps the data of an opening call when it is of this type.
    template <class T>
    static void Keep(const std::any& data, T& into) {
        if (const T* given = std::any_cast<T>(&data)) into = *given;
    }

private:
    friend class ZO_DialogManager;
    std::string _openedAs;
    DialogCallBackDelegate OnActive, OnDeactive;
    Type _dialogType = Type::Popup;
    bool _isStarted = false, _isShown = false;
};
