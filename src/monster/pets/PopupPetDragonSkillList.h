#pragma once
#include "monster/pets/PetDragonSkillInfo.h"
#include "monster/pets/PetDragonSkillList.h"
#include "monster/pets/PetDragonSkillSlotList.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"

// The pets' screen. Levels and places are committed when it closes, whichever way; new places load the story anew.
class PopupPetDragonSkillList : public ZO_Dialog {
    COMPONENT(PopupPetDragonSkillList, ZO_Dialog)

public:
    static void Open();

    Part<PageTitle> _pageTitle;
    Part<Object> _block;
    Part<PetDragonSkillList> _skillList;
    Part<PetDragonSkillSlotList> _slotList;
    Part<PetDragonSkillInfo> _skillInfo;
    FIELDS(_pageTitle, _block, _skillList, _slotList, _skillInfo)
    HANDLERS(OnSelectSkill)

    void OnSet(const std::any& data) override;
    bool StepBack() override;

private:
    void OnSelectSkill(int id);
    void OnClickFormation(int id);
    void InActiveFormationMode();
    void SetSkill(int slot);
    bool DoEnchant(int id);
    void DoReset();
    void OnNeedUpdatePetList();

    int _placedPet = 0;  // for which a place is being chosen; else 0
};
