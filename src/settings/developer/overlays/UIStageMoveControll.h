#pragma once
#include "engine/widgets/InputField.h"

// Takes the player who is signed in to a stage, by the number that the screen shows.
class UIStageMoveControll : public Component {
    COMPONENT(UIStageMoveControll, Component)

public:
    bool keepAcrossScenes = false;  // its canvas, the parent
    Part<InputField> inputField;
    FIELDS(keepAcrossScenes, inputField)
    HANDLERS(OnValueChange, OnClickMove)

    void OnStart() override;

private:
    void OnValueChange(float value) { inputField->SetText(std::to_string(int(value))); }
    void OnClickMove();
};
