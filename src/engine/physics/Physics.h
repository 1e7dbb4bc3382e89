#pragma once
#include <span>

#include "engine/scene/Object.h"

// Layers of objects, by name, as a mask can hold them. A dead fighter moves to Default.
struct Layers {
    enum : int { Default, Player, Pet, Enemy, Interface };
    static constexpr int Mask(int layer) { return 1 << layer; }
    static int Find(std::string_view name);  // -1 when there is none
};

// A box around its object that casts and other colliders meet. It stands upright in the world whatever the
// object's rotation; its size scales with the object.
class Collider : public Component {
    COMPONENT(Collider, Component)

public:
    Vec2 size{1, 1}, centre;
    bool trigger = false;  // tells OnContact when another collider enters; not met by casts
    FIELDS(size, centre, trigger)

    Box Bounds() const;
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class Physics;
    Vec2 _last;  // where it was at the last look for contacts
    std::vector<const Collider*> _inside;
};

struct Hit {
    Object* object = nullptr;
    Vec2 point;
    float distance = 0;
};

class Physics {
public:
    // Colliders on the line from start to end, on the layers of the mask, nearest first. One that holds the start is
    // met at distance 0. Places count as they stand at the call.
    static Hit Cast(Vec2 start, Vec2 end, int mask);
    static size_t Cast(Vec2 start, Vec2 end, int mask, std::span<Hit> into);
    static const std::vector<Hit>& CastAll(Vec2 start, Vec2 end, int mask);  // good until the next cast

    // Looks for contacts of triggers, along their whole way since the last frame, so that no shot flies through.
    static void Frame();
};
