#pragma once
#include <functional>

#include "backend/Purse.h"
#include "backend/ZO_ReservePacket.h"

// What a server function's call brings the player besides money: `add` changes the sections that go with the call, and
// the player's own once it has been carried out. So neither is ever there without the other. It changes nothing but
// these sections and the wallet, and tells nobody.
struct Gain {
    ZO_ReservePacket sections;
    std::function<void()> add;
    bool isPaidHere = false;  // its price has left the wallet already, and not by the function
    Money price;              // or it leaves with the answer: until then, it is not free to spend
};
