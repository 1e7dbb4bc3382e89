/*
 * Keeps worker threads asleep between jobs and wakes them to share one function with the caller.
 * Two counters under one lock steer it: _unbegun hands out the shares, _unended tells Run when it
 * may return.
 */
#include "engine/rendering/Crew.h"

Crew::~Crew() {
    {
        const std::lock_guard lock(_lock);
        _stops = true;
    }
    _begun.notify_all();
    for (std::thread& thread : _threads) thread.join();
}

void Crew::Run(int hands, const std::function<void(int)>& work) {
    if (hands <= 1) return work(0);
    while (int(_threads.size()) < hands - 1) _threads.emplace_back([this] { Serve(); });
    std::unique_lock lock(_lock);
    // Only a pointer is kept: Run outlasts every use of it, as it waits for _unended to reach 0.
    _work = &work;
    _unbegun = _unended = hands - 1;
    lock.unlock();
    _begun.notify_all();
    work(0);
    lock.lock();
    _ended.wait(lock, [this] { return _unended == 0; });
}

void Crew::Serve() {
    std::unique_lock lock(_lock);
    for (;;) {
        _begun.wait(lock, [this] { return _stops || _unbegun > 0; });
        if (_stops) return;
        // With four hands the threads draw 3, 2 and 1; the caller has taken 0.
        const int hand = _unbegun--;
        lock.unlock();
        (*_work)(hand);
        lock.lock();
        if (--_unended == 0) _ended.notify_one();
    }
}
