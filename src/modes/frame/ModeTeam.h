#pragma once
#include "modes/frame/FighterList.h"
#include "records/saved/ZO_DeckContainer.h"

class CameraController;
class PetDragonManager;

// A hunter with monsters, their cards, and the pets when a PetDragonManager stands on the same object. Whoever falls
// stays down until the next run. A member's number is its place in the lineup.
//
// A mode says who comes along (Monsters). Another player's team also says what they are (MakeMember).
class ModeTeam : public FighterList {
    COMPONENT(ModeTeam, FighterList)

public:
    std::vector<Part<Object>> spawnPositions;  // the formation, by number; who has no place stays at home
    std::vector<Part<Object>> rootProfiles;    // where the cards go, by number
    float RANGE_POSITION_OFFSET = -1.5f;       // who shoots stands further back
    FIELDS(spawnPositions, rootProfiles, RANGE_POSITION_OFFSET)

    std::function<void(Bot&)> onCameraFollowEvent;  // the hunter, and after its fall somebody who lives
    std::function<void()> onWiped;

    float Front() const;  // how far the first of those who fight has come

    void SpawnHunters(bool isFirst, CameraController& camera);
    void OnBattlePlayEnd() override;
    void OnCleanUpDungeon() override;

    void OnChangeSkillBuff();
    void OnChangeSoulBuff();
    void ResetPetPosition(int index);
    void OnReceiveDamageNotify(int index, int damagedSort, double damage);  // what that member has dealt

    void OnWake() override;

protected:
    virtual std::vector<int> Monsters() const { return {}; }
    virtual Fighter MakeMember(const data_MonsterInfo& row, int number, Vec3 place) const;
    virtual const char* CardOf(const data_MonsterInfo& row) const { return Fighter::CardOf(row); }
    virtual void OnSpawned(Bot& /*member*/, BotStatus* /*card*/) {}
    virtual void OnComplete();  // 0.1 s after the last member has come; shows the blessings
    void OnDead(Bot& bot) override;

    static std::vector<int> Deck(ZO_Deck::Type type);

private:
    Routine IESpawnHunter(bool isFirst, Ref<CameraController> camera);
    void SpawnMember(int number, const data_MonsterInfo& row, Vec3 place);
    void Follow(Bot& bot);
    void OnShowMainBuff();

    std::vector<Ref<BotStatus>> _cards;
    PetDragonManager* petDragonManager = nullptr;
    int cameraOwner = -1;
};
