/*
 * Switches between waiting and notice by a timer that Await starts and a covered game keeps
 * resetting. An empty function means that nothing is awaited.
 */
#include "ui/widgets/UnreadList.h"

#include "backend/GameHost.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"

void UnreadList::Await(std::function<void()> askAgain) {
    _askAgain = std::move(askAgain);
    _since = Time::real;
    _waiting->SetActive(bool(_askAgain));
    _notice->SetActive(false);
}

void UnreadList::OnUpdate() {
    constexpr double kPatience = 1;  // seconds after the busy overlay has gone
    // Once the notice is up it stays until the next Await hides it.
    if (!_askAgain || _notice->IsActiveSelf()) return;
    if (GameHost::isCovered()) _since = Time::real;
    if (Time::real - _since <= kPatience) return;
    _waiting->SetActive(false);
    _notice->SetActive(true);
}

void UnreadList::OnClickAgain() {
    if (const auto again = _askAgain) again();  // a copy, as asking replaces it
}
