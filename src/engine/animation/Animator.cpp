/*
 * Turns named parameters into clips on the puppet of its object's PuppetView. The setters only
 * store values; OnUpdate reads them, chooses between moving, acting and lying dead, and then
 * advances the puppet itself. OnWake has to run first, since it fetches the view.
 */
#include "engine/animation/Animator.h"

#include "engine/animation/PuppetView.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"

// In the order of the enum Trigger, which indexes it. The names of the actions are also the names
// of their clips.
static constexpr std::string_view kTriggers[] = {"action_off", "attack_01", "attack_02", "skill_01", "skill_02"};

void Animator::Switch(std::string_view name, bool on) {
    for (int i = 0; i < Triggers; ++i)
        if (kTriggers[i] == name) _triggers[i] = on;
}

void Animator::SetBool(std::string_view name, bool value) {
    if (name == "isDead") _dead = value;
}

void Animator::SetFloat(std::string_view name, float value) {
    if (name == "speed")
        _speed = value;
    else if (name == "walk_speed")
        _walkSpeed = value;
    else if (name == "attack_speed")
        _attackSpeed = value;
    else if (name == "skill_speed")
        _skillSpeed = value;
    else if (name == "offset")
        _offset = value;
}

void Animator::OnWake() {
    _view = &GetObject().Get<PuppetView>();
    _view->isDriven = true;
}

void Animator::OnUpdate() {
    Puppet& puppet = _view->puppet;
    if (!puppet.GetFigure()) return;
    float seconds = Time::delta;
    if (_dead) {
        if (_state != State::Dead) puppet.Play("death", Loop::No);
        _state = State::Dead;
    } else {
        // What the ended action left unused of the last frame. It must be read before Move or Play
        // starts another clip. With 0.01 s left and a frame of 0.016 s, an action that follows now
        // is advanced by 0.026 s.
        const float sinceLast = _state == State::Acts && puppet.HasEnded() ? puppet.SecondsSinceEnd() : 0;
        if (_state == State::Dead || (_state == State::Acts && (_triggers[ActionOff] || puppet.HasEnded()))) Move();
        _triggers[ActionOff] = false;
        // An action may cut short the one that is playing. If several triggers are set, all are
        // used up and the last in the enum's order stays.
        for (int i = Attack1; i < Triggers; ++i)
            if (_triggers[i]) {
                _triggers[i] = false;
                puppet.Play(kTriggers[i], Loop::No, 0.06f);
                seconds = Time::delta + sinceLast;
                _state = State::Acts;
                _action = i;
            }
        // Only a change between standing and running starts a clip here; doing so each frame would
        // hold the loop at its beginning.
        if (_state == State::Moves && (_runs != (std::fabs(_speed) > 0.05f) || puppet.Playing().empty())) Move();
    }
    puppet.speed = speed * Pace();
    puppet.Update(seconds);
}

// Dying and standing go at their natural pace, whatever the fighter's speeds are.
float Animator::Pace() const {
    if (_state == State::Acts) return _action < Skill1 ? _attackSpeed : _skillSpeed;
    return _state == State::Moves && _runs ? _walkSpeed : 1;
}

void Animator::Move() {
    Puppet& puppet = _view->puppet;
    _state = State::Moves;
    _runs = std::fabs(_speed) > 0.05f;
    const bool first = puppet.Playing().empty();
    puppet.Play(_runs ? "run" : "idle", Loop::Yes, 0.16f);
    if (first) puppet.Seek(_offset * 0.8f);  // so that a flock doesn't beat its wings in step
}
