#include "services/local/LocalServices.h"

#include <cstring>
#include <filesystem>

#include "engine/platform/DataFolder.h"
#include "services/Deployment.h"
#include "services/local/DatabaseKeeper.h"
#include "services/local/LocalChat.h"
#include "services/local/LocalPlatform.h"
#include "services/local/LocalStore.h"

// "de_DE.UTF-8" is spoken in Germany, as far as one can tell.
static std::string CountryOfLanguage() {
    for (const char* name : {"LC_ALL", "LANG"})
        if (const char* language = std::getenv(name); language && std::strlen(language) >= 5 && language[2] == '_')
            return {language + 3, 2};
    return "US";
}

class LocalServices final : public Services {
public:
    explicit LocalServices(const LocalServicesSettings& settings)
        : _wire(network, settings.ownThread ? Wire::Requests::OnTheirThread : Wire::Requests::Inline),
          _device(settings.deviceFolder),
          _keeper(settings.serviceFolder),
          _keepsBackup(settings.keepsBackup),
          _server({.databaseFile = _keeper.File(),
                   .titleDataFolder =
                       settings.titleDataFolder.empty() ? DataFolder() + "/titledata" : settings.titleDataFolder,
                   .utc = settings.utc,
                   .population = settings.population}) {
        _wire.AtServer([this] { _keeper.MarkLog(_server.db); });  // before all requests
        auto ownBackend = std::make_unique<LocalBackend>(_server, _wire);
        auto ownChat = std::make_unique<LocalChat>(_server, *ownBackend, _wire);
        _chat = ownChat.get();
        store = std::make_unique<LocalStore>(_server, *ownBackend, _wire, showSheet);
        ownBackend->titleId = Deployment::kTitleLive;
        backend = std::move(ownBackend);
        chat = std::move(ownChat);
        games = std::make_unique<LocalGames>(_server, _wire, _device, chooseProfile);
        adverts = std::make_unique<LocalAdverts>(_wire);
        analytics = std::make_unique<LocalAnalytics>(*backend, _wire);
        appEvents = std::make_unique<LocalAppEvents>(*backend, _wire);
        push = std::make_unique<LocalPush>();
        consent = std::make_unique<LocalConsent>(_wire, _device, showSheet);
        geolocation = std::make_unique<LocalGeolocation>(
            _wire, settings.country.empty() ? CountryOfLanguage() : settings.country);
    }

    ~LocalServices() override {
        _wire.Stop();     // its requests use the server and the clients
        backend.reset();  // stores its last events, while there is a server
        if (_keepsBackup) _keeper.BackUp(_server.db);
    }

    void Deliver(double now) override {
        _wire.Deliver(now);
        _chat->Deliver(now);
        if (_keepsBackup) BackUpInTime(now);
        if (now >= _nextLook) LookForFile(now);
    }

private:
    // Somebody may delete the folder in play.
    void LookForFile(double now) {
        _nextLook = now + 1;
        if (_keeper.IsInPlace()) return;
        _keeper.HoldFolder();
        _wire.AtServer([this] { _server.Carry("Look", [] {}); });  // every call sees to its file
    }

    void BackUpInTime(double now) {
        constexpr double kFirstAfter = 120, kEvery = 3600;
        if (!_nextBackup) _nextBackup = now + kFirstAfter;
        if (now < *_nextBackup) return;
        _nextBackup = now + kEvery;
        _wire.AtServer([this] { _keeper.BackUp(_server.db); });
    }

    Wire _wire;
    DeviceFile _device;
    DatabaseKeeper _keeper;
    const bool _keepsBackup;
    std::optional<double> _nextBackup;
    double _nextLook = 0;
    BackendServer _server;
    LocalChat* _chat = nullptr;
};

std::unique_ptr<Services> OpenLocalServices(const LocalServicesSettings& settings) {
    return std::make_unique<LocalServices>(settings);
}
