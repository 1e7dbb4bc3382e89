/*
 * Plays the game on its platform's clock: first the tutorial, then visits made of looks, each look
 * a round of the habits that are due. Live drives it all, and fight events arrive while a habit is
 * still at work and fill the progress from there. Elapsed includes the hours in which the game is
 * closed, Played leaves them out, and lulls and long waits are measured by Played. A Fault is
 * counted and play goes on, while a runtime_error leaves Live.
 */
#include "tools/player/Player.h"

#include <cstdio>

#include "backend/ZO_PlayerData.h"
#include "battle/stage/GamePlayController.h"
#include "battle/stage/Repeat.h"
#include "battle/stage/ZO_BattleReport.h"
#include "engine/Mistakes.h"
#include "engine/scene/World.h"
#include "foundation/app/GameController.h"
#include "gamedata/ZO_GamePlay.h"
#include "program/InReach.h"
#include "program/PlayScript.h"
#include "shop/adverts/ZO_Advertising.h"
#include "tools/player/Habit.h"
#include "tools/player/growth/Growth.h"
#include "ui/CanvasController.h"
#include "ui/ZO_DialogManager.h"

const Player::Style Player::kKeen{"keen", {0}, 8 * kHour, 10 * kMinute};
const Player::Style Player::kCasual{"casual", {0, 5 * kHour, 10 * kHour}, 20 * kMinute, 3 * kMinute};

constexpr double kPlayersFrame = 1.0 / 15;  // the lowest rate that the rules are made for
constexpr double kFirstHours = 2 * kHour, kLongWait = 15 * kMinute;

// With 0.25 days the end is at 6 h: a casual player's visit at 10 h is dropped, and a visit that
// would last beyond the end is cut short. No day is played without a finished tutorial.
void Player::Live(double days) {
    GamePlayController::OnGameplayEvent.AddStatic(this,
                                                  [this](GameplayEventType type, int, int) { OnFightEvent(type); });
    PlayTutorial();
    const double end = days * kDay;
    for (double morning = 0; morning < end && progress.tutorialDone; morning += kDay) {
        for (const double visit : style.visits) {
            const double begin = morning + visit;
            if (begin >= end) break;
            if (begin > Elapsed()) ComeBack(begin);
            StayUntil(std::min(begin + style.visitLength, end));
            ledger.Book("waves");
        }
        Note("the day ends: " + DescribeGrowth());
        Note(Format("stages won: {0}; lost: {1}", std::exchange(_wins, {}).ToText(),
                    std::exchange(_defeats, {}).ToText()));
    }
    GamePlayController::OnGameplayEvent.RemoveStatic(this);
    // A stage cleared after the last wave event has not been noted yet.
    NoteNewStages();
    Gained();  // a lull that lasts to the end counts, too
}

void Player::PlayTutorial() {
    if (!Do("newcomer Rowan")) return;
    // This refers to the game's own counter, which moves on as the scripts are played; at 0 it
    // runs "tutorial 1". A failure leaves tutorialDone empty, and Live then plays no day.
    for (const int& step = ZO_PlayerData::gamePlayData.tutorial; step < ZO_Constants::TUTORIAL_DONE;) {
        if (!Do(Format("tutorial {0}", step + 1))) return;
        ledger.Book("tutorial");
        Gained();
    }
    progress.tutorialDone = Now();
    Note("the tutorial is done");
}

void Player::ComeBack(double at) {
    Wait(3);  // for the last answers
    ledger.Book("waves");
    // Taken after the wait, which has moved the clock. The same amount goes to _timeAway, so that
    // Played leaves it out.
    const double away = at - Elapsed();
    game.Restart(away);
    _timeAway += away;
    if (!Await([] { return SceneController::NowScene() == GameScenes::scGame; }, 60))
        throw std::runtime_error("the game doesn't start again on " + Now().ToText());
    Wait(5);  // what greets a player comes one after the other
    ReturnToTheFight();
    ledger.Book("offline");
}

void Player::StayUntil(double end) {
    while (Elapsed() < end) {
        const double next = Elapsed() + style.betweenLooks;
        LookIn();
        Wait(std::min(next, end) - Elapsed());
    }
}

void Player::LookIn() {
    for (const Habit* habit : Habit::All()) {
        if (Elapsed() < _dueAt[habit]) continue;
        // Counted from the start of the deed. A rest of 0 is due at each look; with 60 minutes a
        // deed begun at 100 s is due from 3699 s, and the second taken off helps a look that comes
        // slightly early.
        _dueAt[habit] = Elapsed() + habit->restMinutes * kMinute - 1;
        ReturnToTheFight();
        ledger.Book("waves");
        try {
            habit->deed(*this);
        } catch (const std::runtime_error& failure) {
            throw std::runtime_error(habit->name + ": " + failure.what());
        }
        ReturnToTheFight();
        ledger.Book(habit->name);
    }
    ReturnToTheFight();
    GoOn();
    for (const std::string& mistake : Mistakes::Take()) Fault(mistake);
}

void Player::GoOn() {
    const Repeat* repeat = World::FindComponent<Repeat>();
    if (repeat && repeat->_toggleRepeat->IsOn()) repeat->_toggleRepeat->OnClick();
}

// Runs while the game advances. A fight lasts from its wave 0 to victory or defeat: begun at 100 s
// and won at 125 s, it adds 25 s. In the first hours an affordable level breaks the lull, since
// the player has something to do.
void Player::OnFightEvent(GameplayEventType type) {
    if (type == GameplayEventType::ClearStage) _wins.Add(Elapsed() - _stageBegan);
    if (type == GameplayEventType::HunterTeamAllDead) _defeats.Add(Elapsed() - _stageBegan);
    if (type == GameplayEventType::ClearStage || type == GameplayEventType::HunterTeamAllDead) NoteWhoFought();
    if (type != GameplayEventType::UpdateWaveInfo) return;
    if (ZO_GamePlay::gamePlayCache.curWave == 0) _stageBegan = Elapsed();
    if (_lastGain < kFirstHours && IsAnyLevelAffordable()) Gained();
    NoteNewStages();
}

void Player::NoteNewStages() {
    // Several stages may be new at once: with 4 noted and Stage() at 7, stages 5 to 7 get the same
    // moment, and only the first of them can have had a long wait.
    while (int(progress.cleared.size()) < Stage()) {
        const double waited = Played() - (progress.cleared.empty() ? 0 : progress.cleared.back().played);
        if (waited > kLongWait) Note(Format("won after {0}: {1}", Duration(waited), DescribeGrowth()));
        progress.cleared.push_back(Now());
        Gained();
    }
}

// Of whole stages, without any pause between them: the hunter's strike gathers over several.
void Player::NoteWhoFought() {
    const Ref<GamePlayController> story = World::FindComponent<GamePlayController>();
    if (!story || !story->GetBattleReport()) return;
    double all = 0, hunters = 0;
    for (const auto& fighter : story->GetBattleReport()->_battleReportItems) {
        all += fighter.accumulateDamage;
        if (fighter.monsterId == ZO_Constants::HUNTER_ID) hunters += fighter.accumulateDamage;
    }
    if (all > 0) progress.monstersShare[Day()].Add(1 - hunters / all);
}

int Player::Stage() const { return ZO_PlayerData::gamePlayData.clearStageId; }

void Player::Wait(double seconds) {
    game.GetPlatform().SetStep(kPlayersFrame);
    game.Advance(seconds);
    if (game.HasEnded()) throw std::runtime_error("the game has ended by itself on " + Now().ToText());
}

bool Player::Await(const std::function<bool()>& isSo, double patience) {
    // The condition is asked before the first wait and once more when the time is up, with waits
    // of 1/30 s in between.
    for (const double end = Elapsed() + patience; !isSo(); Wait(kPlayersFrame / 2))
        if (Elapsed() >= end) return false;
    return true;
}

bool Player::Do(const std::string& steps) {
    const Ref<GamePlayController> story = World::FindComponent<GamePlayController>();
    // Kept as a bool, because the reference is asked again below to see whether the scene it came
    // from is gone.
    const bool beganInStory = bool(story);
    if (PlayScript(steps).Run(game)) return true;
    // The game asks for a review once, whatever is open.
    if (const auto& open = ZO_DialogManager::Instance()->OpenNames(); !open.empty() && open.back() == "PopupRateUs") {
        game.GetPlatform().Press(Key::Back, false);
        Wait(1);
        return Do(steps);
    }
    // A team that has run too far begins a new scene whatever is open, about once an hour on a repeated stage.
    if (beganInStory && !story && SceneController::NowScene() == GameScenes::scGame)
        Note("a new scene has cut this short: " + steps);
    else
        Fault("this can't be done: " + steps);
    return false;
}

void Player::ReturnToTheFight() {
    // One call closes at most the last dialog and then says no, so Await works through them one by
    // one. In another scene or under a cover nothing is pressed, only waited for.
    const auto isThere = [this] {
        if (SceneController::NowScene() != GameScenes::scGame || CanvasController::IsCovered()) return false;
        const auto& open = ZO_DialogManager::Instance()->OpenNames();
        if (open.empty()) return true;
        for (const char* trouble : {"Notice/str_NetworkOrServerFail", "Notice/str_InvalidPlayerDataTitle",
                                    "Notice/str_PurchaseItemFail", "Notice/str_MissionFail"})
            if (open.back() == "PopupToast" && FindInView(trouble)) Fault(std::string("the game says ") + trouble);
        if (!open.back().ends_with("InstanceToast"))  // those go by themselves
            game.GetPlatform().Press(Key::Back, false);
        Wait(0.3);
        return false;
    };
    constexpr double kLongestSideMode = 15 * kMinute;
    if (!Await(isThere, kLongestSideMode)) throw std::runtime_error("no way leads to the fight on " + Now().ToText());
}

void Player::ReachInto(const std::string& lot) {
    // Luck 7 seeds its third draw from "costume" with the hash of "7 costume 3", whatever random
    // numbers the fights have used before.
    game.GetPlatform().random.Seed(std::hash<std::string>()(Format("{0} {1} {2}", _luck, lot, ++_draws[lot])));
}

bool Player::WatchAdvert() {
    if (!watchesVideos) return false;
    // Shared with the callback, which may still answer after the two minutes are over and this
    // method has returned.
    const auto isWatched = std::make_shared<std::optional<bool>>();
    ZO_Advertising::Get().DoShowAd([isWatched](bool watched) { *isWatched = watched; });
    Await([&] { return isWatched->has_value(); }, 2 * kMinute);
    return isWatched->value_or(false);
}

void Player::Gained() {
    const double lull = Played() - _lastGain;
    // What matters is where the lull began: from 1 h 50 to 2 h 30 of play it counts in full, 40
    // minutes.
    if (_lastGain < kFirstHours && lull > progress.longestLull.seconds) progress.longestLull = {lull, Stage(), Now()};
    _lastGain = Played();
}

void Player::Note(const std::string& what) {
    if (_keepsDiary) std::printf("%-20s stage %4d  %s\n", Now().ToText().c_str(), Stage(), what.c_str());
}

void Player::Fault(const std::string& what) {
    if (faults[what]++ == 0) std::printf("FAULT on %s: %s\n", Now().ToText().c_str(), what.c_str());
}
