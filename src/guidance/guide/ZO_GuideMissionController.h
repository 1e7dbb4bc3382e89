#pragma once
#include <string>

#include "foundation/app/GameplayEventHub.h"
#include "records/tables/Guidance.h"

// Decides whether the present guide mission is fulfilled. Screens tell its hub that something may have changed; it
// measures again and reports to GamePlayController, which hands that to PanelGuideMission. It never passes a mission
// itself, and stores no completion.
class ZO_GuideMissionController : public GuideMissionHub {
public:
    using Mission = data_GuideMissionInfo;

    ~ZO_GuideMissionController() { Close(); }

    static bool GuideMissionDone();
    static const Mission* FindCurrent();

    // A mission that waited for this event has been claimed.
    static inline Event<GameplayEventType> OnCompleteGameEvent;
    static void RaiseCompleteGameEvent(GameplayEventType type) { OnCompleteGameEvent.Raise(type); }

    void Init();
    void Close();
    int Measure(const Mission& mission) const;  // 1 or 0 for what is done or not

    // ---- what it says, and where it is done (ZO_GuideMissionController_Ways.cpp)
    static std::string SetContent(const Mission& mission);
    static void OpenPopup(const Mission& mission);
    static int GetMonsterId(const Mission& mission);
    static int GetWeaponId(const Mission& mission);

private:
    void OnGameplayEventReceived(GameplayEventType type);
    static std::optional<std::string> GetSubConent(const Mission& mission);

    bool challengeBoss = false;
};
