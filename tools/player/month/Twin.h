#pragma once
#include <functional>

// The same account with one habit changed. A process plays one account, so the twin lives in one of its own, beside
// this one: begin it before there is a game.
class Twin {
public:
    explicit Twin(const std::function<int()>& live);  // answers the stage that it reaches
    Twin(const Twin&) = delete;

    int Stage() const;  // waits for the twin's end; 0 when it has failed

private:
    int _answer;  // the pipe's end
    mutable int _stage = -1;
};
