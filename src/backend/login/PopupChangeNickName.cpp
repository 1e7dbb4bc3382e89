#include "backend/login/PopupChangeNickName.h"

#include <hb.h>

#include "backend/BackendAuthentication.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/data/SaveData.h"
#include "engine/drawing/Letters.h"
#include "engine/text/Localisation.h"
#include "engine/text/Utf8.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"
#include "records/tables/Interface.h"
#include "ui/dialogs/PopupToast.h"

namespace {

std::vector<Letter> LettersOf(std::string_view text) {
    std::vector<Letter> letters;
    std::vector<Colour> colours;
    ReadLetters(text, false, letters, colours);
    return letters;
}

bool BelongsInNames(char32_t letter) {
    switch (hb_unicode_general_category(hb_unicode_funcs_get_default(), letter)) {
        case HB_UNICODE_GENERAL_CATEGORY_UPPERCASE_LETTER:
        case HB_UNICODE_GENERAL_CATEGORY_LOWERCASE_LETTER:
        case HB_UNICODE_GENERAL_CATEGORY_TITLECASE_LETTER:
        case HB_UNICODE_GENERAL_CATEGORY_MODIFIER_LETTER:
        case HB_UNICODE_GENERAL_CATEGORY_OTHER_LETTER:
        case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
        case HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK:
        case HB_UNICODE_GENERAL_CATEGORY_DECIMAL_NUMBER:
        case HB_UNICODE_GENERAL_CATEGORY_CONNECT_PUNCTUATION: return true;
        default: return false;
    }
}

}  // namespace

std::string PopupChangeNickName::WithoutSigns(std::string_view text) {
    std::string out;
    const std::vector<Letter> letters = LettersOf(text);
    for (size_t i = 0; i < letters.size(); ++i) {
        const size_t end = i + 1 < letters.size() ? letters[i + 1].byte : text.size();
        if (BelongsInNames(letters[i].code)) out += text.substr(letters[i].byte, end - letters[i].byte);
    }
    return out;
}

void PopupChangeNickName::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
    _popupTitle->SetCloseButton(!IsNewUser());
    _popupTitle->SetTitleText(
        Localisation::Translate(IsNewUser() ? "Popup/str_OptionNickNameNewUser" : "Popup/str_OptionNickName"));
    _goTint->SetActive(!IsNewUser());
    _rtContents->SetAnchoredPosition({0, IsNewUser() ? -96.f : -8.f});  // the game's name stays in sight
    _goStart->SetActive(IsNewUser());
    _goPrice->SetActive(!IsNewUser());
    _goPrice->Get<Button>().label->text = Number(Tables().constData.CHANGE_NICKNAME_PRICE, "N0");
    GetFilter();
    _inputFieldNickName->SetText("");
    _inputFieldNickName->Open();
}

// Without the file, every word is allowed.
void PopupChangeNickName::GetFilter() {
    std::string json;
    std::vector<data_filterInfo> rows;
    SaveData::LoadBuiltIn("ES/Filter.bytes", "TAG_FILTER", json);
    FromJson(json, rows);
    _filterList.clear();
    for (data_filterInfo& row : rows) _filterList.push_back(std::move(row.id));
}

void PopupChangeNickName::OnInputChanged(std::string text) { _inputFieldNickName->SetText(WithoutSigns(text)); }
void PopupChangeNickName::OnClickChangeNickName() { OnPopupToast(CheckNickName()); }

PopupChangeNickName::State PopupChangeNickName::CheckNickName() const {
    const std::string& name = _inputFieldNickName->text;
    const int length = CountLetters(name);
    if (length < ZO_Constants::NICKNAME_CHARACTER_LENGTH_MIN || length > ZO_Constants::NICKNAME_CHARACTER_LENGTH_MAX)
        return State::ShortName;
    if (name == ZO_PlayerData::displayName) return State::Same;
    const auto isInside = [&](const std::string& word) { return !word.empty() && name.find(word) != name.npos; };
    if (std::ranges::any_of(_filterList, isInside)) return State::Filter;
    if (IsNewUser()) return State::DoneNewUser;
    return Purse::Owned(ItemType::Diamond) >= Tables().constData.CHANGE_NICKNAME_PRICE ? State::DoneDia
                                                                                       : State::ShortDia;
}

void PopupChangeNickName::OnPopupToast(State state) {
    const auto writeOn = [field = Ref<InputField>(_inputFieldNickName.Get())] {
        if (field && field->IsRunning()) field->Open();
    };
    const auto refuse = [&](const char* why) {
        _inputFieldNickName->Close();
        PopupToast::ShowAfterOthers({.titleAlias = "Popup/str_ChangeNickNameFail", .contentsAlias = why}, writeOn);
    };
    const auto confirm = [&](std::string question) {
        PopupToast::Show({.titleAlias = "Popup/str_ChangeNickNameOk",
                          .contentsMsg = std::move(question),
                          .onAcceptCallback = [this] { SendName(); },
                          .onDenyCallback = [] {},
                          .picture = "Symbol_Hunter"},
                         [writeOn](ZO_Dialog&) { writeOn(); });
    };
    switch (state) {
        case State::DoneDia:
            return confirm(Localisation::Translate("Popup/str_ChangeNickNameDoneDia",
                                                   int(Tables().constData.CHANGE_NICKNAME_PRICE)));
        case State::DoneNewUser:
            return confirm(Localisation::Translate("Popup/str_ChangeNickNameDoneNewUser", _inputFieldNickName->text));
        case State::ShortDia: return refuse("Popup/str_ChangeNickNameShortDia");
        case State::Filter: return refuse("Popup/str_ChangeNickNameFilter");
        case State::ShortName: return refuse("Popup/str_ChangeNickNameShortName");
        case State::Same: return refuse("Popup/str_ChangeNickNameSame");
        case State::OtherSame: return refuse("Popup/str_ChangeNickNameOtherSame");
        case State::None: break;
    }
}

void PopupChangeNickName::SendName() {
    CanvasHub::RaiseGameplayEvent(GameplayEventType::EnterNetworkBusy);
    BackendAuthentication::UpdateDisplayName(_inputFieldNickName->text,
                                             [me = Ref<PopupChangeNickName>(this)](int errorCode) {
                                                 CanvasHub::RaiseGameplayEvent(GameplayEventType::LeaveNetworkBusy);
                                                 if (me) me->DoChangeNickName(errorCode);
                                             });
}

void PopupChangeNickName::DoChangeNickName(int errorCode) {
    // The name is only taken when the backend says so; it may as well not have been reached.
    if (errorCode == BackendError::kNameTaken) return OnPopupToast(State::OtherSame);
    if (errorCode)
        return PopupToast::ShowAfterOthers(
            {.titleAlias = "Popup/str_ChangeNickNameFail", .contentsAlias = "Notice/str_NameFail"});

    if (_popupData.callback) _popupData.callback();
    if (!IsNewUser()) {
        Purse::Spend(ItemType::Diamond, Tables().constData.CHANGE_NICKNAME_PRICE);
        ZO_CloudScript::UpdateWT([](bool success) {
            if (!success) return;
            CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
            CanvasHub::RaiseGameplayEvent(GameplayEventType::ChangeDisplayName);
            ZO_GamePlay::UpdateUserProfile();
        });
    }
    Close();
}

void PopupChangeNickName::OnClickCancel() {
    if (!IsNewUser()) Close();
}
