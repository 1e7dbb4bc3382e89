#pragma once
#include "engine/scene/Rect.h"
#include "ui/widgets/RewardCell.h"

// A reward of an event with a word below it: what it takes, or how likely it is. A tap tells what the item is.
class RewardStep : public Component {
    COMPONENT(RewardStep, Component)

public:
    enum class State { Ahead, Open, Received };

    Part<Rect> _content;
    Part<RewardCell> _reward;
    Part<Text> _textLabel;
    Part<Object> goAbleGetReward;
    FIELDS(_content, _reward, _textLabel, goAbleGetReward)

    void UpdateData(const data_RewardInfo& reward, std::string label, State state = State::Ahead);
    void SetHeight(float y) { _content->SetAnchoredPosition({0, y}); }
};
