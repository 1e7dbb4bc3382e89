#pragma once
#include "engine/routines/Routine.h"
#include "monster/collection/MonsterList.h"
#include "monster/collection/MonsterSpec.h"
#include "monster/medals/medalStatus.h"
#include "monster/upgrades/MonsterUpgrade.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/RedDot.h"

// The monster screen: the collection, the chosen monster, and the tabs that raise it. Everything is staged in
// Zo_MonsterUpgradeManager, whose selection is the screen's, and committed when the screen has closed.
class PopupMonsterList : public ZO_Dialog {
    COMPONENT(PopupMonsterList, ZO_Dialog)

public:
    using Category = MonsterUpgrade::Category;
    struct PopupData {
        int monsterId = 0;  // 0: the one that was chosen last
        Category category = Category::Enchant;
    };
    // With the close callback that commits. While the screen is open already, it turns to that monster and tab.
    static void Open(PopupData data);

    Part<PageTitle> _pageTitle;
    Part<RedDot> _noticeImproveAll;
    Part<Object> _cover;  // keeps fingers off while "Merge all" walks through the monsters
    Part<Text> _textCollected;
    Part<MonsterList> _monsterList;
    Part<MonsterSpec> _monsterSpec;
    Part<MonsterUpgrade> _monsterUpgrade;
    Part<medalStatus> _medalStatus;
    Part<Toggle> _toggleCollected;
    std::vector<Part<Toggle>> _toggleFilters;  // All, Prime, Life, Dark
    Part<Button> _buttonImproveAll;
    FIELDS(_cover, _pageTitle, _noticeImproveAll, _textCollected, _monsterList, _monsterSpec, _monsterUpgrade,
           _medalStatus, _toggleCollected, _toggleFilters, _buttonImproveAll)
    HANDLERS(OnCellClicked, OnToogleFilter, OnToogleCollected, OnClickGo, OnClickCollection, OnClickImproveAll)

    void OnWake() override;
    void OnEnableFS() override { _cover->SetActive(false); }
    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;
    void OnHide() override;
    void DoRefresh();  // a screen above it has changed the bonuses

private:
    void TurnTo(const PopupData& data);
    void OnSelectMonster(int monsterId);
    void DoUpdateMonster();
    void BuildList() { _monsterList->Build(selectedFilter, _toggleCollected->IsOn()); }
    static void CommitUpgrades();

    void DoEnchant(int amount);
    void CheckSkillEnchant(MonsterSkillType type);
    void DoImprove(int amount);
    void DoPoten();
    void DoDecomposition(int amount);
    void OnStaged();
    Routine IEImproveAll();

    void OnCellClicked(int monsterId) { OnSelectMonster(monsterId); }
    void OnToogleFilter(bool isOn);
    void OnToogleCollected(bool isOn);
    void OnClickGo(data_MonsterInfo::Rating rating) { _monsterList->DoJump(rating); }
    void OnClickCollection();
    void OnClickImproveAll();
    void OnClickCancel();

    PopupData _popupData;
    MonsterFilter selectedFilter = MonsterFilter::All;
    bool canImproveAll = false;
    Routine _improveAllWorking;
};
