/*
 * Writes structs to JSON text and reads them back, and sets down what the reader accepts, skips
 * and refuses. The FIELDS line of a struct ties its members to their keys. Clone and the defaulted
 * comparisons serve the round trip, while FromJson is fed text directly for unusual and damaged
 * input.
 */
#include <gtest/gtest.h>

#include <limits>

#include "engine/data/Json.h"

namespace {

// The gap after C makes SS 6 and U 7, so names must be found by value and not by position.
ENUM(Rating, None, C, SS = 6, U)

struct Skill {
    int id = 0;
    float power = 1;
    FIELDS(id, power)
    bool operator==(const Skill&) const = default;
};

struct Everything {
    bool flag = false;
    int number = 7;
    uint64_t ver = 0;
    int64_t ticks = 0;
    double health = 0;
    std::string name;
    Rating rating = Rating::C;
    std::vector<Skill> skills;
    std::map<std::string, double> wallet;
    std::optional<Skill> best;
    // Its key is "default", without the underscore that keeps the name apart from the C++ keyword.
    int default_ = 3;
    FIELDS(flag, number, ver, ticks, health, name, rating, skills, wallet, best, default_)
    bool operator==(const Everything&) const = default;
};

}  // namespace

TEST(Json, CarriesEveryKindOfFieldExactly) {
    Everything a;
    a.flag = true;
    a.ver = std::numeric_limits<uint64_t>::max();
    a.ticks = std::numeric_limits<int64_t>::min();
    a.health = 0.1 + 0.2;
    a.name = "tab\t \"quote\" \\ 한국어 \x01";
    a.rating = Rating::U;
    a.skills = {{1, 0.1f}, {2, 1e30f}};
    a.wallet = {{"DA", 12.5}, {"GD", 1e300}};
    a.best = Skill{3, 4};
    EXPECT_EQ(Clone(a), a);
    EXPECT_EQ(Clone(Everything{}), Everything{});
    // A float is written with the digits a float needs: 0.1 and not 0.10000000149, its value as a
    // double.
    EXPECT_EQ(ToJson(Skill{5, 0.1f}), R"({"id":5,"power":0.1})");
    // JSON has no infinity, so null takes its place.
    EXPECT_EQ(ToJson(Skill{5, std::numeric_limits<float>::infinity()}), R"({"id":5,"power":null})");
}

TEST(Json, TakesKeysInAnyOrderAndPassesOverWhatItDoesNotKnow) {
    Everything a;
    std::string fault;
    EXPECT_TRUE(FromJson(
        R"( {"name":"\u0041\u00e9\ud55c\ud83d\ude00", "new":{"deep":[1,{"a":"}"}]}, "default":9, "skills":[{"power":2,"id":4}], "numb\u0065r":1e3, "best":null, "health":null} )",
        a, &fault))
        << fault;
    EXPECT_EQ(a.name, "Aé한😀");
    EXPECT_EQ(a.default_, 9);
    EXPECT_EQ(a.number, 1000);
    EXPECT_EQ(a.skills, (std::vector<Skill>{{4, 2}}));
    EXPECT_FALSE(a.flag);
}

TEST(Json, NamesTheFirstFaultAndKeepsWhatItCouldRead) {
    const struct {
        const char* text;
        // What the member holds after the failure: 7 is its default, 12 was read before the fault,
        // and 3 was read after the unreadable flag.
        int number;
    } cases[] = {
        {"", 7},
        {"{", 7},
        {"[1]", 7},
        {R"({"number":"12"})", 7},
        {R"({"number":12)", 12},
        {R"({"number":12}x)", 12},
        {R"({"number":1.5})", 7},
        {R"({"number":99999999999})", 7},
        {R"({"skills":[}])", 7},
        {R"({"skills":[{]})", 7},
        {R"({"name":"abc)", 7},
        {R"({"name":"\u12")", 7},
        {R"({"number" 12})", 7},
        {R"({"flag":maybe,"number":3})", 3},
        {R"({"wallet":{"a"}})", 7},
    };
    for (const auto& c : cases) {
        Everything a;
        std::string fault;
        EXPECT_FALSE(FromJson(c.text, a, &fault)) << c.text;
        EXPECT_FALSE(fault.empty()) << c.text;
        EXPECT_EQ(a.number, c.number) << c.text;
    }
    Everything a;
    // Nesting this deep has to be refused before recursion could use up the stack.
    EXPECT_FALSE(FromJson("{\"x\":" + std::string(100000, '['), a));
}

TEST(Json, EnumerationsKnowTheirNames) {
    EXPECT_EQ(NameOf(Rating::SS), "SS");
    EXPECT_EQ(NamesOf(Rating{}).Find("U"), 7);
    EXPECT_FALSE(NamesOf(Rating{}).Find("X"));
}
