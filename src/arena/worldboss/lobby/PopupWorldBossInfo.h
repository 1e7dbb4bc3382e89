#pragma once
#include "arena/worldboss/lobby/WorldBossUI.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"

// The world boss's lobby. Closing it commits what the two flags say, also on the way into a battle.
class PopupWorldBossInfo : public ZO_Dialog {
    COMPONENT(PopupWorldBossInfo, ZO_Dialog)

public:
    static void Open();

    bool _needUpdate = false;
    bool updateGamePlayData = false;

    Part<PageTitle> _pageTitle;
    Part<Text> _textCoins, _textDiamonds;
    Part<WorldBossUI> _worldBossUI;
    FIELDS(_pageTitle, _textCoins, _textDiamonds, _worldBossUI)

    // For developers: into the battle, past the rules of entry and without using one up.
    static void OnClickGoWorldBoss();

    void OnEnableFS() override;
    void OnShow() override;
    void OnHide() override;
    void OnUpdate() override;
    void OnTurn(Turn turn) override;

private:
    void UpdateData();
    void OnNeedUpdateWorldBossSkill() { _needUpdate = true; }
    void DoGoBattle();
    void OnClickCancel();

    // The shop opens on top of the lobby, and changes them.
    struct Goods {
        double coins = -1, diamonds = -1;
        int books = 0;
        bool operator==(const Goods&) const = default;
    };
    std::optional<Goods> _shownGoods;  // none until it is filled
};
