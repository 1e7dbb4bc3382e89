#include "modes/dungeon/DungeonBossHealthBar.h"

#include "battle/attacks/Effects.h"
#include "engine/platform/Random.h"
#include "engine/routines/Tween.h"
#include "engine/view/MainCamera.h"
#include "engine/view/WorldSprite.h"
#include "foundation/utils/ZO_Utils.h"
#include "settings/AudioManager.h"
#include "ui/widgets/RewardCell.h"

void DungeonBossHealthBar::UpdateData(int maxHealthBarCount, double maxHealth, ItemType rewardType) {
    StopRoutines();
    Tween::Stop(GetObject());
    _maxHealth = _remainHealth = std::max(1.0, maxHealth);
    _maxHealthBarCount = _remainHealthBarCount = maxHealthBarCount;
    _invincibility = false;
    _rewardType = rewardType;
    ShowHealth();
    ShowCount();
}

void DungeonBossHealthBar::UpdateHealth(double damage) {
    if (_invincibility) return;
    _remainHealth = std::max(0.0, _remainHealth - damage);
    ShowHealth();
    if (_remainHealth > 0) return;
    _invincibility = true;
    if (onClearCallback) onClearCallback();
    tFxRoot->Play();
    AudioManager::PlaySound(AudioManager::SoundName::UIGetItem);
    IEBoxOpen(5);
    IEReset();
}

void DungeonBossHealthBar::ShowHealth() {
    textHealth->text = ZO_Utils::ShortNotation(_remainHealth);
    rtHealthImage->Set(_remainHealth, _maxHealth);
}

void DungeonBossHealthBar::ShowCount() {
    const std::string count = std::to_string(_remainHealthBarCount) + "/" + std::to_string(_maxHealthBarCount);
    textHealthBar->text = _remainHealthBarCount > 0 ? count : "";
    for (int i = 0; i < int(_chests.size()); ++i) _chests[i]->other = i >= _remainHealthBarCount;
}

Routine DungeonBossHealthBar::IEBoxOpen(int count) {
    static Random looks;  // the game's own random numbers stay as they are
    for (int i = 1; i <= count; ++i) {
        const float middle = MainCamera::Find()->GetObject().Position().x;
        if (Object* box = ShowEffect("DungeonRewardBox", {middle + 2.5f, 2.3f}, false, 2.5f)) {
            box->Child("item")->Get<WorldSprite>().sprite = RewardCell::PictureOf({_rewardType});
            box->SetRotation(looks.Float(-40, 40));
            // Over the guardian's shoulder, to the free ground behind it.
            const Vec3 ground{middle + looks.Float(4, 6), looks.Float(-3.2f, -1.8f)};
            Tween::Jump(*box, ground, 1.8f, 1, 1).With(Ease::InQuad);
        }
        co_await Seconds(0.1f + 0.02f * float(i));
    }
}

Routine DungeonBossHealthBar::IEReset() {
    co_await Seconds(0.3f);
    --_remainHealthBarCount;
    ShowCount();
    if (_remainHealthBarCount < 1) co_return;
    Tween::Value(GetObject(), 0, 1, 0.4f, [this](float part) {
        _remainHealth = _maxHealth * part;
        ShowHealth();
    });
    co_await Seconds(0.5f);
    _remainHealth = _maxHealth;
    _invincibility = false;
    ShowHealth();
}
