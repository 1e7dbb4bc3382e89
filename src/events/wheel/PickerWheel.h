#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "events/wheel/Roulette.h"

class WheelPiece : public Component {
    COMPONENT(WheelPiece, Component)

public:
    Part<Image> _icon;
    Part<Text> _textAmount;
    FIELDS(_icon, _textAmount)

    void Build(const data_EventRewardInfo& row);
};

// The wheel itself: it turns, ticks and stops where it is told. At rest the first piece lies under the pointer.
class PickerWheel : public Component {
    COMPONENT(PickerWheel, Component)

public:
    static constexpr float SPIN_DURATION = 5;
    static constexpr float pieceAngle = 360 / Roulette::WHEEL_PIECE_COUNT, halfPieceAngle = pieceAngle / 2;
    static constexpr float halfPieceAngleWithPaddings = halfPieceAngle * 0.75f;

    Part<Object> _wheelCircle, _pointer;
    std::vector<Part<WheelPiece>> _pieces;
    FIELDS(_wheelCircle, _pointer, _pieces)

    void Build(const Roulette::Rows& pieces);
    void DoSpin(int place, std::function<void()> onEndSpin);
    void FinishSpin();  // at once, with its callback
    bool IsSpinning() const { return _onEndSpin != nullptr; }
    int PlaceUnderPointer() const;

private:
    void Turn(float degrees);

    float _endRotation = 0;
    std::function<void()> _onEndSpin;
};
