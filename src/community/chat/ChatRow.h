#pragma once
#include "community/chat/ChatClient.h"
#include "foundation/app/GameController.h"

// What a message of the service means to the player: a row with its colour tags, an operator's command, both or
// neither. Nothing that a player has typed or is called can act as a tag in it.
struct ChatRow {
    struct Command {
        GameController::AdminType type;
        int minutes = 0;
        bool operator==(const Command&) const = default;
    };

    std::string text;              // empty: no row
    bool isTopScrollChat = false;  // it goes through the ticker, too
    std::optional<Command> command;

    static ChatRow Of(const ChatMessage& message);
    static ChatRow Notice(const std::string& text);

    // A long row's beginning, for the one line of the closed chat.
    static std::string Preview(const std::string& text);
};
