#pragma once
#include <string>

class Player;

// Draws stage over time into an SVG file. The curves of other runs that the file holds stay; this run's is replaced.
void DrawCurve(const Player& player, const std::string& run, const std::string& file);
