#pragma once
#include <coroutine>
#include <cstdint>
#include <functional>

#include "engine/scene/Component.h"

// A flow over frames. A method of a component that returns Routine belongs to that component: calling it runs it at
// once to its first wait, and it ends with the component's destruction or deactivation.
//
//   Routine StageTimer::IECountDown() {
//       while (_remain > 0) {
//           co_await Seconds(1);
//           Show(--_remain);
//       }
//   }
//
// Started on an inactive object it does nothing; OnWake may start one already. A routine that is stopped, or loses its
// owner, in the middle of a step finishes that step and never goes on. Take parameters by value. Name temporaries that
// own memory on the line before a co_await: GCC 12 frees them twice inside of one.
class Routine {
public:
    struct promise_type;

    Routine() = default;
    void Stop();
    // Ends the flow that this held and holds the new one, whose first step has run by now: _hide.Restart(IEHide()).
    void Restart(Routine flow);
    bool IsRunning() const;

private:
    Routine(int slot, uint32_t life) : _slot(slot), _life(life) {}
    int _slot = -1;
    uint32_t _life = 0;
};

// What a routine waits for.
struct Wait {
    enum Kind : uint8_t { kFrames, kGameTime, kUnscaledTime, kRealTime, kRoutine, kUntil };
    Kind kind;
    double until = 0;  // a frame number or a time
    Routine routine;
    std::function<bool()> condition;

    bool await_ready() const { return false; }
    void await_suspend(std::coroutine_handle<Routine::promise_type> handle);
    void await_resume() const {}
};

Wait Frames(int count);                       // goes on `count` frames later
Wait Seconds(float seconds);                  // game time: stands still at time scale 0
Wait UnscaledSeconds(float seconds);          // counts frames' unscaled time
Wait RealSeconds(float seconds);              // real time, pauses included
Wait Until(std::function<bool()> condition);  // asked once a frame, from the next one on
Wait Ended(Routine routine);

class Routines {
public:
    static void Frame();
    static void StopAll(const Component& owner);
    static int Count();
    static void Reset();

private:
    friend struct Routine::promise_type;
    static int Start(Component* owner, std::coroutine_handle<Routine::promise_type> handle);
};

struct Routine::promise_type {
    // The owner is the component whose method this is, or the first argument of a free function or lambda.
    template <class First, class... Rest>
    explicit promise_type(First& first, Rest&... rest) : owner(OwnerOf(first, rest...)) {}

    // Halts at its end, or before its beginning when the owner is inactive; the next frame frees it then.
    struct Halt {
        bool pass;
        bool await_ready() const noexcept { return pass; }
        void await_suspend(std::coroutine_handle<promise_type> handle) const noexcept;
        void await_resume() const noexcept {}
    };
    Routine get_return_object();
    Halt initial_suspend() noexcept;
    Halt final_suspend() noexcept { return {false}; }
    void return_void() {}
    void unhandled_exception();  // ends this routine only, with a line in the log

    // Frames of routines come from free lists, so that a running game allocates nothing for them.
    static void* operator new(size_t size);
    static void operator delete(void* memory, size_t size);

    Component* owner;
    int slot = -1;

private:
    template <class First, class... Rest>
    static Component* OwnerOf(First& first, Rest&... rest) {
        if constexpr (std::is_convertible_v<First*, Component*>)
            return &first;
        else if constexpr (std::is_convertible_v<First, Component*>)
            return first;
        else {
            static_assert(sizeof...(Rest) > 0,
                          "a routine belongs to a component: make it a method of one, or its first argument");
            return OwnerOf(rest...);
        }
    }
};
