#include "events/hub/EventBanner.h"

#include "engine/text/Localisation.h"

void EventBanner::Show(const std::string& titleAlias) {
    _textTitle->text = Localisation::Translate(titleAlias);
    if (_imageTitle) _imageTitle->sprite = Localisation::Translate(pictureAlias);
    SetNote("");
}

void EventBanner::SetNote(std::string note) {
    _note->SetActive(!note.empty());
    _textNote->text = std::move(note);
}

void EventBanner::ShowRule(const std::string& alias) { _textRule->text = Localisation::Translate(alias); }

void EventBanner::SetDaysLeft(int days) { SetNote(DaysLeftText(days)); }

std::string EventBanner::DaysLeftText(int days) {
    if (days < 1) return "";
    return Localisation::Translate(days == 1 ? "Event/str_LastDay" : "Notice/str_RewardEventLeftTimeDay", days);
}
