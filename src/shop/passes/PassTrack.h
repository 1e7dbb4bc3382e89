#pragma once
#include "backend/RewardList.h"
#include "engine/widgets/ProgressBar.h"
#include "records/tables/Shop.h"
#include "ui/widgets/CellList.h"
#include "ui/widgets/PriceButton.h"
#include "ui/widgets/RewardCell.h"

// A step of a pass as it is shown.
struct PassTier {
    struct Prize {
        data_RewardInfo reward;
        bool isReceived = false;
    };
    std::string label;
    Prize gold, free;
    bool isReached = false;
    float part = 0;  // of the way to the next step
};

// The board of a battle pass or of the attendance pass: gold rewards above a rail that fills, free ones below it, and
// the buttons that buy and collect. It only shows; its page decides what a tap does.
class PassTrack : public Component {
    COMPONENT(PassTrack, Component)

public:
    struct Pass {
        std::string title, progress, goldPicture, freePicture;
        const data_ShopProductInfo* goldPass = nullptr;
        bool hasGoldPass = false;
        std::vector<PassTier> tiers;
    };

    Event<> buy, receiveAll;
    Event<int> goldTapped, freeTapped;  // with the step's place
    Part<CellList> _list;
    Part<Text> _textTitle, _textProgress;
    Part<Image> _imageLarge, _imageGold, _imageFree;
    Part<Object> _goOwned;
    Part<PriceButton> _buttonGoldPass;
    Part<Button> _buttonReceiveAll;
    FIELDS(buy, receiveAll, goldTapped, freeTapped, _list, _textTitle, _textProgress, _imageLarge, _imageGold,
           _imageFree, _goOwned, _buttonGoldPass, _buttonReceiveAll)
    HANDLERS(OnClickBuy, OnClickReceiveAll)

    void Build(Pass pass);       // the rail stays where it is
    void DoJump(float seconds);  // to the first free reward that is not taken
    bool CanReceiveAny() const;
    static std::string RewardTitle(std::string_view passAlias);  // of the dialog that shows what has been claimed
    void SetProgress(std::string text) { _textProgress->text = std::move(text); }

private:
    void OnClickBuy() { buy.Raise(); }
    void OnClickReceiveAll() { receiveAll.Raise(); }

    Pass _pass;
};

// One step on that board.
class PassTrackItem : public Component {
    COMPONENT(PassTrackItem, Component)

public:
    Part<RewardCell> _gold, _free;
    Part<Object> _glowGold, _glowFree;
    Part<Text> _textLabel;
    Part<Image> _rail, _railBefore, _railAfter;
    FIELDS(_gold, _free, _glowGold, _glowFree, _textLabel, _rail, _railBefore, _railAfter)
    HANDLERS(OnClickGold, OnClickFree)

    void UpdateData(const PassTrack::Pass& pass, int index);

private:
    void OnClickGold() { GetObject().FindInParents<PassTrack>()->goldTapped.Raise(_index); }
    void OnClickFree() { GetObject().FindInParents<PassTrack>()->freeTapped.Raise(_index); }

    int _index = 0;
};
