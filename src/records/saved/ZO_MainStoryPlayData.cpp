/*
 * Works on the player's progress record: currency sums, flags, and figures derived from play time
 * and experience. Currencies live in a map where a missing entry reads as 0, and the flags go
 * through the helpers of Bits.h. DeepCopy replaces the whole record at once, after picking what
 * must survive from the old one.
 */
#include "records/saved/ZO_MainStoryPlayData.h"

#include <cmath>

#include "records/ZO_Constants.h"
#include "records/saved/Bits.h"
#include "records/saved/TeamLevel.h"

int ZO_MainStoryPlayData::GetPlayDay() const { return int(gameTime / ZO_Constants::ONE_DAY); }

int ZO_MainStoryPlayData::GetTeamLevel() const { return TeamLevel::Of(exp).level; }

double ZO_MainStoryPlayData::GetMoney(const std::string& code) const {
    const auto found = virtualCurrency.find(code);
    return found == virtualCurrency.end() ? 0 : found->second;
}

void ZO_MainStoryPlayData::AddMoney(const std::string& code, double earn) {
    // Late rewards can outgrow their numbers; infinity could be neither saved nor spent.
    const double sum = GetMoney(code) + earn;
    if (std::isfinite(sum)) virtualCurrency[code] = sum;
}

bool ZO_MainStoryPlayData::SpendMoney(const std::string& code, double money) {
    const auto found = virtualCurrency.find(code);
    // The negated >= also refuses a NaN price or balance, which a plain < would let through.
    if (found == virtualCurrency.end() || !(found->second >= money)) return false;
    found->second -= money;
    return true;
}

bool ZO_MainStoryPlayData::CheckPlayRecord(ZO_PlayRecord what) const { return TestBit(playRecord, int(what)); }

void ZO_MainStoryPlayData::SetPlayRecord(ZO_PlayRecord what) { SetBit(playRecord, int(what), 3); }

void ZO_MainStoryPlayData::ClearPlayRecord(ZO_PlayRecord what) { ClearBit(playRecord, int(what)); }

void ZO_MainStoryPlayData::DeepCopy(const ZO_MainStoryPlayData& source) {
    // The result is put together in a separate copy, because the last assignment overwrites the
    // very record that the kept values come from.
    ZO_MainStoryPlayData copy = source;
    copy.gameSaveTime = std::max(gameSaveTime, source.gameSaveTime);
    copy.ghost = ghost;
    copy.deleteAccountData = deleteAccountData;  // it may have been taken back since
    // A source with fewer than two currencies counts as lacking them, so the present ones stay;
    // they can be moved out since this record is replaced below.
    if (source.virtualCurrency.size() < 2) copy.virtualCurrency = std::move(virtualCurrency);
    if (source.eventDataList.empty()) copy.eventDataList = std::move(eventDataList);
    *this = std::move(copy);
}
