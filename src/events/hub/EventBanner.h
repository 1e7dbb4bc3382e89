#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

// The head of an event's page: its name, and beside it the time that is left or how far the player is.
class EventBanner : public Component {
    COMPONENT(EventBanner, Component)

public:
    std::string pictureAlias;  // the key of a title picture, for a banner without a figure
    std::string ruleAlias;     // the event in one sentence
    Part<Text> _textTitle, _textNote, _textRule;
    Part<Object> _note;
    Part<Image> _imageTitle;
    FIELDS(pictureAlias, ruleAlias, _textTitle, _textNote, _textRule, _note, _imageTitle)

    void Show(const std::string& titleAlias);
    void SetNote(std::string note);  // empty: none
    void SetDaysLeft(int days);
    void ShowRule(const std::string& alias);

    static std::string DaysLeftText(int days);  // empty when the time is over
};
