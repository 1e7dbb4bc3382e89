#pragma once
#include "engine/drawing/Particles.h"
#include "engine/drawing/SpriteName.h"
#include "engine/scene/Drawable.h"

// Particles at the place of an object, in the world or in the interface. They start again whenever the object becomes
// active. Their settings are those of Particles: effect.particles.speed = {2, 5}; in a template startSpeed="2 5".
class ParticleEffect : public Drawable {
    COMPONENT(ParticleEffect, Drawable)

public:
    Particles particles;
    SpriteName sprite;
    bool unscaled = false;  // also while the game stands still
    void VisitFields(FieldVisitor& visitor);

    // Both with the effects below this one.
    void Play();
    void Stop();

    void OnEnable() override { Start(); }
    void OnDisable() override { particles.Clear(); }
    void Draw(DrawList& list) override;

private:
    void Start();
    double Now() const;
    double _drawn = 0;  // until when the particles have moved
};
