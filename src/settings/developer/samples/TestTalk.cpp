#include "settings/developer/samples/TestTalk.h"

void TestUIText::SetText(std::string text) {
    label->text = std::move(text);
    rtTextBG->SetSize({label->PreferredSize().x + preferredWidth, preferredHeight});
}

void TestTalk::AddNewRow(std::string text) {
    constexpr size_t kLongest = 113, kKept = 100;
    if (!GetObject().IsActive()) return;
    std::vector<size_t> letters;  // where each begins
    for (size_t at = 0; at < text.size(); ++at)
        if ((text[at] & 0xC0) != 0x80) letters.push_back(at);
    if (letters.size() > kLongest) text = text.substr(0, letters[kKept]) + "...</color>";
    textMessge->SetText(std::move(text));
}

void TestTalk::HideMessage() { _hiding.Restart(IEHide()); }

Routine TestTalk::IEHide() {
    co_await Seconds(5);
    ClearLow();
}
