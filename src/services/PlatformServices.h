#pragma once
#include "engine/data/Record.h"

// The smaller services around the game, an interface each. Answers arrive while Services::Deliver runs.

// Rewarded videos.
class AdvertService {
public:
    virtual ~AdvertService() = default;
    virtual void Initialize() = 0;
    virtual bool IsRewardedVideoReady() const = 0;
    virtual void ShowRewardedVideo(std::function<void(bool completed)>) = 0;
    // How long the running video still takes; 0 when none runs.
    virtual double SecondsLeft() const = 0;
};

// Products for real money. The store grants what was bought on the server; the game then reads its wallet again.
class StoreService {
public:
    enum class Outcome { Bought, Cancelled, Failed };  // nothing was charged if it has failed
    using OnPurchase = std::function<void(Outcome, const std::string& iapId)>;

    virtual ~StoreService() = default;
    // None for an unknown product.
    virtual std::optional<std::string> FindPriceText(const std::string& iapId) const = 0;
    virtual void Buy(const std::string& iapId) = 0;
    // Told the result of every purchase, whoever started it. Returns the key by which the listener is removed.
    virtual int AddListener(OnPurchase) = 0;
    virtual void RemoveListener(int key) = 0;
};

// Named events with parameters, and what is known about the user.
class AnalyticsService {
public:
    using Parameters = std::vector<std::pair<std::string, std::string>>;

    virtual ~AnalyticsService() = default;
    virtual void CheckDependencies(std::function<void(bool available)>) = 0;
    virtual void SetCollectionEnabled(bool) = 0;
    virtual void SetUserProperty(const std::string& name, const std::string& value) = 0;
    virtual void LogEvent(const std::string& name, const Parameters& = {}) = 0;
};

// The social network's count of what its users do in the game.
class AppEventsService {
public:
    virtual ~AppEventsService() = default;
    virtual bool IsInitialized() const = 0;
    virtual void Initialize(std::function<void()>) = 0;
    virtual void ActivateApp() = 0;
    virtual void LogEvent(const std::string& name, const AnalyticsService::Parameters& = {}) = 0;
};

class PushService {
public:
    virtual ~PushService() = default;
    virtual void SetTokenRegistration(bool on) = 0;
    virtual bool IsTokenRegistration() const = 0;
};

// The advert service's consent form. Errors are texts; an empty one means that all went well.
class ConsentService {
public:
    using OnDone = std::function<void(const std::string& error)>;

    virtual ~ConsentService() = default;
    virtual void UpdateInformation(bool underAgeOfConsent, OnDone) = 0;
    virtual void LoadAndShowFormIfRequired(OnDone dismissed) = 0;
    virtual bool CanRequestAds() const = 0;
    virtual void LoadForm(OnDone) = 0;
    virtual void ShowForm(OnDone dismissed) = 0;
};

// Where the device is, by its address.
class GeolocationService {
public:
    virtual ~GeolocationService() = default;
    // Answers the web service's JSON: {"result", "ip", "country_code", "country_name"}; empty when it can't be reached.
    virtual void Lookup(std::function<void(const std::string& json)>) = 0;
};

// What these services lay over the game: a consent form, a purchase sheet. The window draws them;
// without one, or without a handler, each is answered with yes.
struct PlatformSheet {
    enum Kind { kConsent, kPurchase };
    Kind kind = kConsent;
    std::string iapId, priceText;  // of a purchase
};
using ShowPlatformSheet = std::function<void(const PlatformSheet&, std::function<void(bool yes)> answer)>;
// The games service's question on a device that has no profile yet. The answer is a place among the names, one past
// them for a new player, or none. Without a handler it is a new player.
using ChooseGamesProfile =
    std::function<void(const std::vector<std::string>& names, std::function<void(std::optional<size_t>)> answer)>;
