/*
 * Times the loading of pictures and figures, then thirty puppets that are posed and drawn. The
 * loads are more than measurements: the puppets take their names from what Figures holds
 * afterwards.
 */
#include "Bench.h"
#include "engine/animation/Puppet.h"
#include "engine/drawing/Sprites.h"
#include "engine/platform/DataFolder.h"

MEASURES(puppets) {
    const std::string pictures = DataFolder() + "/pictures";
    Measure("index of all pictures, read in ms", 5, Milliseconds([&] { Sprites::All().Load(pictures); }));
    Measure("figures and moves, read in ms", 15, Milliseconds([&] { Figures::All().Load(pictures); }));

    std::vector<Puppet> team(30);
    const auto& all = Figures::All().Everybody();
    for (size_t i = 0; i < team.size(); ++i) {
        // Takes every second figure, up to index 58, so at least 59 must be loaded.
        team[i].Wear(all[i * 2].name);
        // Ten puppets attack, those at 0, 3, 6 and so on, and twenty run.
        team[i].Play(i % 3 ? "run" : "attack_01", Loop::Yes);
    }
    DrawList list;
    const auto frame = [&] {
        list.Clear({});
        for (Puppet& puppet : team) {
            puppet.Update(1 / 60.f);
            list.BeginRun(Space::World);
            puppet.Draw(list, {});
        }
    };
    for (int i = 0; i < 200; ++i) frame();
    Measure("30 puppets posed and drawn, in ms", 0.3, Milliseconds(frame));
    Measure("memory taken by their frame", 0, double(Allocations(frame)));
    Measure("the same unseen, in ms", 0.01, Milliseconds([&] {
                for (Puppet& puppet : team) puppet.Update(1 / 60.f);
            }));
}
