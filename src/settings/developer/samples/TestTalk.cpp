/*
 * Shows one line of chat at a time on a plate fitted to it, shortens long lines and clears the
 * line after a wait.
 */
#include "settings/developer/samples/TestTalk.h"

#include "engine/text/Utf8.h"

void TestUIText::SetText(std::string text) {
    label->text = std::move(text);
    // The label must have its new text before it is measured.
    rtTextBG->SetSize({label->PreferredSize().x + preferredWidth, preferredHeight});
}

void TestTalk::AddNewRow(std::string text) {
    constexpr int kLongest = 113, kKept = 100;
    if (!GetObject().IsActive()) return;
    // Lines of 101 to 113 letters stay whole; from 114 on, 100 are kept. The cut can drop a
    // closing colour tag, so one is added.
    if (CountLetters(text) > kLongest) text = std::string(FirstLetters(text, kKept)) + "...</color>";
    textMessge->SetText(std::move(text));
}

// The routine is kept in a member so that a later call can replace the wait.
void TestTalk::HideMessage() { _hiding.Restart(IEHide()); }

Routine TestTalk::IEHide() {
    co_await Seconds(5);
    ClearLow();
}
