#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Toggle.h"
#include "guidance/telemetry/GachaSpending.h"
#include "shop/summon/GachaChances.h"
#include "shop/summon/GachaLevelInfo.h"
#include "shop/summon/Summoning.h"
#include "shop/summon/UISkeltonController.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/PriceButton.h"
#include "ui/widgets/RedDot.h"

// The summoning: a tab for monsters, weapons and pets, and the keeper who calls them. Every summon that was paid for
// ends in its cards, however late the answer comes and even when this page has closed by then.
class PopupGachaShop : public ZO_Dialog {
    COMPONENT(PopupGachaShop, ZO_Dialog)

public:
    struct PopupData {
        GachaCategory gachaCategory = GachaCategory::Monster;
    };
    static void Open(PopupData data);

    Part<PageTitle> _pageTitle;
    std::vector<Part<Toggle>> _tabs;
    Part<PriceButton> _buttonTicket, _buttonDia;
    Part<Button> _buttonAd;
    Part<RedDot> _noticeAd, _noticeTicket;
    std::vector<Part<RedDot>> _noticeTabs;  // a ticket or a video would pay there
    Part<Rect> _rtButtons, _rtTop, _rtTabs, _rtCards;
    Part<Image> _imageCards;
    Part<Object> _goLocked, _goRitual;
    Part<GachaLevelInfo> _gachaLevelInfo;
    Part<GachaChances> _chances;
    Part<UISkeltonController> _keeper;
    FIELDS(_pageTitle, _tabs, _buttonTicket, _buttonDia, _buttonAd, _noticeAd, _noticeTicket, _noticeTabs, _rtButtons,
           _rtTop, _rtTabs, _rtCards, _imageCards, _goLocked, _goRitual, _gachaLevelInfo, _chances, _keeper)
    HANDLERS(OnClickToggleMonster, OnClickToggleWeapon, OnClickTogglePet, OnClickGachaTicket, OnClickGachaDia,
             OnClickGachaAd, OnShowGachaLevelReward)

    GachaSpending curWallets;
    bool CheckUseGacha() const { return !curWallets.gachaType.empty(); }
    GachaCategory GetGachaCategory() const { return curGachaCategory; }

    void OnSet(const std::any& data) override;
    void OnShow() override;
    void OnHide() override;
    void OnUpdate() override;

private:
    void OnClickToggleMonster(bool isOn) { OnToggle(GachaCategory::Monster, isOn); }
    void OnClickToggleWeapon(bool isOn) { OnToggle(GachaCategory::Weapon, isOn); }
    void OnClickTogglePet(bool isOn) { OnToggle(GachaCategory::Pet, isOn); }
    void OnToggle(GachaCategory category, bool isOn);
    void UpdateGachaInfo();
    void ShowNotices();

    void OnClickGachaTicket() { AskForSize(GachaKind::Of(curGachaCategory).ticketMoney); }
    void OnClickGachaDia();
    void OnClickGachaAd();
    void OnShowGachaLevelReward();
    bool IsBusy() const;  // with another summon, which the player is told
    void AskForSize(GachaMoneyType money);
    std::function<void(GachaType)> AcceptFor(GachaMoneyType money);

    void OnGacha(const data_GachaShopInfo& row);
    void OnGachaAgain(const data_GachaShopInfo& row);
    static void OnAnswer(PopupGachaShop* page, const data_GachaShopInfo& row, const Summoning::Result& result);
    void OnGachaOK(const data_GachaShopInfo& row, const Summoning::Result& result);
    Routine IEGachaResult();
    void EndRitual();
    void MovePanels(bool away, float seconds);

    GachaCategory curGachaCategory = GachaCategory::Monster;
    bool needUpdate = false;       // something was summoned
    bool needUpdateEvent = false;  // diamonds were in play
    bool _isOpen = false;
    Routine _IEGachaResult;             // the keeper's part
    std::function<void()> _showResult;  // of an answer that has come before the keeper is done
};
