#pragma once
#include "engine/scene/Rect.h"
#include "engine/widgets/Text.h"
#include "records/GachaCategory.h"

// One card of a result: a monster, a weapon, a pet, or the gem coins that came with them.
struct GachaResultData {
    static constexpr int kRankA = 3, kRankS = 4, kRankSS = 5;
    static constexpr double kLongAgo = -100;

    GachaCategory category = GachaCategory::No;
    int id = 0;
    int rewardCoin = 0;
    double dealTime = kLongAgo, showTime = kLongAgo;  // real time
    float growth = 1;                                 // the best of a result stays larger

    int Rank() const;  // 1 for C, of whatever kind; 0 for the coins
    bool IsRare() const { return Rank() == kRankS || Rank() == kRankSS; }
    std::string Name() const;
};

// Is dealt, trembles when it is rare, and turns. How it looks follows from the time alone, so a card that is scrolled
// out of view and back goes on where it should be.
class GachaResultListItem : public Component {
    COMPONENT(GachaResultListItem, Component)

public:
    Part<Rect> _rtContents;
    Part<Object> _card, _cover, _goResult, _goCoin, _goCoinEvent, _glowA, _glowS, _glowSS, _burst;
    Part<Text> _textName, _textCoin, _textCoinBase, _textCoinBonus;
    FIELDS(_rtContents, _card, _cover, _goResult, _goCoin, _goCoinEvent, _glowA, _glowS, _glowSS, _burst, _textName,
           _textCoin, _textCoinBase, _textCoinBonus)

    void UpdateData(const GachaResultData& data);
    void SetZoom(float zoom);
    bool CheckShowTime() const { return Time::real < _data.showTime; }  // its turn is still to come

    void OnUpdate() override;

private:
    void ShowCoins();
    void DoShow(bool isOpen);
    void Pose();

    GachaResultData _data;
    bool _isOpen = false;
};
