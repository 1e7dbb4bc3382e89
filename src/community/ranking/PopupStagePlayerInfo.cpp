/*
 * Writes one player's card from _popupData alone, without asking the service for anything. The
 * same hunter record gives the figure, the three training levels and the team.
 */
#include "community/ranking/PopupStagePlayerInfo.h"

#include "engine/text/Localisation.h"

void PopupStagePlayerInfo::OnShow() {
    _popupTitle->AddCloseEvent([this] { Close(); });
    const ZO_HunterData& hunter = _popupData.hunterData;
    _uiTovik->Dress(hunter);
    _textRank->text = Localisation::Translate("Popup/str_WorldBossCurRank", Number(_popupData.rank, "N0"));
    _textName->text = _popupData.name;
    _textPoint->text = _popupData.strPoint;

    const std::string& level = Localisation::Translate("Popup/str_LvPrefix");
    _textAttack->text = level + std::to_string(hunter.lvAttack);
    _textDefense->text = level + std::to_string(hunter.lvDefense);
    _textHp->text = level + std::to_string(hunter.lvHp);
    const bool isBossTeam = _popupData.deckType == ZO_Deck::Type::WorldBoss1;
    // Plates beyond the end of the team are hidden, so a short or empty team leaves no old
    // members.
    DeckPortrait::ShowTeam(_monsterDeckItems, isBossTeam ? hunter.deckDataWb : hunter.deckData);
}
