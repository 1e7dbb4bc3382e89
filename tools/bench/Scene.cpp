/*
 * Times World::Frame with ten thousand components whose update is empty, then with a thousand
 * routines that wait half a second again and again. The world is reset between the two.
 */
#include "Bench.h"
#include "engine/routines/Routine.h"
#include "engine/scene/World.h"

namespace {

class Idle : public Component {
    COMPONENT(Idle, Component)

public:
    void OnUpdate() override {}
    Routine Flow() {
        while (true) co_await Seconds(0.5f);
    }
};

}  // namespace

MEASURES(scene) {
    const auto frame = [] { World::Frame(1 / 60.f); };
    World::Reset();
    for (int i = 0; i < 10'000; ++i) World::Create("object").Add<Idle>();
    frame();
    Measure("10,000 objects that do nothing, in ms a frame", 0.2, Milliseconds(frame));

    World::Reset();
    Idle& owner = World::Create("owner").Add<Idle>();
    for (int i = 0; i < 1'000; ++i) {
        owner.Flow();
        // Runs at 0, 33 and so on to 990: 31 frames, about the half second that a routine waits.
        if (i % 33 == 0) frame();  // so that they don't all go on in one frame
    }
    for (int i = 0; i < 60; ++i) frame();
    Measure("1,000 running routines, in ms a frame", 0.05, Milliseconds(frame));
    Measure("memory taken by their frame", 0, double(Allocations(frame)));
    World::Reset();
}
