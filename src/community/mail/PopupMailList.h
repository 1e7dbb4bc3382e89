/*
 * Declares the mailbox page, which lists the unread mails and lets the player read them singly or
 * together. The mails themselves stay with the mail controller; the page only remembers whether
 * one was read.
 */
#pragma once
#include "community/mail/ZO_MailController.h"
#include "engine/widgets/Button.h"
#include "records/tables/Mails.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/rewards/GiftPlace.h"
#include "ui/widgets/CellList.h"

// The mailbox.
class PopupMailList : public ZO_Dialog, public IGiftPage {
    COMPONENT(PopupMailList, ZO_Dialog)

public:
    static void Open();

    bool needUpdate = false;  // a mail has been read

    Part<PageTitle> _pageTitle;
    Part<CellList> _mailList;
    Part<Button> _buttonReadAll;
    Part<Text> _textCourier;
    Part<Image> _imageMailbox;
    FIELDS(_pageTitle, _mailList, _buttonReadAll, _textCourier, _imageMailbox)
    HANDLERS(DoReadMail, OnClickReadAll)

    static void ShowPopupPresentBox();  // nothing happens without new presents

    // Cleared for each opening, so that closing the page reports only what was read since.
    void OnEnableFS() override { needUpdate = false; }
    void OnShow() override;
    void TakeGift() override { OnClickReadAll(); }

private:
    void Build();
    void CheckReadAll();
    void DoReadMail(int mailSeq);
    void OnClickReadAll();
    void ShowRewardItem(const Granted& staged);
};
