#pragma once
#include "engine/routines/Routine.h"
#include "engine/scene/Rect.h"
#include "records/tables/Interface.h"

class ToolbarItem;

// The column of buttons at the right edge, one for each row of its table. More unfolds the rest of them, and carries
// a dot for them while they are hidden. It outlives scenes and players: Init starts it afresh.
class ToolbarIcons : public Component {
    COMPONENT(ToolbarIcons, Component)

public:
    using Type = data_ToolbarItem::Type;

    Part<Rect> _rtContents;  // the frame, which grows to the left
    float foldSize_x = 90, unfoldSize_x = 238;
    FIELDS(_rtContents, foldSize_x, unfoldSize_x)

    void OnEnable() override { IELightDots(); }
    void Init();
    void OnEnterGameScene() { SetFoldable(); }
    void OnChangeLanguage();
    void OnClickToolbarItem(Type type);
    ToolbarItem* FindToolbarIcons(Type type) const;
    void SetDisableButton(Type type);  // for half a second

    void OnClickMore();
    void DoUnFoldMore();
    bool FoldAway();  // for the back key; false where nothing is unfolded

    // ---- dots (ToolbarIcons_Notices.cpp)

    void SetNoticeForce(Type type) { SetNotice(type, true); }
    void CheckNoticeGachaShop() { CheckNotice(Type::Gacha); }
    void CheckNoticeInventory() { CheckNotice(Type::Inventory); }
    void CheckNoticeEvent() { CheckNotice(Type::Event); }
    void CheckNoticeMail() { CheckNotice(Type::MailBox); }
    void CheckNoticeMission() { CheckNotice(Type::Mission); }
    void CheckNoticeCollection();  // and the medals, which grow with the monsters, too

    void OnClickShowBattleReport();

private:
    void LoadIcons();
    void DoFold();
    void DoUnFold();
    void SetFoldable() const;
    void CheckNotice(Type type);
    void SetNotice(Type type, bool isOn);
    Routine IELightDots();
    void CheckNoticeMore();

    std::vector<Ref<ToolbarItem>> toolbarIcons;
    bool _isFold = true;
};
