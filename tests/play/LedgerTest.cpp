/*
 * Plays purchases, upgrades and gifts through the game's screens and checks that the holdings
 * change by what the data tables predict. Each test hands a list of trades to Check, which plays a
 * trade with one piece, with several, and with one again. On each visit Owned takes a snapshot,
 * the trade's function works out the expected changes, the steps are played, GoBack returns to the
 * fight, and Compare sets the difference against the expectation. It has to be worked out before
 * the steps, because it reads live levels that they raise. A restart at the end must change
 * nothing.
 */
#include "PlaySteps.h"
#include "RestFight.h"
#include "backend/Purse.h"
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "events/schedule/ZO_EventManager.h"
#include "program/Game.h"
#include "program/InReach.h"
#include "records/tables/GameData.h"
#include "ui/ZO_DialogManager.h"

// What the player pays and gets, held against the tables alone: neither the dialog that offers a thing is asked, nor
// the code that sells it. All that is owned is compared, so nothing may move that isn't in the row.

namespace {

using Product = data_ShopProductInfo;
using Price = data_PriceInfo::Type;
using Rating = data_MonsterInfo::Rating;
using Draw = data_GachaShopInfo::GachaPriceType;

// One row of a test. The way is walked anew before each visit, since GoBack closes the dialogs in
// between, so it may also top up what the trade uses.
struct Trade {
    const char* way;      // to the place, from the bare fight
    const char* one;      // takes one piece
    const char* several;  // takes more of them in one go; none: it is taken that often
    int count;            // how many those are
    // Gets 1 or count, and returns signed changes: costs are negative, gains positive. An item it
    // leaves out is expected to stay as it is.
    std::function<Money(int pieces)> moves;
};

// Money comes in fractions, is spent in whole pieces, and saved as such.
constexpr double kRounding = 1;
// A marker for gains that no table can foretell; Compare skips an item whose expected change
// equals it.
constexpr double kByChance = std::numeric_limits<double>::infinity();

// The product must be in the table, as the row is used unchecked. Price and reward both grow in
// proportion to the pieces; there is no discount for several.
Money Bought(const char* productId, int pieces) {
    const Product& row = *Product::FindByProductId(productId);
    return {{row.priceType, -row.price * pieces}, {row.rewardType, row.amount * pieces}};
}

// The row of a button already holds the price and amount of its whole draw, so nothing is
// multiplied by the pieces here. A row with an amount of 30 also brings 300 GemCoin.
Money Drawn(GachaCategory category, Draw button, ItemType paid, ItemType drawn) {
    constexpr int kCoinsPerDraw = 10;  // title data
    const data_GachaShopInfo& row = *FirstRow(Tables().gachaShopInfoList, [=](const auto& each) {
        return each.gachaCategory == category && each.gachaPriceType == button;
    });
    return {{paid, -row.price}, {drawn, row.amount}, {ItemType::GemCoin, kCoinsPerDraw * row.amount}};
}

// Adds up the price of each level reached, not of the level left: from 10 with a count of 3 it
// takes the steps to 11, 12 and 13. Ten levels therefore cost more than a multiple of the first
// step wherever the curve rises.
double Levels(Price curve, Rating rating, int from, int count) {
    const data_PriceInfo& row = *FirstRow(
        Tables().priceInfoList, [=](const auto& each) { return each.type == curve && each.rating == rating; });
    double price = 0;
    for (int level = from + 1; level <= from + count; ++level) price += row.StepPrice(level);
    return price;
}

// Expected pay for time away. The trade that uses it leaves for 7200 or 36000 seconds, which its
// function passes on as 120 and 600 minutes.
Money OfANight(int minutes) {
    const data_ConstData& rates = Tables().constData;
    const int stage = ZO_PlayerData::gamePlayData.clearStageId;
    // Integer division picks the row: stage 2850 belongs to step 28, and its remainder of 50 comes
    // back below as a factor of 1.05.
    const data_StepInfo& step = *data_StepInfo::Find(stage / 100);
    const data_ArtifactInfo& hourglass = *FirstRow(
        Tables().artifactInfoList, [](const auto& row) { return row.passive == PassiveType::Artifact_OffineBonus; });
    // The artifact is found by its passive, not by a fixed id. Its level multiplies the passive's
    // value, so level 0 gives no bonus.
    const double bonus = ZO_PlayerData::artifactInventory.GetArtifactLevel(hourglass.id) *
                         double(data_PassiveData::Find(PassiveType::Artifact_OffineBonus)->attributeValue);
    // Minutes beyond the maximum earn nothing more.
    const double waves = std::min(minutes, rates.MAX_OFFLINE_MINITS) * rates.offlineWave;
    const double pay = waves * (1 + bonus) * (1 + stage % 100 * 0.001);
    return {{ItemType::Gold, pay * step.gd},
            {ItemType::MonsterStone, pay * step.ms},
            {ItemType::EnchantStone, pay * step.es},
            {ItemType::HunterCoin, pay * step.hc}};
}

// A rich account far into the game, at noon.
struct Ledger : testing::Test {
    Game game{{.seed = 1, .date = "2026-06-01T12:00:00Z"}};

    // The test framework builds a new fixture for each test, so the script runs again and no test
    // sees what another has spent.
    Ledger() { Do("include tools/late-game.txt"); }
    // The default argument is evaluated where Do is called, so PlaySteps is told the caller's
    // place. For trades that is a line in Check, the same for all rows, which is why Compare's
    // message carries the steps.
    void Do(const std::string& steps, std::source_location from = std::source_location::current()) {
        PlaySteps(game, steps, from);
    }

    // Monsters and weapons are counted by their parts and summed over the whole inventory, so a
    // draw shows up whichever piece it brings, and using up parts lowers the same sum.
    static Money Owned() {
        Money owned;
        for (const data_ItemType& item : Tables().itemTypeList)
            if (item.category != data_ItemType::Category::No) owned[item.type] = Purse::Owned(item.type);
        for (const ZO_MonsterData& monster : ZO_PlayerData::monsterInventory.monsters)
            owned[ItemType::Monster] += monster.parts;
        for (const ZO_WeaponData& weapon : ZO_PlayerData::weaponInventory.weapons)
            owned[ItemType::Weapon] += weapon.parts;
        owned[ItemType::DropItem] = ZO_EventManager::GetEventDataMainCount(data_EventInfo::Type::DropEvent);
        return owned;
    }
    void GoBack() {
        // Closing dialogs may bring up others, so it tries again after a second of game time. The
        // limit of ten ends the loop if one refuses to go.
        for (int i = 0; i < 10 && !ZO_DialogManager::Instance()->IsEmpty(); ++i) {
            ZO_DialogManager::Instance()->CloseAllPopUp();
            game.Advance(1);
        }
        // More is a toggle: pressed while the row is folded, it would unfold it. A way that begins
        // with More, like the artifact one, counts on finding the row folded.
        if (FindInReach("SafeMode")) Do("press More");  // folds the second row of buttons
        game.Advance(1);
    }
    // Walks through what is owned rather than through the expected moves, so an item that the
    // trade doesn't mention is held to a change of zero. The earlier snapshot must have an entry
    // for each item met here, as at throws otherwise.
    void Compare(const Money& before, const Money& moves, const std::string& what) {
        for (const auto& [item, amount] : Owned()) {
            const double expected = AmountOf(moves, item);
            if (expected == kByChance) continue;
            // One piece is allowed for rounding, and a millionth of the change for floating-point
            // error in large sums: an expected cost of 5,000,000 may be off by 6.
            EXPECT_NEAR(amount - before.at(item), expected, kRounding + 1e-6 * std::abs(expected))
                << NameOf(item) << ": " << what;
        }
    }
    // Plays the visits of each trade in order on one account, so levels and stocks carry over from
    // one visit to the next.
    void Check(const std::vector<Trade>& trades) {
        for (const Trade& trade : trades) {
            std::string several = trade.several ? trade.several : trade.one;
            // Without steps for several, the single ones are strung together: a count of 3 turns
            // "A" into "A; A; A". The loop starts at 1 because the string already holds the first.
            for (int i = 1; !trade.several && i < trade.count; ++i) several += std::string("; ") + trade.one;
            // The last single visit shows whether taking several left something behind, such as a
            // price that wasn't brought up to date or a counter that wasn't set back.
            const std::pair<std::string, int> visits[] = {{trade.one, 1}, {several, trade.count}, {trade.one, 1}};
            for (const auto& [steps, pieces] : visits) {
                Do(trade.way);
                RestFight();
                // Taken after the way, so money or weapons that the way grants by console don't
                // count as gains. The moves are computed here too, while levels still stand where
                // the trade will find them.
                const Money before = Owned(), moves = trade.moves(pieces);
                Do(steps);
                GoBack();
                Compare(before, moves, std::string(trade.way) + "; " + steps);
            }
        }
        const Money before = Owned();
        // An empty list of moves expects no change in any item, so all that was traded above must
        // have been stored and must load again.
        Do("wait 2; restart; within 20 expect BattleHUD; wait 3");
        Compare(before, {}, "a restart");
    }
};

}  // namespace

TEST_F(Ledger, TheShopSellsByItsTable) {
    constexpr const char* kSummon = "press ButtonSummon; expect PopupGachaResult; wait 3";
    // Where a counter is used, it starts at one, so two presses of plus make 3. The steps without
    // a counter end with back where a page must be in front again for the next round. In the two
    // draws, the counter goes through draw sizes instead, and two presses lead to 30.
    Check({
        {"press BigSale; press TabItem", "press item_item_01/ButtonBuy; press acceptButton; wait 1.5; back; wait 0.5",
         nullptr, 3, [](int n) { return Bought("item_item_01", n); }},
        {"press BigSale; press TabItem", "press item_item_02/ButtonBuy; press ButtonAccept; wait 1.5",
         "press item_item_02/ButtonBuy; repeat 2 press plus; press ButtonAccept; wait 1.5", 3,
         [](int n) { return Bought("item_item_02", n); }},
        {"console AddWalletMoney SP 500; press BigSale; press TabCube",
         "press item_cube_01/ButtonBuy; press acceptButton; wait 1.5; back; wait 0.5", nullptr, 3,
         [](int n) { return Bought("item_cube_01", n); }},
        {"press meal; scroll to Exchange; press Exchange; press ButtonExchange; repeat 20 press minus",
         "press ButtonAccept; wait 1.5", "repeat 2 press plus; press ButtonAccept; wait 1.5", 3,
         [](int n) { return Bought("item_ex_01", n); }},
        {"press AdReward; press TabMonster; press ButtonTicket; repeat 5 press minus", kSummon,
         "repeat 2 press plus; press ButtonSummon; expect PopupGachaResult; wait 3", 30,
         [](int n) {
             // The pieces only choose the button's row here, so the counts of this trade have to
             // be 1 and 30.
             return Drawn(GachaCategory::Monster, n == 1 ? Draw::Ticketx1 : Draw::Ticketx30,
                          ItemType::MonsterGachaTicket, ItemType::Monster);
         }},
        {"press AdReward; press TabWeapon; press ButtonDia; repeat 5 press minus", kSummon,
         "repeat 2 press plus; press ButtonSummon; expect PopupGachaResult; wait 3", 30,
         [](int n) {
             return Drawn(GachaCategory::Weapon, n == 1 ? Draw::Diax1 : Draw::Diax30, ItemType::Diamond,
                          ItemType::Weapon);
         }},
    });
}

TEST_F(Ledger, GrowthCostsWhatItsCurvesSay) {
    // Read at each visit, since the level has risen by then. The account must own the monster, as
    // the result is used unchecked.
    const auto monster = [](int id) { return ZO_PlayerData::monsterInventory.GetMonster(id)->level; };
    Check({
        {"press MenuHunter; press Menu_Hunter", "press ButtonAttack", nullptr, 3,
         [](int n) {
             return Money{
                 {ItemType::Gold, -Levels(Price::Hunter, Rating::Hunter, ZO_PlayerData::hunterData.lvAttack, n)}};
         }},
        {"press MenuHunter; press Menu_Hunter", "press ButtonDefense", "press ButtonDefense10", 10,
         [](int n) {
             // One press for ten levels must cost the sum of ten single steps.
             return Money{
                 {ItemType::Gold, -Levels(Price::Hunter, Rating::Hunter, ZO_PlayerData::hunterData.lvDefense, n)}};
         }},
        {"press MenuHunter; press Menu_Weapon; press Weapon21001", "press ButtonEnchant", nullptr, 3,
         [](int n) {
             // The curve depends on the rating, so the weapon in the way and the rating named here
             // have to be changed together.
             const int level = ZO_PlayerData::weaponInventory.Find(21001)->level;
             return Money{{ItemType::EnchantStone, -Levels(Price::Weapon, Rating::C, level, n)}};
         }},
        {"press MenuMonster; press Menu_Monster; press GoC; press acornut", "press ButtonEnchant",
         "press ButtonEnchantTen", 10,
         [=](int n) {
             return Money{{ItemType::MonsterStone, -Levels(Price::Monster, Rating::C, monster(1001), n)}};
         }},
        {"press MenuMonster; press Menu_Monster; press GoU; press isleback; press TabEnchant; press ButtonEnchantU",
         "press PopupMonsterEnchantU/ButtonEnchant", nullptr, 3,
         [=](int n) {
             Money price;
             // Powder and crystal lose their fraction at each level, so the levels can't be summed
             // first: two steps of 2.7 cost 2 + 2 = 4, while their sum cut once would give 5. The
             // stones keep their fractions.
             for (int level = monster(6019); n > 0; ++level, --n) {
                 price[ItemType::MonsterStone] -= Levels(Price::Monster, Rating::U, level, 1);
                 price[ItemType::MonsterMagicPowder] -= std::trunc(Levels(Price::MonsterPowder, Rating::U, level, 1));
                 price[ItemType::MonsterTeardropCrystal] -=
                     std::trunc(Levels(Price::MonsterCrystal, Rating::U, level, 1));
             }
             return price;
         }},
        {"press More; press Artifact; press ButtonSearch; repeat 110 press minus",
         "press ButtonAccept; see Label/str_ArtifactFinds; wait 2",
         "repeat 2 press plus; press ButtonAccept; see Label/str_ArtifactFinds; wait 2", 3,
         [](int n) {
             // Searching has a flat price: the third search costs as much as the first.
             return Money{{ItemType::GemCoin, -data_PriceInfo::Find(Price::Artifact)->basePrice * n}};
         }},
        {"press MenuHunter; press Menu_Hunter; press TabSkills", "press Skill64", nullptr, 3,
         [](int n) {
             const int level = ZO_PlayerData::hunterData.GetSkillLevel(64);
             return Money{{ItemType::HunterCoin, -Levels(Price::SkillPenetration, Rating::None, level, n)}};
         }},
        {"press MenuMonster; press Menu_Monster; press GoC; press acornut; press TabSkill", "press SkillFirst", nullptr,
         3,
         [](int n) {
             // Skills have a level of their own, apart from the monster's.
             const int level = ZO_PlayerData::monsterInventory.GetMonster(1001)->skLv;
             return Money{{ItemType::HunterCoin, -Levels(Price::MonsterSkill, Rating::C, level, n)}};
         }},
        {"console AddWeapon 23001 50; press MenuHunter; press Menu_Weapon; press Weapon23001; press TabImprove;"
         "press ButtonImprove; repeat 20 press minus",
         "press ButtonAccept; press acceptButton; wait 1",
         "repeat 2 press plus; press ButtonAccept; press acceptButton; wait 1", 3,
         [](int n) {
             // Each improvement uses up a full set of parts and gives back one piece of another
             // weapon. Both count as weapons, so with a set of 5, three improvements would change
             // the sum by -12.
             return Money{{ItemType::Weapon, (1 - ZO_Constants::MAX_PART_COUNT) * n}};
         }},
        {"console AddWeapon 24001 5; press MenuHunter; press Menu_Weapon; press Weapon24001; press TabImprove;"
         "press ButtonDecomposition; repeat 60 press minus",
         "press ButtonAccept; press acceptButton; wait 1",
         "repeat 2 press plus; press ButtonAccept; press acceptButton; wait 1", 3,
         [](int n) {
             return Money{{ItemType::Weapon, -n}, {ItemType::WeaponEssence, data_WeaponInfo::Find(24001)->essence * n}};
         }},
        {"console AddWeapon 24001 50; press MenuHunter; press Menu_Weapon; press Weapon24001; press TabPoten",
         "press ButtonPoten", nullptr, 3,
         [](int n) {
             Money price;
             // The row of the present step prices the next one, unlike in Levels, which begins one
             // above. From step 2, three pieces take rows 2, 3 and 4.
             for (int step = ZO_PlayerData::weaponInventory.Find(24001)->poten; n > 0; ++step, --n) {
                 price[ItemType::Weapon] -= data_WeaponPotenInfo::Find(step)->partsAmountS;
                 price[ItemType::PotenStone] -= data_WeaponPotenInfo::Find(step)->potenStoneAmountS;
             }
             return price;
         }},
        {"console AddMoney RUD 500; press MenuHunter; press Menu_Rune; press ButtonMake; repeat 80 press minus",
         "press ButtonCreate; press acceptButton; wait 1",
         "repeat 2 press plus; press ButtonCreate; press acceptButton; wait 1", 3,
         [](int n) {
             return Money{{ItemType::RunePowder, -Tables().constData.runeImproveCost * n},
                          {ItemType::RunePiecePurple, n}};
         }},
    });
}

TEST_F(Ledger, GiftsComeWholeAndTheWheelCostsWhatItSays) {
    // Mail that is already waiting is taken first; otherwise ReadAll in the first trade would
    // bring its gifts as well.
    Do("press MailBox; press ReadAll; wait 2");
    GoBack();
    const auto both = [](int n) {
        const data_MailInfo& row = *data_MailInfo::Find(data_MailInfo::Type::TutorialClear);
        return Money{{row.rewardType, row.amount * n}, {row.rewardType2, row.amount2 * n}};
    };
    // The way sends one mail already, so the steps for several send two more to make 3, and leave
    // the mailbox first so that it opens with all of them.
    Check({
        {"console SendMail 13; wait 1; press MailBox", "press MailListItem; wait 2",
         "back; console SendMail 13; console SendMail 13; wait 1; press MailBox; press ReadAll; wait 2", 3, both},
        {"press MenuBattle; press Menu_Adventure; press Land5", "press ButtonSweep; press acceptButton; wait 1",
         "press ButtonSweep; repeat 2 press plus; press acceptButton; wait 1", 3,
         [](int n) {
             // This row belongs to the land opened in the way; one can't be changed without the
             // other.
             const data_AdventureRewardInfo& row = *data_AdventureRewardInfo::Find(39);
             return Money{{ItemType::AdventureTicket, -n},
                          {ItemType::RunePieceRed, row.red * n},
                          {ItemType::RunePieceBlue, row.blue * n},
                          {ItemType::RunePieceGreen, row.green * n},
                          {ItemType::RunePieceYellow, row.yellow * n},
                          {ItemType::RunePiecePurple, row.purple * n}};
         }},
        {"press MenuBattle; press Menu_Dungeon; press Fire; scroll to Level30; press Level30; press ButtonSweep;"
         "repeat 20 press minus",
         "press acceptButton; wait 1.5", "repeat 2 press plus; press acceptButton; wait 1.5", 3,
         [](int n) {
             const data_ConstData& rates = Tables().constData;
             const ZO_Spec_Money& bonus = ZO_BuffManager::specMoney;
             // Level 30 in the way and row 30 here go together. The running bonus is added on top:
             // with 100 coins a sweep and a bonus of 0.2, three sweeps bring 360.
             const double coins = data_StepInfo::Find(30)->hc * rates.dungeonCoef * rates.dungeonBossLife;
             return Money{{ItemType::DungeonTicket, -n},
                          {ItemType::HunterCoin, n * coins * (1 + bonus.hunterCoin_Dungeon)},
                          {ItemType::Monster, kByChance}};
         }},
        {"console AddMoney DI 600; press RewardEventIcon; press ButtonTrade[1]; repeat 30 press minus",
         "press ButtonAccept; wait 1.5", "repeat 2 press plus; press ButtonAccept; wait 1.5", 3,
         [](int n) { return Bought("item_event_01", n); }},
        {"press meal; scroll to EventRoulette; press EventRoulette",
         "press ButtonSpin5; within 8 expect PopupRewardItem; wait 1",
         "press ButtonSpin11; within 8 expect PopupRewardItem; wait 1", 11,
         [](int n) {
             Money won;
             for (const data_EventRewardInfo& prize : *data_EventRewardInfo::FindAll("EventRoulette"))
                 won[prize.rewardType] = kByChance;
             const data_ConstData& rates = Tables().constData;
             // Set after the loop, so the cost holds even if tickets are among the prizes. The
             // pieces are a mere switch here: 1 stands for the button with five spins, 11 for the
             // one with eleven.
             won[ItemType::RouletteTicket] = n == 1 ? -rates.rouletteFiveCost : -rates.rouletteElevenCost;
             return won;
         }},
        {"wait 1", "leave 7200; expect PopupOfflineReward; wait 3; press PopupOfflineReward/close; wait 1",
         "leave 36000; expect PopupOfflineReward; wait 3; press PopupOfflineReward/close; wait 1", 5,
         [](int n) { return OfANight(120 * n); }},
    });
}
