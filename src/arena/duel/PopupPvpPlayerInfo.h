/*
 * Carries an opponent's id and team from Open through OnSet into _popupData, from which the view
 * is filled and the challenge made.
 */
#pragma once
#include "arena/duel/DuelLineup.h"
#include "arena/duel/PvpPlayerInfo.h"
#include "engine/widgets/Button.h"
#include "ui/PopupTitle.h"
#include "ui/Screens.h"

// Another player's duel team, face to face with the player's own, and the button that challenges it.
class PopupPvpPlayerInfo : public ZO_Dialog {
    COMPONENT(PopupPvpPlayerInfo, ZO_Dialog)

public:
    struct PopupData {
        std::string playerId;
        // The team shown here is also the one fought, as Challenge gets this same data.
        ZO_PvpPlayerData pvpPlayerData;
    };
    static void Open(PopupData data) { Screens::Open<PopupPvpPlayerInfo>(std::move(data)); }

    Part<PopupTitle> _popupTitle;
    // The opponent comes first and the player second, as in the pair below.
    Part<PvpPlayerInfo> _pvpPlayerInfo, _pvpMyInfo;
    Part<DuelLineup> _opponent, _own;
    Part<Button> _buttonBattle;
    FIELDS(_popupTitle, _pvpPlayerInfo, _pvpMyInfo, _opponent, _own, _buttonBattle)
    HANDLERS(OnClickBatle)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void OnClickBatle();

    PopupData _popupData;
};
