#include "arena/duel/PvpPlayerInfo.h"

void PvpPlayerInfo::UpdateData(const LeaderboardEntry& entry) {
    _iconTier->sprite = std::string(NameOf(data_PvpIfo::GetTierType(entry.value)));
    _iconTier->grey = false;
    _textRank->text = Localisation::Translate("Popup/str_WorldBossCurRank", Number(entry.position + 1, "N0"));
    _textName->text = entry.displayName;
    _textPoint->text = Localisation::Translate("Popup/str_Point", Number(entry.value, "N0"));
}

void PvpPlayerInfo::ShowUnranked(const std::string& name) {
    _iconTier->sprite = std::string(NameOf(data_PvpIfo::TierType::Bronze));
    _iconTier->grey = true;
    _textRank->text.clear();
    _textName->text = name;
    _textPoint->text.clear();
}
