/*
 * Sets the frame rate at the start, then shows a smoothed frame time and the canvas's size in
 * pixels.
 */
#include "settings/developer/overlays/FPSDisplay.h"

#include "engine/platform/Platform.h"
#include "engine/text/Format.h"

void FPSDisplay::OnStart() {
    GetObject().KeepAcrossScenes();
    Platform::Get().SetFrameRate(setFPS);
}

void FPSDisplay::OnUpdate() {
    // Moves a tenth of the way to the newest frame: from 20 ms, a 30 ms frame gives 21.
    deltaTime += (Time::unscaledDelta - deltaTime) * 0.1f;
    const bool shows = showInfor && deltaTime > 0;
    const Vec2 pixels = Platform::Get().CanvasSize() * Platform::Get().PixelScale();
    textTime->text = shows ? Format("{0:0.0} ms ({1:0} fps)", deltaTime * 1000, 1 / deltaTime) : "";
    textResolution->text = shows ? Format("{0:0}x{1:0}", pixels.x, pixels.y) : "";
}
