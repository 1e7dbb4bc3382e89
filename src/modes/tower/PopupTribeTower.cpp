/*
 * Runs the dialog before a climb: a page for the level and the floors, a page for the party, and
 * the questions that lead into the battle scene. Both pages edit the tower's record in place and
 * report it through a callback that sets needUpdate; the record is saved when the dialog closes.
 * UpdateData serves the first showing as well as a change of week, and starts a due season before
 * a page reads the record.
 */
#include "modes/tower/PopupTribeTower.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "modes/tower/Tower.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"

void PopupTribeTower::Open() {
    Screens::Open<PopupTribeTower>({}, [](PopupTribeTower& closed) {
        if (closed.needUpdate) ZO_PlayerData::UpdateTribeTowerData();
        GuideMissionHub::RaiseGameplayEvent(GameplayEventType::DoneTribeTower);
    });
}

void PopupTribeTower::OnShow() {
    pageTitle->AddCloseEvent([this] { Close(); });
    // The pages call these without a check, and an empty std::function throws when called, so they
    // are set before UpdateData shows anything.
    tribeTowerSelectDifficulty->onClickGoPartyCallback = [this] { OnClickGoParty(); };
    tribeTowerSelectDifficulty->onSwept = [this] { SetTicketAmount(); };
    tribeTowerSelectDifficulty->onNeedUpdateCallback =
        tribeTowerParty->onNeedUpdateCallback = [this] { needUpdate = true; };
    UpdateData();
    IERestTimer();
}

void PopupTribeTower::UpdateData() {
    // The reset has to come first, since Init below takes the level and the floor from the record.
    if (Tower::StartSeasonIfDue()) needUpdate = true;
    SetTicketAmount();
    // A player who was on the party page when the week changed is led back to the levels.
    OnClickGoSelectDifficulty();
    if (const data_TribeTowerInfo* tower = Tower::OfThisWeek()) tribeTowerSelectDifficulty->Init(*tower);
}

void PopupTribeTower::SetTicketAmount() { textTicket->text = Number(Tower::Tickets()); }

Routine PopupTribeTower::IERestTimer() {
    for (;;) {
        // Written before each wait, so that the first second does not pass without a time.
        tribeTowerSelectDifficulty->ShowTimeLeft();
        co_await RealSeconds(1);
    }
}

void PopupTribeTower::OnTurn(Turn) {
    if (!Tower::IsSeasonOver()) return;
    PopupInstanceToast::Show("Notice/str_TribeTowerInit");
    UpdateData();
}

void PopupTribeTower::OnClickGoParty() {
    tribeTowerSelectDifficulty->GetObject().SetActive(false);
    tribeTowerParty->GetObject().SetActive(true);
    if (const data_TribeTowerInfo* tower = Tower::OfThisWeek()) tribeTowerParty->UpdateData(*tower);
}

void PopupTribeTower::OnClickGoSelectDifficulty() {
    tribeTowerParty->GetObject().SetActive(false);
    tribeTowerSelectDifficulty->GetObject().SetActive(true);
}

bool PopupTribeTower::StepBack() {
    // Read before the switch, which hides the party page and would turn the answer into false.
    const bool isInside = tribeTowerParty->GetObject().IsActive();
    OnClickGoSelectDifficulty();
    return isInside;
}

// ---- entering

void PopupTribeTower::OnClickPlayTribeTower() {
    // Once the tower was entered this week the level is fixed, so there is nothing left to ask.
    if (Tower::Record().play) return DoPlayTribeTower();
    if (!Tower::IsTooHard()) {
        IEShowFirPlayNotify(0);
        return;
    }
    // The dialog may be gone by the time the player answers, hence the Ref and its check.
    const auto accept = [self = Ref(this)] {
        if (self) self->IEShowFirPlayNotify(0.3f);
    };
    PopupToast::Show({.titleAlias = "Notice/str_Notify",
                      .contentsAlias = "Notice/str_TooHighDifficult",
                      .onAcceptCallback = accept});
}

Routine PopupTribeTower::IEShowFirPlayNotify(float delay) {
    if (delay > 0) co_await Seconds(delay);
    const auto accept = [self = Ref(this)] {
        if (self) self->DoPlayTribeTower();
    };
    // With stage 4600 cleared, level 3 (from stage 4520) is the best and level 4 (from 5160) is
    // out of reach. A record still at level 1 then gets the hint about 3 above the usual question.
    std::string question = Localisation::Translate("Notice/str_TribeTowerFirstTime", Tower::Record().level);
    // Each week begins with the lowest one, which pays far players half as much.
    if (const int best = Tower::RecommendedLevel(); best > Tower::Record().level)
        question = Localisation::Translate("Notice/str_TribeTowerHigherLevel", best) + "\n" + question;
    PopupToast::Show(
        {.titleAlias = "Notice/str_Notify", .contentsMsg = std::move(question), .onAcceptCallback = accept});
}

void PopupTribeTower::DoPlayTribeTower() {
    if (!Tower::Enter()) return;  // a new week may have begun behind the question
    // Set before Close, because the callback given in Open reads it to decide whether to save.
    needUpdate = true;
    Close();
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scTribe, 0.1f);
}
