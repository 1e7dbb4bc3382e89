/*
 * Writes one leaderboard entry, or a bare name where there is no entry, into the widgets of a
 * standing. Both ways set the same widgets, so one that is used again keeps nothing of what it
 * showed before.
 */
#include "arena/duel/PvpPlayerInfo.h"

// The name stands in the middle while there is nothing to say below it.
static void PutName(Text& label, const std::string& name, float height) {
    label.text = name;
    Rect& rect = *label.GetObject().FindRect();
    rect.SetAnchoredPosition({rect.AnchoredPosition().x, height});
}

void PvpPlayerInfo::UpdateData(const LeaderboardEntry& entry) {
    _iconTier->sprite = std::string(NameOf(data_PvpIfo::GetTierType(entry.value)));
    _iconTier->grey = false;
    // Positions count from 0, so position 0 reads as rank 1.
    _textRank->text = Localisation::Translate("Popup/str_WorldBossCurRank", Number(entry.position + 1, "N0"));
    PutName(*_textName, entry.displayName, 15);
    _textPoint->text = Localisation::Translate("Popup/str_Point", Number(entry.value, "N0"));
}

void PvpPlayerInfo::ShowUnranked(const std::string& name) {
    _iconTier->sprite = std::string(NameOf(data_PvpIfo::TierType::Bronze));
    _iconTier->grey = true;
    _textRank->text.clear();
    PutName(*_textName, name, 0);
    _textPoint->text.clear();
}
