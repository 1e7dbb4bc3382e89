#pragma once
#include "battle/combat/Bot.h"

class CameraController;
class PetDragonManager;

// The player's side of the story battle: the hunter, the monsters of the main deck and the pets. They are spawned once
// a scene and form up again for each stage. Hears of whatever the player grows and tells them, keeps the camera on
// somebody who lives, and turns the end of them all into a defeat.
//
// A member's number is its place in the team sorted by size (posKey); the list is sorted by reach.
class LevelHunterManager : public Component {
    COMPONENT(LevelHunterManager, Component)

public:
    std::vector<Part<Object>> spawnPositions;  // the formation, by number
    std::vector<Part<Object>> rootProfiles;    // where the status cards go, by number
    FIELDS(spawnPositions, rootProfiles)

    std::function<void(int index, int monsterId)> onSpawnMonster;
    std::function<void()> onNeedSceneChange;  // soon, but not now

    void SpawnHunters(CameraController& cameraController);
    void ReformHunters();
    void ReturnToOrigin();  // between two stages, once it is far away
    void DefeatTimeOver();
    void OnClearStage(int stage);
    void OnCleanUpStage();  // members and cards go back to their pools
    bool IsHunterAlive() const;

    void OnReceiveDamageNotify(int index, int damagedSort, double damage);  // what the member has dealt
    void OnStartWave();
    void UpdateSystemOption();

    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    enum class Who { Hunter, All };
    enum class Loss { Fallen, OutOfTime };

    Routine IESpawnHunters();
    Vec3 PlaceOf(int index, const data_MonsterInfo& row) const;  // while the camera is at 0
    void SpawnMember(int index, const data_MonsterInfo& row);
    Routine IEReformHunters();
    void ReformMember(Bot& bot, float cameraX);
    void Follow(Bot& bot);
    void OnDead(Bot& bot);
    Routine IEDefeatWait();
    Routine IEStageEnd(Loss loss);
    static void DoDefeatStage();
    Routine IETellLater(int stage, Loss loss);
    Routine IECheckMapOut();
    void OnGameplayEventReceived(GameplayEventType type, int arg1, int arg2);
    void UpdateSpecs(Who who);
    void OnChangeSoulBuff();
    void OnChangeCostume();
    void ShowMainBuff();
    Bot* FindHunter() const;
    template <class Call>
    void EachMember(const Call& call) const {
        for (Bot* bot : listHunterSpawned)
            if (bot) call(*bot);
    }

    std::vector<const data_MonsterInfo*> _monsterInfoList;
    std::vector<Vec3> _places;  // by number
    std::vector<Ref<Bot>> listHunterSpawned;
    std::vector<Ref<BotStatus>> listStatusSpawned;
    Ref<CameraController> _cameraController;
    PetDragonManager* _petDragonManager = nullptr;  // on the same object
    int _cameraOwner = -1;
    float startPosX = 0;  // the camera's, at the last formation
    Routine _tellLater;
    int _lostStage = -1;     // of which it will tell
    double _losesSince = 0;  // behind the same open page; 0: it doesn't
};
