#include <SDL.h>
#undef SDL_VIDEO_DRIVER_X11  // its headers have a Window and a Cursor, too
#include <SDL_syswm.h>
#include <poll.h>

#include <clocale>
#include <csignal>
#include <cstring>
#include <ctime>
#include <random>
#include <stdexcept>
#include <thread>

#include "engine/data/Preferences.h"
#include "engine/drawing/Fonts.h"
#include "engine/drawing/Png.h"
#include "engine/drawing/Sprites.h"
#include "engine/platform/Pane.h"
#include "engine/platform/x11/KoreanKeys.h"
#include "engine/platform/x11/LostServer.h"

namespace {

// Screens are laid out for 1280 x 720. A wider window shows more at the sides, up to this; beyond, and in
// narrower ones, black bars are left.
constexpr float kHeight = 720, kNarrowest = 1280, kWidest = 1600;

Key KeyOf(SDL_Keycode code) {
    switch (code) {
        case SDLK_AC_BACK: return Key::Back;
        case SDLK_KP_ENTER: return Key::Enter;
        case SDLK_LEFT: return Key::Left;
        case SDLK_RIGHT: return Key::Right;
        case SDLK_UP: return Key::Up;
        case SDLK_DOWN: return Key::Down;
        case SDLK_HOME: return Key::Home;
        case SDLK_END: return Key::End;
        default: return Key(code);  // the others are characters, also with us
    }
}

// Whether a layout has no Latin letter there, as in Russian, Greek or Arabic. Shortcuts are then by the key's place.
bool IsForeignShortcut(const SDL_Keysym& key) {
    constexpr int kLastLatin = 127;
    const bool isLetter = key.scancode >= SDL_SCANCODE_A && key.scancode <= SDL_SCANCODE_Z;
    return key.mod & KMOD_CTRL && isLetter && key.sym > kLastLatin;
}

// Unlike SDL's clock, this one goes on while the machine sleeps.
double SecondsSinceBoot() {
    timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return double(now.tv_sec) + double(now.tv_nsec) * 1e-9;
}

// A closed terminal and the end of a desktop's session say so by this signal, which SDL doesn't know. Without it the
// game would be killed before its last save. Whoever started it to outlast them has it ignored already.
void EndOnHangUp() {
    if (std::signal(SIGHUP, SIG_IGN) != SIG_IGN) std::signal(SIGHUP, [](int) { std::raise(SIGTERM); });
}

// The socket to the desktop under Wayland; else -1.
int SocketOf(SDL_Window* window) {
    SDL_SysWMinfo info{};
    SDL_VERSION(&info.version);
    if (!SDL_GetWindowWMInfo(window, &info) || info.subsystem != SDL_SYSWM_WAYLAND) return -1;
    void* const library = SDL_LoadObject("libwayland-client.so.0");  // SDL has it open
    void* const ask = library ? SDL_LoadFunction(library, "wl_display_get_fd") : nullptr;
    return ask ? reinterpret_cast<int (*)(wl_display*)>(ask)(info.info.wl.display) : -1;
}

constexpr const char *kWidthKey = "WindowWidth", *kHeightKey = "WindowHeight";

// As it was last time; at first, two thirds of the desktop's height where that is more than the game is laid out for.
SDL_Point SizeAtStart(const WindowSetup& setup) {
    SDL_Rect desktop{};
    if (setup.offScreen || SDL_GetDisplayUsableBounds(0, &desktop) != 0) return {setup.width, setup.height};
    const int height = std::max(setup.height, desktop.h * 2 / 3);
    const auto remembered = [](const char* key, int otherwise, int most) {
        return int(std::clamp<int64_t>(Preferences::GetNumber(key, otherwise), 1, most));
    };
    return {remembered(kWidthKey, height * setup.width / setup.height, desktop.w),
            remembered(kHeightKey, height, desktop.h)};
}

class Window final : public Platform {
public:
    explicit Window(const WindowSetup& setup);
    ~Window() override;

    void NextFrame() override;
    void Show(DrawList& list) override;
    bool HasWindow() const override { return true; }
    Vec2 CanvasSize() const override { return _canvas; }
    float PixelScale() const override { return _viewport.up / kHeight; }
    bool SavePicture(DrawList& list, const std::string& file) override;
    void SetFrameRate(int rate) override { _rate = rate; }
    float DotsPerInch() const override;
    void KeepAwake(bool awake) override {
        if (awake)
            SDL_DisableScreenSaver();
        else
            SDL_EnableScreenSaver();
    }
    void SetCursor(Cursor cursor) override;

    void BeginTyping(const Box& field) override;
    void EndTyping() override;
    std::string Clipboard() override;
    void SetClipboard(const std::string& text) override { SDL_SetClipboardText(text.c_str()); }
    void OpenLink(const std::string& address) override;

protected:
    double RealSeconds() const override { return SecondsSinceBoot() - _start; }

private:
    void Open();
    void Close();
    static int LeaveLastScreen(void* self, SDL_Event* event);
    void Dress();
    void RememberSize() const;
    void TakeKey(const SDL_KeyboardEvent& key);
    enum class EndedBy { Tap, Key };
    void Compose(const char* text);
    void EndComposing(EndedBy by);
    void Measure();
    void Nap(double seconds) const;
    void Rest(double frame, bool screenWaits);
    void Take(const SDL_Event& event);
    bool HasDesktopEnded() const;
    void GoOnAlone();
    Vec2 OnCanvas(float x, float y) const;  // from parts of the window, 0 to 1

    const double _start = SecondsSinceBoot();
    const WindowSetup _setup;
    std::optional<KoreanKeys> _koreanKeys;
    std::unique_ptr<Pane> _pane;  // none while there is no screen, where SDL can't do without
    SDL_Window* _window = nullptr;
    uint32_t _extent = 0;  // whether the last one was full or maximised
    Viewport _viewport;
    Vec2 _canvas;
    Cursor _cursor = Cursor::Arrow;
    std::unique_ptr<SDL_Cursor, decltype(&SDL_FreeCursor)> _cursorPicture{nullptr, SDL_FreeCursor};
    int _rate = 0, _screenRate = 0;
    double _due = 0;  // the next frame
    double _lastStir = 0;
    bool _held = false, _isClosing = false;
    bool _isHeldBack = false;  // the screen has kept a frame waiting, and nobody has stirred since
    int _socket = -1;
    bool _isAlone = false;            // the desktop has ended
    bool _isForeignShortcut = false;  // the last event
    std::string _composed;            // has been taken as typed, and the input method may still bring it
};

std::string LanguageOfDesktop() {
    SDL_Locale* const list = SDL_GetPreferredLocales();
    std::string language = "en";
    if (list && list->language) {
        const std::string_view country = list->country ? list->country : "";
        language = list->language;
        if (language == "zh") language = country == "TW" || country == "HK" || country == "MO" ? "zh-Hant" : "zh-Hans";
    }
    SDL_free(list);
    return language;
}

Window::Window(const WindowSetup& setup) : Platform(setup.folders), _setup(setup) {
    random.Seed(std::random_device{}());
    if (setup.offScreen) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");  // or long texts come in pieces, each in place of the other
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");   // or the first click on a window behind others is lost
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        unsetenv("SDL_VIDEODRIVER");  // many name Wayland there for good, and log in to an X11 desktop, too
        if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw std::runtime_error(SDL_GetError());
    }
    EndOnHangUp();
    // Without a display SDL goes on unseen, for ever.
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    if (!setup.offScreen && (driver == "offscreen" || driver == "dummy"))
        throw std::runtime_error("no display answers");
    if (driver == "x11" && KoreanKeys::AreKept()) _koreanKeys.emplace();
    if (driver == "x11") ForgiveMistakes();
    Open();
    // X11 counts the letters that an input method has open. Without a locale it never comes to an end where an accent
    // follows a plain letter, as in Vietnamese. Set earlier, it would give the title a type that few tools know.
    std::setlocale(LC_CTYPE, "C.UTF-8");
    _socket = SocketOf(_window);
    OnLostServer(_window, [this] { GoOnAlone(); });
    if (driver != "x11") SDL_AddEventWatch(&LeaveLastScreen, this);
    SDL_StopTextInput();
    SetLanguage(LanguageOfDesktop());
    SetStep(0);
}

void Window::Open() {
    const SDL_Point size = SizeAtStart(_setup);
    _pane = Pane::Open(_setup, size.x, size.y);
    _window = _pane->GetWindow();
    if (!_setup.offScreen) Dress();
    if (_extent & SDL_WINDOW_FULLSCREEN) SDL_SetWindowFullscreen(_window, SDL_WINDOW_FULLSCREEN_DESKTOP);
    if (_extent & SDL_WINDOW_MAXIMIZED) SDL_MaximizeWindow(_window);
    Measure();
}

void Window::Close() {
    RememberSize();
    _extent = SDL_GetWindowFlags(_window);
    // Their pixels go with the pane.
    Fonts::Get().ForgetPictures();
    Sprites::All().ReleaseAll();
    _pane = nullptr;
    _window = nullptr;
}

// Many screens that are switched off count as unplugged. Under Wayland, SDL crashes when it hears of a window while
// there is none, at the latest as the screen comes back. So the window goes with it, and the game fights on unseen.
int Window::LeaveLastScreen(void* self, SDL_Event* event) {
    auto& window = *static_cast<Window*>(self);
    const bool isLeaving = event->type == SDL_DISPLAYEVENT && event->display.event == SDL_DISPLAYEVENT_DISCONNECTED;
    if (!isLeaving || !window._pane || SDL_GetNumVideoDisplays() > 1) return 0;
    window.Close();
    window._next.hidden = true;
    return 0;
}

void Window::Dress() {
    SDL_SetWindowMinimumSize(_window, int(kNarrowest / 2), int(kHeight / 2));
    if (SDL_Surface* icon = SDL_LoadBMP((folders.assets + "/pictures/icon.bmp").c_str())) {
        SDL_SetWindowIcon(_window, icon);
        SDL_FreeSurface(icon);
    }
}

void Window::RememberSize() const {
    if (std::uncaught_exceptions() > 0) return;  // a start that couldn't read the settings would replace them
    if (_setup.offScreen || SDL_GetWindowFlags(_window) & (SDL_WINDOW_FULLSCREEN | SDL_WINDOW_MAXIMIZED)) return;
    int w = 0, h = 0;
    SDL_GetWindowSize(_window, &w, &h);
    Preferences::Set(kWidthKey, w);
    Preferences::Set(kHeightKey, h);
}

Window::~Window() {
    SDL_DelEventWatch(&LeaveLastScreen, this);
    const bool makesRoom = std::uncaught_exceptions() > 0 && !_isAlone;  // for what the player is told about it
    if (_pane && (makesRoom || _setup.offScreen)) {
        Close();
    } else if (_pane) {
        RememberSize();
        // It goes with the program. SDL would wait for the desktop's answer: for ever, if that ends just now, too.
        std::ignore = _pane.release();
    }
    ForgetLostServer();
    // SDL stays up until the program ends: the next window, in tests, then finds the driver loaded.
}

void Window::Measure() {
    if (!_pane) return;
    int w = 0, h = 0;
    SDL_GetWindowSizeInPixels(_window, &w, &h);
    w = std::max(w, 1);
    h = std::max(h, 1);
    _canvas = {std::clamp(std::round(kHeight * w / h), kNarrowest, kWidest), kHeight};
    const float scale = std::min(w / _canvas.x, h / _canvas.y);
    const int across = std::min(w, int(std::lround(_canvas.x * scale))),
              up = std::min(h, int(std::lround(_canvas.y * scale)));
    _viewport = {w, h, (w - across) / 2, (h - up) / 2, across, up};
    Fonts::Get().SetPixelScale(PixelScale());
    _pane->Forget();

    SDL_DisplayMode mode{};
    SDL_GetCurrentDisplayMode(std::max(0, SDL_GetWindowDisplayIndex(_window)), &mode);
    _screenRate = mode.refresh_rate > 0 ? mode.refresh_rate : 60;
}

float Window::DotsPerInch() const {
    float dots = 0;  // projectors, some televisions and virtual machines don't know their size
    SDL_GetDisplayDPI(std::max(0, SDL_GetWindowDisplayIndex(_window)), &dots, nullptr, nullptr);
    return (dots > 0 ? dots : 96) / PixelScale();
}

Vec2 Window::OnCanvas(float x, float y) const {
    const Vec2 pixel{x * _viewport.width - _viewport.left, (1 - y) * _viewport.height - _viewport.bottom};
    return {pixel.x * _canvas.x / _viewport.across, pixel.y * _canvas.y / _viewport.up};
}

// A logout. SDL would tell, but for a library beneath it that often goes on reading for ever: no other game could then
// be started.
bool Window::HasDesktopEnded() const {
    pollfd socket{.fd = _socket, .events = 0, .revents = 0};
    return _socket >= 0 && poll(&socket, 1, 0) > 0;
}

void Window::GoOnAlone() {
    _isAlone = true;
    Quit();
}

void Window::NextFrame() {
    // Unseen, the game fights on in bursts: waking up costs more than a frame does.
    // Once it is told to end, it has only moments for its last answers.
    constexpr double kNap = 1, kLastNaps = 0.02;
    if (!_isAlone && HasDesktopEnded()) GoOnAlone();
    if (_isAlone) {
        Nap(kLastNaps);
        return Platform::NextFrame();
    }
    if (_next.hidden && !IsStepped()) Nap(_isClosing ? kLastNaps : kNap);
    for (SDL_Event event; SDL_PollEvent(&event);) {
        _lastStir = RealSeconds();
        _isHeldBack = false;
        Take(event);
    }
    if (!_pane && SDL_GetNumVideoDisplays() > 0) Open();
    Platform::NextFrame();
}

void Window::Compose(const char* text) {
    _next.composing = text;
    if (!_next.composing.empty()) _composed.clear();
}

// What an input method has open counts as the player sees it, as soon as they go on to something else. In Korean, that
// is the last letter of each word.
void Window::EndComposing(EndedBy by) {
    if (_next.composing.empty()) return;
    Type(_next.composing);
    _composed = std::exchange(_next.composing, {});
    if (by == EndedBy::Key) return;
    SDL_StopTextInput();  // or the input method would go on with it
    SDL_StartTextInput();
}

void Window::TakeKey(const SDL_KeyboardEvent& key) {
    _isForeignShortcut = IsForeignShortcut(key.keysym);
    const Key code = _isForeignShortcut ? Key('a' + key.keysym.scancode - SDL_SCANCODE_A) : KeyOf(key.keysym.sym);
    // An input method that leaves a key to us has ended by it, though SDL brings its text only afterwards. It goes on
    // beside Shift and its like.
    const bool isOnKeypad = key.keysym.sym >= SDLK_KP_DIVIDE && key.keysym.sym <= SDLK_KP_PERIOD,
               isModifier = int(code) & SDLK_SCANCODE_MASK && !isOnKeypad,
               isShortcut = key.keysym.mod & (KMOD_CTRL | KMOD_ALT | KMOD_GUI);
    if (!isModifier && !isShortcut) EndComposing(EndedBy::Key);
    const bool decides = code == Key::Enter || code == Key::Back || key.keysym.sym == SDLK_F11;
    if (key.repeat && decides) return;  // held down, it would answer one question after the other
    // As in many games: whoever asks for a full screen by Alt and Enter says yes to nothing. AltGr writes letters, and
    // may still be down when a line is sent.
    const bool isFullAsked = key.keysym.sym == SDLK_F11 || (code == Key::Enter && key.keysym.mod & KMOD_LALT);
    if (isFullAsked) {
        const bool isFull = SDL_GetWindowFlags(_window) & SDL_WINDOW_FULLSCREEN;
        SDL_SetWindowFullscreen(_window, isFull ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP);
        return;
    }
    Press(code, key.keysym.mod & (KMOD_CTRL | KMOD_GUI), key.keysym.mod & KMOD_SHIFT);
}

void Window::Take(const SDL_Event& event) {
    const auto mouse = [&](float x, float y) {
        int w = 1, h = 1;
        SDL_GetWindowSize(_window, &w, &h);
        return _next.mouse = OnCanvas((x + 0.5f) / w, (y + 0.5f) / h);
    };
    const bool followsForeignShortcut = std::exchange(_isForeignShortcut, false);
    // Mouse events that SDL makes of touches are left out: the finger itself is reported.
    switch (event.type) {
        case SDL_QUIT:
            _isClosing = true;
            Quit();
            break;
        case SDL_MOUSEMOTION:
            if (event.motion.which == SDL_TOUCH_MOUSEID) break;
            mouse(event.motion.x, event.motion.y);
            if (_held) Touch(Phase::Moved, _next.mouse);
            break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            if (event.button.which == SDL_TOUCH_MOUSEID || event.button.button != SDL_BUTTON_LEFT) break;
            _held = event.type == SDL_MOUSEBUTTONDOWN;
            if (_held) EndComposing(EndedBy::Tap);
            Touch(_held ? Phase::Down : Phase::Up, mouse(event.button.x, event.button.y));
            SDL_CaptureMouse(SDL_bool(_held));  // a drag may end outside of the window
            break;
        case SDL_MOUSEWHEEL: {
            const float way = event.wheel.direction == SDL_MOUSEWHEEL_FLIPPED ? -1 : 1;
            Scroll({event.wheel.preciseX * way, event.wheel.preciseY * way});
            break;
        }
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP: {
            const Phase phase = event.type == SDL_FINGERDOWN ? Phase::Down
                                : event.type == SDL_FINGERUP ? Phase::Up
                                                             : Phase::Moved;
            if (phase == Phase::Down) EndComposing(EndedBy::Tap);
            Touch(phase, OnCanvas(event.tfinger.x, event.tfinger.y), int(event.tfinger.fingerId % 1000000) + 1);
            break;
        }
        case SDL_KEYDOWN: TakeKey(event.key); break;
        case SDL_TEXTINPUT:
            if (followsForeignShortcut) break;  // under X11 its letter comes as text, too
            if (_composed.starts_with(event.text.text))
                _composed.erase(0, std::strlen(event.text.text));
            else
                Type(event.text.text);
            _next.composing.clear();
            break;
        case SDL_TEXTEDITING: Compose(event.edit.text); break;
        case SDL_TEXTEDITING_EXT:
            Compose(event.editExt.text);
            SDL_free(event.editExt.text);
            break;
        case SDL_WINDOWEVENT:
            switch (event.window.event) {
                case SDL_WINDOWEVENT_SIZE_CHANGED:
                case SDL_WINDOWEVENT_DISPLAY_CHANGED: Measure(); break;
                case SDL_WINDOWEVENT_EXPOSED:
                    if (_pane) _pane->Forget();
                    break;
                case SDL_WINDOWEVENT_MINIMIZED:
                case SDL_WINDOWEVENT_HIDDEN: _next.hidden = true; break;
                case SDL_WINDOWEVENT_RESTORED:
                case SDL_WINDOWEVENT_SHOWN: _next.hidden = false; break;
                case SDL_WINDOWEVENT_MAXIMIZED:  // which some desktops say again of one that they minimise
                    _next.hidden = SDL_GetWindowFlags(_window) & SDL_WINDOW_HIDDEN;
                    break;
                case SDL_WINDOWEVENT_LEAVE: _next.mouse = Input::kNoMouse; break;
                case SDL_WINDOWEVENT_FOCUS_GAINED: _next.focused = true; break;
                case SDL_WINDOWEVENT_FOCUS_LOST:
                    _next.focused = false;
                    // They may be let go over another window, and nobody tells: a held button would buy on.
                    if (std::exchange(_held, false)) Touch(Phase::Cancelled, _next.mouse);
                    for (const Pointer& finger : input.pointers) Touch(Phase::Cancelled, finger.at, finger.id);
                    break;
                default: break;
            }
            break;
        default: break;
    }
}

void Window::Show(DrawList& list) {
    if (_isAlone || !_pane) return;
    const int rate = _rate > 0 ? std::min(_rate, _screenRate) : _screenRate;
    const int refreshes = IsStepped() || _isHeldBack ? 0 : int(std::lround(float(_screenRate) / float(rate)));
    const bool screenWaits = _pane->WaitForScreen(refreshes);
    const double begin = RealSeconds();
    _pane->Show(list, _viewport);
    // A screen that is switched off counts one refresh a second, as do windows that others cover on some desktops. The
    // fight doesn't wait for those.
    constexpr double kLongestWait = 0.25;
    _isHeldBack = _isHeldBack || (screenWaits && RealSeconds() > begin + kLongestWait);
    if (!IsStepped()) Rest(1.0 / rate, screenWaits);
}

// Any event ends it.
void Window::Nap(double seconds) const {
    if (_setup.offScreen || _isAlone || !_pane)  // none comes, and SDL would look for one a thousand times a second
        std::this_thread::sleep_for(std::chrono::duration<double>(seconds));
    else
        SDL_WaitEventTimeout(nullptr, int(seconds * 1000));
}

// Until the next frame is due. A screen that promises to hold us back may not: then, a little later, we do ourselves.
void Window::Rest(double frame, bool screenWaits) {
    const double now = RealSeconds();
    // At so low a rate the player has left the game alone, and waking up is most of what a frame costs. So the frames
    // come several at a time, and only the last is drawn, until somebody stirs.
    constexpr double kLowRate = 15, kLeftAloneAfter = 2, kDoze = 4 / kLowRate;
    if (_rate > 0 && _rate <= kLowRate && now > _lastStir + kLeftAloneAfter) {
        Nap(std::max(0.0, _due + kDoze - now));  // a screen that sleeps has held this frame back already
        _due = RealSeconds();
        return;
    }
    _due = std::max(now, _due + (screenWaits ? 0.95 * frame : frame));
    std::this_thread::sleep_for(std::chrono::duration<double>(_due - now));
}

bool Window::SavePicture(DrawList& list, const std::string& file) {
    return _pane && WritePng(file, _viewport.across, _viewport.up, _pane->Picture(list, _viewport));
}

void Window::SetCursor(Cursor cursor) {
    if (std::exchange(_cursor, cursor) == cursor) return;
    constexpr SDL_SystemCursor kPictures[]{SDL_SYSTEM_CURSOR_ARROW, SDL_SYSTEM_CURSOR_HAND, SDL_SYSTEM_CURSOR_IBEAM};
    SDL_Cursor* const picture = SDL_CreateSystemCursor(kPictures[int(cursor)]);
    SDL_SetCursor(picture);
    _cursorPicture.reset(picture);
}

void Window::BeginTyping(const Box& field) {
    int w = 1, h = 1;
    SDL_GetWindowSize(_window, &w, &h);
    const Vec2 pixel{float(_viewport.across) / _canvas.x * w / _viewport.width,
                     float(_viewport.up) / _canvas.y * h / _viewport.height};
    const SDL_Rect place{int(field.min.x * pixel.x), int(h - field.max.y * pixel.y), int(field.Size().x * pixel.x),
                         int(field.Size().y * pixel.y)};
    SDL_SetTextInputRect(&place);
    SDL_StartTextInput();
}

void Window::EndTyping() {
    if (!_isAlone) SDL_StopTextInput();  // some input methods would be waited for
    _next.composing.clear();
}

std::string Window::Clipboard() {
    char* const text = SDL_GetClipboardText();
    const std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
}

void Window::OpenLink(const std::string& address) {
    Platform::OpenLink(address);
    // Addresses come from the service, too: nothing but the browser and the mail program is started with them.
    const bool fit =
        address.starts_with("https://") || address.starts_with("http://") || address.starts_with("mailto:");
    if (fit && !_setup.offScreen && SDL_OpenURL(address.c_str()) != 0) SDL_Log("no browser for %s", address.c_str());
}

}  // namespace

std::unique_ptr<Platform> OpenWindow(const WindowSetup& setup) {
    if (!setup.offScreen && !std::getenv("DISPLAY") && !std::getenv("WAYLAND_DISPLAY")) return nullptr;
    try {
        return std::make_unique<Window>(setup);
    } catch (const std::exception& problem) {
        SDL_Log("No window: %s", problem.what());
        return nullptr;
    }
}
