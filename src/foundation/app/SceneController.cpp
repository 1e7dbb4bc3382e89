#include "foundation/app/SceneController.h"

#include "arena/duel/PvpPlayController.h"
#include "arena/worldboss/WorldBossPlayController.h"
#include "battle/stage/GamePlayController.h"
#include "engine/scene/Scenes.h"
#include "modes/adventure/AdventurePlayController.h"
#include "modes/dungeon/DungeonPlayController.h"
#include "modes/tower/TribePlayController.h"
#include "ui/CanvasController.h"
#include "ui/ZO_DialogManager.h"

using enum GameplayEventType;

namespace {

using Raise = void (*)(GameplayEventType, int, int);

// What is announced when a scene is entered and left: first on the hub of its own, then on the canvas.
struct Announcement {
    GameScenes scene;
    GameplayEventType enter, leave;
    Raise onEnter, onLeave;
};
constexpr Announcement kAnnouncements[] = {
    {GameScenes::scGame, EnterGamePlay, LeaveGamePlay, GamePlayController::RaiseGameplayEvent,
     GamePlayController::RaiseGameplayEvent},
    {GameScenes::scDungeon, EnterDungeonPlay, LeaveDungeonPlay, DungeonPlayController::RaiseGameplayEvent,
     DungeonPlayController::RaiseGameplayEvent},
    {GameScenes::scWorldBoss, EnterWorldBossPlay, LeaveWorldBossPlay, WorldBossPlayController::RaiseGameplayEvent,
     WorldBossPlayController::RaiseGameplayEvent},
    {GameScenes::scTribe, EnterTribePlay, LeaveTribePlay, TribePlayController::RaiseGameplayEvent,
     TribePlayController::RaiseGameplayEvent},
    {GameScenes::scAdventure, EnterAdventurePlay, LeaveAdventurePlay, AdventurePlayController::RaiseGameplayEvent,
     AdventurePlayController::RaiseGameplayEvent},
    {GameScenes::scPvp, EnterPvpPlay, LeavePvpPlay, PvpPlayController::RaiseGameplayEvent,
     GamePlayController::RaiseGameplayEvent},
    {GameScenes::scLogin, EnterLogin, No, nullptr, nullptr},
};

const Announcement* FindAnnouncement(GameScenes scene) {
    const auto found = std::ranges::find(kAnnouncements, scene, &Announcement::scene);
    return found == std::end(kAnnouncements) ? nullptr : found;
}

void Announce(Raise own, GameplayEventType type) {
    if (own) own(type, 0, 0);
    if (type != No) CanvasController::RaiseGameplayEvent(type);
}

}  // namespace

GameScenes SceneController::StringToGameScenes(std::string_view name) {
    return GameScenes(NamesOf(GameScenes{}).Find(name).value_or(int32_t(GameScenes::scLogin)));
}

GameScenes SceneController::NowScene() { return StringToGameScenes(Scenes::Name()); }

void SceneController::AnnounceEntry(GameScenes scene) {
    if (const Announcement* announcement = FindAnnouncement(scene))
        Announce(announcement->onEnter, announcement->enter);
}

void SceneController::RequestSceneChange(GameScenes scene, float delay) {
    // A dialog that closes because the scene ends may wish for another one: too late.
    if (_isClosingDialogs || (_isOnTheWay && scene == requestScene)) return;
    // The story runs on while a side mode loads. Its reload must not take the place of an entry that was paid for.
    if (_isOnTheWay && scene == GameScenes::scGame && requestScene > GameScenes::scGame) return;
    if (delay > 0) {
        _isCovered = true;
        CanvasController::RaiseGameplayEvent(EnterTransition);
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
    _isClosingDialogs = true;
    ZO_DialogManager::Instance()->CloseForSceneChange();
    _isClosingDialogs = false;

    previousScene = NowScene();
    if (scene == GameScenes::scGame) Scenes::Load("scEmpty");
    if (const Announcement* announcement = FindAnnouncement(previousScene))
        Announce(announcement->onLeave, announcement->leave);

    const Scenes::Loading loading = Scenes::LoadAsync(NameOf(scene));
    while (!loading.IsDone()) {
        CanvasController::RaiseGameplayEvent(UpdateLoadingProgress, int(loading.Progress() * 1000));
        co_await Frames(2);
    }
    CanvasController::RaiseGameplayEvent(UpdateLoadingProgress, 1000);
    _isOnTheWay = false;
    if (!_isCovered) co_return;
    co_await RealSeconds(delay + FADE_OUT_TIME);
    Uncover();
}

void SceneController::Uncover() {
    if (std::exchange(_isCovered, false)) CanvasController::RaiseGameplayEvent(LeaveTransition);
}
