#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

struct ZO_EventData;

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
    void SetDaysLeft(const ZO_EventData& event, int graceDays = 0);
    void ShowRule(const std::string& alias);

    // With the keys of two texts: for so many days, and for the hour at which the last one ends. Empty after it, and
    // for events that never end.
    static std::string DaysLeftText(const ZO_EventData& event, int graceDays,
                                    const char* days = "Notice/str_RewardEventLeftTimeDay",
                                    const char* lastDay = "Event/str_LastDay");
};
