#pragma once
#include "community/chat/ChatClient.h"
#include "engine/routines/Routine.h"

// Gift codes, which are typed into the chat.
class ZO_Coupon {
public:
    // Redeems a line that is a code, and answers what to tell the player: a Coupon when the gift is in the wallet, else
    // a Caution. Any other line comes back at once, as Normal.
    static void CheckCoupon(const std::string& text, OnChatAnswer answer);

    // Tells after a few seconds that a gift is still to come: stop it with the answer.
    static Routine ExcuseLater(const OnChatAnswer& answer);
    static void Excuse(const OnChatAnswer& answer);

private:
    static void DoRedeem(const std::string& code, OnChatAnswer onResult);
};
