/*
 * Builds the trades that hand the player something or depend on the account: mails, missions,
 * eggs, first stage wins, guidance, time away, the name. An entry joins scripts that lead the game
 * to the trade with a moves function that reckons which goods change. GiftTrades lists the fixed
 * entries, then AddEggs and AddStageGifts append one for each fitting table row. Scripts are put
 * together from BuiltTables() while the list is built. Functions such as OpenMissions and TimeAway
 * read the player's data when called, so they must run before the trade changes that data.
 */
#include "Reckoning.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"

// Mails, missions, guidance, eggs, the time away; and what the player calls oneself.

static Goods TimeAway(int minutes) {
    const data_ConstData& rates = Tables().constData;
    const int stage = ZO_PlayerData::gamePlayData.clearStageId;
    // Stages go by hundreds: the quotient picks the row of base pay, and the remainder adds a
    // thousandth for each stage. Stage 250 takes row 2 and a factor of 1.05. The row is
    // dereferenced at once, so the table needs one for each hundred that is reached.
    const data_StepInfo& step = *data_StepInfo::Find(stage / 100);
    const data_ArtifactInfo& hourglass = *FirstRow(
        Tables().artifactInfoList, [](const auto& row) { return row.passive == PassiveType::Artifact_OffineBonus; });
    // The bonus is a share that grows with the level of the artifact; at level 0 it is 0 and the
    // pay stays plain.
    const double bonus = ZO_PlayerData::artifactInventory.GetArtifactLevel(hourglass.id) *
                         double(data_PassiveData::Find(PassiveType::Artifact_OffineBonus)->attributeValue);
    // Minutes beyond the limit earn nothing more. The night in the list below is 36000 seconds, so
    // 600 minutes; the shorter absence is 7200 seconds, so the 120 pieces of that trade.
    const double waves = std::min(minutes, rates.MAX_OFFLINE_MINITS) * rates.offlineWave;
    const double pay = waves * (1 + bonus) * (1 + stage % 100 * 0.001);
    return Goods{{"Gold", pay * step.gd},
                 {"MonsterStone", pay * step.ms},
                 {"EnchantStone", pay * step.es},
                 {"HunterCoin", pay * step.hc}};
}

// Gives one console step for each row. Types above None2 are generated with an amount of 1, the
// others are sent by number alone. The text ends in a separator, so the caller can append its own
// steps directly.
static std::string SendEveryMail() {
    std::string steps;
    for (const data_MailInfo& row : BuiltTables().mailInfoList)
        steps += Format(row.mailType > data_MailInfo::Type::None2 ? "console GenMail {0} 1 Mail/str_Gift; "
                                                                  : "console SendMail {0}; ",
                        int(row.mailType));
    return steps;
}

// A season's mission pays as often as it was done, a day's once.
static Goods OpenMissions() {
    // Must be asked before the claim: afterwards the reward flag and rewardCount have moved on,
    // and the same missions would count as paid.
    Goods goods;
    for (const data_MissionInfo& row : Tables().missionInfoList) {
        const int id = int(row.missionType);
        const ZO_DailyMission* daily = ZO_PlayerData::missionData.FindDaliyMission(id);
        const ZO_SeasonMission* season = ZO_PlayerData::missionData.FindSeasonMission(id);
        int times = 0;
        // A daily mission pays only when its count has reached the condition and its reward is
        // still open.
        if (daily && !daily->reward && daily->count >= row.condition) times = 1;
        // rewardCount is measured in the same unit as count, not in payouts. With count 27,
        // rewardCount 10 and condition 5, 17 are unpaid and make 3 payouts; the remaining 2 wait.
        // Rows from Max on are not reckoned this way.
        if (season && row.missionType < data_MissionInfo::Type::Max)
            times = (season->count - season->rewardCount) / row.condition;
        Add(goods, row.rewardType, row.amount * times);
    }
    return goods;
}

// Every kind of egg, in the wallet or in the progress.
static void AddEggs(Trades& trades) {
    // The item's name decides what is an egg and, by how it starts, whether opening it adds a
    // monster copy or a weapon copy.
    for (const data_ItemType& egg : BuiltTables().itemTypeList) {
        const std::string name = Owned(egg.type);
        if (name.find("Egg") == name.npos) continue;
        // The two kinds of storage are filled by different console commands. The script then
        // presses minus far more often than the 5 eggs given could need, so that the number to
        // open starts from its lowest; two presses of plus make it three.
        const bool isInWallet = egg.category == data_ItemType::Category::Wallet;
        trades.push_back(
            {.name = "open a " + name,
             .way = Format("console {0} {1} 5; wait 1; press More; press Inventory; press TabConsumables; press {2};"
                           "press ButtonOpen; repeat 200 press minus",
                           isInWallet ? "AddWalletMoney" : "AddMoney", egg.vcKey, name),
             .one = "press acceptButton; wait 5",
             .several = "repeat 2 press plus; press acceptButton; wait 5",
             .isVariant = egg.type != ItemType::MonsterEggLegend && egg.type != ItemType::WeaponEggMystery,
             .moves = Each({{name, -1}, {name.starts_with("Monster") ? "monster copies" : "weapon copies", 1}})});
        // This touches the entry just pushed, so it has to follow the push_back directly.
        if (isInWallet) trades.back().uses = {"UpdateWT"};
    }
}

// The gift for a stage that falls for the first time, in the mailbox.
static void AddStageGifts(Trades& trades) {
    // The newcomer is put one stage before the gift, at 99 for a gift at 100, and the raised event
    // stands for the win. The moves function captures by value and so keeps its own copy of the
    // row, which lets it outlive this loop.
    for (const data_stageClearInfo& gift : BuiltTables().stageClearInfoList)
        trades.push_back({.name = Format("win stage {0}", gift.stage),
                          .uses = {"SdM"},
                          .first = Format("newcomer Rowan; console Tutorial 1000; console GoStage {0};"
                                          "console SetStageClear {0}; wait 5",
                                          gift.stage - 1),
                          .act = [] { GamePlayHub::RaiseGameplayEvent(GameplayEventType::ClearStage); },
                          .one = "wait 6",
                          .isOnce = true,
                          .isVariant = gift.stage != 100,
                          .moves = [=](int) { return Mailed(gift.mailType); }});
}

// The entries only describe trades; nothing is played here. A moves function gets the number of
// pieces traded, and where a trade happens once or has a fixed size it leaves that number unused.
Trades GiftTrades() {
    using Mail = data_MailInfo::Type;
    // Beside so much money, the piece that a mail brings couldn't be seen.
    constexpr const char* kReadAll =
        "console ResetMoney GD; console ResetMoney MS; console ResetMoney ES; press MailBox; press ReadAll; wait 2";
    // The mail trades begin with kReadAll, which empties the mailbox, so that what is read later
    // is just what their own way has sent.
    Trades trades = {
        {.name = "read a mail",
         .uses = {"RmM"},
         .first = kReadAll,
         .way = "console SendMail 13; wait 1; press MailBox",
         .one = "press MailListItem; see Popup/str_RewardMailBox; wait 1",
         .pieces = 1,
         .moves = [](int) { return Read(Mail::TutorialClear); }},
        {.name = "read all mails",
         .uses = {"RmM"},
         .first = kReadAll,
         .way = "console SendMail 13; console SendMail 13; console GenMail 513 250000 Mail/str_Gift; wait 1;"
                "press MailBox",
         .one = "press ReadAll; wait 2",
         .pieces = 1,
         .moves =
             [](int) {
                 // The count of 2 matches the two mails numbered 13 that the way sends.
                 Goods goods = Read(Mail::TutorialClear, 2);
                 // The generated mail carries its own amount, the 250000 in the script, so it is
                 // written by hand: gold arrives in the purse and leaves the mailbox. Assigning
                 // replaces any entry that Read made under these names. Change the script and both
                 // numbers together.
                 goods["Gold"] = 250000;
                 goods["Gold in a mail"] = -250000;
                 return goods;
             }},
        {.name = "claim a mission",
         .first = "press MenuHunter; press Menu_Hunter; repeat 3 press ButtonAttack10",
         .way = "press Mission; scroll to Daliy_HunterEnchant/ButtonReceive",
         .one = "press Daliy_HunterEnchant/ButtonReceive; see Mission/str_ReceiveItem; wait 2",
         .isOnce = true,
         .moves =
             [](int) {
                 // The row has to be that of the button pressed above. The three presses of
                 // ButtonAttack10 come first because the mission must be fulfilled before it can
                 // be claimed.
                 const data_MissionInfo& row = *data_MissionInfo::Find(data_MissionInfo::Type::Daliy_HunterEnchant);
                 return Goods{{Owned(row.rewardType), row.amount}};
             }},
        {.name = "claim all missions",
         .way = "press Mission",
         .one = "press ButtonReceiveAll; see Popup/str_RewardMission; wait 1",
         .isOnce = true,
         .moves = [](int) { return OpenMissions(); }},
        {.name = "claim every mission there is",
         .first = "console ChangeExp 1000; console ResetMission; wait 1",
         .way = "press Mission",
         // Then those for having claimed others.
         .one = "press ButtonReceiveAll; see Popup/str_RewardMission; wait 1; back; press ButtonReceiveAll; wait 1",
         .isOnce = true,
         .isVariant = true,
         .moves = [](int) { return OpenMissions(); }},
        {.name = "read every kind of mail",
         .first = kReadAll,
         .way = SendEveryMail() + "wait 1; press MailBox",
         .one = "press ReadAll; wait 4",
         .isOnce = true,
         .isVariant = true,
         .moves =
             [](int) {
                 // Sums by name over all rows, since several mails may bring the same item.
                 Goods goods;
                 for (const data_MailInfo& row : Tables().mailInfoList) goods += Read(row.mailType);
                 return goods;
             }},
        {.name = "follow the guide",
         .uses = {"UpdateWT"},
         .first = "console GuideMission 1; wait 5",
         .one = "press strip; wait 4",
         .pieces = 2,
         .moves =
             [](int n) {
                 // Guide missions are paid in the order of their ids, starting with the current
                 // one: at mission 7, two pieces are the rewards of rows 7 and 8. Each id reached
                 // must have a row.
                 Goods goods;
                 for (int id = ZO_PlayerData::gamePlayData.guideMission; n > 0; ++id, --n)
                     Add(goods, data_GuideMissionInfo::FindById(id)->rewardType,
                         data_GuideMissionInfo::FindById(id)->amount);
                 return goods;
             }},
        {.name = "take a step of the tutorial",
         .uses = {"UpdateWT"},
         .first = "newcomer Rowan; wait 3; console Tutorial 2; console AddMoney GD 5000; wait 4; press banner; follow;"
                  "repeat 3 press ButtonAttack; back; wait 1",
         .one = "press banner; wait 2",
         .isOnce = true,
         .moves =
             [](int) {
                 // The script has already trained attack and gone back, so the one press of the
                 // banner is left to collect this step's reward.
                 const data_TutorialInfo& row = *data_TutorialInfo::Find(TutorialType::HunterStatEnchantAtk_1);
                 return Goods{{Owned(row.rewardType), row.amount}};
             }},
        // Longer than is paid; then for so many minutes.
        {.name = "come home after a night",
         .one = "leave 36000; expect PopupOfflineReward; wait 3; press PopupOfflineReward/close; wait 1",
         .several = "leave 7200; expect PopupOfflineReward; wait 3; press PopupOfflineReward/close; wait 1",
         .pieces = 120,
         .moves = [](int minutes) { return TimeAway(minutes == 1 ? 600 : minutes); }},
        {.name = "change the name",
         .uses = {"ChangeNickName"},
         .way = "press More; press Option; press toggleAccount; press rename; press inputFieldNickName",
         .one = "type Hazel; press BuyName; maybe press acceptButton; wait 2",
         .isOnce = true,
         .moves =
             [](int) {
                 // Negative, because the player pays: goods are written as the change in what is
                 // owned.
                 return Goods{{"Diamond", -Tables().constData.CHANGE_NICKNAME_PRICE}};
             }},
        {.name = "be welcomed",
         .uses = {"SdM"},
         .first = "newcomer Rowan",
         .setUp =
             [] {
                 // The play record is emptied and committed before CheckGift runs, and the commit
                 // names gamePlayData alone. The gift is expected in the mailbox, not in the
                 // purse.
                 ZO_PlayerData::gamePlayData.playRecord.clear();
                 ZO_PlayerData::Commit({.gamePlayData = true});
             },
         .act = [] { ZO_GamePlay::CheckGift(); },
         .one = "wait 3",
         .pieces = 1,
         .moves = [](int) { return Mailed(Mail::NewUserEventGift); }},
        {.name = "end the tutorial",
         .uses = {"SdM"},
         .first = "newcomer Rowan; console Tutorial 39; wait 4",
         .setUp =
             [] {
                 // The costume gets its slot before the event tells the tutorial that it has
                 // changed; the event itself carries no costume.
                 ZO_PlayerData::hunterData.costumeAbility.slots = {{.abilities = {{}}}};
                 ZO_PlayerData::Commit({.hunterData = true});
             },
         .act = [] { TutorialHub::RaiseGameplayEvent(GameplayEventType::ChangeCostume); },
         .one = "wait 6",
         .isOnce = true,
         .moves =
             [](int) {
                 // The end brings three things: two mails, which are still unread, and the reward
                 // of the last step, which is paid directly. Amounts of the same name are added
                 // up.
                 Goods goods = Mailed(Mail::TutorialClear);
                 goods += Mailed(Mail::TutorialClearDia);
                 const data_TutorialInfo& step = *data_TutorialInfo::Find(TutorialType::ChangeAbility_1);
                 Add(goods, step.rewardType, step.amount);
                 return goods;
             }},
    };
    AddEggs(trades);
    AddStageGifts(trades);
    return trades;
}
