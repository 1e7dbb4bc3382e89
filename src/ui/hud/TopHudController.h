#pragma once
#include "engine/scene/Object.h"

// The player's card, and which kind of screen is in front: the currency bar shows what matters there.
class TopHudController : public Component {
    COMPONENT(TopHudController, Component)

public:
    INNER_ENUM(ContentsType, Stage, Hunter, Monster, Weapon, Artifact, Shop, ShopGacha, Pvp, Dungeon, Costume, Event,
               EventShop, Adventure)
    INNER_ENUM(SpecialContentsType, None, HunterSkin)

    void Init();
    void ChangeDisplayName();
    void UpdateExp(int exp);
    void UpdateProfileIcon();
    void SetLevel(int level);

    // Looks past plain popups: a question over a page leaves the page's currencies.
    void UpdateTopContents();
    ContentsType TopContentsType() const { return contentsType; }
    // Whether the screen in front leaves the right end of its title bar to the currency bar.
    bool IsPageOnTop() const { return _isPageOnTop; }

private:
    ContentsType contentsType = ContentsType::Stage;
    bool _isPageOnTop = false;
};
