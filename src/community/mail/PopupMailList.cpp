/*
 * Runs the mailbox page on top of the mail controller. OnShow has the controller take its list
 * from the player's mailbox, and Build shows what is unread in it. Reading one mail or all of them
 * ends in ShowRewardItem, which has the staged rewards paid, shows them and builds the page again.
 * ShowPopupPresentBox is apart from this: it announces new presents without reading them.
 */
#include "community/mail/PopupMailList.h"

#include "backend/ZO_PlayerData.h"
#include "community/mail/MailListItem.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ServerClock.h"
#include "settings/AudioManager.h"
#include "settings/SystemOption.h"
#include "ui/Screens.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/rewards/PopupNewPresent.h"

namespace {

const GiftPlace kMailbox(
    GiftPlace::Mailbox, "PopupMailList",
    [](bool isOpen) {
        // The controller's list is filled when the page is shown, so while the page is closed the
        // player's mailbox is asked instead.
        return !(isOpen ? ZO_GamePlay::mailController.Unread() : ZO_PlayerData::mailBox.mailList).empty();
    },
    PopupMailList::Open);

}  // namespace

void PopupMailList::Open() {
    Screens::Open<PopupMailList>({}, [](PopupMailList& closed) {
        using enum GameplayEventType;
        // Without a reading nothing has changed, so no time is saved and no event raised.
        if (!closed.needUpdate) return;
        SystemOption::SaveTime("MailBox", ServerClock::Now());
        for (const GameplayEventType news : {UpdateCoinDia, UpdateCoinGold, CheckNoticeMail, CheckNoticeInventory})
            CanvasHub::RaiseGameplayEvent(news);
    });
}

void PopupMailList::OnShow() {
    _pageTitle->AddCloseEvent([this] { Close(); });
    ZO_GamePlay::mailController.Init();
    Build();
}

void PopupMailList::Build() {
    const std::vector<ZO_MailData> mails = ZO_GamePlay::mailController.Unread();
    std::vector<int> numbers;
    for (const ZO_MailData& mail : mails) numbers.push_back(mail.seq);
    // The function for the cells holds its own copy of the mails, so it doesn't depend on the
    // controller's list, which shrinks with each reading. The numbers come from the same copy, so
    // FindFirst has a mail to find for each of them.
    _mailList->Show<MailListItem>(
        numbers, [mails](MailListItem& item, int seq) { item.UpdateData(*FindFirst(mails, &ZO_MailData::seq, seq)); });
    CheckReadAll();
}

void PopupMailList::CheckReadAll() {
    const std::vector<ZO_MailData>& mails = ZO_GamePlay::mailController.Unread();
    _buttonReadAll->SetGrey(mails.empty());
    _imageMailbox->sprite = mails.empty() ? "mailbox_empty" : "mailbox_full";
    _textCourier->text = mails.empty() ? Localisation::Translate("Mail/str_CourierEmpty")
                                       : Localisation::Translate("Mail/str_CourierCount", mails.size());
}

void PopupMailList::DoReadMail(int mailSeq) { ShowRewardItem(ZO_GamePlay::mailController.DoReadMail(mailSeq)); }

void PopupMailList::OnClickReadAll() {
    if (ZO_GamePlay::mailController.Unread().empty()) return PopupInstanceToast::Show("Mail/str_CourierEmpty");
    ShowRewardItem(ZO_GamePlay::mailController.ReadAll());
}

void PopupMailList::ShowRewardItem(const Granted& staged) {
    // A refused reading has staged nothing, and the page stays as it is.
    if (!staged) return;
    needUpdate = true;
    ZO_GamePlay::mailController.UpdateData();  // at once: a mail may expire before the page is closed
    AudioManager::PlaySound(AudioManager::SoundName::UIGetItem);
    GiftPlace::ShowReward({.strTitle = Localisation::Translate("Popup/str_RewardMailBox"), .rewardList = *staged});
    Build();
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinGold);
}

// ---- new presents

// Those that come while it is open wait for the next time.
void PopupMailList::ShowPopupPresentBox() {
    Screens::AfterRun([] {
        std::vector<data_MailInfo>& presents = ZO_GamePlay::mailController.newPresents;
        // The exchange empties the list as the popup takes it, so each present is announced once.
        // If the popup can't be shown now, the presents stay in the list for a later call.
        if (!presents.empty() && ZO_DialogManager::CanShow("PopupNewPresent"))
            PopupNewPresent::Open({std::exchange(presents, {})});
    });
}
