#pragma once
#include <string>

#include "foundation/app/GameplayEventHub.h"
#include "records/tables/Guidance.h"

// Decides whether the tutorial's present step is fulfilled. Screens tell its hub what the player has done; it reports
// progress and completion to GamePlayController, which hands them to PanelTutorial. It never passes a step itself.
//
// GameController keeps it through all scenes, and the device copy the count of the step.
class ZO_TutorialController : public TutorialHub {
public:
    ~ZO_TutorialController() { Close(); }

    static bool TutorialDone();
    static const data_TutorialInfo* FindCurrent();

    void Init();
    void Close();
    // For a new panel: a step that was done while there was none stays done.
    void RepeatCompletion() const;

private:
    void OnGameplayEventReceived(GameplayEventType type, int value);
    // Where the step stands after this event; none when it doesn't wait for it.
    std::optional<int> Measure(const data_TutorialInfo& step, GameplayEventType type, int value);
    void HandleCompleteTutorial();
    static void CheckExtantGameItem();

    bool isChallengeBoss = false;
    TutorialType _fulfilled = TutorialType::None;
};
