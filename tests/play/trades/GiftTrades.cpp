#include "Reckoning.h"
#include "backend/ZO_PlayerData.h"

// Mails, missions, guidance, eggs, the time away; and what the player calls oneself.

static Goods TimeAway(int minutes) {
    const data_ConstData& rates = Tables().constData;
    const int stage = ZO_PlayerData::gamePlayData.clearStageId;
    const data_StepInfo& step = *data_StepInfo::Find(stage / 100);
    const data_ArtifactInfo& hourglass = *FirstRow(
        Tables().artifactInfoList, [](const auto& row) { return row.passive == PassiveType::Artifact_OffineBonus; });
    const double bonus = ZO_PlayerData::artifactInventory.GetArtifactLevel(hourglass.id) *
                         double(data_PassiveData::Find(PassiveType::Artifact_OffineBonus)->attributeValue);
    const double waves = std::min(minutes, rates.MAX_OFFLINE_MINITS) * rates.offlineWave;
    const double pay = waves * (1 + bonus) * (1 + stage % 100 * 0.001);
    return Goods{{"Gold", pay * step.gd},
                 {"MonsterStone", pay * step.ms},
                 {"EnchantStone", pay * step.es},
                 {"HunterCoin", pay * step.hc}};
}

// A season's mission pays as often as it was done, a day's once.
static Goods OpenMissions() {
    Goods goods;
    for (const data_MissionInfo& row : Tables().missionInfoList) {
        const int id = int(row.missionType);
        const ZO_DailyMission* daily = ZO_PlayerData::missionData.FindDaliyMission(id);
        const ZO_SeasonMission* season = ZO_PlayerData::missionData.FindSeasonMission(id);
        int times = 0;
        if (daily && !daily->reward && daily->count >= row.condition) times = 1;
        if (season && row.missionType < data_MissionInfo::Type::Max)
            times = (season->count - season->rewardCount) / row.condition;
        Add(goods, row.rewardType, row.amount * times);
    }
    return goods;
}

Trades GiftTrades() {
    using Mail = data_MailInfo::Type;
    constexpr const char* kReadAll = "press MailBox; press ReadAll; wait 2";
    return {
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
                 Goods goods = Read(Mail::TutorialClear, 2);
                 goods["Gold"] = 250000;
                 goods["Gold in a mail"] = -250000;
                 return goods;
             }},
        {.name = "claim a mission",
         .way = "press MenuHunter; press Menu_Hunter; repeat 3 press ButtonAttack10; back; wait 1; press Mission;"
                "scroll to Daliy_HunterEnchant/ButtonReceive",
         .one = "press Daliy_HunterEnchant/ButtonReceive; see Mission/str_ReceiveItem; wait 2",
         .isOnce = true,
         .moves = Each({{"Diamond", 20}})},
        {.name = "claim all missions",
         .way = "press Mission",
         .one = "press ButtonReceiveAll; see Popup/str_RewardMission; wait 1",
         .isOnce = true,
         .moves = [](int) { return OpenMissions(); }},
        {.name = "follow the guide",
         .uses = {"UpdateWT"},
         .first = "console GuideMission 1; wait 5",
         .one = "press strip; wait 2",
         .pieces = 1,
         .moves =
             [](int) {
                 Goods goods;
                 const data_GuideMissionInfo& row =
                     *data_GuideMissionInfo::FindById(ZO_PlayerData::gamePlayData.guideMission);
                 Add(goods, row.rewardType, row.amount);
                 return goods;
             }},
        {.name = "take a step of the tutorial",
         .uses = {"UpdateWT"},
         .first = "newcomer Rowan; wait 3; console Tutorial 2; console AddMoney GD 5000; wait 4; press banner; follow;"
                  "repeat 3 press ButtonAttack; back; wait 1",
         .one = "press banner; wait 2",
         .isOnce = true,
         .moves = Each({{"Gold", 60}})},
        {.name = "open an egg",
         .uses = {"UpdateWT"},
         .way = "console AddWalletMoney MEL 3; wait 1; press More; press Inventory; press TabConsumables;"
                "press MonsterEggLegend; press ButtonOpen; repeat 20 press minus",
         .one = "press acceptButton; wait 5",
         .several = "repeat 2 press plus; press acceptButton; wait 5",
         .moves = Each({{"MonsterEggLegend", -1}, {"monster copies", 1}})},
        {.name = "open a mystery egg",
         .way = "console AddMoney WEM 12; wait 1; press More; press Inventory; press TabConsumables; press "
                "WeaponEggMystery;"
                "press ButtonOpen; repeat 200 press minus",
         .one = "press acceptButton; wait 5",
         .several = "repeat 2 press plus; press acceptButton; wait 5",
         .moves = Each({{"WeaponEggMystery", -1}, {"weapon copies", 1}})},
        // Longer than is paid; then for so many minutes.
        {.name = "come home after a night",
         .one = "leave 36000; expect PopupOfflineReward; wait 3; press PopupOfflineReward/close; wait 1",
         .several = "leave 7200; expect PopupOfflineReward; wait 3; press PopupOfflineReward/close; wait 1",
         .pieces = 120,
         .moves = [](int minutes) { return TimeAway(minutes == 1 ? 600 : minutes); }},
        {.name = "change the name",
         .uses = {"UpdateWT"},
         .way = "press More; press Option; press toggleAccount; press rename; press inputFieldNickName",
         .one = "type Hazel; press BuyName; maybe press acceptButton; wait 2",
         .isOnce = true,
         .moves =
             [](int) {
                 return Goods{{"Diamond", -Tables().constData.CHANGE_NICKNAME_PRICE}};
             }},
    };
}
