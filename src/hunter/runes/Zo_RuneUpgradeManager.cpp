/*
 * Keeps a working copy of the hunter's runes beside a job that records what was done to it. The
 * Do… methods check first and then change both together, so levels, prices and bonuses asked for
 * afterwards already include the staged steps. The player's own data is not written here; Reset
 * drops the job and copies that data afresh. The remaining methods only answer questions, and
 * CanEnchant joins their answers into one.
 */
#include "hunter/runes/Zo_RuneUpgradeManager.h"

#include <cmath>

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "records/tables/GameData.h"

Zo_RuneUpgradeManager ZO_GamePlay::runeUpgradeManager;

void Zo_RuneUpgradeManager::Reset() {
    jobInfo = {};
    _hunterData = ZO_PlayerData::hunterData;
}

bool Zo_RuneUpgradeManager::DoEnchant(const data_RuneInfo& rune) {
    ZO_PlayerData::TellIfItWaits();
    if (!CanEnchant(rune)) return false;
    // The price depends on the present level, so it is taken before the level goes up below.
    jobInfo.money[rune.priceType] -= GetEnchantPrice(rune);
    ++JobFor(jobInfo.enchantJobList, rune.id).count;
    // A rune without a record gets one first, as the next line needs something to raise. For a
    // prime rune the record itself marks it as bought, which makes the next row current.
    if (!_hunterData.GetRuneData(rune.id)) _hunterData.runeDataList.push_back({rune.id});
    ++_hunterData.GetRuneData(rune.id)->level;
    return true;
}

bool Zo_RuneUpgradeManager::DoCreate(int count) {
    ZO_PlayerData::TellIfItWaits();
    // Widened before multiplying, so the product is not formed in int. With a cost of 10, a count
    // of 3 takes 30 powder and adds 3 purple pieces.
    const double cost = double(count) * Tables().constData.runeImproveCost;
    if (count < 1 || !CanPay(ItemType::RunePowder, cost)) return false;
    jobInfo.money[ItemType::RunePowder] -= cost;
    jobInfo.money[ItemType::RunePiecePurple] += count;
    return true;
}

bool Zo_RuneUpgradeManager::DoDecomposition(const Pieces& spendDic) {
    ZO_PlayerData::TellIfItWaits();
    Pieces pieces = spendDic;
    // Kinds outside the run from the red pieces to the powder are dropped, not refused.
    std::erase_if(pieces, [](const auto& each) {
        return each.first < ItemType::RunePieceRed || each.first > ItemType::RunePowder;
    });
    // Checks every kind before spending any, so a shortage in the last one cannot leave half the
    // work staged. A negative count would add pieces instead of taking them.
    for (const auto& [kind, count] : pieces)
        if (count < 0 || !CanPay(kind, count)) return false;
    for (const auto& [kind, count] : pieces) {
        jobInfo.money[kind] -= count;
        jobInfo.money[ItemType::RunePowder] += count;
    }
    return true;
}

const data_RuneInfo* Zo_RuneUpgradeManager::GetCurPrimeRuneInfo() const {
    // The chain's end stays current, whatever the record says.
    return FirstRow(Tables().runeInfoList, [this](const data_RuneInfo& rune) {
        return CheckPrimeRune(rune) && (IsHighest(rune) || !_hunterData.GetRuneData(rune.id));
    });
}

const data_RuneInfo* Zo_RuneUpgradeManager::FindCurrent(data_RuneInfo::Type type) const {
    return type >= data_RuneInfo::Type::Prime01 ? GetCurPrimeRuneInfo() : data_RuneInfo::FindByType(type);
}

int Zo_RuneUpgradeManager::GetLevel(const data_RuneInfo& rune) const {
    // A prime row's level comes from the table: a row with condition 5 stands at level 4 while it
    // is current.
    if (CheckPrimeRune(rune)) return rune.condition - 1;
    const ZO_RuneData* owned = _hunterData.GetRuneData(rune.id);
    return owned ? owned->level : 0;
}

int Zo_RuneUpgradeManager::GetLevelByType(data_RuneInfo::Type type) const {
    const data_RuneInfo* rune = FindCurrent(type);
    return rune ? GetLevel(*rune) : 0;
}

bool Zo_RuneUpgradeManager::IsHighest(const data_RuneInfo& rune) const {
    return CheckPrimeRune(rune) ? rune.type == data_RuneInfo::Type::PrimeMax : GetLevel(rune) >= rune.maxLevel;
}

bool Zo_RuneUpgradeManager::CheckUpgradePossible(const data_RuneInfo& rune) const {
    using enum data_RuneInfo::Type;
    const int prime = GetLevelByType(Prime01);
    // With the prime rune at 3, a plain one may go from 3 to 4 but not from 4 to 5.
    if (!CheckPrimeRune(rune)) return GetLevel(rune) <= prime;
    const auto isAhead = [&](data_RuneInfo::Type type) { return GetLevelByType(type) > prime; };
    // Compares addresses, so callers must pass the table's own row and not a copy. This also keeps
    // later prime rows from being bought out of turn.
    return &rune == GetCurPrimeRuneInfo() &&
           std::ranges::all_of(std::array{Atk, Def, Hp, AtkSpeed, Skill, Cri}, isAhead);
}

// With all six plain runes at 4 and the prime at 3 it finds the prime one; with Atk at 3 as well,
// it finds Atk.
const data_RuneInfo* Zo_RuneUpgradeManager::FindLowest() const {
    using enum data_RuneInfo::Type;
    // Of equally low ones the first: the prime rune follows the plain ones.
    return FindCurrent(std::ranges::min(std::array{Atk, Def, Hp, AtkSpeed, Skill, Cri, Prime01}, {},
                                        [this](data_RuneInfo::Type type) { return GetLevelByType(type); }));
}

double Zo_RuneUpgradeManager::GetEnchantPrice(const data_RuneInfo& rune) const {
    if (CheckPrimeRune(rune)) return std::floor(rune.priceBase);
    const int next = IsHighest(rune) ? 0 : GetLevel(rune) + 1;
    // The first band that reaches the next level applies, so bands must be listed by rising
    // maxLevel.
    const auto* band = FirstRow(Tables().runeEnchantInfoList, [=](const auto& row) { return row.maxLevel >= next; });
    // Grows with the square of the next level: from level 3, a base of 10 and a rate of 1.5 give
    // 1.5 * 10 * 16 = 240.
    return band ? std::floor(band->priceRate * (rune.priceBase * (next * next))) : 0;
}

bool Zo_RuneUpgradeManager::CanEnchant(const data_RuneInfo& rune) const {
    return !IsHighest(rune) && CheckUpgradePossible(rune) && CanPay(rune.priceType, GetEnchantPrice(rune));
}

bool Zo_RuneUpgradeManager::CanEnchantAny() const {
    return std::ranges::any_of(Tables().runeInfoList, [this](const data_RuneInfo& rune) { return CanEnchant(rune); });
}

ZO_Buff_RuneAbility Zo_RuneUpgradeManager::GetBuffList() const { return ZO_BuffManager::RuneBuffOf(_hunterData); }

float Zo_RuneUpgradeManager::GetCurTotalBuffValue(const data_RuneInfo& rune) const {
    using enum data_RuneInfo::Type;
    const ZO_Buff_RuneAbility buff = GetBuffList();
    switch (rune.type) {
        case Atk: return buff.attackPower;
        case Def: return buff.defense;
        case Hp: return buff.hp;
        case AtkSpeed: return buff.attackSpeed;
        case Skill: return buff.skillDamage;
        case Cri: return buff.criticalDamage;
        // Prime types have no single field here; their own bonus comes from GetPrimeBuffValue.
        default: return 0;
    }
}

float Zo_RuneUpgradeManager::GetPrimeBuffValue(const data_RuneInfo& rune) {
    return data_PassiveData::ValueOf(rune.passive);
}
