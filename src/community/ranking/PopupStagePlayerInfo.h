/*
 * A dialog that shows one player from a finished set of data. Open moves a PopupData in, OnSet
 * keeps it in _popupData and OnShow reads it there, so whoever opens the card needs the hunter's
 * record first.
 */
#pragma once
#include "community/ranking/DeckPortrait.h"
#include "records/saved/ZO_HunterData.h"
#include "ui/PopupTitle.h"
#include "ui/Screens.h"
#include "ui/widgets/UITovik.h"

// Another player's card: hunter, place, training and team.
class PopupStagePlayerInfo : public ZO_Dialog {
    COMPONENT(PopupStagePlayerInfo, ZO_Dialog)

public:
    struct PopupData {
        ZO_HunterData hunterData;
        ZO_Deck::Type deckType = ZO_Deck::Type::MainStory1;  // the team is the world boss's, or else the story's
        // Counted from 1, as it is written on the card unchanged.
        int rank = 0;
        // Ready-made text, so the card need not know whether it tells a stage or damage.
        std::string strPoint, name;
    };
    static void Open(PopupData data) { Screens::Open<PopupStagePlayerInfo>(std::move(data)); }

    Part<PopupTitle> _popupTitle;
    Part<UITovik> _uiTovik;
    Part<Text> _textRank, _textName, _textPoint, _textAttack, _textDefense, _textHp;
    std::vector<Part<DeckPortrait>> _monsterDeckItems;
    FIELDS(_popupTitle, _uiTovik, _textRank, _textName, _textPoint, _textAttack, _textDefense, _textHp,
           _monsterDeckItems)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    PopupData _popupData;
};
