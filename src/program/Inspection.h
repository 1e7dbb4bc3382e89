#pragma once
#include <string>
#include <vector>

class Vocabulary;

// Something on the screen that no player should get to see.
struct ScreenFault {
    enum Kind {
        CutText,
        BrokenWord,
        TextOutside,
        TextsTouch,
        FaintText,
        RawKey,
        Unfilled,
        NoNumber,
        NoGlyph,
        Untranslated,
        NoSprite,
        MuteList,
        ButtonsOverlap,
        ButtonOutside
    };

    Kind kind;
    std::string where;  // the object's path, and its template with the line
    std::string what;
};

// Looks over the interface as it is now. Passes over what lies under a page or a dialog's shade, what is scrolled out
// of view, what players typed (tags="false"), and everything on and below an object with tag="unchecked".
std::vector<ScreenFault> Inspect();
// The texts that hold a word of another language. Passes over what can't be seen, what players typed, and
// the developers' tools.
std::vector<ScreenFault> InspectLanguage(Vocabulary& vocabulary);
