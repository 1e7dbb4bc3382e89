#include "NewPlayer.h"
#include "community/chat/ChatManager.h"
#include "engine/scene/World.h"
#include "foundation/app/GameController.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"

// What a player is reading stays open, and what they are told is so.
struct Undisturbed : NewPlayer {
    Undisturbed() { Do("console Tutorial 1000; wait 8"); }
};

TEST_F(Undisturbed, NoNewSceneClosesAPage) {
    Do("console hlevel 3400; console GoStage 99; console SetStageClear 99; wait 2");
    Do("press Map; expect PopupWorldMap; wait 60; expect PopupWorldMap");
    EXPECT_GT(ZO_GamePlay::curStageId(), 100);

    // A team that repeats a stage comes just as far.
    Do("back; console AllMonster 2500 5; console GoStage 150; console SetStageClear 150; wait 4; press toggleRepeat");
    Do("wait 1440; press MenuHunter; press Menu_Weapon; wait 170; expect PopupWeaponList");
}

TEST_F(Undisturbed, TheBackKeyLeavesTheChoiceOfAPlaceFirst) {
    Do("console SetStageClear 2801; console ChangePetLevel 12001 5; wait 3; press MenuMonster; press Menu_Pet; wait 1");
    Do("press ButtonFormation; wait 0.5; back; wait 0.5; expect PopupPetDragonSkillList; back; wait 0.5");
    Do("absent PopupPetDragonSkillList");
}

TEST_F(Undisturbed, ADefeatIsToldAsItWas) {
    Do("console HunterAttack 1; console HunterDefense 3000; console HunterHp 3000; console AllMonster 1 0");
    Do("console GoStage 300; within 90 see Popup/str_TimeRanOut; press tryAgain; wait 1");
    Do("press Mission; wait 70; expect PopupMissionList; back; within 5 see Popup/str_TimeRanOut");
}

TEST_F(Undisturbed, TheChatComesBackAndLosesNoLine) {
    Do("restart 60; within 30 expect BattleHUD; network off; wait 8; press Chat; maybe press acceptButton");
    Do("see Label/str_ChatUnreached; press ChatInput; type hello camp; key enter; see Notice/str_ChatNotSent");
    Do("network good; wait 8; key enter; wait 2; see hello camp");
    ChatManager& chat = *GameController::Instance().chatManager;
    EXPECT_TRUE(chat.IsConnected());
    EXPECT_EQ(chat.chatBox->inputField->text, "");

    Do("network off; press ChatInput; type wait for me; key enter; see Notice/str_ChatNotSent; network good");
    Do("type , please");
    EXPECT_EQ(chat.chatBox->inputField->text, "wait for me, please");
}

TEST_F(Undisturbed, NewsSayWhenTheChatBeginsToAnswer) {
    Do("console CallMega; see News/str_SayThem; unseen News/str_AfterGuide");
    Do("console Tutorial 1; wait 30; console CallMega; see News/str_AfterGuide");
}

TEST_F(Undisturbed, TheMonthsCalendarTurnsAtMidnight) {
    ServerClock::Set(*FromIsoText("2026-06-30T23:58:00Z") + kTicksPerSecond / 3);  // no clock is set to a whole second
    Do("wait 5; maybe press PopupToast/acceptButton; press attendPass; expect PageAttendPass; wait 90");
    Do("expect PageAttendPass; wait 35; see Notice/str_NoticeResetTime");
}

TEST_F(Undisturbed, AnAccountMadeInWinterEatsBySummerTime) {
    const struct {
        const char* moment;
        int offset, hour;  // of the account; on the wall
    } cases[] = {{"2026-01-15T08:00:00Z", 1, 9},
                 {"2026-07-15T08:00:00Z", 1, 10},
                 {"2026-01-15T08:00:00Z", 2, 9},
                 {"2026-07-15T08:00:00Z", 2, 10},
                 {"2026-07-15T08:00:00Z", 9, 17}};
    setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
    tzset();
    for (const auto& c : cases) {
        ServerClock::Set(*FromIsoText(c.moment));
        ZO_PlayerData::gamePlayData.tOffset = c.offset;
        EXPECT_EQ(ServerClock::LocalDateTime().hour, c.hour) << c.moment << ' ' << c.offset;
    }
    unsetenv("TZ");
    tzset();
}

TEST_F(Undisturbed, WhatHasNoAnswerIsNeitherForgottenNorPretended) {
    Do("console AddWalletMoney GC 5000; console SetStageClear 2900; console ChangeExp 90000; wait 4");
    Do("press More; press Artifact; network off; press ButtonSearch; repeat 8 press minus; press ButtonAccept; wait "
       "12; back; wait 1");
    Do("press Artifact; wait 1; press ButtonSearch; see Notice/str_StillDigging; wait 3");
    Do("back; press MenuMonster; press Menu_Lab; press Node101/ButtonUpgrade; see "
       "Notice/str_InternetDisconntedContents");
    Do("press acceptButton; back; network good; within 60 expect PopupArtifactResult");
}
