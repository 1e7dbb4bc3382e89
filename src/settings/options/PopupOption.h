#pragma once
#include "settings/options/OptionAccount.h"
#include "settings/options/OptionEtc.h"
#include "settings/options/OptionGameSetting.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/UITovik.h"

// The options page, with a component for each of its three tabs. Choices are kept as they are made; the fight behind
// the page learns of them when it closes.
class PopupOption : public ZO_Dialog {
    COMPONENT(PopupOption, ZO_Dialog)

public:
    static void Open();

    Part<PageTitle> pageTitle;
    Part<Toggle> toggleGameSetting, toggleEtc, toggleAccount;
    Part<OptionGameSetting> optionGameSetting;
    Part<OptionEtc> optionEtc;
    Part<OptionAccount> optionAccount;
    Part<UITovik> hunter;
    FIELDS(pageTitle, toggleGameSetting, toggleEtc, toggleAccount, optionGameSetting, optionEtc, optionAccount, hunter)
    HANDLERS(OnToggleTab, OnClickCafe)

    void OnSet(const std::any&) override;
    void OnHide() override;

private:
    void OnToggleTab();
    void OnClickCafe() { optionEtc->OnClickGoCafe(); }
    void OnClickCancel();
    void OnNeedUpdate() { needUpdate = true; }
    void TellTheFight() const;

    bool needUpdate = false;
};
