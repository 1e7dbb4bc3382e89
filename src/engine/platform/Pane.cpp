/*
 * Opens the desktop's window and brings draw lists into it in one of two ways: OpenGL 3.3 with a
 * swap of buffers, or pixels that the processor writes for the window's surface. Pane::Open
 * chooses, and for Drawing::Best a card that fails leads to the processor instead. The base class
 * owns the window, so it is made before a subclass's context or surface and destroyed after them.
 */
#include "engine/platform/Pane.h"

#include <SDL.h>

#include <filesystem>
#include <stdexcept>

#include "engine/rendering/CardRenderer.h"
#include "engine/rendering/SoftRenderer.h"

#ifdef SANITIZED
#include <sanitizer/lsan_interface.h>
#endif

namespace {

// The order of the members matters: they are destroyed from the last to the first, so the renderer
// goes while its context lives, and the context before the base's window.
class CardPane final : public Pane {
public:
    // AskForOpenGl runs as an argument of the base's constructor because SDL wants the attributes
    // set before it creates the window.
    CardPane(const WindowSetup& setup, int width, int height)
        : Pane(setup, width, height, AskForOpenGl()), _context(SDL_GL_CreateContext(_window), &SDL_GL_DeleteContext) {
        if (!_context) throw std::runtime_error(SDL_GetError());
        // Drawing::Card accepts an emulated card; only Best turns it down, and Open catches this.
        if (setup.drawing == Drawing::Best && CardRenderer::IsEmulated())
            throw std::runtime_error("the driver only acts a card");
        // Made only now, when a context is there and current; the optional allows the checks above
        // to come first.
        _renderer.emplace();
    }
    // Runs before the members are destroyed, so OpenGL calls made while the renderer goes reach
    // this context.
    ~CardPane() override { SDL_GL_MakeCurrent(_window, _context.get()); }

    bool WaitForScreen(int refreshes) override {
        // The driver is asked only when the number changes; -1 at the start lets a first 0 through
        // as well. Waiting counts only if the driver agreed and the number is above 0.
        if (refreshes != _refreshes) _waits = SDL_GL_SetSwapInterval(_refreshes = refreshes) == 0 && refreshes > 0;
        return _waits;
    }
    void Show(DrawList& list, const Viewport& viewport) override {
        _renderer->Draw(list, viewport);
        SDL_GL_SwapWindow(_window);
    }
    std::vector<uint8_t> Picture(DrawList& list, const Viewport& viewport) override {
        return _renderer->Picture(list, viewport);
    }

private:
    static uint32_t AskForOpenGl() {
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
        return SDL_WINDOW_OPENGL;
    }

    const std::unique_ptr<void, void (*)(SDL_GLContext)> _context;
    std::optional<CardRenderer> _renderer;
    int _refreshes = -1;
    bool _waits = false;
};

class SoftPane final : public Pane {
public:
    SoftPane(const WindowSetup& setup, int width, int height) : Pane(setup, width, height, 0) {
        // Or SDL would load OpenGL to pass our pixels on. Under Wayland it knows no other way.
        const std::string_view driver = SDL_GetCurrentVideoDriver();
        // Has to come before the first SDL_GetWindowSurface, which settles how the pixels travel.
        if (driver == "x11" || driver == "offscreen") SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        // Asked for here so that a missing surface fails the opening, not the first frame.
        if (!SDL_GetWindowSurface(_window)) throw std::runtime_error(SDL_GetError());
    }

    bool WaitForScreen(int) override { return false; }
    void Show(DrawList& list, const Viewport& viewport) override;
    void Forget() override { _renderer.Forget(); }
    std::vector<uint8_t> Picture(DrawList& list, const Viewport& viewport) override {
        return SoftRenderer::Picture(list, viewport);
    }

private:
    SoftRenderer _renderer;
    std::vector<uint32_t> _own;  // for a screen whose pixels are of another kind than ours
    std::vector<SDL_Rect> _parts;
};

void SoftPane::Show(DrawList& list, const Viewport& viewport) {
    const SDL_Surface* surface = SDL_GetWindowSurface(_window);
    if (!surface || surface->w < viewport.width || surface->h < viewport.height) return;  // it is being resized
    const uint32_t format = surface->format->format;
    // Both kinds keep red, green and blue in the same bits, so the renderer can write straight
    // into the surface.
    const bool isOurKind = format == SDL_PIXELFORMAT_XRGB8888 || format == SDL_PIXELFORMAT_ARGB8888;
    if (!isOurKind) _own.resize(size_t(viewport.width * viewport.height));
    // SDL's pitch is in bytes and the target's in pixels of four bytes: 5120 becomes 1280. Rows
    // can be longer than the viewport is wide.
    const auto target = isOurKind ? SoftRenderer::Target{static_cast<uint32_t*>(surface->pixels), surface->pitch / 4}
                                  : SoftRenderer::Target{_own.data(), viewport.width};
    _parts.clear();
    for (const PixelBox& part : _renderer.Draw(list, viewport, target))
        _parts.push_back({part.left, part.top, part.Width(), part.Height()});
    if (_parts.empty()) return;
    // Converts the whole picture, though only the drawn parts are passed on to the screen below.
    if (!isOurKind)
        SDL_ConvertPixels(viewport.width, viewport.height, SDL_PIXELFORMAT_ARGB8888, _own.data(), viewport.width * 4,
                          format, surface->pixels, surface->pitch);
    SDL_UpdateWindowSurfaceRects(_window, _parts.data(), int(_parts.size()));
}

// Only asking a driver would tell for sure, but the one that answers without a card keeps 70 MB for that.
bool MayHaveCard() {
    // With an error code, a missing /dev/dri gives a loop without entries instead of an exception.
    std::error_code unreadable;
    const auto exists = [&](const char* device) { return std::filesystem::exists(device, unreadable); };
    for (const auto& device : std::filesystem::directory_iterator("/dev/dri", unreadable))
        if (device.path().filename().string().starts_with("render")) return true;
    // Drivers behind these devices can work without a render node in /dev/dri.
    return exists("/dev/nvidiactl") || exists("/dev/dxg");
}

SDL_Window* NewWindow(const WindowSetup& setup, int width, int height, uint32_t flags) {
#ifdef SANITIZED
    const __lsan::ScopedDisabler driver;  // on AMD's processors it keeps a list of their caches for good
#endif
    return SDL_CreateWindow(setup.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                            flags | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
}

}  // namespace

Pane::Pane(const WindowSetup& setup, int width, int height, uint32_t flags)
    : _window(NewWindow(setup, width, height, flags)) {
    // Thrown from the constructor, so ~Pane never runs with a null window.
    if (!_window) throw std::runtime_error(SDL_GetError());
}

Pane::~Pane() {
    if (SDL_GetNumVideoDisplays() > 0) SDL_DestroyWindow(_window);  // else SDL would crash; the program ends anyway
}

std::unique_ptr<Pane> Pane::Open(const WindowSetup& setup, int width, int height) {
    // Whoever insists on the card gets the exception, not the processor.
    if (setup.drawing == Drawing::Card) return std::make_unique<CardPane>(setup, width, height);
    // Off the screen, pictures are to be the same on every machine.
    if (setup.drawing == Drawing::Best && !setup.offScreen && MayHaveCard()) {
        // By the time the problem is caught, the half-made CardPane has given back its context and
        // window, and SoftPane opens a window of its own.
        try {
            return std::make_unique<CardPane>(setup, width, height);
        } catch (const std::runtime_error& problem) {
            SDL_Log("Drawing without the graphics card: %s", problem.what());
        }
    }
    // Nothing is left to fall back on, so an exception from here goes to the caller.
    return std::make_unique<SoftPane>(setup, width, height);
}
