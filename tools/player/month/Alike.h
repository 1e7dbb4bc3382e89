#pragma once
#include <functional>
#include <list>

#include "tools/player/Mean.h"
#include "tools/player/month/Twin.h"

class Player;

// Twins with the same change, and each with other luck: luck alone is worth hundreds of stages, so one says little.
// Late in the month, when what is compared lies further apart, six are enough.
class Alike {
public:
    static constexpr int kLucks = 16, kLucksAllMonth = 6;
    static constexpr int kSoon = 10;  // the day on which the rest of them end

    explicit Alike(const std::function<void()>& change, int lucks = kLucks, int first = 0);

    bool HaveBegun() const { return _twins.front().HasBegun(); }
    Mean After(int day) const;                             // their stages
    static Mean Unchanged(const Player& player, int day);  // the account itself, and others of the kind

private:
    std::list<Twin> _twins;
};
