/*
 * Runs a particle system on the clock that `unscaled` picks and moves it on while drawing. Start
 * sets the clock mark and plays; each Draw then catches up from that mark to the present. Play and
 * Stop pass the call to every effect they collect from the object.
 */
#include "engine/view/ParticleEffect.h"

#include "engine/scene/Object.h"

void ParticleEffect::VisitFields(FieldVisitor& visitor) {
    // The names stand in the order of the fields given to VisitEach below; a new field goes to the
    // same place in both.
    static const FieldNames names(
        "sprite, unscaled, life, startSize, startSpeed, startAngle, spin, startColour, rate, burst, duration, loops, "
        "radius, direction, spread, gravity, drag, endSize, fadeIn, fadeOut, glows, follows, emits, most, aims, after");
    Particles& p = particles;
    VisitEach(visitor, names, sprite, unscaled, p.life, p.size, p.speed, p.angle, p.spin, p.colour, p.rate, p.burst,
              p.duration, p.loops, p.radius, p.direction, p.spread, p.gravity, p.drag, p.endSize, p.fadeIn, p.fadeOut,
              p.glows, p.follows, p.emits, p.most, p.aims, p.after);
}

double ParticleEffect::Now() const { return unscaled ? Time::real : Time::now; }

void ParticleEffect::Start() {
    // Otherwise the first Draw would also play the time before the start.
    _drawn = Now();
    particles.Play();
}

void ParticleEffect::Play() {
    std::vector<ParticleEffect*> all;
    GetObject().CollectInChildren(all);
    for (ParticleEffect* effect : all) effect->Start();
}

void ParticleEffect::Stop() {
    std::vector<ParticleEffect*> all;
    GetObject().CollectInChildren(all);
    for (ParticleEffect* effect : all) effect->particles.Stop();
}

// Time passes only when somebody looks, so that a fight without a window pays nothing for its sparks.
void ParticleEffect::Draw(DrawList& list) {
    constexpr float kStep = 1 / 30.f, kMost = 2;
    particles.picture = sprite ? sprite->region : Region{};
    particles.tall = sprite ? sprite->size.y / sprite->size.x : 1;
    // Moves in small steps: 0.05 s becomes 1/30 and 1/60. Of a longer gap only two seconds are
    // caught up, and the rest is dropped.
    for (float rest = std::min(float(Now() - _drawn), kMost); rest > 0; rest -= kStep)
        particles.Update(std::min(rest, kStep), GetObject().ToWorld());
    _drawn = Now();
    list.PushPaint({.tint = colour});
    particles.Draw(list);
    list.PopPaint();
}
