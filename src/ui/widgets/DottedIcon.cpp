/*
 * Asks HasNews once a second and touches the dot only when the answer differs.
 */
#include "ui/widgets/DottedIcon.h"

void DottedIcon::CheckDot() {
    if (const bool hasNews = HasNews(); hasNews != _dot->IsShown()) _dot->Show(hasNews);
}

Routine DottedIcon::IEKeepDotTrue() {
    while (true) {
        CheckDot();
        co_await UnscaledSeconds(1);
    }
}
