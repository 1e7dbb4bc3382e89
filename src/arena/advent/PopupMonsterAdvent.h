#pragma once
#include "arena/advent/MonsterAdventBottom.h"
#include "engine/widgets/Toggle.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/CellList.h"
#include "ui/widgets/RedDot.h"
#include "ui/widgets/UIMonsterPlayer.h"

// The legends of one tribe at a time, the chosen one at its full height, and what it takes to call it.
class PopupMonsterAdvent : public ZO_Dialog {
    COMPONENT(PopupMonsterAdvent, ZO_Dialog)

public:
    struct PopupData {
        int monsterId = 0;
    };
    static void Open(PopupData data);
    // The pictures of the region where its legends appear.
    static const char* HomeOf(data_MonsterInfo::TribeType tribe);

    bool needUpdate = false;
    bool goesToMonster = false;  // once it is closed, the monster screen is to show the chosen one
    int monsterId = 0;

    Part<PageTitle> _pageTitle;
    std::vector<Part<Toggle>> _toggles;
    std::vector<Part<RedDot>> _dots;  // on the toggles
    Part<CellList> _monsterAdventList;
    Part<MonsterAdventBottom> _monsterAdventBottom;
    Part<Object> _window;
    Part<UIMonsterPlayer> _figure;
    Part<Text> _textName;
    Part<Image> _imageRole;
    FIELDS(_pageTitle, _toggles, _dots, _monsterAdventList, _monsterAdventBottom, _window, _figure, _textName,
           _imageRole)
    HANDLERS(OnToggle, OnSelectedMonster, OnClickGoMonster)

    void OnEnableFS() override { needUpdate = goesToMonster = false; }
    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void OnToggle(bool isOn);
    void Build(data_MonsterInfo::TribeType tribe);
    void OnSelectedMonster(int id);
    void ShowDots();
    void OnAdventMonster(const data_MonsterAdventInfo& row);
    void OnClickGoMonster();

    PopupData _popupData;
};
