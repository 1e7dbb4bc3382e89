/*
 * Tests a button that shows a price, turns grey when it can't be used and then tells why. The
 * fixture hangs one into the running game and sells something whose cost is staged in a job list.
 * Tests set offers or add money, press or hold the button, and read the notice that appears.
 */
#include "backend/Staging.h"
#include "backend/ZO_PlayerData.h"
#include "engine/templates/Template.h"
#include "engine/view/Canvas.h"
#include "foundation/widgets/LongClickButton.h"
#include "records/tables/Prices.h"
#include "tests/play/NewPlayer.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/widgets/PriceButton.h"

namespace {

// A button in the middle of the fight that sells something for ten essence.
struct PriceButtons : NewPlayer {
    StagingOf<HunterJobs> manager;
    // The base is built before this member, so the game already has a canvas to hang the button
    // on.
    PriceButton& button = Template::Find("Widgets/price")->Make(&Canvas::All().front()->GetObject()).Get<PriceButton>();
    int bought = 0;

    PriceButtons() {
        button.GetObject().name = "Sell";
        button.GetObject().Get<LongClickButton>().interactable = true;
        button.Set({ItemType::WeaponEssence, 10});
        button.buy.Add(&button, [this] {
            // The cost goes into the staged jobs, not into the purse. The button has to count both
            // to know when the money is used up.
            manager.jobInfo.money[ItemType::WeaponEssence] -= 10;
            ++bought;
        });
    }

    std::string Notice() {
        // 0.3 seconds let the notice appear, and the 2 seconds below let it go, so the next call
        // can't read an old one. Without a notice the text is empty.
        game.Advance(0.3);
        const Object* toast = ZO_DialogManager::Instance()->GetDialog("PopupInstanceToast");
        const std::string text = toast ? toast->Get<PopupInstanceToast>()._textContents->text : "";
        game.Advance(2);
        return text;
    }
};

TEST_F(PriceButtons, SayWhyTheyAreGreyed) {
    // A reason greys even a price of 0. Five gold don't pay a price of five, since some gold must
    // stay.
    const std::pair<PriceButton::Offer, const char*> cases[] = {
        {{ItemType::WeaponEssence, 10}, "Not enough weapon essence  ·  Source: Breaking down spare copies"},
        {{ItemType::Gold, data_PriceInfo::kNotForSale}, "This is the highest level."},
        {{ItemType::Diamond, 0, "Locked"}, "Locked"},
        {{.item = ItemType::Gold, .price = 5, .balance = 5}, "Not enough gold  ·  Source: Stages"},
    };
    for (const auto& [offer, why] : cases) {
        button.Set(offer);
        EXPECT_TRUE(button.IsGrey()) << why;
        Do("press Sell");
        EXPECT_EQ(Notice(), why);
    }
    EXPECT_EQ(bought, 0);
}

TEST_F(PriceButtons, WakeWithTheMoneyAndRepeatUntilItIsStaged) {
    ZO_PlayerData::AddMoney("WES", 30);
    game.Advance(0.1);
    EXPECT_FALSE(button.IsGrey());

    Do("hold Sell 2");
    // 30 essence at 10 each end the repeating after three, though the finger stays down.
    EXPECT_EQ(bought, 3);
    EXPECT_TRUE(button.IsGrey());
    EXPECT_EQ(Notice(), "") << "letting go is no tap";
    EXPECT_EQ(button.GetObject().Get<Image>().sprite.Name(), "button_gold");
    // Still 30, as the three purchases are staged and not yet taken from the purse.
    EXPECT_EQ(Purse::Owned(ItemType::WeaponEssence), 30);
}

}  // namespace
