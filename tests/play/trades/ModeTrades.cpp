/*
 * Lists the trades of the battle modes, each as steps to tap and a `moves` function that foretells
 * what they change. The helpers turn the game's tables into goods, with costs as negative numbers.
 * `moves` is called once the player has come by `way` and before the steps of the trade are
 * tapped, so it reads the floor, stage or level as it stands then. What `way` itself pays or gains
 * lies before the first count and must stay out of the result.
 */
#include "Reckoning.h"
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "modes/dungeon/ZO_DungeonPlayData.h"

// Dungeons, the tower, the adventure, the arena.

static Goods OfDungeon(data_DungeonInfo::Type type, int level, int n) {
    const data_ConstData& rates = Tables().constData;
    // The level must have a row here, as its amounts are the base of the whole reckoning.
    const data_StepInfo& wave = *data_StepInfo::Find(level);
    const ZO_Spec_Money& money = ZO_BuffManager::specMoney;
    // The factor shared by the four currencies. With a coefficient of 2, a boss life of 10 and 3
    // pieces it is 60; a wave amount of 5, a total multiplier of 1.5 and a dungeon bonus of 0.2
    // then give 60 * 5 * 1.5 * 1.2 = 540. Nothing is rounded, so fractions stay in the result.
    const double waves = n * rates.dungeonCoef * rates.dungeonBossLife;
    Goods goods{{"monster copies", n}};
    using enum data_DungeonInfo::Type;
    // The type picks one currency. Another type than these four would yield the monster copies
    // alone.
    if (type == Fire)
        goods["HunterCoin"] = waves * wave.hc * money.total_mul_HunterCoin * (1 + money.hunterCoin_Dungeon);
    if (type == Ice)
        goods["MonsterStone"] = waves * wave.ms * money.total_mul_MonsterStone * (1 + money.monsterStone_Dungeon);
    if (type == Poison)
        goods["EnchantStone"] = waves * wave.es * money.total_mul_EnchantStone * (1 + money.enchantStone_Dungeon);
    if (type == Gold) goods["Gold"] = waves * wave.gd * money.total_mul_Gold * (1 + money.gold_Dungeon);
    return goods;
}

static Trade SweepDungeon(data_DungeonInfo::Type type) {
    // The count is pressed down with far more taps than it should need, so that `one` sweeps a
    // single time whatever the dialog opened with. Two taps on plus then make it three. Fire is
    // the only one of the four not marked as a variant.
    return {.name = "sweep the dungeon of " + std::string(NameOf(type)),
            .uses = {"UpdateWT"},
            .way = "press MenuBattle; press Menu_Dungeon; press " + std::string(NameOf(type)) +
                   "; scroll to Level30; press Level30; press ButtonSweep; repeat 20 press minus",
            .one = "press acceptButton; wait 1.5",
            .several = "repeat 2 press plus; press acceptButton; wait 1.5",
            .isVariant = type != data_DungeonInfo::Type::Fire,
            .moves = [=](int n) {
                // The level must stay the same as the one pressed in `way`, or the goods are
                // reckoned from another wave.
                Goods goods = OfDungeon(type, 30, n);
                goods["DungeonTicket"] = -n;
                return goods;
            }};
}

static Goods OfFloor(int floor, int n, bool isFirstTime = false) {
    // The row is found by the tower level the player is on now, not by the floor, so the level
    // must be chosen before this is called.
    const data_TribeTowerRewardInfo& row = *FirstRow(Tables().tribeTowerRewardInfoList, [](const auto& each) {
        return each.gradeLevel == ZO_PlayerData::battleData.tribeTowerData.level;
    });
    // Rewards grow in a straight line from 8 percent at floor 0 to the full row at floor 100:
    // floor 50 gives 0.08 + 0.92 * 0.5 = 0.54. The dot after 100 matters, since whole-number
    // division would give 0 for each floor below 100.
    const double rate = std::lerp(0.08, 1., floor / 100.);
    // Each amount is cut to a whole number before it is multiplied. At a rate of 0.54 a row amount
    // of 5 is 2.7, cut to 2, so three sweeps give 6 and not 8. Diamonds come with the first win of
    // a floor and don't grow with n.
    return {{"Diamond", isFirstTime ? std::trunc(rate * row.da) : 0},
            {"PotenStone", std::trunc(rate * row.psw) * n},
            {"PetDragonCandy", std::trunc(rate * row.pc) * n}};
}

static Goods Pieces(int stage, int n) {
    // Only the rune pieces are reckoned here, because sweeps and wins share them; a win adds its
    // diamonds itself.
    const data_AdventureRewardInfo& row = *data_AdventureRewardInfo::Find(stage);
    return {{"RunePieceRed", row.red * n},
            {"RunePieceBlue", row.blue * n},
            {"RunePieceGreen", row.green * n},
            {"RunePieceYellow", row.yellow * n},
            {"RunePiecePurple", row.purple * n}};
}

// The monster must be in the inventory already.
static int MonsterLevel(int id) { return ZO_PlayerData::monsterInventory.GetMonster(id)->level; }

Trades ModeTrades() {
    // Far above what these fights ask for, so that no balance turns them into defeats.
    constexpr const char* kStrong = "console hlevel 5000; console AllMonster 5000 5";
    // Wins one floor before the tower trades begin, so that there is a floor to sweep and the
    // level and both monsters are already picked when the next floor is challenged. Neighbouring
    // literals are joined with nothing between them, so each must end in a semicolon, or its last
    // step would run into the next one.
    constexpr const char* kFirstFloor =
        "press MenuBattle; press Menu_TribeTower; press Level1; press ButtonChallenge; press monsterList/Monster1021;"
        "press monsterList/Monster2022; press ButtonEnter; press acceptButton;"
        "within 400 see Notice/str_PlayNextTribeFloor; wait 1; press secondButton";
    // A fight that is left by "back" yields nothing, so rows of that kind list only the price of
    // entering. Rows with `pieces` at 1 can't do several in one visit, and their `moves` may
    // ignore the count.
    return {
        SweepDungeon(data_DungeonInfo::Type::Fire),
        SweepDungeon(data_DungeonInfo::Type::Ice),
        SweepDungeon(data_DungeonInfo::Type::Poison),
        SweepDungeon(data_DungeonInfo::Type::Gold),
        {.name = "enter a dungeon",
         .uses = {"UpdateWT"},
         .first = std::string("console AllDungeonClear 60; ") + kStrong,  // neither may the team fall, nor a bar break
         .way = "press MenuBattle; press Menu_Dungeon; press Fire",
         .one = "press ButtonEnter; press acceptButton; expect ModeHUD; wait 1; back; press acceptButton;"
                "expect PopupDungeonList",
         .pieces = 1,
         .isRun = true,
         .moves = Each({{"DungeonTicket", -1}})},
        {.name = "win a dungeon",
         .first = kStrong,
         .way = "press MenuBattle; press Menu_Dungeon; press Fire; press ButtonEnter; press acceptButton;"
                "expect ModeHUD",
         .one =
             "within 70 expect PopupRewardItem; maybe press acceptButton; press confirmButton; expect PopupDungeonList",
         .pieces = 1,
         .isRun = true,
         .moves =
             [](int) {
                 // The fight is already running when this is called, so the play data holds the
                 // level being fought. The ticket was paid on entering, within `way`, and is
                 // therefore missing here.
                 return OfDungeon(data_DungeonInfo::Type::Fire, ZO_GamePlay::dungeonPlayData.dungeonLevelId, 1);
             }},
        {.name = "sweep the tower",
         .uses = {"UpdateTribeTowerData", "UpdateWT"},
         .first = kFirstFloor,
         .way = "press MenuBattle; press Menu_TribeTower",
         .one = "press ButtonSweep; press acceptButton; wait 1; press confirmButton",
         .several = "press ButtonSweep; repeat 2 press plus; press acceptButton; wait 1; press confirmButton",
         .moves =
             [](int n) {
                 // Sweeping repeats the floor already won, so the stored floor is used as it is,
                 // and no diamonds are due.
                 Goods goods = OfFloor(ZO_PlayerData::battleData.tribeTowerData.floor, n);
                 goods["TribeTowerTicket"] = -n;
                 return goods;
             }},
        {.name = "win a tower floor",
         .uses = {"UpdateTribeTowerData", "UpdateWT"},
         .first = kFirstFloor,
         .way = "press MenuBattle; press Menu_TribeTower; press ButtonChallenge; press ButtonEnter; expect ModeHUD",
         .one =
             "within 400 expect PopupRewardItem; maybe press acceptButton; press secondButton; expect PopupTribeTower",
         .pieces = 1,
         .moves =
             [](int) {
                 // The stored floor is still the last one won, and the fight is for the one above.
                 // After floor 1 this reckons floor 2, at a rate of 0.08 + 0.92 * 0.02 = 0.0984,
                 // with the diamonds of a first win.
                 Goods goods = OfFloor(ZO_PlayerData::battleData.tribeTowerData.floor + 1, 1, true);
                 return goods;
             }},
        {.name = "sweep the adventure",
         .uses = {"UpdateWT"},
         .way = "press MenuBattle; press Menu_Adventure; press Land5",
         .one = "press ButtonSweep; press acceptButton; wait 1",
         .several = "press ButtonSweep; repeat 2 press plus; press acceptButton; wait 1",
         .moves =
             [](int n) {
                 // The stage is fixed and not read from the player, so it has to agree with what
                 // Land5 sweeps.
                 Goods goods = Pieces(39, n);
                 goods["AdventureTicket"] = -n;
                 return goods;
             }},
        {.name = "win an area",
         .uses = {"UpdateWT"},
         .first = std::string("console AdventureStage 3; ") + kStrong,
         .way = "press MenuBattle; press Menu_Adventure; press Land1",
         .one = "press ButtonEnter; expect ModeHUD; within 400 expect PopupRewardItem; maybe press acceptButton;"
                "press secondButton; expect PopupAdventure",
         .pieces = 1,
         .moves =
             [](int) {
                 // Read before the fight, while it still names the stage about to be fought; the
                 // same number then serves both lookups.
                 const int stage = ZO_PlayerData::gamePlayData.adventureData.adventureId;
                 Goods goods = Pieces(stage, 1);
                 // Diamonds belong to the win alone; the sweep above lists none.
                 goods["Diamond"] = data_AdventureRewardInfo::Find(stage)->da;
                 return goods;
             }},
        {.name = "send a search party",
         .way = "press MenuBattle; press Menu_Adventure; press ButtonSearch; press Region1/ButtonSend;"
                "press Monster4001; press Monster4002",
         .one = "press ButtonStart; press acceptButton; wait 1",
         .isOnce = true,
         .moves = Each({})},
        {.name = "reward a search party",
         .first = "press MenuBattle; press Menu_Adventure; press ButtonSearch; press Region1/ButtonSend;"
                  "press Monster4001; press Monster4002; press ButtonStart; press acceptButton; wait 1; back; back;"
                  "wait 2; restart 43300; within 20 expect BattleHUD; wait 8; repeat 4 maybe press close;"
                  "maybe press denyButton; maybe press back",
         .way = "press MenuBattle; press Menu_Adventure; press ButtonSearch",
         .one = "press Region1/ButtonClaim; see Popup/str_SearchReward; wait 1.5",
         .isOnce = true,
         .moves =
             [](int) {
                 // These two must be the monsters sent out in `first`, since their levels set the
                 // reward. The sum is kept as a double so that the division below keeps its
                 // fraction.
                 const double levels = MonsterLevel(4001) + MonsterLevel(4002);
                 // The rate runs from 0.5 to 1.5. Levels adding up to half the maximum give 0.5 +
                 // 0.5 = 1, and levels beyond the maximum add nothing more.
                 const double rate = 0.5 + std::min(1., levels / ZO_Constants::MAX_SEARCH_MONSTER_TOTAL_LEVEL);
                 const data_AdventureRewardInfo& row = *data_AdventureRewardInfo::Find(9);  // the region's last
                 // Cut to a whole number before the reward rate is applied: at a rate of 1.25, 5
                 // pieces are 6.25, so 6 are multiplied. Cutting last could give a larger amount.
                 const auto found = [=](float pieces) {
                     return std::trunc(rate * pieces) * ZO_Constants::SEARCH_REWARD_RATE;
                 };
                 // Purple pieces are left out, unlike in Pieces, so a search that brought some
                 // would count as a fault.
                 return Goods{{"RunePieceRed", found(row.red)},
                              {"RunePieceBlue", found(row.blue)},
                              {"RunePieceGreen", found(row.green)},
                              {"RunePieceYellow", found(row.yellow)}};
             }},
        {.name = "train a boss skill",
         .uses = {"UpgradeWorldBoss"},
         .first = "console WorldBossSkillLevel 1; console WorldBossSkillBook 101 9",
         .way = "press worldBossChallenge; press TabSkills",
         .one = "press ButtonEnchant",
         .moves = Each({{"boss skills", 1}, {"boss skill books", -1}})},
        {.name = "challenge the world boss",
         .way = "console ResetWorldBoss; press MenuBattle; press Menu_WorldBoss",
         .one = "press ButtonBattle; press acceptButton; within 10 expect Skill1; wait 1; back; press acceptButton;"
                "within 10 expect ButtonBattle",
         .pieces = 1,
         .isVariant = true,
         .moves = Each({})},
        {.name = "fight the world boss to the end",
         .uses = {"UpdateUserStatistics"},
         .way = "press MenuBattle; press Menu_WorldBoss; press ButtonBattle; press acceptButton;"
                "within 10 expect Skill1",
         .one = "within 100 see WorldBoss/str_Damage; wait 2; press ButtonClose; within 10 expect ButtonBattle",
         .pieces = 1,
         .isRun = true,
         .moves = Each({})},
        {.name = "challenge the world boss again",
         .uses = {"UpdateWT"},
         .way = "console ResetWorldBoss; press MenuBattle; press Menu_WorldBoss; press ButtonBattle;"
                "press acceptButton; within 10 expect Skill1; wait 1; back; press acceptButton;"
                "within 10 expect ButtonBattle",
         .one = "press ButtonBattle; press acceptButton; within 10 expect Skill1; wait 1; back; press acceptButton;"
                "within 10 expect ButtonBattle",
         .pieces = 1,
         .isRun = true,
         .moves =
             [](int) {
                 // The first challenge after the reset happens within `way` and costs nothing, as
                 // the row "challenge the world boss" checks. Only the second one, in `one`, has
                 // this price.
                 return Goods{{"Diamond", -Tables().constData.WORLD_BOSS_PRICE}};
             }},
        {.name = "enter a duel",
         .first = "console hlevel 900; console AllMonster 900 5",  // it mustn't be over before the player leaves it
         .way = "press MenuBattle; press Menu_Pvp",
         .one = "press ButtonBattle; within 10 expect OpponentHUD; wait 1; back; press acceptButton;"
                "within 10 see Popup/str_DuelYou",
         .isRun = true,
         .moves = Each({{"PvpTicket", -1}})},
        {.name = "fight a duel to its end",
         .uses = {"UpdateUserStatistics"},
         .way = "press MenuBattle; press Menu_Pvp; wait 1; press ButtonBattle; within 10 expect OpponentHUD",
         .one = "within 200 expect PopupRewardItem; wait 1; press confirmButton; within 10 see Popup/str_DuelYou",
         .pieces = 1,
         .isRun = true,
         .moves = Each({{"HunterCoin", 100}})},
    };
}
