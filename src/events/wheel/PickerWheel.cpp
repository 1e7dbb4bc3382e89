/*
 * Lays the prizes around the wheel, turns it to a chosen place and flicks the pointer on the way.
 * The pending end callback doubles as the mark of a running spin.
 */
#include "events/wheel/PickerWheel.h"

#include <cmath>

#include "engine/platform/Platform.h"
#include "engine/routines/Tween.h"
#include "settings/AudioManager.h"
#include "ui/widgets/RewardCell.h"

void WheelPiece::Build(const data_EventRewardInfo& row) {
    _icon->sprite = RewardCell::PictureOf({row.rewardType});
    _textAmount->text = std::to_string(row.amount);
}

void PickerWheel::Build(const Roulette::Rows& pieces) {
    _wheelCircle->SetRotation(0);
    _pointer->SetRotation(0);
    for (size_t place = 0; place < _pieces.size(); ++place) {
        Object& piece = _pieces[place]->GetObject();
        piece.SetActive(place < pieces.size());
        piece.SetRotation(-pieceAngle * float(place));
        if (place < pieces.size()) _pieces[place]->Build(*pieces[place]);
    }
}

void PickerWheel::DoSpin(int place, std::function<void()> onEndSpin) {
    constexpr float kTenTurns = 3600;
    const float aside = Platform::Get().random.Float(-halfPieceAngleWithPaddings, halfPieceAngleWithPaddings);
    _onEndSpin = std::move(onEndSpin);
    // A piece sits at -45 degrees times its place, so the wheel must turn that much less. Place 2
    // gives -3510 without the offset, and the offset of at most 16.875 degrees stays within the
    // piece's half of 22.5.
    _endRotation = -(kTenTurns - pieceAngle * float(place) + aside);
    Tween::Value(*_wheelCircle, 0, _endRotation, SPIN_DURATION, [this](float degrees) { Turn(degrees); })
        .With(Ease::InOutQuart)
        .Unscaled()
        .Then([this] { FinishSpin(); });
}

void PickerWheel::FinishSpin() {
    // Reached from the tween's end and from a page that hides early; the check keeps the callback
    // from running twice.
    if (!IsSpinning()) return;
    Tween::Stop(*_wheelCircle);
    _wheelCircle->SetRotation(_endRotation);
    // Cleared before the call, so the callback already finds the wheel at rest.
    std::exchange(_onEndSpin, nullptr)();
}

int PickerWheel::PlaceUnderPointer() const {
    constexpr int kCount = Roulette::WHEEL_PIECE_COUNT;
    // Turning runs negative, and so does the remainder: -3510 / 45 is -78, % 8 gives -6, and
    // adding 8 yields place 2.
    return (int(std::lround(_wheelCircle->Rotation() / pieceAngle)) % kCount + kCount) % kCount;
}

// Each peg that passes flicks the pointer.
void PickerWheel::Turn(float degrees) {
    const int before = PlaceUnderPointer();
    _wheelCircle->SetRotation(degrees);
    if (PlaceUnderPointer() == before) return;
    AudioManager::PlaySound(AudioManager::SoundName::UIButtonClick);
    // A flick still under way is stopped first, so two tweens don't pull at the pointer.
    Tween::Stop(*_pointer);
    _pointer->SetRotation(24);
    Tween::Turn(*_pointer, 0, 0.18f).Unscaled();
}
