#pragma once

class Player;

// Prints gates, days, currencies and lines. True when every line that is due is met and the game showed no fault.
bool PrintReport(const Player& player);
