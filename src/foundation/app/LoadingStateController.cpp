/*
 * Feeds each sign-in event to two displays that run at different speeds. The bar takes its new
 * target the moment an event arrives, while the text takes events from a queue, one after another.
 * OnEnable empties the queue and starts the routine that works through it.
 */
#include "foundation/app/LoadingStateController.h"

#include "engine/text/Localisation.h"
#include "foundation/utils/AssetManager.h"
#include "records/tables/GameData.h"

// A step is shown as so many smaller ones.
static int CountParts(LoadingStateController::LoadingEventType type) {
    // Indexed by the enum's value, so a new step needs its entry at the same place: GetNews is 6
    // and has 2 parts.
    constexpr int kParts[] = {1, 3, 6, 3, 3, 7, 2, 6, 4, 2, 3, 2, 1, 1};
    return kParts[int(type)];
}

// For those who wait, or are waited for.
static std::string RandomTip() {
    const std::vector<data_GameTipInfo>& tips = Tables().gametipinfoList_clear;
    // The clock picks the tip: at 2.5 with 40 tips, 150 % 40 gives number 30.
    return tips.empty() ? std::string() : Localisation::Translate(tips[size_t(Time::real * 60) % tips.size()].tipAlias);
}

void LoadingStateController::DoSpawn(Object& parent) {
    AssetManager::LoadAsyncTemplate("Prefabs/UI/LoadingState", nullptr, &parent);
}

void LoadingStateController::OnEnable() {
    OnLoadingEvent.Add(this, &LoadingStateController::OnLoadingEventReceived);
    _textState->text.clear();
    loadingEvents.clear();
    IEShowSteps();
    // Events raised before the listener was added are missed, so the first step is entered by
    // hand.
    OnLoadingEventReceived(LoadingEventType::GameController);
}

void LoadingStateController::OnDisable() { OnLoadingEvent.Remove(this); }

void LoadingStateController::OnLoadingEventReceived(LoadingEventType type) {
    loadingEvents.push_back(type);
    _bar->Activate(true);
    // GetLeaderboardAroundPlayer is 12, so GetNews, 6, aims at 0.5.
    _bar->SetTarget(float(type) / float(LoadingEventType::GetLeaderboardAroundPlayer));
    if (type == LoadingEventType::GetLeaderboardAroundPlayer) _bar->JumpTo(0.9f);
    if (type == LoadingEventType::OpenHatch) _bar->JumpTo(0.98f);
}

Routine LoadingStateController::IEShowSteps() {
    bool waitsForPlayer = false;
    while (true) {
        for (int waits = 1; loadingEvents.empty(); ++waits) {
            co_await Seconds(0.1f);
            // Counts looks at an empty queue, 0.1 seconds apart. The equal signs let each change
            // happen once a wait; the next event shows the bar again.
            if (waits == 3 && waitsForPlayer) _bar->Activate(false);
            if (waits == 12) _textState->text = RandomTip();
        }
        const LoadingEventType type = loadingEvents.front();
        loadingEvents.pop_front();
        waitsForPlayer = type <= LoadingEventType::ReadyToAuthenticate;
        for (int i = 1; i <= CountParts(type); ++i) {
            const std::string name = "Loading/str_" + std::string(NameOf(type));
            _textState->text = Format("{0} ({1}/{2})", Localisation::Translate(name), i, CountParts(type));
            co_await Seconds(0.1f);
        }
        co_await Seconds(0.1f);
    }
}
