#pragma once

union SDL_Event;

// The usual input method for Korean keeps every key, and gives back what it has no use for in a way that SDL doesn't
// know: while Korean is written, neither Space nor Enter came, nor Backspace for a finished letter. These keys go past
// it. Digits and signs don't, except for the keypad's, as some Korean keyboards write letters with them.
class KoreanKeys {
public:
    // Whether it does so here: SDL 3, which newer systems have behind SDL 2, gets them back, and Space would be lost.
    static bool AreKept();

    KoreanKeys();  // before the window is made
    ~KoreanKeys();
    KoreanKeys(const KoreanKeys&) = delete;
    KoreanKeys& operator=(const KoreanKeys&) = delete;

private:
    static int Filter(void* self, SDL_Event* event);
    void NoteComposing(const char* text);
    bool GoesPast(unsigned key, unsigned modifiers);
    void GoOn();

    bool _isOpen = false;    // a letter that may still change
    bool _isKorean = false;  // the last one
    bool _isPassing = false;
};
