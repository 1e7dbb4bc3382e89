#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "program/Game.h"
#include "records/GameplayEventType.h"
#include "tools/player/Ledger.h"
#include "tools/player/Progress.h"

struct Habit;

// Somebody who pays no money and knows no console. Through the tutorial the player only taps what the finger shows;
// from then on each look into the game is a round of all Habits. Between two visits the game is closed.
class Player {
public:
    struct Style {
        std::string name;
        std::vector<double> visits;  // when they begin, from the start of the day
        double visitLength, betweenLooks;
    };
    static const Style kKeen, kCasual;

    Player(Game& game, const Style& style, uint64_t luck, bool keepsDiary)
        : game(game), style(style), _luck(luck), _keepsDiary(keepsDiary) {}
    // From the first logo on. A part of a day is that part of its 24 hours.
    void Live(double days);

    // ---- for habits

    void Wait(double seconds);
    // False when it has not come true after so many seconds.
    bool Await(const std::function<bool()>& isSo, double patience = 20);
    // Steps of a script (docs/scripts.md). One that fails is a Fault.
    bool Do(const std::string& steps);
    // Closes what is open, and waits for a side mode to end.
    void ReturnToTheFight();
    void GoOn();  // a defeat makes the team repeat a stage
    // Before each draw: players of one luck draw the same from a lot, however their fights went. So twins are alike.
    void ReachInto(const std::string& lot);
    bool WatchAdvert();                   // to its end; false when there is none
    void Gained();                        // something was claimed or bought
    void Note(const std::string& what);   // for the diary
    void Fault(const std::string& what);  // the game has done wrong: the run fails

    bool IsKeen() const { return &style == &kKeen; }
    int Stage() const;  // the highest that is cleared, from 1
    Moment Now() const { return {Elapsed(), Played()}; }
    int Day() const { return Now().Day(); }
    double Elapsed() const { return game.GetPlatform().Seconds(); }
    double Played() const { return Elapsed() - _timeAway; }

    Game& game;
    const Style& style;
    bool watchesVideos = true;
    Ledger ledger;
    Progress progress;
    std::map<std::string, int> faults;  // and how often each was seen

private:
    void PlayTutorial();
    void ComeBack(double at);
    void StayUntil(double end);
    void LookIn();
    void OnFightEvent(GameplayEventType type);
    void NoteNewStages();
    void NoteWhoFought();

    const uint64_t _luck;
    const bool _keepsDiary;
    double _timeAway = 0, _lastGain = 0, _stageBegan = 0;
    Fights _wins, _defeats;  // of today
    std::map<const Habit*, double> _dueAt;
    std::map<std::string, int> _draws;  // from each lot
};
