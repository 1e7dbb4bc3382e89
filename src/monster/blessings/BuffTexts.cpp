/*
 * Turns passive types into the words shown to the player, and lists which buffs appear and in what
 * order. Small tables tie a type to its text, and the table in which a type is found decides where
 * its numbers come from: the pet's skill, the world boss skill or the buff manager. Skill buffs
 * come back as two parts, what and how long, which OfSkillBuff joins; soul buffs take their
 * description from their own table.
 */
#include "monster/blessings/BuffTexts.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/text/Localisation.h"
#include "gamedata/ZO_GameData.h"
#include "records/tables/GameData.h"

namespace BuffTexts {
namespace {

using enum data_PassiveData::PassiveType;

// The pointer to member lets one table name a different field of the buff manager's data for each
// type. The running text takes that number; the possible one does without.
struct MonsterBuff {
    PassiveType passive;
    float ZO_Buff_MonsterSkill::*value;
    const char *running, *possible;
};
// A further monster buff needs a row here for its words and an entry in SkillBuffs for its tile.
constexpr MonsterBuff kMonsterBuffs[] = {
    {SkillBuff_Attack, &ZO_Buff_MonsterSkill::skillBuff_Attack, "Skill/str_PlayerBuff_MonsterSkillAttack",
     "Skill/str_PlayerBuff_MonsterSkillAttackNonValue"},
    {SkillBuff_AttackSpeed, &ZO_Buff_MonsterSkill::skillBuff_AttackSpeed,
     "Skill/str_PlayerBuff_MonsterSkillAttackSpeed", "Skill/str_PlayerBuff_MonsterSkillAttackSpeedNonValue"},
    {SkillBuff_MoveSpeed, &ZO_Buff_MonsterSkill::skillBuff_MoveSpeed, "Skill/str_PlayerBuff_MonsterSkillMoveSpeed",
     "Skill/str_PlayerBuff_MonsterSkillMoveSpeedNonValue"},
    {SkillBuff_Defense, &ZO_Buff_MonsterSkill::skillBuff_Defense, "Skill/str_PlayerBuff_MonsterSkillDefense",
     "Skill/str_PlayerBuff_MonsterSkillDefenseNonValue"},
    {SkillBuff_Hp, &ZO_Buff_MonsterSkill::skillBuff_Hp, "Skill/str_PlayerBuff_MonsterSkillHp",
     "Skill/str_PlayerBuff_MonsterSkillHpNonValue"}};

// Holds no value, unlike MonsterBuff: strength and duration are worked out from the skill's level
// when the text is asked for.
struct TimedBuff {
    PassiveType passive;
    const char* alias;
};
constexpr TimedBuff kPetBuffs[] = {{Pet_EvadeTanker, "Skill/str_PlayerBuff_PetEvadeTanker"},
                                   {Pet_AttackPowerMeleeDealer, "Skill/str_PlayerBuff_PetAttackPower"},
                                   {Pet_AttackSpeedUp, "Skill/str_PlayerBuff_PetAttackSpeed"},
                                   {Pet_InvincibleMeleeDealer, "Skill/str_PlayerBuff_PetInvincibleMelee"},
                                   {Pet_AdvantagePower, "Skill/str_PlayerBuff_PetAdvantagePower"}};
// Kept apart from the pets' table because WordsOf picks the calculation by the table that holds
// the type.
constexpr TimedBuff kWorldBossBuffs[] = {{WorldBossSkill_MonmoWind, "Skill/str_PlayerBuff_WorldBossMonmoWind"},
                                         {WorldBossSkill_StrongWill, "Skill/str_PlayerBuff_WorldBossStrongWill"},
                                         {WorldBossSkill_WindShoes, "Skill/str_PlayerBuff_WorldBossWindShoes"}};

// Works for both kinds of table, as both have a field passive. The array comes by reference, so
// its size is known and the result points into the table itself; null means not found.
template <class Buff, size_t N>
const Buff* FindBuff(const Buff (&buffs)[N], PassiveType passive) {
    const Buff* found = std::ranges::find(buffs, passive, &Buff::passive);
    return found == std::end(buffs) ? nullptr : found;
}

// The value is a fraction, so 0.25 goes into the text as 25 percent.
std::string WithPercent(const char* alias, float value) {
    return Localisation::Translate(alias, Number(100 * value, "N2"));
}

// An empty what stands for a type that has no words.
struct BuffWords {
    std::string what, howLong;
};

BuffWords ForSeconds(const TimedBuff& buff, float value, float seconds) {
    return {WithPercent(buff.alias, value),
            Localisation::Translate("Skill/str_PlayerBuff_ActiveTime", Number(seconds, "N2"))};
}

BuffWords OfPet(const TimedBuff& buff) {
    // The skill row is found by the passive, and its monsterId then leads to the player's own pet,
    // whose level drives the numbers.
    const data_PetSkillInfo* skill = data_PetSkillInfo::Find(buff.passive);
    const ZO_PetDragonSkillData* pet =
        skill ? ZO_PlayerData::petDragonSkillInventory.FindSkill(skill->monsterId) : nullptr;
    // A pet that the player lacks still gets its text, with 0 percent for 0 seconds.
    if (!pet) return ForSeconds(buff, 0, 0);
    // The invincibility takes its value from another option than the other pet skills.
    const float value =
        buff.passive == Pet_InvincibleMeleeDealer ? skill->CalcOption4(pet->lv) : skill->CalcOption2(pet->lv);
    return ForSeconds(buff, value, skill->CalcDuration(pet->lv));
}

BuffWords OfWorldBossSkill(const TimedBuff& buff) {
    const data_WorldBossSkillInfo* row = data_WorldBossSkillInfo::FindByType(buff.passive);
    const ZO_WorldBossSkillData* skill = row ? ZO_PlayerData::battleData.FindSkill(row->id) : nullptr;
    // As with pets, a skill that is unknown or not owned shows zeros, not an empty text.
    if (!skill) return ForSeconds(buff, 0, 0);
    // Value and duration are both worked out from the skill's level and this option, which is
    // looked up by the same row id.
    const auto* option = ZO_GameData::battleData.worldBossData.GetSkillOptionData(row->id);
    return ForSeconds(buff, row->CalcOption(skill->lv, option), row->CalcValidTime(skill->lv, option));
}

std::string OfRunningEvents() {
    std::string text;
    for (const ZO_ClientEventData& event : ZO_GameData::clientEventDataList) {
        // Events without an info row, or whose row is not a buff, are passed over. Two that
        // remain, with values 2 and 3, read as their names followed by ×2 and ×3 with a dot
        // between them; none gives an empty text.
        if (!event.eventInfo || !event.eventInfo->isBuff) continue;
        if (const data_EventBuffInfo* row = data_EventBuffInfo::Find(event.eventInfo->eventType))
            text.append(text.empty() ? "" : " · ")
                .append(Format("{0} ×{1}", Localisation::Translate(row->alias), event.eventData.val));
    }
    return text;
}

}  // namespace

std::span<const PassiveType> SoulBuffs() {
    // Static, because the span that is returned does not own the array and must outlive the call.
    static constexpr PassiveType kOrder[] = {
        Soul_HotTime,         Soul_Diploma,           Soul_FireDragon_Battle,    Soul_BlueDragon_Battle,
        Soul_King_Battle,     Soul_Mirrowel_Infinity, Soul_Mirrowel_AttackPower, Soul_Mirrowel_AttackSpeed,
        Soul_Mirrowel_Health, Soul_Mirrowel_Gold,     Soul_PotenStone1,          Soul_PotenStone2};
    return kOrder;
}

std::span<const PassiveType> SkillBuffs() {
    // Holds the types of all three tables above, since a type found in none of them would have no
    // words.
    static constexpr PassiveType kOrder[] = {
        SkillBuff_Attack,  SkillBuff_AttackSpeed,      SkillBuff_MoveSpeed,       SkillBuff_Defense,
        SkillBuff_Hp,      WorldBossSkill_MonmoWind,   WorldBossSkill_StrongWill, WorldBossSkill_WindShoes,
        Pet_EvadeTanker,   Pet_AttackPowerMeleeDealer, Pet_AttackSpeedUp,         Pet_InvincibleMeleeDealer,
        Pet_AdvantagePower};
    return kOrder;
}

// Collects the soul buffs that are on, then what the monsters and the pets of the first story deck
// can bring. The result refers to one shared list that the next call clears, so a caller that
// needs it longer has to copy it.
const std::vector<PassiveType>& GetCheckBuff() {
    ZO_HunterData& hunter = ZO_PlayerData::hunterData;
    static std::vector<PassiveType> passives;  // every stage of the fight asks
    passives.clear();
    for (const PassiveType passive : SoulBuffs())
        if (const data_SoulBuffInfo* row = data_SoulBuffInfo::FindByType(passive);
            row && hunter.buffData.IsBuff(row->id))
            passives.push_back(passive);

    for (const int id : hunter.deckContainer.GetDecK(ZO_Deck::Type::MainStory1).botList) {
        const data_MonsterInfo* row = data_MonsterInfo::Find(id);
        // Several monsters can bring the same buff: two with SkillBuff_Attack give one entry.
        // Types outside the table, and ids without a monster row, give none.
        if (row && FindBuff(kMonsterBuffs, row->buffType) && !std::ranges::count(passives, row->buffType))
            passives.push_back(row->buffType);
    }

    const int cleared = ZO_PlayerData::gamePlayData.clearStageId;
    // Pets are matched by their passive, where the monsters above are matched by buffType.
    for (const int id : hunter.petDeckContainer.GetPetDragonDeck(ZO_Deck::Type::MainStory1, cleared).botList)
        if (const data_MonsterInfo* row = data_MonsterInfo::Find(id); row && FindBuff(kPetBuffs, row->passive))
            passives.push_back(row->passive);
    return passives;
}

std::string OfSoulBuff(PassiveType passive) {
    const data_SoulBuffInfo* row = data_SoulBuffInfo::FindByType(passive);
    if (!row) return {};
    // The hot time's text lists the running events; the others have the value of their passive
    // filled in.
    return passive == Soul_HotTime ? Localisation::Translate(row->descAlias, OfRunningEvents())
                                   : Localisation::Translate(row->descAlias, data_PassiveData::ValueOf(passive));
}

// No type is in two tables, so the order of the lookups does not matter. The state makes a
// difference for monster buffs alone; pets and world boss skills read the same either way.
static BuffWords WordsOf(PassiveType passive, State state) {
    if (const TimedBuff* buff = FindBuff(kPetBuffs, passive)) return OfPet(*buff);
    if (const TimedBuff* buff = FindBuff(kWorldBossBuffs, passive)) return OfWorldBossSkill(*buff);
    const MonsterBuff* buff = FindBuff(kMonsterBuffs, passive);
    if (!buff) return {};
    // Reads the field that the table row names from the buff manager's current values.
    return {state == State::Running ? WithPercent(buff->running, ZO_BuffManager::buffMonsterSkill.*buff->value)
                                    : Localisation::Translate(buff->possible),
            Localisation::Translate("Skill/str_PlayerBuff_StageEnd")};
}

std::string OfSkillBuff(PassiveType passive, State state, std::string_view between) {
    const BuffWords words = WordsOf(passive, state);
    // Tested before joining, so that an unknown type gives an empty text and not a lone separator.
    return words.what.empty() ? "" : Format("{0}{1}{2}", words.what, between, words.howLong);
}

}  // namespace BuffTexts
