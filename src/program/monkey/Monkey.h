#pragma once
#include <map>
#include <ostream>
#include <set>
#include <string>

#include "engine/platform/Random.h"
#include "program/InReach.h"

class Game;

// Plays at random, and checks the invariants after each step (tools/monkey). All that it does are steps of a script,
// written down before they are taken: the script repeats a failure, and a crash too.
class Monkey {
public:
    Monkey(Game& game, uint64_t seed, std::ostream& script);

    // False when something was wrong; what, has been printed.
    bool Play(double minutes);
    const std::set<std::string>& DialogsSeen() const { return _dialogsSeen; }

private:
    void Do(const std::string& steps);
    void Expect(bool holds, const std::string& what);
    void LookAround();

    void TakeAStep();
    std::optional<FingerTarget> ChooseTarget();
    void Tap();
    void Hold();
    void Drag();
    void Type();
    void GoBack();
    void Wait();
    void Leave();
    void GoFar();
    void SpoilNetwork();
    void Rest();
    void Restart();

    void MendNetwork();
    void ReturnToFight();
    bool IsInBareFight() const;
    double Now() const;

    Game& _game;
    const uint64_t _seed;
    Random _random;
    std::ostream& _script;
    double _timeAway = 0;
    bool _isNetworkBad = false;
    double _troubleUntil = 0;  // until then, the game may complain of the network
    std::map<std::string, int> _taps;
    std::set<std::string> _dialogsSeen;
};
