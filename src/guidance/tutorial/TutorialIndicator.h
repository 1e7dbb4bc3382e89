#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Button.h"
#include "records/tables/Guidance.h"

// Dims all but the button that the tutorial's step needs, and points at it. A tap anywhere presses that button.
//
// A step's row names the screen (objectName), the page of it that must be showing (requestParentObject) and the button
// (requestObjectName). Where it names several buttons, the finger goes from one to the next. Whatever is not found
// ends the search without a word.
class TutorialIndicator : public Component {
    COMPONENT(TutorialIndicator, Component)

public:
    // In place of a button's name: the card of a monster that the deck doesn't hold yet.
    static constexpr std::string_view kRecruit = "Recruit";

    Part<Object> goBackGround;
    Part<Rect> rtTarget, rtFinger, rtHand;
    FIELDS(goBackGround, rtTarget, rtFinger, rtHand)
    HANDLERS(OnClickIndicator)

    void Init();
    void OnClickIndicator();
    void OnClickEsc();
    Button* Target() const { return goBackGround->IsActive() ? goRequestObj.Get() : nullptr; }
    bool IsLeading() const { return _IESetButton.IsRunning(); }  // it points, or is about to

    void OnWake() override;
    void OnUpdate() override;

private:
    Routine SetButton(const data_TutorialInfo* row);
    void PlaceFrame(TutorialType step);

    Ref<Button> goRequestObj;
    Routine _IESetButton;
};
