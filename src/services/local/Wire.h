#pragma once
#include <queue>
#include <random>

#include "services/Services.h"

// What is under way between the game and its services, on a network as good or bad as the conditions say.
// Every message gets its answer, or is told to be lost, once; both happen in Deliver, and never in the one that sent it.
class Wire {
public:
    using Answer = std::function<void()>;

    explicit Wire(const NetworkConditions& conditions) : _conditions(conditions) {}

    // `request` runs when the message arrives, and answers what is to happen when its answer is back.
    void Send(std::function<Answer()> request, Answer lost);
    // Runs something later, whatever the network is like.
    void After(double seconds, Answer);

    void Deliver(double now);
    double Now() const { return _now; }

private:
    struct Parcel {
        double due;
        uint64_t order;
        Answer open;
        bool operator>(const Parcel& other) const { return std::tie(due, order) > std::tie(other.due, other.order); }
    };

    const NetworkConditions& _conditions;
    std::priority_queue<Parcel, std::vector<Parcel>, std::greater<>> _parcels;
    std::minstd_rand _random;
    uint64_t _order = 0;
    double _now = 0;
};
