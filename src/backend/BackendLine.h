#pragma once
#include <map>
#include <optional>

#include "backend/Gain.h"
#include "backend/ServerCall.h"
#include "engine/routines/Routine.h"
#include "records/saved/ZO_LocalNote.h"
#include "records/saved/ZO_Wallet.h"
#include "services/BackendService.h"

// The way of everything of value. What the game does in one step (money that moves, sections that change, server
// functions that are called) goes in one request, which the backend carries out whole or not at all. One request
// follows the other, so that nothing older ever replaces something newer.
//
//   Idle --the step is over--> Asking --an answer--> Idle, or Asking for what has come meanwhile
//                              Asking --silence--> Unanswered --Repeat, or a new errand--> Asking, the same request
//
// Every request holds the progress, and with it a version that counts up. So the next start can tell what has arrived:
// see Notes.
class BackendLine {
public:
    using Change = std::map<std::string, double>;
    using OnDone = std::function<void(bool success)>;

    // A server function that is to be called.
    struct Errand {
        std::string function;
        std::vector<std::string> about;  // the products, the coupon or the board
        // Made when its turn has come. Functions that take the wallet's change find it in there.
        std::function<std::string(const ZO_Wallet& change)> arguments;
        bool carriesChange = false;                                                   // the arguments hold it
        bool dropsRefusedChange = false;                                              // it would be refused for good
        std::function<std::optional<ZO_Wallet>(const std::string& result)> walletIn;  // none: the answer has no wallet
        Gain gain;
        // Its other half is done already (the mails are paid, the stage is won), so it is called whatever happens.
        bool isOwed = false;
        bool isWithPrevious = false;  // only together with the errand before it
        ServerCall::OnEnd ended;      // after the wallet has been taken over; again after each Unanswered
    };

    static void Call(Errand errand);
    // Sends the flagged sections. Silence is a failure here: they go with the next request.
    static void Upload(OnDone done);
    // Reads the wallet again. Silence is no answer: the read is repeated as a call is.
    static void Read(OnDone done);
    // The network is back: sends an unanswered request once more.
    static void Repeat();
    static void Clear();

    // A call is out or will be repeated, and there is a network that can bring its answer.
    static bool AwaitsAnswer();
    static bool IsAsking() { return _state == State::Asking || _sending.IsRunning(); }
    static const Change& ChangeUnderWay();
    static double FreeToSpend(ItemType item);  // what the answers to come will leave
    // An answer about it is still to come. Who asks for a product again would be refused, or pay twice with the same
    // money.
    static bool IsUnderWay(const std::string& subject);

    // What is owed only should the game end now, such as the score of a battle that is under way. None: no such thing.
    static void Foresee(std::optional<Errand> errand);
    // The same for what the player is given then: the pay so far, or the price of a battle that has brought nothing.
    static void ForeseeGain(std::function<void()> add);
    static bool IsAnyForeseen() { return _line.foreseen.has_value(); }
    // What the backend may not have yet: the device copy keeps it for the next sign-in, which takes it up again.
    static std::vector<ZO_LocalNote> Notes();
    static std::vector<Gain> PaidGains();  // the copy holds them already
    // The request that is out, if any: the version that comes with it, and what only its answer makes true.
    static uint64_t AwaitedVersion();
    static std::vector<Gain> AwaitedGains();
    static void TakeUpChange(const std::string& arguments);

private:
    enum class State { Idle, Asking, Unanswered };
    struct Request;

    static void SendSoon();
    static void Send();
    static void AddCalls(Request& request);
    static void Try(const std::shared_ptr<Request>& request, int triesLeft);
    static void OnAnswered(const std::vector<FunctionReply>& replies);
    static void OnRefused(size_t call, CallEnd end);
    static void OnFailed();
    static void OnUnanswered();
    static void Report(const BackendError& error);
    static std::shared_ptr<Request> Leave();
    static void SendRead();

    // All that is forgotten with the player.
    struct Line {
        State state;
        std::vector<Errand> errands;
        std::vector<OnDone> uploads, reads;
        bool wantsUpload;
        std::shared_ptr<Request> request;  // out, or unanswered; none while the wallet is read
        std::optional<Errand> foreseen;
    };
    static inline Line _line{};
    static constexpr auto& _state = _line.state;
    static constexpr auto& _errands = _line.errands;
    static constexpr auto& _uploads = _line.uploads;
    static constexpr auto& _reads = _line.reads;
    static constexpr auto& _wantsUpload = _line.wantsUpload;
    static constexpr auto& _request = _line.request;
    static inline Routine _sending;  // waits for the step's end
};
