/*
 * Drives a run through its states by codes on the mode's hub: the enter code loads and begins the
 * first run, the end code stops everybody and leads to OnEnd, and the again code clears the field
 * and begins another. End, PlayAgain and GoStoryMode only raise a code; the work is done when it
 * comes back through OnGameplayEventReceived. _state decides whether a code still counts, and
 * _runs tells a delayed call whether its run is still the current one. GoStoryMode and the retreat
 * both lead to HandleClearStage, which acts once.
 */
#include "modes/frame/ModeController.h"

#include "backend/BackendLine.h"
#include "backend/ZO_PlayerData.h"
#include "battle/attacks/Effects.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/combat/SkillBuffController.h"
#include "battle/scenery/CameraController.h"
#include "battle/stage/BattleRetreatButton.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "modes/frame/DungeonBackgroundController.h"
#include "modes/frame/Mode.h"
#include "modes/frame/ModeEnemies.h"
#include "modes/frame/ModeTeam.h"
#include "monster/blessings/MainBuffController.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/LoginCheck.h"

// Everybody is tied together here, once a scene: a further run adds no button and no listener.
void ModeController::OnWake() {
    Object& scene = GetObject();
    _team = &scene.Get<ModeTeam>();
    _enemies = scene.Find<ModeEnemies>();
    mainBuffController = scene.Find<MainBuffController>();
    skillBuffcontroller = scene.Find<SkillBuffController>();
    cameraController = scene.FindInChildren<CameraController>();
    _background = scene.FindInChildren<DungeonBackgroundController>();

    _team->onWiped = [this] { OnWiped(); };
    _team->onCameraFollowEvent = [this](Bot& bot) { OnChangeCamaraFollow(bot); };
    if (_enemies)
        _enemies->onReceiveDamageNotify = [this](int index, int damagedSort, double damage) {
            _team->OnReceiveDamageNotify(index, damagedSort, damage);
        };
    if (_background)
        cameraController->onCameraMoveEvent = [this](float change, float x) { _background->OnCameraMove(change, x); };
    if (auto* retreat = scene.FindInChildren<BattleRetreatButton>())
        retreat->onClickEvent = [this] { RetreatButton(); };
}

void ModeController::OnChangeCamaraFollow(Bot& bot) { cameraController->FollowTarget = bot.GetObject(); }

void ModeController::OnEnable() { GetMode().hub.Add(this, &ModeController::OnGameplayEventReceived); }
void ModeController::OnDisable() { GetMode().hub.Remove(this); }

void ModeController::OnGameplayEventReceived(GameplayEventType type, int arg1, int arg2) {
    using enum GameplayEventType;
    const Mode& mode = GetMode();
    // Codes that a mode lacks are No as well, so without this return a No event would match each
    // of them below.
    if (type == No) return;
    if (type == mode.enter) IELoadDungeonPlay();
    if (type == mode.again) HandlePlayAgain();
    if (type == mode.end) HandlePlayEnd(arg1 == 1);
    // From here on the team's Follow finds no callback, so the camera is no longer handed to a
    // survivor.
    if (type == mode.leave) _team->onCameraFollowEvent = nullptr;
    switch (type) {
        case ClearStage: HandleClearStage(); break;
        case CastingCameraShake: cameraController->OnShakeOnce(); break;
        case Darkening:
            if (mode.darkens && _background && !GameController::Instance().safeMode) _background->OnCastingSkill();
            break;
        case ActiveSkillBuff:
            if (skillBuffcontroller) skillBuffcontroller->OnActiveSkillBuff(arg1, arg2);
            break;
        case ActivePetSkillBuff:
            if (skillBuffcontroller) skillBuffcontroller->OnActivePetSkillBuff(arg1, arg2);
            break;
        case ChangeSoulBuff: _team->OnChangeSoulBuff(); break;
        case ChangeSkillBuff: _team->OnChangeSkillBuff(); break;
        case SetPetPosition: _team->ResetPetPosition(arg1); break;
        default: break;
    }
}

// ---- a run begins

Routine ModeController::IELoadDungeonPlay() {
    const Mode& mode = GetMode();
    ZO_GamePlay::gameMode = mode.gameMode;
    if (mode.music) AudioManager::PlayMusic(*mode.music);
    OnLoad();
    // The state is checked again after the frame, because a retreat or ClearStage during it has
    // set Leaving, and then no run may begin.
    co_await Frames(1);
    if (_state == State::Loading) BeginRun();
}

void ModeController::BeginRun() {
    _state = State::Fighting;
    // Counted before the spawn, which takes 1 for the first run, and before anything of this run
    // can call AfterEnd.
    ++_runs;
    ZO_GamePlay::gamePlayCache.clearTime = 0;
    cameraController->InIt(true);
    cameraController->smooth = true;
    if (_background) _background->OnCameraMove(0, cameraController->GetObject().Position().x);
    // Buffs are settled before the hunters spawn, so that nobody comes in with those of the run
    // before.
    RefreshBuffs();
    _team->SpawnHunters(_runs == 1, *cameraController);
    OnBegin();
}

void ModeController::RefreshBuffs() {
    if (skillBuffcontroller) RenewSkillBuffs();
    if (mainBuffController) mainBuffController->OnUpdateDate();
    ZO_BuffManager::UpdateAll();
}

// A timed buff of another scene has nobody left to count it down, and would last for ever.
void ModeController::RenewSkillBuffs() {
    // A copy, since the list is cleared and filled again while this one is read. With
    // keepsSkillBuffs, a buff whose expireTime is 0 is activated again at its old level, and one
    // with another expireTime is dropped.
    const std::vector<ZO_Buff> listed = ZO_GamePlay::buffGame.skillBuffList;
    skillBuffcontroller->DoClear();
    if (!GetMode().keepsSkillBuffs) return;
    for (const ZO_Buff& buff : listed)
        if (buff.expireTime == 0) skillBuffcontroller->OnActiveSkillBuff(buff.buffId, buff.level);
}

// ---- and ends

void ModeController::End(bool isWin) { GetMode().hub.Raise(GetMode().end, isWin ? 1 : 0, 0); }

void ModeController::HandlePlayEnd(bool isWin) {
    // If the last enemy and the last hunter fall together, two end codes arrive: the first sets
    // Ended, and the second stops here. An end that comes after a retreat finds Leaving and is
    // dropped too.
    if (_state != State::Fighting) return;
    _state = State::Ended;
    // A retreat question still open would otherwise let the player accept it in a run that is
    // already over.
    WithdrawRetreat();
    cameraController->FollowTarget = nullptr;
    if (_enemies) _enemies->OnBattlePlayEnd();
    _team->OnBattlePlayEnd();
    OnEnd(isWin);
    // A lost run pays nothing that would be saved, but pets have stolen in it, and many tries may follow each other.
    ZO_PlayerData::KeepOnDevice();
    // Whatever waits for a tap by then: nothing is earned until the story goes on, and the player may be asleep.
    AfterEnd(kPatience, [this] { GoStoryMode(); });
}

void ModeController::AfterEnd(float seconds, std::function<void()> call) {
    // The run's number is captured along with the call. Say run 1 ends, run 2 begins 50 seconds
    // later and has ended as well when the 120 seconds of run 1 are up: the state is Ended again,
    // but 1 is not 2, so the old call does nothing.
    Delay("AfterEnd", seconds, [this, run = _runs, call = std::move(call)] {
        if (_state == State::Ended && _runs == run) call();
    });
}

void ModeController::ShowResult(const PopupRewardItem::PopupData& result) {
    if (ZO_PlayerData::loginTrackerState != LoginTrackerState::Valid) ZO_PlayerData::UpdateLoginTracker(false);
    // The result is captured by value, because the caller's copy is gone when the dialog opens two
    // seconds later.
    AfterEnd(kResultDelay, [this, result] {
        // Withdrawn a second time, as the retreat button can still be tapped between the end and
        // this dialog.
        WithdrawRetreat();
        PopupRewardItem::Show(result);
        if (ZO_PlayerData::IsOutOfReach() && !result.rewardList.empty())
            PopupToast::Show({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_SavedLater"});
    });
}

void ModeController::ShowAtCamera(const char* effect) {
    ShowEffect(effect, {cameraController->GetObject().Position().x, 0}, false, 1.5f);
}

void ModeController::ShowClearEffect() {
    AfterEnd(0.4f, [this] { ShowAtCamera("Fx_ClearStage"); });
}

// ---- once more

void ModeController::GoPlayAgain(std::function<void()> begin) {
    if (_state != State::Ended) return;
    // The login check's callback holds this flag, while the waiting routine has only a weak
    // pointer to it. So the routine can tell a yes (the flag is true) from a check that was
    // dropped without an answer (the flag is gone).
    const auto isConfirmed = std::make_shared<bool>(false);
    IELeaveUnlessConfirmed(isConfirmed);
    AfterLoginCheck(*this, [this, isConfirmed, begin = std::move(begin)] {
        *isConfirmed = true;
        // The check may take long enough for the two minutes of patience to run out. The player is
        // then on the way home, and no run may begin.
        if (_state == State::Ended) begin();
    });
}

// The question is gone once it is answered, or can't be. The player has been told by then, and must not stay on an
// empty battlefield.
Routine ModeController::IELeaveUnlessConfirmed(std::weak_ptr<bool> question) {
    bool isConfirmed = false;
    const auto isOver = [&] {
        // Locked for this one look only: a strong pointer kept across frames would hold the flag
        // alive, and the loop would never see it vanish.
        const auto open = question.lock();
        if (open) isConfirmed = *open;
        return !open || isConfirmed;
    };
    while (!isOver()) co_await Frames(1);
    if (isConfirmed) co_return;
    // Looks every four frames until no dialog is open, so that the player can read and close
    // whatever the check has shown before the scene changes.
    do co_await Frames(4);
    while (!ZO_DialogManager::Instance()->IsEmpty());
    if (_state == State::Ended) GoStoryMode();
}

void ModeController::PlayAgain() { GetMode().hub.Raise(GetMode().again, 0, 0); }

void ModeController::HandlePlayAgain() {
    // Beginning a run sets Fighting, so a second again code from a double tap stops here.
    if (_state != State::Ended) return;
    // Both sides go back to the pool before BeginRun spawns the next team; otherwise the old
    // fighters would still stand among the new ones.
    if (_enemies) _enemies->OnCleanUpDungeon();
    _team->OnCleanUpDungeon();
    BeginRun();
    CanvasHub::RaiseGameplayEvent(GameplayEventType::CleanUpStage);  // the buffs of the last run are gone by now
}

// ---- back to the story

void ModeController::RetreatButton() {
    // The popup may outlive this controller, so the answer goes through a Ref that is tested
    // first.
    const auto accept = [self = Ref(this)] {
        if (self) self->DoReTreat();
    };
    PopupToast::Show({.titleAlias = "Notice/str_Notify",
                      .contentsAlias = GetMode().retreatQuestion,
                      .onAcceptCallback = accept,
                      .onDenyCallback = [] {}});
}

// The back key asks the same.
void ModeController::WithdrawRetreat() { PopupToast::Withdraw(GetMode().retreatQuestion); }

void ModeController::DoReTreat() {
    // Set at once and not after the delay: during these 0.2 seconds an end code no longer counts,
    // and calls waiting in AfterEnd fall away.
    SetLeaving();
    Delay("DoReTreat", 0.2f, [this] { HandleClearStage(); });
}

void ModeController::GoStoryMode() { GetMode().hub.Raise(GameplayEventType::ClearStage, 0, 0); }

void ModeController::HandleClearStage() {
    SetLeaving();
    // A flag of its own is needed because DoReTreat has set Leaving before it gets here, so the
    // state can't tell a first call from a second. Without it, a retreat and a ClearStage close
    // together would ask for two scene changes.
    if (std::exchange(_hasReturned, true)) return;
    BackendLine::Foresee({});  // whoever retreats goes without pay
    CanvasHub::RaiseGameplayEvent(GameplayEventType::AddReserveEvent, int(GetMode().reopen));
    if (mainBuffController) mainBuffController->OnClearStage();
    if (skillBuffcontroller) skillBuffcontroller->DoClear();
    ZO_PlayerData::KeepOnDevice();
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scGame, 0.15f);
}
