#include <SDL.h>

#include <ctime>
#include <random>
#include <stdexcept>

#include "engine/data/Preferences.h"
#include "engine/drawing/Fonts.h"
#include "engine/drawing/Png.h"
#include "engine/drawing/Renderer.h"
#include "engine/platform/Platform.h"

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

// Unlike SDL's clock, this one goes on while the machine sleeps.
double SecondsSinceBoot() {
    timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return double(now.tv_sec) + double(now.tv_nsec) * 1e-9;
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
    float PixelScale() const override { return _frame.up / kHeight; }
    bool SavePicture(DrawList& list, const std::string& file) override;
    void SetFrameRate(int rate) override { _rate = rate; }
    float DotsPerInch() const override;
    void KeepAwake(bool awake) override {
        if (awake)
            SDL_DisableScreenSaver();
        else
            SDL_EnableScreenSaver();
    }

    void BeginTyping(const Box& field) override;
    void EndTyping() override;
    std::string Clipboard() override;
    void SetClipboard(const std::string& text) override { SDL_SetClipboardText(text.c_str()); }
    void OpenLink(const std::string& address) override;

protected:
    double RealSeconds() const override { return SecondsSinceBoot() - _start; }

private:
    void Dress();
    void RememberSize() const;
    void TakeKey(const SDL_KeyboardEvent& key);
    void Measure();
    void Take(const SDL_Event& event);
    Vec2 OnCanvas(float x, float y) const;  // from parts of the window, 0 to 1

    const double _start = SecondsSinceBoot();
    const bool _offScreen;
    SDL_Window* _window = nullptr;
    SDL_GLContext _context = nullptr;
    std::unique_ptr<Renderer> _renderer;
    Renderer::Frame _frame;
    Vec2 _canvas;
    int _rate = 0, _interval = -1;
    double _shown = 0;
    bool _held = false, _isClosing = false;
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

Window::Window(const WindowSetup& setup) : Platform(setup.folders), _offScreen(setup.offScreen) {
    random.Seed(std::random_device{}());
    if (setup.offScreen) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    const auto check = [](bool works) {
        if (!works) throw std::runtime_error(SDL_GetError());
    };
    check(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0);
    // Without a display SDL goes on unseen, for ever.
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    if (!setup.offScreen && (driver == "offscreen" || driver == "dummy"))
        throw std::runtime_error("no display answers");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    const uint32_t flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    const SDL_Point size = SizeAtStart(setup);
    _window =
        SDL_CreateWindow(setup.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y, flags);
    check(_window);
    if (!_offScreen) Dress();
    _context = SDL_GL_CreateContext(_window);
    check(_context);
    _renderer = std::make_unique<Renderer>();
    SDL_StopTextInput();
    SetLanguage(LanguageOfDesktop());
    SetStep(0);
    Measure();
}

void Window::Dress() {
    SDL_SetWindowMinimumSize(_window, int(kNarrowest / 2), int(kHeight / 2));
    if (SDL_Surface* icon = SDL_LoadBMP((folders.assets + "/pictures/icon.bmp").c_str())) {
        SDL_SetWindowIcon(_window, icon);
        SDL_FreeSurface(icon);
    }
}

void Window::RememberSize() const {
    if (_offScreen || SDL_GetWindowFlags(_window) & (SDL_WINDOW_FULLSCREEN | SDL_WINDOW_MAXIMIZED)) return;
    int w = 0, h = 0;
    SDL_GetWindowSize(_window, &w, &h);
    Preferences::Set(kWidthKey, w);
    Preferences::Set(kHeightKey, h);
}

Window::~Window() {
    RememberSize();
    SDL_GL_MakeCurrent(_window, _context);
    _renderer.reset();
    if (_context) SDL_GL_DeleteContext(_context);
    if (_window) SDL_DestroyWindow(_window);
    // SDL stays up until the program ends: the next window, in tests, then finds the driver loaded.
}

void Window::Measure() {
    int w = 0, h = 0;
    SDL_GL_GetDrawableSize(_window, &w, &h);
    w = std::max(w, 1);
    h = std::max(h, 1);
    _canvas = {std::clamp(std::round(kHeight * w / h), kNarrowest, kWidest), kHeight};
    const float scale = std::min(w / _canvas.x, h / _canvas.y);
    const int across = std::min(w, int(std::lround(_canvas.x * scale))),
              up = std::min(h, int(std::lround(_canvas.y * scale)));
    _frame = {w, h, (w - across) / 2, (h - up) / 2, across, up};
    Fonts::Get().SetPixelScale(PixelScale());
}

float Window::DotsPerInch() const {
    float dots = 96;
    SDL_GetDisplayDPI(std::max(0, SDL_GetWindowDisplayIndex(_window)), &dots, nullptr, nullptr);
    return dots / PixelScale();
}

Vec2 Window::OnCanvas(float x, float y) const {
    const Vec2 pixel{x * _frame.width - _frame.left, (1 - y) * _frame.height - _frame.bottom};
    return {pixel.x * _canvas.x / _frame.across, pixel.y * _canvas.y / _frame.up};
}

void Window::NextFrame() {
    // Unseen, the game fights on in bursts: waking up costs more than a frame does.
    // Once it is told to end, it has only moments for its last answers.
    constexpr int kNap = 1000, kLastNaps = 20;  // milliseconds
    if (_next.hidden && !IsStepped()) SDL_WaitEventTimeout(nullptr, _isClosing ? kLastNaps : kNap);
    for (SDL_Event event; SDL_PollEvent(&event);) Take(event);
    Platform::NextFrame();
}

void Window::TakeKey(const SDL_KeyboardEvent& key) {
    const Key code = KeyOf(key.keysym.sym);
    const bool decides = code == Key::Enter || code == Key::Back || key.keysym.sym == SDLK_F11;
    if (key.repeat && decides) return;  // held down, it would answer one question after the other
    if (key.keysym.sym == SDLK_F11) {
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
            Touch(phase, OnCanvas(event.tfinger.x, event.tfinger.y), int(event.tfinger.fingerId % 1000000) + 1);
            break;
        }
        case SDL_KEYDOWN: TakeKey(event.key); break;
        case SDL_TEXTINPUT:
            Type(event.text.text);
            _next.composing.clear();
            break;
        case SDL_TEXTEDITING: _next.composing = event.edit.text; break;
        case SDL_WINDOWEVENT:
            switch (event.window.event) {
                case SDL_WINDOWEVENT_SIZE_CHANGED: Measure(); break;
                case SDL_WINDOWEVENT_MINIMIZED:
                case SDL_WINDOWEVENT_HIDDEN: _next.hidden = true; break;
                case SDL_WINDOWEVENT_RESTORED:
                case SDL_WINDOWEVENT_MAXIMIZED:
                case SDL_WINDOWEVENT_SHOWN: _next.hidden = false; break;
                case SDL_WINDOWEVENT_FOCUS_GAINED: _next.focused = true; break;
                case SDL_WINDOWEVENT_FOCUS_LOST: _next.focused = false; break;
                default: break;
            }
            break;
        default: break;
    }
}

void Window::Show(DrawList& list) {
    SDL_DisplayMode mode{};
    SDL_GetWindowDisplayMode(_window, &mode);
    const int screen = mode.refresh_rate > 0 ? mode.refresh_rate : 60,
              rate = _rate > 0 ? std::min(_rate, screen) : screen;
    const int interval = IsStepped() || _offScreen ? 0 : std::max(1, int(std::lround(float(screen) / float(rate))));
    if (interval != _interval) SDL_GL_SetSwapInterval(_interval = interval);
    _renderer->Draw(list, _frame);
    SDL_GL_SwapWindow(_window);

    // Where the screen does not hold us back, a little later we do ourselves.
    if (IsStepped()) return;
    const double rest = _shown + 0.95 / rate - RealSeconds();
    if (rest > 0.001) SDL_Delay(uint32_t(rest * 1000));
    _shown = RealSeconds();
}

bool Window::SavePicture(DrawList& list, const std::string& file) {
    return WritePng(file, _frame.across, _frame.up, _renderer->Picture(list, _frame));
}

void Window::BeginTyping(const Box& field) {
    int w = 1, h = 1;
    SDL_GetWindowSize(_window, &w, &h);
    const Vec2 pixel{float(_frame.across) / _canvas.x * w / _frame.width,
                     float(_frame.up) / _canvas.y * h / _frame.height};
    const SDL_Rect place{int(field.min.x * pixel.x), int(h - field.max.y * pixel.y), int(field.Size().x * pixel.x),
                         int(field.Size().y * pixel.y)};
    SDL_SetTextInputRect(&place);
    SDL_StartTextInput();
}

void Window::EndTyping() {
    SDL_StopTextInput();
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
    if (fit && !_offScreen && SDL_OpenURL(address.c_str()) != 0) SDL_Log("no browser for %s", address.c_str());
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
