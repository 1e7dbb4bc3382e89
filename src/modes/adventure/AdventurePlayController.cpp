#include "modes/adventure/AdventurePlayController.h"

#include "engine/text/Localisation.h"
#include "modes/adventure/Adventure.h"
#include "modes/adventure/AdventureStageInfo.h"
#include "modes/frame/DungeonBackgroundController.h"
#include "modes/frame/Mode.h"

const Mode& AdventurePlayController::GetMode() const {
    using enum GameplayEventType;
    static const Mode kAdventure{.hub = OnGameplayEvent,
                                 .gameMode = ZO_GamePlay::GameMode::Adventure,
                                 .music = AudioManager::MusicName::BGM_Boss,
                                 .enter = EnterAdventurePlay,
                                 .again = EnterAdventurePlayAgain,
                                 .leave = LeaveAdventurePlay,
                                 .end = AdventurePlayEnd,
                                 .reopen = OpenAdventure,
                                 .retreatQuestion = "Notice/str_RetreatAdventure"};
    return kAdventure;
}

void AdventurePlayController::OnLoad() {
    stageInfo = GetObject().FindInChildren<AdventureStageInfo>();
    OnUpdateBG();
}

void AdventurePlayController::OnUpdateBG() {
    if (const data_AdventureLandInfo* region = Adventure::RegionOf(Adventure::Progress()))
        Background().LoadResource(region->bgName);
}

WavePlan AdventurePlayController::BeginWaves() {
    adventureStage = Adventure::Progress();
    OnUpdateBG();
    WavePlan plan = Adventure::BuildWaveData(adventureStage);
    stageInfo->UpdateStageInfo(adventureStage, plan.maxWave);
    return plan;
}

void AdventurePlayController::OnWaveNotify(int wave) { stageInfo->UpdateWaveinfo(wave); }

WaveController::Clear AdventurePlayController::ProcessClear() {
    Granted rewards = Adventure::ClearStage(adventureStage);
    return {.rewards = std::move(rewards),
            .title = Localisation::Translate("Popup/str_AdventureReward"),
            .isTop = Adventure::IsComplete(),
            .nextButton = "Popup/str_PlayNextAdventure",
            .nextMessage = "Notice/str_WaitNextAdventure",
            .leaveButton = "Common/str_Confirm"};
}

std::string AdventurePlayController::TitleOfDefeat() const {
    return Localisation::Translate("Popup/str_AdventureFail");
}
