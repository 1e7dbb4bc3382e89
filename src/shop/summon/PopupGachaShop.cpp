/*
 * Runs the summoning page from the choice of a tab to the handing over of the drawn ids to
 * PopupGachaResult. A price button opens a dialog for the size, and its answer comes back through
 * AcceptFor to OnGacha, which starts the keeper's ritual and the draw side by side. An answer that
 * comes during the ritual is kept in _showResult until EndRitual shows it; a later one is shown at
 * once. The callbacks hold the page through a Ref and test it, since it may be gone when they run.
 */
#include "shop/summon/PopupGachaShop.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "community/mail/PopupMailList.h"
#include "engine/text/Localisation.h"
#include "engine/view/CanvasGroup.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "guidance/telemetry/ZO_Events.h"
#include "settings/AudioManager.h"
#include "shop/adverts/PopupAdGacha.h"
#include "shop/summon/PopupBulkGacha.h"
#include "shop/summon/PopupGachaLevelInfo.h"
#include "shop/summon/PopupGachaResult.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"

void PopupGachaShop::Open(PopupData data) {
    // Runs when the page closes and still reads its curWallets, so spending is reported once for
    // the whole visit, and not at all when gachaType has stayed empty.
    Screens::Open<PopupGachaShop>(data, [](PopupGachaShop& closed) {
        GuideMissionHub::RaiseGameplayEvent(GameplayEventType::GachaShop);
        CanvasHub::RaiseGameplayEvent(GameplayEventType::CheckNoticeGachaShop);
        GamePlayHub::RaiseGameplayEvent(GameplayEventType::CheckAdReward);
        if (closed.CheckUseGacha()) ZO_Events::UseGachaShop(closed.curWallets);
        PopupMailList::ShowPopupPresentBox();
    });
}

void PopupGachaShop::OnSet(const std::any& data) {
    PopupData popupData;
    Keep(data, popupData);
    // Spending and the two flags below belong to one opening of the page, so they start afresh
    // here.
    curWallets = {};
    needUpdate = needUpdateEvent = false;
    _isOpen = true;
    _pageTitle->AddCloseEvent([this] { Close(); });
    _goRitual->SetActive(false);
    MovePanels(false, 0);
    _tabs[GachaKind::Of(popupData.gachaCategory).Index()]->Set(true);
}

void PopupGachaShop::OnShow() {
    ZO_GamePlay::mailController.newPresents.clear();
    ZO_PlayerData::UpdateLoginTracker(false);
    ZO_GameData::CheckLimitedGoods();
}

void PopupGachaShop::OnHide() {
    // Must come before anything else: an answer that arrives from now on finds the page closed and
    // takes the way without a page in OnAnswer.
    _isOpen = false;
    // If the answer has come but the ritual is still running, this shows the cards that would
    // otherwise stay in _showResult.
    EndRitual();
    // Left until closing, so that several summons in one visit cost a single refresh.
    if (needUpdate) ZO_BuffManager::UpdateBuffForMonster(ZO_BuffManager::Specs::Refresh);
    if (needUpdateEvent) Summoning::ReportDrawsOfToday();
}

void PopupGachaShop::OnUpdate() {
    ShowNotices();
    // The cards bob 7 units up and down, one full swing taking 2π / 1.8, or about 3.5 seconds.
    _imageCards->GetObject().FindRect()->SetAnchoredPosition({0, 7 * float(std::sin(Time::real * 1.8))});
}

void PopupGachaShop::ShowNotices() {
    // A ticket for a kind that is still locked raises no dot, since it could not be used.
    const auto hasTicket = [](const GachaKind& kind) { return kind.IsOpen() && Purse::Owned(kind.ticket) >= 1; };
    const GachaKind& shown = GachaKind::Of(curGachaCategory);
    _noticeAd->Show(shown.IsAdvertDue());
    _noticeTicket->Show(hasTicket(shown));
    for (size_t i = 0; i < _noticeTabs.size(); ++i) {
        // Categories are numbered from 1 and the dots from 0, so _noticeTabs[0] belongs to
        // GachaCategory(1).
        const GachaKind& kind = GachaKind::Of(GachaCategory(i + 1));
        _noticeTabs[i]->Show(kind.IsAdvertDue() || hasTicket(kind));
    }
}

void PopupGachaShop::OnToggle(GachaCategory category, bool isOn) {
    // The tab that goes off reports too; only the one that goes on may set the category.
    if (!isOn) return;
    curGachaCategory = category;
    _keeper->SetSkin(GachaKind::Of(category).Index());
    UpdateGachaInfo();
}

void PopupGachaShop::UpdateGachaInfo() {
    const GachaKind& kind = GachaKind::Of(curGachaCategory);
    _imageCards->sprite = kind.picture;
    _imageCards->grey = !kind.IsOpen();
    _goLocked->SetActive(!kind.IsOpen());
    _gachaLevelInfo->UpdateData(kind.category);
    _chances->UpdateData(kind.category, ZO_PlayerData::GetGachaLevel(kind.category));
    const std::string refusal =
        kind.IsOpen() ? std::string() : Localisation::Translate("Notice/str_NotEnoughStagePetDragon");
    _buttonAd->SetGrey(!kind.IsOpen());
    // The button shows the price of the Type_1 row; the size itself is chosen later, in
    // PopupBulkGacha. Without a row the button keeps what it showed before.
    const auto offer = [&](PriceButton& button, GachaMoneyType money, ItemType item) {
        const auto* row = data_GachaShopInfo::Find(GachaType::Type_1, kind.category, money);
        if (!row) return;
        button.label->text = Localisation::Translate(row->titleAlias);
        button.Set({item, double(row->price), refusal});
    };
    offer(*_buttonTicket, kind.ticketMoney, kind.ticket);
    offer(*_buttonDia, GachaMoneyType::Dia, ItemType::Diamond);
}

// ---- the buttons

void PopupGachaShop::OnClickGachaDia() {
    // Set by the click, not by a draw. A visit that ends without a summon still reaches
    // ReportDrawsOfToday, which has a threshold of its own.
    needUpdateEvent = true;
    AskForSize(GachaMoneyType::Dia);
}

bool PopupGachaShop::IsBusy() const {
    // The page's own ritual is plain to see, so it refuses without a word. The toast is for a draw
    // that still waits after the ritual, perhaps one begun before this page was opened.
    if (_IEGachaResult.IsRunning()) return true;
    if (Summoning::IsWaiting()) PopupInstanceToast::Show("Notice/str_SummonLater");
    return Summoning::IsWaiting();
}

void PopupGachaShop::AskForSize(GachaMoneyType money) {
    const auto* row = data_GachaShopInfo::Find(curGachaCategory, money);
    if (!row || IsBusy()) return;
    Screens::Open<PopupBulkGacha>({row->titleAlias, money, curGachaCategory, AcceptFor(money)});
}

void PopupGachaShop::OnClickGachaAd() {
    // SetGrey is all that UpdateGachaInfo does to this button, whereas the price buttons are
    // handed their refusal text. So the locked case is answered here.
    if (!GachaKind::Of(curGachaCategory).IsOpen())
        return PopupInstanceToast::Show("Notice/str_NotEnoughStagePetDragon");
    if (IsBusy()) return;
    PopupAdGacha::Open({curGachaCategory, AcceptFor(GachaMoneyType::AD)});
}

std::function<void(GachaType)> PopupGachaShop::AcceptFor(GachaMoneyType money) {
    // The category is taken when the dialog opens, so a change of tab before the answer cannot
    // alter what is drawn.
    return [me = Ref<PopupGachaShop>(this), category = curGachaCategory, money](GachaType size) {
        const auto* row = data_GachaShopInfo::Find(size, category, money);
        if (me && row) me->OnGacha(*row);
    };
}

void PopupGachaShop::OnShowGachaLevelReward() { Screens::Open<PopupGachaLevelInfo>({curGachaCategory}); }

// ---- a summon

void PopupGachaShop::OnGacha(const data_GachaShopInfo& row) {
    // Asked again although the dialogs were opened behind the same test: time has passed since,
    // and the page may have closed or another draw begun.
    if (!_isOpen || IsBusy() || !ZO_PlayerData::CheckLoginTracket()) return;
    // The ritual has to start before Draw, which may answer inside the call. OnAnswer then ends
    // the ritual; started afterwards, it would run on for a draw that has already failed.
    _IEGachaResult = IEGachaResult();
    // The row is held by reference until the answer, and again for playing once more. It must be
    // one of the table's own rows, never a local copy.
    Summoning::Draw(
        row, [me = Ref<PopupGachaShop>(this), &row](const Summoning::Result& result) { OnAnswer(me, row, result); });
}

void PopupGachaShop::OnGachaAgain(const data_GachaShopInfo& row) {
    if (Summoning::CanPay(row))
        OnGacha(row);
    else
        PopupToast::Show({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_NotEnoughMoney"});
}

void PopupGachaShop::OnAnswer(PopupGachaShop* page, const data_GachaShopInfo& row, const Summoning::Result& result) {
    using enum GameplayEventType;
    // Raised for every answer, failed or late ones included, because the coins shown elsewhere do
    // not depend on this page.
    for (const auto event : {UpdateCoinDia, UpdateCoinMonsterGacha, UpdateCoinWeaponGacha, UpdateCoinPetDragonGacha})
        CanvasHub::RaiseGameplayEvent(event);
    // A closed page may still exist as an object; from here on it counts as gone.
    if (page && !page->_isOpen) page = nullptr;
    if (result.ids.empty()) {
        if (page) page->EndRitual();
        PopupToast::ShowAfterOthers({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_GachaFail"});
        return;
    }

    PopupGachaResult::PopupData cards{.gachaCategory = row.gachaCategory,
                                      .gachsMoneyType = row.moneyType,
                                      .rewardCoin = result.rewardCoin,
                                      .resultList = result.ids,
                                      .price = row.price};
    // Without a page there is nobody to draw again, so these cards go out with no
    // onPlayAgainCallback.
    if (!page) {
        ZO_BuffManager::UpdateBuffForMonster(ZO_BuffManager::Specs::Refresh);  // the page's closing came too early
        return Screens::AfterRun([cards] { PopupGachaResult::Show(cards); });
    }
    page->OnGachaOK(row, result);
    // Has to be set before the cards are copied into _showResult below, or the popup would come
    // without its way to play again.
    cards.onPlayAgainCallback = [me = Ref<PopupGachaShop>(page), &row] {
        if (me) me->OnGachaAgain(row);
    };
    // While the ritual runs, the cards wait for EndRitual. After it, as when the answer takes
    // longer than its 4.8 seconds, they are shown directly.
    if (page->_IEGachaResult.IsRunning() && !page->_showResult)
        page->_showResult = [cards] { PopupGachaResult::Show(cards); };
    else
        PopupGachaResult::Show(std::move(cards));
}

void PopupGachaShop::OnGachaOK(const data_GachaShopInfo& row, const Summoning::Result& result) {
    needUpdate = true;
    curWallets.Add(row);
    if (result.rewardedLevel != 0)
        curWallets.gachaLevelUp.push_back(Format("{0}_{1}", NameOf(row.gachaCategory), result.rewardedLevel));
    // The draw may have raised the summon level, and with it the chances on show.
    UpdateGachaInfo();
}

Routine PopupGachaShop::IEGachaResult() {
    constexpr float kRitual = 1.8f, kPatience = 3;
    // Comes before the scaling below, because MovePanels stops the tweens of the cards and sets
    // them back to 1.
    MovePanels(true, 0.3f);
    _goRitual->SetActive(true);
    _keeper->SetAnim(UISkeltonController::AniType::Action01);
    Tween::Scale(_rtCards->GetObject(), {1.25f, 1.25f}, kRitual).With(Ease::InCubic).Unscaled();
    co_await UnscaledSeconds(kRitual / 2);
    // Action01 plays without looping, so it is started again for the second half of 0.9 seconds.
    _keeper->SetAnim(UISkeltonController::AniType::Action01);
    co_await UnscaledSeconds(kRitual / 2);
    AudioManager::PlaySound(AudioManager::SoundName::UILootBox_BoxOpen);
    // After the 1.8 seconds of ritual the page waits at most 3 more for the answer, then gives the
    // panels back. The draw itself goes on, and its cards can still come through OnAnswer.
    for (const double until = Time::real + kPatience; !_showResult && Time::real < until;) co_await Frames(1);
    if (!_showResult) PopupInstanceToast::Show("Notice/str_SummonLater");
    EndRitual();
}

void PopupGachaShop::EndRitual() {
    _IEGachaResult.Stop();
    _goRitual->SetActive(false);
    MovePanels(false, 0.3f);
    // Emptied before the call, so the cards are shown once even if showing them leads back here.
    if (const auto show = std::exchange(_showResult, nullptr)) show();
}

// Each panel hangs in a frame of its own, so that its place at rest is 0, 0.
void PopupGachaShop::MovePanels(bool away, float seconds) {
    const std::pair<Rect*, Vec2> ways[] = {{_rtButtons, {0, -250}}, {_rtTop, {0, 280}}, {_rtTabs, {-400, 0}}};
    for (const auto& [panel, out] : ways) {
        // Input goes off at the start of the movement, so a panel on its way out takes no more
        // clicks.
        panel->GetObject().Get<CanvasGroup>().takesInput = !away;
        // A movement that is still under way would otherwise pull at the panel together with the
        // new one.
        Tween::Stop(panel->GetObject());
        if (seconds == 0)
            panel->SetAnchoredPosition({});
        else
            Tween::Anchored(*panel, away ? out : Vec2(), seconds).With(away ? Ease::InBack : Ease::OutQuad).Unscaled();
    }
    Tween::Stop(_rtCards->GetObject());
    _rtCards->GetObject().SetScale(1);
}
