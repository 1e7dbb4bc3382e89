#pragma once
#include <deque>

#include "engine/routines/Routine.h"
#include "engine/widgets/Text.h"
#include "foundation/app/LoadgingProgressBar.h"

// Tells the player which step the sign-in has reached. It lists the steps at a pace that can be read, behind the real
// one.
class LoadingStateController : public Component {
    COMPONENT(LoadingStateController, Component)

public:
    INNER_ENUM(LoadingEventType, None, GameController, LoadData, ReadyToAuthenticate, CreateNewHunter, TrainingHunter,
               GetNews, GetContentsData, GetUserData_Play, GetUserData_Event, GetUserData_Calendar, GetAccouontInfo,
               GetLeaderboardAroundPlayer, OpenHatch)

    static void DoSpawn(Object& parent);  // arrives a little later
    static void RaiseLoadingEvent(LoadingEventType type) { OnLoadingEvent.Raise(type); }
    static inline Event<LoadingEventType> OnLoadingEvent;

    Part<LoadgingProgressBar> _bar;
    Part<Text> _textState;
    FIELDS(_bar, _textState)

    void OnEnable() override;
    void OnDisable() override;

private:
    void OnLoadingEventReceived(LoadingEventType type);
    Routine IEShowSteps();

    std::deque<LoadingEventType> loadingEvents;
};
