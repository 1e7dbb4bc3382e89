#include "Reckoning.h"
#include "backend/ZO_PlayerData.h"

// The hunter: training, weapons, costume, runes, artifacts.

static Reckoning OfHunter(int ZO_HunterData::*level) {
    return [=](int n) {
        return Goods{{"Gold", -LevelsPrice(PriceCurve::Hunter, Rating::Hunter, ZO_PlayerData::hunterData.*level, n)},
                     {"hunter levels", n}};
    };
}

static const ZO_WeaponData& Weapon(int id) { return *ZO_PlayerData::weaponInventory.Find(id); }

Trades HunterTrades() {
    return {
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
        {.name = "train a skill",
         .uses = {"UpgradeHunter"},
         .way = "press MenuHunter; press Menu_Hunter; press TabSkills",
         .one = "press Skill64",
         .moves =
             [](int n) {
                 const int level = ZO_PlayerData::hunterData.GetSkillLevel(64);
                 return Goods{{"HunterCoin", -LevelsPrice(PriceCurve::SkillPenetration, Rating::None, level, n)},
                              {"hunter skills", n}};
             }},
        {.name = "train a weapon",
         .uses = {"UpgradeWeapon"},
         .way = "press MenuHunter; press Menu_Weapon; press Weapon21001",
         .one = "press ButtonEnchant",
         .moves =
             [](int n) {
                 return Goods{{"EnchantStone", -LevelsPrice(PriceCurve::Weapon, Rating::C, Weapon(21001).level, n)},
                              {"weapon levels", n}};
             }},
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
                 return Goods{{"weapon copies", -n}, {"WeaponEssence", data_WeaponInfo::Find(24001)->essence * n}};
             }},
        {.name = "unfold a weapon",
         .uses = {"UpgradeWeapon"},
         .way = "console AddWeapon 24001 50; wait 1; press MenuHunter; press Menu_Weapon; press Weapon24001; press "
                "TabPoten",
         .one = "press ButtonPoten",
         .moves =
             [](int n) {
                 Goods price{{"weapon potential", n}};
                 for (int step = Weapon(24001).poten; n > 0; ++step, --n) {
                     price["weapon copies"] += -data_WeaponPotenInfo::Find(step)->partsAmountS;
                     price["PotenStone"] += -data_WeaponPotenInfo::Find(step)->potenStoneAmountS;
                 }
                 return price;
             }},
        {.name = "forge a weapon",
         .uses = {"UpgradeWeapon"},
         .way = "console AddWeapon 25001 50; console AddMoney WES 100000;"
                "console AddWalletMoney GC 100000; wait 1; press MenuHunter; press Menu_Weapon; press TabProduction;"
                "scroll to Weapon26001; press Weapon26001",
         .one = "press ButtonProduct; wait 1",
         .moves =
             [](int n) {
                 const data_WeaponProductionInfo& row = *data_WeaponProductionInfo::Find(26001);
                 return Goods{{"WeaponEssence", -row.essenceAmount * n},
                              {"GemCoin", -row.gemCoinAmount * n},
                              {"weapon copies", (1 - row.weaponAmount) * n}};
             }},
        {.name = "roll the costume",
         .uses = {"UpdateCostumeAbility"},
         .way = "press MenuHunter; press Menu_Costume",
         .one = "press ButtonChange; wait 2",
         .moves =
             [](int n) {
                 const data_PriceInfo& row = *data_PriceInfo::Find(PriceCurve::AbilityChange);
                 const double start = Tables().constData.AbilityChangeStartRate;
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
                 const int next = ZO_PlayerData::hunterData.GetRuneData(rune.id)->level + 1;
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
                 return Goods{{"RunePowder", -Tables().constData.runeImproveCost * n}, {"RunePiecePurple", n}};
             }},
        {.name = "dig for artifacts",
         .uses = {"UpgradeArtifact", "EnchantArtifact"},
         .way = "press More; press Artifact; press ButtonSearch; repeat 110 press minus",
         .one = "press ButtonAccept; see Label/str_ArtifactFinds; wait 2",
         .several = "repeat 2 press plus; press ButtonAccept; see Label/str_ArtifactFinds; wait 2",
         .moves =
             [](int n) {
                 return Goods{{"GemCoin", -data_PriceInfo::Find(PriceCurve::Artifact)->basePrice * n},
                              {"artifacts", n}};
             }},
    };
}
