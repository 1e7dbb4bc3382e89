/*
 * Three threads take tasks from one queue in the order they came, and one lock guards both that
 * queue and the stock of cleared page buffers. The stock is refilled through the same queue: each
 * buffer taken adds a task that makes another.
 */
#include "engine/drawing/Unpackers.h"

#include <condition_variable>
#include <deque>
#include <thread>

#include "engine/drawing/Page.h"
#include "engine/platform/Platform.h"

namespace {

class Unpackers {
public:
    Unpackers() {
        for (std::jthread& thread : _threads) thread = std::jthread([this](std::stop_token stop) { Serve(stop); });
        constexpr int kReady = 2;
        for (int i = 0; i < kReady; ++i) Add([this] { Prepare(); });
    }

    std::future<void> Add(std::function<void()> work) {
        const std::lock_guard lock(_lock);
        // The woken thread needs the lock to look at the queue, so it can't get there before the
        // task is in.
        _added.notify_one();
        return _waiting.emplace_back(std::move(work)).get_future();
    }

    std::vector<uint8_t> TakeReady() {
        const std::lock_guard lock(_lock);
        if (_ready.empty()) return {};
        std::vector<uint8_t> pixels = std::move(_ready.back());
        _ready.pop_back();
        _waiting.emplace_back([this] { Prepare(); });
        _added.notify_one();
        return pixels;
    }

private:
    void Prepare() {
        // Clearing this much memory is slow, so it happens before the lock is taken.
        std::vector<uint8_t> pixels(size_t(4) * Page::kSide * Page::kSide);
        const std::lock_guard lock(_lock);
        _ready.push_back(std::move(pixels));
    }

    void Serve(const std::stop_token& stop) {
        std::unique_lock lock(_lock);
        // After a stop request this still returns true while tasks wait, so the queue is emptied
        // before the threads end.
        while (_added.wait(lock, stop, [this] { return !_waiting.empty(); })) {
            std::packaged_task<void()> next = std::move(_waiting.front());
            _waiting.pop_front();
            lock.unlock();
            next();
            lock.lock();
        }
    }

    std::mutex _lock;
    std::condition_variable_any _added;
    std::deque<std::packaged_task<void()>> _waiting;
    std::vector<std::vector<uint8_t>> _ready;
    // Declared last, so destroyed first: the threads are stopped and joined while lock, queue and
    // stock still exist.
    std::jthread _threads[3];
};

Unpackers& TheUnpackers() {
    static Unpackers unpackers;  // made after Sprites::All(), so it ends before the pages do
    return unpackers;
}

}  // namespace

std::future<void> UnpackAside(std::function<void()> work) { return TheUnpackers().Add(std::move(work)); }
std::vector<uint8_t> TakeReadyPixels() {
    if (!needsReadyPixels && !Platform::Get().HasWindow()) return {};
    return TheUnpackers().TakeReady();
}
