#include <cstring>
#include <random>

#include "ServiceFixture.h"

class HostileCalls : public ServiceTest {
protected:
    HostileCalls() {
        device.Play("me");
        other.Play("other");
        device.Pay("UpdateWT", R"({"LocalWallet":{"vC":{"DA":5000,"GC":5000}}})");
        device.Call("SdM", R"({"MailTypeList":[13]})");
    }

    // Everything that is stored.
    std::string Everything() {
        BackendServer server = OpenServer();
        std::string all;
        const auto add = [&](Database::Rows rows, int columns) {
            while (rows.Next())
                for (int i = 0; i < columns; ++i) all += rows.Text(i) + "|";
        };
        add(server.db.Ask("SELECT * FROM account"), 17);
        add(server.db.Ask("SELECT * FROM credential"), 5);
        add(server.db.Ask("SELECT ticket, account, tracker FROM session"), 3);
        add(server.db.Ask("SELECT * FROM section"), 5);
        add(server.db.Ask("SELECT * FROM score"), 4);
        add(server.db.Ask("SELECT * FROM redeemed"), 3);
        add(server.db.Ask("SELECT * FROM answered"), 4);
        add(server.db.Ask("SELECT number, text FROM chat"), 2);
        return all;
    }

    const std::string& Pick(const std::vector<std::string>& list) { return list[random() % list.size()]; }

    Device device = NewDevice("a"), other = NewDevice("b");
    std::minstd_rand random{2025u + unsigned(testing::UnitTest::GetInstance()->random_seed())};
};

// Good arguments of every function; what stands between the braces is spoilt piece by piece.
struct Arguments {
    const char* function;
    std::vector<std::pair<const char*, const char*>> fields;
    const char* ignored = "";  // its number may be any
};
static const std::vector<Arguments> kArguments = {
    {"NewlyCreated", {{"TagCannel", "\"channel_02\""}, {"TagPlatform", "\"android\""}, {"TOffset", "9"}}},
    {"UpdateWT", {{"LocalWallet", R"({"vC":{"DA":1}})"}}},
    {"UpdateStatistics", {{"StatisticName", "\"event01_global\""}, {"Value", "5"}}},
    {"UpdateCostumeAbility",
     {{"LocalWallet", R"({"vC":{"DA":1}})"}, {"HData", R"({"costumeAbility":{"slots":[{}]}})"}}},
    {"EnchantArtifact", {{"TotalCount", "1"}, {"Jobs", R"([{"itemId":3001,"count":1}])"}}},
    {"GrantMonsterSpawnItem", {{"VcKey", "\"DA\""}, {"PriceType", "12"}, {"GCBonus", "1"}, {"Time", "0"}}, "Time"},
    {"PurchaseProduct_Item", {{"IapId", "\"item_item_01\""}, {"Count", "1"}}},
    {"RewardEvent_Item", {{"EventId", R"(["reach_0_1"])"}, {"LocalWallet", R"({"vC":{"DA":1}})"}}},
    {"RequestEvent_Item", {{"EventId", R"(["chat_wed"])"}, {"Count", "1"}}},
    {"EventProduct_Item", {{"EventId", R"(["drop_1"])"}, {"Count", "1"}}},
    {"ThreeMeal_ForKor", {{"Hours", "12"}, {"TOffset", "9"}}},
    {"SdM", {{"MailTypeList", "[13]"}}},
    {"GenericMail_Number", {{"Type", "501"}, {"Amount", "5"}, {"TitleAlias", "\"\""}}},
    {"RmM", {{"MailList", "[1]"}}},
};

TEST_F(HostileCalls, TenThousandAreRefusedAndChangeNothing) {
    const std::vector<std::string> numbers = {"-1",    "-2147483648", "2147483648", "99999999999999999999",
                                              "1e999", "-1e999",      "1.5",        "0.0001",
                                              "NaN",   "Infinity"};
    const std::vector<std::string> texts = {
        "\"' OR 1=1 --\"", "\"'; DROP TABLE account; --\"",     "\"../../etc/passwd\"", "\"\\u0000\"",
        "\"%s%n\"",        "\"" + std::string(5000, 'A') + "\""};
    const std::vector<std::string> others = {"null",
                                             "true",
                                             "[]",
                                             "{}",
                                             "[[[[]]]]",
                                             "[null]",
                                             "",
                                             "{\"vC\":{\"DA\":1e999}}",
                                             "{\"vC\":{\"GD\":1}}",
                                             "{\"vC\":{\"DA\":-99999}}",
                                             "{\"vC\":{\"DA\":null}}",
                                             "{\"vC\":{\"' OR 1=1\":5}}",
                                             "{\"vC\":{\"DA\":0.5}}",
                                             std::string(3000, '['),
                                             std::string(100000, '[') + std::string(100000, ']')};
    const std::vector<std::string> names = {
        "stage'; --",         "", "WT", "LoginTracker", "MailBox", "ArtifactInventory", "account", "GamePlayData\n",
        std::string(300, 'x')};
    const auto& backend = device.services->backend;

    // A call of each kind; it answers whether it was refused, and what it was.
    const auto callFunction = [&](std::string& what) {
        const Arguments& good = kArguments[random() % kArguments.size()];
        const size_t spoilt = random() % good.fields.size();
        const bool isNumber = std::isdigit(good.fields[spoilt].second[0]),
                   isText = good.fields[spoilt].second[0] == '"';
        std::string arguments = "{";
        for (size_t i = 0; i < good.fields.size(); ++i) {
            const auto& [name, value] = good.fields[i];
            std::string given = value;
            if (i == spoilt)
                given = isNumber && std::strcmp(name, good.ignored) ? Pick(random() % 2 ? numbers : texts)
                        : isText                                    ? Pick(random() % 2 ? numbers : others)
                                                                    : Pick(random() % 2 ? texts : others);
            if (i == spoilt && std::strcmp(name, "GCBonus") == 0 && (given == "1.5" || given == "0.0001")) given = "-1";
            if (i == spoilt && std::strcmp(name, "TOffset") == 0 && given == "-1") given = "-15";
            // An empty wallet is a good one: nothing has changed.
            if (i == spoilt && given == "{}" && value[0] == '{') given = "7";
            arguments += (i ? ",\"" : "\"") + std::string(name) + "\":" + given;
        }
        arguments += "}";
        if (random() % 8 == 0) arguments.resize(random() % arguments.size());  // cut off
        what = std::string(good.function) + arguments.substr(0, 300);
        const auto outcome = device.Call(good.function, arguments);
        return outcome.error || outcome->error;
    };
    const auto writeSection = [&](std::string& what) {
        const char* keys[] = {"HunterData", "MonsterInventory", "GamePlayData", "BattleData", "Pet", "MissionData"};
        const char* bad[] = {
            "",         "7",     "[]",      "null", "{\"ver\":-1.5}", "{\"ver\":\"x\"}", "{\"ver\":1e999}",
            "{\"ver\"", "{} {}", "not json"};
        DataMap data = {{"Lab", "{}"}};  // a good one beside it must not be written, either
        if (random() % 2)
            data[keys[random() % std::size(keys)]] = bad[random() % std::size(bad)];
        else
            data[Pick(names)] = "{}";
        if (random() % 10 == 0) data = {{"GamePlayData", R"({"ver":5,"ghost":true})"}};
        what = ToJson(data);
        return !device.Write(data, random() % 10 ? "Public" : "Everybody").reply;
    };
    const auto score = [&](std::string& what) {
        const char* good[] = {"stage", "pvp", "world_boss_elite"};
        const bool badName = random() % 2;
        what = badName ? Pick(names) : good[random() % 3];
        return !device
                    .Tell([&](auto done, auto failed) {
                        backend->UpdateStatistic(what, badName ? 5 : -5 - int(random() % 100), done, failed);
                    })
                    .reply;
    };
    const auto readBoard = [&](std::string& what) {
        const int kind = random() % 3, start = kind == 0 ? -1 : 0, count = kind == 1 ? (random() % 2 ? 0 : 100000) : 5;
        what = kind == 2 ? Pick(names) : "stage";
        return !device
                    .Ask<std::vector<LeaderboardEntry>>(
                        [&](auto done, auto failed) { backend->GetLeaderboard(what, start, count, done, failed); })
                    .reply;
    };
    const auto readOthers = [&](std::string& what) {
        // What somebody else keeps to himself reads as absent, and his login is none of ours.
        what = "others";
        for (const char* key : {"WT", "MailBox", "ArtifactInventory", "LoginTracker"})
            if (!device.Read(key, other.playerId).empty()) return false;
        return !device
                    .Ask<DataMap>([&](auto done, auto failed) {
                        backend->GetUserReadOnlyData(other.playerId, {"LoginTracker"}, done, failed);
                    })
                    .reply;
    };
    const auto changeProfile = [&](std::string& what) {
        const int kind = random() % 5;
        what = "profile " + std::to_string(kind);
        return !device
                    .Tell([&](auto done, auto failed) {
                        switch (kind) {
                            case 0:
                                return backend->UpdateDisplayName(
                                    "a\x01"
                                    "bc",
                                    [done](const std::string&) { done(); }, failed);
                            case 1: return backend->UpdateAvatarUrl(std::string(31, 'x'), done, failed);
                            case 2: return backend->SetProfileLanguage(other.playerId, "en", 0, done, failed);
                            case 3: return backend->Link(Credential::GamesAccount("' OR 1=1 --"), true, done, failed);
                            default: return backend->AddUserNamePassword("' OR 1=1", "secret7", "a@b.cd", done, failed);
                        }
                    })
                    .reply;
    };
    const std::function<bool(std::string&)> kinds[] = {callFunction, callFunction, callFunction, callFunction,
                                                       writeSection, writeSection, score,        readBoard,
                                                       readOthers,   changeProfile};

    const std::string before = Everything();
    for (int i = 0; i < 10000; ++i) {
        std::string what;
        ASSERT_TRUE(kinds[random() % std::size(kinds)](what)) << "call " << i << " went through: " << what;
        if (i % 1000 == 0) {
            ASSERT_EQ(Everything(), before) << what;
        }
    }
    EXPECT_EQ(Everything(), before);
}
