/*
 * Moves the waiting lines through the ticker one at a time, from right to left. AddMessage and
 * OnEnable start the routine, which hides the ticker when the queue is empty.
 */
#include "community/chat/TopScrollTalkPanel.h"

#include "engine/scene/Rect.h"
#include "engine/scene/Time.h"

void TopScrollTalkPanel::AddMessage(const std::string& message) {
    eventQueue.push_back(message);
    if (eventQueue.size() > CONST_QUEUE_MAX_SIZE) eventQueue.pop_front();
    if (GetObject().IsActive() && !_scrolling.IsRunning()) _scrolling = IEStartScrollMessage();
}

Routine TopScrollTalkPanel::IEStartScrollMessage() {
    constexpr float kSpeed = 120;  // a second
    Rect& rtText = *text->GetObject().FindRect();
    while (!eventQueue.empty()) {
        goScroll->SetActive(true);
        text->text = std::move(eventQueue.front());
        eventQueue.pop_front();
        rtText.SetSize(text->PreferredSize());
        // Half of both widths together: for a ticker of 600 and a line of 200, x runs from 400 to
        // -400.
        const float start = (goScroll->FindRect()->Size().x + rtText.Size().x) / 2;
        for (float x = start; x > -start; x -= kSpeed * Time::delta) {
            rtText.SetAnchoredPosition({x, 0});
            co_await Frames(1);
        }
    }
    goScroll->SetActive(false);
}
