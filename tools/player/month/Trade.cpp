// What diamonds and money buy, measured by how long the player would play for the same.
#include <algorithm>
#include <cmath>

#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "engine/text/Localisation.h"
#include "gamedata/ZO_GamePlay.h"
#include "modes/adventure/Adventure.h"
#include "modes/dungeon/Dungeon.h"
#include "modes/tower/Tower.h"
#include "records/GlobalStrings.h"
#include "records/ShopOffer.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"
#include "shop/passes/Zo_BattlePassManager.h"
#include "shop/store/ShopPurchase.h"
#include "shop/summon/GachaKind.h"
#include "tools/player/Habit.h"
#include "tools/player/Line.h"
#include "tools/player/Mean.h"
#include "tools/player/Player.h"

namespace {

using Product = data_ShopProductInfo;
using Goods = std::map<ItemType, double>;

constexpr int kWeek = 7;

// ---- what a day of play brings

// By the end of each day.
using Books = std::map<int, Goods>;
Books earnedBy;   // a summon counts as a ticket, whatever has paid for it
Books wonBy;      // of that, what waves and dungeons have paid
Books playedFor;  // of that, all but what came while away

void CloseBooks(const Player& player) {
    const Ledger& ledger = player.ledger;
    Goods &earned = earnedBy[player.Day()], &won = wonBy[player.Day()], &played = playedFor[player.Day()];
    for (const auto& [item, sources] : ledger.Accounts()) {
        earned[item] = ledger.Income(item);
        won[item] = ledger.Income(item, "waves") + ledger.Income(item, "dungeons");
        played[item] = ledger.Income(item) - ledger.Income(item, "offline");
    }
    for (const GachaCategory category : GachaKind::kCategories)
        earned[GachaKind::Of(category).ticket] = ZO_PlayerData::GetGachaCount(category);
}

double Between(Books& books, ItemType item, int before, int last) {
    return (books[last][item] - books[before][item]) / (last - before);
}

// Several times more a day.
bool IsGrowing(ItemType item) {
    return std::ranges::count(Tables().dungeonInfoList, item, &data_DungeonInfo::rewardType) > 0;
}

// In the week that follows, or the last one. What the dungeons pay grows too fast for that: there the day itself
// counts.
double ADay(Books& books, ItemType item, int day) {
    if (IsGrowing(item)) return Between(books, item, day - 1, day);
    const int last = std::min(day + kWeek, books.rbegin()->first);
    int before = last - std::min(last, kWeek);
    while (before + 1 < last && books[before + 1][item] == 0) ++before;  // it wasn't there yet
    return Between(books, item, before, last);
}

// ---- what a ticket brings

// By day, in what waves pay at that time: this grows several times from morning to night.
struct Dungeons {
    Mean sweep;
    double earned = 0;
};
std::map<int, std::map<ItemType, Dungeons>> dungeonsOfDay;
Goods earnedBefore;  // the present look

// By day. In the tower, tickets wait until the floor is high.
std::map<int, int> floorsReached;

void NoteSweeps(const Player& player) {
    floorsReached[player.Day()] = Tower::Record().floor;
    for (const data_DungeonInfo& dungeon : Tables().dungeonInfoList) {
        const double wave =
            data_DungeonInfo::CalculateReward(dungeon.type, player.Stage() / ZO_Constants::MAX_STAGE_IN_REGION, 1);
        const double income = player.ledger.Income(dungeon.rewardType);
        Dungeons& today = dungeonsOfDay[player.Day()][dungeon.rewardType];
        today.earned += (income - std::exchange(earnedBefore[dungeon.rewardType], income)) / wave;
        today.sweep.Add(ZO_GamePlay::CalculateDungeonReward(dungeon, Dungeon::ClearedLevel(dungeon),
                                                            Tables().constData.dungeonBossLife) /
                        wave);
    }
}

int HighestFloorOfWeek() {
    int highest = 0;
    for (auto day = floorsReached.rbegin(); day != floorsReached.rend(); ++day)
        if (day->first > floorsReached.rbegin()->first - kWeek) highest = std::max(highest, day->second);
    return highest;
}

// A sweep of the highest that is cleared; a dungeon's at any time of this day. That brings one good of the four.
Goods GoodsOf(ItemType item) {
    Goods goods;
    RewardList rewards;
    if (item == ItemType::AdventureTicket && Adventure::Progress() > 0) rewards = Adventure::RewardsOfSweep(1);
    if (item == ItemType::TribeTowerTicket && HighestFloorOfWeek() > 0)
        rewards = Tower::RewardsOf(HighestFloorOfWeek(), true);
    for (const data_RewardInfo& reward : rewards) goods[reward.rewardType] = reward.amount;
    if (item == ItemType::DungeonTicket)
        for (const auto& [reward, dungeon] : dungeonsOfDay.rbegin()->second)
            goods[reward] = dungeon.sweep.Value() / dungeon.earned * ADay(earnedBy, reward, earnedBy.rbegin()->first);
    return goods.empty() ? Goods{{item, 1}} : goods;
}

// ---- the offers around days 3, 10 and 29

// A ticket brings several times more on the day that a region opens than the day before. Only together, the days that
// a region takes are a fair price: three at first, and five later.
constexpr int kDaysToWeigh[] = {3, 10, 29};
constexpr int DaysAround(int day) { return day < kWeek ? 1 : 2; }

using Offered = std::map<std::string, Goods>;
using OfferedOnDays = std::map<int, Offered>;
std::map<int, OfferedOnDays> forDiamonds;  // for a thousand
std::map<int, OfferedOnDays> forMoney;     // in a month
OfferedOnDays looksForDiamonds;            // for a thousand, around the last of these days

// Only what the player has had for some days: the rest can't be used yet, or nobody can tell what a day brings of it.
void Put(Offered& offered, const std::string& name, ItemType item, double amount) {
    constexpr int kSomeDays = 3;
    if (earnedBy[std::max(1, earnedBy.rbegin()->first - kSomeDays)][item] == 0) return;
    for (const auto& [good, ofOne] : GoodsOf(item)) offered[name][good] += amount * ofOne;
}

// A blessing raises all that play brings while it lasts.
double GoldOfBlessings(const Player& player, double blessings) {
    ZO_Buff_Soul blessing;
    blessing.Reset();
    data_PassiveData::Find(PassiveType::Soul_Mirrowel_Gold)->CalculateForSoulBuff(blessing);
    const double days =
        blessings * Tables().constData.buffTime / (player.style.visits.size() * player.style.visitLength);
    return days * (blessing.soul_Gold - 1) * Between(playedFor, ItemType::Gold, player.Day() - 1, player.Day());
}

// A duel pays with points, which nothing else brings.
Offered OffersForDiamonds(const Player& player) {
    Offered offered;
    for (const Product& product : Tables().shopProductInfoList)
        if (product.priceType == ItemType::Diamond && product.amount > 0 && product.rewardType != ItemType::PvpTicket)
            Put(offered, std::string(NameOf(product.rewardType)), product.rewardType,
                product.amount * 1000. / product.price);
    for (const GachaCategory category : GachaKind::kCategories) {
        const auto* summon = data_GachaShopInfo::Find(GachaType::Type_11, category, GachaMoneyType::Dia);
        Put(offered, Format("{0} summon", NameOf(category)), GachaKind::Of(category).ticket,
            summon->amount * 1000. / summon->price);
    }
    offered["Blessing"][ItemType::Gold] = GoldOfBlessings(player, 1000. / Tables().constData.buffPrice);
    return offered;
}

// To a player who has come as far as this one. Once a month, packs of diamonds are doubled.
Offered OffersForMoney() {
    Offered offered;
    const auto put = [&](ItemType item, double amount) { Put(offered, std::string(NameOf(item)), item, amount); };
    for (const Product& product : Tables().shopProductInfoList)
        if (product.priceType == ItemType::RM)
            put(product.rewardType, product.amount * (std::max(1, product.limitQuantity) +
                                                      ShopOffer::CanBeDoubled(product, ZO_Wallet(), "")));
    for (const data_BattlePassBundleInfo* pass : Zo_BattlePassManager::Bundles())
        for (const data_BattlePassInfo& tier : *data_BattlePassInfo::Find(pass->bundleId))
            if (tier.condition <= Zo_BattlePassManager::MeasureOf(pass->bundleId))
                put(tier.rewardGold, tier.rewardGoldAmount);
    for (const data_EventRewardInfo& day : *data_EventRewardInfo::FindAll(GlobalStrings::KEY_ATTEND_PASS))
        if (day.eventSubId == EventSub::Gold) put(day.rewardType, day.amount);
    return offered;
}

Goods FactorsOf(const ZO_Buff_Hunter_Skin& looks) {
    return {{ItemType::Gold, looks.hunter_skin_gold},
            {ItemType::MonsterStone, looks.hunter_skin_monsterStone},
            {ItemType::EnchantStone, looks.hunter_skin_enchantStone},
            {ItemType::HunterCoin, looks.hunter_skin_hunterCoin},
            {ItemType::RouletteTicket, looks.hunter_skin_rouletteDrop}};
}

// A look makes waves and dungeons pay more for good, but not time away. For good is a month here: so much more of all
// that this one has brought, as its last day brings several times what its first one did.
Offered LooksForDiamonds(const Ledger& ledger) {
    Offered offered;
    for (const data_HunterSkinInfo& look : Tables().hunterSkinInfoList) {
        const Product* product = Product::FindByIap(look.iapId);
        if (!product || product->priceType != ItemType::Diamond) continue;
        ZO_Buff_Hunter_Skin bonus;
        bonus.Reset();
        data_PassiveData::Find(look.passive)->CalculateForHunterSkinBuff(bonus);
        for (const auto& [item, factor] : FactorsOf(bonus))
            if (factor > 1)
                offered[look.skinId][item] =
                    (factor - 1) * (ledger.Income(item) - ledger.Income(item, "offline")) * 1000 / product->price;
    }
    return offered;
}

// Subscriptions and looks make waves and dungeons pay more for a time. For good is a month here.
void AddLasting(Offered& offered, int day) {
    constexpr int kMonth = 30;
    const auto add = [&](ItemType item, double factor, int days) {
        if (factor > 1) offered[std::string(NameOf(item))][item] += (factor - 1) * ADay(wonBy, item, day) * days;
    };
    for (const Product& product : Tables().shopProductInfoList)
        if (ShopOffer::IsSubscription(product))
            add(ItemType::PotenStone, data_PassiveData::ValueOf(data_SoulBuffInfo::Find(product.commonData)->passive),
                product.amount);
    ZO_Buff_Hunter_Skin looks;
    looks.Reset();
    for (const data_HunterSkinInfo& look : Tables().hunterSkinInfoList)
        if (const Product* product = Product::FindByIap(look.iapId); product && product->priceType == ItemType::RM)
            data_PassiveData::Find(look.passive)->CalculateForHunterSkinBuff(looks);
    for (const auto& [item, factor] : FactorsOf(looks)) add(item, factor, kMonth);
}

const Habit kKeepsBooks("books", Habit::Grow, 0, [](Player& player) {
    CloseBooks(player);
    NoteSweeps(player);
    for (const int day : kDaysToWeigh) {
        if (std::abs(player.Day() - day) > DaysAround(day)) continue;
        forDiamonds[day][player.Day()] = OffersForDiamonds(player);
        if (day == std::ranges::max(kDaysToWeigh)) looksForDiamonds[player.Day()] = LooksForDiamonds(player.ledger);
        forMoney[day][player.Day()] = OffersForMoney();
    }
});

struct Bargain {
    std::string name;
    double days;
};

// How long the player would play for the same. What comes together counts as the mean of the factors: one kind or day
// may bring ten times as much as another.
std::vector<Bargain> BargainsOf(const OfferedOnDays& offeredOnDays) {
    std::map<std::string, Mean> factors;
    for (const auto& [day, offered] : offeredOnDays)
        for (const auto& [name, goods] : offered)
            for (const auto& [item, amount] : goods) factors[name].Add(std::log(amount / ADay(earnedBy, item, day)));
    std::vector<Bargain> bargains;
    for (const auto& [name, mean] : factors) bargains.push_back({name, std::exp(mean.Value())});
    std::ranges::sort(bargains, {}, &Bargain::days);
    return bargains;
}

// A look is also there to be seen: it may bring less than the others, but no more than twice as much.
const Line kDiamondsBuyAlike(
    "no offer for diamonds is worth less than half, or more than twice, the others", [](const Player& player) {
        if (player.Day() < 30) return Line::NotDue();
        Line::Verdict verdict{.isMet = true, .figures = "days of play for a thousand"};
        const auto print = [&](const std::string& title, const std::vector<Bargain>& bargains) {
            verdict.figures += Format("\n        {0}:", title);
            for (const Bargain& bargain : bargains)
                verdict.figures += Format(" {0} {1:F2}", bargain.name, bargain.days);
        };
        double middle = 0;
        for (const auto& [day, offered] : forDiamonds) {
            const std::vector<Bargain> bargains = BargainsOf(offered);
            middle = std::sqrt(bargains[(bargains.size() - 1) / 2].days * bargains[bargains.size() / 2].days);
            verdict.isMet &= bargains.front().days >= middle / 2 && bargains.back().days <= middle * 2;
            print(Format("day {0}", day), bargains);
        }
        const std::vector<Bargain> looks = BargainsOf(looksForDiamonds);
        verdict.isMet &= looks.empty() || looks.back().days <= middle * 2;
        print("looks", looks);
        return verdict;
    });

const Line kMoneyBuysLittle("a month of all that money buys is worth at most a week of play", [](const Player& player) {
    if (player.Day() < 30) return Line::NotDue();
    Line::Verdict verdict{.isMet = true, .figures = "in weeks"};
    for (const Product& product : Tables().shopProductInfoList) {
        if (product.priceType != ItemType::RM || product.limitedType != LimitedType::No) continue;
        verdict.isMet = false;
        verdict.figures += "; " + product.productId + " has no end";
    }
    for (auto [day, offeredOnDays] : forMoney) {
        for (auto& [around, offered] : offeredOnDays) AddLasting(offered, around);
        verdict.figures += Format("\n        day {0}:", day);
        for (const Bargain& bargain : BargainsOf(offeredOnDays)) {
            verdict.isMet &= bargain.days <= kWeek;
            verdict.figures += Format(" {0} {1:F2}", bargain.name, bargain.days / kWeek);
        }
    }
    return verdict;
});

// The menu in which the goods are used, when it opens later.
const data_BottomHudItemInfo* MenuFor(const Product& product) {
    using enum GameplayEventType;
    static const std::map<ItemType, GameplayEventType> kMenus = {{ItemType::PvpTicket, OpenPvp},
                                                                 {ItemType::AdventureTicket, OpenAdventure},
                                                                 {ItemType::TribeTowerTicket, OpenTribeTower},
                                                                 {ItemType::PetDragonCandy, OpenPetDragon},
                                                                 {ItemType::PetDragonGachaTicket, OpenPetDragon}};
    if (ShopPurchase::IsSkillBook(product)) return data_BottomHudItemInfo::FindByPlayEventType(OpenWorldBoss);
    if (product.category == Product::Category::RunePiece)
        return data_BottomHudItemInfo::FindByPlayEventType(OpenMonsterAdvent);
    const auto menu = kMenus.find(product.rewardType);
    return menu == kMenus.end() ? nullptr : data_BottomHudItemInfo::FindByPlayEventType(menu->second);
}

const Line kNoRowIsATrap(
    "no row of the shop is a trap: what can't be used at first names the stage", [](const Player&) {
        int count = 0;
        std::string missing;
        for (const Product& product : Tables().shopProductInfoList) {
            const data_BottomHudItemInfo* menu = MenuFor(product);
            if (!product.isShow || !menu) continue;
            ++count;
            const std::string stage = ZO_GamePlay::StageName(menu->condition - 1);
            if (Localisation::Translate(product.subTitleAlias).find(stage) == std::string::npos)
                missing += Format("; {0} doesn't tell of {1}", product.productId, stage);
        }
        return Line::Verdict{missing.empty(), Format("{0} rows are of that kind{1}", count, missing)};
    });

// The endless one is left out: it is what videos give.
const Line kBlessingsAreSmall("the blessings for money are worth at most two days", [](const Player& player) {
    constexpr double kStagesOfATenth = 50;  // more strength
    Line::Verdict verdict{.isMet = true, .isDue = !forMoney.empty()};
    ZO_Buff_Soul blessings;
    blessings.Reset();
    for (const PassiveType passive :
         {PassiveType::Soul_King_Battle, PassiveType::Soul_BlueDragon_Battle, PassiveType::Soul_FireDragon_Battle})
        data_PassiveData::Find(passive)->CalculateForSoulBuff(blessings);
    const double stages = kStagesOfATenth * std::log(blessings.soul_AttackPower) / std::log(1.1);
    for (const auto& [day, offered] : forMoney) {
        const int last = std::min(day + kWeek, player.Day()), before = std::max(1, last - kWeek);
        const double days =
            (last - before) * stages / (player.progress.StageAfter(last) - player.progress.StageAfter(before));
        verdict.isMet &= days <= 2;
        verdict.figures += Format("{0}{1:F1} on day {2}", verdict.figures.empty() ? "" : ", ", days, day);
    }
    return verdict;
});

}  // namespace
