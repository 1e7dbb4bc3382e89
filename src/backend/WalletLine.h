#pragma once
#include <functional>

// Whatever makes the server answer with a wallet goes one after the other. So an older wallet never replaces a newer
// one, and a change of the wallet is never sent twice.
class WalletLine {
public:
    // Starts the job when its turn comes; it then has to Leave.
    static void Enter(std::function<void()> start);
    static void Leave();
    // The running job got no answer. It keeps its place and is started once more with the next one, or by Repeat.
    static void Stay();
    static void Repeat();
    static void Clear();
};
