/*
 * Brings the game into a known state by pressing buttons through small scripts and letting its
 * time pass. StartAtRest builds on SignIn, and SignIn on Rest. PlayOnAlone and HasPlayedOnAlone
 * share one threshold of game time.
 */
#include "program/cuts/BareFight.h"

#include "backend/ZO_PlayerData.h"
#include "engine/platform/Platform.h"
#include "engine/text/Format.h"
#include "foundation/app/SceneController.h"
#include "program/Game.h"
#include "program/InReach.h"
#include "program/PlayScript.h"
#include "ui/ZO_DialogManager.h"

static constexpr float kTimeAlone = 1e6;  // seconds

void SignIn(Game& game) {
    game.Advance(2);
    for (int patience = 0; SceneController::NowScene() != GameScenes::scGame; ++patience) {
        // About 600 rounds of 0.2 seconds make two minutes of game time, besides what the presses
        // take.
        if (patience > 600) throw std::runtime_error("nobody gets into the game");
        for (const char* button : {"GoOnHere", "Start", "SignIn", "toggleAllAgree", "startButton", "acceptButton"})
            if (FindInReach(button)) PlayScript(Format("maybe press {0}", button)).Run(game);
        game.Advance(0.2);
    }
    game.Advance(6);
    Rest(game);
}

void Rest(Game& game) {
    // Closing one dialog may bring up the next, hence the rounds; after ten it goes on regardless.
    for (int i = 0; i < 10 && !ZO_DialogManager::Instance()->IsEmpty(); ++i) {
        ZO_DialogManager::Instance()->CloseAllPopUp();
        game.Advance(1);
    }
    game.Advance(5);
    if (FindInReach("CloseChat")) PlayScript("maybe press CloseChat; wait 1").Run(game);
    if (FindInReach("SafeMode")) PlayScript("maybe press More; wait 1").Run(game);  // folds the second row of buttons
}

void StartAtRest(Game& game) {
    // Set before the restart, so that the fight rests from its first moment.
    game.restsFight = true;
    game.Restart(1);
    SignIn(game);
}

void PlayOnAlone(Game& game) {
    ZO_PlayerData::gamePlayData.gameTime += kTimeAlone;
    ZO_PlayerData::KeepOnDevice();
    game.Advance(2);
}

// Tells something only for an account that was below the threshold before PlayOnAlone.
bool HasPlayedOnAlone() { return ZO_PlayerData::gamePlayData.gameTime >= kTimeAlone; }

std::function<void()> ManyUploads() {
    // The time of the next upload lives in the function itself, so each one returned keeps its own
    // pace.
    return [next = 0.0]() mutable {
        constexpr double kEvery = 0.7;  // seconds
        const double now = Platform::Get().Seconds();
        if (now < next || SceneController::NowScene() < GameScenes::scGame) return;
        next = now + kEvery;
        ZO_PlayerData::Commit({.gamePlayData = true}, ZO_PlayerData::WalletChange::Stays);
    };
}
