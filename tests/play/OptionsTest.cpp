/*
 * Plays the options page in the whole game without a window: switches, saving by hand, language,
 * name, links, and linking or deleting an account. Most tests open the page through Open, press
 * their way on, and then look at the device's options, the player's data or the backend's answers.
 * The line is cut or slowed in the middle of a request to see that neither money nor settings are
 * changed by half. Where a deletion should end the game, the test counts frames until it does, and
 * then restarts with the clock moved on.
 */
#include "NewPlayer.h"
#include "backend/AuthController.h"
#include "backend/ZO_PlayerData.h"
#include "battle/scenery/effects/DamageText.h"
#include "community/chat/ChatManager.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameController.h"
#include "gamedata/ZO_GameData.h"
#include "records/tables/GameData.h"
#include "services/Services.h"
#include "settings/options/PopupOption.h"

namespace {

// Like NewPlayer in how it runs steps, but it logs in as a guest.
struct Options : testing::Test {
    Game game;

    Options() { Do("guest Rowan"); }
    void Do(const std::string& steps, std::source_location from = std::source_location::current()) {
        PlaySteps(game, steps, from);
    }
    // Waits for the fight first, so it also works right after a restart or a reload. The popup is
    // opened directly, and the first press picks the tab or switch the test is about.
    void Open(const std::string& first) {
        Do("expect BattleHUD; wait 3");
        PopupOption::Open();
        Do("wait 0.5; press " + first);
    }
    // Stops at the last question: the caller presses the confirmation itself, because what follows
    // differs from test to test.
    void AskForDeletion() { Do("press delete; press inputFieldAgree; type delete my account; key enter"); }
    // Whether the game ends by itself within that time.
    bool Quits(double seconds) {
        // Counts 60 frames to a second, so 12 seconds are up to 720 frames. Frame returns false
        // once the game has ended.
        for (int frame = 0; frame < seconds * 60; ++frame)
            if (!game.Frame()) return true;
        return false;
    }
    bool ShowsDamageNumbers() {
        // Looks for up to 600 frames, ten seconds at 60 a second, as it depends on the fight when
        // the next hit lands.
        for (int frame = 0; frame < 600 && game.Frame(); ++frame)
            if (World::FindComponent<DamageText>()) return true;
        return false;
    }
    static const SystemOption& Device() { return GameController::Instance().systemOption; }
};

TEST_F(Options, EveryChoiceSurvivesARestart) {
    Open("toggleGameSetting");
    Do("press toggleDisplayShake; press toggleVisibleDamage; press toggleVisibleEffect; press toggleTouchEffect");
    // A press on a slider lands in its middle, which is where the 0.5 below comes from; the
    // tolerance allows for the handle's size and rounding.
    Do("press frame; press sliderMusic/slider; press sliderSfx/slider");
    Do("press toggleEtc; press togglePushAlarm; see Notice/str_NoPushHere");
    Do("restart; wait 15");

    // All four start switched on, so one press each must leave them off after the restart.
    EXPECT_FALSE(Device().showsDisplayShake || Device().showsDamage || Device().showsEffects ||
                 Device().showsTouchEffect);
    EXPECT_NEAR(SystemOption::GetMusicVolue(), 0.5, 0.02);
    EXPECT_NEAR(SystemOption::GetSoundVolue(), 0.5, 0.02);
    Open("toggleGameSetting");
    // No switch may read as on, and the frame choice still shows 30. Pressing it once more brings
    // it back to its first setting, stored as 0.
    Do("see 30; see 50%; unseen Popup/str_On; press frame");
    EXPECT_EQ(Device().frame, 0);
}

TEST_F(Options, TheRunningFightFollowsWhenThePageCloses) {
    Open("toggleVisibleDamage");
    // The two seconds let numbers that are already in the air fade before the test looks for new
    // ones.
    Do("back; wait 2");
    EXPECT_FALSE(ShowsDamageNumbers());
    Open("toggleVisibleDamage");
    Do("back");
    EXPECT_TRUE(ShowsDamageNumbers());
}

TEST_F(Options, SavingByHandRestsForFiveMinutes) {
    Open("save");
    Do("see Notice/str_SaveDataDone; wait 2");
    // The version grows with a save, so it tells whether the next press has really saved or just
    // shown a notice.
    const uint64_t saved = ZO_PlayerData::hunterData.ver;
    Do("press save; see Notice/str_NextSaveTime");
    EXPECT_EQ(ZO_PlayerData::hunterData.ver, saved);
    // Moves the clock on by the five minutes instead of playing them.
    Do("console AddMin 5; wait 2; press save; see Notice/str_SaveDataDone");
    EXPECT_GT(ZO_PlayerData::hunterData.ver, saved);
}

TEST_F(Options, EachLanguageReloadsTheGameInIt) {
    const auto& languages = Tables().languageCodeInfoList;
    // The test comes before the decrement, so an unsigned index ends at 0 without wrapping: three
    // languages are visited as 2, 1, 0.
    for (size_t i = languages.size(); i-- > 0;) {
        Open("toggleEtc");
        Do("inspect; press \"" + languages[i].nativeName + "\"; press buttonChangeLangue; press acceptButton");
        Do("absent PopupOption");
        EXPECT_EQ(Localisation::Language(), languages[i].name);
        EXPECT_EQ(Device().selectedLanguage, languages[i].name);
        Do("wait 2");
        // The chat has to move along to the channel of the new language, which takes a moment
        // after the reload.
        EXPECT_EQ(GameController::Instance().chatManager->Channel(), languages[i].chatChannel_02);
    }
}

TEST_F(Options, TheLanguageStaysWhenTheProfileCannotBeTold) {
    Open("toggleEtc");
    Do("press \"Deutsch\"; press buttonChangeLangue; wait 0.5");
    // Cut between the question and its acceptance, so it is the request itself that fails. Twelve
    // seconds later the language must still be the old one.
    Services::Get().network.reachable = false;
    Do("press acceptButton; wait 12");
    EXPECT_EQ(Localisation::Language(), "English");
}

TEST_F(Options, WhileTheLineIsDeadASecondNameIsNeitherSentNorPaid) {
    const double price = Tables().constData.CHANGE_NICKNAME_PRICE;
    // Enough for three names, so an empty purse can't be what prevents a second payment.
    ZO_PlayerData::AddWalletMoney("DA", 3 * price);
    Open("toggleAccount");
    const double diamonds = Purse::Owned(ItemType::Diamond);
    Do("press rename; press inputFieldNickName; type Hazel; press BuyName; see Hazel; network off; press acceptButton; "
       "wait 15");
    // Changing the name while the first request is pending must lead to a wait notice and not to a
    // second question about the price. Once the line is back, the first request is finished: the
    // name is Hazel, and one price is gone.
    Do("key backspace; press BuyName; see Label/str_Wait; absent PopupToast; network good; within 40 absent BuyName");
    EXPECT_EQ(ZO_PlayerData::displayName, "Hazel");
    EXPECT_EQ(Purse::Owned(ItemType::Diamond), diamonds - price);
}

TEST_F(Options, EnterAsksForTheNewNamesPriceHoweverOftenItIsHit) {
    ZO_PlayerData::AddWalletMoney("DA", Tables().constData.CHANGE_NICKNAME_PRICE);
    Open("toggleAccount");
    const double diamonds = Purse::Owned(ItemType::Diamond);
    Do("press rename; press inputFieldNickName; type Hazel");
    // Six hits, 0.2 seconds apart. The first asks for the price, and the others must not accept it
    // unread; the Enter after two more seconds does.
    for (int hit = 0; hit < 6; ++hit) {
        game.GetPlatform().Press(Key::Enter);
        game.Advance(0.2);
    }
    Do("wait 2; expect PopupToast");
    EXPECT_EQ(Purse::Owned(ItemType::Diamond), diamonds);
    Do("key enter; within 10 absent BuyName");
    EXPECT_EQ(ZO_PlayerData::displayName, "Hazel");
}

TEST_F(Options, OnlyAddressesThatLeadSomewhereAreOpened) {
    Open("toggleEtc");
    Do("press questions; see Notice/str_NotYet");
    EXPECT_EQ(game.GetPlatform().LastLink(), "");
    // Filled in while the page is open, so the address has to be read at the press and not when
    // the page was built.
    ZO_GameData::GameContents.link_QNA_ENG = "https://help.test/wildpact.example";
    Do("press questions");
    EXPECT_EQ(game.GetPlatform().LastLink(), ZO_GameData::GameContents.link_QNA_ENG);
}

TEST_F(Options, AGuestLinksCopiesTheIdAndIsDeletedForGood) {
    const std::string player = ZO_PlayerData::playerId;
    Open("toggleAccount");
    // The id that a guest logs in with must not appear on the page; what the copy button hands out
    // is the player's id.
    Do("unseen " + AuthController::CustomId());
    Do("network slow; press buttonLink; within 20 see Etc/str_SigninWithGoogle; network good; wait 2; press copy");
    EXPECT_EQ(AuthController::GetStoredLogin(), AuthController::LoginType::Google);
    EXPECT_EQ(game.GetPlatform().Clipboard(), player);

    AskForDeletion();
    // Run by itself and not through Do, as the game is meant to end after this press.
    PlayScript("press PopupDeleteAccountConfirm/button").Run(game);
    EXPECT_TRUE(Quits(1));
    // 2,500,000 seconds are just under 29 days, and the deletion can still be cancelled. The
    // 100,000 after them make it a little over 30 days, and whoever declines to cancel then is
    // deleted.
    Do("restart 2500000; within 20 see Notice/str_DeleteAccount_Cancel");
    Do("restart 100000; within 20 press denyButton; within 20 see Notice/str_DeleteAccount_Confirm; wait 8");
    Do("guest Hazel; expect BattleHUD");
    EXPECT_NE(ZO_PlayerData::playerId, player);
}

TEST_F(Options, WithdrawnConsentDeletesAfterAWeek) {
    Open("toggleAccount");
    // The sentence to type depends on the language, so it is taken from the texts.
    Do("press withdraw; press inputFieldAgree; type " + Localisation::Translate("Notice/str_DeleteAccountTyping_GDPR"));
    PlayScript("key enter; press PopupDeleteAccountConfirm/button").Run(game);
    EXPECT_TRUE(Quits(1));
    // 600,000 seconds are just short of a week, which has 604,800; 10,000 more go past it.
    Do("restart 600000; within 20 see will be deleted soon");
    Do("restart 10000; within 20 press acceptButton; within 20 see Notice/str_DeleteAccount_Confirm");
}

TEST_F(Options, AGamesAccountOfSomebodyElseIsNotLinked) {
    Open("toggleAccount");
    Do("press buttonLink; see Etc/str_SigninWithGoogle; wait 2");
    // Makes a second guest at the backend and stores that login on the device, so the restart
    // comes up as somebody else. The Google account linked above then already belongs to the first
    // player.
    Services::Get().backend->Login(Credential::CustomId("another guest"), true, {}, {});
    AuthController::SetCustomId("another guest");
    AuthController::SetStoredLogin(AuthController::LoginType::Custom);
    Do("wait 1; restart; repeat 5 press Skip; wait 2; type Hazel; "
       "press TakeName; press acceptButton");
    Open("toggleAccount");
    Do("press buttonLink; see Notice/str_AlreadyLinked; absent PopupOption");
    EXPECT_NE(AuthController::GetStoredLogin(), AuthController::LoginType::Google);
}

TEST_F(Options, ADeletionThatDoesNotArriveIsTakenBack) {
    Open("toggleAccount");
    AskForDeletion();
    // Cut before the confirmation, so the request can't arrive and the game has to stay open.
    Services::Get().network.reachable = false;
    Do("press PopupDeleteAccountConfirm/button");
    EXPECT_FALSE(Quits(12));
    Do("maybe press acceptButton");
    Services::Get().network.reachable = true;
    // The wait gives the game time to reconnect, and the new experience gives it something to
    // save. Had the request been kept, it would come back with the restart.
    Do("wait 25; console ChangeExp 77; restart; wait 15; expect BattleHUD");
    EXPECT_EQ(ZO_PlayerData::gamePlayData.deleteAccountData.requestDate, 0);
}

TEST_F(Options, TheRatingIsAskedForAfterStage110) {
    // Two minutes of fighting must not bring up the question by themselves; it comes when another
    // screen is opened and closed.
    Do("wait 2; console hlevel 300; console SetStageClear 109; console GoStage 109; wait 120; absent PopupRateUs");
    Do("press Mission; back; within 4 expect PopupRateUs; press later");
    // Putting it off must not count as having answered.
    EXPECT_FALSE(SystemOption::GetRateUs());
}

}  // namespace
