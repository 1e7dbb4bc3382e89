#pragma once
#include <functional>
#include <string_view>

#include "engine/data/Record.h"
#include "engine/scene/Event.h"
#include "engine/scene/Ref.h"
#include "engine/scene/Time.h"

struct ComponentPlumbing;
struct ComponentType;

// A piece of behaviour on an object. Override the hooks; the world calls them in this order:
//
//   OnWake         once, when the object is first active; all fields and parts of its template are set
//   OnEnable       at every activation, inside the call that activates (in a tree: all wakes first)
//   OnStart        once, before the first OnUpdate
//   OnUpdate       every frame; then routines, delayed calls and tweens go on
//   OnAfterUpdate  every frame, after every OnUpdate and routine
//   OnBeforeDraw   every frame, after every OnAfterUpdate: cameras, and what must not lag behind
//   OnDisable      at every deactivation and before destruction; the component's routines end here
//   OnDestroy      once, at the end of the frame in which the object was destroyed
//
// Besides: OnDespawn when the object goes back to its pool, OnContact when another collider enters one of ours,
// OnPause when the player leaves the game or returns, OnQuit when the program ends.
class Component {
public:
    Component() = default;
    Component(const Component&) = delete;
    virtual ~Component() = default;

    virtual void OnWake() {}
    virtual void OnEnable() {}
    virtual void OnStart() {}
    virtual void OnUpdate() {}
    virtual void OnAfterUpdate() {}
    virtual void OnBeforeDraw() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}
    virtual void OnDespawn() {}
    virtual void OnContact(Object& /*other*/) {}
    virtual void OnPause(bool /*paused*/) {}
    virtual void OnQuit() {}

    Object& GetObject() const { return *_object; }
    void SetEnabled(bool enabled);
    bool IsEnabled() const { return _enabled; }
    bool IsRunning() const { return _running; }  // enabled, on an object that is active with all its parents

    // Calls back after seconds of game time (0: in the next frame). Several calls of one name may wait.
    // They outlast deactivation and the pool, and end with the object. The name must be a literal.
    void Delay(const char* name, float seconds, std::function<void()> call);
    void CancelDelayed(std::string_view name);
    void CancelAllDelayed();
    void StopRoutines();

    // True for what belongs to the interface: a template gives its object a rectangle.
    static constexpr bool kNeedsRect = false;

    // Filled in by COMPONENT, FIELDS and HANDLERS.
    virtual const ComponentType& GetType() const = 0;
    virtual void VisitMembers(FieldVisitor&) {}
    virtual Handler FindHandler(std::string_view) { return nullptr; }

private:
    friend class Object;
    friend class Pool;
    friend class Routines;
    friend class World;

    Object* _object = nullptr;
    bool _enabled = true, _running = false, _awake = false, _started = false, _hasRoutines = false, _hasDelayed = false;
    int _places[3] = {-1, -1, -1};  // in the world's lists of OnUpdate, OnAfterUpdate and OnBeforeDraw
};

// What the engine knows of a component class: its name, how to make one, and which hooks of every frame it has.
struct ComponentType {
    enum Hooks { kUpdate = 1, kAfterUpdate = 2, kBeforeDraw = 4 };

    std::string_view name;
    std::unique_ptr<Component> (*make)() = nullptr;
    int hooks = 0;
    bool needsRect = false;

    static const ComponentType* Find(std::string_view name);
    static bool Add(const ComponentType& type);
};

// A piece of the same template as its holder, tied by field="…". Unlike a Ref it outlives a stay in the pool.
class PartBase {
public:
    virtual ~PartBase() = default;
    virtual bool Tie(Object& node) = 0;  // false when the node has no such component
};

template <class T>
class Part final : public PartBase {
public:
    Part() = default;
    Part(T* to) { Set(to); }
    T* Get() const { return _to && _life->born == _born ? _to : nullptr; }
    operator T*() const { return Get(); }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }
    bool Tie(Object& node) override;

private:
    void Set(T* to) {
        _to = to;
        _life = to ? &LifeOf(*to) : nullptr;
        _born = to ? _life->born : 0;
    }
    T* _to = nullptr;
    const Life* _life = nullptr;
    uint32_t _born = 0;
};

template <class T>
Handler MakeHandler(T* self, void (T::*method)()) {
    return [self, method](const EventValue&) { (self->*method)(); };
}
template <class T, class Arg>
Handler MakeHandler(T* self, void (T::*method)(Arg)) {
    return [self, method](const EventValue& value) { (self->*method)(EventValueAs<std::decay_t<Arg>>(value)); };
}

// First line of a component class: COMPONENT(StageTimer, Component). Templates can name the class from then on.
// It only declares, so that a header costs its readers little: the build defines the rest once (ComponentPlumbing.h).
#define COMPONENT(T, Base)                                  \
public:                                                     \
    using Self_ = T;                                        \
    using Base_ = Base;                                     \
    friend struct ::ComponentPlumbing;                      \
    static const ::ComponentType& StaticType();             \
    const ::ComponentType& GetType() const override;        \
    void VisitMembers(::FieldVisitor& visitor_) override;   \
    ::Handler FindHandler(std::string_view name_) override; \
                                                            \
private:

// Names the methods that a template may call: HANDLERS(OnClickAccept, OnValueChange). They take nothing or one value.
#define HANDLERS(...)                                                    \
    using HandlersOf_ = Self_;                                           \
    template <class T_>                                                  \
    static ::Handler FindOwnHandler(T_* self_, std::string_view name_) { \
        EACH_(HANDLER_, __VA_ARGS__)                                     \
        return nullptr;                                                  \
    }
#define HANDLER_(name) \
    if (name_ == #name) return ::MakeHandler(self_, &T_::name);

#define EXPAND_(...) EXPAND3_(EXPAND3_(EXPAND3_(EXPAND3_(__VA_ARGS__))))
#define EXPAND3_(...) EXPAND2_(EXPAND2_(EXPAND2_(EXPAND2_(__VA_ARGS__))))
#define EXPAND2_(...) EXPAND1_(EXPAND1_(EXPAND1_(EXPAND1_(__VA_ARGS__))))
#define EXPAND1_(...) __VA_ARGS__
#define EACH_(each, ...) __VA_OPT__(EXPAND_(EACH_NEXT_(each, __VA_ARGS__)))
#define EACH_NEXT_(each, first, ...) each(first) __VA_OPT__(EACH_AGAIN_ PARENS_(each, __VA_ARGS__))
#define EACH_AGAIN_() EACH_NEXT_
#define PARENS_ ()
