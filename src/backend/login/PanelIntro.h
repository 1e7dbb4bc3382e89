#pragma once
#include "engine/routines/Routine.h"
#include "engine/scene/Rect.h"
#include "engine/view/CanvasGroup.h"

// The story so far, told page by page while a new account is made ready.
class PanelIntro : public Component {
    COMPONENT(PanelIntro, Component)

public:
    INNER_ENUM(State, None, InsertBG, Intro01, Intro02, Intro03_01, Intro03_02, Intro04)
    enum class AnimType { None, Fade };

    static void DoSpawn(std::function<void()> onLoadingComplete, Object* parent);  // arrives a little later
    void Init(std::function<void()> onLoadingComplete);

    // One for each state, from InsertBG on. The background stays behind them all.
    std::vector<Part<CanvasGroup>> _pages;
    Part<Object> _goSkip;
    FIELDS(_pages, _goSkip)
    HANDLERS(OnClickIntroSkip)

private:
    Routine IEShow(State state, AnimType type);
    void OnClickIntroSkip();
    void HidePagesBefore(State next);
    void CompleteIntro();
    CanvasGroup& PageOf(State state) const { return *_pages[size_t(state) - 1]; }

    State _state = State::None;
    std::function<void()> _onLoadingComplete;
};
