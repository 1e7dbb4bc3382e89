/*
 * Takes stock of everything the player owns as numbers by name, and compares two such counts with
 * what a trade should have moved. OwnedGoods is called before and after a trade, and Faults goes
 * through the difference. Goods with a sure amount are checked against their bounds. Goods that
 * can be prizes are checked together, by asking whether the given number of draws can explain all
 * of them at once.
 */
#include "Goods.h"

#include <cmath>
#include <set>

#include "backend/Purse.h"
#include "backend/ZO_PlayerData.h"
#include "events/schedule/ZO_EventManager.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"

namespace {

// Adds up the given fields over all rows; no rows give 0. At least one field must be named, since
// a fold over + can't be empty.
template <class Rows, class... Fields>
double Sum(const Rows& rows, Fields... fields) {
    double sum = 0;
    for (const auto& row : rows) sum += (double(row.*fields) + ...);
    return sum;
}

// Money comes in fractions, is spent in whole pieces, and saved as such.
double Rounding(double least, double most) {
    // Whole bounds allow little slack, broken ones a whole piece, and both grow with the amount.
    // An exact 250000 may be off by 0.26, and 12.5 by just over 1.
    const bool isWhole = least == std::trunc(least) && most == std::trunc(most);
    return (isWhole ? 0.01 : 1) + 1e-6 * std::abs(most);
}

// The numbers of draws, as a set of flags, whose prizes of this item add up to the amount.
uint64_t CountsFor(int amount, const std::vector<int>& prizes, int draws) {
    // The table below has amount + 1 entries, so a negative amount has to leave here; no prizes
    // add up to it.
    if (amount < 0) return 0;
    std::vector<uint64_t> counts(amount + 1);
    // Bit k of counts[sum] says that k draws can make the sum; nothing is made by no draws. With
    // prizes 10 and 20, counts[10] is binary 10, counts[20] is 110 and counts[30] is 1100: two
    // draws or three.
    counts[0] = 1;
    for (int sum = 1; sum <= amount; ++sum)
        for (const int prize : prizes)
            if (prize > 0 && prize <= sum) counts[sum] |= counts[sum - prize] << 1;
    // Keeps bits 0 to draws. Draws may be 63 at most, where the shift runs out to 0 and the mask
    // becomes all ones.
    return counts[amount] & ((uint64_t(2) << draws) - 1);
}

}  // namespace

std::map<std::string, double> OwnedGoods() {
    using Player = ZO_PlayerData;
    std::map<std::string, double> owned;
    for (const data_ItemType& item : Tables().itemTypeList) {
        if (item.category == data_ItemType::Category::No) continue;
        owned[Owned(item.type)] = Purse::Owned(item.type);
        // Entered even when no such mail lies there, because Faults looks up each name in the
        // earlier count and would throw for one that appears only later.
        owned[Mailed(item.type)] = 0;
    }
    // The event counts what it drops itself.
    owned[Owned(ItemType::DropItem)] = ZO_EventManager::GetEventDataMainCount(data_EventInfo::Type::DropEvent);
    for (const ZO_MailData& mail : Player::mailBox.mailList) {
        const data_MailInfo* row = data_MailInfo::Find(data_MailInfo::Type(mail.type));
        if (!row) continue;
        // The third value is the mail's own amount and goes before the table's when it is above 0:
        // a usual 100 with 250 in the mail counts as 250, with 0 as 100.
        const std::tuple<ItemType, int, int> gifts[] = {{row->rewardType, row->amount, mail.arg1},
                                                        {row->rewardType2, row->amount2, mail.arg2}};
        for (const auto& [item, usual, amount] : gifts)
            if (item != ItemType::None) owned[Mailed(item)] += amount > 0 ? amount : usual;
    }

    using Monster = ZO_MonsterData;
    const auto& monsters = Player::monsterInventory.monsters;
    // These names are the keys that the trades use in their moves, so a name changed here must
    // change there too.
    owned["monster copies"] = Sum(monsters, &Monster::parts);
    owned["monster levels"] = Sum(monsters, &Monster::level);
    owned["monster skills"] = Sum(monsters, &Monster::ptLv, &Monster::skLv, &Monster::skScLv, &Monster::ccLv);
    owned["monster potential"] = Sum(monsters, &Monster::poten);
    const auto& weapons = Player::weaponInventory.weapons;
    owned["weapon copies"] = Sum(weapons, &ZO_WeaponData::parts);
    owned["weapon levels"] = Sum(weapons, &ZO_WeaponData::level);
    owned["weapon potential"] = Sum(weapons, &ZO_WeaponData::poten);
    const ZO_HunterData& hunter = Player::hunterData;
    owned["hunter levels"] = hunter.lvAttack + hunter.lvDefense + hunter.lvHp;
    owned["hunter skills"] = Sum(hunter.skillDataList, &ZO_SkillData::level);
    owned["runes"] = Sum(hunter.runeDataList, &ZO_RuneData::level);
    owned["seconds of blessings"] = Sum(hunter.buffData.buffList, &ZO_Buff::expireTime);
    owned["artifacts"] = Sum(Player::artifactInventory.artifacts, &ZO_ArtifactData::level);
    owned["research"] = Sum(Player::laboratoryData.monsterLabDataList, &ZO_MonsterLabData::level);
    owned["pet copies"] = Sum(Player::petDragonSkillInventory.skillData, &ZO_PetDragonSkillData::parts);
    owned["pet levels"] = Sum(Player::petDragonSkillInventory.skillData, &ZO_PetDragonSkillData::lv);
    const auto& bossSkills = Player::battleData.worldBossData.wb_SkillData;
    owned["boss skills"] = Sum(bossSkills, &ZO_WorldBossSkillData::lv);
    owned["boss skill books"] = Sum(bossSkills, &ZO_WorldBossSkillData::parts);
    owned["medals"] = Player::gamePlayData.medal;
    const ZO_Wallet& wallet = Player::GetWalletForReadOnly();
    owned["bought for good"] = double(wallet.sP.size() + wallet.itemData.size() + wallet.timeSpData.size());
    return owned;
}

Goods& operator+=(Goods& goods, const Goods& more) {
    for (const auto& [name, amount] : more) goods[name] += amount;
    return goods;
}

std::string Faults(const std::map<std::string, double>& before, const std::map<std::string, double>& after,
                   const Moves& expected) {
    std::map<std::string, std::vector<int>> prizes;
    for (const data_RewardInfo& prize : expected.prizes) prizes[Owned(prize.rewardType)].push_back(int(prize.amount));

    std::string faults;
    // Bit k is set when k draws explain the prizes seen so far; it starts with bit 0, no draws.
    uint64_t counts = 1;  // of draws that explain what has been looked at
    for (const auto& [name, amount] : after) {
        const auto sure = expected.sure.find(name);
        // A good that isn't expected gets the bounds 0 and 0, so it must stay as it was.
        const auto [least, most] = sure == expected.sure.end() ? Amount() : sure->second;
        const double moved = amount - before.at(name), slack = Rounding(least, most);
        if (const auto own = prizes.find(name); own != prizes.end()) {
            // What is left after the sure part must be made of prizes. An unmoved good gives bit 0
            // and leaves counts as they were; an impossible amount gives 0, which no later good
            // can mend.
            const uint64_t more = CountsFor(int(std::lround(moved - least)), own->second, expected.draws);
            uint64_t sums = 0;
            // Joins the draws of both sides: one draw so far (binary 10) and two or three for this
            // good (1100) make three or four (11000).
            for (int i = 0; i <= expected.draws; ++i)
                if (more >> i & 1) sums |= counts << i;
            counts = sums;
        } else if (moved < least - slack || moved > most + slack) {
            faults += Format("\n    {0} moved by {1}, and the tables say {2}", name, moved, least);
            if (most != least) faults += Format(" to {0}", most);
        }
    }
    if (!(counts >> expected.draws & 1)) faults += Format("\n    that is not what {0} prizes make", expected.draws);
    // The loop above walks only what is owned, so a misspelled name would pass unnoticed without
    // this.
    for (const auto& [name, amount] : expected.sure)
        if (!after.contains(name)) faults += Format("\n    there is nothing called {0}", name);
    return faults;
}
