/*
 * Makes hidden objects from templates, hands them out and takes them back. Spawn picks a resting
 * object of the template's kind or makes one, puts it under the caller's parent with its first
 * placement and then switches it on. Despawn switches it off, ends its lease and puts it back on
 * its kind's list. Delayed returns of all pools wait in one list that Frame goes through.
 */
#include "engine/scene/Pool.h"

#include <bit>
#include <charconv>

#include "engine/Mistakes.h"
#include "engine/scene/World.h"
#include "engine/templates/Template.h"

namespace {

std::vector<Pool*> pools;

struct Leaving {
    Ref<Object> object;
    double at;
};
std::vector<Leaving> leaving;
constexpr size_t kGuests = 8;            // effects on one fighter
constexpr size_t kLeavingAtOnce = 1024;  // in the thickest fight

}  // namespace

Pool* Pool::Find(std::string_view name) {
    for (Pool* pool : pools)
        if (pool->poolName == name) return pool;
    return nullptr;
}

void Pool::OnEnable() { pools.push_back(this); }
void Pool::OnDisable() { std::erase(pools, this); }

void Pool::OnWake() {
    leaving.reserve(kLeavingAtOnce);
    for (const std::string& entry : ready) {
        // "FxMoneyDrop*8" has its star at 11, so the name is the first 11 characters and the count
        // 8. Without a star, or with no number after it, the count stays 1.
        const size_t star = entry.find('*');
        int count = 1;
        if (star != std::string::npos) std::from_chars(entry.data() + star + 1, entry.data() + entry.size(), count);
        const std::string_view name = std::string_view(entry).substr(0, star);
        const Template* from = FindTemplate(name);
        for (int i = 0; from && i < count; ++i) {
            Kind& kind = KindOf(*from);
            kind.free.emplace_back(Make(kind));
        }
    }
}

const Template* Pool::FindTemplate(std::string_view name) {
    if (const auto known = _byName.find(name); known != _byName.end()) return known->second;
    const Template* found = LookUp(name);
    if (!found) Mistakes::Report("pool " + poolName + ": there is no template " + std::string(name));
    // A missing template is remembered as well, so each pool reports a name once and doesn't
    // search for it again.
    _byName.emplace(name, found);
    return found;
}

const Template* Pool::LookUp(std::string_view name) const {
    const Template* found = nullptr;
    for (size_t i = 0; !found && i < folders.size(); ++i) found = Template::Find(folders[i] + '/' + std::string(name));
    return found;
}

Pool::Kind& Pool::KindOf(const Template& from) {
    for (const auto& kind : _kinds)
        if (kind->from == &from) return *kind;
    // Kinds are held by pointer because objects keep the address of theirs in _kind, which must
    // outlast the vector's growth.
    return *_kinds.emplace_back(std::make_unique<Kind>(&from));
}

// A hidden object under the pool's own, so that its first life begins when it is spawned.
Object* Pool::Make(Kind& kind) {
    Object& object = kind.from->MakeHidden(GetObject());
    object._pool = this;
    object._home = {object._position, object._scale, object._rotation, object._turned};
    // Room for what others put on it and for its return, so that only the frame in which a pool grows takes memory.
    object._children.reserve(object._children.size() + kGuests);
    kind.free.reserve(kind.free.capacity() + 1);
    auto& resting = GetObject()._children;
    // With 5 resting and 6 out, 11 is rounded up to room for 16.
    resting.reserve(std::bit_ceil(resting.size() + size_t(_live)));
    return &object;
}

Object* Pool::Spawn(std::string_view templateName, Object* parent) {
    const Template* from = FindTemplate(templateName);
    return from ? Spawn(*from, parent) : nullptr;
}

Object* Pool::SpawnFrom(std::string_view poolName, std::string_view templateName, Object* parent) {
    Pool* pool = templateName.empty() ? nullptr : Find(poolName);
    return pool ? pool->Spawn(templateName, parent) : nullptr;
}

Object* Pool::Spawn(const Template& from, Object* parent) {
    Kind& kind = KindOf(from);
    Object* object = nullptr;
    while (!object && !kind.free.empty()) {
        // The list holds Refs, so an object destroyed while it rested comes out as none, and the
        // loop takes the next.
        object = kind.free.back();
        kind.free.pop_back();
    }
    if (!object) object = Make(kind);
    ++_live;
    object->_inPool = false;
    object->_kind = &kind;
    object->SetParent(parent, Keep::Local);
    // For a rectangle this would rewrite the anchored position, which has to stay as it is under
    // the new parent.
    if (!object->_rect) object->SetLocalPosition(object->_home.position);
    object->SetScale(object->_home.scale);
    object->SetRotation(object->_home.rotation);
    object->SetTurned(object->_home.turned);
    object->SetActive(true);
    return object;
}

void Pool::Despawn(Object& object) {
    if (object._inPool || object._destroyed) return;
    Pool* pool = object._pool;
    if (!pool) return object.Destroy();
    // Set before the hooks run, so that a hook which despawns the same object again changes
    // nothing.
    object._inPool = true;
    object.SetActive(false);
    const auto tell = [](const auto& self, Object& o) -> void {
        for (const auto& c : o.Components())
            if (c->_awake) c->OnDespawn();
        for (const auto& child : o.Children())
            if (!child->_pool) self(self, *child);
    };
    tell(tell, object);
    // Moves on after the hooks, which can still use Refs to the object. `born` stays, so its event
    // listeners remain tied. The Ref for the free list must be made after this line, or it would
    // read as none at the next spawn.
    ++object._life->lease;
    --pool->_live;
    object.SetParent(&pool->GetObject(), Keep::Local);
    static_cast<Kind*>(object._kind)->free.emplace_back(object);
}

void Pool::Despawn(Object& object, float seconds) {
    if (seconds <= 0) return Despawn(object);
    leaving.push_back({object, Time::now + seconds});
}

void Pool::Frame() {
    for (size_t i = 0; i < leaving.size(); ++i) {
        if (Time::now < leaving[i].at) continue;
        // Emptied before the call, because hooks may add entries and move the storage. A Ref whose
        // lease has ended gives none here, so an earlier return cancels the delayed one.
        Object* object = std::exchange(leaving[i].object, nullptr);
        if (object) Despawn(*object);
    }
    std::erase_if(leaving, [](const Leaving& l) { return !l.object; });
}
