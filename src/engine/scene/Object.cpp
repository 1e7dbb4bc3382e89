/*
 * Keeps the tree of objects: where each one lies, who owns it and when its components' hooks run.
 * A parent owns its children, and SetParent hands an object from one parent to another. Setters
 * mark an object and what is below it as moved, and ToWorld works out the matrix when somebody
 * asks. Changes of parent or activity go through UpdateActive, which carries them down the branch
 * as wake, enable and disable hooks.
 */
#include "engine/scene/Object.h"

#include <deque>

#include "engine/scene/Drawable.h"
#include "engine/scene/Rect.h"
#include "engine/scene/World.h"

namespace {

// Hooks may add, move and hide whatever they like. So this goes on only when the child that it has just seen is still
// in its place, and comes to some twice.
template <class Visit>
void ForEachChild(const std::vector<std::unique_ptr<Object>>& children, const Visit& visit) {
    // With children A and B, a visit to A that moves it to the end leaves B at 0: i stays, B is
    // seen, then A again. So a visit must bear repeats.
    for (size_t i = 0; i < children.size();) {
        Object* child = children[i].get();
        visit(*child);
        if (i < children.size() && children[i].get() == child) ++i;
    }
}

// Counters of lives are never given back to the system: old references may still look at them.
std::deque<Life> lives;
std::vector<Life*> freeLives;

// A deque that grows at its end leaves its elements where they are, so pointers to counters stay
// good.
Life* TakeLife() {
    if (freeLives.empty()) return &lives.emplace_back();
    Life* life = freeLives.back();
    freeLives.pop_back();
    return life;
}

}  // namespace

const Life& LifeOf(const Object& object) { return object.GetLife(); }
const Life& LifeOf(const Component& component) { return component.GetObject().GetLife(); }

Object::Object() : _life(TakeLife()) {}

// Both counts move before the counter can be taken again: a Ref made at lease 1 meets 2 in the
// next object that uses it, and reads as none.
Object::~Object() {
    ++_life->lease;
    ++_life->born;
    freeLives.push_back(_life);
}

void Object::Missing(const char* type) const {
    std::fprintf(stderr, "object \"%s\" has no %s\n", name.c_str(), type);
    std::abort();
}

// --- Place

Vec3 Object::LocalPosition() const {
    if (_rect && _moved) ToWorld();
    return _position;
}

// A rectangle's place follows from its anchors, so the difference goes into AnchoredPosition: from
// local x 30 to 50, an anchored x of 10 becomes 30. The matrix holds no z, so z needs no mark.
void Object::SetLocalPosition(Vec3 position) {
    if (_rect) {
        const Vec3 old = LocalPosition();
        _position.z = position.z;
        _rect->SetAnchoredPosition(_rect->AnchoredPosition() + (position - old).Flat());
        return;
    }
    if (position == _position) return;
    _position = position;
    MarkMoved();
}

Vec3 Object::Position() const {
    const Matrix& m = ToWorld();
    return {m.tx, m.ty, _position.z + (_parent ? _parent->Position().z : 0)};
}

void Object::SetPosition(Vec3 position) {
    if (!_parent) return SetLocalPosition(position);
    SetLocalPosition({_parent->ToWorld().Inverse()(position.Flat()), position.z - _parent->Position().z});
}

void Object::SetRotation(float degrees) {
    if (degrees == _rotation) return;
    _rotation = degrees;
    MarkMoved();
}
void Object::SetTurned(bool turned) {
    if (turned == _turned) return;
    _turned = turned;
    MarkMoved();
}
void Object::SetScale(Vec2 scale) {
    if (scale == _scale) return;
    _scale = scale;
    MarkMoved();
}

// Below a moved object everything is marked, too; so a marked one can stop here.
void Object::MarkMoved() {
    if (_moved) return;
    _moved = true;
    for (const auto& child : _children) child->MarkMoved();
}

// Asking the parent clears marks from the top down, so no object loses its mark while one above it
// keeps its own; MarkMoved relies on this. Solve must run before Place, because it supplies the
// position.
const Matrix& Object::ToWorld() const {
    if (!_moved) return _world;
    if (_rect) const_cast<Object*>(this)->_position = {_rect->Solve(), _position.z};
    const Matrix local = Matrix::Place(_position.Flat(), _rotation, {_turned ? -_scale.x : _scale.x, _scale.y});
    _world = _parent ? _parent->ToWorld() * local : local;
    _moved = false;
    return _world;
}

// --- Family

void Object::SetParent(Object* parent, Keep keep) {
    Object* to = parent ? parent : &World::SceneRoot();
    if (to == _parent) return;
    if (to->IsInside(*this)) {
        std::fprintf(stderr, "object \"%s\" can't move into itself\n", name.c_str());
        return;
    }
    const Matrix old = ToWorld();
    std::unique_ptr<Object> self = TakeFromParent();
    if (!self) self.reset(this);  // fresh: nobody held it yet
    to->_children.push_back(std::move(self));
    _parent = to;
    // MarkMoved returns at once on a marked object, so the mark is dropped first to make sure that
    // the children are reached.
    _moved = false;
    MarkMoved();
    if (keep == Keep::World) {
        // Takes the matrix apart: a negative determinant means turned. With a = -2, d = 3 and b =
        // c = 0 it is -6, which gives turned, scale 2 by 3 and rotation 0.
        const Matrix local = to->ToWorld().Inverse() * old;
        const bool turned = local.a * local.d - local.b * local.c < 0;
        const float sign = turned ? -1.f : 1.f;
        _turned = turned;
        _scale = {std::hypot(local.a, local.b), std::hypot(local.c, local.d)};
        _rotation = std::atan2(local.b * sign, local.a * sign) * (180 / kPi);
        SetLocalPosition({local.tx, local.ty, _position.z});
        _moved = false;
        MarkMoved();
    }
    // Comes last, so that hooks find the object in its new place.
    UpdateActive();
}

// The caller becomes the owner: dropping the result destroys the object.
std::unique_ptr<Object> Object::TakeFromParent() {
    if (!_parent) return nullptr;
    auto& siblings = _parent->_children;
    const auto at = siblings.begin() + SiblingIndex();
    std::unique_ptr<Object> self = std::move(*at);
    siblings.erase(at);
    _parent = nullptr;
    return self;
}

// Siblings may share a name: when the first "Panel" has no "Title", the next "Panel" is tried.
Object* Object::Child(std::string_view path) const {
    const size_t slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    for (const auto& child : _children) {
        if (child->name != first || child->_destroyed) continue;
        if (slash == std::string_view::npos) return child.get();
        if (Object* found = child->Child(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

int Object::SiblingIndex() const {
    if (!_parent) return 0;
    const auto& siblings = _parent->_children;
    return int(std::ranges::find(siblings, this, &std::unique_ptr<Object>::get) - siblings.begin());
}

void Object::SetSiblingIndex(int index) {
    if (!_parent) return;
    auto& siblings = _parent->_children;
    // Rotating keeps the order of the others: in A B C D, sending A to 2 gives B C A D.
    const int from = SiblingIndex(), to = std::clamp(index, 0, int(siblings.size()) - 1);
    if (from < to) std::rotate(siblings.begin() + from, siblings.begin() + from + 1, siblings.begin() + to + 1);
    if (from > to) std::rotate(siblings.begin() + to, siblings.begin() + from, siblings.begin() + from + 1);
}

bool Object::IsInside(const Object& other) const {
    for (const Object* o = this; o; o = o->_parent)
        if (o == &other) return true;
    return false;
}

void Object::KeepAcrossScenes() { SetParent(&World::KeptRoot()); }

// --- Activity

void Object::SetActive(bool active) {
    if (_destroyed) return;
    _activeSelf = active;
    UpdateActive();
}

// Goes down the branch three times, so that OnWake finds it already marked active and enabling
// starts after the waking. Hooks may switch things off in between, hence the repeated checks of
// _active.
void Object::UpdateActive() {
    const bool active = _activeSelf && !_destroyed && (!_parent || _parent->_active);
    if (active == _active) return;
    if (!active) return SwitchOff();
    SwitchOn();
    Wake();
    EnableAll();
}

void Object::SwitchOn() {
    _active = true;
    for (const auto& child : _children)
        if (child->_activeSelf && !child->_destroyed) child->SwitchOn();
}

void Object::Wake() {
    // Counts by index because OnWake may add components and so move the vector's storage. _awake
    // is set before the call, so that a nested Wake doesn't call the hook again.
    for (size_t i = 0; _active && i < _components.size(); ++i) {
        Component& c = *_components[i];
        if (std::exchange(c._awake, true)) continue;
        c.OnWake();
    }
    ForEachChild(_children, [this](Object& child) {
        if (_active && child._active) child.Wake();
    });
}

void Object::EnableAll() {
    for (size_t i = 0; _active && i < _components.size(); ++i) {
        Component& c = *_components[i];
        if (!c._enabled || c._running) continue;
        World::Enlist(c);
        c.OnEnable();
    }
    ForEachChild(_children, [this](Object& child) {
        if (_active && child._active) child.EnableAll();
    });
}

void Object::SwitchOff() {
    if (!_active) return;
    _active = false;
    for (size_t i = 0; i < _components.size(); ++i) {
        Component& c = *_components[i];
        const bool ran = c._running;
        World::Dismiss(c);  // also what has only woken: it may have started routines
        if (ran) c.OnDisable();
    }
    ForEachChild(_children, [](Object& child) { child.SwitchOff(); });
}

Component& Object::Add(std::unique_ptr<Component> component) {
    Component& c = *component;
    c._object = this;
    _components.push_back(std::move(component));
    if (Rect* rect = dynamic_cast<Rect*>(&c)) _rect = rect;
    if (Drawable* drawable = dynamic_cast<Drawable*>(&c)) {
        // What acts on others comes first.
        const bool alone = drawable->GetReach() == Drawable::Reach::Itself;
        // Walks the links themselves, so an empty list needs no special case. Adding A (Itself), M
        // (another reach) and B (Itself) gives M, A, B.
        Drawable** at = &_drawable;
        while (*at && (alone || (*at)->GetReach() != Drawable::Reach::Itself)) at = &(*at)->_next;
        drawable->_next = std::exchange(*at, drawable);
    }
    if (_active) {
        c._awake = true;
        c.OnWake();
        // OnWake may have switched the object off or disabled the component, so everything is
        // asked again.
        if (_active && c._enabled && !c._running) {
            World::Enlist(c);
            c.OnEnable();
        }
    }
    return c;
}
