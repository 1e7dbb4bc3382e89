#pragma once
#include "services/backend/BackendServer.h"

// A day's world-boss ranking has ended: everybody on it gets the mail of their grade. Residents hold places, but read
// no mail.
void MailWorldBossRewards(BackendServer& server, const std::string& boardName, Statistics::Board ended);
