/*
 * Opens and closes the console's window, and passes each submitted line to the command table. The
 * line and its answer are added to _entries by Write, which doesn't touch the screen; ShowLog then
 * fills the list from _entries and scrolls to the end. Opening calls ShowLog as well.
 */
#include "settings/developer/console/DevConsole.h"

#include <sstream>

#include "engine/platform/Platform.h"
#include "settings/Debug.h"
#include "settings/developer/console/DevConsoleCommands.h"

static constexpr Colour kConsoleTyped{1, 0.84f, 0.37f}, kConsoleAnswer{1, 0.96f, 0.87f},
    kConsoleRefusal{1, 0.7f, 0.65f};

void DevConsole::OnUpdate() {
    if (Platform::Get().input.typed != "`") return;
    if (_window->IsActive())
        OnClickClose();
    else
        OnClickOpen();
}

void DevConsole::OnClickOpen() {
    Debug::developerConsoleVisible = true;
    _window->SetActive(true);
    _opener->SetActive(false);
    ShowLog();
    _line->Open();
}

void DevConsole::OnClickClose() {
    Debug::developerConsoleVisible = false;
    _window->SetActive(false);
    _opener->SetActive(true);
}

void DevConsole::OnSubmit() {
    const std::string line = _line->text;
    if (line.empty()) return;
    Write("> " + line, kConsoleTyped);
    const ConsoleAnswer answer = DevConsoleCommands::Run(line);
    Write(answer.text, answer.isRefused ? kConsoleRefusal : kConsoleAnswer);
    ShowLog();
    if (!answer.isRefused) _line->SetText("");  // a refused line stays, to be corrected
    // The call is delayed, so the window may have been closed by the time it runs.
    Delay("GoOnTyping", 0, [this] {
        if (_window->IsActive()) _line->Open();
    });
}

// Breaks long lines at the last blank that leaves at most 130 bytes, and drops that blank: 200
// bytes with blanks at 100 and 128 become entries of 128 and 71. Without such a blank the rest
// stays whole. An empty text adds no entry.
void DevConsole::Write(const std::string& text, Colour colour) {
    constexpr size_t kMostEntries = 500, kLongestEntry = 130;
    std::istringstream lines(text);
    for (std::string line; std::getline(lines, line);) {
        while (line.size() > kLongestEntry) {
            const size_t blank = line.rfind(' ', kLongestEntry);
            if (blank == std::string::npos) break;
            _entries.push_back({line.substr(0, blank), colour});
            line.erase(0, blank + 1);
        }
        _entries.push_back({line, colour});
    }
    // The oldest entries go first.
    if (_entries.size() > kMostEntries) _entries.erase(_entries.begin(), _entries.end() - kMostEntries);
}

void DevConsole::ShowLog() {
    _log->Show<Text>(_entries.size(), [this](Text& label, int index) {
        label.text = _entries[index].text;
        label.colour = _entries[index].colour;
    });
    _log->SetScrollPosition(_log->ScrollSize());
}
