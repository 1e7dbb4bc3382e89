#include "services/local/Wire.h"

void Wire::After(double seconds, Answer open) { _parcels.push({_now + seconds, _order++, std::move(open)}); }

void Wire::Send(std::function<Answer()> request, Answer lost) {
    const auto chance = [this] { return std::uniform_real_distribution<>()(_random); };
    const double there = (_conditions.delay + _conditions.jitter * chance()) / 2;
    const bool isLost = chance() < _conditions.loss, onTheWayBack = chance() < 0.5;
    if (isLost) After(_conditions.timeout, lost);
    if (isLost && !onTheWayBack) return;
    After(there, [this, there, isLost, request = std::move(request), lost = std::move(lost)] {
        if (!_conditions.reachable) return isLost ? void() : lost();
        Answer answer = request();
        if (!isLost) After(there, std::move(answer));
    });
}

void Wire::Deliver(double now) {
    _now = now;
    const uint64_t sentLater = _order;
    std::vector<Parcel> waiting;
    while (!_parcels.empty() && _parcels.top().due <= now) {
        Parcel parcel = _parcels.top();
        _parcels.pop();
        if (parcel.order < sentLater) parcel.open();
        else waiting.push_back(std::move(parcel));
    }
    for (Parcel& parcel : waiting) _parcels.push(std::move(parcel));
}
