/*
 * Builds the second options tab and answers its buttons. Picking a language only remembers its
 * name and greys the button when nothing would change; the change itself goes through a question,
 * then the player's profile at the backend, and touches the device only after that has succeeded.
 * Several of the other buttons open web pages, some of them chosen by whether the game is played
 * in Korean.
 */
#include "settings/options/OptionEtc.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Utils.h"
#include "gamedata/ZO_GameData.h"
#include "records/GlobalStrings.h"
#include "records/tables/GameData.h"
#include "settings/consent/CMPManager.h"
#include "settings/support/WebLink.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/BusyGuard.h"

void OptionEtc::Init() {
    goTermsOfUse->SetActive(ZO_Utils::PlaysInKorean());
    goPrivacyPolicy->SetActive(ZO_Utils::PlaysInKorean());
    goGDPR->SetActive(CMPManager::IsEEA());
    // Neither switch gets a flag through Init here; a tap only tells why there are no notices.
    for (OptionSwitch* notices : {togglePushAlarm.Get(), toggleNightPushAlarm.Get()})
        notices->Refuse("Notice/str_NoPushHere");
    SetDropdownOptions();
}

void OptionEtc::SetDropdownOptions() {
    std::vector<std::string> names;
    int current = 0;
    for (const data_LanguageCodeInfo& row : Tables().languageCodeInfoList) {
        // names.size() is the position the row is about to take: if the second row matches,
        // current becomes 1. With no match the first row is picked.
        if (row.code == Localisation::LanguageCode()) current = int(names.size());
        names.push_back(row.nativeName);
    }
    dropdown->SetOptions(names);
    dropdown->Select(current);
    // An empty language table makes at() throw here.
    textDropdownLabel->text = names.at(current);
    OnLanguageSelect(current);
}

void OptionEtc::OnLanguageSelect(int index) {
    // The plates were made in table order, so a plate's index is also that of its row.
    selectedLanguageName = Tables().languageCodeInfoList.at(index).name;
    buttonChangeLangue->SetGrey(selectedLanguageName == Localisation::Language());
}

void OptionEtc::OnClickChangeLanguage() {
    // A missing row and the language already in use both end in the same hint.
    const data_LanguageCodeInfo* row = data_LanguageCodeInfo::FindByName(selectedLanguageName);
    if (!row || row->name == Localisation::Language()) {
        PopupInstanceToast::Show("Notice/str_ChooseLanguage");
        return;
    }
    // The callback keeps a pointer into the table, and DoChangeLanguage a reference, so the row
    // must stay in place until the backend has answered.
    PopupToast::Show({.titleAlias = "Notice/str_Notify",
                      .contentsAlias = "Notice/str_ChangeLanguage",
                      .onAcceptCallback = [row] { DoChangeLanguage(*row); }});
}

void OptionEtc::DoChangeLanguage(const data_LanguageCodeInfo& language) {
    const BusyGuard busy;
    ZO_PlayerData::SetProfileLanguage(language.backendCode, [busy, &language](bool success) {
        busy.Lower();
        if (!success) return GameController::OnDisconnected();
        GameController& game = GameController::Instance();
        // The language is set first, so that listeners to the event and the newly requested scene
        // find it in place.
        Localisation::SetLanguage(language.name);
        game.systemOption.Set(&SystemOption::selectedLanguage, language.name);
        game.SubscribeChatChannel(language.GetChannelId(ZO_PlayerData::channelType));
        CanvasHub::RaiseGameplayEvent(GameplayEventType::ChangeLanguage);
        game.sceneController->RequestSceneChange(GameScenes::scGame, 0.15f);
    });
}

void OptionEtc::OnClickGDPR() { CMPManager::ShowPrivacyOptions(true); }
void OptionEtc::OnClickTermsGameService() { WebLink::OpenTerms(); }
void OptionEtc::OnClickTermsPersonalData() { WebLink::OpenPrivacyPolicy(); }
void OptionEtc::OnClickWriteReview() { WebLink::Open(ZO_GameData::GameContents.link_Review_AOS); }

void OptionEtc::OnClickQnA() {
    const ZO_GameContents& contents = ZO_GameData::GameContents;
    WebLink::Open(ZO_Utils::PlaysInKorean() ? contents.link_QNA_KOR : contents.link_QNA_ENG);
}

void OptionEtc::OnClickGoCafe() {
    const ZO_GameContents& contents = ZO_GameData::GameContents;
    WebLink::Open(ZO_Utils::PlaysInKorean() ? contents.link_Cafe_KOR : contents.link_Cafe_ENG);
}

void OptionEtc::OnClickInquiry() {
    const ZO_GameContents& contents = ZO_GameData::GameContents;
    WebLink::Open(ZO_Utils::PlaysInKorean() ? contents.link_Inquiry_KOR : contents.link_Inquiry_ENG);
}

void OptionEtc::OnClickCoupon() {
    PopupToast::Show({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_NoticeCoupon"});
}
