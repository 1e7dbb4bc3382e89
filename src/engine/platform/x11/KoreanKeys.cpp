/*
 * Watches SDL's events before they are queued, and takes the input method out of the way for
 * single keys. Composing texts tell whether Korean is being written. If so, a raw X11 press that
 * should go past stops text input before the input method is asked, and the next key-down or raw
 * event starts it again.
 */
#include "engine/platform/x11/KoreanKeys.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <linux/input-event-codes.h>

#include <string_view>
#include <utility>

bool KoreanKeys::AreKept() {
    constexpr int kFirstWithSdl3 = 50;
    SDL_version version{};
    SDL_GetVersion(&version);
    // Asks the library that is running, not the headers.
    return version.patch < kFirstWithSdl3;
}

KoreanKeys::KoreanKeys() {
    // SDL keeps this pointer until the destructor takes the filter out.
    SDL_SetEventFilter(&Filter, this);
    SDL_EventState(SDL_SYSWMEVENT, SDL_ENABLE);  // comes before the input method is asked
}

KoreanKeys::~KoreanKeys() {
    SDL_EventState(SDL_SYSWMEVENT, SDL_DISABLE);
    SDL_SetEventFilter(nullptr, nullptr);
}

void KoreanKeys::NoteComposing(const char* text) {
    const std::string_view open = text;
    const bool wasOpen = std::exchange(_isOpen, !open.empty());
    // Judged as a letter opens, and kept after it closes: Space and Backspace come then, too.
    if (_isOpen && !wasOpen) _isKorean = (open >= "ㄱ" && open < "㆏") || (open >= "가" && open < "힤");
}

bool KoreanKeys::GoesPast(unsigned key, unsigned modifiers) {
    switch (key) {
        case KEY_F9:
        case KEY_HANJA:
        case KEY_RIGHTCTRL: _isKorean = false; return false;  // the next keys choose a Chinese letter
        case KEY_BACKSPACE: return !_isOpen;
        case KEY_SPACE: return !(modifiers & ShiftMask);  // together they end Korean
        case KEY_ENTER:
        case KEY_KPENTER:
        case KEY_ESC:
        case KEY_DELETE:
        case KEY_LEFT:
        case KEY_RIGHT:
        case KEY_HOME:
        case KEY_END:
        case KEY_LEFTCTRL: return true;
        default: return modifiers & ControlMask || (key >= KEY_KP7 && key <= KEY_KPDOT);
    }
}

void KoreanKeys::GoOn() {
    if (std::exchange(_isPassing, false)) SDL_StartTextInput();
}

int KoreanKeys::Filter(void* self, SDL_Event* event) {
    auto& keys = *static_cast<KoreanKeys*>(self);
    if (event->type == SDL_KEYDOWN) keys.GoOn();  // its text comes next
    if (event->type == SDL_TEXTEDITING) keys.NoteComposing(event->edit.text);
    if (event->type != SDL_SYSWMEVENT) return 1;
    keys.GoOn();
    const XEvent& theirs = event->syswm.msg->msg.x11.event;
    // Space comes as 65, and 65 - 8 is 57, KEY_SPACE.
    constexpr unsigned kFirstKey = 8;  // X11 counts from here
    // To stop discards text that waits.
    if (theirs.type == KeyPress && keys._isKorean && SDL_IsTextInputActive() && !SDL_HasEvent(SDL_TEXTINPUT) &&
        keys.GoesPast(theirs.xkey.keycode - kFirstKey, theirs.xkey.state)) {
        keys._isPassing = true;
        SDL_StopTextInput();
    }
    // Raw events end here; 0 keeps them out of the queue.
    return 0;
}
