#pragma once
#include <string>

#include "tools/player/OpenScreen.h"
#include "tools/player/Player.h"
#include "ui/ZO_DialogManager.h"

// The small ways that the habits of this room share.
namespace Errands {

bool IsShown(const std::string& dialog);
// Waits until it stands. None, and a Fault, when it doesn't come.
ZO_Dialog* AwaitDialog(Player& player, const std::string& dialog, double patience = 20);

// One of a product of the shop, when it is on offer and `keep` of its currency are left afterwards.
bool Buy(Player& player, const std::string& productId, double keep = 0);

// Lets the side mode that is about to begin run to its result. Answers the seconds of the fight.
double AwaitResult(Player& player, const std::function<void()>& eachSecond = {});
// From a result to the story, where the mode's lobby opens again.
void GoHome(Player& player, const std::string& lobby, const std::string& button = "confirmButton");

}  // namespace Errands
