/*
 * Declares the dialog that holds the three tabs of the hunter screen and the notices beside them.
 * What is given to Open is kept by OnSet and read by OnShow, which chooses the tab and the skill
 * to start with. One flag, cleared by OnEnableFS and set when a costume is chosen, tells OnClosed
 * whether there is a look to deal with.
 */
#pragma once
#include "engine/widgets/Toggle.h"
#include "hunter/skins/HunterSkin.h"
#include "hunter/training/HunterSkill.h"
#include "hunter/training/HunterStrength.h"
#include "hunter/training/HunterWindow.h"
#include "shop/store/IShop.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/RedDot.h"

// The hunter screen: strength, skills and looks. Its tabs only stage; its closing commits.
class PopupHunterManager : public ZO_Dialog, public IShop {
    COMPONENT(PopupHunterManager, ZO_Dialog)

public:
    // OnShow uses the value as an index into _toggles, so both must keep the same order.
    INNER_ENUM(Category, Enchant, Skill, Skin)
    struct PopupData {
        Category category = Category::Enchant;
        int skillId = 0;  // that the skill tab scrolls to
    };
    static void Open(PopupData data);

    Part<PageTitle> _pageTitle;
    Part<HunterWindow> _window;
    std::vector<Part<Toggle>> _toggles;  // by category
    Part<HunterStrength> _hunterStrength;
    Part<HunterSkill> _hunterSkill;
    Part<HunterSkin> _hunterSkin;
    Part<RedDot> _noticeMedal, _noticeSkills;
    FIELDS(_pageTitle, _window, _toggles, _hunterStrength, _hunterSkill, _hunterSkin, _noticeMedal, _noticeSkills)
    HANDLERS(OnToogleStrength, OnToogleSkill, OnToggleSkin, OnClickMonsterMedalPopup, OnClickReadMore)

    void UpdateHunterData();  // after a medal was claimed above it
    // Passes the product on to the costume tab, and does nothing while that tab is not running.
    void DoRebuild(const data_ShopProductInfo& product) override;

    // A flag left from an earlier visit would make the next closing handle a costume that nobody
    // chose.
    void OnEnableFS() override { _needUpdateSkin = false; }
    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void OnClosed() const;
    void CheckNoticeMedal();
    void CheckNoticeSkills();
    void ShowOnly(Category category);
    void OnToogleStrength(bool on);
    void OnToogleSkill(bool on);
    void OnToggleSkin(bool on);
    void OnNeedUpdateHunterSkin(int skinId);
    void OnClickCancel();
    void OnClickMonsterMedalPopup();
    void OnClickReadMore();

    PopupData _popupData;
    // Set even if the chosen costume is the one already worn; OnClosed compares the ids itself.
    bool _needUpdateSkin = false;  // another look was worn
};
