#pragma once
#include <string>

#include "records/GameplayEventType.h"
#include "records/saved/ZO_DeckContainer.h"
#include "tools/player/Player.h"
#include "ui/ZO_DialogManager.h"

// The small ways that the habits of this room share.
namespace Errands {

// Whether the menu's row for that screen is unlocked.
bool IsOpen(GameplayEventType screen);

bool IsShown(const std::string& dialog);
// Waits until it stands. None, and a Fault, when it doesn't come.
ZO_Dialog* AwaitDialog(Player& player, const std::string& dialog, double patience = 20);
// As its button does. Player::ReturnToTheFight closes it, which commits what was staged.
ZO_Dialog* OpenScreen(Player& player, GameplayEventType opener, const std::string& dialog, int page = 0);

// One of a product of the shop, when it is on offer and `keep` of its currency are left afterwards.
bool Buy(Player& player, const std::string& productId, double keep = 0);

// The story's team goes into that mode, too.
void TakeTeamAlong(Player& player, ZO_Deck::Type mode);

// Lets the side mode that is about to begin run to its result. Answers the seconds of the fight.
double AwaitResult(Player& player, const std::function<void()>& eachSecond = {});
// From a result to the story, where the mode's lobby opens again.
void GoHome(Player& player, const std::string& lobby, const std::string& button = "confirmButton");

}  // namespace Errands
