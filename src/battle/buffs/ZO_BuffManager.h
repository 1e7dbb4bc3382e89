#pragma once
#include <functional>
#include <initializer_list>
#include <optional>
#include <span>

#include "backend/Jobs.h"
#include "records/battle/Buckets.h"
#include "records/battle/Specs.h"
#include "records/saved/ZO_MonsterInventory.h"
#include "records/tables/Monsters.h"

struct ZO_HunterData;

// Adds up what everything that the player has grown does for a fight and for an income.
//
// Each source has a bucket, which its UpdateBuffFor… fills anew from the player's records; the UpdateSpec… fold the
// buckets into specs, by the table of bonuses in ZO_BuffManager_Specs.cpp. Whoever changes one source refreshes that
// one; a battle begins with UpdateAll. Specs are changed in place, so a pointer to one sees every later fold. Buckets
// and specs hold 0 until then, factors included: never fold before UpdateAll has run once.
class ZO_BuffManager {
    // All that is forgotten with the player.
    struct State {
        ZO_Spec_Battle specHunterBattle;
        ZO_Spec_Battle specMonsterBattle;  // without a team role: pets
        ZO_Spec_Battle specMonsterBattleMelee, specMonsterBattleRange, specMonsterBattleTanker;
        ZO_Spec_Money specMoney;
        ZO_MonsterLevelData levelDataHunter;
        ZO_Buff_HunterSkill bufHunterSkill;
        ZO_Buff_Weapon buffWeapon;
        ZO_Buff_CostumeAbility buffCostumeAbility;
        ZO_Buff_RuneAbility buffRuneAbility;
        ZO_Buff_Hunter_Skin buffHunterSkin;
        ZO_Buff_Artifact buffArtifact;
        ZO_Buff_DeckCollection deckCollectionBuf;
        ZO_Buff_Monster buffMonster;
        ZO_Buff_MonsterSkill buffMonsterSkill;
        ZO_Buff_Medal buffMedal;
        ZO_Buff_Soul buffSoul;
        ZO_Buff_Diploma buffDiploma;
        ZO_Buff_Event buffEvent;
        ZO_Buff_WorldBoss_Skill buffWorldBoss_Skill;
        ZO_Buff_WorldBoss buffWorldBoss;  // strengthens the boss, and is in no spec
        ZO_Buff_MonsterLab buffMonsterLab;
        ZO_Buff_MonsterLabMonster labOfRole;  // the part of buffMonsterLab for the role that is being folded
        std::optional<int> land;              // whose chance of potential stones this is:
        float potenStoneProbability;
        bool isDiploma;  // the player holds it until the first land is done
        bool isHunterSkin;
    };
    static inline State _state{};

public:
    static constexpr auto& specHunterBattle = _state.specHunterBattle;
    static constexpr auto& specMonsterBattle = _state.specMonsterBattle;
    static constexpr auto& specMonsterBattleMelee = _state.specMonsterBattleMelee;
    static constexpr auto& specMonsterBattleRange = _state.specMonsterBattleRange;
    static constexpr auto& specMonsterBattleTanker = _state.specMonsterBattleTanker;
    static constexpr auto& specMoney = _state.specMoney;
    static constexpr auto& levelDataHunter = _state.levelDataHunter;
    static constexpr auto& bufHunterSkill = _state.bufHunterSkill;
    static constexpr auto& buffWeapon = _state.buffWeapon;
    static constexpr auto& buffCostumeAbility = _state.buffCostumeAbility;
    static constexpr auto& buffRuneAbility = _state.buffRuneAbility;
    static constexpr auto& buffHunterSkin = _state.buffHunterSkin;
    static constexpr auto& buffArtifact = _state.buffArtifact;
    static constexpr auto& deckCollectionBuf = _state.deckCollectionBuf;
    static constexpr auto& buffMonster = _state.buffMonster;
    static constexpr auto& buffMonsterSkill = _state.buffMonsterSkill;
    static constexpr auto& buffMedal = _state.buffMedal;
    static constexpr auto& buffSoul = _state.buffSoul;
    static constexpr auto& buffDiploma = _state.buffDiploma;
    static constexpr auto& buffEvent = _state.buffEvent;
    static constexpr auto& buffWorldBoss_Skill = _state.buffWorldBoss_Skill;
    static constexpr auto& buffWorldBoss = _state.buffWorldBoss;
    static constexpr auto& buffMonsterLab = _state.buffMonsterLab;
    static constexpr auto& IsDiploma = _state.isDiploma;
    static constexpr auto& IsHunterSkin = _state.isHunterSkin;

    // How a field of a spec follows from those of the buckets.
    enum Join { Sum, Product };
    struct Bonus {
        using Sources = std::initializer_list<std::reference_wrapper<const float>>;
        float& field;
        Join join;
        Sources sources;
        Sources ofRole = {};  // added for monsters with a team role, and not for pets

        float Value() const;
    };
    static const Bonus* FindBonus(const float& field);  // none: of a bucket, which is read as it is

    // What follows when the player has grown: the buffs are folded anew, then the fight reads them, then the tutorial
    // and the guide measure. Whoever commits hands on the answer, and knows no order:
    //
    //     ZO_BuffManager::AfterGrowth(ZO_PlayerData::UpgradeRune(manager.jobInfo));
    //
    // Of a refused commit only the goals hear: they are measured at every visit's end.
    static void AfterGrowth(Growth growth);

    // Everything, in the order that the sources need.
    static void UpdateAll();
    static void Reset() { _state = {}; }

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
    // With these passives, and without the skills that end with the stage.
    static ZO_Spec_Battle MonsterSpecWith(const ZO_Buff_Monster& passives, data_MonsterInfo::TeamRole teamRole);

    static double GetHunterAttackPower();  // the measure of the pets' and the player's own skills

    static void UpdateSpecForBattle();  // the hunter's
    static void UpdateSpecForMonsterBattle();
    static void UpdateSpecForMoney();

    // Mind the different answers for a role that is neither of the three.
    static const ZO_Spec_Battle& GetSpecForMonsterBattle(data_MonsterInfo::TeamRole teamRole);  // the tankers'
    static const ZO_Buff_MonsterLabMonster& GetBuffMonsterLab(
        data_MonsterInfo::TeamRole teamRole);  // the range dealers'

private:
    static void Refold(Growth::Kind kind);
    static std::span<const Bonus> HunterBonuses();
    static std::span<const Bonus> MonsterBonuses();
    static std::span<const Bonus> MoneyBonuses();
    static const Bonus _hunterBonuses[], _monsterBonuses[], _moneyBonuses[];
};
