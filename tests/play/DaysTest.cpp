#include "NewPlayer.h"
#include "battle/stage/GamePlayController.h"
#include "engine/scene/World.h"
#include "foundation/app/GameController.h"
#include "gamedata/ServerClock.h"
#include "ui/CanvasController.h"

namespace {

struct Days : NewPlayer {
    std::map<GameplayEventType, int> heard;

    Days() {
        game.GetPlatform().SetStep(2);
        const auto hear = [this](GameplayEventType type, int, int) { ++heard[type]; };
        GamePlayController::OnGameplayEvent.AddStatic(this, hear);
        CanvasController::OnGameplayEvent.AddStatic(this, hear);
    }
    ~Days() override {
        GamePlayController::OnGameplayEvent.RemoveStatic(this);
        CanvasController::OnGameplayEvent.RemoveStatic(this);
    }
};

}  // namespace

TEST_F(Days, ThreeOfThemWithPauses) {
    const int first = ServerClock::Today().dayOfYear;
    for (int hour = 0; hour < 3 * 24; ++hour) {
        if (hour % 24 < 8)
            game.Leave(3600);
        else
            game.Advance(3600);
    }
    EXPECT_EQ(ServerClock::Today().dayOfYear - first, 3);
    EXPECT_EQ(heard[GameplayEventType::CheckNewDayEvent], 3);
    EXPECT_EQ(heard[GameplayEventType::HandleMegaPhone], 1 + 3 * 16);  // at the start, then every hour of play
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
