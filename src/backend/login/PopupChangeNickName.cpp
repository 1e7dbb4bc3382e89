/*
 * Lets the player type a name, checks it on the device and sends it to the backend only after a
 * confirmation. A click runs CheckNickName, and its State goes to OnPopupToast, which either says
 * why not or asks; a yes leads to SendName, and the backend's answer to DoChangeNickName. New
 * players and later changes share this path but differ in layout, price and backend call. OnShow
 * loads the filter list first, because CheckNickName reads it.
 */
#include "backend/login/PopupChangeNickName.h"

#include "backend/BackendAuthentication.h"
#include "backend/BackendLine.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/data/SaveData.h"
#include "engine/drawing/Text.h"
#include "engine/text/Localisation.h"
#include "engine/text/Utf8.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "records/PlayerName.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"
#include "records/tables/Interface.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"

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
    // The list is built anew at each showing, so words from an earlier one don't pile up.
    _filterList.clear();
    for (data_filterInfo& row : rows) _filterList.push_back(std::move(row.id));
}

// Tries the letter in a picture of its own; tags are off so that it is taken as plain text.
static bool IsDrawn(const std::string& letter) {
    TextPicture picture;
    picture.Set(letter, {.tags = false});
    return picture.MissingLetter() == 0;
}

// Writes the cleaned name back into the field, so the later check sees that and not the raw input.
// A refused letter is quoted in the message only if it can be drawn; otherwise the player gets the
// general text.
void PopupChangeNickName::OnInputChanged(std::string text) {
    const auto [name, refused] = PlayerName::Clean(text);
    _inputFieldNickName->SetText(name);
    if (refused == " ")
        PopupInstanceToast::Show("Popup/str_ChangeNickNameBlank");
    else if (!refused.empty())
        PopupInstanceToast::Show({.msg = IsDrawn(refused)
                                             ? Localisation::Translate("Popup/str_ChangeNickNameLetter", refused)
                                             : Localisation::Translate("Popup/str_ChangeNickNameShortName")});
}

// Who chooses another one while the line is dead would pay for both.
void PopupChangeNickName::OnClickChangeNickName() {
    if (BackendLine::IsUnderWay(ZO_CloudScript::kNewName)) return PopupInstanceToast::Show("Label/str_Wait");
    OnPopupToast(CheckNickName());
}

// The first rule that fails decides, so the order sets which reason the player sees. OtherSame
// never comes from here: only the backend knows about other players' names.
PopupChangeNickName::State PopupChangeNickName::CheckNickName() const {
    const std::string& name = _inputFieldNickName->text;
    // Counted in letters, not bytes, since one letter can take several bytes in UTF-8.
    const int length = CountLetters(name);
    if (length < ZO_Constants::NICKNAME_CHARACTER_LENGTH_MIN || length > ZO_Constants::NICKNAME_CHARACTER_LENGTH_MAX)
        return State::ShortName;
    if (name == ZO_PlayerData::displayName) return State::Same;
    // A word is refused anywhere in the name: "ann" would refuse "Joanna". Empty words are skipped
    // because find("") succeeds on every name and would refuse them all.
    const auto isInside = [&](const std::string& word) { return !word.empty() && name.find(word) != name.npos; };
    if (std::ranges::any_of(_filterList, isInside) || PlayerName::SoundsOfficial(name)) return State::Filter;
    // A new player leaves before the diamonds are looked at, so the first name can't fail on the
    // price.
    if (IsNewUser()) return State::DoneNewUser;
    const double diamonds = BackendLine::FreeToSpend(ItemType::Diamond);
    // Having exactly the price is enough: at a price of 100, 100 diamonds give DoneDia and 99 give
    // ShortDia.
    return diamonds >= Tables().constData.CHANGE_NICKNAME_PRICE ? State::DoneDia : State::ShortDia;
}

void PopupChangeNickName::OnPopupToast(State state) {
    const auto refuse = [](const char* why) {
        PopupToast::ShowAfterOthers({.titleAlias = "Popup/str_ChangeNickNameFail", .contentsAlias = why});
    };
    // Nothing is sent until the player accepts. Denying does nothing here, so this dialog stays as
    // it is, with the typed name.
    const auto confirm = [&](std::string question) {
        PopupToast::Show({.titleAlias = "Popup/str_ChangeNickNameOk",
                          .contentsMsg = std::move(question),
                          .onAcceptCallback = [this] { SendName(); },
                          .onDenyCallback = [] {},
                          .picture = "Symbol_Hunter"});
    };
    const int price = int(Tables().constData.CHANGE_NICKNAME_PRICE);
    switch (state) {
        case State::DoneDia:  // the question covers what was typed
            return confirm(_inputFieldNickName->text + "\n" +
                           Localisation::Translate("Popup/str_ChangeNickNameDoneDia", price));
        case State::DoneNewUser:
            return confirm(
                Localisation::Translate("Popup/str_ChangeNickNameDoneNewUser", _inputFieldNickName->text, price));
        case State::ShortDia: return refuse("Popup/str_ChangeNickNameShortDia");
        case State::Filter: return refuse("Popup/str_ChangeNickNameFilter");
        case State::ShortName: return refuse("Popup/str_ChangeNickNameShortName");
        case State::Same: return refuse("Popup/str_ChangeNickNameSame");
        case State::OtherSame: return refuse("Popup/str_ChangeNickNameOtherSame");
        case State::None: break;
    }
}

void PopupChangeNickName::SendName() {
    const std::string& name = _inputFieldNickName->text;
    // The answer may arrive after the dialog is gone, so it holds a Ref and tests it instead of
    // using a bare this.
    const auto answered = [me = Ref<PopupChangeNickName>(this)](int errorCode) {
        if (me) me->DoChangeNickName(errorCode);
    };
    if (!IsNewUser())
        return ZO_CloudScript::ChangeNickName(name, [answered](int errorCode) {
            // Done outside answered, so the profile is updated even if the dialog has been closed
            // meanwhile.
            if (!errorCode) GameController::Instance().UpdateUserProfile();
            answered(errorCode);
        });
    CanvasHub::RaiseGameplayEvent(GameplayEventType::EnterNetworkBusy);
    BackendAuthentication::UpdateDisplayName(name, [answered](int errorCode) {
        // Pairs with EnterNetworkBusy above. It comes before the answer is handled and whatever
        // the error code, so a failure or a closed dialog can't leave the game busy.
        CanvasHub::RaiseGameplayEvent(GameplayEventType::LeaveNetworkBusy);
        answered(errorCode);
    });
}

void PopupChangeNickName::DoChangeNickName(int errorCode) {
    // The name is only taken when the backend says so; it may as well not have been reached.
    if (errorCode == BackendError::kNameTaken) return OnPopupToast(State::OtherSame);
    // On an error the dialog stays open and the callback isn't run, so the player can try again.
    if (errorCode)
        return PopupToast::ShowAfterOthers(
            {.titleAlias = "Popup/str_ChangeNickNameFail", .contentsAlias = "Notice/str_NameFail"});
    if (_popupData.callback) _popupData.callback();
    Close();
}

void PopupChangeNickName::OnClickCancel() {
    // Keeps a new player here even if a close event arrives despite the hidden button.
    if (!IsNewUser()) Close();
}
