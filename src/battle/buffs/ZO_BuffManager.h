#pragma once
#include "records/battle/Buckets.h"
#include "records/battle/Specs.h"
#include "records/saved/ZO_MonsterInventory.h"
#include "records/tables/Monsters.h"

struct ZO_HunterData;

// Adds up what everything that the player has grown does for a fight and for an income.
//
// Each source has a bucket, which its UpdateBuffFor… fills anew from the player's records; the UpdateSpec… fold the
// buckets into specs. Whoever changes one source refreshes that one; a battle begins with UpdateAll. Specs are changed
// in place, so a pointer to one sees every later fold. Buckets and specs hold 0 until then, factors included: never
// fold before UpdateAll has run once.
class ZO_BuffManager {
public:
    static inline ZO_Spec_Battle specHunterBattle;
    static inline ZO_Spec_Battle specMonsterBattle;  // without a team role: pets
    static inline ZO_Spec_Battle specMonsterBattleMelee, specMonsterBattleRange, specMonsterBattleTanker;
    static inline ZO_Spec_Money specMoney;
    static inline ZO_MonsterLevelData levelDataHunter;

    static inline ZO_Buff_HunterSkill bufHunterSkill;
    static inline ZO_Buff_Weapon buffWeapon;
    static inline ZO_Buff_CostumeAbility buffCostumeAbility;
    static inline ZO_Buff_RuneAbility buffRuneAbility;
    static inline ZO_Buff_Hunter_Skin buffHunterSkin;
    static inline ZO_Buff_Artifact buffArtifact;
    static inline ZO_Buff_DeckCollection deckCollectionBuf;
    static inline ZO_Buff_Monster buffMonster;
    static inline ZO_Buff_MonsterSkill buffMonsterSkill;
    static inline ZO_Buff_Medal buffMedal;
    static inline ZO_Buff_Soul buffSoul;
    static inline ZO_Buff_Diploma buffDiploma;
    static inline ZO_Buff_Event buffEvent;
    static inline ZO_Buff_WorldBoss_Skill buffWorldBoss_Skill;
    static inline ZO_Buff_WorldBoss buffWorldBoss;  // strengthens the boss, and is in no spec
    static inline ZO_Buff_MonsterLab buffMonsterLab;

    // Everything, in the order that the sources need. The hunter's level data use the core bonuses of the fold before.
    static void UpdateAll();
    static void Reset();  // as at the start of the program, for the next player

    enum class Specs { Keep, Refresh };  // the specs that the source goes into
    static void UpdateBuffForHunterSkill(Specs specs);
    static void UpdateBuffForWeapon(Specs specs);
    static void UpdateBuffForCostumeAbility(Specs specs);
    static void UpdateBuffForArtifact(Specs specs);
    static void UpdateBuffForRune(Specs specs);
    static void UpdateBuffForMonsterLab(Specs specs);
    static void UpdateBuffForMonster(Specs specs);
    static void UpdateBuffForMedal(Specs specs);
    static void UpdateDeckCollectionBuff(Specs specs);
    static void UpdateDeckCollectionBuff(int type);  // adds a collection that was just completed
    static void UpdateBuffForMonsterSkill(Specs specs);
    static void UpdateBuffForSoul(Specs specs);
    static void UpdateBuffForHunterSkin(Specs specs);
    static void UpdateBuffForEvent(Specs specs);
    static void UpdateBuffForWorldBossSkill(Specs specs);
    static void UpdateBuffForDiploma();
    static void UpdateBuffForWorldBoss();
    static void UpdateHunterLevelData();

    // What these would give, for previews of a working copy: no bucket changes.
    static ZO_Buff_Monster SumOfPassives(const std::vector<ZO_MonsterData>& monsters);
    static ZO_Buff_HunterSkill SkillBuffOf(const ZO_HunterData& hunter);
    static ZO_Buff_RuneAbility RuneBuffOf(const ZO_HunterData& hunter);

    static double GetHunterAttackPower();  // the measure of the pets' and the player's own skills

    static void UpdateSpecForBattle();  // the hunter's
    static void UpdateSpecForMonsterBattle();
    static void UpdateSpecForMoney();

    // Mind the different answers for a role that is neither of the three.
    static const ZO_Spec_Battle& GetSpecForMonsterBattle(data_MonsterInfo::TeamRole teamRole);  // the tankers'
    static const ZO_Buff_MonsterLabMonster& GetBuffMonsterLab(
        data_MonsterInfo::TeamRole teamRole);  // the range dealers'

    static inline bool IsDiploma = false;  // the player holds it until the first land is done
    static inline bool IsHunterSkin = false;

private:
    static void UpdateSpecForMonsterBattle(ZO_Spec_Battle& spec, const ZO_Buff_MonsterLabMonster& lab);
    static void UpdateChancesOfDrops();

    static inline int _curLand = -1;  // whose chance of potential stones this is:
    static inline float _potenStoneProbability = 0;
};
