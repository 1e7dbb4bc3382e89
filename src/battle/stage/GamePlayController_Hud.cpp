#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "battle/powersaving/SafeModePanel.h"
#include "battle/scenery/CameraController.h"
#include "battle/scenery/background/StageBackgroundController.h"
#include "battle/stage/BattleReport.h"
#include "battle/stage/BossAlram.h"
#include "battle/stage/FoldablePanel.h"
#include "battle/stage/GamePlayController.h"
#include "battle/stage/GettingMoney.h"
#include "battle/stage/LevelHunterManager.h"
#include "battle/stage/LevelStageManager.h"
#include "battle/stage/PanelTimer.h"
#include "engine/platform/Platform.h"
#include "engine/scene/Pool.h"
#include "engine/text/Localisation.h"
#include "engine/view/ParticleEffect.h"
#include "foundation/app/GameController.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/telemetry/ZO_Events.h"
#include "guidance/tips/PanelGameTip.h"
#include "records/GlobalStrings.h"
#include "settings/support/PopupRateUs.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"

constexpr int kLastStageWithTips = 1400;

void GamePlayController::RouteToHud(GameplayEventType type, int arg1) {
    using Event = GameplayEventType;
    switch (type) {
        case Event::AlramBossWave: BossAlram::SpawnBossAlram(BossAlram::ArlamType::Elite, _alarms); break;
        case Event::AlramBossStage: HandleAlramBossStage(); break;
        case Event::TimeOff: _panelTimer->TimeOff(); break;
        case Event::ChallengeBossForTutorial: _foldablePanel->OnclickChallengeBoss(); break;
        case Event::FoldToolbarPanel: HandleFoldToolbarPanel(arg1 == 1); break;
        case Event::HandleBattleReport: HandleShowBattleReport(); break;
        case Event::CloseBattleReport: HandleCloseBattleReport(); break;
        case Event::TurnOnSafeMode: HandleSafeMode(true, false); break;
        case Event::TurnOffSafeMode: HandleSafeMode(false, true); break;
        case Event::HandleGameTip: HandleShowGameTip(); break;
        case Event::HunterTeamAllDead: HunterTeamAllDead(); break;
        case Event::ChangeOption: HandleChangeOption(); break;
        case Event::CheckNewDayEvent: HandleCheckNewDayEvent(); break;
        case Event::RateUs: HandleShowRateUs(); break;
        default: break;
    }
}

void GamePlayController::HandleAlramBossStage() {
    _stageBgController->OnEnterBossStage();
    BossAlram::SpawnBossAlram(BossAlram::ArlamType::Boss, _alarms);
}

void GamePlayController::HandleFoldToolbarPanel(bool isFold) {
    if (isFold)
        _foldablePanel->Fold();
    else
        _foldablePanel->UnFold();
}

// ---- tips: the latest wish counts, at a moment that nobody can foresee

void GamePlayController::HandleShowGameTip() { _IESpawnGameTip.Restart(IESpawnGameTip()); }

Routine GamePlayController::IESpawnGameTip() {
    co_await Seconds(Platform::Get().random.Float(1.5f, 8));
    if (ZO_PlayerData::gamePlayData.clearStageId > kLastStageWithTips || !_levelHunterManager->IsHunterAlive())
        co_return;
    if (ZO_GamePlay::gametipType != data_GameTipInfo::Type::No) _panelGameTip->ShowMessage();
}

void GamePlayController::HunterTeamAllDead() {
    _IESpawnGameTip.Stop();
    _panelGameTip->HideMessage();
}

// ---- the battle report

void GamePlayController::HandleShowBattleReport() {
    _battleReportUI->GetObject().SetActive(ZO_GamePlay::showBattleReport);
    _gettingMoney->GetObject().SetActive(!ZO_GamePlay::showBattleReport);  // they share a place
    _battleReportData->onUpdateDamageCallback = nullptr;
    if (ZO_GamePlay::showBattleReport) _battleReportUI->Show(*_battleReportData);
}

void GamePlayController::HandleCloseBattleReport() { _battleReportUI->OnClickClose(); }

// ---- power saving: the battle goes on unseen, and all of it is saved at the end

void GamePlayController::HandleSafeMode(bool isOn, bool needUpdate) {
    const bool wasOn = std::exchange(GameController::Instance().safeMode, isOn);
    if (isOn) {
        if (!wasOn) SafeModeVC::BeginCounting();
        if (!_safeMode) _safeMode = SafeModePanel::DoSpawn();
        if (_safeMode) _safeMode->DoShow();
    } else if (_safeMode) {
        _safeMode->DoHide();
        Pool::Despawn(_safeMode->GetObject());
    }
    if (isOn || !needUpdate) return;
    ZO_PlayerData::KeepOnDevice();
    if (!ZO_PlayerData::CheckLoginTracket()) return;
    if (!ZO_PlayerData::GetLocalWallet().Empty()) ZO_CloudScript::UpdateWT();
    ZO_Events::GamePlayDataChange("SafeMode");
    ZO_PlayerData::reservePacket.gamePlayData = true;
    ZO_PlayerData::UpdatePlayerData();
}

// Wind in the face of the running team.
void GamePlayController::HandleRrunEffect(bool isShow) {
    if (isShow) {
        if (GameController::Instance().safeMode) return;
        if (!_runEffecct)
            _runEffecct =
                Pool::SpawnFrom(GlobalStrings::POOL_GAME_EFFECT, "FxRunEffect", &_cameraController->GetObject());
        if (_runEffecct) _runEffecct->FindInChildren<ParticleEffect>()->particles.Play();
    } else if (Object* effect = std::exchange(_runEffecct, nullptr)) {
        effect->FindInChildren<ParticleEffect>()->particles.Stop();
        Pool::Despawn(*effect, 0.5f);
    }
}

void GamePlayController::HandleCheckNewDayEvent() { ZO_DialogManager::Instance()->TellOfTurn(ZO_Dialog::Turn::Day); }

// When a page was left: over one, the next click there would answer, and a fight that nobody looks at would be covered.
// What closes by itself is no page, and whoever is in the chat may be typing.
static Routine IEAskForRating(Component& /*host*/) {
    static constexpr std::string_view kPassing[] = {"PopupInstanceToast", "PopupNewPresent", "PopupRewardItem",
                                                    "PopupStageDefeat"};
    const auto isAtPage = [] {
        return std::ranges::any_of(ZO_DialogManager::Instance()->OpenNames(),
                                   [](const std::string& name) { return std::ranges::count(kPassing, name) == 0; });
    };
    const auto isIdle = [] {
        return ZO_DialogManager::Instance()->IsEmpty() && !GameController::Instance().IsChatBoxOpen();
    };
    co_await Until(isAtPage);
    while (!isIdle()) {
        co_await Until(isIdle);
        co_await Seconds(1);  // one dialog may lead to the next
    }
    PopupRateUs::Open();
}

void GamePlayController::HandleShowRateUs() {
    if (!SystemOption::GetRateUs()) IEAskForRating(*this);
}

void GamePlayController::HandleChangeOption() {
    _cameraController->SetCameraShaking();
    _levelHunterManager->UpdateSystemOption();
    _levelStageManager->UpdateSystemOption();
}
