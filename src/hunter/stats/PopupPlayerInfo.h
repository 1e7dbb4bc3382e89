#pragma once
#include "hunter/stats/PlayerSpecList.h"
#include "hunter/training/HunterWindow.h"
#include "ui/PageTitle.h"
#include "ui/Screens.h"

// Who the player is, and what all the growing has come to. It only reads.
class PopupPlayerInfo : public ZO_Dialog {
    COMPONENT(PopupPlayerInfo, ZO_Dialog)

public:
    static void Open() { Screens::Open<PopupPlayerInfo>(); }

    Part<PageTitle> _pageTitle;
    Part<HunterWindow> _window;
    Part<Text> _textPlayTime;
    Part<PlayerSpecList> _playerSpecList;
    FIELDS(_pageTitle, _window, _textPlayTime, _playerSpecList)
    HANDLERS(OnCellClicked)

    void OnShow() override;

private:
    void OnCellClicked(PlayerSpec spec);
};
