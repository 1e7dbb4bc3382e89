/*
 * Times one frame of particle systems and trails, updated and then drawn into a single DrawList.
 * Systems, trails and list live on from frame to frame, so 200 frames pass before the first figure
 * is taken.
 */
#include "engine/drawing/Particles.h"

#include <vector>

#include "Bench.h"
#include "engine/drawing/Trail.h"

MEASURES(particles) {
    std::vector<Particles> systems(60);
    for (Particles& system : systems) {
        system.rate = 20;
        system.spin = {-90, 90};
        system.gravity = 2;
        system.Play();
    }
    std::vector<Trail> trails(6);
    DrawList list;
    float time = 0;
    const auto frame = [&] {
        time += 1 / 60.f;
        list.Clear({});
        list.BeginRun(Space::World);
        for (Particles& system : systems) {
            system.Update(1 / 60.f, {});
            system.Draw(list);
        }
        for (Trail& trail : trails) {
            // The trails run round a circle of radius 1 at 9 radians a second, which is 0.15 a
            // frame.
            trail.Update(1 / 60.f, {std::cos(time * 9), std::sin(time * 9)}, {});
            trail.Draw(list);
        }
    };
    for (int i = 0; i < 200; ++i) frame();
    Measure("60 systems with 20 particles each and 6 trails, in ms", 0.3, Milliseconds(frame));
    Measure("memory taken by their frame", 0, double(Allocations(frame)));
}
