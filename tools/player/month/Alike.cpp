/*
 * Runs groups of twins that differ only in luck, and averages the stages they reach.
 */
#include "tools/player/month/Alike.h"

#include "tools/player/Player.h"

static const Alike kOthers([] {}, Alike::kLucks, 1);  // beside the account itself

Alike::Alike(const std::function<void()>& change, int lucks, int first) {
    // By default, lucks 0 to 5 last all month and 6 to 15 end on day 10.
    for (int luck = first; luck < lucks; ++luck)
        _twins.emplace_back(change, luck, luck < kLucksAllMonth ? Twin::kAllDays : kSoon);
}

Mean Alike::After(int day) const {
    Mean mean;
    for (const Twin& twin : _twins)
        if (twin.LivesUntil(day)) mean.Add(twin.StageAfter(day));
    return mean;
}

Mean Alike::Unchanged(const Player& player, int day) {
    Mean mean = kOthers.After(day);
    mean.Add(player.progress.StageAfter(day));
    return mean;
}
