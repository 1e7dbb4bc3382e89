#include "modes/dungeon/DungeonPlayController.h"

#include "engine/text/Localisation.h"
#include "modes/dungeon/Dungeon.h"
#include "modes/dungeon/DungeonBossHealthBar.h"
#include "modes/dungeon/DungeonLevelDungeonManager.h"
#include "modes/frame/BattleCountdown.h"
#include "modes/frame/DungeonBackgroundController.h"
#include "modes/frame/Mode.h"
#include "records/tables/GameData.h"
#include "ui/rewards/PopupRewardItem.h"

const Mode& DungeonPlayController::GetMode() const {
    using enum GameplayEventType;
    static const Mode kDungeon{.hub = OnGameplayEvent,
                               .gameMode = ZO_GamePlay::GameMode::Dungeon,
                               .music = AudioManager::MusicName::BGM_Dungeon,
                               .enter = EnterDungeonPlay,
                               .again = EnterDungeonPlayAgain,
                               .end = DungeonPlayEnd,
                               .reopen = OpenDungeon,
                               .retreatQuestion = "Notice/str_RetreatDuneon",
                               .keepsSkillBuffs = true};
    return kDungeon;
}

void DungeonPlayController::OnLoad() {
    dungeonInfo = data_DungeonInfo::Find(ZO_GamePlay::dungeonPlayData.dungeonType);
    // Without a paid run, the way back is all there is.
    if (!dungeonInfo || !ZO_GamePlay::dungeonPlayData.isDue) return SetLeaving();
    Background().LoadResource(dungeonInfo->bgRes);
    _countdown = GetObject().FindInChildren<BattleCountdown>();
    dungeonLevelDungeonManager = &GetObject().Get<DungeonLevelDungeonManager>();
    dungeonLevelDungeonManager->onBarBroken = [this] {
        if (state() != State::Fighting) return;  // the team fights on until the scene is gone
        Dungeon::KeepRun(*dungeonInfo, ZO_GamePlay::dungeonPlayData.dungeonLevelId,
                         dungeonLevelDungeonManager->clearCount());
    };
    dungeonLevelDungeonManager->onBossDead = [this] { End(true); };
}

void DungeonPlayController::OnBegin() {
    ZO_DungeonPlayData& run = ZO_GamePlay::dungeonPlayData;
    run.isDue = false;
    _countdown->Start(run.battleTime, [this] { End(false); });
    dungeonLevelDungeonManager->Spwn(*dungeonInfo, run.dungeonLevelId,
                                     *GetObject().FindInChildren<DungeonBossHealthBar>());
}

void DungeonPlayController::OnEnd(bool) {
    _countdown->Stop();
    const int level = ZO_GamePlay::dungeonPlayData.dungeonLevelId;
    const int clearCount = dungeonLevelDungeonManager->clearCount();
    const Granted rewards = Dungeon::FinishRun(*dungeonInfo, level, clearCount);
    const bool isCleared = rewards && clearCount >= Tables().constData.dungeonBossLife;
    if (isCleared) ShowClearEffect();

    const int next = isCleared ? std::min(level + 1, int(dungeonInfo->maxDungeon)) : level;
    const PopupRewardItem::PopupData result{
        .strTitle = Localisation::Translate("Popup/str_TitleRewardDungeon", level),
        .isShowEvent = isCleared,
        .showEvent = PopupRewardItem::ShowEvent::FireWork,
        .rewardList = rewards.value_or(RewardList()),
        .onCloseAction = [this] { GoStoryMode(); },
        .secondOption = Dungeon::Tickets() > 0,
        .secondButtonTitle = next > level ? "Notice/str_PlayNextDungeon" : "Notice/str_TryAgain",
        .onSecondAction = [this, next] { GoPlayAgain([this, next] { DoPlay(next); }); },
        .isSecondWanted = true,
        .secondCosts = ItemType::DungeonTicket,
        .timeMessage = "Notice/str_GoBackStage",
        .needFailMessage = !isCleared};
    ShowResult(result);
}

void DungeonPlayController::DoPlay(int level) {
    if (Dungeon::PayEntry(*dungeonInfo, level)) PlayAgain();
}
