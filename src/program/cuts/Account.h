#pragma once
#include <filesystem>
#include <map>
#include <string>

// All that the signed-in player owns, a line a thing: wallet, progress, every inventory and mark, the mailbox, the
// scores that the boards rank. Left out is what only tells when and where something was saved, and what the player has
// chosen: accounts of one worth are equal.
using Account = std::map<std::string, std::string>;

Account ReadAccount();
// For whoever compares: a battle against the world boss that was cut short counts as far as it came.
Account WithoutBossScores(Account);
// So does a dungeon's run, and one that has brought nothing gives its price back. A currency that fights bring may be
// more than before, and so may monsters, missions, tickets and diamonds; all else is as it was.
bool IsCutBattle(const Account& before, const Account& found);
bool HasPriceBack(const Account& paid, const Account& found);
void Save(const Account&, const std::filesystem::path& file);
Account LoadAccount(const std::filesystem::path& file);  // empty when there is none
// The lines in which they differ, the first few.
std::string Differences(const Account& from, const Account& to);
