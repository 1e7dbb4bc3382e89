#pragma once
#include "engine/animation/Puppet.h"
#include "engine/scene/Drawable.h"

// A puppet on an object: in the world it stands on the object's place, in game time; in the interface on the lower edge
// of its rectangle, in real time. Figures look to the left; turn the object to make them look to the right.
//
//     <PuppetView figure="copperfox" clip="run"/>
class PuppetView : public Drawable {
    COMPONENT(PuppetView, Drawable)

public:
    std::string figure, weapon, clip = "idle";  // as it starts; later: puppet.Wear and puppet.Play
    bool fits = true;                           // in the interface: as large as its rectangle allows
    bool grey = false;
    bool shadow = false;      // in the interface: where it stands on ground
    Colour fill{1, 1, 1, 0};  // covers the figure by its alpha: the flash of a hit
    FIELDS(figure, weapon, clip, fits, grey, shadow, fill)

    Puppet puppet;
    bool isDriven = false;  // an Animator lets its time pass

    void OnWake() override;
    void OnUpdate() override;
    void Draw(DrawList& list) override;

private:
    const Figure* _measured = nullptr;
    Box _bounds;
};
