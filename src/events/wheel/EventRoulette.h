#pragma once
#include "events/hub/EventPage.h"
#include "events/wheel/PickerWheel.h"
#include "ui/widgets/CellList.h"
#include "ui/widgets/PriceButton.h"

// The page of the lucky wheel. A batch is paid as the wheel begins to turn, and its prizes are shown as it stops.
class EventRoulette : public EventPage {
    COMPONENT(EventRoulette, EventPage)

public:
    Part<PickerWheel> _pickerWheel;
    Part<CellList> _prizes;
    Part<PriceButton> _buttonSpin5, _buttonSpin11;
    Part<Text> _textTicket;
    FIELDS(_pickerWheel, _prizes, _buttonSpin5, _buttonSpin11, _textTicket)
    HANDLERS(DoSpin5, DoSpin11)

    void OnHide() override { _pickerWheel->FinishSpin(); }

private:
    using RouletteIndex = Roulette::RouletteIndex;

    void Build() override;
    void UpdateData() override;
    void DoSpin5() { OnStartSpin(RouletteIndex::Five); }
    void DoSpin11() { OnStartSpin(RouletteIndex::Eleven); }
    void OnStartSpin(RouletteIndex batch);
    void Spin(RouletteIndex batch);

    Roulette::Rows _pieces;
};
