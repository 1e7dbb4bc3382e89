/*
 * Offers the known players as a list and passes the chosen place, or nothing, to the caller once
 * the dialog closes.
 */
#include "backend/login/PopupGamesProfile.h"

#include "backend/GameHost.h"
#include "engine/widgets/Button.h"
#include "ui/Screens.h"
#include "ui/ZO_DialogManager.h"

void PopupGamesProfile::Show(const Names& names, std::function<void(std::optional<size_t>)> answer) {
    if (!ZO_DialogManager::CanShow("PopupGamesProfile")) return answer({});
    GameHost::uncover();  // now it is the player who is asked
    Screens::Open<PopupGamesProfile>(names, [answer](PopupGamesProfile& closed) {
        // Set before the answer, so that the callback can already read it.
        wasLeft = !closed._chosen;
        answer(closed._chosen);
    });
}

void PopupGamesProfile::OnShow() {
    _popupTitle->AddCloseEvent([this] { Close(); });
    _list->Show<Button>(_names.size(), [this](Button& row, int place) { row.label->text = _names[size_t(place)]; });
}

void PopupGamesProfile::OnChoose(int place) {
    // With three names, 0 to 2 are rows and 3, from OnClickNew, means a new player.
    _chosen = size_t(place);
    Close();
}
