/*
 * Pushes made-up SDL events and reads from SDL_IsTextInputActive whether KoreanKeys lets the input
 * method have a key. First comes the text that is being composed, then the raw X11 key, during
 * which text input may be off, then SDL's own key event, after which it has to be on again. The
 * answers hang on what was composed and pressed before, so the steps can't change places.
 */
#include <SDL.h>
#include <SDL_syswm.h>
#include <gtest/gtest.h>
#include <linux/input-event-codes.h>

#include <cstring>

#include "engine/platform/x11/KoreanKeys.h"

namespace {

void Compose(const char* text) {
    SDL_Event event{};
    event.type = SDL_TEXTEDITING;
    std::strcpy(event.edit.text, text);
    SDL_PushEvent(&event);
}

// As X11 tells of a key, before SDL asks the input method.
bool IsInputMethodAsked(unsigned key, unsigned modifiers = 0) {
    SDL_SysWMmsg message{};
    // X11 counts keys 8 higher than Linux does: KEY_SPACE is 57 there and 65 here.
    message.msg.x11.event.xkey = {.type = KeyPress, .state = modifiers, .keycode = key + 8};
    SDL_Event event{};
    event.type = SDL_SYSWMEVENT;
    event.syswm.msg = &message;
    SDL_PushEvent(&event);
    // Nothing pumps events in between, so the answer has to stand as soon as SDL_PushEvent
    // returns.
    const bool isAsked = SDL_IsTextInputActive();
    event = {};
    event.type = SDL_KEYDOWN;
    SDL_PushEvent(&event);
    EXPECT_TRUE(SDL_IsTextInputActive()) << "the key's own text comes next";
    return isAsked;
}

}  // namespace

// In a name or a line of the chat, words ran together, and no letter could be taken back.
TEST(KoreanKeys, KeysThatWriteNoKoreanGoPastTheInputMethod) {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0);
    {
        // The inner block ends it while the video subsystem is still there.
        const KoreanKeys keys;
        SDL_StartTextInput();
        Compose("に");
        EXPECT_TRUE(IsInputMethodAsked(KEY_ENTER)) << "it chooses a Japanese word";
        Compose("");

        Compose("글");
        EXPECT_TRUE(IsInputMethodAsked(KEY_K));
        EXPECT_TRUE(IsInputMethodAsked(KEY_BACKSPACE)) << "takes back a part of the letter";
        EXPECT_TRUE(IsInputMethodAsked(KEY_SPACE, ShiftMask));
        EXPECT_FALSE(IsInputMethodAsked(KEY_SPACE));
        EXPECT_FALSE(IsInputMethodAsked(KEY_V, ControlMask));
        Compose("");
        EXPECT_FALSE(IsInputMethodAsked(KEY_BACKSPACE));
        EXPECT_FALSE(IsInputMethodAsked(KEY_ENTER));

        Compose("한");
        // Enter went past the input method just before, with nothing open. Now a letter is open
        // and F9 has come first, so it is asked.
        EXPECT_TRUE(IsInputMethodAsked(KEY_F9));
        EXPECT_TRUE(IsInputMethodAsked(KEY_ENTER)) << "it chooses a Chinese letter";
        SDL_StopTextInput();
    }
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}
