/*
 * The callback holds a copy of the guard, so the overlay goes down even if no answer comes; it is
 * lowered before `goOn`, which would otherwise run under it.
 */
#include "ui/widgets/LoginCheck.h"

#include "backend/ZO_PlayerData.h"
#include "engine/scene/Component.h"
#include "ui/widgets/BusyGuard.h"

void AfterLoginCheck(std::function<void()> goOn) {
    const BusyGuard busy;
    ZO_PlayerData::UpdateLoginTracker(true, [busy, goOn = std::move(goOn)] {
        busy.Lower();
        if (ZO_PlayerData::CheckLoginTracket()) goOn();  // the check calls back after a kick, too
    });
}

void AfterLoginCheck(Component& owner, std::function<void()> goOn) {
    // The owner is tested when the answer comes, not when the check starts.
    AfterLoginCheck([owner = Ref(owner), goOn = std::move(goOn)] {
        if (owner) goOn();
    });
}
