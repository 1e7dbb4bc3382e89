/*
 * Fills one medal's cell from its table row, the number of the medal held and the monsters'
 * current passives. UpdateData stores the row first, then SetDesc and CheckMedalLevel work from
 * it. A click only passes the row to onCellClicked.
 */
#include "monster/medals/MedalListItem.h"

#include "battle/buffs/ZO_BuffManager.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/ZO_Utils.h"
#include "monster/medals/Medals.h"

void MedalListItem::UpdateData(const data_MedalInfo& medalInfo) {
    constexpr const char* kRibbonOfGrade[] = {"#b0a8d0", "#7fc8b8", "#7fa8f0", "#a880f0"};
    _medalInfo = &medalInfo;
    GetObject().name = medalInfo.res;
    _textTitle->text = Localisation::Translate(medalInfo.nameAlias);
    _imageIcon->sprite = medalInfo.res;
    // The cap at Gold keeps the index within the four colours, so higher grades share Gold's.
    _imageRibbon->colour =
        ZO_Utils::hexToColor(kRibbonOfGrade[int(std::min(medalInfo.medalGrade, data_MedalInfo::MedalGrade::Gold))]);
    SetDesc();
    CheckMedalLevel();
}

void MedalListItem::SetDesc() {
    // Cleared first, so that a medal without a known passive doesn't keep the text of the one
    // shown before.
    _textEffectDesc->text.clear();
    if (const data_PassiveData* passive = data_PassiveData::Find(_medalInfo->passive))
        _textEffectDesc->text = Localisation::Translate("Skill/str_OrderHoldEffectMonster",
                                                        Localisation::Translate(_medalInfo->passiveAlias),
                                                        int(std::floor(passive->attributeValue * 1000) / 10));
}

void MedalListItem::CheckMedalLevel() {
    // The order must match Medals::GoalsOf, health, attack, defense, gold, as the loop pairs
    // alias, goal and text by index.
    constexpr const char* kGoalAliases[] = {"Inventory/str_HealthBonus", "Inventory/str_AttackBonus",
                                            "Inventory/str_DefenseBonus", "Skill/str_MonsterGoldForMedal"};
    const bool isReached = Medals::IsReached(*_medalInfo);
    const Medals::Goals goals = Medals::GoalsOf(*_medalInfo, ZO_BuffManager::buffMonster);
    for (size_t i = 0; i < goals.size(); ++i) {
        _textMonsterBuff[i]->text = Localisation::Translate(
            "Skill/str_OrderHoldEffectMonster", Localisation::Translate(kGoalAliases[i]), goals[i].condition);
        // A medal once reached shows all its goals as met, even if the sums have fallen since.
        _textMonsterBuff[i]->colour = isReached || goals[i].IsMet() ? _positiveColor : _nagativeColor;
    }
    const bool canClaim = Medals::CanClaim(*_medalInfo, ZO_BuffManager::buffMonster);
    _shine->SetActive(isReached || canClaim);
    _imageDone->SetActive(isReached);
    _buttonReceive->GetObject().SetActive(!isReached);
    // The button stays in sight but grey until all four goals are met, and its label changes with
    // it.
    _buttonReceive->SetGrey(!canClaim);
    _buttonReceive->label->text = Localisation::Translate(canClaim ? "Common/str_Acquired" : "Common/str_NonAcquired");
}
