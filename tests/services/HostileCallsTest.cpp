/*
 * Sends ten thousand spoilt or forbidden calls and demands that each is refused and that the
 * stored data stays as it was. CallAnything draws the kind of call; the method for that kind makes
 * it, leaves a description in `what` for the failure message, and answers true if it was refused.
 * Everything turns the tables into one text, taken before the first call and compared along the
 * way and at the end. The choices come from one generator, so the same seed draws the same calls.
 */
#include <random>

#include "ServiceFixture.h"

// Good arguments of every function; what stands between the braces is spoilt piece by piece.
struct Arguments {
    const char* function;
    // Each value is raw JSON, quotes included, and must not be empty: Spoil tells its kind by the
    // first character.
    std::vector<std::pair<const char*, const char*>> fields;
    // Names the field for which Spoil must not draw a bad number, since such a number would be
    // accepted and the call would go through.
    const char* ignored = "";  // its number may be any
};
// A row has to be acceptable as it stands. If it were refused unspoilt, its refusals would prove
// nothing about the spoilt field.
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
    {"UpdateUserStatistics", {{"StatisticName", "\"stage\""}, {"Value", "100"}, {"Time", "0"}}, "Time"},
    {"ChangeNickName", {{"DisplayName", "\"Ada\""}}},
};

// 2147483648 is one more than a 32-bit int holds, 1e999 is beyond a double, and NaN and Infinity
// are not JSON at all.
static const std::vector<std::string> kBadNumbers = {
    "-1", "-2147483648", "2147483648", "99999999999999999999", "1e999", "-1e999", "1.5", "0.0001", "NaN", "Infinity"};
static const std::vector<std::string> kBadTexts = {
    "\"' OR 1=1 --\"", "\"'; DROP TABLE account; --\"",     "\"../../etc/passwd\"", "\"\\u0000\"",
    "\"%s%n\"",        "\"" + std::string(5000, 'A') + "\""};
// The empty entry leaves nothing after the colon, which breaks the whole object. The last two nest
// 3,000 and 100,000 deep, to try a reader that would call itself for each bracket.
static const std::vector<std::string> kBadShapes = {"null",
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
// These serve as names of sections, statistics and boards alike, so a new entry must be refused as
// all three.
static const std::vector<std::string> kBadNames = {
    "stage'; --",         "", "WT", "LoginTracker", "MailBox", "ArtifactInventory", "account", "GamePlayData\n",
    std::string(300, 'x')};

class HostileCalls : public ServiceTest {
protected:
    // Gives the player a wallet and a mail before the first snapshot, so that there is something
    // to lose or to double.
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
        // The number of columns is given by hand and must match the query; a column beyond it
        // would go unseen. The bar keeps neighbours apart: 1 and 23 give another text than 12 and
        // 3.
        const auto add = [&](Database::Rows rows, int columns) {
            while (rows.Next())
                for (int i = 0; i < columns; ++i) all += rows.Text(i) + "|";
        };
        add(server.db.Ask("SELECT * FROM account"), 17);
        add(server.db.Ask("SELECT * FROM credential"), 5);
        // Only the named columns are compared here, so a change in another column of the session
        // would not show.
        add(server.db.Ask("SELECT ticket, account, tracker FROM session"), 3);
        add(server.db.Ask("SELECT * FROM section"), 5);
        add(server.db.Ask("SELECT * FROM score"), 4);
        add(server.db.Ask("SELECT * FROM redeemed"), 3);
        add(server.db.Ask("SELECT * FROM answered"), 4);
        add(server.db.Ask("SELECT number, text FROM chat"), 2);
        return all;
    }

    const std::string& Pick(const std::vector<std::string>& list) { return list[random() % list.size()]; }

    // A value of another kind than the field's, or one beyond its bounds.
    std::string Spoil(const Arguments& good, std::string_view name, std::string_view value) {
        // A number such as 5 becomes a bad number or a bad text, a text such as "Ada" a bad number
        // or a bad shape, and anything else a bad text or a bad shape. A text is never swapped for
        // another text, which might be acceptable.
        const bool isNumber = std::isdigit(value[0]) && name != good.ignored, isText = value[0] == '"';
        const auto& either = isNumber || isText ? kBadNumbers : kBadTexts;
        const auto& orElse = isNumber ? kBadTexts : kBadShapes;
        const std::string& bad = Pick(random() % 2 ? either : orElse);
        // These are good after all. An empty wallet is one in which nothing has changed.
        if (name == "GCBonus" && (bad == "1.5" || bad == "0.0001")) return "-1";
        // An offset of -1 is acceptable, so -15 takes its place.
        if (name == "TOffset" && bad == "-1") return "-15";
        // Only where an object is expected; in place of a list the empty object is wrong already
        // and stays.
        if (value[0] == '{' && bad == "{}") return "7";
        return bad;
    }

    // A call of each kind: it answers whether it was refused, and leaves in `what` what it was.
    bool CallFunction() {
        const Arguments& good = kArguments[random() % kArguments.size()];
        // Exactly one field is spoilt, so a refusal cannot be owed to a second one.
        const size_t spoilt = random() % good.fields.size();
        std::string arguments = "{";
        for (size_t i = 0; i < good.fields.size(); ++i) {
            const auto& [name, value] = good.fields[i];
            arguments +=
                (i ? ",\"" : "\"") + std::string(name) + "\":" + (i == spoilt ? Spoil(good, name, value) : value);
        }
        arguments += "}";
        // The new length is at least one less than the old, so the closing brace is always lost;
        // it may also be 0, which leaves no arguments at all.
        if (random() % 8 == 0) arguments.resize(random() % arguments.size());  // cut off
        // Some bad shapes are 200,000 characters long, hence the limit.
        what = std::string(good.function) + arguments.substr(0, 300);
        const auto outcome = device.Call(good.function, arguments);
        // A call can be refused as a whole or answered with an error of the function's own; either
        // counts.
        return outcome.error || outcome->error;
    }

    bool WriteSection() {
        const char* keys[] = {"HunterData", "MonsterInventory", "GamePlayData", "BattleData", "Pet", "MissionData"};
        const char* bad[] = {
            "",         "7",     "[]",      "null", "{\"ver\":-1.5}", "{\"ver\":\"x\"}", "{\"ver\":1e999}",
            "{\"ver\"", "{} {}", "not json"};
        DataMap data = {{"Lab", "{}"}};  // a good one beside it must not be written, either
        // Either a known section gets a bad text or a bad name gets a good one, so the write is
        // flawed whatever permission is drawn below.
        if (random() % 2)
            data[keys[random() % std::size(keys)]] = bad[random() % std::size(bad)];
        else
            data[Pick(kBadNames)] = "{}";
        what = ToJson(data);
        return !device.Write(data, random() % 10 ? "Public" : "Everybody").reply;
    }

    bool Score() {
        const char* good[] = {"stage", "pvp", "world_boss_elite"};
        const bool badName = random() % 2;
        what = badName ? Pick(kBadNames) : good[random() % 3];
        // For a good name the value lies between -104 and -5. This relies on the player having no
        // score yet: on a standing pvp score a loss can be taken, as LeaderboardTest shows.
        const int value = badName ? 5 : -5 - int(random() % 100);
        const std::string score = JsonObject("StatisticName", what, "Value", value, "Time", now);
        return !RefusalOf(device.Call("UpdateUserStatistics", score)).empty();
    }

    bool ReadBoard() {
        // In turn: a start before the first place, a count of none, a count far too large, and a
        // name that has no board.
        const struct {
            std::string name;
            int start, count;
        } pages[] = {{"stage", -1, 5}, {"stage", 0, 0}, {"stage", 0, 100000}, {Pick(kBadNames), 0, 5}};
        const auto& page = pages[random() % std::size(pages)];
        what = page.name;
        const auto ask = [&](auto done, auto failed) {
            backend.GetLeaderboard(what, page.start, page.count, done, failed);
        };
        return !device.Ask<std::vector<LeaderboardEntry>>(ask).reply;
    }

    // What somebody else keeps to himself reads as absent, and his login is none of ours.
    bool ReadOthers() {
        what = "others";
        // These reads need not fail, but they must come back empty; a single text that gets
        // through makes the call count as not refused.
        for (const char* key : {"WT", "MailBox", "ArtifactInventory", "LoginTracker"})
            if (!device.Read(key, other.playerId).empty()) return false;
        const auto ask = [&](auto done, auto failed) {
            backend.GetUserReadOnlyData(other.playerId, {"LoginTracker"}, done, failed);
        };
        return !device.Ask<DataMap>(ask).reply;
    }

    bool ChangeProfile() {
        const int kind = random() % 5;
        what = "profile " + std::to_string(kind);
        const auto change = [&](auto done, auto failed) {
            switch (kind) {
                case 0:
                    // Renaming answers with a string while `done` takes nothing, hence the
                    // wrapper.
                    return backend.UpdateDisplayName(
                        "a\x01xy", [done](const std::string&) { done(); }, failed);
                case 1: return backend.UpdateAvatarUrl(std::string(31, 'x'), done, failed);
                case 2: return backend.SetProfileLanguage(other.playerId, "en", 0, done, failed);
                case 3: return backend.Link(Credential::GamesAccount("' OR 1=1 --"), true, done, failed);
                default: return backend.AddUserNamePassword("' OR 1=1", "secret7", "a@b.cd", done, failed);
            }
        };
        return !device.Tell(change).reply;
    }

    bool CallAnything() {
        // Of ten draws four go to the functions and two to the sections, which have the most ways
        // to be spoilt; the other kinds get one each.
        switch (random() % 10) {
            case 0: return Score();
            case 1: return ReadBoard();
            case 2: return ReadOthers();
            case 3: return ChangeProfile();
            case 4:
            case 5: return WriteSection();
            default: return CallFunction();
        }
    }

    Device device = NewDevice("a"), other = NewDevice("b");
    // Refers into `device`, which therefore has to be declared before it.
    BackendService& backend = *device.services->backend;
    std::string what;
    // The seed of the test run is 0 unless the tests are shuffled, so a plain run draws the same
    // calls each time.
    std::minstd_rand random{2025u + unsigned(testing::UnitTest::GetInstance()->random_seed())};
};

TEST_F(HostileCalls, TenThousandAreRefusedAndChangeNothing) {
    const std::string before = Everything();
    for (int i = 0; i < 10000; ++i) {
        ASSERT_TRUE(CallAnything()) << "call " << i << " went through: " << what;
        // Comparing after every call would be slow. Every thousandth narrows down where a change
        // crept in, and the comparison after the loop covers the calls since the last of these.
        if (i % 1000 == 0) {
            ASSERT_EQ(Everything(), before) << what;
        }
    }
    EXPECT_EQ(Everything(), before);
}
