/*
 * Plays the battle pass and the month's attendance pass: what each track pays, when, and that it
 * pays once. PassHolder adds the steps for buying and collecting to a Customer, and Attendee adds
 * the way to the attendance page. Tests note the diamonds before a claim and compare them
 * afterwards, often again after a restart to see what was saved. Some delay or cut the network, or
 * move the clock, between claim and answer.
 */
#include "Customer.h"
#include "backend/Staging.h"
#include "events/daily/AttendPass.h"
#include "events/schedule/ZO_EventManager.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "records/saved/TeamLevel.h"
#include "shop/passes/AttendPassMonth.h"
#include "shop/passes/PopupBattlePass.h"

namespace {

struct PassHolder : Customer {
    static double Diamonds() { return Staging::Balance(ItemType::Diamond); }
    // Needs the open page of a pass whose gold track isn't bought yet, for the button is gone
    // afterwards.
    void BuyGoldPass() {
        Do("press ButtonGoldPass; press acceptButton; see Notice/str_SingleBuyItem; press acceptButton");
        Do("absent ButtonGoldPass");
    }
    // Fails if nothing is due, as it expects the reward's popup. CollectNothing is for that case
    // and names the notice that should come instead.
    void CollectAll() { Do("press ButtonReceiveAll; expect PopupRewardItem; wait 0.5; back; wait 0.5"); }
    void CollectNothing(const std::string& why) { Do("press ButtonReceiveAll; see " + why + "; wait 2"); }
};

// Stands in for the event hub and its manager: makes the month's record, and shows the page as the hub does.
struct Attendee : PassHolder {
    Attendee() { Restart(4 * 24 * 3600); }  // the fifth of June
    void ShowPage() {
        // The optional steps clear away dialogs that may or may not be open after a restart.
        Do("maybe press PopupOfflineReward/close; maybe press denyButton; wait 1; "
           "maybe press PopupEvent/back; press attendPass; expect PageAttendPass; wait 1");
    }
    // Adds up the diamonds of all days up to and including this one. Other rewards are left out,
    // since Diamonds doesn't see them either.
    static int DiamondsUpTo(int day, EventSub track) {
        int sum = 0;
        for (const data_EventRewardInfo* row : AttendPassMonth::TrackOf(track))
            if (row->condition <= day && row->rewardType == ItemType::Diamond) sum += row->amount;
        return sum;
    }
};

}  // namespace

TEST_F(PassHolder, TheBattlePassPaysEachTrackOnce) {
    Do("console SetStageClear 250; wait 1");
    const double diamonds = Diamonds(), tickets = Money("MG");
    Restart();
    // A tier that isn't reached and a gold gift without the gold pass must both pay nothing.
    Do("expect battlePass/dot; press battlePass; press tier3/free; press tier1/gold; wait 2; absent PopupRewardItem");
    CollectAll();
    EXPECT_EQ(Diamonds(), diamonds + 30) << "shown at once";
    BuyGoldPass();
    CollectAll();
    Do("press back; wait 1");

    Restart();
    // 30 come from the free track and 120 more once gold is bought. Pressing the button twice in
    // between must not add to that.
    EXPECT_EQ(Diamonds(), diamonds + 150);
    EXPECT_EQ(Money("MG"), tickets + 20);
    Do("press battlePass");
    CollectNothing("Popup/str_AchieveEventNoReward");
    Do("press tier1/gold; see Notice/str_isReceivedItem");
}

TEST_F(PassHolder, NobodyIsToldToGoOnAtTheEndOfAPass) {
    Do("console SetStageClear 8000; wait 1; press battlePass");
    CollectAll();
    // With all tiers reached and the free ones taken, gold is what is left to offer; after buying
    // it, the answer is that everything has been received.
    CollectNothing("Notice/str_NotBuyBattlePass");
    BuyGoldPass();
    CollectAll();
    CollectNothing("Popup/str_AchieveEventAllRecieve");
}

// Levels are earned in the fight; a claim must not reach the backend ahead of the level that it was made for.
TEST_F(PassHolder, AnotherDeviceHasReachedWhatIsClaimed) {
    // Set in memory, so the level still has to reach the backend together with the claims that
    // rest on it.
    ZO_PlayerData::gamePlayData.exp = TeamLevel::TotalExpFor(30);
    Do("press battlePass; press bd_bp_03");
    BuyGoldPass();
    CollectAll();
    Do("press back; wait 3; device second; wait 4; press Start; press Rowan; press GoOnHere; within 30 expect "
       "BattleHUD");
    // One bit for each tier claimed: the first three give 0b111.
    EXPECT_EQ(ZO_PlayerData::battlePassData.Find("bd_bp_03")->rewardGold, 0b111);
    EXPECT_GE(ZO_PlayerData::gamePlayData.GetTeamLevel(), 30);
    EXPECT_TRUE(ZO_PlayerData::GetSubscribe("bd_bp_03"));
}

TEST_F(PassHolder, ALateAnswerNeitherDoublesNorWipesClaims) {
    Do("console SetStageClear 550; wait 1");
    const double diamonds = Diamonds();
    // With answers six seconds late, the second claim is made while the first is still on its way.
    // The first answer must not undo the 100 diamonds of tier 5, and 30 + 100 = 130 must be in the
    // wallet once both are in.
    Network().delay = 6;
    Do("press battlePass; press tier1/free; expect PopupRewardItem; wait 0.5; back; press back; wait 0.5");
    EXPECT_EQ(Diamonds(), diamonds + 30);
    Do("expect battlePass/dot; press battlePass; press tier5/free; wait 14; press back; wait 14");
    EXPECT_EQ(ZO_PlayerData::GetWalletForReadOnly().GetWalletMoney("DA"), diamonds + 130);
}

TEST_F(PassHolder, ClaimsOfAnEndedLoginAreDropped) {
    Do("console SetStageClear 100; wait 1");
    const double diamonds = Diamonds();
    Do("press battlePass");
    CollectAll();
    // Puts the login into the state of having been taken over before the page closes; what was
    // shown as collected has to be taken back.
    ZO_PlayerData::loginTrackerState = LoginTrackerState::MultiLogin;
    Do("press back; wait 0.2");
    EXPECT_EQ(Diamonds(), diamonds);
    EXPECT_EQ(ZO_PlayerData::battlePassData.Find("bd_bp_01")->rewardFree, 0);
    // The line break belongs to the comparison: without it a label that ends in 11400 would pass
    // too.
    EXPECT_TRUE(PopupBattlePass::LabelOf(*data_BattlePassInfo::Find("bd_bp_01", 13)).ends_with("\n1400"));
    EXPECT_TRUE(PopupBattlePass::LabelOf(*data_BattlePassInfo::Find("bd_bp_01", 9)).ends_with("\n300"));
}

TEST_F(Attendee, TheGoldDaysGoneByArePaidOnceThePassIsBought) {
    ShowPage();
    const double diamonds = Diamonds();
    // On the fifth, day 6 is still to come and can't be taken.
    Do("see Popup/str_TribeTowerInitTime 25 11; press tier6/free; see Notice/str_NotReceiveItem; wait 2");
    Do("press tier2/free; see Notice/str_ReceiveReward; press acceptButton; expect PopupRewardItem; wait 0.5; back");
    // Pressing day 2 pays all free days up to today and not just that one.
    EXPECT_EQ(Diamonds(), diamonds + DiamondsUpTo(5, EventSub::Free));
    EXPECT_EQ(AttendPassMonth::FindRecord()->mainCount, 0);
    CollectNothing("Notice/str_NotBuyBattlePass");
    Do("inspect");
    BuyGoldPass();
    CollectAll();

    Restart();
    EXPECT_EQ(Diamonds(), diamonds + DiamondsUpTo(5, EventSub::Free) + DiamondsUpTo(5, EventSub::Gold));
    ShowPage();
    CollectNothing("Popup/str_AchieveEventNoReward");
    // June has 30 days, so there is no tier for a 31st.
    Do("scroll end; expect tier30; absent tier31");
}

TEST_F(Attendee, AGoldDayIsPaidThoughAClockThatWasAheadHasTakenItsFreeGift) {
    Do("clock 172800; within 30 expect BattleHUD; wait 8");  // the seventh
    ShowPage();
    CollectAll();
    // Back to the fifth, with the free gifts up to the seventh already taken.
    Do("clock -172800; within 30 expect BattleHUD; wait 8");
    ShowPage();
    BuyGoldPass();
    const double diamonds = Diamonds();
    CollectAll();
    Restart(2 * 24 * 3600);
    ShowPage();
    CollectAll();
    // Gold is paid up to the fifth at first and for the last two days after the restart. No free
    // diamonds are added, as they were taken while the clock was ahead.
    EXPECT_EQ(Diamonds(), diamonds + DiamondsUpTo(7, EventSub::Gold));
}

TEST_F(Attendee, NothingIsShownThatIsNotGiven) {
    ShowPage();
    Network().reachable = false;
    Do("press ButtonReceiveAll; see Notice/str_UnknownLoginTracker; absent PopupRewardItem");
    EXPECT_EQ(AttendPassMonth::FindRecord()->subCount, 0);
    // The cover that blocks input during a request must be gone after a failure as well.
    EXPECT_FALSE(CanvasController::IsCovered());
}

TEST_F(Attendee, EachMonthHasARecord) {
    ServerClock::Set(*FromIsoText("2026-12-17T08:00:00Z"));
    // The number is the first of December 2026 at midnight, in ticks of 100 nanoseconds since the
    // year 1. So each day of a month leads to the same key, and the next month to a new one.
    EXPECT_EQ(ZO_EventManager::KeyOfRecord("AttendPassEvent"), "AttendPassEvent_639316800000000000");
}
