/*
 * Keeps one entry per buff id by looking for an owned one before adding.
 */
#include "records/saved/ZO_BuffInventory.h"

void ZO_BuffInventory::AddBuff(const ZO_Buff& buff) {
    ZO_Buff* owned = GetBuff(buff.buffId);
    if (!owned) return buffList.push_back(buff);
    // Replaced, not added up: 60 seconds owned and 30 passed in leave 30.
    owned->expireTime = buff.expireTime;
    owned->useTime = buff.useTime;
}

void ZO_BuffInventory::RemoveBuff(int buffId) {
    if (const ZO_Buff* owned = GetBuff(buffId)) buffList.erase(buffList.begin() + (owned - buffList.data()));
}

void ZO_BuffInventory::UpdateBuffUseTime(const ZO_Buff& buff) {
    if (ZO_Buff* owned = GetBuff(buff.buffId)) owned->useTime = buff.useTime;
}
