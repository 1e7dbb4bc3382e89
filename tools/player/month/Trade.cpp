// What diamonds and money buy, measured by how long the player would play for the same.
#include <algorithm>
#include <cmath>

#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "gamedata/ZO_GamePlay.h"
#include "modes/adventure/Adventure.h"
#include "modes/dungeon/Dungeon.h"
#include "modes/tower/Tower.h"
#include "records/tables/GameData.h"
#include "shop/summon/GachaKind.h"
#include "tools/player/Habit.h"
#include "tools/player/Line.h"
#include "tools/player/Player.h"

namespace {

using Product = data_ShopProductInfo;
using Goods = std::map<ItemType, double>;

constexpr GachaCategory kSummonKinds[] = {GachaCategory::Monster, GachaCategory::Weapon, GachaCategory::Pet};
constexpr int kWeek = 7;

// ---- what a day of play brings

// By the end of each day. A summon counts as a ticket, whatever has paid for it.
std::map<int, Goods> earnedBy;

Goods EarnedSoFar(const Player& player) {
    Goods earned;
    for (const auto& [item, sources] : player.ledger.Accounts()) earned[item] = player.ledger.Income(item);
    for (const GachaCategory category : kSummonKinds)
        earned[GachaKind::Of(category).ticket] = ZO_PlayerData::GetGachaCount(category);
    return earned;
}

double EarnedBetween(ItemType item, int before, int last) {
    return (earnedBy[last][item] - earnedBy[before][item]) / (last - before);
}

// Several times more a day.
bool IsGrowing(ItemType item) {
    return std::ranges::count(Tables().dungeonInfoList, item, &data_DungeonInfo::rewardType) > 0;
}

// In the week that follows, or the last one. What the dungeons pay grows too fast for that: there the day itself
// counts.
double EarnedADay(ItemType item, int day) {
    if (IsGrowing(item)) return EarnedBetween(item, day - 1, day);
    const int last = std::min(day + kWeek, earnedBy.rbegin()->first);
    int before = last - std::min(last, kWeek);
    while (before + 1 < last && earnedBy[before + 1][item] == 0) ++before;  // it wasn't there yet
    return EarnedBetween(item, before, last);
}

// ---- what a ticket brings

// A sweep of the highest that is cleared; of the dungeons, a quarter of each.
Goods GoodsOf(ItemType item) {
    Goods goods;
    RewardList rewards;
    if (item == ItemType::AdventureTicket && Adventure::Progress() > 0) rewards = Adventure::RewardsOfSweep(1);
    if (item == ItemType::TribeTowerTicket && Tower::Record().floor > 0)
        rewards = Tower::RewardsOf(Tower::Record().floor, true);
    for (const data_RewardInfo& reward : rewards) goods[reward.rewardType] = reward.amount;
    if (item == ItemType::DungeonTicket)
        for (const data_DungeonInfo& dungeon : Tables().dungeonInfoList)
            goods[dungeon.rewardType] = ZO_GamePlay::CalculateDungeonReward(dungeon, Dungeon::ClearedLevel(dungeon),
                                                                            Tables().constData.dungeonBossLife) /
                                        Tables().dungeonInfoList.size();
    return goods.empty() ? Goods{{item, 1}} : goods;
}

// ---- the offers around days 3, 10 and 29

// A ticket brings several times more on the day that a region opens than the day before: three days are a fair price.
constexpr int kDaysToWeigh[] = {3, 10, 29};

using Offered = std::map<std::string, Goods>;
using OfferedOnDays = std::map<int, Offered>;
std::map<int, OfferedOnDays> forDiamonds;  // for a thousand
std::map<int, OfferedOnDays> packs;        // a month of all

// Only what the player has had for some days: the rest can't be used yet, or nobody can tell what a day brings of it.
void Put(Offered& offered, const std::string& name, ItemType item, double amount) {
    constexpr int kSomeDays = 3;
    if (earnedBy[std::max(1, earnedBy.rbegin()->first - kSomeDays)][item] == 0) return;
    for (const auto& [good, ofOne] : GoodsOf(item)) offered[name][good] += amount * ofOne;
}

// A duel pays with points, which nothing else brings.
Offered OffersForDiamonds() {
    Offered offered;
    for (const Product& product : Tables().shopProductInfoList)
        if (product.priceType == ItemType::Diamond && product.amount > 0 && product.rewardType != ItemType::PvpTicket)
            Put(offered, std::string(NameOf(product.rewardType)), product.rewardType,
                product.amount * 1000. / product.price);
    for (const GachaCategory category : kSummonKinds) {
        const auto* summon = data_GachaShopInfo::Find(GachaType::Type_11, category, GachaMoneyType::Dia);
        Put(offered, Format("{0} summon", NameOf(category)), GachaKind::Of(category).ticket,
            summon->amount * 1000. / summon->price);
    }
    return offered;
}

Offered Packs() {
    Offered offered;
    for (const Product& product : Tables().shopProductInfoList)
        if (product.priceType == ItemType::RM && product.amount > 0)
            Put(offered, std::string(NameOf(product.rewardType)), product.rewardType,
                product.amount * std::max(1, product.limitQuantity));
    return offered;
}

const Habit kKeepsBooks("books", Habit::Grow, 0, [](Player& player) {
    earnedBy[player.Day()] = EarnedSoFar(player);
    for (const int day : kDaysToWeigh) {
        if (std::abs(player.Day() - day) > 1) continue;
        forDiamonds[day][player.Day()] = OffersForDiamonds();
        packs[day][player.Day()] = Packs();
    }
});

struct Bargain {
    std::string name;
    double days;
};

// How long the player would play for the same. What comes together counts as the mean of what each alone would take;
// but of what grows, one kind or day brings ten times as much as another, so there the factors count.
std::vector<Bargain> BargainsOf(const OfferedOnDays& offeredOnDays) {
    struct Amount {
        double offered = 0, earned = 0, factors = 0;
    };
    std::map<std::string, std::map<ItemType, Amount>> amounts;
    for (const auto& [day, offered] : offeredOnDays)
        for (const auto& [name, goods] : offered)
            for (const auto& [item, offer] : goods) {
                const double earned = EarnedADay(item, day);
                Amount& amount = amounts[name][item];
                amount.offered += offer;
                amount.earned += earned;
                amount.factors += std::log(offer / earned) / offeredOnDays.size();
            }
    std::vector<Bargain> bargains;
    for (const auto& [name, goods] : amounts) {
        double days = 0, factors = 0;
        for (const auto& [item, amount] : goods) {
            days += amount.offered / amount.earned / goods.size();
            factors += amount.factors / goods.size();
        }
        bargains.push_back({name, IsGrowing(goods.begin()->first) ? std::exp(factors) : days});
    }
    std::ranges::sort(bargains, {}, &Bargain::days);
    return bargains;
}

const Line kDiamondsBuyAlike("no offer for diamonds is worth less than half, or more than twice, the others",
                             [](const Player& player) {
                                 if (player.Day() < 30) return Line::NotDue();
                                 Line::Verdict verdict{.isMet = true, .figures = "days of play for a thousand"};
                                 for (const auto& [day, offered] : forDiamonds) {
                                     const std::vector<Bargain> bargains = BargainsOf(offered);
                                     const double middle = bargains[bargains.size() / 2].days;
                                     verdict.isMet &=
                                         bargains.front().days >= middle / 2 && bargains.back().days <= middle * 2;
                                     verdict.figures += Format("\n        day {0}:", day);
                                     for (const Bargain& bargain : bargains)
                                         verdict.figures += Format(" {0} {1:F2}", bargain.name, bargain.days);
                                 }
                                 return verdict;
                             });

const Line kPacksAreSmall("a month of all packs is worth at most a week of play", [](const Player& player) {
    if (player.Day() < 30) return Line::NotDue();
    Line::Verdict verdict{.isMet = true, .figures = "in weeks"};
    for (const Product& product : Tables().shopProductInfoList) {
        if (product.priceType != ItemType::RM || product.limitedType != LimitedType::No) continue;
        verdict.isMet = false;
        verdict.figures += "; " + product.productId + " has no end";
    }
    for (const auto& [day, offered] : packs) {
        verdict.figures += Format("\n        day {0}:", day);
        for (const Bargain& pack : BargainsOf(offered)) {
            verdict.isMet &= pack.days <= kWeek;
            verdict.figures += Format(" {0} {1:F2}", pack.name, pack.days / kWeek);
        }
    }
    return verdict;
});

}  // namespace
