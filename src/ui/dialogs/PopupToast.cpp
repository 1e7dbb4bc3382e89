/*
 * Fills a message box from PopupData, sizes it to its text and picture, and offers several ways to
 * bring it up. Show makes one request, which may be dropped; ShowAfterOthers repeats its request
 * until the box has been shown or its close callback has run. ShowAndReload builds on that and
 * reloads the game scene afterwards. Answers go through QuestionDialog, whose Ask is called in
 * OnShow.
 */
#include "ui/dialogs/PopupToast.h"

#include "engine/text/Localisation.h"
#include "foundation/app/GameController.h"
#include "foundation/app/SceneController.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "ui/Screens.h"
#include "ui/ZO_DialogManager.h"

constexpr float kTextWidth = 680, kLeastHeight = 140, kMostHeight = 510;  // more would leave the screen
constexpr float kAround = 190;                                            // the dialog's height beyond the text's

std::string PopupToast::PopupData::TitleMsg() const {
    if (!titleMsg.empty()) return titleMsg;
    const std::string words = ConstentsMsg();
    // Looks for the full-width mark too, which some languages use in place of the ASCII one.
    const bool hasMark = words.find('?') != words.npos || words.find("？") != words.npos;
    // An accept action alone makes no question: it takes a deny action or a question mark as well.
    // Even then only the plain notice title is exchanged; any other title alias stays.
    const bool isQuestion = onAcceptCallback && (onDenyCallback || hasMark);
    return Localisation::Translate(isQuestion && titleAlias == "Notice/str_Notify" ? "Notice/str_Question"
                                                                                   : titleAlias);
}
std::string PopupToast::PopupData::ConstentsMsg() const {
    return contentsMsg.empty() ? Localisation::Translate(contentsAlias) : contentsMsg;
}

void PopupToast::Show(PopupData data, DialogCallBackDelegate onClosed) {
    Screens::Open<PopupToast>(std::move(data), std::move(onClosed));
}

static Routine IEShowAfterOthers(Component& /*host*/, PopupToast::PopupData data, std::function<void()> onClosed) {
    // Shared with both callbacks, which may run after this loop has moved on.
    const auto isShown = std::make_shared<bool>(false);
    const auto wait = [] { return ZO_DialogManager::CanShow("PopupToast"); };
    while (!*isShown) {
        if (!wait()) co_await Until(wait);
        // Each try gets a copy of the data, as a dropped request would take the only one with it.
        ZO_DialogManager::Instance()->DoShowPopup(
            "PopupToast", data, [isShown](ZO_Dialog&) { *isShown = true; },
            [isShown, onClosed](ZO_Dialog&) {
                *isShown = true;  // also when it could not be: trying again would be in vain
                if (onClosed) onClosed();
            });
        co_await Frames(2);  // somebody else may have been quicker
    }
}

void PopupToast::ShowAfterOthers(PopupData data, std::function<void()> onClosed) {
    // Without a ZO_Coroutine instance the message is not shown and onClosed is not called.
    if (ZO_Coroutine* host = ZO_Coroutine::Instance()) IEShowAfterOthers(*host, std::move(data), std::move(onClosed));
}

void PopupToast::Withdraw(const std::string& contentsAlias) {
    ZO_DialogManager* dialogs = ZO_DialogManager::Instance();
    const auto* open = dialogs ? dynamic_cast<PopupToast*>(dialogs->GetController("PopupToast")) : nullptr;
    // Two keys may ask the same.
    if (open && open->_popupData.ConstentsMsg() == Localisation::Translate(contentsAlias))
        dialogs->DoHideMe("PopupToast");
}

// The reload hangs on the closing and not on a button, so it does not matter how the player closes
// the message.
void PopupToast::ShowAndReload(std::string contentsAlias) {
    ShowAfterOthers({.titleAlias = "Notice/str_Notify", .contentsAlias = std::move(contentsAlias)}, [] {
        // Any other scene ends with the story anyway, and a run that was paid for must not be cut short.
        if (SceneController::NowScene() == GameScenes::scGame)
            GameController::Instance().sceneController->RequestSceneChange(GameScenes::scGame, 0.1f);
    });
}

void PopupToast::OnShow() {
    Ask({.accept = _popupData.onAcceptCallback,
         .deny = _popupData.onDenyCallback,
         .close = _popupData.onCancelCallback});
    _popupTitle->SetTitleText(_popupData.TitleMsg());
    _textContents->text = _popupData.ConstentsMsg();
    const auto name = [](Button& button, const std::string& alias, const char* otherwise) {
        button.label->text = Localisation::Translate(alias.empty() ? otherwise : alias);
    };
    name(*_acceptButton, _popupData.firstButtonAlias, "Common/str_Confirm");
    name(*_denyButton, _popupData.secondButtonAlias, "Common/str_Cancel");
    // An empty action such as [] {} still counts as one and brings the second button.
    _denyButton->GetObject().SetActive(_popupData.onDenyCallback != nullptr);

    const bool hasPicture = !_popupData.picture.empty();
    _rtPicture->GetObject().SetActive(hasPicture);
    _imagePicture->sprite = _popupData.picture;
    const float needed = _textContents->Laid().HeightFor(kTextWidth) + 20;
    // A text 40 high needs 60 and is raised to 140, which makes the box 140 + 190 = 330. With a
    // picture 200 high the text keeps its 60, and the box becomes 60 + 190 + 180 = 430.
    const float text = std::clamp(needed, hasPicture ? 0 : kLeastHeight, kMostHeight);
    _textContents->GetObject().FindRect()->SetSize({kTextWidth, text});
    _rtContents->SetSize({_rtContents->Size().x, text + kAround + (hasPicture ? _rtPicture->Size().y - 20 : 0)});
}
