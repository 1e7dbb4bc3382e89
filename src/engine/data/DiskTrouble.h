#pragma once
#include <string>
#include <vector>

// What the player must be told of the files in the data folder. Any thread may report; the game shows it.
struct DiskTrouble {
    enum Kind {
        Restored,  // it was damaged or gone, and its last good version has taken its place
        SetAside,  // it is of no use now, and kept under another name
        Unwritable,
        Deleted,   // while the game was running, which has written it anew
        Replaced,  // by another world while the game was running, and kept under this name
    };
    Kind kind;
    std::string file;
    std::string why;  // in the system's words

    // A file that can't be written is reported once, not at every try.
    static void Report(DiskTrouble trouble);
    // Now it could be: when the disk is full again, that is news.
    static void NoteWritten(const std::string& file);
    static std::vector<DiskTrouble> Take();
    static void Forget();
};
