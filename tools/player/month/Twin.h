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
    using Life = std::function<Stages(int luck, int lastDay)>;
    static constexpr int kAllDays = 1000;

    // The change is made before there is a game. With other luck, it is another account of the same player.
    explicit Twin(std::function<void()> change, int luck = 0, int lastDay = kAllDays);
    Twin(const Twin&) = delete;
    static void BeginAll(const Life& live);

    bool HasBegun() const { return _answer >= 0; }
    bool LivesUntil(int day) const { return day <= _lastDay; }
    int StageAfter(int day) const;  // waits for the twin's end; throws when it didn't live so long

private:
    void Begin(const Life& live, int turns, int turn);

    std::function<void()> _change;
    int _luck, _lastDay;
    int _answer = -1;  // the pipe's end
    mutable Stages _stages;
};
