/*
 * Shows one costume set and reports what the player picks on it. Init has to come first: it fills
 * the toggles, the heading and the ability lines, and keeps the level that rolling lines need
 * later. After that the widgets themselves hold the choice: the locks are read back from the
 * lines, and a newly chosen set goes out as an event with its index.
 */
#include "hunter/costumes/CostumeEnchantInfo.h"

#include "engine/text/Localisation.h"
#include "foundation/utils/ZO_Utils.h"
#include "gamedata/ZO_GameData.h"
#include "records/ZO_Constants.h"
#include "records/tables/Hunter.h"

void CostumeEnchantInfo::Init(int selectedSlot, const ZO_CostumeSlot& slot,
                              const Zo_CostumeAbilityManager::Locks& locks) {
    for (int i = 0; i < int(toggles.size()); ++i) {
        toggles[i]->GetObject().SetActive(i < ZO_GameData::GameContents.maxCostumeSlot);
        // Undoes HoldSets. It stands before the return for a missing costume row, so the sets can
        // be chosen again even then.
        toggles[i]->interactable = true;
        toggles[i]->SetSilently(i == selectedSlot);
        _textToggles[i]->text = Localisation::Translate("Label/str_CostumeSet", i + 1);
    }
    const data_CostumeInfo* costume = data_CostumeInfo::FindByLevel(slot.lv);
    if (!costume) return;

    constexpr const char* kGems[] = {"Green_Gem", "Blue_Gem", "Purple_Gem", "Red_Gem", "Gold_Gem"};
    _costumeLevel = slot.lv;
    // gemGrade is used as the index, so its values have to match the order of these five names.
    _imageGem->sprite = kGems[int(costume->gemGrade)];
    _textGrade->text = Localisation::Translate("Popup/str_CostumeLevel", slot.lv);
    _textGrade->colour = ZO_Utils::hexToColor(costume->color);
    _textNotice->text = Notice(*costume, slot.cnt);
    _textLockHint->text = Localisation::Translate(
        slot.lv < ZO_Constants::MAX_COSTUME_COUNT ? "Popup/str_CostumeLockHint" : "Popup/str_CostumeLockHintMaxLevel");
    for (int i = 0; i < int(_costumeSpecListItems.size()); ++i) {
        CostumeSpecListItem& item = *_costumeSpecListItems[i];
        if (i >= costume->specQuantity)
            item.SetLock(i);
        else if (i < int(slot.abilities.size()))
            item.SetAbility(slot.lv, slot.abilities[i], locks[i]);
        else
            item.SetBlank();
    }
}

std::string CostumeEnchantInfo::Notice(const data_CostumeInfo& costume, int pityCount) {
    if (costume.level >= ZO_Constants::MAX_COSTUME_COUNT)
        return Localisation::Translate("Popup/str_CostumeNoticeMaxLevel");
    if (!costume.isPity) return Localisation::Translate("Popup/str_CostumeNotice", costume.chance * 100);

    const char* decimals = "F2";
    if (costume.upgradeDifficulty == data_CostumeInfo::UpgradeDifficult::Hard) decimals = "F3";
    if (costume.upgradeDifficulty == data_CostumeInfo::UpgradeDifficult::VeryHard) decimals = "F4";
    // The chance is a fraction. A base of 0.05 and a total of 0.07 are told as 7 per cent, 2 of
    // them on top of the base; harder upgrades get more decimals.
    const double total = costume.RankUpChance(pityCount);
    return Localisation::Translate("Popup/str_CostumeNoticeVer2", Number(total * 100, decimals),
                                   Number((total - costume.chance) * 100, decimals));
}

void CostumeEnchantInfo::HoldSets() {
    for (const Part<Toggle>& toggle : toggles) toggle->interactable = false;
}

void CostumeEnchantInfo::SetResetCostume() {
    HoldSets();
    for (const Part<CostumeSpecListItem>& item : _costumeSpecListItems) item->Roll(_costumeLevel);
}

Zo_CostumeAbilityManager::Locks CostumeEnchantInfo::Locks() const {
    Zo_CostumeAbilityManager::Locks locks{};
    for (size_t i = 0; i < locks.size(); ++i) {
        const Toggle& toggle = *_costumeSpecListItems[i]->_toggle;
        // Blank and closed lines hide their toggle without switching it off, so one left on from
        // another set must not count as a lock.
        locks[i] = toggle.GetObject().IsActiveSelf() && toggle.IsOn();
    }
    return locks;
}

void CostumeEnchantInfo::OnToggleSlot(bool isOn) {
    const auto chosen = std::ranges::find_if(toggles, [](const Part<Toggle>& toggle) { return toggle->IsOn(); });
    // A toggle going off raises nothing; the index is that of the first toggle found on.
    if (isOn) doChangeSlot.Raise(int(chosen - toggles.begin()));
}
