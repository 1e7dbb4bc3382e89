#pragma once
#include "engine/routines/Routine.h"
#include "modes/tower/TribeTowerParty.h"
#include "modes/tower/TribeTowerSelectDifficulty.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"

// The gate of the tribe tower: first the level and the floors, then the party. It begins the new week when one is due.
class PopupTribeTower : public ZO_Dialog {
    COMPONENT(PopupTribeTower, ZO_Dialog)

public:
    static void Open();

    bool needUpdate = false;  // the record has changed, and is saved when this closes

    Part<PageTitle> pageTitle;
    Part<Text> textTicket;
    Part<TribeTowerSelectDifficulty> tribeTowerSelectDifficulty;
    Part<TribeTowerParty> tribeTowerParty;
    FIELDS(pageTitle, textTicket, tribeTowerSelectDifficulty, tribeTowerParty)
    HANDLERS(OnClickGoSelectDifficulty, OnClickPlayTribeTower)

    void OnEnableFS() override { needUpdate = false; }
    void OnShow() override;
    bool StepBack() override;  // from the party to the floors
    void OnTurn(Turn) override;

private:
    void UpdateData();
    void SetTicketAmount();
    Routine IERestTimer();
    void OnClickGoParty();
    void OnClickGoSelectDifficulty();

    void OnClickPlayTribeTower();
    Routine IEShowFirPlayNotify(float delay);
    void DoPlayTribeTower();
};
