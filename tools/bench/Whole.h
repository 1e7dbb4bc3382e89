#pragma once
#include "engine/drawing/DrawList.h"
#include "program/Game.h"

// The group "whole": the real game, late in it, with the whole main screen.

// Ends the program when a step fails.
void PlaySteps(Game& game, const std::string& steps);
void BeginLateGame(Game& game);

// Our side of showing a frame, without the driver's: the list in its order, and the pages on it unpacked.
class Onlooker {
public:
    void Look();
    bool unpacks = true;
    size_t worldQuads = 0;  // that the last look left to be drawn
    size_t arrivals = 0;    // of pages, and of letters that were never drawn before
    // The pixels that it took over. A renderer keeps them, so giving their memory back is no part of a frame.
    std::vector<std::vector<Page::Patch>> pixels;

private:
    DrawList _list;
    std::vector<DrawList::Quad> _quads{50'000};
};

void MeasureScreens();
void MeasureWithoutCard();
