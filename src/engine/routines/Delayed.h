#pragma once
#include <functional>
#include <string_view>

class Component;

// The calls behind Component::Delay. They count game time and belong to an object's life, not to its activity.
class Delayed {
public:
    static void Add(Component& owner, const char* name, float seconds, std::function<void()> call);
    static void Cancel(const Component& owner, std::string_view name);
    static void CancelAll(const Component& owner);
    static void Frame();
    static int Count();
    static void Reset();
};
