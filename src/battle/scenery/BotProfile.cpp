/*
 * Fills a fighter's card and runs its skill bar as a routine. UpdateSkillTime sets the time that
 * remains and restarts the routine, which counts down by itself; death stops it, and revival goes
 * on from what was left.
 */
#include "battle/scenery/BotProfile.h"

#include "engine/text/Localisation.h"
#include "ui/widgets/ItemLooks.h"

void BotProfile::UpdateData(const data_MonsterInfo& botInfo) {
    const bool isHunter = botInfo.rating == data_MonsterInfo::Rating::Hunter;
    _plate->sprite = isHunter ? "ItemBG_Blue" : ItemLooks::GetBGName(botInfo.rating);
    _botIcon->UpdateData(botInfo);
    _skillCoolTime = botInfo.skillCoolTime;
    _rtProgressSkill->Set(0);
    UpdateHealth(1);
}

void BotProfile::Revive(float hpPercentage) {
    _botIcon->SetGrayscale(false);
    _IESkillReload.Restart(IESkillReload());
    UpdateHealth(hpPercentage);
}

void BotProfile::UpdateHealth(float rate) {
    if (!std::isfinite(rate)) rate = 0;  // a fighter without any maximum
    _rtProgress->Set(rate);
    // What exceeds full health goes to the shield: a rate of 1.25 passes 0.25.
    if (_rtProgressShield) _rtProgressShield->Set(rate - 1);
}

void BotProfile::SetAsDie() {
    _IESkillReload.Stop();
    _botIcon->SetGrayscale(true);
    _rtProgressSkill->Set(0);
}

void BotProfile::UpdateSkillTime(float remainTime) {
    // -1 stands for a whole cool time.
    _skillRemainTime = remainTime == -1 ? _skillCoolTime : remainTime;
    _IESkillReload.Restart(IESkillReload());
}

void BotProfile::UpdateLevel(int level) { _textLevel->text = ItemLooks::LevelText(level); }

// The bar fills up, and is empty once the skill is ready.
Routine BotProfile::IESkillReload() {
    while (_skillRemainTime > 0) {
        // With a cool time of 10 and 4 left, the bar stands at 6 of 10.
        _rtProgressSkill->Set(_skillCoolTime - _skillRemainTime, _skillCoolTime);
        co_await Frames(3);
        _skillRemainTime -= 3 * Time::delta;
    }
    _rtProgressSkill->Set(0);
}
