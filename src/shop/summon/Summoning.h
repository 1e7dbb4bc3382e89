#pragma once
#include "shop/summon/GachaKind.h"

// A summon from the draw to all that it brings: the ids, the level's mail, missions and milestones. None of it needs a
// screen, so an answer that comes after the screen has closed loses nothing.
class Summoning {
public:
    struct Result {
        std::vector<int> ids;  // none: it has failed, and nothing was charged
        int rewardCoin = 0;
        int rewardedLevel = 0;  // the new level, when it has one that is rewarded
    };
    using OnResult = std::function<void(const Result&)>;
    // `done` runs once; inside this call when there is nothing to draw from, or another draw waits.
    static void Draw(const data_GachaShopInfo& row, OnResult done);
    // For the answer to a draw: the next one's gift and advert depend on it.
    static bool IsWaiting() { return !_waiting.expired(); }

    static bool CanPay(const data_GachaShopInfo& row);
    // Puts a player who draws very many monsters in a day on the list of those who do.
    static void ReportDrawsOfToday();

private:
    // The gift of the level that so many more draws reach; none when it is no new one, or has no gift.
    static const data_GachaLevelRewardInfo* FindLevelUpReward(GachaCategory category, int draws);
    static void CountDraws(GachaCategory category, int count);
    static void TellOfDraws(GachaCategory category, int count, int rewardedLevel);
    static void CheckAnalystics(int addCount);

    static inline std::weak_ptr<OnResult> _waiting;
};
