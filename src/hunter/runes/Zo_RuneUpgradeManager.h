#pragma once
#include "backend/Staging.h"
#include "records/battle/Buckets.h"
#include "records/saved/ZO_HunterData.h"
#include "records/tables/Equipment.h"

// Stages what the rune screen does. Six plain runes and the prime one grow in step: a plain rune may be one level above
// the prime rune, and that follows once all six are. The prime rune is a chain of rows, each bought once; the current
// one is the first that the hunter lacks. Every Do… answers whether it was staged.
class Zo_RuneUpgradeManager : public StagingOf<RuneJobs> {
public:
    using Pieces = std::map<ItemType, int>;

    void Init() { Reset(); }  // when the screen is shown
    void Reset() override;

    bool DoEnchant(const data_RuneInfo& rune);  // one level, of a plain rune or of the current prime one
    bool DoCreate(int count);                   // purple pieces out of powder
    bool DoDecomposition(const Pieces& spendDic);

    static bool CheckPrimeRune(const data_RuneInfo& rune) { return rune.type >= data_RuneInfo::Type::Prime01; }
    const data_RuneInfo* GetCurPrimeRuneInfo() const;
    const data_RuneInfo* FindCurrent(data_RuneInfo::Type type) const;  // any prime type: the current prime rune
    int GetLevel(const data_RuneInfo& rune) const;
    int GetLevelByType(data_RuneInfo::Type type) const;
    bool IsHighest(const data_RuneInfo& rune) const;
    bool CheckUpgradePossible(const data_RuneInfo& rune) const;  // as far as the other runes' levels go
    const data_RuneInfo* FindLowest() const;                     // which the others wait for
    double GetEnchantPrice(const data_RuneInfo& rune) const;     // of the next level; 0 beyond the highest
    bool CanEnchant(const data_RuneInfo& rune) const;            // all of these, and the pieces are there
    bool CanEnchantAny() const;

    // What the working copy would give; battles have a bucket of their own.
    ZO_Buff_RuneAbility GetBuffList() const;
    float GetCurTotalBuffValue(const data_RuneInfo& rune) const;  // of a plain rune's kind, the prime rune's included
    static float GetPrimeBuffValue(const data_RuneInfo& rune);

private:
    ZO_HunterData _hunterData;
};

namespace ZO_GamePlay {
extern Zo_RuneUpgradeManager runeUpgradeManager;
}
