#include "Reckoning.h"
#include "backend/ZO_PlayerData.h"

using DrawButton = data_GachaShopInfo::GachaPriceType;

struct SpinRates {
    std::vector<int> conditions;  // how many draws lead from one level to the next
    int coinPerDraw = 0;
    FIELDS(conditions, coinPerDraw)
};

static int SummonLevel(int draws) {
    int level = 0;
    for (const int needed : TitleData<SpinRates>("SpinData").conditions) {
        if (draws < needed) break;
        draws -= needed;
        ++level;
    }
    return std::max(1, level);
}

static Reckoning Drawn(GachaCategory category, ItemType paid, DrawButton one, DrawButton several) {
    return [=](int pieces) {
        const DrawButton button = pieces == 1 ? one : several;
        const data_GachaShopInfo& row = *FirstRow(Tables().gachaShopInfoList, [=](const auto& each) {
            return each.gachaCategory == category && each.gachaPriceType == button;
        });
        const char* copies = category == GachaCategory::Monster  ? "monster copies"
                             : category == GachaCategory::Weapon ? "weapon copies"
                                                                 : "pet copies";
        Goods goods{{copies, row.amount}, {"GemCoin", TitleData<SpinRates>("SpinData").coinPerDraw * row.amount}};
        Add(goods, paid, -row.price);
        const int draws = ZO_PlayerData::GetGachaCount(category), level = SummonLevel(draws + row.amount);
        for (const data_GachaLevelRewardInfo& gift : Tables().gachaLevelRewardInfoList)
            if (gift.category == category && gift.gachaLevel == level && level > SummonLevel(draws) &&
                gift.mailType != data_MailInfo::Type::None1)
                goods += Mailed(gift.mailType);
        return goods;
    };
}

Trades SummonTrades() {
    constexpr const char* kDraw = "press ButtonSummon; expect PopupGachaResult; wait 3";
    constexpr const char* kDrawMore = "repeat 2 press plus; press ButtonSummon; expect PopupGachaResult; wait 3";
    using enum GachaCategory;
    return {
        {.name = "summon monsters",
         .uses = {"GrantMonsterSpawnItem"},
         .way = "press AdReward; press TabMonster; press ButtonTicket; repeat 5 press minus",
         .one = kDraw,
         .several = kDrawMore,
         .moves = Drawn(Monster, ItemType::MonsterGachaTicket, DrawButton::Ticketx1, DrawButton::Ticketx30)},
        {.name = "summon monsters for diamonds",
         .uses = {"GrantMonsterSpawnItem"},
         .way = "press AdReward; press TabMonster; press ButtonDia; repeat 5 press minus",
         .one = kDraw,
         .several = kDrawMore,
         .moves = Drawn(Monster, ItemType::Diamond, DrawButton::Diax1, DrawButton::Diax30)},
        {.name = "summon weapons",
         .uses = {"GrantWeaponSpawnItem"},
         .way = "press AdReward; press TabWeapon; press ButtonTicket; repeat 5 press minus",
         .one = kDraw,
         .several = kDrawMore,
         .moves = Drawn(Weapon, ItemType::WeaponGachaTicket, DrawButton::Ticketx1, DrawButton::Ticketx30)},
        {.name = "summon weapons for diamonds",
         .uses = {"GrantWeaponSpawnItem"},
         .way = "press AdReward; press TabWeapon; press ButtonDia; repeat 5 press minus",
         .one = kDraw,
         .several = kDrawMore,
         .moves = Drawn(Weapon, ItemType::Diamond, DrawButton::Diax1, DrawButton::Diax30)},
        {.name = "summon pets",
         .uses = {"GrantPetSpawnItem"},
         .way = "press AdReward; press TabPet; press ButtonTicket; repeat 5 press minus",
         .one = kDraw,
         .several = kDrawMore,
         .moves = Drawn(Pet, ItemType::PetDragonGachaTicket, DrawButton::Ticketx1, DrawButton::Ticketx30)},
        {.name = "summon pets for diamonds",
         .uses = {"GrantPetSpawnItem"},
         .way = "press AdReward; press TabPet; press ButtonDia; repeat 5 press minus",
         .one = kDraw,
         .several = kDrawMore,
         .moves = Drawn(Pet, ItemType::Diamond, DrawButton::Diax2, DrawButton::Diax60)},
        {.name = "summon for an advert",
         .uses = {"GrantWeaponSpawnItem"},
         .way = "press AdReward; press TabWeapon; press ButtonAd",
         .one = "press ButtonWatch; within 20 expect PopupGachaResult; wait 3",
         .isOnce = true,
         .moves = Drawn(Weapon, ItemType::AD, DrawButton::AD1, DrawButton::AD1)},
        {.name = "summon to the next level",
         .uses = {"SdM", "GrantMonsterSpawnItem"},
         .first = "press AdReward; press TabMonster; press ButtonTicket; repeat 5 press minus; repeat 3 press plus;"
                  "press ButtonSummon; expect PopupGachaResult; wait 3",
         .way = "press AdReward; press TabMonster; press ButtonDia; repeat 5 press minus; repeat 3 press plus",
         .one = kDraw,
         .pieces = 1,
         .moves = Drawn(Monster, ItemType::Diamond, DrawButton::Diax50, DrawButton::Diax50)},
    };
}
