/*
 * Declares the costume dialog: the parts it shows, the handlers its widgets call, and the state
 * that a change of abilities passes through. A click handler starts a change, the manager's Report
 * comes back to OnResult, and the IE routines carry on what takes longer than one call. The
 * totals, the flags and the list of rank-ups belong to the dialog object, so they gather over
 * several changes.
 */
#pragma once
#include "engine/routines/Routine.h"
#include "guidance/telemetry/CostumeRankUpInfo.h"
#include "hunter/costumes/CostumeEnchantInfo.h"
#include "hunter/costumes/CostumeMirror.h"
#include "hunter/costumes/Zo_CostumeAbilityManager.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/CellList.h"
#include "ui/widgets/PriceButton.h"
#include "ui/widgets/RedDot.h"

// The costume screen: changes the abilities of three sets, and chooses what the hunter wears.
class PopupCostumeList : public ZO_Dialog {
    COMPONENT(PopupCostumeList, ZO_Dialog)

public:
    static void Open();
    static void TellOfWeakSet(const ZO_CostumeAbility& sets);  // if the one in use is, beside another

    Part<PageTitle> _pageTitle;
    Part<CostumeMirror> _mirror;
    Part<CostumeEnchantInfo> _costumeEnchantInfo;
    Part<CellList> _costumeList;
    Part<PriceButton> _buttonChange;
    Part<RedDot> _noticeChange;
    Part<Object> _blockList, _rootResult;
    FIELDS(_pageTitle, _mirror, _costumeEnchantInfo, _costumeList, _buttonChange, _noticeChange, _blockList,
           _rootResult)
    HANDLERS(OnClickCostumeEnchant, OnFellShort, OnClickBlockList, OnCostumeSpec, DoChangeSlot, DoChangeSlotLock)

    bool needUpdate = false;         // abilities have changed, or the set
    bool needChangeCostume = false;  // the hunter wears another one
    std::vector<CostumeRankUpInfo> rankUpInfoList;

    void OnEnableFS() override;
    void OnShow() override;
    void OnHide() override;

private:
    using Report = Zo_CostumeAbilityManager::Report;
    // One value rather than several flags, so two stages cannot hold at once.
    enum class ChangeSate { Reday, Working, Done, Closed };

    void OnClosed() const;
    void OnClickCancel();
    void OnClickBlockList();
    void OnCostumeSpec();
    void OnFellShort();

    void ShowSlot();
    void SetButton();
    void DoChangeSlot(int index);
    void DoChangeSlotLock();
    void DoUseCallback(int costumeId);
    void JumpToLevel(int costumeLevel);

    void OnClickCostumeEnchant();
    // A Report can arrive while DoChangeAbility is still running, as when coins are short, or
    // after a wait. Read success first: rankUp can be true in a Report whose success is false, and
    // its price is then 0.
    void OnResult(Report report);
    void NoteChange(bool rankUp);
    Routine IEResult();
    void ShowResult();
    Routine IEHandIn();

    ChangeSate _changeState = ChangeSate::Closed;
    Routine _handIn;
    int _firstSet = 0;  // in use when the page was opened
    bool _levelUp = false;
    int prevhighestLevel = 1;
    int _totalSpendGem = 0;
    int _totalLevelUpCount = 0;
};
