/*
 * Ties a WaveRunner to the mode's flow, and turns the end of a run into a result dialog. Clearing
 * the waves ends the run as a win, and the team's fall ends it as a defeat through the base class.
 * OnEnd then chooses which button goes on and which goes home.
 */
#include "modes/frame/WaveController.h"

#include "modes/frame/ModeTeam.h"
#include "modes/frame/WaveRunner.h"
#include "ui/rewards/PopupRewardItem.h"

void WaveController::OnBegin() {
    WaveRunner& waves = GetObject().Get<WaveRunner>();
    // The callbacks are set before the waves start, so that the first wave is already reported.
    waves.onWaveNotify = [this](int wave) { OnWaveNotify(wave); };
    waves.onCleared = [this] { End(true); };
    waves.frontOfTeam = [this] { return Team().Front(); };
    waves.Spwn(BeginWaves(), Camera());
}

void WaveController::OnEnd(bool isWin) {
    const auto goHome = [this] { GoStoryMode(); };
    const auto goOn = [this] { GoPlayAgain([this] { DoPlayAgain(); }); };
    // A defeat carries no rewards, so below it takes the same buttons as a win that was not paid:
    // close goes home, and the second button tries again.
    const Clear clear = isWin ? ProcessClear() : Clear{.title = TitleOfDefeat()};
    if (isWin) ShowClearEffect();

    // A win that could not be paid does not count, and may be fought again like a defeat.
    PopupRewardItem::PopupData result{.strTitle = clear.title,
                                      .isShowEvent = clear.rewards.has_value(),
                                      .showEvent = PopupRewardItem::ShowEvent::FireWork,
                                      .rewardList = clear.rewards.value_or(RewardList()),
                                      .onCloseAction = goHome,
                                      .secondOption = !clear.rewards,
                                      .secondButtonTitle = "Notice/str_TryAgain",
                                      .onSecondAction = goOn,
                                      .isSecondWanted = true,
                                      .timeMessage = "Notice/str_GoBackStage",
                                      .needFailMessage = !isWin};
    // A paid win with a run left swaps the roles: closing goes on to the next run, and the second
    // button goes home. A paid win at the top skips this and offers only the way home.
    if (clear.rewards && !clear.isTop) {
        result.onCloseAction = goOn;
        result.firstButtonTitle = clear.nextButton;
        result.timeMessage = clear.nextMessage;
        result.secondOption = true;
        result.secondButtonTitle = clear.leaveButton;
        result.onSecondAction = goHome;
        result.isSecondWanted = false;
    }
    ShowResult(result);
}
