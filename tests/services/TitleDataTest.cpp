/*
 * Checks the title data that a backend server hands out. The first tests write small JSON files
 * into the fixture's folder, open a server on them and compare its answers while the clock in now
 * is moved. From ShippedTitleData on, the files that ship are read instead and held against the
 * built tables, so that an edit to one side that no longer fits the other fails here.
 */
#include <filesystem>
#include <fstream>

#include "ServiceFixture.h"
#include "engine/data/WholeFile.h"
#include "engine/platform/DataFolder.h"
#include "engine/text/Format.h"
#include "records/GlobalStrings.h"
#include "records/tables/GameData.h"
#include "records/title/ZO_BattleContentsData.h"
#include "records/title/ZO_EventProduct.h"
#include "records/title/ZO_SpinData.h"
#include "records/title/ZO_TitleNewsData.h"
#include "records/title/ZO_WhiteListData.h"

TEST_F(ServiceTest, EventsComeBack) {
    BackendServer server = OpenServer();
    const TitleData& title = server.titleData;
    // The same server is asked throughout, so a run is worked out from the clock at each question.
    // It is on at first, over after 5 days, and 14 days from the start the next run is on, with an
    // end date of its own.
    EXPECT_TRUE(title.FindRunning("ReachEvent1"));
    now += 5 * kTicksPerDay;
    EXPECT_FALSE(title.FindRunning("ReachEvent1"));
    now += 9 * kTicksPerDay;
    ASSERT_TRUE(title.FindRunning("ReachEvent1"));
    EXPECT_EQ(title.FindRunning("ReachEvent1")->eDate, "2025-03-22T00:00:00Z");
    EXPECT_EQ(title.Read<ZO_EventProduct>("EventProduct").achieveProductItemList.at(0).productId, "reach_1_1");
}

// The first goal of a hunt that operators hold by hand, each time in the first week of a month.
struct HuntsByHand : ServiceTest {
    // Writes one row a month, so "03" gives a run from 1 to 8 March, then returns the first goal's
    // id from a new server. The stream is a temporary that closes with its statement, so the file
    // is complete before the server reads it.
    std::string GoalWith(const std::vector<const char*>& months) {
        std::string rows;
        for (const char* month : months)
            rows += Format(R"({0}{{"eventType":"ReachEvent1","eventId":"ReachEvent1","sDate":"2025-{1}-01T00:00:00Z",)"
                           R"("eDate":"2025-{1}-08T00:00:00Z"}})",
                           rows.empty() ? "" : ",", month);
        std::ofstream(folder / "GameContents.json") << R"({"eventListData":[)" + rows + "]}";
        return OpenServer().titleData.Read<ZO_EventProduct>("EventProduct").achieveProductItemList.at(0).productId;
    }
};

TEST_F(HuntsByHand, PayAnewEachTime) {
    EXPECT_EQ((std::set{GoalWith({"03"}), GoalWith({"04"}), GoalWith({"05"})}.size()), 3u);
}

TEST_F(HuntsByHand, CanBePlannedWithoutPayingTheGoalsOfThePresentOneAgain) {
    const std::string present = GoalWith({"03"});
    // Runs planned before or after the present one must not change its goals, in whatever order
    // they are listed. An id made from a row's place or from the number of rows would fail here.
    EXPECT_EQ(GoalWith({"02", "03", "04"}), present);
    EXPECT_EQ(GoalWith({"04", "03", "02"}), present);
    now += 28 * kTicksPerDay;
    EXPECT_NE(GoalWith({"04", "03"}), present);
}

// Monsters would be weak, no event would run, and what goals have paid would be paid again.
TEST_F(ServiceTest, ASlipInTheTitleDataChangesNothing) {
    const auto read = [&] {
        BackendServer server = OpenServer();
        DataMap data = server.titleData.Get({"GameContents", "EventProduct"});
        data["News"] = server.titleData.News(1).at(0).body;
        return data;
    };
    const DataMap good = read();
    for (const char* name : {"GameContents", "EventProduct", "News"}) {
        const std::string file = folder / (std::string(name) + ".json"), text = *ReadWholeFile(file);
        // Three ways to spoil a file: nothing in it, its first character gone, and only its first
        // half. Each time a new server must still answer as before.
        for (const std::string& slip : {std::string(), text.substr(1), text.substr(0, text.size() / 2)}) {
            std::ofstream(file) << slip;
            EXPECT_EQ(read(), good) << name;
        }
        std::filesystem::remove(file);  // as while a running game's folder is replaced by a newer one
        EXPECT_EQ(read(), good) << name;
        std::ofstream(file) << text;
    }
    // This is well-formed JSON, but its event has no type and no dates, so being parsable is not
    // enough to replace the good data. The file is not put back, which is why this comes last.
    std::ofstream(folder / "GameContents.json") << R"({"eventListData":[{"eventId":"DropEvent","repeatDays":"28"}]})";
    EXPECT_EQ(read(), good);
}

TEST_F(ServiceTest, PlayersReadOnlyWhatIsTheirs) {
    BackendServer server = OpenServer();
    // Only the first name is answered: coupons are held back, a name with a path in it leads
    // nowhere, and news has a call of its own.
    const DataMap data = server.titleData.Get({"GameContents", "Coupons", "../GameContents", "News"});
    ASSERT_EQ(data.size(), 1u);
    EXPECT_TRUE(data.contains("GameContents"));
    EXPECT_EQ(server.titleData.News(1).at(0).title, "new");
}

// The gifts of the chat events would end without a word.
TEST_F(ServiceTest, PhrasesAreAmongTheNewsHoweverManyNoticesFollow) {
    // The phrases are older than all 20 notices, so a plain cut to the newest 10 would drop them.
    // The last item has no body and must not spoil the rest.
    std::string news = R"([{"time":"2025-01-01","title":"phrases","body":{"dic":{"Monday":"Moon"}}})";
    for (int i = 0; i < 20; ++i) news += R"(,{"time":"2025-02-01","title":"notice","body":{}})";
    std::ofstream(folder / "News.json") << news + R"(,{"time":"2025-02-01","title":"unfinished"}])";
    const std::vector<NewsItem> read = OpenServer().titleData.News(10);
    EXPECT_EQ(read.size(), 10u);
    EXPECT_EQ(std::ranges::count(read, "phrases", &NewsItem::title), 1);
}

TEST_F(ServiceTest, ThePhraseThatIsToldIsTheOneThatGamesKnow) {
    std::ofstream(folder / "News.json") << R"([{"time":"2025-01-01","body":{"dic":{"Wednesday":"Snow"}}},
        {"time":"2025-01-02","body":{"bodyList":["Say {phraseOfTheDay}"]}},
        {"time":"2025-02-01","body":{"dic":{"Wednesday":"Carnival"}}}])";
    // Both items with phrases come first, the newer one ahead, and the line with the placeholder
    // last. It is filled from the newer item, so it says Carnival and not Snow.
    const std::vector<NewsItem> read = OpenServer().titleData.News(10);
    ASSERT_EQ(read.size(), 3u);
    EXPECT_NE(read[0].body.find("Carnival"), std::string::npos);
    EXPECT_NE(read[2].body.find("Say Carnival"), std::string::npos);
}

// The title data that ships, against the tables that ship.
class ShippedTitleData : public testing::Test {
protected:
    static data_GameData& RealTables() {
        static data_GameData tables = ReadBuiltTables();
        return tables;
    }
    // Asks through Get, as a player would. ASSERT cannot be used in a function that returns a
    // value, so after a fault the test goes on with what the record holds, already marked as
    // failed.
    template <class Data>
    Data Read(const char* key) {
        const DataMap data = title.Get({key});
        Data record{};
        std::string fault;
        EXPECT_TRUE(data.contains(key) && FromJson(data.at(key), record, &fault)) << key << ": " << fault;
        return record;
    }
    static void ExpectMoney(const std::string& code) { EXPECT_TRUE(GlobalStrings::moneyWallet.contains(code)) << code; }

    // The server's clock reads this member, so adding to it moves the server's time. The folder
    // stands before the server that keeps its database there, and so outlives it.
    Ticks now = *FromIsoText("2025-03-05T03:00:00Z");
    TemporaryFolder folder;
    BackendServer server{{folder / "services.db", DataFolder() + "/titledata", [this] { return now; }}};
    TitleData& title = server.titleData;
};

TEST_F(ShippedTitleData, SchedulesKnownEventsWithoutAGap) {
    const auto contents = Read<ZO_GameContents>("GameContents");
    for (const ZO_EventData& event : contents.eventListData) {
        EXPECT_TRUE(std::ranges::any_of(RealTables().eventInfoList, [&](const auto& row) {
            return NameOf(row.eventType) == event.eventType;
        })) << event.eventType;
        EXPECT_LT(FromIsoText(event.sDate).value_or(0), FromIsoText(event.eDate).value_or(0)) << event.eventType;
    }
    // Some event that is worth a look is on every day.
    for (int day = 0; day < 60; ++day, now += kTicksPerDay)
        EXPECT_TRUE(title.FindRunning("DropEvent") || title.FindRunning("ReachEvent1") ||
                    title.FindRunning("EventOnePlusOne") || title.FindRunning("MissionEvent"))
            << ToIsoText(now);
}

// They are sold once a month, and the shop's keeper promises it.
TEST_F(ShippedTitleData, DoublesPacksOfDiamondsInEachMonth) {
    std::set<int> months;
    // From 5 March 2025, 365 days reach to 4 March 2026, so no month is left out, and March is
    // seen in two parts.
    for (int day = 0; day < 365; ++day, now += kTicksPerDay)
        if (title.FindRunning("EventOnePlusOne")) months.insert(Calendar(now).month);
    EXPECT_EQ(months.size(), 12u);
}

struct ShippedCoupon {
    std::vector<ZO_Goods> goods;
    FIELDS(goods)
};

TEST_F(ShippedTitleData, PaysInMoneyThatAWalletHolds) {
    const auto products = Read<ZO_EventProduct>("EventProduct");
    for (const auto& product : products.eventProductList)
        for (const ZO_Goods& goods : product.goods) ExpectMoney(goods.vcKey);
    for (const auto& step : products.achieveProductItemList) ExpectMoney(step.rewardType);
    EXPECT_EQ(products.attendation7NewItemList.size(), 7u);

    // Read straight from the title data, since Get does not give out coupons. The ASSERT below
    // comes before at, which throws on a code that has no entry.
    const auto coupons = title.Read<std::map<std::string, ShippedCoupon>>("Coupons");
    for (const auto& [code, row] : RealTables().couponInfoDic) {
        ASSERT_TRUE(coupons.contains(code)) << code;
        for (const ZO_Goods& goods : coupons.at(code).goods) ExpectMoney(goods.vcKey);
    }
}

TEST_F(ShippedTitleData, TunesEveryDrawLevelAndBossSkill) {
    const auto spin = Read<ZO_SpinData>("SpinData");
    EXPECT_EQ(spin.conditions.size(), spin.weights.size());
    for (const auto& level : spin.weights)
        for (const ZO_SpinNode& node : level) EXPECT_GT(node.weight, 0);
    for (const auto& reward : RealTables().gachaLevelRewardInfoList)
        EXPECT_LE(reward.gachaLevel, int(spin.weights.size()));

    for (int day = 0; day < 100; ++day, now += kTicksPerDay) {
        // Read anew for each day, as the buffs may change with the date. What the passive list
        // holds under bossBuff2 must carry that same id.
        const auto boss = Read<ZO_BattleContentsData>("BattleContentsData").worldBossData;
        EXPECT_NE(boss.bossBuff1, boss.bossBuff2);
        EXPECT_EQ(boss.passiveList.at(boss.bossBuff2).id, boss.bossBuff2);
        if (day) continue;
        for (const auto& skill : RealTables().worldBossSkillInfoList)
            EXPECT_TRUE(boss.GetSkillOptionData(skill.id)) << skill.id;
        EXPECT_EQ(boss.passiveList.size(), RealTables().worldBossBuffInfoList.size());
    }
}

TEST_F(ShippedTitleData, TellsTodaysPhrases) {
    std::string lines;
    std::map<std::string, std::string> phrases;
    for (const NewsItem& item : title.News(10)) {
        ZO_TitleNewsData body;
        ASSERT_TRUE(FromJson(item.body, body));
        if (body.type == ZO_TitleNewsData::LineNews) lines += body.GetBodyString();
        // merge keeps an entry that is already there, so for a repeated key the item that comes
        // first in the news wins.
        phrases.merge(body.dic);
    }
    // The clock stands on 5 March 2025, a Wednesday, so the phrase of that day must be in the
    // lines.
    EXPECT_NE(lines.find(phrases.at("Wednesday")), std::string::npos) << lines;
    EXPECT_NE(lines.find(phrases.at("10")), std::string::npos) << lines;
    EXPECT_EQ(phrases.size(), 60u);
    // Called for its own check alone: the list is there and can be parsed.
    Read<ZO_WhiteListData>("WhiteList");
}
