#include "foundation/app/SceneController.h"

#include "engine/scene/Scenes.h"
#include "foundation/app/GameplayEventHub.h"
#include "ui/ZO_DialogManager.h"

namespace {

using Raise = void (*)(GameplayEventType, int, int);

// What is announced when a scene is entered and left: first on the hub of its own, then on the canvas.
struct Announcement {
    GameplayEventType enter = GameplayEventType::No, leave = GameplayEventType::No;
    Raise onEnter = nullptr, onLeave = nullptr;
};
Announcement AnnouncementOf(GameScenes scene) {
    using enum GameplayEventType;
    using enum SceneController::GameScenes;
    const Raise story = GamePlayHub::RaiseGameplayEvent;
    const auto on = [](Raise hub, GameplayEventType enter, GameplayEventType leave) {
        return Announcement{enter, leave, hub, hub};
    };
    switch (scene) {
        case scGame: return on(story, EnterGamePlay, LeaveGamePlay);
        case scDungeon: return on(DungeonHub::RaiseGameplayEvent, EnterDungeonPlay, LeaveDungeonPlay);
        case scWorldBoss: return on(WorldBossHub::RaiseGameplayEvent, EnterWorldBossPlay, LeaveWorldBossPlay);
        case scTribe: return on(TribeHub::RaiseGameplayEvent, EnterTribePlay, LeaveTribePlay);
        case scAdventure: return on(AdventureHub::RaiseGameplayEvent, EnterAdventurePlay, LeaveAdventurePlay);
        case scPvp: return {EnterPvpPlay, LeavePvpPlay, PvpHub::RaiseGameplayEvent, story};
        case scLogin: return {EnterLogin};
        default: return {};
    }
}

void Announce(Raise own, GameplayEventType type) {
    if (own) own(type, 0, 0);
    if (type != GameplayEventType::No) CanvasHub::RaiseGameplayEvent(type);
}

}  // namespace

GameScenes SceneController::StringToGameScenes(std::string_view name) {
    return GameScenes(NamesOf(GameScenes{}).Find(name).value_or(int32_t(GameScenes::scLogin)));
}

GameScenes SceneController::NowScene() { return StringToGameScenes(Scenes::Name()); }

void SceneController::AnnounceEntry(GameScenes scene) {
    const Announcement announcement = AnnouncementOf(scene);
    Announce(announcement.onEnter, announcement.enter);
}

void SceneController::RequestSceneChange(GameScenes scene, float delay) {
    // A dialog that closes because the scene ends may wish for another one: too late.
    if (_isClosingDialogs || (_isOnTheWay && scene == requestScene)) return;
    // Whoever has signed out is on the way to the title: any other scene would open without a player.
    if (_isOnTheWay && requestScene == GameScenes::scLogin) return;
    // The story runs on while a side mode loads. Its reload must not take the place of an entry that was paid for.
    if (_isOnTheWay && scene == GameScenes::scGame && requestScene > GameScenes::scGame) return;
    if (delay > 0) {
        _isCovered = true;
        CanvasHub::RaiseGameplayEvent(GameplayEventType::EnterTransition);
    }
    requestScene = scene;
    _isOnTheWay = true;
    IESceneChangeInProgress.Restart(IESceneChange(scene, delay));
}

Routine SceneController::IESceneChange(GameScenes scene, float delay) {
    co_await Frames(2);
    if (scene == NowScene() && scene != GameScenes::scGame) {
        _isOnTheWay = false;
        Uncover();
        co_return;
    }
    CloseDialogs();
    if (!_isOnTheWay) co_return;  // one of them has signed the player out
    previousScene = NowScene();
    if (scene == GameScenes::scGame) Scenes::Load("scEmpty");
    const Announcement announcement = AnnouncementOf(previousScene);
    Announce(announcement.onLeave, announcement.leave);

    const Scenes::Loading loading = Scenes::LoadAsync(NameOf(scene));
    while (!loading.IsDone()) {
        CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateLoadingProgress, int(loading.Progress() * 1000));
        co_await Frames(2);
    }
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateLoadingProgress, 1000);
    _isOnTheWay = false;
    if (!_isCovered) co_return;
    co_await RealSeconds(delay + FADE_OUT_TIME);
    Uncover();
}

void SceneController::ReloadTitle() {
    IESceneChangeInProgress.Stop();
    _isOnTheWay = false;
    Uncover();
    Scenes::Load("scLogin");
}

void SceneController::CloseDialogs() {
    _isClosingDialogs = true;
    ZO_DialogManager::Instance()->CloseForSceneChange();
    _isClosingDialogs = false;
}

void SceneController::Uncover() {
    if (std::exchange(_isCovered, false)) CanvasHub::RaiseGameplayEvent(GameplayEventType::LeaveTransition);
}
