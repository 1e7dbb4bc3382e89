#pragma once
#include <functional>

#include "records/saved/ZO_PvpPlayerData.h"
#include "records/tables/Items.h"

// The rules of duels: who may fight whom, what it costs, and what it brings.
class Duel {
public:
    static constexpr int kHunterCoins = 100;  // for whoever fights to the end

    static bool IsOpen();  // the operator's switch
    static int Points();
    // Why the player can't challenge that one now, in words; empty when nothing stands in the way.
    static std::string Refusal(const std::string& opponentId);

    // Shows others the player's team as it is now, and enters a first-timer into the ranking. Calls back on any answer.
    static void Publish(std::function<void()> callback = {});
    // Takes a ticket and leaves for the battle; says why not.
    static void Challenge(const std::string& opponentId, ZO_PvpPlayerData opponent);
    // Until then, the ticket comes back should the game end. It comes when one of the player's own falls, or a duel
    // that is being lost could be undone.
    static void SpendTicket();
    // Pays at once; then tells by how much the points have really moved.
    static void Settle(bool isWin, std::function<void(int points)> callback);

private:
    static void Enter(const std::string& opponentId, const ZO_PvpPlayerData& opponent);
};
