#pragma once
#include "engine/animation/PuppetView.h"

struct ZO_HunterData;

// The hunter on a screen, in costume and with a weapon: <UITovik figure="hunter"/>. After a run or an attack it plays
// its `clip` again: it stands, if none is given.
class UITovik : public PuppetView {
    COMPONENT(UITovik, PuppetView)

public:
    void Dress(const ZO_HunterData& hunter);  // its costume and its weapon
    void OnSelectWeapon(int weaponId);
    void OnSelectWeapon(std::string_view weaponSkinId) { puppet.Wear(weaponSkinId); }
    void OnSelectCostume(std::string_view costumeSkinid) { puppet.Wear(costumeSkinid); }
    void OnPlayerSelectCostume(int id);     // a costume or a hunter skin; others change nothing
    void OnPlayAttackAnimation(bool loop);  // only while it stands
    void ShowDefeated();                    // as the player has dressed it; it falls and stays down
    void OnPlayIdleAnimation() { Play("idle", Loop::Yes); }
    void OnPlayRunAnimation() { Play("run", Loop::Yes); }

    void OnWake() override;

private:
    void Play(std::string_view name, Loop loop);
};
