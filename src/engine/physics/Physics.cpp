#include "engine/physics/Physics.h"

namespace {

constexpr float kNever = 2;  // beyond the end of a way

std::vector<Collider*> bodies, triggers;
std::vector<Hit> found, entered;

// Nearest first; equally near ones stay in the order in which they became active.
void SortByDistance(std::vector<Hit>& hits) {
    for (size_t i = 1; i < hits.size(); ++i)
        for (size_t j = i; j > 0 && hits[j].distance < hits[j - 1].distance; --j) std::swap(hits[j], hits[j - 1]);
}

// Where along the way from start to end the box is first met, 0 to 1, or kNever. `grow` widens the box,
// which turns a moving box into a moving point.
float Meet(Vec2 start, Vec2 way, Box box, Vec2 grow = {}) {
    box.min -= grow;
    box.max += grow;
    float enter = 0, leave = 1;
    const auto clip = [&](float from, float by, float min, float max) {
        if (by == 0) {
            if (from < min || from > max) enter = kNever;
            return;
        }
        const float a = (min - from) / by, b = (max - from) / by;
        enter = std::max(enter, std::min(a, b));
        leave = std::min(leave, std::max(a, b));
    };
    clip(start.x, way.x, box.min.x, box.max.x);
    clip(start.y, way.y, box.min.y, box.max.y);
    return enter <= leave ? enter : kNever;
}

void Collect(Vec2 start, Vec2 end, int mask) {
    found.clear();
    const Vec2 way = end - start;
    for (const Collider* c : bodies) {
        if (!(mask >> c->GetObject().layer & 1)) continue;
        const float at = Meet(start, way, c->Bounds());
        if (at <= 1) found.push_back({&c->GetObject(), start + way * at, at * way.Length()});
    }
    SortByDistance(found);
}

}  // namespace

int Layers::Find(std::string_view name) {
    constexpr std::string_view names[] = {"Default", "Player", "Pet", "Enemy", "Interface"};
    const auto at = std::find(std::begin(names), std::end(names), name);
    return at == std::end(names) ? -1 : int(at - std::begin(names));
}

Box Collider::Bounds() const {
    const Matrix& m = GetObject().ToWorld();
    const bool isUpright = m.b == 0 && m.c == 0;  // nearly all are, and every cast asks every body
    const Vec2 scale =
        isUpright ? Vec2{std::fabs(m.a), std::fabs(m.d)} : Vec2{std::hypot(m.a, m.b), std::hypot(m.c, m.d)};
    const Vec2 half = size * scale * 0.5f, at = m(centre);
    return {at - half, at + half};
}

void Collider::OnEnable() {
    (trigger ? triggers : bodies).push_back(this);
    _last = Bounds().Centre();
    constexpr size_t kCrowd = 32;  // both sides of a fight: no contact has to take memory
    if (trigger) _inside.reserve(kCrowd);
    found.reserve(kCrowd);
    entered.reserve(kCrowd);
}

void Collider::OnDisable() {
    std::erase(bodies, this);
    std::replace(triggers.begin(), triggers.end(), this, static_cast<Collider*>(nullptr));
    _inside.clear();
    for (Collider* trigger : triggers)
        if (trigger) std::erase(trigger->_inside, this);  // in its next life it enters anew
}

Hit Physics::Cast(Vec2 start, Vec2 end, int mask) {
    Collect(start, end, mask);
    return found.empty() ? Hit{} : found.front();
}

size_t Physics::Cast(Vec2 start, Vec2 end, int mask, std::span<Hit> into) {
    Collect(start, end, mask);
    const size_t count = std::min(found.size(), into.size());
    std::copy_n(found.begin(), count, into.begin());
    return count;
}

const std::vector<Hit>& Physics::CastAll(Vec2 start, Vec2 end, int mask) {
    Collect(start, end, mask);
    return found;
}

void Physics::Frame() {
    std::erase(triggers, nullptr);
    for (size_t i = 0; i < triggers.size(); ++i) {
        Collider* trigger = triggers[i];
        if (!trigger) continue;
        const Box box = trigger->Bounds();
        const Vec2 now = box.Centre(), way = now - std::exchange(trigger->_last, now), half = box.Size() / 2;
        entered.clear();
        for (const Collider* body : bodies) {
            if (&body->GetObject() == &trigger->GetObject()) continue;
            const auto known = std::find(trigger->_inside.begin(), trigger->_inside.end(), body);
            const bool wasInside = known != trigger->_inside.end();
            const float at = Meet(now - way, way, body->Bounds(), half);
            if (at <= 1 && !wasInside) {
                entered.push_back({&body->GetObject(), {}, at});
                trigger->_inside.push_back(body);
            } else if (at > 1 && wasInside)
                trigger->_inside.erase(known);
        }
        SortByDistance(entered);
        // The object hears of it through each of its components, until one of them hides it.
        Object& object = trigger->GetObject();
        for (size_t j = 0; triggers[i] && j < entered.size(); ++j)
            for (size_t k = 0; triggers[i] && k < object.Components().size(); ++k)
                object.Components()[k]->OnContact(*entered[j].object);
    }
}
