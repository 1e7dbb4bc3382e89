#pragma once
#include "backend/Staging.h"
#include "records/saved/ZO_DeckContainer.h"
#include "records/saved/ZO_PetDragonInventory.h"

// Stages the training of pets, which costs candy and spare copies, and their places in ZO_GamePlay::petDeckContainer.
class ZO_PetDragonSkillUpgradeManager : public StagingOf<PetJobs> {
public:
    static constexpr int FIRST_OPEN_REGION = 2;  // the land in which pets join
    static bool IsOpen();
    static int MaxLevel();  // with what the laboratory adds
    // In the saved records: a place is empty, and a pet stays at home that could have it, if need be after a training.
    static bool IsPlaceWaiting();

    // Of the level after this one.
    static float GetPetDragonEnchantPrice_Pet(int curLevel);
    static float GetPetDragonEnchantPrice_Candy(int curLevel);

    void Init();
    void Reset() override;

    const ZO_PetDragonSkillData* GetPetDragonSkillData(int id) const { return _petDragonInventory.FindSkill(id); }
    double MoneyPetDragonCandy() const { return Balance(ItemType::PetDragonCandy); }
    static ZO_Deck& GetPetDragonDeck();  // the working one; the next call may move it

    bool DoEnchant(int skillId);  // one level of the pet of that id
    // A pet that has a place already changes places with whoever is there; else that one leaves.
    bool DoPlace(int petId, int slot);

    // Answers whether other pets fly from now on.
    bool Commit();

private:
    ZO_PetDragonInventory _petDragonInventory;
};

namespace ZO_GamePlay {
extern ZO_PetDragonSkillUpgradeManager petDragonSkillUpgradeManager;
}
