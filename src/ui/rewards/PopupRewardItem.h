#pragma once
#include "engine/routines/Routine.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/rewards/RewardItemList.h"
#include "ui/widgets/UITovik.h"

// Shows what has been given, and closes by itself after a few seconds. It gives nothing.
//
//     PopupRewardItem::Show({.rewardList = {{ItemType::Diamond, 0, 200}}});
//
// An opening runs one of its two actions at most, and none when a scene change closes it.
class PopupRewardItem : public ZO_Dialog {
    COMPONENT(PopupRewardItem, ZO_Dialog)

public:
    INNER_ENUM(ShowEvent, None, FireWork, Bigbang)
    static constexpr float DEFAULT_WAITTIME = 5;

    struct PopupData {
        std::string strTitle;  // shown as it is; empty: "Rewards"
        bool isShowEvent = true;
        ShowEvent showEvent = ShowEvent::Bigbang;
        std::vector<data_RewardInfo> rewardList;
        float showTime = 0;                   // seconds; 0: the usual five
        std::function<void()> onCloseAction;  // after confirm, close, the back key or the countdown have closed it
        std::function<void()> onLapse;        // then, if it was the countdown: the player has chosen nothing
        std::string firstButtonTitle = "Common/str_Confirm";
        bool secondOption = false;
        std::string secondButtonTitle;
        std::function<void()> onSecondAction;  // before it closes
        bool isSecondWanted = false;           // it fights on: it stands on the right, in the stronger colour
        // It pays one of these at once, shows so, and takes no tap or key that was meant for the fight.
        ItemType secondCosts = ItemType::None;
        std::string timeMessage;  // key with {0} for the seconds; empty: "closes in", with two buttons "back in"
        bool needFailMessage = false;
    };
    static void Show(PopupData data);
    const std::vector<data_RewardInfo>& Listed() const { return _popupData.rewardList; }

    Part<PopupTitle> _popupTitle;
    Part<Rect> _rtContents;
    Part<RewardItemList> _rewardItemList;
    Part<Button> _buttonConfirm, _buttonSecond;
    Part<Text> _textTime;
    Part<Object> _goShine, _effectBigbang;
    std::vector<Part<Object>> _fireWorks;
    Part<Rect> _goFailMessage;  // above the list, after a defeat
    Part<UITovik> _fallen;
    Part<Rect> _goAdvice;  // in the place of the list, when the defeat gave nothing
    Part<Rect> _crest;     // rises behind the band: a gift, a victory or a defeat
    Part<Image> _imageCrest, _imageGround, _imageLight;
    Part<Object> _goVictory;
    FIELDS(_popupTitle, _rtContents, _rewardItemList, _buttonConfirm, _buttonSecond, _textTime, _goShine,
           _effectBigbang, _fireWorks, _goFailMessage, _fallen, _goAdvice, _crest, _imageCrest, _imageGround,
           _imageLight, _goVictory)
    HANDLERS(OnClickCancel, OnClickSecondOption)

    void OnClickCancel();
    void OnClickSecondOption();

    void OnSet(const std::any& data) override;
    void OnShow() override;
    void DoHide() override { OnClickCancel(); }
    void OnHide() override { _isAnswered = true; }

private:
    void ShowOccasion();
    void ShowRewards();
    void PlaceCrest();
    void ShowButtons();
    void DoShowEvent();
    Routine IEShootFireWork();
    Routine IECloseTime(float waitTime);

    PopupData _popupData;
    bool _isAnswered = false;  // a closing dialog lives for two more frames
};
