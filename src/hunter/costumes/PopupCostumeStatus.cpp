/*
 * Shows what a change of abilities can give at a costume level, without touching the player's
 * sets. OnShow builds the rows once, and their callback reads _targetCostume, so a new level needs
 * just that field and a Refresh. The slider drives two speeds: OnValueChange updates the label and
 * the costume picture at once, while the table waits in IECountExitTime for the slider to rest.
 */
#include "hunter/costumes/PopupCostumeStatus.h"

#include "engine/text/Localisation.h"
#include "hunter/costumes/AbilityTexts.h"
#include "hunter/costumes/Zo_CostumeAbilityManager.h"
#include "records/tables/GameData.h"

namespace {

struct AbilityIcon {
    PassiveType passive;
    const char* sprite;
};

// Stage and dungeon variants of a currency share one sprite. A passive that has no entry here gets
// "Source_Costume" in OnShow.
constexpr AbilityIcon kAbilityIcons[] = {
    {PassiveType::Ab_AttackPower, "Stat_Attack"},
    {PassiveType::Ab_Defense, "Stat_Defense"},
    {PassiveType::Ab_Health, "Stat_Hp"},
    {PassiveType::Ab_Skill01Damage, "Skill_Skill01Damage"},
    {PassiveType::Ab_Skill01CoolTime, "Stat_Cooldown"},
    {PassiveType::Ab_Skill02Damage, "Skill_DragonBreath"},
    {PassiveType::Ab_CriticalChance, "Stat_CriticalChance"},
    {PassiveType::Ab_CriticalDamage, "Skill_CriticalDamage"},
    {PassiveType::Ab_AttackSpeed, "Stat_AttackSpeed"},
    {PassiveType::Ab_MoveSpeed, "Stat_MoveSpeed"},
    {PassiveType::Ab_MonsterStone_Stage, "Money_MonsterStone"},
    {PassiveType::Ab_Gold_Stage, "Money_Gold"},
    {PassiveType::Ab_EnchantStone_Stage, "Money_EnchantStone"},
    {PassiveType::Ab_HunterCoin_Stage, "Money_HunterCoin"},
    {PassiveType::Ab_MonsterStone_Dungeon, "Money_MonsterStone"},
    {PassiveType::Ab_Gold_Dungeon, "Money_Gold"},
    {PassiveType::Ab_EnchantStone_Dungeon, "Money_EnchantStone"},
    {PassiveType::Ab_HunterCoin_Dungeon, "Money_HunterCoin"},
};

}  // namespace

void PopupCostumeStatus::OnShow() {
    _popupTitle->AddCloseEvent([this] { Close(); });
    const size_t abilities = Tables().abilityInfoList.size();
    // Each ability has an equal share: 20 rows in the table give 5 percent.
    _textAbilityChance->text = Localisation::Translate("Popup/str_CostumeAbilityChance", 100.f / float(abilities));
    _costumeStatusList->Show<CostumeStatusListItem>(abilities, [this](CostumeStatusListItem& item, int index) {
        const data_AbilityInfo& ability = Tables().abilityInfoList[index];
        const auto icon = std::ranges::find(kAbilityIcons, ability.passive, &AbilityIcon::passive);
        item._icon->sprite = icon == std::end(kAbilityIcons) ? "Source_Costume" : icon->sprite;
        item._textName->text = Localisation::Translate(ability.onlyNameAlias);
        item._textValue->text = AbilityTexts::Maximum(ability, _targetCostume);
    });
    // Comes after Show, because it refreshes that list, and before the slider is set, because the
    // slider takes its value from _targetCostume.
    UpdateTargetCostume(ZO_GamePlay::costumeabilityManager.costumeAbility().GetHighestLevel());
    _slider->SetLimits(1, ZO_Constants::MAX_COSTUME_COUNT);
    _slider->Set(float(_targetCostume));
}

void PopupCostumeStatus::OnValueChange(float value) {
    // Rounds to the nearest level, where a cast would cut off: 6.7 becomes 7.
    const int level = int(std::lrint(value));
    _textLevel->text = Localisation::Translate("Popup/str_CostumeLevel", level);
    if (const data_CostumeInfo* costume = data_CostumeInfo::FindByLevel(level))
        _uITovik->OnPlayerSelectCostume(costume->id);
    // A wait for an earlier level must end here, or the table would jump to a level already left.
    // Going from 3 to 4 and back to 3 within 0.2 seconds stops the wait for 4 and starts none,
    // since the table still shows 3.
    _IECountExitTime.Stop();
    if (level != _targetCostume) _IECountExitTime = IECountExitTime(level);
}

// The table follows once the slider rests.
Routine PopupCostumeStatus::IECountExitTime(int level) {
    co_await Seconds(0.2f);
    UpdateTargetCostume(level);
}

void PopupCostumeStatus::UpdateTargetCostume(int level) {
    _targetCostume = level;
    const data_CostumeInfo* costume = data_CostumeInfo::FindByLevel(level);
    const bool isHighest = level >= ZO_Constants::MAX_COSTUME_COUNT;
    // The chance is a fraction, so 0.07 is shown as 7. A level without a row shows 0.
    _textNotice->text = Localisation::Translate(
        isHighest ? "Popup/str_CostumeNotice_Max" : "Popup/str_CostumeNotice_03", costume ? costume->chance * 100 : 0);
    _costumeStatusList->Refresh();
}
