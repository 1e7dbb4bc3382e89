// Whoever is stronger than the stage goes from boss to boss instead of fighting the nine between them.
#include "battle/stage/BossChallenge.h"
#include "engine/scene/World.h"
#include "gamedata/ZO_GamePlay.h"
#include "tools/player/Habit.h"
#include "tools/player/Player.h"
#include "tools/player/growth/Team.h"

namespace {

// What the bosses pay is the waves' pay.
const Habit kChallengesBosses("waves", Habit::Leave, 0, [](Player& player) {
    constexpr double kBetweenGrowing = 3 * kMinute, kToGrowStronger = 5 * kMinute;
    static int lostAt = 0;
    static double daresAt = 0;
    for (const double end = player.Elapsed() + kBetweenGrowing; player.Elapsed() < end;) {
        auto* button = World::FindComponent<BossChallenge>();
        const int stage = ZO_GamePlay::curStageId();
        if (!button || !button->isOn() || (stage <= lostAt && player.Elapsed() < daresAt)) return;
        Team::MeetEnemiesOf(player, stage);
        player.GoOn();
        button->OnCliackChallangeStage();
        const int boss = ZO_GamePlay::challengeStage;
        const bool isOver = player.Await([] { return ZO_GamePlay::challengeStage == 0; }, 3 * kMinute);
        player.Wait(2);  // the next stage begins
        if (!isOver || ZO_GamePlay::curStageId() <= boss) {
            lostAt = boss;
            daresAt = player.Elapsed() + kToGrowStronger;
            return;
        }
    }
});

}  // namespace
