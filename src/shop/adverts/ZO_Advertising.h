#pragma once
#include "engine/scene/Component.h"

// Videos that pay. The canvas shows its advert for as long as one runs. It lives on the game controller's object.
class ZO_Advertising : public Component {
    COMPONENT(ZO_Advertising, Component)

public:
    static ZO_Advertising& Get();

    void InitializeAds();
    // The callback runs once, perhaps after its screen has closed; with true after more than 15 seconds of watching.
    void DoShowAd(std::function<void(bool watched)> callback);

private:
    static constexpr double _minTimeForAd = 15;  // seconds

    void OnRewardedAdCompleted();

    std::function<void(bool)> _rewardedAdCallback;
    double _begun = 0;
};
