/*
 * Gives shop tests a player past the tutorial, with helpers that build script steps for Do or read
 * the running game's wallet and network conditions directly.
 */
#pragma once
#include "NewPlayer.h"
#include "backend/ZO_PlayerData.h"
#include "services/Services.h"
#include "ui/CanvasController.h"

// A new player past the tutorial, for whom the shop is open.
struct Customer : NewPlayer {
    Customer() { Do("console Tutorial 1000; wait 8"); }

    void Give(const std::string& code, int amount) {
        Do("console AddWalletMoney " + code + " " + std::to_string(amount) + "; wait 0.5");
    }
    void Restart(int secondsAway = 0) {
        // Two seconds are played before the game goes down, and eight once the fight is back.
        Do("wait 2; restart " + std::to_string(secondsAway) + "; within 30 expect BattleHUD; wait 8");
    }
    static double Money(const std::string& code) { return ZO_PlayerData::GetWalletMoney(code); }
    static NetworkConditions& Network() { return Services::Get().network; }
};
