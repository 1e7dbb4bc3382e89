#pragma once
#include "modes/dungeon/DungeonLevelInfo.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/CellList.h"

// The levels of one dungeon: choose one, then enter it or sweep it.
class PopupDungeonLevelList : public ZO_Dialog {
    COMPONENT(PopupDungeonLevelList, ZO_Dialog)

public:
    struct PopupData {
        const data_DungeonInfo* dungeonInfo = nullptr;
        std::function<void()> onCloseCallback;  // after an entry
        bool isTop = false;  // begins at the first level that is not cleared, not at the last that is
    };
    static void Open(PopupData data, DialogCallBackDelegate onClosed = nullptr);

    Part<PageTitle> pageTitle;
    Part<CellList> dungeonLevelList;
    Part<DungeonLevelInfo> dungeonLevelInfo;
    FIELDS(pageTitle, dungeonLevelList, dungeonLevelInfo)
    HANDLERS(OnSelectDungeonLevel, OnClickBattle, OnClickClearDungeon, OnClickTeamSetting)

    void OnSet(const std::any& data) override { Keep(data, popupData); }
    void OnShow() override;

private:
    const data_DungeonInfo& Row() const { return *popupData.dungeonInfo; }
    void OnSelectDungeonLevel(int level);
    void OnClickCancel();
    void OnClickTeamSetting();

    std::string AdviceOnLevel(int level) const;  // above a question that takes tickets
    bool CheckTicket();                          // without one, offers the shop

    void OnClickBattle();
    void OnAcceptCallBack(int level);
    void DoBattle(int level);
    void OnClickClearDungeon();
    void DoClearDungeon(int level);
    void DoRequestClear(int level, int count);

    PopupData popupData;
    int selectedLevel = 1;
};
