#pragma once
#include "battle/combat/BotPet.h"
#include "records/saved/ZO_DeckContainer.h"

class CameraController;

// The pets that fly along with the player's team. They follow the camera, each in its slot's place.
class PetDragonManager : public Component {
    COMPONENT(PetDragonManager, Component)

public:
    std::vector<Part<Object>> _rootSkill;  // a place for each slot
    float PET_REPOSITION_OFFSET = -13;     // from the camera: where a pet appears
    float PET_CAMERA_OFFSET = -4.6f;       // and where it wants to be
    FIELDS(_rootSkill, PET_REPOSITION_OFFSET, PET_CAMERA_OFFSET)

    void Init(CameraController& cameraController, ZO_Deck::Type deckType);  // once a battle
    void ReformPetDragon();                                                 // the dead come back
    void OnStartWave();
    void OnUpdateBattleSpec(bool isSoulBuff);
    void AllDie();
    void ResetPetPosition(int index);
    void Move(Vec3 way);

private:
    Vec3 PlaceOf(int slot) const;
    void PutBehindCamera(BotPet& pet, int slot) const;
    void SetFollowOffset(BotPet& pet, int slot) const;

    std::vector<Ref<BotPet>> _pets;
    Ref<CameraController> _cameraController;
};
