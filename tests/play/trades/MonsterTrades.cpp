#include "Reckoning.h"
#include "backend/ZO_PlayerData.h"

// Monsters, pets, the laboratory and blessings.

static const ZO_MonsterData& Monster(int id) { return *ZO_PlayerData::monsterInventory.GetMonster(id); }

// The curve bends from its start rate to the full one.
static double PetPrice(PriceCurve curve, double start, int level) {
    const data_PriceInfo& row = *data_PriceInfo::Find(curve);
    const double grown = std::min(1., level / double(row.levelForLerp));
    return std::nearbyint(level * row.basePrice * (start + (1 - start) * std::pow(grown, 3)) / 70);
}

Trades MonsterTrades() {
    return {
        {.name = "train a monster",
         .uses = {"UpgradeMonster"},
         .way = "press MenuMonster; press Menu_Monster; press GoC; press acornut",
         .one = "press ButtonEnchant",
         .several = "press ButtonEnchantTen",
         .pieces = 10,
         .moves =
             [](int n) {
                 return Goods{{"MonsterStone", -LevelsPrice(PriceCurve::Monster, Rating::C, Monster(1001).level, n)},
                              {"monster levels", n}};
             }},
        {.name = "train a legend",
         .uses = {"UpgradeMonster"},
         .way = "press MenuMonster; press Menu_Monster; press GoU; press isleback; press TabEnchant;"
                "press ButtonEnchantU",
         .one = "press PopupMonsterEnchantU/ButtonEnchant",
         .moves =
             [](int n) {
                 Goods price{{"monster levels", n}};
                 for (int level = Monster(6019).level; n > 0; ++level, --n) {
                     price["MonsterStone"] += -LevelsPrice(PriceCurve::Monster, Rating::U, level, 1);
                     price["MonsterMagicPowder"] +=
                         -std::trunc(LevelsPrice(PriceCurve::MonsterPowder, Rating::U, level, 1));
                     price["MonsterTeardropCrystal"] +=
                         -std::trunc(LevelsPrice(PriceCurve::MonsterCrystal, Rating::U, level, 1));
                 }
                 return price;
             }},
        {.name = "train a monster's skill",
         .uses = {"UpgradeMonster"},
         .way = "press MenuMonster; press Menu_Monster; press GoC; press acornut; press TabSkill",
         .one = "press SkillFirst",
         .moves =
             [](int n) {
                 return Goods{{"HunterCoin", -LevelsPrice(PriceCurve::MonsterSkill, Rating::C, Monster(1001).skLv, n)},
                              {"monster skills", n}};
             }},
        {.name = "merge monsters",
         .uses = {"UpgradeMonster"},
         .way =
             "console AddMonster 1001 150 47; wait 1; press MenuMonster; press Menu_Monster; press GoC; press acornut;"
             "press TabImprove; press ButtonImprove; repeat 20 press minus",
         .one = "press ButtonAccept; press acceptButton; wait 1",
         .several = "repeat 2 press plus; press ButtonAccept; press acceptButton; wait 1",
         .moves = Each({{"monster copies", 1 - ZO_Constants::MAX_PART_COUNT}})},
        {.name = "merge all monsters",
         .uses = {"UpgradeMonster"},
         .way =
             "console AddMonster 1001 150 27; wait 1; press MenuMonster; press Menu_Monster; press GoC; press acornut;"
             "press TabImprove",
         .one = "press ButtonImproveAll; wait 1",
         .pieces = 1,
         .moves =
             [](int) {
                 const int merged = Monster(1001).parts / ZO_Constants::MAX_PART_COUNT;
                 return Goods{{"monster copies", merged * (1 - ZO_Constants::MAX_PART_COUNT)}};
             }},
        {.name = "break monsters down",
         .uses = {"UpgradeMonster"},
         .way =
             "console AddMonster 5002 150 4; wait 1; press MenuMonster; press Menu_Monster; press GoSS; press cloudram;"
             "press TabImprove; press ButtonDecomposition; repeat 60 press minus",
         .one = "press ButtonAccept; press acceptButton; wait 1",
         .several = "repeat 2 press plus; press ButtonAccept; press acceptButton; wait 1",
         .moves =
             [](int n) {
                 return Goods{{"monster copies", -n}, {"MonsterEssence", data_MonsterInfo::Find(5002)->essence * n}};
             }},
        {.name = "unfold a monster",
         .uses = {"UpgradeMonster"},
         .first = "console MonsterPoten 4003 0",
         .way = "console AddMonster 4003 3300 50; wait 1; press MenuMonster; press Menu_Monster; press GoS; press "
                "sun_hawk; press TabPoten",
         .one = "press ButtonPoten",
         .moves =
             [](int n) {
                 Goods price{{"monster potential", n}};
                 for (int step = Monster(4003).poten; n > 0; ++step, --n) {
                     price["monster copies"] += -data_MonsterPotenInfo::Find(step)->partsAmountS;
                     price["PotenStone"] += -data_MonsterPotenInfo::Find(step)->potenStoneAmountS;
                 }
                 return price;
             }},
        {.name = "call a legend",
         .uses = {"UpgradeMonster"},
         .first = "console RemoveMonsterId 6009",
         .way = "press MenuMonster; press Menu_Advent; press TabPrime; maybe press ButtonCall",
         .one = "press ButtonAdvent; press acceptButton; see Popup/str_AdventReward; wait 2",
         .pieces = 1,
         .moves =
             [](int n) {
                 const data_MonsterAdventInfo& row =
                     *FirstRow(Tables().monsterAdventInfoList, [](const auto& each) { return each.id == 6009; });
                 const bool isNew = !ZO_PlayerData::monsterInventory.GetMonster(6009);
                 Goods price{{"monster copies", n}, {"monster levels", isNew}, {"monster skills", 4 * isNew}};
                 Add(price, ItemType::MonsterSoulStone, -row.soulStoneAmount * n);
                 Add(price, ItemType::MonsterEssence, -row.monsterEssenceAmount * n);
                 Add(price, row.specialItemType, -row.specialItemAmount * n);
                 return price;
             }},
        {.name = "claim a medal",
         .way = "press More; press Medal",
         .one = "press ButtonReceive; wait 1",
         .pieces = 1,
         .moves = Each({{"medals", 1}})},
        {.name = "research",
         .uses = {"UpgradeLaboratotyData"},
         .first = "console SetLabAllLevel 0",
         .way = "press MenuMonster; press Menu_Lab",
         .one = "press Node103/ButtonUpgrade",
         .moves = Each({{"research", 1}})},
        {.name = "reset research",
         .uses = {"UpgradeLaboratotyData"},
         .way = "press MenuMonster; press Menu_Lab",
         .one = "press Node103/ButtonReset; press acceptButton; wait 1",
         .isOnce = true,
         .moves =
             [](int) {
                 return Goods{{"Diamond", -Tables().constData.MONSTER_LABORATORY_PRICE},
                              {"research", -ZO_PlayerData::laboratoryData.FindByMonsterLab(103)->level}};
             }},
        {.name = "train a pet",
         .uses = {"UpgradePetDragonSkill"},
         .first = "console ChangePetLevel 13001 4",
         .way = "console AddPet 13001 50; wait 1; press MenuMonster; press Menu_Pet; press gust_whelp",
         .one = "press ButtonEnchant",
         .moves =
             [](int n) {
                 Goods price{{"pet levels", n}};
                 const data_ConstData& rates = Tables().constData;
                 int level = ZO_PlayerData::petDragonSkillInventory.FindSkill(13001)->lv;
                 for (; n > 0; ++level, --n) {
                     price["PetDragonCandy"] += -PetPrice(PriceCurve::PetDragon_Candy, rates.petCandyStartRate, level);
                     price["pet copies"] +=
                         -std::max(1., PetPrice(PriceCurve::PetDragon_Pet, rates.petDragonStartRate, level));
                 }
                 return price;
             }},
        {.name = "bless",
         .uses = {"ConfirmPurchaseSoulBuff"},
         .way = "press ButtonBlessings",
         .one = "press Soul_Mirrowel_AttackPower/ButtonBuy; press acceptButton; wait 1",
         .moves =
             [](int n) {
                 const bool isFirst = !ZO_PlayerData::gamePlayData.CheckPlayRecord(
                     ZO_PlayRecord::ActiveMirrowelBuff_AttackPower);  // that one is free
                 const data_ConstData& rates = Tables().constData;
                 return Goods{{"Diamond", -rates.buffPrice * (n - isFirst)},
                              {"seconds of blessings", rates.buffTime * n}};
             }},
        {.name = "bless for an advert",
         .uses = {"ConfirmPurchaseSoulBuff"},
         .way = "press ButtonBlessings",
         .one = "press Soul_Mirrowel_Gold/ButtonAd; wait 35",
         .isOnce = true,
         .moves =
             [](int n) {
                 return Goods{{"seconds of blessings", Tables().constData.buffTime * n}};
             }},
    };
}
