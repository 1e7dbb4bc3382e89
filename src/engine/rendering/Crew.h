#pragma once
#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

// Threads that share one piece of work with their caller. They are started when first needed, and sleep in between.
class Crew {
public:
    ~Crew();

    // Calls work(0) to work(hands - 1) side by side, the first on this thread, and waits for all.
    void Run(int hands, const std::function<void(int hand)>& work);

private:
    void Serve();

    std::mutex _lock;
    std::condition_variable _begun, _ended;
    const std::function<void(int)>* _work = nullptr;
    int _unbegun = 0, _unended = 0;
    bool _stops = false;
    std::vector<std::thread> _threads;
};
