#pragma once
#include <functional>
#include <vector>

// The same account with one thing changed, for a line that compares the two:
//
//     const Twin kSpendsOnAll([] { likingOfTeam = 1; });
//
// A process plays one account, so a twin lives in one of its own, beside this one.
class Twin {
public:
    using Stages = std::vector<int>;  // at the end of each day

    // The change is made before there is a game. With other luck, it is another account of the same player.
    explicit Twin(std::function<void()> change, int luck = 0);
    Twin(const Twin&) = delete;
    static void BeginAll(const std::function<Stages(int luck)>& live);

    bool HasBegun() const { return _answer >= 0; }
    int StageAfter(int day) const;  // waits for the twin's end; 0 when it has failed

private:
    void Begin(const std::function<Stages(int luck)>& live, int turns, int turn);

    std::function<void()> _change;
    int _luck;
    int _answer = -1;  // the pipe's end
    mutable Stages _stages;
};
