/*
 * Fills the buckets from the player's records and the running events. The usual path goes from an
 * owned thing to its table row, from the row to a passive, and the passive adds its effect to the
 * bucket; what has no row or passive adds nothing. A bucket is emptied or replaced before it is
 * filled, so a refill doesn't count things twice. Refresh then folds specs from it, while Keep
 * leaves that to a caller that still has other buckets to fill. The functions that return a sum
 * share their arithmetic between the real fill and previews.
 */
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "gamedata/ThreeMealTime.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/saved/Bits.h"
#include "records/tables/GameData.h"

// ---- what the hunter has learned and wears

ZO_Buff_HunterSkill ZO_BuffManager::SkillBuffOf(const ZO_HunterData& hunter) {
    ZO_Buff_HunterSkill buff;
    for (const ZO_SkillData& skill : hunter.skillDataList) {
        const data_SkillInfo* row = data_SkillInfo::FindById(skill.id);
        // A missing row gives a missing passive, so the one test below covers both. The same chain
        // is used for the other sources.
        const data_PassiveData* passive = row ? data_PassiveData::Find(row->passive) : nullptr;
        if (passive) passive->CalculateForHunterSkill(skill.level, *row, buff);
    }
    return buff;
}

// Of the real record: every stage refolds, and levels that are only staged must not fight.
void ZO_BuffManager::UpdateBuffForHunterSkill(Specs specs) {
    // Assigning the sum replaces the whole bucket, so no Reset is needed before it.
    bufHunterSkill = SkillBuffOf(ZO_PlayerData::hunterData);
    if (specs == Specs::Refresh) UpdateSpecForBattle();
}

void ZO_BuffManager::UpdateBuffForWeapon(Specs specs) {
    buffWeapon.Reset();
    // Every weapon owned counts, not just the one in hand; which one is in hand only decides the
    // passive that it gives.
    for (const ZO_WeaponData& weapon : ZO_PlayerData::weaponInventory.weapons) {
        const data_WeaponInfo* row = data_WeaponInfo::Find(weapon.id);
        // A level without an enchant row takes the weapon out altogether, its potential included.
        if (!row || !data_WeaponEnchantInfo::Find(weapon.level)) continue;
        // A weapon in hand that has no passive for use is treated like one that is merely owned,
        // so it still gives passiveHave.
        const bool inHand =
            weapon.id == ZO_PlayerData::hunterData.selectedWeaponID && row->passiveUse != PassiveType::No;
        // Two passives per weapon: one for use or for possession, never both, and passiveAttack in
        // either case.
        for (PassiveType type : {inHand ? row->passiveUse : row->passiveHave, row->passiveAttack}) {
            const data_PassiveData* passive = data_PassiveData::Find(type);
            if (!passive) continue;
            passive->CalculateForWeapon(weapon.level, row->passiveCoef, buffWeapon);
            // Potential comes on top of the level, through the same passive. A weapon in hand at
            // level 5 with potential 2 adds four times: 5 and 2 for passiveUse, then 5 and 2 for
            // passiveAttack.
            if (weapon.GetPotenLevel() >= 1) passive->CalculateForWeaponPoten(weapon.GetPotenLevel(), buffWeapon);
        }
    }
    if (specs == Specs::Refresh) UpdateSpecForBattle();
}

// A set that is only looked at doesn't fight: the page may be left open for the night.
void ZO_BuffManager::UpdateBuffForCostumeAbility(Specs specs) {
    buffCostumeAbility.Reset();
    ZO_CostumeAbility& sets = ZO_PlayerData::hunterData.costumeAbility;
    // The set pinned for the fight goes first; the selected slot counts only while none is pinned.
    const int inFight = ZO_GamePlay::gamePlayCache.costumeSetInFight.value_or(sets.selectedSlot);
    if (const ZO_CostumeSlot* slot = sets.GetSlot(inFight, ZO_GameData::GameContents.maxCostumeSlot)) {
        // The cap grows with the level of the slot. If the constant were 10, a slot at level 3
        // would allow 30: an ability at 35 counts as 30, one at 12 stays 12.
        const int cap = Tables().constData.MaxAbilityPerCostume * slot->lv;
        for (const ZO_Ability& line : slot->abilities) {
            const data_AbilityInfo* row = data_AbilityInfo::Find(line.id);
            const data_PassiveData* passive = row ? data_PassiveData::Find(row->passive) : nullptr;
            if (passive) data_AbilityInfo::CalculateBuff(std::min(cap, int(line.lv)), *passive, buffCostumeAbility);
        }
    }
    if (specs == Specs::Keep) return;
    UpdateSpecForBattle();
    UpdateSpecForMoney();
}

void ZO_BuffManager::UpdateBuffForArtifact(Specs specs) {
    buffArtifact.Reset();
    for (const ZO_ArtifactData& artifact : ZO_PlayerData::artifactInventory.artifacts) {
        const data_ArtifactInfo* row = data_ArtifactInfo::Find(artifact.id);
        const data_PassiveData* passive = row ? data_PassiveData::Find(row->passive) : nullptr;
        if (passive) passive->CalculateForArtifact(artifact.level, buffArtifact);
    }
    // Artifacts are sources in all three tables, so all three folds must follow.
    if (specs == Specs::Keep) return;
    UpdateSpecForMoney();
    UpdateSpecForBattle();
    UpdateSpecForMonsterBattle();
}

// Reads nothing of the player's but its argument, so a working copy can be measured without
// touching the real bucket.
ZO_Buff_RuneAbility ZO_BuffManager::RuneBuffOf(const ZO_HunterData& hunter) {
    ZO_Buff_RuneAbility buff;
    for (const ZO_RuneData& rune : hunter.runeDataList) {
        const data_RuneInfo* row = data_RuneInfo::Find(rune.id);
        const data_PassiveData* passive = row ? data_PassiveData::Find(row->passive) : nullptr;
        if (passive) passive->CalculateForRune(rune.level, *row, buff);
    }
    return buff;
}

void ZO_BuffManager::UpdateBuffForRune(Specs specs) {
    // In the monsters' table runes stand among the role sources only, so the fold gives them to
    // monsters with a role and not to pets.
    buffRuneAbility = RuneBuffOf(ZO_PlayerData::hunterData);
    if (specs == Specs::Keep) return;
    UpdateSpecForBattle();
    UpdateSpecForMonsterBattle();
}

void ZO_BuffManager::UpdateBuffForHunterSkin(Specs specs) {
    buffHunterSkin.Reset();
    // The list holds the passives themselves, with no row to look up. Its pointers are used
    // unchecked, so it must never contain a null.
    for (const data_PassiveData* passive : ZO_GameData::skinBuffList)
        passive->CalculateForHunterSkinBuff(buffHunterSkin);
    if (specs == Specs::Keep) return;
    UpdateSpecForMonsterBattle();
    UpdateSpecForBattle();
    UpdateSpecForMoney();
}

// ---- what the monsters bring

void ZO_BuffManager::UpdateBuffForMonsterLab(Specs specs) {
    buffMonsterLab.Reset();
    for (const ZO_MonsterLabData& node : ZO_PlayerData::laboratoryData.monsterLabDataList) {
        using enum data_monsterLapInfo::Type;
        const data_monsterLapInfo* row = data_monsterLapInfo::Find(node.id);
        const data_PassiveData* passive = row ? data_PassiveData::Find(row->passive) : nullptr;
        if (!passive) continue;
        // The three roles have parts of their own, which the monsters' fold copies into labOfRole
        // one at a time. The common part is named directly in the table and reaches every role.
        switch (row->type) {
            case Melee: passive->UpdateBuffMonsterLabByMonster(buffMonsterLab.melee, *row, node.level); break;
            case Range: passive->UpdateBuffMonsterLabByMonster(buffMonsterLab.range, *row, node.level); break;
            case Tanker: passive->UpdateBuffMonsterLabByMonster(buffMonsterLab.tanker, *row, node.level); break;
            case Common: passive->UpdateBuffMonsterLabByCommon(buffMonsterLab.common, *row, node.level); break;
        }
    }
    if (specs == Specs::Keep) return;
    UpdateSpecForBattle();
    UpdateSpecForMonsterBattle();
}

ZO_Buff_Monster ZO_BuffManager::SumOfPassives(const std::vector<ZO_MonsterData>& monsters) {
    ZO_Buff_Monster sum;
    // Each entry of the list counts, whether or not the monster is in a team.
    for (const ZO_MonsterData& monster : monsters) {
        const data_MonsterInfo* row = data_MonsterInfo::Find(monster.id);
        const data_PassiveData* passive = row ? data_PassiveData::Find(row->passive) : nullptr;
        if (!passive) continue;
        passive->CalculateForMonster(monster.level, sum);
        // The potential adds to what the level gave and doesn't replace it; at 0 there is nothing
        // to add.
        if (monster.GetPotenLevel() > 0) passive->CalculateForMonsterPoten(monster.GetPotenLevel(), sum);
    }
    return sum;
}

void ZO_BuffManager::UpdateBuffForMonster(Specs specs) {
    buffMonster = SumOfPassives(ZO_PlayerData::monsterInventory.monsters);
    if (specs == Specs::Keep) return;
    UpdateSpecForMoney();
    UpdateSpecForMonsterBattle();
    UpdateSpecForBattle();
}

void ZO_BuffManager::UpdateBuffForMedal(Specs specs) {
    buffMedal.Reset();
    for (const data_MedalInfo& row : Tables().medalInfoList) {
        // The saved number is the highest medal reached, and all up to it count: with 3, the rows
        // 1, 2 and 3 add and row 4 ends the loop. This needs the table sorted by rising id, as a
        // high id near the front would cut off those behind it.
        if (int(row.id) > ZO_PlayerData::gamePlayData.medal) break;
        if (const data_PassiveData* passive = data_PassiveData::Find(row.passive))
            passive->CalculateForMedal(buffMedal);
    }
    if (specs == Specs::Keep) return;
    UpdateSpecForMoney();
    UpdateSpecForMonsterBattle();
}

void ZO_BuffManager::UpdateDeckCollectionBuff(Specs specs) {
    deckCollectionBuf.Reset();
    const auto& rows = Tables().deckCollectionInfoList;
    // The saved bit is the row's position in the table, not its type. Moving rows would hand the
    // player's collections to others, so new rows belong at the end. The cast to int below picks
    // the overload that adds one collection.
    for (size_t i = 0; i < rows.size(); ++i)
        if (TestBit(ZO_PlayerData::monsterInventory.collectionDatas, int(i)))
            UpdateDeckCollectionBuff(int(rows[i].deckType));
    if (specs == Specs::Refresh) UpdateSpecForMonsterBattle();
}

// Adds to the bucket without emptying it and folds no spec. Call it once per completed collection,
// as a second call counts it again, and fold afterwards.
void ZO_BuffManager::UpdateDeckCollectionBuff(int type) {
    const data_DeckCollectInfo* row = data_DeckCollectInfo::Find(data_DeckCollectInfo::Type(type));
    if (!row) return;
    // Counted before the passive is looked up, so a collection without one still raises the count.
    ++deckCollectionBuf.collectionCount;
    if (const data_PassiveData* passive = data_PassiveData::Find(row->passive))
        passive->CalculateForDeckCollection(deckCollectionBuf);
}

// ---- what lasts for a while

void ZO_BuffManager::UpdateBuffForMonsterSkill(Specs specs) {
    buffMonsterSkill.Reset();
    // The list is shared with the world boss skills below. Each of the two fills picks the entries
    // that its own table knows and passes over the rest.
    for (const ZO_Buff& buff : ZO_GamePlay::buffGame.skillBuffList)
        if (const data_PassiveData* passive = data_PassiveData::FindByBuffId(buff.buffId))
            passive->CalculateForMonsterBuffSkill(buff.level, buffMonsterSkill);
    if (specs == Specs::Keep) return;
    UpdateSpecForBattle();
    UpdateSpecForMonsterBattle();
}

void ZO_BuffManager::UpdateBuffForWorldBossSkill(Specs specs) {
    buffWorldBoss_Skill.Reset();
    for (const ZO_Buff& buff : ZO_GamePlay::buffGame.skillBuffList) {
        // Here the buff's id is read as a PassiveType, unlike in the monster skills' fill, which
        // looks it up as a buff id.
        const data_WorldBossSkillInfo* row = data_WorldBossSkillInfo::FindByType(PassiveType(buff.buffId));
        if (row)
            row->CalcOption(buff.level, ZO_GameData::battleData.worldBossData.GetSkillOptionData(row->id),
                            buffWorldBoss_Skill);
    }
    if (specs == Specs::Keep) return;
    UpdateSpecForBattle();
    UpdateSpecForMonsterBattle();
}

void ZO_BuffManager::UpdateBuffForSoul(Specs specs) {
    // Soul values are factors in the specs, so an emptied bucket has to hold 1 where no blessing
    // is active; a 0 would bring the hunter's attack power to 0.
    buffSoul.Reset();
    for (const ZO_Buff& buff : ZO_PlayerData::hunterData.buffData.buffList) {
        const data_SoulBuffInfo* row = data_SoulBuffInfo::Find(buff.buffId);
        const data_PassiveData* passive = row ? data_PassiveData::Find(row->passive) : nullptr;
        if (passive) passive->CalculateForSoulBuff(buffSoul);
    }
    if (specs == Specs::Keep) return;
    UpdateSpecForMonsterBattle();
    UpdateSpecForBattle();
    UpdateSpecForMoney();
}

void ZO_BuffManager::UpdateBuffForDiploma() {
    buffDiploma.Reset();
    const data_PassiveData* passive = data_PassiveData::Find(PassiveType::Soul_Diploma);
    // IsDiploma has to be set before this call. No spec is folded here, so whoever calls it
    // outside UpdateAll must follow with UpdateSpecForMoney, where both of its bonuses go.
    if (IsDiploma && passive) passive->CalculateForDiploma(buffDiploma);
}

void ZO_BuffManager::UpdateBuffForEvent(Specs specs) {
    using Type = data_EventInfo::Type;
    // The gem coin event is not in this list because it is applied on its own below, without
    // asking IsInBuffEvent.
    constexpr std::pair<Type, PassiveType> kBuffs[] = {{Type::BuffEvent_MS, PassiveType::Event_MonsterStone},
                                                       {Type::BuffEvent_GD, PassiveType::Event_GoldCoin},
                                                       {Type::BuffEvent_Attack, PassiveType::Event_Attack},
                                                       {Type::BuffEvent_AttackSpeed, PassiveType::Event_AttackSpeed},
                                                       {Type::BuffEvent_PotenStone, PassiveType::Event_PotenStone}};
    const auto apply = [](PassiveType type, const ZO_ClientEventData& event) {
        // The strength comes from the running event, which hands its own value to the passive.
        if (const data_PassiveData* passive = data_PassiveData::Find(type))
            passive->CalculateForEvent(buffEvent, event.eventData.val);
    };

    buffEvent.Reset();
    // Outside these hours the bucket stays empty, even while events run. Nothing here watches the
    // clock, so the fill must be repeated when the hours begin or end.
    if (ThreeMealTime::CheckThreeMealTime()) {
        if (const ZO_ClientEventData* event = ZO_GameData::FindEventByType(Type::GemCoinBonusEvent))
            apply(PassiveType::Event_GemCoin, *event);
        // Every running event is held against the pairs, so two events of the same type both add
        // their value.
        if (ZO_GameData::IsInBuffEvent())
            for (const ZO_ClientEventData& event : ZO_GameData::clientEventDataList)
                for (const auto& [type, passive] : kBuffs)
                    if (event.eventInfo->isBuff && event.eventInfo->eventType == type) apply(passive, event);
    }
    if (specs == Specs::Keep) return;
    UpdateSpecForMonsterBattle();
    UpdateSpecForBattle();
    UpdateSpecForMoney();
}

void ZO_BuffManager::UpdateBuffForWorldBoss() {
    buffWorldBoss.Reset();
    const ZO_WorldBossContentData& today = ZO_GameData::battleData.worldBossData;
    for (int id : {today.bossBuff1, today.bossBuff2}) {
        const data_WorldBossBuffInfo* row = data_WorldBossBuffInfo::Find(id);
        // An unknown id ends the fill, so if the first has no row the second isn't looked at.
        if (!row) return;
        // The id serves twice, as key of the row and as index of today's values, hence the check
        // of the range: with 5 values, ids 0 to 4 add something and a known id of 5 adds nothing.
        if (id >= 0 && id < int(today.passiveList.size())) row->CalcBuff(today.passiveList[id].val, buffWorldBoss);
    }
}
