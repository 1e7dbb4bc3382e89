#include "monster/pets/PetDragonSkillInfo.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "gamedata/ZO_GamePlay.h"
#include "monster/pets/ZO_PetDragonSkillUpgradeManager.h"
#include "monster/upgrades/MonsterNotices.h"
#include "records/tables/GameData.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/widgets/Amounts.h"
#include "ui/widgets/ItemLooks.h"

namespace {

using PetManager = ZO_PetDragonSkillUpgradeManager;

std::string DescribePetSkill(const data_PetSkillInfo& skill, int level) {
    const bool isHighest = level >= PetManager::MaxLevel();
    const char* format = isHighest ? "N0" : "N2";
    const std::string duration = Number(skill.CalcDuration(level), format);
    const std::string option2 = Number(100 * skill.CalcOption2(level), format);
    const std::string option3 = Number(100 * skill.CalcOption3(level), format);
    const std::string option4 = Number(100 * skill.CalcOption4(level), isHighest ? "N0" : "N3");
    switch (skill.descType) {
        case 0: return Localisation::Translate(skill.descAlias, option3, option2);
        case 1: return Localisation::Translate(skill.descAlias, option3, option4, option2);
        case 2: return Localisation::Translate(skill.descAlias, option3, option4, duration);
        case 3: return Localisation::Translate(skill.descAlias, option3, duration, option2);
        case 4: return Localisation::Translate(skill.descAlias, option3, duration, option4);
        default: return Localisation::Translate(skill.descAlias, option2);
    }
}

}  // namespace

void PetDragonSkillInfo::Init(std::function<void(int)> formationCallback, std::function<bool(int)> enchantCallback,
                              std::function<void()> resetCallback) {
    _formationCallback = std::move(formationCallback);
    _enchantCallback = std::move(enchantCallback);
    _resetCallback = std::move(resetCallback);
    _gachalevel = std::max(1, ZO_PlayerData::GetGachaLevel(GachaCategory::Pet));
    const float bonus = Tables().constData.GetPetDragonSkillCoolTimeBonus(_gachalevel - 1);
    _textCoolTimeBonus->text = Localisation::Translate("Popup/str_PetDragonCoolTimeBouns", _gachalevel, 100 * bonus);
}

void PetDragonSkillInfo::InitData(const data_MonsterInfo& monsterInfo, const data_PetSkillInfo& petSkillInfo) {
    _monsterInfo = &monsterInfo;
    _petSkillInfo = &petSkillInfo;
    _textName->text = Localisation::Translate(monsterInfo.nameAlias);
    _textSkillName->text =
        Localisation::Translate("Popup/str_PetSkillSkillName", Localisation::Translate(petSkillInfo.nameAlias));
    _textCoolTime->text =
        Localisation::Translate("Popup/str_PetDragonCoolTime", petSkillInfo.CalcCooltime(_gachalevel));
    _plate->sprite = ItemLooks::GetBGName(monsterInfo.rating);
    _rating->sprite = ItemLooks::GetRatingImageName(monsterInfo.rating);
    UpdateData();
}

void PetDragonSkillInfo::UpdateData() {
    const PetManager& manager = ZO_GamePlay::petDragonSkillUpgradeManager;
    const ZO_PetDragonSkillData* pet = manager.GetPetDragonSkillData(_monsterInfo->monsterId);
    const int level = pet ? pet->lv : 0;
    _preview->UpdateData(pet, _monsterInfo->monsterRes);
    _textCandy->text = Amounts::Owned(ItemType::PetDragonCandy, manager.MoneyPetDragonCandy());
    _textLevel->text =
        pet ? Localisation::Translate("Popup/str_LvPrefix") + Format("{0}/{1}", level, PetManager::MaxLevel())
            : Localisation::Translate("Common/str_Unacquired");
    SetText(level);
    if (!pet) _textNext->text = Localisation::Translate("Popup/str_PetWhereToFind");

    const double price = level < PetManager::MaxLevel() ? PetManager::GetPetDragonEnchantPrice_Candy(level)
                                                        : data_PriceInfo::kNotForSale;
    _buttonEnchant->Set({.item = ItemType::PetDragonCandy,
                         .price = price,
                         .refusal = WhyNoEnchant(),
                         .atHighest = MonsterNotices::Highest(data_MaxLevelInfo::Contetns::PetDragon, level)});
    const bool isAlong = ZO_GamePlay::petDeckContainer.IsInDeck(_monsterInfo->monsterId);
    _buttonFormation->label->text = Localisation::Translate(isAlong ? "Popup/str_PetMove" : "Popup/str_PetPlace");
    _buttonFormation->SetGrey(!PetManager::IsOpen() || level < 1);
    _buttonReset->SetGrey(!PetManager::IsOpen());
}

// A pet without a level shows what the first one brings.
void PetDragonSkillInfo::SetText(int level) {
    _textDesc->text = DescribePetSkill(*_petSkillInfo, std::max(1, level));
    if (level < 1)
        _textNext->text = Localisation::Translate("Notice/str_NotEnchantPetSkill");
    else if (level < PetManager::MaxLevel())
        _textNext->text =
            "› " + Wording::Pair(ItemLooks::LevelText(level + 1), DescribePetSkill(*_petSkillInfo, level + 1));
    else
        _textNext->text = MonsterNotices::Highest(data_MaxLevelInfo::Contetns::PetDragon, level);
}

std::string PetDragonSkillInfo::WhyNoEnchant() const {
    const ZO_PetDragonSkillData* pet =
        ZO_GamePlay::petDragonSkillUpgradeManager.GetPetDragonSkillData(_monsterInfo->monsterId);
    if (!PetManager::IsOpen()) return Localisation::Translate("Notice/str_NotEnoughStagePetDragon");
    if (!pet) return Localisation::Translate("Popup/str_PetWhereToFind");
    if (float(pet->parts) < PetManager::GetPetDragonEnchantPrice_Pet(pet->lv))
        return Localisation::Translate("Notice/str_NotEnough", Localisation::Translate("Label/str_SpareCopies"));
    return {};
}

void PetDragonSkillInfo::OnClickFormation() {
    if (!PetManager::IsOpen()) return PopupInstanceToast::Show("Notice/str_NotEnoughStagePetDragon");
    if (_buttonFormation->IsGrey()) return PopupInstanceToast::Show("Notice/str_NotEnchantPetSkill");
    _formationCallback(_monsterInfo->monsterId);
}

void PetDragonSkillInfo::OnClickEnchant() {
    if (!_enchantCallback(_monsterInfo->monsterId)) return;
    _buttonEnchant->Celebrate();
    _spark->Play();
    _preview->PlayOnce("attack_01");
}

void PetDragonSkillInfo::OnClickReset() {
    if (!PetManager::IsOpen()) return PopupInstanceToast::Show("Notice/str_NotEnoughStagePetDragon");
    _resetCallback();
}
