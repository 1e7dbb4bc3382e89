#include "services/local/LocalPlatform.h"

#include "engine/data/DurableFile.h"

constexpr double kVideoLength = 17;  // seconds; the game pays for more than 15

DeviceFile::DeviceFile(const std::string& folder) : _path(folder + "/platform.json") {
    DurableFile::Read(_path, [this](const std::string& text) {
        if (FromJson(text, content = {})) return true;
        content = {};  // half an account would be somebody else's
        return false;
    });
}

void DeviceFile::Save() const { DurableFile::Write(_path, ToJson(content)); }

void LocalGames::Authenticate(OnCode done) {
    if (!done) done = [](const std::string&) {};
    if (!_chosen.empty() || !_device.content.gamesAccount.empty()) return IssueCode(done);
    if (!_choose) return Offer({}, done);
    _wire.Send(
        [this, done]() -> Wire::Answer {
            std::vector<Accounts::GamesProfile> profiles;
            // Without an answer nobody knows whether there are any: no new account then.
            if (_server.Carry("GamesProfiles", [&] { profiles = _server.accounts.GamesProfiles(); }))
                return [done] { done(""); };
            return [this, done, profiles] { Offer(profiles, done); };
        },
        [done] { done(""); });
}

void LocalGames::Offer(const std::vector<Accounts::GamesProfile>& profiles, const OnCode& done) {
    const auto chosen = [=, this](std::optional<size_t> place) {
        if (!place) return done("");
        const std::string& own = _device.content.gamesAccount;  // unknown here, but perhaps not to other services
        _chosen = *place < profiles.size() ? profiles[*place].identity : own.empty() ? RandomDigits(20) : own;
        if (profiles.empty()) KeepChoice();  // there was none
        IssueCode(done);
    };
    if (profiles.empty()) return chosen(0);
    std::vector<std::string> names;
    for (const Accounts::GamesProfile& profile : profiles) names.push_back(profile.name);
    _choose(names, chosen);
}

void LocalGames::KeepChoice() {
    if (_chosen.empty()) return;
    _device.content.gamesAccount = std::exchange(_chosen, {});
    _device.Save();
}

void LocalGames::SignOut() {
    _signedIn = false;
    _chosen.clear();
}

// Whoever has brought their world from another device, and nothing else of it, has an account there that this device
// knows nothing of: it is offered as on a new one.
void LocalGames::IssueCode(const OnCode& done) {
    const bool isChosen = !_chosen.empty();
    _wire.Send(
        [this, done, account = isChosen ? _chosen : _device.content.gamesAccount,
         mayOffer = !isChosen && _choose]() -> Wire::Answer {
            std::string code;
            std::vector<Accounts::GamesProfile> others;
            _server.Carry("IssueCode", [&] {
                others.clear();
                if (mayOffer && !_server.accounts.KnowsGamesAccount(account)) others = _server.accounts.GamesProfiles();
                if (others.empty()) code = _server.accounts.IssueProof(Credential::kGamesAccount, account);
            });
            if (!others.empty()) return [this, done, others] { Offer(others, done); };
            return [this, done, code] {
                _signedIn = !code.empty();
                done(code);
            };
        },
        [done] { done(""); });
}

void LocalGames::GenerateIdentitySignature(std::function<void(const GameCenterIdentity&)>,
                                           std::function<void(const std::string&)> failed) {
    _wire.After(0, [failed] {
        if (failed) failed("There is no Game Center on this platform");
    });
}

void LocalAdverts::ShowRewardedVideo(std::function<void(bool)> completed) {
    const bool shows = IsRewardedVideoReady();
    if (shows) _ends = _wire.Now() + kVideoLength;
    _wire.After(shows ? kVideoLength : 0, [=] {
        if (completed) completed(shows);
    });
}

static std::string ToBody(const AnalyticsService::Parameters& parameters) {
    std::map<std::string, std::string> body(parameters.begin(), parameters.end());
    return ToJson(body);
}

void LocalAnalytics::CheckDependencies(std::function<void(bool)> done) {
    _wire.After(0, [done] {
        if (done) done(true);
    });
}

void LocalAnalytics::LogEvent(const std::string& name, const Parameters& parameters) {
    if (_collects) _backend.WriteTelemetryEvent("analytics", name, 0, ToBody(parameters));
}

void LocalAppEvents::Initialize(std::function<void()> done) {
    _wire.After(0, [this, done] {
        _initialized = true;
        if (done) done();
    });
}

void LocalAppEvents::LogEvent(const std::string& name, const AnalyticsService::Parameters& parameters) {
    if (_initialized) _backend.WriteTelemetryEvent("social", name, 0, ToBody(parameters));
}

void LocalConsent::Answer(OnDone done) {
    _wire.After(0, [done] {
        if (done) done("");
    });
}

void LocalConsent::UpdateInformation(bool, OnDone done) { Answer(std::move(done)); }
void LocalConsent::LoadForm(OnDone done) { Answer(std::move(done)); }

void LocalConsent::LoadAndShowFormIfRequired(OnDone dismissed) {
    if (CanRequestAds())
        Answer(std::move(dismissed));
    else
        ShowForm(std::move(dismissed));
}

void LocalConsent::ShowForm(OnDone dismissed) {
    const auto answered = [this, dismissed = std::move(dismissed)](bool) {
        _device.content.hasConsent = true;
        _device.Save();
        Answer(dismissed);
    };
    if (_show)
        _show({.kind = PlatformSheet::kConsent}, answered);
    else
        answered(true);
}

void LocalGeolocation::Lookup(std::function<void(const std::string&)> done) {
    const std::string json =
        R"({"result":true,"ip":"127.0.0.1","country_code":")" + _country + R"(","country_name":{}})";
    _wire.Send(
        [done, json]() -> Wire::Answer {
            return [done, json] {
                if (done) done(json);
            };
        },
        [done] {
            if (done) done("");
        });
}
