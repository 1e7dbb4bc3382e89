#include "guidance/guide/ZO_GuideMissionController.h"

#include "arena/worldboss/ZO_BattleDataManager.h"
#include "backend/Staging.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ServerClock.h"
#include "guidance/goals/Measures.h"
#include "hunter/weapons/Zo_WeaponUpgradeManager.h"
#include "monster/laboratory/ZO_LaboratoryManager.h"
#include "monster/pets/ZO_PetDragonSkillUpgradeManager.h"
#include "records/tables/GameData.h"

namespace {

bool IsDoneOrNot(data_GuideMissionInfo::Types type) {
    using enum data_GuideMissionInfo::Types;
    return type == DeckCollection || (type >= PurchaseDungeonTicket && type <= PurchaseWorldBossSkillBook) ||
           type == WorldBossPlay || type == WorldBossSkillUp;
}

template <class Record>
int LevelIn(const Record* record, int Record::*level) {
    return record ? record->*level : 0;
}

int SumOverWorldBossSkills(int ZO_WorldBossSkillData::*field) {
    int sum = 0;
    for (const data_WorldBossSkillInfo& row : Tables().worldBossSkillInfoList)
        sum += LevelIn(ZO_PlayerData::battleData.FindSkill(row.id), field);
    return sum;
}

bool isSkillUpWorldBoss() {
    return SumOverWorldBossSkills(&ZO_WorldBossSkillData::lv) > int(Tables().worldBossSkillInfoList.size());
}

// With what is made on a page that is still open, and may be spent there, too.
int WholeAmountOf(ItemType item) { return int(std::min(Staging::Balance(item), 1e9)); }

int PiecesToGrind() {
    using enum ItemType;
    return WholeAmountOf(RunePieceRed) + WholeAmountOf(RunePieceBlue) + WholeAmountOf(RunePieceGreen) +
           WholeAmountOf(RunePieceYellow);
}

int EssenceInSpareWeapons() {
    int essence = 0;
    for (const ZO_WeaponData& weapon : ZO_PlayerData::weaponInventory.weapons)
        if (const data_WeaponInfo* row = data_WeaponInfo::Find(weapon.id);
            row && Zo_WeaponUpgradeManager::CanDecompose(*row))
            essence += weapon.parts * int(row->essence);
    return essence;
}

}  // namespace

bool ZO_GuideMissionController::GuideMissionDone() {
    return ZO_PlayerData::gamePlayData.guideMission > int(Tables().guideMissionInfoList.size());
}

const data_GuideMissionInfo* ZO_GuideMissionController::FindCurrent() {
    return Mission::FindById(ZO_PlayerData::gamePlayData.guideMission);
}

void ZO_GuideMissionController::Init() {
    challengeBoss = false;
    OnGameplayEvent.AddStatic(
        this, [this](GameplayEventType type, int, const std::string&) { OnGameplayEventReceived(type); });
    OnCompleteGameEvent.AddStatic(this, [this](GameplayEventType type) {
        if (type == GameplayEventType::ChallengeBoss) challengeBoss = false;
    });
}

void ZO_GuideMissionController::Close() {
    OnGameplayEvent.RemoveStatic(this);
    OnCompleteGameEvent.RemoveStatic(this);
}

// A row's gameEvent is the one that measures its type: the tables' rules see to that.
void ZO_GuideMissionController::OnGameplayEventReceived(GameplayEventType type) {
    if (type == GameplayEventType::ClickBossChallengeBoss) challengeBoss = true;
    const Mission* mission = FindCurrent();
    if (!mission || mission->gameEvent != type) return;
    const int reached = Measure(*mission);
    const bool isFlag = IsDoneOrNot(mission->type) || mission->type == Mission::Types::ChallengeBoss;
    // What was bought yesterday, or has been spent since, can't be measured any more.
    const bool wasDone = ZO_PlayerData::gamePlayData.CheckPlayRecord(ZO_PlayRecord::DoneGuideMission) ||
                         ZO_PlayerData::localData.guideMission == mission->id;
    if (wasDone || reached >= (isFlag ? 1 : mission->condition)) {
        ZO_PlayerData::localData.guideMission = mission->id;
        Measures::KeepAsDone(ZO_PlayRecord::DoneGuideMission);
        GamePlayHub::RaiseGameplayEvent(GameplayEventType::CompleteGuideMission, mission->id);
    } else if (!IsDoneOrNot(mission->type)) {
        GamePlayHub::RaiseGameplayEvent(GameplayEventType::UpdateGuideMissionStatus, reached);
    }
}

int ZO_GuideMissionController::Measure(const Mission& mission) const {
    using Player = ZO_PlayerData;
    const ZO_MainStoryPlayData& progress = Player::gamePlayData;
    const ZO_WorldBossBattleData& boss = Player::battleData.worldBossData;
    const int subject = mission.gameEventSubId;
    // Luck decides which monsters and weapons come. Whoever lacks the one that is asked for would wait for days.
    const auto levelOr = [&](const auto* owned, auto level) { return owned ? owned->*level : mission.condition; };
    const auto ofMonster = [&](int ZO_MonsterData::*level) {
        return levelOr(Player::monsterInventory.GetMonster(GetMonsterId(mission)), level);
    };
    const auto wasBought = [](const char* product) { return Player::GetLimitedGoolds(product) != nullptr; };

    switch (mission.type) {
        using enum Mission::Types;
        case StageClear: return progress.clearStageId;
        case ChallengeBoss: return challengeBoss;
        case MedalOpen: return progress.medal;

        case HunterStatEnchantAtk: return Measures::StatLevel(&ZO_HunterData::lvAttack);
        case HunterStatEnchantDef: return Measures::StatLevel(&ZO_HunterData::lvDefense);
        case HunterStatEnchantHp: return Measures::StatLevel(&ZO_HunterData::lvHp);
        case HunterSkillEnchant: return Player::hunterData.GetSkillLevel(subject);
        case CostumeLevel: {
            const auto& slots = Player::hunterData.costumeAbility.slots;
            return slots.empty() ? 0 : std::ranges::max(slots, {}, &ZO_CostumeSlot::lv).lv;
        }
        case RuneUpgrade: return LevelIn(Player::hunterData.GetRuneData(subject), &ZO_RuneData::level);
        case PrimeRuneUpgrade: return Player::hunterData.GetRuneData(subject) != nullptr;
        case RuneDecompose: {
            // The Great Rune asks for powder before the guide does. Whoever has ground all pieces for it would wait for
            // days, as only the lucky wheel brings new ones until the adventure opens.
            const int powder = WholeAmountOf(ItemType::RunePowder);
            return powder + PiecesToGrind() < mission.condition ? mission.condition : powder;
        }
        case Runecompose: return WholeAmountOf(ItemType::RunePiecePurple);

        case WeaponEnchantSSLevel:
            return levelOr(Player::weaponInventory.Find(GetWeaponId(mission)), &ZO_WeaponData::level);
        case WeaponEnchantBuffAtk: return Measures::Percent(ZO_BuffManager::buffWeapon.attackBonus);
        case WeaponEnchantBuffHp: return Measures::Percent(ZO_BuffManager::buffWeapon.hPBonus);
        case WeaponEnchantBuffDef: return Measures::Percent(ZO_BuffManager::buffWeapon.defenseBonus);
        case WeaponDecomposition: {
            // Luck decides who has weapons to break down. Whoever lacks them would wait for days, as the guide asks for
            // the summons that bring them only behind this.
            const int essence = WholeAmountOf(ItemType::WeaponEssence);
            return essence + EssenceInSpareWeapons() < mission.condition ? mission.condition : essence;
        }

        case MonsterEnchant:
        case MonsterEnchantSLevel:
        case MonsterEnchantSSLevel: return ofMonster(&ZO_MonsterData::level);
        case MonsterSkillName:
        case MonsterSkillSk: return ofMonster(&ZO_MonsterData::skLv);
        case MonsterSkillPt: return ofMonster(&ZO_MonsterData::ptLv);
        case MonsterSkillcc: return ofMonster(&ZO_MonsterData::ccLv);
        case MonsterEnchantBuffAtk: return Measures::Percent(ZO_BuffManager::buffMonster.monsterAttack);
        case MonsterEnchantBuffHp: return Measures::Percent(ZO_BuffManager::buffMonster.monsterHealth);
        case MonsterEnchantBuffDef: return Measures::Percent(ZO_BuffManager::buffMonster.monsterDefense);
        case DeckCollection: {
            // Luck decides which monsters come, too, and the guide asks for more summons only behind this.
            const auto* collection = data_DeckCollectInfo::Find(data_DeckCollectInfo::Type(subject));
            const auto hasCome = [](int monster) { return Player::monsterInventory.GetMonster(monster) != nullptr; };
            return Player::monsterInventory.CheckCollectionData(subject) ||
                   (collection && !std::ranges::all_of(collection->monsterList, hasCome));
        }
        case PetDragonEnchant: {
            // Luck decides which pets come. Whoever lacks a copy of this one would stand still for good without buying
            // more tickets, as the guide's next ones lie far behind it.
            const ZO_PetDragonSkillData* pet = Player::petDragonSkillInventory.FindSkill(subject);
            const int level = LevelIn(pet, &ZO_PetDragonSkillData::lv);
            const float copies = float(LevelIn(pet, &ZO_PetDragonSkillData::parts));
            const bool canGrow = copies >= ZO_PetDragonSkillUpgradeManager::GetPetDragonEnchantPrice_Pet(level);
            return canGrow ? level : std::max(level, mission.condition);
        }
        case LaboratoryLevelUp_RangeAttack:
        case LaboratoryLevelUp_TankerDefence: {
            // The laboratory has its dot before the guide comes to it. Whoever has spent all points by then would wait
            // for days, as new ones come with team levels alone.
            const int level = LevelIn(Player::laboratoryData.FindByMonsterLab(subject), &ZO_MonsterLabData::level);
            return ZO_LaboratoryManager::CanResearchAny() ? level : std::max(level, mission.condition);
        }

        case MonsterGachaCount: return Player::GetGachaCount(GachaCategory::Monster);
        case WeaponGachaCount: return Player::GetGachaCount(GachaCategory::Weapon);
        case PetDragonGachaCount: return Player::GetGachaCount(GachaCategory::Pet);
        case PurchaseDungeonTicket: return wasBought("item_item_01");
        case PurchaseTribeTowerTicket: return wasBought("item_item_04");
        case PurchaseAdventureTicket: return wasBought("item_item_05");
        case PurchaseWorldBossSkillBook:
            return isSkillUpWorldBoss() || SumOverWorldBossSkills(&ZO_WorldBossSkillData::parts) > 0;

        case DungeonStageFire: return progress.dungeonFireClearId;
        case DungeonStageIce: return progress.dungeonIceClearId;
        case DungeonStagePoison: return progress.dungeonPoisonClearId;
        case DungeonStageGold: return progress.dungeonGoldClearId;
        case TribeTowerClearStage: return Player::battleData.tribeTowerData.floor;
        case AdventureClearStage: return progress.adventureData.adventureId;
        case WorldBossPlay: {
            // Whoever looks in for ten minutes at seven in the evening in New York, or at nine in Seoul, finds the
            // ranks being counted each day, and would stand still for good.
            using Battles = ZO_BattleDataManager;
            const bool isClosed = Battles::CheckBattle(Battles::TodaysDifficult()) == Battles::Refusal::RanksAreCounted;
            return isClosed || (boss.battleCount > 0 && boss.dayOffset == ServerClock::Today().dayOfYear);
        }
        case WorldBossSkillUp: return isSkillUpWorldBoss();
    }
    return 0;
}
