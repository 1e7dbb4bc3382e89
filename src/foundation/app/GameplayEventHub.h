#pragma once
#include "engine/scene/Event.h"
#include "records/GameplayEventType.h"

// Raising calls every listener at once, in the order in which they came; without listeners the event is dropped.
template <class T, class Second = int>
class GameplayEventHub {
public:
    static inline Event<GameplayEventType, int, Second> OnGameplayEvent;

    static void RaiseGameplayEvent(GameplayEventType type, int first = 0, Second second = {}) {
        OnGameplayEvent.Raise(type, first, second);
    }
};

// Nine classes are hubs. Who raises or hears their events needs this header alone, not theirs:
//
//     CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinGold);
using CanvasHub = GameplayEventHub<class CanvasController>;
using GamePlayHub = GameplayEventHub<class GamePlayController>;
using DungeonHub = GameplayEventHub<class DungeonPlayController>;
using TribeHub = GameplayEventHub<class TribePlayController>;
using AdventureHub = GameplayEventHub<class AdventurePlayController>;
using WorldBossHub = GameplayEventHub<class WorldBossPlayController>;
using PvpHub = GameplayEventHub<class PvpPlayController>;
using TutorialHub = GameplayEventHub<class ZO_TutorialController, std::string>;
using GuideMissionHub = GameplayEventHub<class ZO_GuideMissionController, std::string>;
