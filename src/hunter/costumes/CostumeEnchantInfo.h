#pragma once
#include "hunter/costumes/CostumeSpecListItem.h"
#include "hunter/costumes/Zo_CostumeAbilityManager.h"

struct data_CostumeInfo;

// The selected costume set: its level, the chance of the next, and its four lines.
class CostumeEnchantInfo : public Component {
    COMPONENT(CostumeEnchantInfo, Component)

public:
    Event<int> doChangeSlot;
    Event<> doChangeSlotLock;
    std::vector<Part<Toggle>> toggles;
    std::vector<Part<Text>> _textToggles;
    std::vector<Part<CostumeSpecListItem>> _costumeSpecListItems;
    Part<Text> _textGrade, _textNotice, _textLockHint;
    Part<Image> _imageGem;
    FIELDS(doChangeSlot, doChangeSlotLock, toggles, _textToggles, _costumeSpecListItems, _textGrade, _textNotice,
           _textLockHint, _imageGem)
    HANDLERS(OnToggleSlot, OnChangeSlotLock)

    void Init(int selectedSlot, const ZO_CostumeSlot& slot, const Zo_CostumeAbilityManager::Locks& locks);
    void HoldSets();         // no other set can be chosen, until the next Init
    void SetResetCostume();  // the lines roll and nothing can be chosen, until the next Init
    Zo_CostumeAbilityManager::Locks Locks() const;

    static std::string Notice(const data_CostumeInfo& costume, int pityCount);

private:
    void OnToggleSlot(bool isOn);
    void OnChangeSlotLock() { doChangeSlotLock.Raise(); }

    int _costumeLevel = 1;
};
