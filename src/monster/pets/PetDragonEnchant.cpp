#include "monster/pets/PetDragonEnchant.h"

#include "engine/text/Format.h"
#include "engine/text/Localisation.h"
#include "engine/widgets/Text.h"
#include "monster/pets/ZO_PetDragonSkillUpgradeManager.h"

void PetDragonEnchant::UpdateData(const ZO_PetDragonSkillData* skillData) {
    std::string& label = GetObject().FindInChildren<Text>()->text;
    if (skillData && skillData->lv >= ZO_PetDragonSkillUpgradeManager::MaxLevel()) {
        label = Localisation::Translate("Label/str_Max");
        return Set(1);
    }
    const int parts = skillData ? skillData->parts : 0;
    const float price = skillData ? ZO_PetDragonSkillUpgradeManager::GetPetDragonEnchantPrice_Pet(skillData->lv) : 1;
    label = Format("{0}/{1}", parts, price);
    Set(parts, price);
}
