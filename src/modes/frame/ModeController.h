#pragma once
#include "engine/routines/Routine.h"
#include "foundation/app/GameplayEventHub.h"
#include "ui/rewards/PopupRewardItem.h"

class Bot;
class CameraController;
class DungeonBackgroundController;
class MainBuffController;
class ModeEnemies;
class ModeTeam;
class SkillBuffController;
struct Mode;

// The flow of a side mode's scene: a run begins, ends once, and is followed by another or by the way back to the story.
//
// It stands on the scene's root. It finds the team, the enemies and the two buff controllers on the same object (only
// the team is a must), and the camera, the background and the retreat button below. A mode derives from it and from a
// GameplayEventHub of its own, and fills in GetMode, OnBegin and OnEnd.
class ModeController : public Component {
    COMPONENT(ModeController, Component)

public:
    INNER_ENUM(State, Loading, Fighting, Ended, Leaving)

    State state() const { return _state; }
    int CountRuns() const { return _runs; }  // begun in this scene

    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

protected:
    static constexpr float kResultDelay = 2;  // seconds from the end to its dialog
    static constexpr float kPatience = 120;   // and to the way back by itself

    virtual const Mode& GetMode() const = 0;
    virtual void OnLoad() {}                // once, a frame before the first run
    virtual void RefreshBuffs();            // before anybody of a run is spawned
    virtual void OnBegin() = 0;             // the team is coming: send the enemies
    virtual void OnEnd(bool isWin) = 0;     // once a run, and never after a retreat; everybody has stopped
    virtual void OnWiped() { End(false); }  // the team's last member has fallen
    // A mode with codes of its own takes them, and passes the others on.
    virtual void OnGameplayEventReceived(GameplayEventType type, int arg1, int arg2);
    virtual void HandleClearStage();  // the way back
    virtual void DoReTreat();

    void End(bool isWin);            // raises the mode's end code
    void HandlePlayEnd(bool isWin);  // what that code leads to; only the first end of a run counts
    void PlayAgain();                // raises its again code
    void GoStoryMode();
    // The result's button for another run: begins it if the login holds and the player still stands in the ended one.
    void GoPlayAgain(std::function<void()> begin);
    // Unless the player has left by then.
    void AfterEnd(float seconds, std::function<void()> call);
    void ShowResult(const PopupRewardItem::PopupData& result);
    void ShowAtCamera(const char* effect);  // of the pool "GameEffect", for a moment
    void ShowClearEffect();
    void SetLeaving() { _state = State::Leaving; }

    CameraController& Camera() const { return *cameraController; }
    ModeTeam& Team() const { return *_team; }
    SkillBuffController& SkillBuffs() const { return *skillBuffcontroller; }
    DungeonBackgroundController& Background() const { return *_background; }

private:
    Routine IELoadDungeonPlay();
    void BeginRun();
    Routine IELeaveUnlessConfirmed(std::weak_ptr<bool> question);
    void RenewSkillBuffs();
    void HandlePlayAgain();
    void OnChangeCamaraFollow(Bot& bot);
    void RetreatButton();
    void WithdrawRetreat();

    State _state = State::Loading;
    int _runs = 0;
    bool _hasReturned = false;
    ModeTeam* _team = nullptr;
    ModeEnemies* _enemies = nullptr;
    MainBuffController* mainBuffController = nullptr;
    SkillBuffController* skillBuffcontroller = nullptr;
    CameraController* cameraController = nullptr;
    DungeonBackgroundController* _background = nullptr;
};
