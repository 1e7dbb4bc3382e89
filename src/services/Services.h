#pragma once
#include "services/BackendService.h"
#include "services/ChatService.h"
#include "services/GamesService.h"
#include "services/PlatformServices.h"

// What the way to the services is like. Tests, and players who want to know, make it bad.
struct NetworkConditions {
    double delay = 0.05;  // seconds from a call to its answer
    double jitter = 0;    // up to this much more, at random
    double loss = 0;      // share of calls whose request or answer is lost; they end in an error after the time-out
    double timeout = 10;  // seconds
    bool reachable = true;
};

// All hosted services. The game calls Deliver once a frame; every answer and event arrives in there and nowhere else.
class Services {
public:
    std::unique_ptr<BackendService> backend;
    std::unique_ptr<ChatService> chat;
    std::unique_ptr<GamesService> games;
    std::unique_ptr<AdvertService> adverts;
    std::unique_ptr<StoreService> store;
    std::unique_ptr<AnalyticsService> analytics;
    std::unique_ptr<AppEventsService> appEvents;
    std::unique_ptr<PushService> push;
    std::unique_ptr<ConsentService> consent;
    std::unique_ptr<GeolocationService> geolocation;

    NetworkConditions network;
    ShowPlatformSheet showSheet;
    ChooseGamesProfile chooseProfile;

    virtual ~Services() = default;
    virtual void Deliver(double now) = 0;  // seconds of real time, from any beginning

    // The services of the running game.
    static Services& Get();
    static bool AreRunning();
    static void Set(std::unique_ptr<Services>);
};
