#pragma once
#include <map>
#include <ostream>
#include <set>
#include <string>
#include <vector>

#include "engine/platform/Random.h"
#include "program/InReach.h"
#include "program/cuts/Account.h"

class Company;
class Game;

// Plays at random, and checks the invariants after each step (tools/monkey). All that it does are steps of a script,
// written down before they are taken: the script repeats a failure, and a crash too.
class Monkey {
public:
    struct Manner {
        Company* company = nullptr;  // others on the same service: it keeps in step, and to its own account
        bool stays = false;          // it never closes the game, and weighs the memory every hour
        bool cuts = false;           // it is cut short all the time, instead of now and then
    };
    Monkey(Game& game, uint64_t seed, std::ostream& script, Manner manner);
    ~Monkey();

    // False when something was wrong; what, has been printed.
    bool Play(double minutes);
    // For tools/monkey: a line each of the dialogs seen, the players heard in the chat, the hourly kilobytes, and how
    // the game was cut short.
    void Report() const;

private:
    void Do(const std::string& steps);
    void Expect(bool holds, const std::string& what);
    void LookAround();
    void Listen();
    void WeighMemory();

    void TakeAStep();
    std::optional<FingerTarget> ChooseTarget();
    void Tap();
    void Hold();
    void Drag();
    void Type();
    void GoBack();
    void Wait();
    void Inspect();
    void Leave();
    void StayUpLate();
    void GoFar();
    void Greet();
    void SpoilNetwork();
    void Rest();
    void Restart();
    void ChangeDevice();
    void MeetWrongClock();
    void MeetMaintenance();
    void BeCutShort();

    void StartAgain(const std::string& steps);
    void MendNetwork();
    void ReturnToFight();
    void SignIn();
    void ChooseOwnProfile();
    bool IsInBareFight() const;
    bool IsAlone() const { return !_manner.company; }
    double Now() const;

    Game& _game;
    const uint64_t _seed;
    Manner _manner;
    Random _random;
    std::ostream& _script;
    double _timeAway = 0;
    bool _isNetworkBad = false;
    double _troubleUntil = 0;  // until then, the game may complain of the network
    bool _isOnOtherDevice = false;
    std::optional<Account> _waitsForNews;  // of anything else in it
    std::string _name;
    std::map<std::string, int> _taps;
    std::set<std::string> _dialogsSeen, _playersHeard;
    std::vector<size_t> _hourlyKilobytes;
    std::vector<std::string> _cuts;
};
