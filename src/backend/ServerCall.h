#pragma once
#include <functional>
#include <string>

enum class CallEnd {
    Well,
    Unreadable,  // carried out, but nobody understands the answer
    Empty,       // not carried out, and no reason given
    Refused,     // by the function itself: it will never take these arguments
    Failed,      // by the service around it: another call may do better
    Unanswered,  // nobody knows
};

// One call of a server function. Its id stays with it, so that the server carries it out once however often it is sent.
struct ServerCall {
    using OnEnd = std::function<void(CallEnd, const std::string& result)>;

    std::string name;
    std::string arguments;
    std::string id = NewId();

    // Tries a few times before it ends as Unanswered.
    void Send(OnEnd ended) const { Try(kTries, std::move(ended)); }
    static std::string NewId();

private:
    static constexpr int kTries = 3;
    void Try(int triesLeft, OnEnd ended) const;
};
