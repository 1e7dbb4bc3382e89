/*
 * Tells the story as a row of states, each with its own page. Init hides all pages and shows the
 * background, which leads on to the first page by itself; from there each tap brings the next one.
 * A tap on the last page reports back to whoever opened the panel and removes it.
 */
#include "backend/login/PanelIntro.h"

#include "engine/routines/Tween.h"
#include "foundation/utils/AssetManager.h"

void PanelIntro::DoSpawn(std::function<void()> onLoadingComplete, Object* parent) {
    const auto arrived = [=](Object& panel) { panel.Get<PanelIntro>().Init(onLoadingComplete); };
    AssetManager::LoadAsyncTemplate("Prefabs/UI/PanelIntro", arrived, parent);
}

void PanelIntro::Init(std::function<void()> onLoadingComplete) {
    _onLoadingComplete = std::move(onLoadingComplete);
    for (const Part<CanvasGroup>& page : _pages) page->GetObject().SetActive(false);
    IEShow(State::InsertBG, AnimType::None);
}

// Slides the page up while it fades in. A tap only counts once it can be read.
Routine PanelIntro::IEShow(State state, AnimType type) {
    constexpr float kWay = 50, kSeconds = 1;
    _goSkip->SetActive(false);
    _state = state;
    CanvasGroup& page = PageOf(state);
    Rect& rect = *page.GetObject().FindRect();
    page.colour = {0.1f, 0.08f, 0.19f};  // out of the dark
    page.GetObject().SetActive(true);
    // A fading page starts 50 below its place and rises to 0 within the second; the background
    // stays put.
    rect.SetAnchoredPosition({0, type == AnimType::Fade ? -kWay : 0});
    Tween::AnchoredY(rect, 0, kSeconds);
    Tween::Tint(page, {}, kSeconds);
    co_await Seconds(kSeconds);
    if (state == State::InsertBG)
        IEShow(State::Intro01, AnimType::Fade);
    else
        _goSkip->SetActive(true);
}

void PanelIntro::OnClickIntroSkip() {
    if (_state == State::Intro04) return CompleteIntro();
    // Relies on the order of the enum, as PageOf does, so states and pages must be kept in step.
    const State next = State(int(_state) + 1);
    HidePagesBefore(next);
    IEShow(next, AnimType::Fade);
}

// The two halves of the third page stand side by side.
void PanelIntro::HidePagesBefore(State next) {
    if (next == State::Intro03_02) return;
    // Starts after the background, which therefore stays. On the way to Intro03_01 the first two
    // pages go; on the way to Intro04 all four before it do.
    for (int state = int(State::Intro01); state < int(next); ++state) PageOf(State(state)).GetObject().SetActive(false);
}

void PanelIntro::CompleteIntro() {
    // Called before the panel goes, since the callback is its own member.
    if (_onLoadingComplete) _onLoadingComplete();
    GetObject().Destroy();
}
