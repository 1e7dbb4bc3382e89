#pragma once
#include <condition_variable>
#include <mutex>
#include <queue>
#include <random>
#include <thread>

#include "services/Services.h"

// What is under way between the game and its services, on a network as good or bad as the conditions say.
// Every message gets its answer, or is told to be lost, once; both happen in Deliver, and never in the one that sent
// it.
//
// Requests may run on a thread of their own, one after the other, so that no frame waits for the disk. What they touch
// belongs to them: the game's thread looks at it only through TryAlone.
class Wire {
public:
    using Answer = std::function<void()>;
    enum class Requests { Inline, OnTheirThread };

    Wire(const NetworkConditions& conditions, Requests where) : _conditions(conditions) {
        if (where == Requests::OnTheirThread) _thread = std::thread([this] { WorkOff(); });
    }
    ~Wire() { Stop(); }

    // `request` runs when the message arrives, and answers what is to happen when its answer is back.
    void Send(std::function<Answer()> request, Answer lost);
    // Runs something later, whatever the network is like.
    void After(double seconds, Answer);
    // Runs something where requests run, whatever the network is like.
    void AtServer(std::function<void()> work);
    // Runs something now, unless a request is being worked on.
    bool TryAlone(const std::function<void()>& work);

    void Deliver(double now);
    double Now() const { return _now; }
    static inline size_t handled = 0;  // messages sent or opened so far: for whoever measures
    // Ends the thread. Requests that it has not begun are forgotten.
    void Stop();

private:
    struct Parcel {
        double due;
        uint64_t order;
        Answer open;
        bool operator>(const Parcel& other) const { return std::tie(due, order) > std::tie(other.due, other.order); }
    };
    struct Request {
        std::function<Answer()> carryOut;
        double wayBack;
        bool isAnswerLost;
    };
    // Whoever sent a request may have put a guard of the screen into it. That one must end on the game's thread, too,
    // whether the answer is wanted, lost or another one.
    struct CarriedOut {
        Request request;
        Answer answer;
    };
    void Begin(Request);
    void WorkOff();

    const NetworkConditions& _conditions;
    std::priority_queue<Parcel, std::vector<Parcel>, std::greater<>> _parcels;
    std::minstd_rand _random;
    uint64_t _order = 0;
    double _now = 0;

    std::thread _thread;
    std::mutex _working;  // held while a request runs
    std::mutex _lists;    // guards what follows
    std::condition_variable _wake;
    std::deque<Request> _requests;
    std::vector<CarriedOut> _carriedOut;
    bool _stops = false;
};
