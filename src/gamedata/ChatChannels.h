#pragma once
#include "engine/data/Record.h"

ENUM(ChatTabType, None, Local, Global)

// The chat channel that a tab shows: by language and server channel, or the one of a test title.
std::string GetChatChannel(ChatTabType tab);
std::string GetTestChatChannel();  // empty on the live title
