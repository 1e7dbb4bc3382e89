/*
 * Lists the trades that raise, merge, break down or call monsters, and those of pets, research and
 * blessings. Fixed rows come first, then AddTraining appends rows made from the monster tables.
 * Names and steps are put together while the list is built, but the `moves` functions run later,
 * after the player has arrived and before the tap, and so start from the level or potential owned
 * at that moment. Console gifts stand in `way` or `first`, ahead of the count, because within
 * `one` they would be taken for part of the trade.
 */
#include "Reckoning.h"
#include "backend/ZO_PlayerData.h"

// Monsters, pets, the laboratory and blessings.

static const ZO_MonsterData& Monster(int id) { return *ZO_PlayerData::monsterInventory.GetMonster(id); }

// The curve bends from its start rate to the full one.
static double PetPrice(PriceCurve curve, double start, int level) {
    // The curve must have a row, which gives both the base price and the level where the bend
    // ends.
    const data_PriceInfo& row = *data_PriceInfo::Find(curve);
    // Stays at 1 from levelForLerp on, so that the price grows only with the level from there.
    // Dividing by a double keeps the fraction.
    const double grown = std::min(1., level / double(row.levelForLerp));
    // With a start rate of 0.2, levelForLerp 10 and a base price of 700, level 5 has grown to 0.5,
    // cubed 0.125, which makes the rate 0.2 + 0.8 * 0.125 = 0.3 and the price 5 * 700 * 0.3 / 70 =
    // 15. At level 10 the rate is 1 and the price 100. The result is rounded to the nearest whole
    // number, so a small price can become 0.
    return std::nearbyint(level * row.basePrice * (start + (1 - start) * std::pow(grown, 3)) / 70);
}

// A monster of each rating, with each of its skills.
static void AddTraining(Trades& trades) {
    // Ties a skill's button to its price curve, to the field that holds its level and to the
    // currency it costs. The button's name also goes into the name of the trade.
    struct Skill {
        const char* button;
        PriceCurve curve;
        int ZO_MonsterData::*level;
        const char* paid;
    };
    static constexpr Skill kSkills[] = {
        {"Penetration", PriceCurve::MonsterArmorPenetration, &ZO_MonsterData::ptLv, "HunterCoin"},
        {"SkillFirst", PriceCurve::MonsterSkill, &ZO_MonsterData::skLv, "HunterCoin"},
        {"SkillSecond", PriceCurve::MonsterSkillSecond, &ZO_MonsterData::skScLv, "MonsterEssence"},
        {"CrowdControl", PriceCurve::MonsterCC, &ZO_MonsterData::ccLv, "HunterCoin"},
    };
    for (const int id : {1001, 2001, 3001, 4003, 5002, 6019}) {
        // Taken from the built tables, as the rating and the resource name are needed for the
        // steps before a `moves` function is ever called.
        const data_MonsterInfo& monster = *BuiltTables().monsterInfoList.Find(id);
        const Rating rating = monster.rating;
        const std::string way = "press MenuMonster; press Menu_Monster; press Go" + std::string(NameOf(rating)) +
                                "; press " + monster.monsterRes;
        // Rating U has no row here, because its levels cost three currencies and are tapped in
        // another dialog; "train a legend" covers them.
        if (rating != Rating::U)
            trades.push_back({.name = "train " + monster.monsterRes,
                              .uses = {"UpgradeMonster"},
                              .way = way,
                              .one = "press ButtonEnchant",
                              .several = "press ButtonEnchantTen",
                              .pieces = 10,
                              .isVariant = id != 1001,
                              .moves = [=](int n) {
                                  // The price of n levels in a row, counted up from the level held
                                  // now. The ten-fold button is therefore checked against ten
                                  // rising prices and not ten times the first.
                                  const double price = LevelsPrice(PriceCurve::Monster, rating, Monster(id).level, n);
                                  return Goods{{"MonsterStone", -price}, {"monster levels", n}};
                              }});
        for (const Skill& skill : kSkills) {
            const bool isPenetration = skill.curve == PriceCurve::MonsterArmorPenetration;
            // Penetration is priced from one shared row for all ratings but U, while the other
            // skills use the row of the monster's own rating. So 1001 and 5002 pay by the same row
            // for penetration but not for the first skill.
            const Rating row = isPenetration && rating != Rating::U ? Rating::HunterMonster : rating;
            // Without a second effect there is no second skill to train, so no trade is made of
            // it.
            if (skill.curve == PriceCurve::MonsterSkillSecond &&
                monster.skillEffectSecond == decltype(monster.skillEffectSecond)::No)
                continue;
            // A monster with a normal attack gets no trade for crowd control.
            if (skill.curve == PriceCurve::MonsterCC &&
                monster.attackAttribe == decltype(monster.attackAttribe)::Normal)
                continue;
            // Of all these rows only the penetration of 1001 is not a variant.
            trades.push_back({.name = "train " + std::string(skill.button) + " of " + monster.monsterRes,
                              .uses = {"UpgradeMonster"},
                              .way = "console AddMoney MES 100000; wait 1; " + way + "; press TabSkill",
                              .one = "press " + std::string(skill.button),
                              .isVariant = id != 1001 || !isPenetration,
                              .moves = [=](int n) {
                                  // `skill.level` says which field to read, and `.*` reads it from
                                  // the monster as it is now. The lambda holds its own copy of the
                                  // skill and the row, so it doesn't depend on the loop variables.
                                  const double price = LevelsPrice(skill.curve, row, Monster(id).*skill.level, n);
                                  return Goods{{skill.paid, -price}, {"monster skills", n}};
                              }});
        }
    }
}

static Trade UnfoldMonster(int id, int PotenStep::*copies, int PotenStep::*stones) {
    // The two member pointers choose the columns of the potential table that belong to the
    // monster's rating. They must match the id, as nothing here compares them.
    const data_MonsterInfo& monster = *BuiltTables().monsterInfoList.Find(id);
    return {.name = "unfold " + monster.monsterRes,
            .uses = {"UpgradeMonster"},
            .first = Format("console MonsterPoten {0} 0", id),
            .way = Format("console AddMonster {0} 3300 50; wait 1; press MenuMonster; press Menu_Monster; press Go{1};"
                          "press {2}; press TabPoten",
                          id, NameOf(monster.rating), monster.monsterRes),
            .one = "press ButtonPoten",
            .isVariant = id != 4003,
            .moves = [=](int n) {
                Goods price{{"monster potential", n}};
                // Each step is paid from the row of the potential it starts from: at potential 2,
                // three steps pay rows 2, 3 and 4. Enough rows must follow the current one.
                for (int step = Monster(id).poten; n > 0; ++step, --n) {
                    price["monster copies"] += -(data_MonsterPotenInfo::Find(step)->*copies);
                    price["PotenStone"] += -(data_MonsterPotenInfo::Find(step)->*stones);
                }
                return price;
            }};
}

static std::string Times(int n, const std::string& steps) {
    // Nothing is put between the repeats, so the steps must end in their own separator: three
    // times "a; " gives "a; a; a; ". A count of 0 gives an empty string.
    std::string all;
    for (int i = 0; i < n; ++i) all += steps;
    return all;
}

// The first one of each kind is free.
static Goods Blessed(int n, ZO_PlayRecord kind) {
    // Must be read before the purchase, while the record still tells whether this kind was ever
    // taken. It counts as 1 or 0 below.
    const bool isFirst = !ZO_PlayerData::gamePlayData.CheckPlayRecord(kind);
    const data_ConstData& rates = Tables().constData;
    // Three blessings cost two prices if the first is still free and three if not, and a single
    // free one costs 0. The free one still lasts its full time, so the seconds are multiplied by
    // the whole n.
    return {{"Diamond", -rates.buffPrice * (n - isFirst)}, {"seconds of blessings", rates.buffTime * n}};
}

Trades MonsterTrades() {
    Trades trades = {
        {.name = "train a legend",
         .uses = {"UpgradeMonster"},
         .way = "press MenuMonster; press Menu_Monster; press GoU; press isleback; press TabEnchant;"
                "press ButtonEnchantU",
         .one = "press PopupMonsterEnchantU/ButtonEnchant",
         .moves =
             [](int n) {
                 Goods price{{"monster levels", n}};
                 // Goes level by level because powder and crystals are cut to whole numbers for
                 // each level: two levels at 1.6 cost 1 + 1 = 2, where cutting the sum would give
                 // 3. The stones are not cut.
                 for (int level = Monster(6019).level; n > 0; ++level, --n) {
                     price["MonsterStone"] += -LevelsPrice(PriceCurve::Monster, Rating::U, level, 1);
                     price["MonsterMagicPowder"] +=
                         -std::trunc(LevelsPrice(PriceCurve::MonsterPowder, Rating::U, level, 1));
                     price["MonsterTeardropCrystal"] +=
                         -std::trunc(LevelsPrice(PriceCurve::MonsterCrystal, Rating::U, level, 1));
                 }
                 return price;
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
                 // Whole-number division leaves the copies that don't fill a merge where they are.
                 // If a merge took 5, then 47 copies would make 9 merges, each using 5 and giving
                 // 1 back, which is 36 copies fewer.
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
                 // The essence for each copy comes from the monster's own table row, so the id
                 // must be that of the monster pressed in `way`.
                 return Goods{{"monster copies", -n}, {"MonsterEssence", data_MonsterInfo::Find(5002)->essence * n}};
             }},
        UnfoldMonster(4003, &PotenStep::partsAmountS, &PotenStep::potenStoneAmountS),
        UnfoldMonster(5002, &PotenStep::partsAmountSS, &PotenStep::potenStoneAmountSS),
        UnfoldMonster(6019, &PotenStep::partsAmountU, &PotenStep::potenStoneAmountU),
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
                 // Asked before the call, since afterwards the monster is there in either case. A
                 // new monster brings one level and four skill levels along with the copy; one
                 // already owned gets the copy alone.
                 const bool isNew = !ZO_PlayerData::monsterInventory.GetMonster(6009);
                 Goods price{{"monster copies", n}, {"monster levels", isNew}, {"monster skills", 4 * isNew}};
                 Add(price, ItemType::MonsterSoulStone, -row.soulStoneAmount * n);
                 Add(price, ItemType::MonsterEssence, -row.monsterEssenceAmount * n);
                 // The row names the third item itself, so its type isn't fixed here as the two
                 // above are.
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
                 // The reset takes back all levels of the node, so the level is read while it is
                 // still there. With the node at 3 the research falls by 3, for one fixed price in
                 // diamonds.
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
                 // Both prices are rounded for each level, so they have to be summed one level at
                 // a time, starting from the skill's present level.
                 for (; n > 0; ++level, --n) {
                     price["PetDragonCandy"] += -PetPrice(PriceCurve::PetDragon_Candy, rates.petCandyStartRate, level);
                     // At low levels the price in copies can round to 0, but a level takes at
                     // least one copy. The candy has no such lower bound.
                     price["pet copies"] +=
                         -std::max(1., PetPrice(PriceCurve::PetDragon_Pet, rates.petDragonStartRate, level));
                 }
                 return price;
             }},
        {.name = "bless",
         .uses = {"ConfirmPurchaseSoulBuff"},
         .way = "press ButtonBlessings",
         .one = "press Soul_Mirrowel_AttackPower/ButtonBuy; press acceptButton; wait 1",
         .moves = [](int n) { return Blessed(n, ZO_PlayRecord::ActiveMirrowelBuff_AttackPower); }},
        {.name = "bless thrice at the first visit",
         .way = "press ButtonBlessings",
         .one = Times(3, "press Soul_Mirrowel_Health/ButtonBuy; press acceptButton; wait 1; "),
         .pieces = 1,
         .isVariant = true,
         .moves = [](int) { return Blessed(3, ZO_PlayRecord::ActiveMirrowelBuff_Health); }},
        {.name = "bless for an advert",
         .uses = {"ConfirmPurchaseSoulBuff"},
         .way = "press ButtonBlessings",
         .one = "press Soul_Mirrowel_Gold/ButtonAd; wait 35",
         .isOnce = true,
         .moves =
             [](int n) {
                 // The advert takes the place of the price, so no diamonds are listed and only the
                 // time is gained.
                 return Goods{{"seconds of blessings", Tables().constData.buffTime * n}};
             }},
    };
    // Comes last, so the generated rows follow the fixed ones.
    AddTraining(trades);
    return trades;
}
