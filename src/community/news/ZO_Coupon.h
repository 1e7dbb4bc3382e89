#pragma once
#include "community/chat/ChatClient.h"

// Gift codes, which are typed into the chat.
class ZO_Coupon {
public:
    // Answers what to tell the player: a Coupon when the gift is in the wallet, else a Caution.
    static void DoRedeem(const std::string& code, OnChatAnswer onResult);
};
