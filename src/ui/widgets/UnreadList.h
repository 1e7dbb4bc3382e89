#pragma once
#include <functional>

#include "engine/scene/Component.h"

// Lies on a list that a service fills. It asks for patience while the answer is on its way; when the game has stopped
// waiting and nothing has come, it says so and offers to ask again.
//
//     <unread field="_unread" margin="0"/>
//     _unread->Await([this] { AskAgain(); });  // and with the answer: _unread->Arrived();
class UnreadList : public Component {
    COMPONENT(UnreadList, Component)

public:
    Part<Object> _waiting, _notice;
    FIELDS(_waiting, _notice)
    HANDLERS(OnClickAgain)

    void Await(std::function<void()> askAgain);
    void Arrived() { Await(nullptr); }

    void OnUpdate() override;

private:
    void OnClickAgain();

    std::function<void()> _askAgain;  // none while nothing is awaited
    double _since = 0;
};
