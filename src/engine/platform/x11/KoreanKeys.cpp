#include "engine/platform/x11/KoreanKeys.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <linux/input-event-codes.h>

#include <string_view>
#include <utility>

namespace {

bool WritesSign(unsigned key) {
    return (key >= KEY_1 && key <= KEY_EQUAL) || (key >= KEY_COMMA && key <= KEY_SLASH) || key == KEY_LEFTBRACE ||
           key == KEY_RIGHTBRACE || (key >= KEY_SEMICOLON && key <= KEY_GRAVE) || key == KEY_BACKSLASH;
}

bool IsLeftHands(unsigned key) {
    return (key >= KEY_Q && key <= KEY_T) || (key >= KEY_A && key <= KEY_G) || (key >= KEY_Z && key <= KEY_V);
}

}  // namespace

KoreanKeys::KoreanKeys() {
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
    if (_isOpen && !wasOpen) _isKorean = (open >= "ㄱ" && open < "㆏") || (open >= "가" && open < "힤");
    // Most keyboards have the consonants on the left. Those that begin a letter on the right need all keys for letters.
    const bool isConsonant = open >= "ㄱ" && open < "ㅏ";
    if (isConsonant && _keysSince == 1) _hasSigns = IsLeftHands(_lastKey);
    _keysSince = 0;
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
        default:
            return modifiers & ControlMask || (key >= KEY_KP7 && key <= KEY_KPDOT) || (_hasSigns && WritesSign(key));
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
    if (theirs.type != KeyPress) return 0;
    constexpr unsigned kFirstKey = 8;  // X11 counts from here
    keys._lastKey = theirs.xkey.keycode - kFirstKey;
    ++keys._keysSince;
    // To stop discards text that waits.
    if (keys._isKorean && SDL_IsTextInputActive() && !SDL_HasEvent(SDL_TEXTINPUT) &&
        keys.GoesPast(keys._lastKey, theirs.xkey.state)) {
        keys._isPassing = true;
        SDL_StopTextInput();
    }
    return 0;
}
