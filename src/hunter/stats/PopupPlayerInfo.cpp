/*
 * Fills the player's page when it is shown, and opens the list of sources for a stat that was
 * tapped.
 */
#include "hunter/stats/PopupPlayerInfo.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "hunter/stats/SpecDetailList.h"
#include "ui/Screens.h"

void PopupPlayerInfo::OnShow() {
    _pageTitle->AddCloseEvent([this] { Close(); });
    _playerSpecList->Build();
    _window->UpdateData();
    // Whole minutes, the rest dropped: a gameTime of 3725 gives 62, told as 1 and 02.
    const auto minutes = int64_t(ZO_PlayerData::gamePlayData.gameTime / 60);
    _textPlayTime->text = Localisation::Translate("Popup/str_PlayTime", minutes / 60, Number(minutes % 60, "00"));
}

void PopupPlayerInfo::OnCellClicked(PlayerSpec spec) { Screens::Open<SpecDetailList>(spec); }
