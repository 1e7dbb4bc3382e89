#include "program/Game.h"

#include <filesystem>

#include "backend/BackendLine.h"
#include "backend/GameHost.h"
#include "backend/ZO_PlayerData.h"
#include "backend/login/LoginController.h"
#include "backend/login/PopupChangeDevice.h"
#include "backend/login/PopupGamesProfile.h"
#include "battle/stage/LevelHunterManager.h"
#include "battle/stage/LevelStageManager.h"
#include "battle/stage/PanelTimer.h"
#include "battle/stage/PopupOfflineReward.h"
#include "community/mail/PopupMailList.h"
#include "engine/Mistakes.h"
#include "engine/animation/Figures.h"
#include "engine/data/DiskTrouble.h"
#include "engine/drawing/Sprites.h"
#include "engine/layout/Layout.h"
#include "engine/platform/DataFolder.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "engine/text/Localisation.h"
#include "engine/view/SceneView.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Hover.h"
#include "engine/widgets/Touches.h"
#include "foundation/app/GameContainer.h"
#include "foundation/app/GameController.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "gamedata/DataTable.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "program/cuts/OwnProcess.h"
#include "services/backend/Database.h"
#include "services/local/LocalServices.h"
#include "settings/AudioManager.h"
#include "settings/support/WebLink.h"
#include "ui/PlatformSheets.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupSystemToast.h"
#include "ui/dialogs/PopupToast.h"

// Minimised, dozing or slowly drawn, the game catches up now and then. Whoever strikes waits for the next step to
// strike again, so with fewer steps a second, quick teams fall behind.
constexpr double kLongestFrame = 0.3, kLongestBurst = 2, kLowestRate = 30;

static std::string NewFolder() {
    std::string name = std::filesystem::temp_directory_path() / "wildpact-XXXXXX";
    if (!mkdtemp(name.data())) throw std::runtime_error("there is no place for a new device");
    return name;
}

// However it is closed, it leads to the store: not out of a fight.
static Routine IETellOfUpdate(Component& /*host*/) {
    co_await Until([] { return !GameHost::isInSideMode(); });
    const PopupSystemToast::PopupData notice{.strTitle = Localisation::Translate("Notice/str_TitleNotifyUpdate"),
                                             .strContents = Localisation::Translate("Notice/str_NotifyContentsUpdate")};
    Screens::Open<PopupSystemToast>(notice,
                                    [](ZO_Dialog&) { WebLink::Open(ZO_GameData::GameContents.link_Review_AOS); });
}

// What the lower folders ask of the game around them.
static void FillGameHost() {
    GameHost::showToast = [](const std::string& title, const std::string& contents, std::function<void()> closed) {
        PopupToast::ShowAfterOthers({.titleAlias = title, .contentsAlias = contents}, std::move(closed));
    };
    GameHost::withdrawToast = PopupToast::Withdraw;
    GameHost::showUpdate = [] {
        if (ZO_Coroutine* host = ZO_Coroutine::Instance()) IETellOfUpdate(*host);
    };
    GameHost::isInSideMode = [] {
        const GameScenes scene = SceneController::NowScene();
        // On the way to one or back, a dialog would not last.
        const bool isBetween =
            scene == GameScenes::scEmpty ||
            (scene == GameScenes::scGame && GameController::Instance().sceneController->requestScene > scene);
        return scene > GameScenes::scGame || isBetween;
    };
    GameHost::showTimeAway = PopupOfflineReward::ShowSoon;
    GameHost::showPraise = [](const std::string& message) {
        PopupInstanceToast::Show({.showBigbang = true, .msg = message});
    };
    GameHost::showPresents = PopupMailList::ShowPopupPresentBox;
    GameHost::closeDialogs = [] { GameController::Instance().sceneController->CloseDialogs(); };
    GameHost::quit = [] { Platform::Get().Quit(); };
    GameHost::goTitleScene = [](const std::string& contents) {
        ZO_GamePlay::GoTitleScene();
        GameHost::ShowToast("Notice/str_Notify", contents);
    };
    GameHost::showLogin = [] {
        if (SceneController::NowScene() == GameScenes::scLogin)
            LoginController::DoReload();
        else
            GameController::Instance().sceneController->RequestSceneChange(GameScenes::scLogin, 0.01f);
    };
    GameHost::askDeviceChange = [](const GameHost::DeviceChange& change) {
        const PopupChangeDevice::PopupData question{change.saveTime, change.clearStage, change.accept, change.deny};
        PopupChangeDevice::Open(question);
    };
    Services::Get().showSheet = PlatformSheets::Show;
    Services::Get().chooseProfile = PopupGamesProfile::Show;
}

static Routine IETellInGame(Component& host, std::string text);

// A disk that is nearly full fails every few minutes: after a night, one notice waits for the player.
static std::set<std::string> waitingNotices;

// Whoever is signed in by itself has the title for a moment only, and its notices go with it: then this one comes
// again.
static void TellUntilRead(const std::string& text) {
    const auto isRead = std::make_shared<bool>(SceneController::NowScene() >= GameScenes::scGame);
    const auto read = [isRead] { *isRead = true; };
    const auto closed = [isRead, text] {
        ZO_Coroutine* const host = ZO_Coroutine::Instance();
        if (host && !*isRead)
            IETellInGame(*host, text);
        else
            waitingNotices.erase(text);
    };
    PopupToast::ShowAfterOthers(
        {.titleAlias = "Notice/str_Notify", .contentsMsg = text, .onAcceptCallback = read, .onCancelCallback = read},
        closed);
}

static Routine IETellInGame(Component& /*host*/, std::string text) {
    co_await Until([] { return SceneController::NowScene() >= GameScenes::scGame; });
    TellUntilRead(text);
}

static void TellOfDiskTrouble() {
    if (SceneController::NowScene() == GameScenes::scSplash) return;
    for (const DiskTrouble& trouble : DiskTrouble::Take()) {
        static constexpr const char* kTexts[] = {"Notice/str_FileRestored", "Notice/str_FileSetAside",
                                                 "Notice/str_FileUnwritable", "Notice/str_FileDeleted",
                                                 "Notice/str_FileReplaced"};
        const std::string name = std::filesystem::path(trouble.file).filename();
        std::fprintf(stderr, "%s\n", Localisation::Translate(kTexts[trouble.kind], trouble.file, trouble.why).c_str());
        const std::string text = Localisation::Translate(kTexts[trouble.kind], name, trouble.why);
        if (waitingNotices.insert(text).second) TellUntilRead(text);
    }
}

// What the first scenes do otherwise.
static void BringUp() {
    GameContainer::Get().LoadCanvas();
    DataTable::Instance().LoadData();
    World::Frame(0);
    ZO_GamePlay::firstEnter = false;  // nobody has signed in
}

Game::Game(Options options) : _options(std::move(options)) {
    Mistakes::Forget();
    if (_options.data.empty()) _options.data = _ownFolder = NewFolder();
    DiskTrouble::Forget();
    DurableFile::Forget();
    _lock.emplace(_options.data, "game.lock");
    if (!_lock->TryAlone()) throw std::runtime_error("Wildpact is running already.");
    if (_options.screen == Screen::Window) _syncing.emplace();
    const Folders folders{_options.data, DataFolder()};
    if (_options.screen == Screen::None)
        _platform = std::make_unique<Platform>(folders);
    else
        _platform = OpenWindow({.title = "Wildpact",
                                .folders = folders,
                                .offScreen = _options.screen == Screen::OffScreen,
                                .drawing = _options.drawing});
    if (!_platform) throw std::runtime_error("Wildpact finds no display to open its window on.");

    Sprites::All().Load(folders.assets + "/pictures");
    Figures::All().Load(folders.assets + "/pictures");
    Localisation::Load(folders.assets + "/text/texts.bin");
    SetUpDevice();
    Start();
}

Game::~Game() {
    Stop();
    Sounds::CloseDevice();
    if (!_ownFolder.empty()) std::filesystem::remove_all(_ownFolder);
}

// Where it can't be made again, the player is told of what can't be written.
void Game::HoldFolder() try {
    if (_lock && _lock->IsInPlace()) return;
    _lock.emplace(_options.data, "game.lock");
    _lock->TryAlone();
} catch (const std::runtime_error&) {
}

void Game::SetUpDevice() {
    if (_options.screen == Screen::None) {  // a test plays the same on every day
        if (!_options.seed) _options.seed = 1;
        if (_options.date.empty()) _options.date = "2026-06-01T12:00:00Z";  // noon of a Monday
    }
    _platform->SetStep(1.0 / 60);
    _platform->random.Seed(_options.seed ? _options.seed : uint64_t(_platform->UtcMicroseconds()));
    if (_options.screen != Screen::Window) {
        if (_options.language.empty()) _options.language = "English";
        if (_options.country.empty()) _options.country = "US";
    }
    if (!_options.language.empty()) {
        if (!Localisation::SetLanguage(_options.language))
            throw std::runtime_error(_options.language + " is none of the game's languages, such as German");
        _platform->SetLanguage(Localisation::LanguageCode());
    }
    if (!_options.date.empty()) {
        const std::optional<Ticks> date = FromIsoText(_options.date);
        if (!date) throw std::runtime_error(_options.date + " is no date such as 2026-06-01T12:00:00Z");
        _platform->SetUtcMicroseconds(ToUnixMilliseconds(*date) * 1000);
    }
}

void Game::Start() {
    // In a window real time passes; everybody else owns the clock, the services' too.
    const bool isWatched = _options.screen == Screen::Window;
    const auto ownTime = [this] { return FromUnixMilliseconds(_platform->UtcMicroseconds() / 1000); };
    const auto realTime = [ahead = _options.date.empty() ? 0 : ownTime() - SystemTime()] {
        return SystemTime() + ahead;
    };
    Services::Set(OpenLocalServices({.serviceFolder = ServiceFolder(),
                                     .deviceFolder = _platform->folders.device,
                                     .titleDataFolder = _titleData,
                                     .country = _options.country,
                                     .utc = isWatched ? std::function<Ticks()>(realTime) : ownTime,
                                     .population = _ownFolder.empty() || _options.residents,
                                     .keepsBackup = _ownFolder.empty(),
                                     .ownThread = isWatched}));
    FillGameHost();
    Scenes::SetOrder(
        {"scSplash", "scLogin", "scEmpty", "scGame", "scDungeon", "scWorldBoss", "scTribe", "scAdventure", "scPvp"});
    Button::sounded.AddStatic(this, [](const std::string& sound) { AudioManager::PlaySound(sound); });
    if (_options.firstScene != "scSplash") BringUp();
    Scenes::Load(_options.firstScene);
    World::Frame(0);  // opens it
}

void Game::Stop() {
    Button::sounded.RemoveStatic(this);
    World::Reset();
    waitingNotices.clear();
    Services::Set(nullptr);
    GameHost::Forget();
    ZO_PlayerData::ForgetPlayer();
    ZO_GameData::ResetData();
    ZO_GamePlay::ForgetPlay();
}

void Game::Restart(double secondsAway) {
    Stop();
    _platform->Advance(secondsAway);
    _played = _platform->Seconds();
    _hasEnded = false;
    Start();
}

void Game::RestartOnDevice(const std::string& name) {
    Stop();
    _device = name;
    TakeUpDevice();
    _hasEnded = false;
    Start();
}

void Game::TakeUpDevice() {
    namespace fs = std::filesystem;
    const fs::path folder = _device.empty() ? fs::path(_options.data) : fs::path(_options.data) / "devices" / _device;
    fs::create_directories(folder);
    if (fs::exists(_options.data + "/qa")) fs::create_directories(folder / "qa");  // where the account lives
    _platform->BecomeDevice(folder);
}

void Game::Close() {
    _platform->Quit();
    while (Frame()) continue;
    Stop();
    DurableFile::Forget();
    TakeUpDevice();  // what is remembered of it may soon be old
}

void Game::MoveToCopy(const std::string& folder) {
    CopyFolder(_options.data, folder);
    if (!_options.services.empty()) Database(_options.services + "/services.db").CopyTo(folder + "/services.db");
    _options.services.clear();
    _options.data = folder;
    TakeUpDevice();
}

void Game::CloseServices(bool areClosed) {
    Database services(ServiceFolder() + "/services.db");
    if (areClosed)
        services.Run("INSERT OR IGNORE INTO maintenance SELECT DISTINCT title FROM account");
    else
        services.Run("DELETE FROM maintenance");
}

void Game::OpenScene(const std::string& name) {
    const bool hasJustStarted = _platform->Seconds() == 0 && _options.firstScene == "scSplash";
    if (hasJustStarted) BringUp();
    GameContainer::Get().LoadCanvas();
    Scenes::Load(name);
}

bool Game::Frame() {
    if (_hasEnded) return false;
    if (meanwhile) meanwhile();
    BeginFrame();
    if (_platform->input.quit) {
        End();
        return false;
    }
    if (!_paused) Step();
    return true;
}

// Whoever closes the window may close the lid at once: the time asleep counts while the game ends, too.
void Game::BeginFrame() {
    _platform->NextFrame();
    const bool isPaused = _platform->input.paused;
    if (isPaused != _paused) World::Pause(_paused = isPaused);
}

void Game::End() {
    // Seconds; then the device copy must do. It holds nothing of a purchase that is not answered yet, and is of no use
    // to who goes on at another device.
    const auto patience = [] { return BackendLine::AwaitsAnswer() && !GameHost::IsInMaintenance() ? 15 : 3; };
    if (GameController* controller = World::FindComponent<GameController>()) {
        controller->PrepareForEnd();
        const double begin = _platform->Seconds();
        while (!controller->IsReadyForEnd() && _platform->Seconds() < begin + patience()) {
            BeginFrame();
            if (!_paused) Step();
        }
    }
    World::Quit();
    _hasEnded = true;
}

void Game::Step() {
    // When the machine stumbles or has slept, the game waits instead of leaping ahead; only real time goes on. Where it
    // stumbles all the time, as with a busy graphics card, waiting would cost the fight its pace. But a button that is
    // held would buy on after it was let go.
    constexpr double kOftenStumbles = 5;
    const Input& input = _platform->input;
    const double passed = _platform->Seconds() - std::exchange(_played, _platform->Seconds());
    const bool stumbles = passed > kLongestFrame;
    const bool isSlow = stumbles && _played < std::exchange(_stumbled, _played) + kOftenStumbles;
    const bool keepsPace = input.hidden || (isSlow && input.pointers.empty());
    const double longest = keepsPace ? kLongestBurst : kLongestFrame;
    const double counted = _platform->IsStepped() ? _platform->FrameSeconds() : std::min(passed, longest);
    Time::real += passed - counted;
    Services::Get().Deliver(_played);
    TellOfDiskTrouble();
    if (restsFight) RestFight();
    Touches::Frame();
    const bool catchesUp = _platform->input.hidden || !_platform->IsStepped();
    const int frames = catchesUp ? std::max(1, int(std::lround(counted * kLowestRate))) : 1;
    for (int frame = 0; frame < frames; ++frame) {
        World::Frame(float(counted / frames));
        _platform->input.keys.clear();  // a key is hit once, however many frames a slow one stands for
    }
    Layout::Settle();
    if (_platform->HasWindow() && !_platform->IsStepped() && !_platform->input.hidden) {
        Hover::Frame();
        SceneView::Draw(_list);
        _platform->Show(_list);
    }
    if (_played >= _nextChores) {
        _nextChores = _played + 1;
        if (_platform->HasWindow()) Sprites::All().ReleaseUnseen();
        if (DurableFile::WriteDeletedAnew()) HoldFolder();
    }
}

void Game::RestFight() {
    if (auto* enemies = World::FindComponent<LevelStageManager>()) {
        enemies->OnCleanUpWaveList();
        enemies->OnCleanUpSpawnList();
    }
    if (auto* timer = World::FindComponent<PanelTimer>()) timer->TimeOff();
    // Nobody stops the team: it would soon be lost, and a new scene begin in the middle of a step.
    constexpr double kBetweenFormations = 20;
    auto* team = World::FindComponent<LevelHunterManager>();
    if (!team || !team->IsHunterAlive() || _played < _formed + kBetweenFormations) return;
    team->ReformHunters();
    _formed = _played;
}

void Game::Advance(double seconds) {
    for (const double end = _platform->Seconds() + seconds; _platform->Seconds() < end;)
        if (!Frame()) return;
}

void Game::Leave(double seconds) {
    _platform->Pause(true);
    Frame();
    _platform->Advance(seconds);
    _platform->Pause(false);
    Frame();
}

void Game::Look() { SceneView::Draw(_list); }

bool Game::SavePicture(const std::string& file) {
    SceneView::Draw(_list);
    _list.EachPage([](const Page& page) { page.HasNews(); });  // asks for those that are not there yet
    Sprites::All().Settle();
    return _platform->SavePicture(_list, file);
}
