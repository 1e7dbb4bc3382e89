#pragma once
#include <deque>

#include "engine/routines/Routine.h"
#include "engine/widgets/Text.h"

// The ticker of the open chat. While that is closed, the newest lines wait for it.
class TopScrollTalkPanel : public Component {
    COMPONENT(TopScrollTalkPanel, Component)

public:
    static constexpr size_t CONST_QUEUE_MAX_SIZE = 10;

    Part<Object> goScroll;
    Part<Text> text;
    FIELDS(goScroll, text)

    void AddMessage(const std::string& message);
    void Clear() { eventQueue.clear(); }
    const std::deque<std::string>& Waiting() const { return eventQueue; }

    void OnEnable() override { _scrolling.Restart(IEStartScrollMessage()); }

private:
    Routine IEStartScrollMessage();

    std::deque<std::string> eventQueue;
    Routine _scrolling;
};
