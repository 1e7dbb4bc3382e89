#pragma once
#include "services/backend/BackendServer.h"

// The players that a new world begins with: names, teams and scores that fit the stage each has reached,
// so that rankings, profiles and matches show somebody from the first minute. They never play on.
class Population {
public:
    explicit Population(BackendServer& server) : _server(server) {}

    // Does nothing in a world that has them, or before the tables are loaded.
    void MoveIn(const std::string& titleId);
    // A board that is new, or starts anew, begins with their scores.
    void FillBoard(const std::string& titleId, const std::string& name, Statistics::Board);

private:
    void Chat(const std::string& titleId);

    BackendServer& _server;
};
