#pragma once
#include <cstddef>
#include <cstdint>
#include <type_traits>

class Component;
class Object;

// Counts the lives of one object: `lease` moves on when the object is destroyed or goes back to its pool,
// `born` only when it is destroyed. The counter itself stays where it is for the whole run.
struct Life {
    uint32_t lease = 1, born = 1;
};

const Life& LifeOf(const Object& object);
const Life& LifeOf(const Component& component);

// Points at an object or a component for longer than one function. Reads as none once the object
// is destroyed or back in its pool, even when a later life uses the same memory.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* to) : _to(to), _life(to ? &LifeOf(*to) : nullptr), _lease(to ? _life->lease : 0) {}
    Ref(T& to) : Ref(&to) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other)
        : _to(other._to), _life(other._life), _lease(other._lease) {}

    T* Get() const { return _to && _life->lease == _lease ? _to : nullptr; }
    operator T*() const { return Get(); }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }

private:
    template <class U>
    friend class Ref;

    T* _to = nullptr;
    const Life* _life = nullptr;
    uint32_t _lease = 0;
};
