#pragma once
#include "services/backend/BackendServer.h"
#include "services/local/LocalServices.h"
#include "services/local/Wire.h"

// What the platform keeps for this device.
class DeviceFile {
public:
    explicit DeviceFile(const std::string& folder);
    void Save() const;

    struct Content {
        std::string gamesAccount;
        bool hasConsent = false;
        FIELDS(gamesAccount, hasConsent)
    };
    Content content;

private:
    std::string _path;
};

// A device has one games account, which signs in by itself: a new one, or one of those that the service knows, chosen
// before the player first comes in, or when the service doesn't know the device's own. There is no Game Center here.
class LocalGames final : public GamesService {
public:
    LocalGames(BackendServer& server, Wire& wire, DeviceFile& device, const ChooseGamesProfile& choose)
        : _server(server), _wire(wire), _device(device), _choose(choose) {}
    bool IsAuthenticated() const override { return _signedIn; }
    void Authenticate(std::function<void(const std::string&)>) override;
    void KeepChoice() override;
    void SignOut() override;
    void GenerateIdentitySignature(std::function<void(const GameCenterIdentity&)>,
                                   std::function<void(const std::string&)> failed) override;

private:
    using OnCode = std::function<void(const std::string&)>;
    void Offer(const std::vector<Accounts::GamesProfile>& profiles, const OnCode& done);
    void IssueCode(const OnCode& done);

    BackendServer& _server;
    Wire& _wire;
    DeviceFile& _device;
    const ChooseGamesProfile& _choose;
    std::string _chosen;  // instead of the device's account, which it becomes when it is kept
    bool _signedIn = false;
};

// A quiet break that takes as long as an advert.
class LocalAdverts final : public AdvertService {
public:
    explicit LocalAdverts(Wire& wire) : _wire(wire) {}
    void Initialize() override { _ready = true; }
    bool IsRewardedVideoReady() const override { return _ready && SecondsLeft() == 0; }
    void ShowRewardedVideo(std::function<void(bool)>) override;
    double SecondsLeft() const override { return std::max(0.0, _ends - _wire.Now()); }

private:
    Wire& _wire;
    bool _ready = false;
    double _ends = 0;
};

// Both counts of events go to the backend's, under a name of their own.
class LocalAnalytics final : public AnalyticsService {
public:
    LocalAnalytics(BackendService& backend, Wire& wire) : _backend(backend), _wire(wire) {}
    void CheckDependencies(std::function<void(bool)>) override;
    void SetCollectionEnabled(bool on) override { _collects = on; }
    void SetUserProperty(const std::string& name, const std::string& value) override {
        LogEvent("user_property", {{name, value}});
    }
    void LogEvent(const std::string& name, const Parameters&) override;

private:
    BackendService& _backend;
    Wire& _wire;
    bool _collects = false;
};

class LocalAppEvents final : public AppEventsService {
public:
    LocalAppEvents(BackendService& backend, Wire& wire) : _backend(backend), _wire(wire) {}
    bool IsInitialized() const override { return _initialized; }
    void Initialize(std::function<void()>) override;
    void ActivateApp() override { LogEvent("activate_app", {}); }
    void LogEvent(const std::string& name, const AnalyticsService::Parameters&) override;

private:
    BackendService& _backend;
    Wire& _wire;
    bool _initialized = false;
};

class LocalPush final : public PushService {
public:
    void SetTokenRegistration(bool on) override { _on = on; }
    bool IsTokenRegistration() const override { return _on; }

private:
    bool _on = false;
};

// The form asks once on each device; whatever the answer, adverts may then be requested.
class LocalConsent final : public ConsentService {
public:
    LocalConsent(Wire& wire, DeviceFile& device, const ShowPlatformSheet& show)
        : _wire(wire), _device(device), _show(show) {}
    void UpdateInformation(bool underAgeOfConsent, OnDone) override;
    void LoadAndShowFormIfRequired(OnDone dismissed) override;
    bool CanRequestAds() const override { return _device.content.hasConsent; }
    void LoadForm(OnDone) override;
    void ShowForm(OnDone dismissed) override;

private:
    void Answer(OnDone);

    Wire& _wire;
    DeviceFile& _device;
    const ShowPlatformSheet& _show;
};

class LocalGeolocation final : public GeolocationService {
public:
    LocalGeolocation(Wire& wire, std::string country) : _wire(wire), _country(std::move(country)) {}
    void Lookup(std::function<void(const std::string&)>) override;

private:
    Wire& _wire;
    std::string _country;
};
