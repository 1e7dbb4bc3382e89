/*
 * Shows one skill's button and runs its reload clock. A click only calls onUse; the owner decides
 * and answers with UseSkill, which sets the count and starts the clock that OnUpdate runs down.
 */
#include "arena/worldboss/skills/WorldBossSkill.h"

#include "engine/text/Localisation.h"

void WorldBossSkill::UpdateData(const data_WorldBossSkillInfo& row, int uses) {
    _icon->sprite = _reloadBar->sprite = row.skillRes;  // the shadow has its shape
    _reloadTime = row.reloadTime;
    _remainTime = 0;
    _maxCount = _count = uses;
    Show();
}

void WorldBossSkill::UseSkill(int usesLeft) {
    _count = usesLeft;
    // After the last use there is nothing to get ready for, so no clock starts.
    _remainTime = usesLeft > 0 ? _reloadTime : 0;
    Show();
}

void WorldBossSkill::OnClickItem() {
    if (_remainTime <= 0 && onUse) onUse();
}

void WorldBossSkill::OnUpdate() {
    if (_remainTime <= 0) return;
    const float shownSeconds = std::ceil(_remainTime);
    _remainTime = std::max(0.f, _remainTime - Time::delta);
    _reloadBar->amount = _remainTime / _reloadTime;
    // The text changes once a second: from 2.1 to 1.9 the shown number drops from 3 to 2.
    if (std::ceil(_remainTime) != shownSeconds) Show();
    if (_remainTime == 0) _readyEffect->Play();
}

void WorldBossSkill::Show() {
    const bool isReloading = _remainTime > 0, isReady = !isReloading && _count > 0;
    _icon->grey = !isReady;
    _glow->SetActive(isReady);
    _reloadBar->amount = isReloading ? _remainTime / _reloadTime : 0;
    _textSeconds->text = isReloading ? std::to_string(int(std::ceil(_remainTime))) : "";
    _textCount->text = Localisation::Translate("Common/str_CountWithMax", _count, _maxCount);
}
