/*
 * Plays through the showcase scene by script, to see that its pages and dialogs load without
 * template faults and that piled-up rewards appear late and count up.
 */
#include <gtest/gtest.h>

#include "engine/scene/World.h"
#include "engine/templates/Template.h"
#include "engine/view/SceneView.h"
#include "program/Game.h"
#include "program/PlayScript.h"
#include "ui/rewards/OfflineRewardItemList.h"

TEST(Showcase, EveryPageAndDialogLoadsAndDraws) {
    // Earlier tests in the same process may have left faults, so only the growth counts.
    const size_t faults = Template::Faults().size();
    Game game({.firstScene = "scShowcase"});
    game.Advance(0.1);
    for (const char* steps :
         {"press Lists", "press Creatures; wait 1", "press Dialogs", "press ItemInfo; see Item/str_DescDiamond; wait 2",
          "press ItemName; see Fox Hunter; wait 0.5; inspect; press close; wait 0.5",
          "press Number; hold plus 1; press close", "press Confirm; press close", "press Reward; press close",
          "press Defeat; press close", "press Nickname; press input; type ok; press close", "press Page; press back",
          "press Widgets"}) {
        EXPECT_TRUE(PlayScript(steps).Run(game));
        DrawList list;
        SceneView::Draw(list);
        EXPECT_GT(list.QuadCount(), 300u) << steps;
    }
    EXPECT_EQ(Template::Faults().size(), faults);
}

TEST(Showcase, PiledUpRewardsComeLateAndCountUp) {
    Game game({.firstScene = "scShowcase"});
    ASSERT_TRUE(PlayScript("press Dialogs; press Drawer; wait 0.6").Run(game));
    Object& pile = World::FindComponent<OfflineRewardItemList>()->GetObject();
    EXPECT_FALSE(pile.FindInChildren<RewardCell>());
    game.Advance(1.2);
    // A reference to the label's own text, so the last check reads the new value without another
    // search.
    const std::string& amount = pile.Get<RewardRow>().Cell(0)._textAmount->text;
    // Caught in the middle of counting: 475 is half of 950, with wide room for the timing of
    // frames.
    EXPECT_NEAR(std::stoi(amount), 475, 150);
    game.Advance(1.2);
    EXPECT_EQ(amount, "950");
}
