#pragma once
#include <functional>
#include <memory>
#include <string>
#include <variant>
#include <vector>

#include "engine/scene/Ref.h"

// What a template may hand to a method that it names: clicked="OnClickTab(2)", changed="OnValueChange".
using EventValue = std::variant<std::monostate, bool, int, float, std::string>;
using Handler = std::function<void(const EventValue&)>;

template <class T>
T EventValueAs(const EventValue& value) {
    return std::visit(
        [](const auto& held) -> T {
            using Held = std::decay_t<decltype(held)>;
            if constexpr (std::is_same_v<Held, T>)
                return held;
            else if constexpr (std::is_arithmetic_v<Held> && (std::is_arithmetic_v<T> || std::is_enum_v<T>))
                return static_cast<T>(held);
            else
                return T{};
        },
        value);
}

class EventBase {
public:
    virtual ~EventBase() = default;
    virtual void Tie(Component& owner, Handler handler) = 0;
};

// Something that listeners wait for. Raising calls them at once, in the order in which they came; a raise that is
// under way keeps the list it began with, so listeners may come and go meanwhile. A destroyed listener is passed over.
template <class... Args>
class Event final : public EventBase {
public:
    using Call = std::function<void(Args...)>;

    template <class T, class Base>
    void Add(T* listener, void (Base::*method)(Args...)) {
        Add(listener, [listener, method](Args... args) { (listener->*method)(args...); });
    }
    void Add(Component* listener, Call call) {
        const Life& life = LifeOf(*listener);
        Insert({listener, &life, life.born, std::move(call)});
    }
    // For listeners that live as long as the program; the key takes them off again.
    void AddStatic(const void* key, Call call) { Insert({key, nullptr, 0, std::move(call)}); }

    // Takes off everything that this listener has put on.
    void Remove(const Component* listener) { RemoveStatic(listener); }
    void RemoveStatic(const void* key) {
        if (!_listeners) return;
        auto rest = std::make_shared<List>();
        for (const Listener& l : *_listeners)
            if (l.key != key) rest->push_back(l);
        _listeners = rest->empty() ? nullptr : std::move(rest);
    }
    void Clear() { _listeners = nullptr; }
    bool IsEmpty() const { return !_listeners; }

    void Raise(Args... args) const {
        const std::shared_ptr<const List> listeners = _listeners;
        if (!listeners) return;
        for (const Listener& l : *listeners)
            if (!l.life || l.life->born == l.born) l.call(args...);
    }

    void Tie(Component& owner, Handler handler) override {
        Add(&owner, [handler = std::move(handler)](const Args&... args) {
            if constexpr (sizeof...(Args) == 1 && (std::is_constructible_v<EventValue, Args> && ...))
                handler(EventValue(args...));
            else
                handler({});
        });
    }

private:
    struct Listener {
        const void* key;
        const Life* life;
        uint32_t born;
        Call call;
    };
    using List = std::vector<Listener>;

    void Insert(Listener listener) {
        auto longer = _listeners ? std::make_shared<List>(*_listeners) : std::make_shared<List>();
        longer->push_back(std::move(listener));
        _listeners = std::move(longer);
    }

    std::shared_ptr<const List> _listeners;
};
