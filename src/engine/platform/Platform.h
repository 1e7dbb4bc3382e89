#pragma once
#include <cstdint>
#include <memory>
#include <string>

#include "engine/Math.h"
#include "engine/platform/DataFolder.h"
#include "engine/platform/Input.h"
#include "engine/platform/Random.h"

class DrawList;

// Where the files are: the device's own (saves, preferences), and what the build made (read only).
struct Folders {
    std::string device = ".";
    std::string assets = DataFolder();
};

// The one door to the outside world: clock, input, window, folders, random numbers, clipboard and links.
//
// There are two versions. This class itself has no window and no pictures, and its clock only moves when it is told to:
// a test plays eight idle hours in a moment. OpenWindow makes the version that people see. Whoever is made last is
// Platform::Get().
//
//     auto platform = OpenWindow({.title = "…"});        // or std::make_unique<Platform>()
//     while (!platform->input.quit) {
//         platform->NextFrame();                         // gathers input and moves the clock
//         …update by platform->FrameSeconds() and fill a DrawList…
//         platform->Show(list);
//     }
class Platform {
public:
    explicit Platform(Folders folders = {});
    virtual ~Platform();
    Platform(const Platform&) = delete;
    Platform& operator=(const Platform&) = delete;
    static Platform& Get();

    Folders folders;
    std::string machine;  // tells this one from others that have a copy of the device's folder; may be empty
    int run;              // counts the devices of this process: what is remembered of the device belongs to one of them
    Random random;
    // For scripts: the same player sits down at another device.
    void BecomeDevice(std::string folder);

    // ---- frames and time

    // What happened since the last frame.
    Input input;
    float dragThreshold = 10;  // canvas pixels that a finger may stray before its tap becomes a drag
    virtual void NextFrame();
    // Draws the list and shows it. Without a window nothing is drawn.
    virtual void Show(DrawList&) {}

    // With a step, every frame lasts that long and none waits for the screen; without one (0), time is real time.
    void SetStep(double seconds) { _step = seconds; }
    bool IsStepped() const { return _step > 0; }
    // Lets time pass without frames: the device was asleep.
    void Advance(double seconds);
    double FrameSeconds() const { return _frameSeconds; }
    double Seconds() const { return _seconds; }  // since the start
    int64_t UtcMicroseconds() const;             // since 1970
    void SetUtcMicroseconds(int64_t now);

    // ---- the screen

    virtual bool HasWindow() const { return false; }
    // The canvas is always 720 high; a wide window makes it wider than 1280.
    virtual Vec2 CanvasSize() const { return {_canvasWidth, 720}; }
    void SetCanvasWidth(float width) { _canvasWidth = width; }  // where there is no window
    // Pixels of the window to one of the canvas.
    virtual float PixelScale() const { return 1; }
    // Draws the list into a PNG file. False when there is no window or the file can't be written.
    virtual bool SavePicture(DrawList&, const std::string& /*file*/) { return false; }
    virtual void SetFrameRate(int) {}                 // frames a second at most; 0: as the screen does
    virtual float DotsPerInch() const { return 96; }  // canvas pixels to an inch of glass
    virtual void KeepAwake(bool) {}                   // whether the screen may dim and sleep
    virtual void SetCursor(Cursor) {}

    // ---- input made by a script goes the way of a finger's

    void Touch(Phase phase, Vec2 at, int id = 0);  // the next frames see it, one change a frame
    void Press(Key key, bool control = false, bool shift = false);
    void Type(std::string_view text);
    void MoveMouse(Vec2 to) { _next.mouse = to; }
    void Scroll(Vec2 notches);
    void Pause(bool paused);
    void Quit();

    // ---- the rest of the device

    // While an input field is open the keyboard writes; the box says where (an input method opens beside it).
    virtual void BeginTyping(const Box&) {}
    virtual void EndTyping() {}
    virtual std::string Clipboard() { return _clipboard; }
    virtual void SetClipboard(const std::string& text) { _clipboard = text; }
    virtual void OpenLink(const std::string& address) { _lastLink = address; }
    const std::string& LastLink() const { return _lastLink; }
    virtual std::string Language() const { return _language; }  // of the device: "en", "ko", "zh-Hant"…
    void SetLanguage(std::string_view code) { _language = code; }

protected:
    virtual double RealSeconds() const { return 0; }  // stands still without a window
    void TakeQueued();

    Input _next;  // gathered for the next frame

private:
    std::vector<Pointer> _touches;  // waiting: a finger that went down and up between two frames is seen in both states
    size_t _touchesBeforeKeys = 0;  // of these
    float _canvasWidth = 1280;
    double _step = 1.0 / 60, _frameSeconds = 0, _seconds = 0, _lastReal = 0;
    int64_t _utcAtStart = 0;
    std::string _clipboard, _lastLink, _language = "en";
    Platform* _before;
};

// Who draws. Best is the graphics card where there is a real one, and the processor elsewhere and off the screen.
enum class Drawing { Best, Card, Processor };

struct WindowSetup {
    std::string title = "Window";
    Folders folders;
    int width = 1280, height = 720;
    bool offScreen = false;  // draws as always, but shows nothing
    Drawing drawing = Drawing::Best;
};

// None when there is no display, or no OpenGL for Drawing::Card; the reason goes to the error output.
std::unique_ptr<Platform> OpenWindow(const WindowSetup&);
