#include "backend/login/PopupGamesProfile.h"

#include "engine/widgets/Button.h"
#include "ui/ZO_DialogManager.h"

constexpr const char* kGamesProfileSheet = "PopupGamesProfile";

void PopupGamesProfile::Show(const Names& names, std::function<void(std::optional<size_t>)> answer) {
    if (!ZO_DialogManager::CanShow(kGamesProfileSheet)) return answer({});
    ZO_DialogManager::Instance()->DoShowPopup(kGamesProfileSheet, names, nullptr, [answer](ZO_Dialog& closed) {
        answer(static_cast<PopupGamesProfile&>(closed)._chosen);
    });
}

void PopupGamesProfile::OnShow() {
    _popupTitle->AddCloseEvent([this] { Close(); });
    _list->Show<Button>(_names.size(), [this](Button& row, int place) { row.label->text = _names[size_t(place)]; });
}

void PopupGamesProfile::OnChoose(int place) {
    _chosen = size_t(place);
    Close();
}
