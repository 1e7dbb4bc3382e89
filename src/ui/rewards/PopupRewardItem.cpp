/*
 * Lays out and runs the reward popup for a gift, a victory or a defeat. OnSet stores the data,
 * picks the look and sizes the dialog; OnShow then adds sound, buttons, effects and the countdown.
 * Every way of answering passes through _isAnswered, so the first one wins and later ones return
 * at once.
 */
#include "ui/rewards/PopupRewardItem.h"

#include "engine/platform/Random.h"
#include "engine/routines/Tween.h"
#include "engine/text/Localisation.h"
#include "settings/AudioManager.h"
#include "ui/Screens.h"

namespace {

constexpr float kRewardDialogFrame = 188;  // its height besides the list
constexpr float kRewardListTop = 4;

// The look of one occasion: the sprites of crest and band, then hex colours for the ground, the
// light and the item names.
struct RewardOccasion {
    const char *crest, *band;
    uint32_t ground, light, names;
};
constexpr RewardOccasion kRewardOfGift{"crest_gift", "Title_Decoration_Gold", 0x553a9e, 0xc58cf5, 0xfff6df};
constexpr RewardOccasion kRewardOfVictory{"crest_victory", "Title_Decoration_Gold", 0x2b58a8, 0x7fd0ff, 0xfff6df};
constexpr RewardOccasion kRewardOfDefeat{"crest_defeat", "Title_Decoration_Coral", 0xfcedcd, 0xfcedcd, 0x2b2142};

std::string RewardButtonLabel(const std::string& key) { return key.empty() ? "" : Localisation::Translate(key); }

}  // namespace

void PopupRewardItem::Show(PopupData data) { Screens::Open<PopupRewardItem>(std::move(data)); }

void PopupRewardItem::OnSet(const std::any& data) {
    Keep(data, _popupData);
    // Takes answers again, since the last answer or OnHide has left this true.
    _isAnswered = false;
    _goShine->SetActive(!_popupData.needFailMessage);
    _effectBigbang->SetActive(false);
    for (Object* fireWork : _fireWorks) fireWork->SetActive(false);

    ShowOccasion();
    ShowRewards();
}

// At once, or the dialog would open with the rewards that it showed last.
void PopupRewardItem::ShowRewards() {
    // Only a defeat without rewards counts as empty. A gift with an empty list keeps the list and
    // shows no advice.
    const bool isLost = _popupData.needFailMessage, isEmpty = isLost && _popupData.rewardList.empty();
    _goFailMessage->GetObject().SetActive(isLost);
    _goAdvice->GetObject().SetActive(isEmpty);
    _rewardItemList->GetObject().SetActive(!isEmpty);
    _rewardItemList->Build(_popupData.rewardList);

    Rect& list = *_rewardItemList->GetObject().FindRect();
    const float head = isLost ? _goFailMessage->Size().y : 0;
    list.SetAnchoredPosition({0, -kRewardListTop - head});
    // The advice counts its offset twice, for a margin above and below. The list's height is set
    // by Build, so it can be read only after that call.
    const float below = isEmpty ? _goAdvice->Size().y + 2 * _goAdvice->AnchoredPosition().y : list.Size().y;
    // A defeat with a message 60 high and a list 150 high gives 188 + 60 + 150 = 398.
    _rtContents->SetSize({_rtContents->Size().x, kRewardDialogFrame + head + below});
    PlaceCrest();
}

void PopupRewardItem::ShowOccasion() {
    const bool isLost = _popupData.needFailMessage;
    // Fireworks mark a victory, but a fail message outranks them. Any other event, or none, gives
    // the look of a gift.
    const bool isWon = !isLost && _popupData.isShowEvent && _popupData.showEvent == ShowEvent::FireWork;
    const RewardOccasion& look = isLost ? kRewardOfDefeat : isWon ? kRewardOfVictory : kRewardOfGift;
    _imageCrest->sprite = look.crest;
    _popupTitle->_rtTitleDeco->GetObject().Get<Image>().sprite = look.band;
    _imageGround->colour = Colour::Hex(look.ground);
    _imageLight->colour = Colour::Hex(look.light);
    _rewardItemList->nameColour = Colour::Hex(look.names);
    _goVictory->SetActive(isWon);
}

void PopupRewardItem::PlaceCrest() {
    Object& crest = _crest->GetObject();
    // Puts the crest half the contents' height above their position, so their size must be set
    // first: with a height of 398 it sits 199 higher.
    _crest->SetAnchoredPosition(_rtContents->AnchoredPosition() + Vec2{0, _rtContents->Size().y / 2});
    // A tween left from an earlier opening would work against the new scale.
    Tween::Stop(crest);
    crest.SetScale(0.001f);
    Tween::Scale(crest, {1, 1}, 0.35f).With(Ease::OutBack).Unscaled().After(0.2f);
}

void PopupRewardItem::OnShow() {
    const PopupData& data = _popupData;
    AudioManager::PlaySound(AudioManager::SoundName::UIGetItem);
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
    _popupTitle->SetTitleText(data.strTitle.empty() ? Localisation::Translate("Label/str_Rewards") : data.strTitle);
    ShowButtons();
    if (data.needFailMessage) _fallen->ShowDefeated();

    if (data.isShowEvent) DoShowEvent();
    IECloseTime(data.showTime == 0 ? DEFAULT_WAITTIME : data.showTime);
}

void PopupRewardItem::ShowButtons() {
    const PopupData& data = _popupData;
    _buttonConfirm->label->text = RewardButtonLabel(data.firstButtonTitle);
    _buttonSecond->label->text = RewardButtonLabel(data.secondButtonTitle);
    _buttonSecond->GetObject().SetActive(data.secondOption);
    const data_ItemType* price = data_ItemType::Find(data.secondCosts);
    // Set even when there is no price, so that nothing stays from an earlier opening: costs become
    // null, the sprite empty and the icon hidden.
    _buttonSecond->costs = price;
    _buttonSecond->icon->sprite = price ? price->res : std::string();
    _buttonSecond->icon->GetObject().SetActive(price);

    // Without the second option its wish is ignored, and confirm is the wanted button. The wanted
    // one is coral only for a second button after a defeat, and leaf otherwise.
    const bool goesOn = data.secondOption && data.isSecondWanted;
    Object& wanted = (goesOn ? _buttonSecond : _buttonConfirm)->GetObject();
    Object& other = (goesOn ? _buttonConfirm : _buttonSecond)->GetObject();
    wanted.Get<Image>().sprite = goesOn && data.needFailMessage ? "button_coral" : "button_leaf";
    other.Get<Image>().sprite = "button_sky";
    // The last sibling stands on the right.
    wanted.MoveToLast();
}

void PopupRewardItem::DoShowEvent() {
    if (_popupData.showEvent == ShowEvent::FireWork) IEShootFireWork();
    if (_popupData.showEvent == ShowEvent::Bigbang) _effectBigbang->SetActive(true);
}

Routine PopupRewardItem::IEShootFireWork() {
    static Random looks;  // the game's own random numbers stay as they are
    // Each firework starts 0.3 to 0.4 seconds after the one before, at a random spot up to 50 to
    // either side and 100 up or down.
    for (size_t i = 0; i < _fireWorks.size(); ++i) {
        _fireWorks[i]->FindRect()->SetAnchoredPosition({looks.Float(-50, 50), looks.Float(-100, 100)});
        _fireWorks[i]->SetActive(true);
        co_await Seconds(0.2f + looks.Float(0.1f, 0.2f));
    }
}

// Counts down in steps of one second: a wait of 5 passes 5, 4, 3, 2 and 1 to the message, then
// cancels for the player.
Routine PopupRewardItem::IECloseTime(float waitTime) {
    std::string message = _popupData.timeMessage;
    if (message.empty()) message = _popupData.secondOption ? "Notice/str_GoBackStage" : "Notice/str_CloseRewardItem";
    for (; waitTime > 0; --waitTime) {
        _textTime->text = Localisation::Translate(message, waitTime);
        co_await Seconds(1);
    }
    // An answer during the countdown has already run its action, so nothing is left to do.
    if (_isAnswered) co_return;
    // Copied first, because OnClickCancel empties _popupData. It runs after onCloseAction.
    const auto onLapse = _popupData.onLapse;
    OnClickCancel();
    if (onLapse) onLapse();
}

void PopupRewardItem::OnClickCancel() {
    // The exchange returns the old value: the first call sees false and goes on, a second sees
    // true and leaves.
    if (std::exchange(_isAnswered, true)) return;
    // The action is taken out before the data is emptied, and runs once Close has been called.
    const auto action = std::exchange(_popupData, {}).onCloseAction;
    Close();
    if (action) action();
}

void PopupRewardItem::OnClickSecondOption() {
    if (std::exchange(_isAnswered, true)) return;
    // Listed() is already empty when the action runs, so the action must carry what it needs.
    if (const auto action = std::exchange(_popupData, {}).onSecondAction) action();
    Close();
}
