#pragma once
#include "services/backend/BackendServer.h"

// A day's world-boss ranking has ended: everybody on it gets the mail of their grade, once. Residents hold places, but
// read no mail. Other boards pay nothing.
class WorldBossRewards {
public:
    WorldBossRewards(BackendServer& server, const std::string& endedBoard)
        : _server(server), _board(endedBoard), _pays(endedBoard.starts_with("world_boss")) {}

    // Its grade is noted: a score may come late, and again. A better one than was paid brings the rest.
    void Pay(const Statistics::Place&);
    void Close();  // the board is gone, and nobody can come on it any more

private:
    std::optional<int> FindPaid(int64_t account);

    BackendServer& _server;
    const std::string& _board;
    const bool _pays;
};
