#include "NewPlayer.h"
#include "battle/stage/GamePlayController.h"
#include "engine/scene/World.h"
#include "foundation/app/GameController.h"
#include "gamedata/ServerClock.h"
#include "tests/game/HubEvents.h"
#include "ui/CanvasController.h"

namespace {

struct Days : NewPlayer {
    Days() { game.GetPlatform().SetStep(2); }
};

}  // namespace

TEST_F(Days, ThreeOfThemWithPauses) {
    HubEvents<GamePlayController> story;
    HubEvents<CanvasController> canvas;
    const int first = ServerClock::Today().dayOfYear;
    for (int hour = 0; hour < 3 * 24; ++hour) {
        if (hour % 24 < 8)
            game.Leave(3600);
        else
            game.Advance(3600);
    }
    EXPECT_EQ(ServerClock::Today().dayOfYear - first, 3);
    EXPECT_EQ(story[GameplayEventType::CheckNewDayEvent], 3);
    EXPECT_EQ(canvas[GameplayEventType::HandleMegaPhone], 1 + 3 * 16);  // at the start, then every hour of play
}

TEST_F(Days, OnlyTimeAwayFromAFightIsRewarded) {
    game.GetPlatform().SetStep(0.1);
    const auto isRewarded = [this](double seconds) {
        game.Leave(seconds);
        game.Advance(5);
        return World::Find("PopupOfflineReward") != nullptr;
    };
    EXPECT_FALSE(isRewarded(9 * 60));
    EXPECT_TRUE(isRewarded(11 * 60));
    Do("back; wait 1");
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scEmpty, 0);
    game.Advance(1);
    EXPECT_FALSE(isRewarded(4 * 3600));
}
