#pragma once
#include <deque>
#include <map>
#include <optional>

#include "backend/ServerCall.h"
#include "records/saved/ZO_Wallet.h"

// The wallet's protocol. Whatever makes the server answer with a wallet waits its turn here, so that an older wallet
// never replaces a newer one and a change is never sent twice.
//
//   Idle --an errand--> Asking --an answer--> Idle, or Asking for the next errand
//                       Asking --silence--> Unanswered --Repeat, or a new errand--> Asking, with the same call
//
// The change of the local wallet that an errand began with counts in every balance until the errand has settled it.
class WalletLine {
public:
    using Change = std::map<std::string, double>;

    struct Errand {
        std::string function;
        std::function<std::string()> arguments;  // asked for when its turn has come
        bool carriesChange = false;              // the arguments hold the local wallet
        std::optional<CallEnd> dropsChangeAt;    // the end after which the change is given up
        std::function<std::optional<ZO_Wallet>(const std::string& result)> walletIn;
        ServerCall::OnEnd ended;  // after the wallet has been taken over; again after each Unanswered
    };

    static void Call(Errand errand);
    // Reads the wallet again. Silence is no answer: the read is repeated as a call is.
    static void Read(std::function<void(bool success)> done);
    // The network is back: sends an unanswered call once more.
    static void Repeat();
    static void Clear();
    // A call is out or will be repeated, and there is a network that can bring its answer.
    static bool AwaitsAnswer();
    static bool IsAsking() { return _state == State::Asking; }
    static const Change& ChangeUnderWay() { return _change; }

private:
    enum class State { Idle, Asking, Unanswered };

    static void Join(std::function<void()> ask);
    static void AskNext();
    static void Leave();
    static void Send(const Errand& errand, const ServerCall& call);
    static void SendRead(const std::function<void(bool success)>& done);
    static void RepeatLater(std::function<void()> repeat);
    static void Settle(const Errand& errand, CallEnd end, const std::string& result);

    static inline State _state = State::Idle;
    static inline std::deque<std::function<void()>> _waiting;
    static inline std::function<void()> _repeat;  // while Unanswered
    static inline Change _change;
};
