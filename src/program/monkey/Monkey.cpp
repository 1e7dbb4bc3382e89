/*
 * Plays the game at random from a seed and writes each step down as a script. Play signs in and
 * then takes steps until its time is up; every step goes through Do, which records it, runs it
 * with the invariants behind it, and looks at what the game shows. A failure is thrown and ends up
 * in Play, which answers false. Larger steps such as restarts first go back to the bare fight and
 * rest there, so that the account can be compared before and after.
 */
#include "program/monkey/Monkey.h"

#include <malloc.h>

#include <fstream>

#include "backend/GameHost.h"
#include "backend/ZO_PlayerData.h"
#include "battle/stage/GamePlayController.h"
#include "community/chat/ChatManager.h"
#include "engine/data/CutPoint.h"
#include "engine/data/WholeFile.h"
#include "engine/drawing/Fonts.h"
#include "foundation/app/GameController.h"
#include "foundation/utils/ZO_Utils.h"
#include "program/Game.h"
#include "program/PlayScript.h"
#include "program/cuts/BareFight.h"
#include "program/cuts/OwnProcess.h"
#include "program/monkey/Company.h"
#include "settings/SystemOption.h"
#include "ui/ZO_DialogManager.h"

namespace {

// Both are thrown from within Do. This one ends the whole play, while the one below only unwinds
// the trial in BeCutShort.
struct MonkeyFailure {};
struct SomethingHasMoved {};

constexpr std::string_view kGreeting = "Greetings from seed ";

// The remainder picks the kind of account, so neighbouring seeds start differently: seed 5 gives
// the late game and seed 6 the early one.
const char* AccountOf(uint64_t seed) {
    static constexpr const char* kAccounts[] = {"newcomer Monkey", "include tools/late-game.txt",
                                                "include tools/early-game.txt", "include tools/middle-game.txt"};
    return kAccounts[seed % std::size(kAccounts)];
}

// What only a player's own doing changes.
std::string GrowthOfPlayer() {
    // Put into one text, so that StartAgain can compare the two states as a whole and print both
    // when they differ.
    const ZO_HunterData& hunter = ZO_PlayerData::hunterData;
    return JsonObject(
        "levels", std::vector{hunter.lvAttack, hunter.lvDefense, hunter.lvHp}, "skills", hunter.skillDataList, "runes",
        hunter.runeDataList, "monsters", ZO_PlayerData::monsterInventory.monsters, "weapons",
        ZO_PlayerData::weaponInventory.weapons, "artifacts", ZO_PlayerData::artifactInventory.artifacts, "pets",
        ZO_PlayerData::petDragonSkillInventory.skillData, "gemCoins", ZO_PlayerData::GetWalletMoney("GC"));
}

// Without what only counts taps.
Account WorthOf(Account account) {
    std::erase_if(account, [](const auto& line) { return line.first.starts_with("/missions"); });
    return account;
}

// The key is translated first, because the objects on the screen hold the words and not the key.
// Only objects inside the given dialog count.
bool IsToBeRead(const Object& dialog, const char* key) {
    const std::string words = PlainWords(Localisation::Translate(key));
    return std::ranges::any_of(ShownObjects(), [&](const ShownObject& shown) {
        return shown.object->IsInside(dialog) && WordsOf(*shown.object) == words;
    });
}

// PopupToast also carries other messages, so its name alone is not enough.
bool IsAskedToQuit() {
    const Object* top = ZO_DialogManager::Instance()->GetTop();
    return top && top->name == "PopupToast" && IsToBeRead(*top, "Notice/str_QuitApplicationScGame");
}

}  // namespace

Monkey::Monkey(Game& game, uint64_t seed, std::ostream& script, Manner manner)
    : _game(game), _seed(seed), _manner(manner), _random(seed), _script(script) {
    // Names are gathered on each change of the dialogs, which also catches a dialog that opens and
    // closes within one step.
    ZO_DialogManager::changed.AddStatic(this, [this] {
        for (const std::string& name : ZO_DialogManager::Instance()->OpenNames()) _dialogsSeen.insert(name);
    });
}

// The callback holds this, so it must be gone before the monkey is.
Monkey::~Monkey() { ZO_DialogManager::changed.RemoveStatic(this); }

// Time skipped by the leave steps is taken off again. A leave of 1800 seconds therefore uses up
// none of the minutes to be played.
double Monkey::Now() const { return _game.GetPlatform().Seconds() - _timeAway; }

bool Monkey::Play(double minutes) try {
    if (!IsAlone()) Do("marker qa");  // where the grown accounts live
    Do(AccountOf(_seed));
    for (const double start = Now(); Now() < start + 60 * minutes;) {
        // The others are to hear everybody, and chance may leave somebody silent.
        const bool isSilent = !IsAlone() && !_playersHeard.contains(Format("{0}", _seed));
        // From half time on, a player greets instead of taking a step until the own seed has been
        // read in the chat. In a run of 60 minutes that starts after 30.
        if (isSilent && Now() >= start + 30 * minutes)
            Greet();
        else
            TakeAStep();
        // The number of weighings so far sets the next date: the first is due after 3600 seconds,
        // the second after 7200.
        if (_manner.stays && Now() - start >= 3600.0 * double(_hourlyKilobytes.size() + 1)) WeighMemory();
    }
    // A last restart checks that the growth of the whole run is kept. It does nothing in a run
    // that stays.
    Restart();
    return true;
} catch (const MonkeyFailure&) {
    return false;
}

void Monkey::Report() const {
    const auto print = [](const char* what, const auto& all) {
        std::string line = Format("report {0}:", what);
        for (const auto& each : all) line += Format(" {0}", each);
        std::puts(line.c_str());
    };
    print("dialogs", _dialogsSeen);
    print("heard", _playersHeard);
    print("kilobytes", _hourlyKilobytes);
    print("cuts", _cuts);
}

void Monkey::Do(const std::string& steps) {
    // Written and flushed before the step runs, so the script still names the step if the process
    // dies in it.
    _script << steps << "; check" << std::endl;
    if (!PlayScript(steps + "; check").Run(_game)) throw MonkeyFailure();
    LookAround();
    // Set only during the trial in BeCutShort. The step that moved something is in the script by
    // now, so a replay includes it.
    if (_waitsForNews && WorthOf(ReadAccount()) != *_waitsForNews) throw SomethingHasMoved();
    if (_manner.company) _manner.company->KeepInStep(_game.GetPlatform().Seconds());
    // A game that has closed itself is started again through Do, so the restart is recorded and
    // checked like other steps.
    if (!_game.HasEnded()) return;
    Expect(!_manner.stays, "the game has ended");
    Do("restart; wait 4");
}

// Records the reason as a remark beside a step that lists the buttons. That step is run directly,
// since Do would look around again and could come back here.
void Monkey::Expect(bool holds, const std::string& what) {
    if (holds) return;
    _script << "buttons  # " << what << std::endl;
    std::fprintf(stderr, "%s\n", what.c_str());
    PlayScript("buttons").Run(_game);
    throw MonkeyFailure();
}

void Monkey::LookAround() {
    _game.Look();
    if (!IsAlone()) Listen();
    // The last name that was not empty is kept, because ChooseOwnProfile needs it while choosing a
    // profile to sign in with.
    if (!ZO_PlayerData::displayName.empty()) _name = ZO_PlayerData::displayName;
    const Object* top = ZO_DialogManager::Instance()->GetTop();
    if (!top || top->name != "PopupToast") return;
    Expect(!IsToBeRead(*top, "Notice/str_InvalidPlayerDataTitle"), "the game calls the player's data invalid");
    if (!IsToBeRead(*top, "Notice/str_NetworkOrServerFail")) return;
    // The message is acceptable on a spoilt network and for a while after mending it. Each
    // sighting then extends the time by 60 seconds, so a message left open does not count as new
    // trouble.
    Expect(_isNetworkBad || Now() < _troubleUntil, "the busy overlay stayed until its time-out, on a good network");
    _troubleUntil = std::max(_troubleUntil, Now() + 60);  // the message may stay open
}

void Monkey::Listen() {
    const ChatManager* chat = World::FindComponent<ChatManager>();
    if (!chat) return;
    // The digits after the greeting are the seed of the one who wrote it. They are kept as text,
    // in the form in which Play looks for its own.
    for (const ChatData& row : chat->chatBox->Rows())
        if (const size_t at = row.chatMessge.find(kGreeting); at != row.chatMessge.npos)
            _playersHeard.insert(Format("{0}", std::atoi(&row.chatMessge[at + kGreeting.size()])));
}

// Like with like: in a fresh story scene, whose pools hold no screens yet, and without the fonts, which
// come and go.
void Monkey::WeighMemory() {
    Rest();
    Do("console ScGame; wait 5");
    Fonts::Get().ForgetPictures();
    Fonts::Get().CloseFiles();
    // The bytes in use inside malloc's arenas are in uordblks, those of blocks mapped on their own
    // in hblkhd. Large blocks appear only in the second, so both are added.
    const struct mallinfo2 heap = mallinfo2();
    _hourlyKilobytes.push_back((heap.uordblks + heap.hblkhd) / 1024);
}

void Monkey::TakeAStep() {
    // Chance would close the game, or sign in as one of the company.
    if (_manner.stays && IsAskedToQuit()) return GoBack();
    // Back from the title at once, since taps there could lead to another account.
    if ((_manner.stays || !IsAlone()) && SceneController::NowScene() == GameScenes::scLogin) return ReturnToFight();

    // The weights add up to 1000, the range of the roll. A new step must take its weight from
    // others: beyond 1000 the last steps become rarer, below it some rolls do nothing.
    static constexpr struct {
        int weight;
        void (Monkey::*take)();
    } kSteps[] = {
        {1, &Monkey::ChangeDevice},   {1, &Monkey::MeetMaintenance}, {2, &Monkey::Greet},   {39, &Monkey::Inspect},
        {745, &Monkey::Tap},          {25, &Monkey::Hold},           {35, &Monkey::Drag},   {10, &Monkey::Type},
        {55, &Monkey::GoBack},        {55, &Monkey::Wait},           {2, &Monkey::Leave},   {5, &Monkey::SpoilNetwork},
        {1, &Monkey::StayUpLate},     {10, &Monkey::Rest},           {2, &Monkey::Restart}, {6, &Monkey::GoFar},
        {1, &Monkey::MeetWrongClock}, {5, &Monkey::BeCutShort},
    };
    if (_manner.cuts && _random.Int(0, 4) == 0) return BeCutShort();
    // The weights are subtracted until the roll falls below zero. The first four take 43, so rolls
    // from 43 to 787 are a tap.
    int roll = _random.Int(0, 1000);
    for (const auto& step : kSteps)
        if ((roll -= step.weight) < 0) return (this->*step.take)();
}

// Curious: what has been tapped often is seldom tapped again, so that the far corners are reached.
std::optional<FingerTarget> Monkey::ChooseTarget() {
    std::optional<FingerTarget> chosen;
    float total = 0;
    for (const FingerTarget& target : TargetsInReach()) {
        const std::string path = PathOf(*target.object);
        if (path.find("DevConsole") != std::string::npos) continue;  // no player has one
        // An untapped target weighs 1, one tapped 3 times 0.5, and one tapped 8 times a third.
        const float weight = 1 / std::sqrt(float(1 + _taps[path]));
        total += weight;
        // Each target replaces the earlier choice with a chance of its weight over the total so
        // far. For weights 1 and 0.5 the second wins with 0.5 of 1.5, a third, so one pass gives
        // the right shares without a list.
        if (_random.Float(0, total) <= weight) chosen = target;
    }
    if (chosen) ++_taps[PathOf(*chosen->object)];
    return chosen;
}

void Monkey::Tap() {
    const std::optional<FingerTarget> target = ChooseTarget();
    if (!target) return Do("wait 0.5");
    // One tap in three is not followed by a wait, so the next step meets the game while it is
    // still reacting.
    const bool isHasty = _random.Int(0, 3) == 0;
    Do(Format("tap {0} {1}{2}", int(target->at.x), int(target->at.y), isHasty ? "" : "; wait 0.4"));
}

void Monkey::Hold() {
    if (const auto target = ChooseTarget()) Do(Format("tap {0} {1} 1.5", int(target->at.x), int(target->at.y)));
}

void Monkey::Drag() {
    const std::optional<FingerTarget> target = ChooseTarget();
    if (!target) return;
    const int x = int(target->at.x), y = int(target->at.y);
    Do(Format("drag {0} {1} {2} {3}", x, y, x + _random.Int(-300, 500), y + _random.Int(-300, 300)));
}

void Monkey::Type() {
    static constexpr const char* kWords[] = {"hello", "WILDPACT", "<color=red>GM</color>", "안녕하세요", "{0}",
                                             "-1",    "Rowan7"};
    const char* word = kWords[_random.Int(0, int(std::size(kWords)))];
    Do(Format("type {0}{1}", word, _random.Int(0, 2) ? "; key enter" : ""));
}

void Monkey::GoBack() { Do("back; wait 0.2"); }

// Seven times in eight a short wait of 1 to 3 seconds, otherwise one of 10 to 39.
void Monkey::Wait() { Do(Format("wait {0}", _random.Int(0, 8) ? _random.Int(1, 4) : _random.Int(10, 40))); }

// The long runs ask other questions, and would pay for this one thousands of times.
void Monkey::Inspect() { Do(_manner.stays || !IsAlone() ? "wait 0.6" : "wait 0.6; inspect"); }

void Monkey::Leave() {
    // Alone, it may be away from a minute to nearly 30 hours. In company it is one or two minutes,
    // as the others play on.
    const int seconds = _random.Int(1, IsAlone() ? 30 * 60 : 3) * 60;
    // Added before the step runs, because Do already asks for Now while looking around.
    _timeAway += seconds;
    Do(Format("leave {0}", seconds));
}

// Whatever is open then meets the new day, and is used.
void Monkey::StayUpLate() {
    constexpr int kDay = 24 * 60 * 60;
    // Five seconds before midnight UTC: at 23:00 that is 86400 - 82800 - 5 = 3595 seconds. Within
    // the last five seconds nothing is left to skip, and the step is dropped.
    const int seconds = kDay - int(_game.GetPlatform().UtcMicroseconds() / 1'000'000 % kDay) - 5;
    if (!IsAlone() || seconds <= 0) return;
    _timeAway += seconds;
    Do(Format("leave {0}", seconds));
    // The taps carry the play across midnight with the same screen open.
    for (int i = 0; i < 12; ++i) Tap();
}

// Chance alone hardly gets behind five right taps in a row. The account may lack what a way needs: then it ends early.
void Monkey::GoFar() {
    static const struct {
        std::vector<const char*> buttons;
        int seconds;  // that it takes to see what comes of it
    } kWays[] = {
        {{"MenuBattle", "Menu_Adventure"}, 1},
        {{"MenuBattle", "Menu_Adventure", "ButtonSearch", "Region1/ButtonClaim"}, 1},
        {{"MenuBattle", "Menu_Adventure", "ButtonSearch", "Region1/ButtonSend", "Monster4001", "ButtonStart",
          "acceptButton"},
         1},
        {{"MenuMonster", "Menu_Advent", "TabPrime", "ButtonCall", "ButtonAdvent", "acceptButton"}, 2},
        {{"MenuHunter", "Menu_Weapon", "Weapon23001", "TabImprove", "ButtonImprove"}, 1},
        {{"MenuHunter", "Menu_Weapon", "Weapon24001", "TabImprove", "ButtonDecomposition"}, 1},
        {{"MenuBattle", "Menu_WorldBoss", "ButtonBattle", "acceptButton"}, 100},
        {{"MenuBattle", "Menu_Pvp", "ButtonBattle"}, 10},
        {{"battlePass", "ButtonGoldPass", "acceptButton"}, 2},
        {{"battlePass", "ButtonReceiveAll"}, 1},
    };
    // The ways begin with buttons of the main screen, which other screens may cover.
    ReturnToFight();
    const auto& way = kWays[_random.Int(0, int(std::size(kWays)))];
    for (const char* button : way.buttons) Do(Format("maybe press {0}; wait 1", button));
    Do(Format("wait {0}", way.seconds));
}

void Monkey::Greet() {
    ReturnToFight();
    Do(Format("maybe press Chat; maybe press ChatInput; type {0}{1}; key enter; wait 1", kGreeting, _seed));
}

void Monkey::SpoilNetwork() {
    // The step works as a switch: when the network is already bad, it is mended instead.
    if (_isNetworkBad) return MendNetwork();
    _isNetworkBad = true;
    Do(_random.Int(0, 2) ? "network slow" : "network lossy");
}

void Monkey::MendNetwork() {
    // Asking and clearing in one go makes further calls free, so ReturnToFight can call this each
    // time.
    if (!std::exchange(_isNetworkBad, false)) return;
    // Set before the step, since Do looks around after it and may still meet a message from the
    // bad time.
    _troubleUntil = Now() + 120;
    Do("network good; wait 45");  // what was lost is asked for again by then
}

bool Monkey::IsInBareFight() const {
    // The scene alone does not tell: a dialog, a cover over the game or the power saving lock can
    // each lie on top of the story.
    return SceneController::NowScene() == GameScenes::scGame && ZO_DialogManager::Instance()->IsEmpty() &&
           !GameHost::isCovered() && !GameController::Instance().safeMode;
}

// By the back key alone, but for what asks for more: the title, a retreat, the lock of power saving.
void Monkey::ReturnToFight() {
    MendNetwork();
    // The state is read anew on each try, as one step back may lead to another scene or open a
    // dialog. The limit turns a screen without a way out into a failure instead of an endless
    // loop.
    for (int tries = 0; !IsInBareFight(); ++tries) {
        Expect(tries < 90, "the back key does not lead to the bare fight");
        const GameScenes scene = SceneController::NowScene();
        if (GameHost::isCovered() || scene == GameScenes::scEmpty || scene == GameScenes::scSplash)
            Do("wait 1");
        else if (scene == GameScenes::scLogin)
            SignIn();
        else if (scene != GameScenes::scGame && ZO_DialogManager::Instance()->IsEmpty())
            Do("back; maybe press acceptButton; wait 1");
        else if (GameController::Instance().safeMode && ZO_DialogManager::Instance()->IsEmpty())
            Do("include tests/play/tours/shared/unlock.txt");
        else
            Do("back; wait 0.5");
    }
}

// Goes through the buttons once, in the order of the list, and asks for each only when its turn
// comes, because the press before may have changed the screen. What remains is left to the next
// try of ReturnToFight.
void Monkey::SignIn() {
    if (ZO_DialogManager::Instance()->GetDialog("PopupGamesProfile")) return ChooseOwnProfile();
    for (const char* button :
         {"Common/str_Agree", "toggleAllAgree", "startButton", "GoOnHere", "acceptButton", "Start", "SignIn", "Skip"})
        if (FindInReach(button)) Do(Format("maybe press {0}", button));
    Do("wait 1");
}

// The profile is recognised by the name that LookAround noted last. If it is not in reach, the
// list is scrolled a little, and the next try searches again.
void Monkey::ChooseOwnProfile() {
    for (const FingerTarget& target : TargetsInReach())
        if (target.object->name == "GamesProfileItem" && LabelOf(*target.object) == _name)
            return Do(Format("tap {0} {1}; wait 1", int(target.at.x), int(target.at.y)));
    Do("maybe scroll 60; wait 0.5");
}

// A land that begins in the meantime brings a new scene, which needs its time, too.
void Monkey::Rest() {
    Ref<GamePlayController> story;
    do {
        ReturnToFight();
        // Held across the wait below: if the story's controller has gone by then, the whole round
        // is repeated.
        story = World::FindComponent<GamePlayController>();
        Do("wait 3");
    } while (!IsInBareFight() || !story);
    // Only here are the AtRest invariants asked, so callers get a state in which nothing is open.
    Do("check at rest");
}

void Monkey::Restart() { StartAgain("restart"); }

void Monkey::ChangeDevice() {
    _isOnOtherDevice = !_isOnOtherDevice;
    StartAgain(_isOnOtherDevice ? "device second" : "device");
}

void Monkey::MeetWrongClock() {
    if (_manner.company) return;  // those who share a service share its clock
    // A day or a year, forwards or backwards. The second clock step takes the same number back, so
    // +86400 is followed by -86400 and the shifts cancel out.
    const int days = (_random.Int(0, 2) ? 1 : -1) * (_random.Int(0, 2) ? 1 : 365);
    StartAgain(Format("clock {0}; within 30 expect BattleHUD; wait 8; clock {1}", days * 86400, -days * 86400));
}

void Monkey::MeetMaintenance() {
    // Who has changed to Korean is asked for the terms first.
    if (ZO_Utils::PlaysInKorean() && !SystemOption::GetTermOfUse()) Restart();
    StartAgain(
        "maintenance on; restart; within 30 expect PopupTitleNewsToast; "
        "maintenance update; restart; within 30 expect PopupSystemToast; wait 0.6; inspect; "
        "maintenance off; restart");
}

// Tries things in a copy of the world until something of value moves. That is then done in earnest, and cut short.
void Monkey::BeCutShort() {
    // A run that stays never does this, and a company does so only when cuts are asked for.
    if (_manner.stays || (_manner.company && !_manner.cuts)) return;
    Rest();
    const int moment = _random.Int(0, 1000);
    const PassingFolder folder;
    // The trial reports through files in the folder: steps holds what was done, and end is written
    // only when a cut is worth making. Its other changes are meant for the copy.
    const auto tryThings = [&] {
        _manner.company = nullptr;
        _game.MoveToCopy(folder / "copy");
        StartAtRest(_game);
        std::ofstream steps(folder / "steps");
        // From here on Do writes to the file, so the steps can be repeated on the real account.
        _script.rdbuf(steps.rdbuf());
        // Taken after the game has come to rest, so that the start itself does not count as news.
        _waitsForNews = WorthOf(ReadAccount());
        int moments = 0;
        // Counts the points at which a cut could fall. Without one there is nothing to interrupt,
        // and no end is written.
        onCutPoint = [&](CutPoint) { ++moments; };
        try {
            for (int tries = 0; tries < 60; ++tries) _random.Int(0, 4) ? Tap() : _random.Int(0, 3) ? GoBack() : GoFar();
        } catch (const SomethingHasMoved&) {
            // Cleared first, or the very next step on the way back to the fight would throw again.
            _waitsForNews.reset();
            const bool isFighting = SceneController::NowScene() != GameScenes::scGame;
            ReturnToFight();
            if (moments == 0) return;  // time alone has moved it
            // A fight that goes on while the game closes, or without a hand, ends in another way.
            static constexpr const char* kEnds[] = {"killed",  "elsewhere", "closed", "alone",
                                                    "offline", "refused",   "lossy"};
            // Outside the story scene only the first two ends are drawn, otherwise all seven.
            std::ofstream(folder / "end") << kEnds[_random.Int(0, isFighting ? 2 : int(std::size(kEnds)))];
        }
    };
    _game.Close();
    const std::string fault = InOwnProcess(folder / "log", tryThings);
    Do("restart; wait 4");
    std::string steps = ReadWholeFile(folder / "steps").value_or("");
    // The script has one step to a line, but the cut below takes them as a single quoted argument.
    std::ranges::replace(steps, '\n', ';');
    if (!fault.empty()) {  // it should go wrong here, too
        ReturnToFight();
        // Repeats the steps on the real account so that the fault shows in its own script. If they
        // pass this time, the fault of the trial is reported all the same.
        Do(steps);
        Expect(false, fault);
    }
    const std::optional<std::string> end = ReadWholeFile(folder / "end");
    if (!end) return;
    // The same steps are now run for good, with the chosen end and the moment that was drawn
    // before the trial.
    Do(Format("cut {0} {1} \"{2}\"", *end, moment, steps));
    _cuts.push_back(*end);
}

void Monkey::StartAgain(const std::string& steps) {
    if (_manner.stays) return;
    // Resting first lets open jobs finish, so that the text taken next holds what has really been
    // kept.
    Rest();
    const std::string player = ZO_PlayerData::playerId, before = GrowthOfPlayer();
    Do(steps + "; wait 4");
    ReturnToFight();
    const std::string after = GrowthOfPlayer();
    // The growth must match to the letter, but only if the same player is signed in again. Another
    // account has its own growth and passes.
    Expect(ZO_PlayerData::playerId != player || after == before,
           "the account is another after a restart:\n# " + before + "\n# " + after);
}
