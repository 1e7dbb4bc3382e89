#pragma once
#include "engine/scene/Component.h"

class PuppetView;

// Decides what a fighter's puppet plays. It stands or runs by its "speed"; a trigger of an action's name (attack_01,
// attack_02, skill_01, skill_02) plays that action once, "action_off" ends it early; while "isDead" it lies.
//
// An action that is cut short never reaches its end event. One that follows another at once begins when that one ended,
// between two frames: so a little more attack speed brings more blows, not only what saves a whole frame.
class Animator final : public Component {
    COMPONENT(Animator, Component)

public:
    float speed = 1;  // of everything; 0 freezes

    // A trigger waits until it can be followed: the dead follow none.
    void SetTrigger(std::string_view name) { Switch(name, true); }
    void ResetTrigger(std::string_view name) { Switch(name, false); }
    void SetBool(std::string_view name, bool value);    // isDead
    void SetFloat(std::string_view name, float value);  // speed, walk_speed, attack_speed, skill_speed, offset

    void OnWake() override;
    void OnUpdate() override;

private:
    enum Trigger { ActionOff, Attack1, Attack2, Skill1, Skill2, Triggers };
    enum class State { Moves, Acts, Dead };

    void Switch(std::string_view name, bool on);
    void Move();
    float Pace() const;

    PuppetView* _view = nullptr;
    bool _triggers[Triggers] = {};
    bool _dead = false, _runs = false;
    float _speed = 0, _walkSpeed = 1, _attackSpeed = 1, _skillSpeed = 1, _offset = 0;
    State _state = State::Moves;
    int _action = 0;
};
