/*
 * Runs the world frame by frame: running components stand in one list per hook, and objects hang
 * in a scene tree and a kept tree. Enlist queues a component for its start and enters it into the
 * lists that its type asks for, and Frame walks these in a fixed order. Dismiss only leaves a null
 * behind, so hooks may switch components off in mid-walk. Destroying is put off likewise: Destroy
 * marks and queues an object, RemoveDestroyed calls its last hooks and frees it. The lists own
 * nothing, so a component must be dismissed before it goes.
 */
#include "engine/scene/World.h"

#include "engine/physics/Physics.h"
#include "engine/routines/Delayed.h"
#include "engine/routines/Routine.h"
#include "engine/routines/Tween.h"
#include "engine/scene/Pool.h"
#include "engine/scene/Scenes.h"

namespace {

enum HookList { kUpdates, kAfterUpdates, kBeforeDraws, kHookLists };
// A component's _places holds its index in here, so an entry may move only if _places changes with
// it.
std::vector<Component*> lists[kHookLists];  // null where one was taken out
bool gaps[kHookLists];
std::vector<Component*> starts;
std::vector<Object*> destroyed;

// Parents come before children. Sizes are read anew at each step, because a hook may add
// components or children.
template <class Each>
void ForAll(Object& object, Each each) {
    for (size_t i = 0; i < object.Components().size(); ++i) each(*object.Components()[i]);
    for (size_t i = 0; i < object.Children().size(); ++i) ForAll(*object.Children()[i], each);
}

template <class Fits>
Object* FindWhere(const Object& root, Fits fits) {
    for (const auto& child : root.Children()) {
        if (!child->IsActive()) continue;
        if (fits(*child)) return child.get();
        if (Object* found = FindWhere(*child, fits)) return found;
    }
    return nullptr;
}

template <class Fits>
Object* FindAnywhere(Fits fits) {
    Object* found = FindWhere(World::SceneRoot(), fits);
    return found ? found : FindWhere(World::KeptRoot(), fits);
}

}  // namespace

Event<> World::frameEnded;
Event<> World::wasReset;

Object& World::MakeRoot() {
    auto* root = new Object;
    root->_active = true;
    return *root;
}

Object& World::SceneRoot() {
    static Object& root = MakeRoot();
    return root;
}

Object& World::KeptRoot() {
    static Object& root = MakeRoot();
    return root;
}

Object& World::Create(std::string_view name, Object* parent) {
    auto* object = new Object;
    object->name = name;
    object->SetParent(parent, Keep::Local);
    return *object;
}

Object* World::Find(std::string_view name) {
    return FindAnywhere([name](const Object& o) { return o.name == name; });
}

Object* World::FindTagged(std::string_view tag) {
    return FindAnywhere([tag](const Object& o) { return o.tag == tag; });
}

void World::Enlist(Component& c) {
    c._running = true;
    if (!c._started) starts.push_back(&c);
    // Bit i stands for list i: a mask of 5 enters kUpdates and kBeforeDraws and passes over
    // kAfterUpdates.
    const int hooks = c.GetType().hooks;
    for (int i = 0; i < kHookLists; ++i) {
        if (!(hooks >> i & 1)) continue;
        c._places[i] = int(lists[i].size());
        lists[i].push_back(&c);
    }
}

void World::Dismiss(Component& c) {
    c._running = false;
    if (!c._started) std::replace(starts.begin(), starts.end(), &c, static_cast<Component*>(nullptr));
    for (int i = 0; i < kHookLists; ++i) {
        if (c._places[i] < 0) continue;
        lists[i][c._places[i]] = nullptr;
        c._places[i] = -1;
        gaps[i] = true;
    }
    if (std::exchange(c._hasRoutines, false)) Routines::StopAll(c);
}

void World::RunStarts() {
    for (size_t i = 0; i < starts.size(); ++i) {
        Component* c = starts[i];
        // Marked before the call, so that a component dismissed and enlisted again within its
        // OnStart is not queued twice.
        if (!c || std::exchange(c->_started, true)) continue;
        c->OnStart();
    }
    starts.clear();
}

void World::RunList(int which, void (Component::*hook)()) {
    auto& list = lists[which];
    // Nulls are squeezed out before the walk and not during it, so indices hold: A, null, B
    // becomes A, B, and B's place goes from 2 to 1. A Dismiss during the walk raises the flag
    // again for the next time.
    if (std::exchange(gaps[which], false)) {
        size_t kept = 0;
        for (Component* c : list) {
            if (!c) continue;
            c->_places[which] = int(kept);
            list[kept++] = c;
        }
        list.resize(kept);
    }
    for (size_t i = 0; i < list.size(); ++i)
        if (list[i] && list[i]->_started) (list[i]->*hook)();
}

void World::Frame(float realSeconds) {
    ++Time::frame;
    Time::real += realSeconds;
    Time::unscaledDelta = realSeconds;
    Time::delta = realSeconds * Time::scale;
    Time::now += Time::delta;

    RunStarts();
    RunList(kUpdates, &Component::OnUpdate);
    Routines::Frame();
    Delayed::Frame();
    Tween::Frame();
    Pool::Frame();
    Physics::Frame();
    RunStarts();  // what this frame brought in is ready before it is drawn
    RunList(kAfterUpdates, &Component::OnAfterUpdate);
    RunList(kBeforeDraws, &Component::OnBeforeDraw);
    frameEnded.Raise();
    Scenes::Frame();
    RemoveDestroyed();
}

void Object::Destroy() {
    if (_destroyed) return;
    _destroyed = true;
    UpdateActive();
    const auto end = [](const auto& self, Object& object) -> void {
        ++object._life->lease;
        ++object._life->born;
        for (const auto& child : object._children) self(self, *child);
    };
    end(end, *this);
    // Only the top of the branch is queued; its children are freed with it.
    destroyed.push_back(this);
}

// Their last hooks may make others, and send some back to a pool.
void World::DestroyChildren(const Object& root) {
    const auto& children = root.Children();
    // A destroyed child that stays in the list is marked, so the second look passes it. If it has
    // left the list, the same index already holds the next one.
    for (size_t i = 0; i < children.size();)
        if (children[i]->IsDestroyed())
            ++i;
        else
            children[i]->Destroy();
}

void World::RemoveDestroyed() {
    // Hooks run when the whole batch is off the tree but still in memory. What they destroy goes
    // into a fresh queue for another round.
    while (!destroyed.empty()) {
        std::vector<std::unique_ptr<Object>> gone;
        for (Object* object : std::exchange(destroyed, {}))
            if (auto taken = object->TakeFromParent()) gone.push_back(std::move(taken));
        for (const auto& object : gone)
            ForAll(*object, [](Component& c) {
                if (c._awake) c.OnDestroy();
            });
    }
}

void World::Pause(bool paused) {
    for (Object* root : {&SceneRoot(), &KeptRoot()})
        ForAll(*root, [paused](Component& c) {
            if (c._running) c.OnPause(paused);
        });
}

void World::Quit() {
    for (Object* root : {&SceneRoot(), &KeptRoot()})
        ForAll(*root, [](Component& c) {
            if (c._awake) c.OnQuit();
        });
    DestroyChildren(SceneRoot());
    DestroyChildren(KeptRoot());
    RemoveDestroyed();
}

void World::Reset() {
    // Comes first, because last hooks may still start routines, delayed calls or tweens, which are
    // then dropped.
    Quit();
    Routines::Reset();
    Delayed::Reset();
    Tween::Reset();
    starts.clear();
    for (int i = 0; i < kHookLists; ++i) lists[i].clear();
    Time::now = Time::real = 0;
    Time::delta = Time::unscaledDelta = 0;
    Time::scale = 1;
    Time::frame = 0;
    Scenes::Reset();
    // Whoever listens must join again after a reset, as Sounds does with its next state.
    frameEnded.Clear();
    wasReset.Raise();
}
