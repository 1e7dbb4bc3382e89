#include "services/local/Wire.h"

#include "engine/data/CutPoint.h"

void Wire::After(double seconds, Answer open) {
    ++handled;
    _parcels.push({_now + seconds, _order++, std::move(open)});
}

void Wire::Send(std::function<Answer()> request, Answer lost) {
    Reach(CutPoint::BeforeMessage);
    const auto chance = [this] { return std::uniform_real_distribution<>()(_random); };
    const double way = (_conditions.delay + _conditions.jitter * chance()) / 2;
    const bool isLost = chance() < _conditions.loss, isAnswerLost = isLost && chance() < 0.5;
    if (isLost) After(_conditions.timeout, lost);
    if (isLost && !isAnswerLost) return;
    After(way, [this, way, isAnswerLost, request = std::move(request), lost = std::move(lost)] {
        if (!_conditions.reachable) {
            if (!isAnswerLost) lost();
            return;
        }
        const auto carryOut = [this, request, lost] {
            return [this, answer = request(), lost] {
                Reach(CutPoint::BeforeAnswer);
                _conditions.reachable ? answer() : lost();  // a line that has died takes the answer with it
            };
        };
        Begin({carryOut, way, isAnswerLost});
    });
}

void Wire::AtServer(std::function<void()> work) {
    const auto carryOut = [work = std::move(work)] {
        work();
        return Answer();
    };
    Begin({.carryOut = carryOut, .isAnswerLost = true});
}

void Wire::Begin(Request request) {
    if (!_thread.joinable()) {
        Answer answer = request.carryOut();
        Reach(CutPoint::Arrived);
        if (!request.isAnswerLost) After(request.wayBack, std::move(answer));
        return;
    }
    const std::lock_guard lock(_lists);
    _requests.push_back(std::move(request));
    _wake.notify_one();
}

void Wire::WorkOff() {
    std::unique_lock lists(_lists);
    for (;;) {
        _wake.wait(lists, [this] { return _stops || !_requests.empty(); });
        if (_stops) return;
        Request request = std::move(_requests.front());
        _requests.pop_front();
        lists.unlock();
        Answer answer;
        {
            const std::lock_guard working(_working);
            answer = request.carryOut();
        }
        lists.lock();
        _carriedOut.push_back({std::move(request), std::move(answer)});
    }
}

bool Wire::TryAlone(const std::function<void()>& work) {
    const std::unique_lock working(_working, std::try_to_lock);
    if (working) work();
    return working.owns_lock();
}

void Wire::Deliver(double now) {
    _now = now;
    std::vector<CarriedOut> carriedOut;
    {
        const std::lock_guard lock(_lists);
        carriedOut.swap(_carriedOut);
    }
    for (auto& [request, answer] : carriedOut)
        if (!request.isAnswerLost) After(request.wayBack, std::move(answer));
    const uint64_t sentLater = _order;
    std::vector<Parcel> waiting;
    while (!_parcels.empty() && _parcels.top().due <= now) {
        Parcel parcel = _parcels.top();
        _parcels.pop();
        ++handled;
        if (parcel.order < sentLater)
            parcel.open();
        else
            waiting.push_back(std::move(parcel));
    }
    for (Parcel& parcel : waiting) _parcels.push(std::move(parcel));
}

void Wire::Stop() {
    if (!_thread.joinable()) return;
    {
        const std::lock_guard lock(_lists);
        _stops = true;
        _wake.notify_one();
    }
    _thread.join();
}
