/*
 * Builds the trades of the hunter: training, skills, weapons, costume, runes and artifacts.
 * HunterTrades lists the single ones, and AddSkills and AddWeaponTraining append one for each
 * skill and each chosen weapon. The scripts are fixed when the list is built. The prices are
 * reckoned when a moves function is called, from the level the player has at that moment, so it
 * must be called before the trade raises that level. Prices are negative amounts, gains positive
 * ones.
 */
#include "Reckoning.h"
#include "backend/ZO_PlayerData.h"

// The hunter: training, weapons, costume, runes, artifacts.

static Reckoning OfHunter(int ZO_HunterData::*level) {
    // The pointer to the member is kept, not the level, so one function serves attack and defense
    // and sees the level of the moment. The price covers n levels from there.
    return [=](int n) {
        return Goods{{"Gold", -LevelsPrice(PriceCurve::Hunter, Rating::Hunter, ZO_PlayerData::hunterData.*level, n)},
                     {"hunter levels", n}};
    };
}

// The weapon must be in the inventory, as the result of Find is dereferenced unchecked.
static const ZO_WeaponData& Weapon(int id) { return *ZO_PlayerData::weaponInventory.Find(id); }

// Used for the trade itself and by OpenSkill for the skills that must come before it.
static std::string TrainSkill(int id) {
    // The first button of the list has a name of its own: those that were opened come first.
    const bool isFirst = id == 63 || id == 69 || id == 72;
    const std::string button = isFirst ? "ButtonSkill" : "Skill" + std::to_string(id);
    return "scroll to " + button + "; press " + button;
}

// Some skills open with a level of another one.
static std::string OpenSkill(const data_SkillInfo& skill) {
    // Ends the recursion: a skill without a condition needs no preparation. The conditions must
    // not run in a circle.
    if (skill.conditionId == 0) return {};
    const auto& other = *FirstRow(BuiltTables().skillInfoList,
                                  [&](const data_SkillInfo& each) { return each.id == skill.conditionId; });
    // The other skill's own conditions come first in the text. If C needs B and B needs A, A is
    // raised before B is trained, and B before C. Each part ends in a separator, so that the parts
    // can be joined.
    return OpenSkill(other) + Format(
                                  "press MenuHunter; press Menu_Hunter; press TabSkills; wait 1; {0}; back; wait 2;"
                                  "console HunterSkill {1} {2}; wait 1;",
                                  TrainSkill(other.id), other.id, skill.condition);
}

// All skills of the hunter.
static void AddSkills(Trades& trades) {
    for (const data_SkillInfo& skill : BuiltTables().skillInfoList) {
        // The passive's name without underscores is also the name of its price curve, by which the
        // moves function finds its row; a passive A_B is priced by the curve AB. A skill whose
        // curve has no such row can't be reckoned.
        std::string curve(NameOf(skill.passive));
        std::erase(curve, '_');
        trades.push_back({.name = "train " + curve,
                          .uses = {"UpgradeHunter"},
                          .first = OpenSkill(skill),
                          .way = "press MenuHunter; press Menu_Hunter; press TabSkills; wait 1",
                          .one = TrainSkill(skill.id),
                          .isVariant = skill.id != 64,
                          .moves = [=, id = skill.id, isSuper = skill.isSuper](int n) {
                              const int level = ZO_PlayerData::hunterData.GetSkillLevel(id);
                              const auto* row = FirstRow(Tables().priceInfoList,
                                                         [&](const auto& each) { return NameOf(each.type) == curve; });
                              double price = 0;
                              // Level by level, because rounding is done for each one: two levels
                              // at 1.5 cost 2 when each is rounded down, but the rounded sum would
                              // be 3.
                              for (int i = level; i < level + n; ++i) {
                                  const double ofLevel = LevelsPrice(row->type, Rating::None, i, 1);
                                  price += isSuper ? std::floor(ofLevel) : ofLevel;  // essence is spent whole
                              }
                              return Goods{{Owned(row->priceType), -price}, {"hunter skills", n}};
                          }});
    }
}

// A weapon of each rating.
static void AddWeaponTraining(Trades& trades) {
    // Only the first weapon is a plain trade, the others are variants of it.
    for (const int id : {21001, 22001, 23001, 24001, 25001, 26001}) {
        const data_WeaponInfo& weapon = *BuiltTables().weaponInfoList.Find(id);
        trades.push_back(
            {.name = "train " + weapon.weaponRes,
             .uses = {"UpgradeWeapon"},
             .way = Format("press MenuHunter; press Menu_Weapon; wait 1; scroll to Weapon{0}; press Weapon{0}", id),
             .one = "press ButtonEnchant",
             .isVariant = id != 21001,
             .moves = [id, rating = Rating(weapon.rating)](int n) {
                 // Read at the call and used for both prices, so that they start from the same
                 // level.
                 const int level = Weapon(id).level;
                 Goods price{{"EnchantStone", -LevelsPrice(PriceCurve::Weapon, rating, level, n)},
                             {"weapon levels", n}};
                 // Only this rating pays essence too, on a curve of its own but for the same
                 // levels.
                 if (rating == Rating::U)
                     price["WeaponEssence"] = -LevelsPrice(PriceCurve::Weapon_Essence, rating, level, n);
                 return price;
             }});
    }
}

// The table of potential has separate columns for each rating. The caller passes the two that
// belong to the weapon's rating, one for copies and one for stones; a wrong pair would still
// compile and give wrong prices.
static Trade UnfoldWeapon(int id, int PotenStep::*copies, int PotenStep::*stones) {
    return {.name = "unfold " + BuiltTables().weaponInfoList.Find(id)->weaponRes,
            .uses = {"UpgradeWeapon"},
            .way = Format("console AddWeapon {0} 50; wait 1; press MenuHunter; press Menu_Weapon; wait 1;"
                          "scroll to Weapon{0}; press Weapon{0}; press TabPoten",
                          id),
            .one = "press ButtonPoten",
            .isVariant = id != 24001,
            .moves = [=](int n) {
                Goods price{{"weapon potential", n}};
                // The row is found by the potential before the step: from 2, three steps pay rows
                // 2, 3 and 4. Missing entries of the map start at 0, so the rows simply add up.
                for (int step = Weapon(id).poten; n > 0; ++step, --n) {
                    price["weapon copies"] += -(data_WeaponPotenInfo::Find(step)->*copies);
                    price["PotenStone"] += -(data_WeaponPotenInfo::Find(step)->*stones);
                }
                return price;
            }};
}

Trades HunterTrades() {
    // In the trades with a number to choose, the way presses minus often enough to reach the
    // lowest number, from which two presses of plus make three. A merge uses up MAX_PART_COUNT
    // copies and gives one back; were that 5, the copies would change by -4.
    Trades trades = {
        {.name = "train attack",
         .uses = {"UpgradeHunter"},
         .way = "press MenuHunter; press Menu_Hunter",
         .one = "press ButtonAttack",
         .moves = OfHunter(&ZO_HunterData::lvAttack)},
        {.name = "train defense ten times",
         .uses = {"UpgradeHunter"},
         .way = "press MenuHunter; press Menu_Hunter",
         .one = "press ButtonDefense",
         .several = "press ButtonDefense10",
         .pieces = 10,
         .moves = OfHunter(&ZO_HunterData::lvDefense)},
        {.name = "merge weapons",
         .uses = {"UpgradeWeapon"},
         .way = "console AddWeapon 23001 50; wait 1; press MenuHunter; press Menu_Weapon; press Weapon23001; press "
                "TabImprove;"
                "press ButtonImprove; repeat 20 press minus",
         .one = "press ButtonAccept; press acceptButton; wait 1",
         .several = "repeat 2 press plus; press ButtonAccept; press acceptButton; wait 1",
         .moves = Each({{"weapon copies", 1 - ZO_Constants::MAX_PART_COUNT}})},
        {.name = "break weapons down",
         .uses = {"UpgradeWeapon"},
         .way = "console AddWeapon 24001 5; wait 1; press MenuHunter; press Menu_Weapon; press Weapon24001; press "
                "TabImprove;"
                "press ButtonDecomposition; repeat 60 press minus",
         .one = "press ButtonAccept; press acceptButton; wait 1",
         .several = "repeat 2 press plus; press ButtonAccept; press acceptButton; wait 1",
         .moves =
             [](int n) {
                 // Each copy broken down gives the essence of its own weapon's row, so the id here
                 // must be the one in the script.
                 return Goods{{"weapon copies", -n}, {"WeaponEssence", data_WeaponInfo::Find(24001)->essence * n}};
             }},
        UnfoldWeapon(24001, &PotenStep::partsAmountS, &PotenStep::potenStoneAmountS),
        UnfoldWeapon(25001, &PotenStep::partsAmountSS, &PotenStep::potenStoneAmountSS),
        UnfoldWeapon(26001, &PotenStep::partsAmountU, &PotenStep::potenStoneAmountU),
        {.name = "forge a weapon",
         .uses = {"UpgradeWeapon"},
         .way = "console AddWeapon 25001 50; console AddMoney WES 100000;"
                "console AddWalletMoney GC 100000; wait 1; press MenuHunter; press Menu_Weapon; press TabProduction;"
                "scroll to Weapon26001; press Weapon26001",
         .one = "press ButtonProduct; see Notice/str_ForgeCopy; press acceptButton; wait 1",
         .moves =
             [](int n) {
                 // Copies are counted over all weapons together, so the forged one offsets one of
                 // those used up: with a weaponAmount of 5, three forgings change the copies by
                 // -12.
                 const data_WeaponProductionInfo& row = *data_WeaponProductionInfo::Find(26001);
                 return Goods{{"WeaponEssence", -row.essenceAmount * n},
                              {"GemCoin", -row.gemCoinAmount * n},
                              {"weapon copies", (1 - row.weaponAmount) * n}};
             }},
        {.name = "roll the costume",
         .uses = {"UpdateCostumeAbility"},
         .first = "console CostumeLevel 16",  // which hardly ever rises by a roll, and the price with it
         .way = "press MenuHunter; press Menu_Costume",
         .one = "press ButtonChange; wait 2",
         .moves =
             [](int n) {
                 const data_PriceInfo& row = *data_PriceInfo::Find(PriceCurve::AbilityChange);
                 const double start = Tables().constData.AbilityChangeStartRate;
                 // The price grows with the cube of the level's share of the maximum, from the
                 // start rate up to the full base price. With a start rate of 0.2 and half the
                 // maximum, it is 0.2 + 0.8 * 0.125, so 0.3 of the base. It is rounded down for
                 // each roll and only then multiplied. A costume without a slot would throw.
                 const double grown =
                     ZO_PlayerData::hunterData.costumeAbility.slots.at(0).lv / double(ZO_Constants::MAX_COSTUME_COUNT);
                 return Goods{{"GemCoin", -std::floor(row.basePrice * (start + (1 - start) * std::pow(grown, 3))) * n}};
             }},
        {.name = "raise a rune",
         .uses = {"UpgradeRune"},
         .way = "console RuneUpgrade 5; console AddMoney RUR 1600; wait 1; press MenuHunter; press Menu_Rune",
         .one = "press ButtonEnchant",
         .pieces = 1,
         .moves =
             [](int n) {
                 const data_RuneInfo& rune = *data_RuneInfo::FindByType(data_RuneInfo::Type::Atk);
                 // The price belongs to the level being reached, not the present one, and is that
                 // of a single step, which is why this trade has one piece.
                 const int next = ZO_PlayerData::hunterData.GetRuneData(rune.id)->level + 1;
                 // Takes the first band that reaches up to the new level, so the bands must be in
                 // rising order. With rate 1.5 and base 10, going from 4 to 5 costs 1.5 * 10 * 25,
                 // so 375.
                 const double rate = FirstRow(Tables().runeEnchantInfoList, [=](const auto& band) {
                                         return band.maxLevel >= next;
                                     })->priceRate;
                 return Goods{{"RunePieceRed", -std::floor(rate * rune.priceBase * next * next)}, {"runes", n}};
             }},
        {.name = "grind runes",
         .uses = {"UpgradeRune"},
         .way = "console AddMoney RUR 160; wait 1; press MenuHunter; press Menu_Rune; press ButtonGrind",
         .one = "press ButtonDecompos; press acceptButton; wait 1",
         .pieces = 1,
         .moves =
             [](int) {
                 Goods goods;
                 // Grinding takes all pieces of these four colours and gives powder one for one:
                 // 160 red and 40 blue make 200. The purse is read here, so this must be asked
                 // while the pieces are still in it.
                 for (const ItemType piece : {ItemType::RunePieceRed, ItemType::RunePieceBlue, ItemType::RunePieceGreen,
                                              ItemType::RunePieceYellow}) {
                     Add(goods, piece, -Purse::Owned(piece));
                     Add(goods, ItemType::RunePowder, Purse::Owned(piece));
                 }
                 return goods;
             }},
        {.name = "make runes",
         .uses = {"UpgradeRune"},
         .way = "console AddMoney RUD 500; wait 1; press MenuHunter; press Menu_Rune; press ButtonMake; repeat 80 "
                "press minus",
         .one = "press ButtonCreate; press acceptButton; wait 1",
         .several = "repeat 2 press plus; press ButtonCreate; press acceptButton; wait 1",
         .moves =
             [](int n) {
                 // Powder is paid for each piece made, with no regard to how many were made
                 // before.
                 return Goods{{"RunePowder", -Tables().constData.runeImproveCost * n}, {"RunePiecePurple", n}};
             }},
        {.name = "dig for artifacts",
         .uses = {"UpgradeArtifact", "EnchantArtifact"},
         .way = "press More; press Artifact; press ButtonSearch; repeat 110 press minus",
         .one = "press ButtonAccept; see Label/str_ArtifactFinds; wait 2",
         .several = "repeat 2 press plus; press ButtonAccept; see Label/str_ArtifactFinds; wait 2",
         .moves =
             [](int n) {
                 // The price is the same for each find. Artifacts are counted by the sum of their
                 // levels, so a find that raises one already owned counts as well.
                 return Goods{{"GemCoin", -data_PriceInfo::Find(PriceCurve::Artifact)->basePrice * n},
                              {"artifacts", n}};
             }},
    };
    // Appended last, one entry for each row or id, so the list grows with the skill table.
    AddSkills(trades);
    AddWeaponTraining(trades);
    return trades;
}
