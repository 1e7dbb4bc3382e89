/*
 * Changes abilities on a working copy of the costume sets and settles the cost with the server
 * later. DoChangeAbility rolls the level, draws the lines and books the price as a negative amount
 * in jobInfo.money; Send then takes that sum from the purse and uploads the sets. The reply either
 * renews the backup copy or returns the coins, and the working copy is taken from the backup in
 * both cases. Init has to run first, because it fills both copies from the player's record.
 */
#include "hunter/costumes/Zo_CostumeAbilityManager.h"

#include <climits>

#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/platform/Platform.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "gamedata/ZO_GameData.h"
#include "records/tables/GameData.h"

Zo_CostumeAbilityManager ZO_GamePlay::costumeabilityManager;

namespace {

// Locks beyond the lines that the slot has are ignored: with three lines, a lock on the fourth
// adds no id and so no cost.
std::vector<int> LockedAbilities(const ZO_CostumeSlot& slot, const Zo_CostumeAbilityManager::Locks& locks) {
    std::vector<int> ids;
    for (size_t i = 0; i < std::min(locks.size(), slot.abilities.size()); ++i)
        if (locks[i]) ids.push_back(slot.abilities[i].id);
    return ids;
}

// None when the lines would not all differ.
std::optional<std::vector<ZO_Ability>> DrawAbilities(const ZO_CostumeSlot& slot, const data_CostumeInfo& costume,
                                                     const Zo_CostumeAbilityManager::Locks& locks) {
    // Gathered before the loop because a drawn line can stand before a locked one, whose id is not
    // yet in placedIds.
    const std::vector<int> lockedIds = LockedAbilities(slot, locks);
    std::vector<ZO_Ability> lines;
    std::vector<int> placedIds;
    // The costume's row sets the number of lines, up to the four that Locks can describe. Where
    // the slot has fewer lines than that, the rest are drawn, locked or not.
    for (size_t i = 0; i < std::min(locks.size(), size_t(costume.specQuantity)); ++i) {
        std::optional<ZO_Ability> line;
        if (locks[i] && i < slot.abilities.size()) {
            line = slot.abilities[i];
            // A locked line keeps its ability, but takes the ability level of the new costume
            // level after a rank-up.
            if (costume.level != slot.lv) line->lv = float(data_AbilityInfo::GetAbilityLevel(costume.level));
        } else {
            line = data_AbilityInfo::RandAbility(costume.level, lockedIds, placedIds);
        }
        if (!line || std::ranges::count(placedIds, line->id)) return std::nullopt;
        lines.push_back(*line);
        placedIds.push_back(line->id);
    }
    return lines;
}

}  // namespace

void Zo_CostumeAbilityManager::Init() {
    // Reset empties jobInfo, so it must come before the copies are filled.
    Reset();
    jobInfo.costumeAbility = ZO_PlayerData::hunterData.costumeAbility;
    jobInfo.backupCostumeAbility = jobInfo.costumeAbility;
}

// Leaves _sending alone: a request on its way still counts as such until its reply, whatever is
// cleared here.
void Zo_CostumeAbilityManager::Reset() {
    jobInfo = {};
    _changeAbilityCount = 0;
    _isFirstChange = true;
}

ZO_CostumeSlot* Zo_CostumeAbilityManager::GetCurSlot() {
    return jobInfo.costumeAbility.GetCurSlot(ZO_GameData::GameContents.maxCostumeSlot);
}

void Zo_CostumeAbilityManager::SelectSlot(int index) {
    if (!jobInfo.costumeAbility.GetSlot(index, ZO_GameData::GameContents.maxCostumeSlot)) return;
    jobInfo.costumeAbility.selectedSlot = index;
    // The backup needs the choice too, since a reply or a failed payment copies it over the
    // working sets and would otherwise bring back the former choice.
    jobInfo.backupCostumeAbility.selectedSlot = index;
    ZO_PlayerData::hunterData.costumeAbility.selectedSlot = index;
    ZO_PlayerData::localData.local_hunterData.costumeAbility.selectedSlot = index;
    ZO_PlayerData::SaveLocalData();
}

// The price grows with the cube of the level, from a starting share of the base price to the
// whole. With a base of 1000, a start rate of 0.1 and half the highest level, it is 1000 * (0.1 +
// 0.9 * 0.125), floored to 212. Without a price row it is INT_MAX.
double Zo_CostumeAbilityManager::GetChangePrice(float level, int lockCount) {
    const data_PriceInfo* row = data_PriceInfo::Find(data_PriceInfo::Type::AbilityChange);
    if (!row) return INT_MAX;
    const data_ConstData& rates = Tables().constData;
    const float grown = std::min(1.0f, level / ZO_Constants::MAX_COSTUME_COUNT);
    const float start = rates.AbilityChangeStartRate;
    double price = std::floor(row->basePrice * (start + (1 - start) * grown * grown * grown));
    float factor = rates.AbilityLockBasePrice;
    for (int lock = 0; lock < lockCount; ++lock) {
        // The factor itself grows, so locks compound: with a base of 1 and a coefficient of 2, the
        // first lock doubles the price and the second multiplies it by 4, which makes 8 times in
        // all.
        factor *= rates.AbilityLockPriceCoef;
        price *= factor;
    }
    // The cap lets DoChangeAbility turn the price into an int for its report.
    return std::min(std::trunc(price), double(INT_MAX));
}

double Zo_CostumeAbilityManager::GetChangePrice(const Locks& locks) {
    const ZO_CostumeSlot* slot = GetCurSlot();
    return slot ? GetChangePrice(float(slot->lv), int(LockedAbilities(*slot, locks).size())) : INT_MAX;
}

bool Zo_CostumeAbilityManager::IsAllLocked(const Locks& locks) {
    const ZO_CostumeSlot* slot = GetCurSlot();
    // The test for empty matters: a set without lines would otherwise count as locked, as 0 equals
    // 0.
    return slot && !slot->abilities.empty() && LockedAbilities(*slot, locks).size() == slot->abilities.size();
}

bool Zo_CostumeAbilityManager::CanChange(const Locks& locks) {
    const ZO_CostumeSlot* slot = GetCurSlot();
    // A missing slot passes, so that DoChangeAbility goes on to report a failure instead of
    // returning false without a report.
    return !slot || slot->lv < ZO_Constants::MAX_COSTUME_COUNT || !IsAllLocked(locks);
}

// Rolls for the next level and keeps the slot's pity count. On a pity row a success clears the
// count, and a failure raises it while the chance is below pityMax; other rows leave it as it is.
// It changes the slot it is given, so calling it just to look would alter later chances.
bool Zo_CostumeAbilityManager::RankUp(int curLevel, ZO_CostumeSlot& slot) {
    const data_CostumeInfo* row = data_CostumeInfo::FindByLevel(curLevel);
    if (!row) return false;
    const double chance = row->RankUpChance(slot.cnt);
    const bool rankUp = Platform::Get().random.Float() <= chance;
    if (row->isPity && rankUp)
        slot.cnt = 0;
    else if (row->isPity && chance < row->pityMax)
        ++slot.cnt;
    return rankUp;
}

bool Zo_CostumeAbilityManager::IsLevelWaiting(const ZO_CostumeAbility& sets) {
    constexpr int kMany = 10;             // changes; summons bring coins all the time
    // Ten tries at 0.07 all fail with a chance of 0.93 to the tenth, about 0.48, so a level comes
    // in about 52 of 100 cases.
    constexpr double kFairChance = 0.07;  // so many bring a level more often than not
    // A negative index becomes a huge number here and fails the range check below.
    const size_t chosen = size_t(sets.selectedSlot);
    if (chosen >= sets.slots.size() || sets.slots[chosen].abilities.empty()) return false;
    const data_CostumeInfo* costume = data_CostumeInfo::FindByLevel(sets.slots[chosen].lv);
    return costume && costume->chance >= kFairChance &&
           CanPay(ItemType::GemCoin, kMany * GetChangePrice(float(costume->level), 0));
}

bool Zo_CostumeAbilityManager::DoChangeAbility(OnReport report, const Locks& locks) {
    if (IsSending() || !CanChange(locks) || !ZO_PlayerData::CheckLoginTracket()) return false;
    ZO_CostumeSlot* slot = GetCurSlot();
    // Taken before the roll, so a change that raises the level is charged at the old level's
    // price.
    const double price = GetChangePrice(locks);
    if (!slot || !CanPay(ItemType::GemCoin, price)) {
        report({});
        return true;
    }
    const bool rankUp = RankUp(slot->lv, *slot);
    const data_CostumeInfo* costume = data_CostumeInfo::FindByLevel(slot->lv + (rankUp ? 1 : 0));
    const auto lines = costume ? DrawAbilities(*slot, *costume, locks) : std::nullopt;
    if (!lines) {
        report({.rankUp = rankUp});
        return true;
    }

    // Lines, level and price are written together, after the draw has succeeded; a failed draw
    // leaves these three as they were.
    slot->abilities = *lines;
    slot->lv = costume->level;
    jobInfo.money[ItemType::GemCoin] -= price;
    jobInfo.needUpdateCostumeData = true;
    // Captures by value, because it runs after this function has returned when the change is held
    // or sent.
    const auto tell = [=](bool success) { report({success, rankUp, int(price)}); };
    // Cleared outside the condition below, where short-circuiting could skip it and leave a later
    // change marked as the first.
    const bool isFirst = std::exchange(_isFirstChange, false);
    // The count includes this change: after a send, four are held and the fifth goes out with
    // them.
    if (++_changeAbilityCount >= UPDATE_COUNT || rankUp || isFirst) {
        Send(tell);
    } else {
        ZO_PlayerData::KeepOnDevice();
        ZO_Coroutine::WaitTime([tell] { tell(true); }, Platform::Get().random.Float(0.2f, 0.4f));
    }
    return true;
}

// Gives the held changes as one step: the sets enter the player's record only if their coins can
// be paid. Without held changes the Gain is empty.
Gain Zo_CostumeAbilityManager::OwnKeptBack() const {
    if (!jobInfo.needUpdateCostumeData) return {};
    return {.add = [this] {
        if (Purse::Pay(jobInfo.money)) ZO_PlayerData::hunterData.costumeAbility = jobInfo.costumeAbility;
    }};
}

void Zo_CostumeAbilityManager::Send(OnSettled callback) {
    // The booked sum is taken out before the purse is charged, or StagedChange would still count
    // coins that have already left. It is negative, hence the sign: -300 becomes 300 to spend.
    const double spent = -AmountOf(std::exchange(jobInfo.money, {}), ItemType::GemCoin);
    jobInfo.needUpdateCostumeData = false;
    _changeAbilityCount = 0;
    // If the purse cannot pay, the held changes are dropped and the callback runs before Send
    // returns.
    if (!Purse::Spend(ItemType::GemCoin, spent)) {
        jobInfo.costumeAbility = jobInfo.backupCostumeAbility;
        return callback(false);
    }
    // The request's callback holds the shared pointer and the manager a weak one, so IsSending
    // turns false once that callback has run or been discarded.
    const auto waiting = std::make_shared<OnSettled>();
    _sending = waiting;
    ZO_CloudScript::UpdateCosAb(jobInfo.costumeAbility, [this, spent, callback, waiting](bool success) {
        // Cleared before the callbacks, so that one of them may start the next change.
        _sending.reset();
        if (success)
            jobInfo.backupCostumeAbility = ZO_PlayerData::hunterData.costumeAbility;
        else
            Purse::Add(ItemType::GemCoin, spent);
        jobInfo.costumeAbility = jobInfo.backupCostumeAbility;
        callback(success);
        if (*waiting) (*waiting)(success);
    });
}

void Zo_CostumeAbilityManager::UpdatePlayerData(OnSettled callback) {
    // Nothing can be held beside a request, as DoChangeAbility refuses while one is on its way, so
    // waiting for its reply is enough. There is room for one waiter: a second call replaces the
    // first.
    if (const auto waiting = _sending.lock()) {
        *waiting = std::move(callback);
    } else if (jobInfo.needUpdateCostumeData && ZO_PlayerData::CanEarn()) {
        Send(std::move(callback));
    } else {
        Reset();  // what is held was never charged
        callback(true);
    }
}
