// What diamonds and money buy, measured by how long the player would play for the same.
#include <algorithm>

#include "engine/text/Format.h"
#include "records/tables/GameData.h"
#include "shop/summon/GachaKind.h"
#include "tools/player/Line.h"
#include "tools/player/Player.h"

namespace {

using Product = data_ShopProductInfo;

// Infinite for what the player hasn't earned any of: it can't be used yet.
double DaysOfPlayFor(const Player& player, ItemType item, double amount) {
    return amount * player.Day() / player.ledger.Income(item);
}

struct Bargain {
    std::string name;
    double days;  // for a thousand diamonds
};

std::vector<Bargain> BargainsOf(const Player& player) {
    std::vector<Bargain> bargains;
    const auto add = [&](const std::string& name, ItemType item, double amount, double price) {
        if (player.ledger.Income(item) > 0)
            bargains.push_back({name, DaysOfPlayFor(player, item, amount * 1000 / price)});
    };
    for (const Product& product : Tables().shopProductInfoList)
        if (product.priceType == ItemType::Diamond && product.amount > 0)
            add(std::string(NameOf(product.rewardType)), product.rewardType, product.amount, product.price);
    for (const GachaCategory category : {GachaCategory::Monster, GachaCategory::Weapon, GachaCategory::Pet}) {
        const auto* summon = data_GachaShopInfo::Find(GachaType::Type_11, category, GachaMoneyType::Dia);
        const auto* byTicket =
            data_GachaShopInfo::Find(GachaType::Type_11, category, GachaKind::Of(category).ticketMoney);
        add(Format("{0} summon", NameOf(category)), GachaKind::Of(category).ticket, byTicket->price, summon->price);
    }
    std::ranges::sort(bargains, {}, &Bargain::days);
    return bargains;
}

const Line kDiamondsBuyAlike(
    "no offer for diamonds is worth less than half, or more than twice, the others",
    [](const Player& player) {
        const std::vector<Bargain> bargains = BargainsOf(player);
        if (player.Day() < 3 || bargains.empty()) return Line::NotDue();
        const double middle = bargains[bargains.size() / 2].days;
        Line::Verdict verdict{.isMet = bargains.front().days >= middle / 2 && bargains.back().days <= middle * 2,
                              .figures = "days of play for a thousand:"};
        for (const Bargain& bargain : bargains) verdict.figures += Format(" {0} {1:F2}", bargain.name, bargain.days);
        return verdict;
    },
    Line::Goal);

const Line kPacksAreSmall(
    "a month of all packs is worth at most a week of play",
    [](const Player& player) {
        if (player.Day() < 3) return Line::NotDue();
        Line::Verdict verdict{.isMet = true};
        std::map<ItemType, double> goods;
        for (const Product& product : Tables().shopProductInfoList) {
            if (product.priceType != ItemType::RM || player.ledger.Income(product.rewardType) == 0) continue;
            if (product.limitedType == LimitedType::No) {
                verdict.isMet = false;
                verdict.figures += product.productId + " has no end, ";
            }
            goods[product.rewardType] += product.amount * std::max(1, product.limitQuantity);
        }
        verdict.figures += "in weeks:";
        for (const auto& [item, amount] : goods) {
            const double weeks = DaysOfPlayFor(player, item, amount) / 7;
            verdict.isMet &= weeks <= 1;
            verdict.figures += Format(" {0} {1:F2}", NameOf(item), weeks);
        }
        return verdict;
    },
    Line::Goal);

}  // namespace
