/*
 * Runs the number, colour, shuffle, language and identifier helpers on fixed inputs and compares
 * the exact results. The number helpers are first brought to one function signature, so a single
 * table can hold a notation, a value and the expected text per row. The two tests that load texts
 * use language state kept outside the test, and the one that switches to Korean switches back at
 * its end.
 */
#include <gmock/gmock.h>

#include "engine/platform/DataFolder.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/LocalCode.h"
#include "foundation/utils/QD.h"
#include "foundation/utils/ZO_Utils.h"

namespace {

using Notation = std::string (*)(double);
using OtherNotation = std::string (*)(double, bool);

std::string KrSprite(double value) { return ZO_Utils::ShortNotationKr8Digits(value, true); }
// Binds the bool as a template argument, so a function with two parameters becomes a plain pointer
// of type Notation without any capture.
template <OtherNotation Of, bool Option>
std::string With(double value) {
    return Of(value, Option);
}

constexpr Notation kGlobal = With<&ZO_Utils::ShortNotationGlobal, false>,
                   kAlphabat = With<&ZO_Utils::ShortNotationAlphabat, false>,
                   kKr = With<&ZO_Utils::ShortNotationKr, false>, kDamage = With<&ZO_Utils::ShortNotationKr, true>,
                   kKr8 = With<&ZO_Utils::ShortNotationKr8Digits, false>, kKrHud = ZO_Utils::ShortNotationKrHud_,
                   kHud = ZO_Utils::ShortNotationGlobalHud, k8 = ZO_Utils::ShortNotationGlobal8Digits;

}  // namespace

TEST(NumberNotation, ShortensByGroupsOfThreeOrFour) {
    // The unit is picked before rounding: 999'950 stays in K and becomes "1000.0K", not "1.0M".
    // Letters follow T in steps of a thousand, a being 1e15 and z 1e90, so past z the number
    // itself grows. The Hud forms drop an empty second group (1e6 is "1M"), while the 8Digits
    // forms keep it ("1M0K").
    const struct {
        Notation notation;
        double value;
        const char* text;
    } cases[] = {
        {kGlobal, 0, "0"},
        {kGlobal, -5, "-5"},
        {kGlobal, 999.5, "1000"},
        {kGlobal, 1000, "1.0K"},
        {kGlobal, 1150, "1.2K"},
        {kGlobal, 1'250'000, "1.3M"},
        {kGlobal, 999'950, "1000.0K"},
        {kGlobal, 1e15, "1.0a"},
        {kGlobal, 1e100, "10000000000.0z"},
        {kGlobal, INFINITY, "∞"},
        {kAlphabat, 1'250'000, "1.2M"},
        {kAlphabat, 999'950, "999.9K"},
        {kAlphabat, 1e84, "1000000.0v"},
        {kKr, 1000, "1000"},
        {kKr, 9999.6, "10000"},
        {kKr, 123'456'789, "1.2 억"},
        {kKr, 1e100, "1.0 n"},
        {kDamage, 123'456'789, "1.2B"},
        {kHud, 1000, "1K"},
        {kHud, 12'345, "12K345"},
        {kHud, 1'234'567, "1M234K"},
        {kHud, 1e6, "1M"},
        {kHud, 1'001'000, "1M1K"},
        {k8, 1000, "1K0"},
        {k8, 1e6, "1M0K"},
        {k8, 1e110, "100000000000000000000z"},
        {kKrHud, 12'345, "1만2345"},
        {kKrHud, 123'456'789, "1억2345만"},
        {kKrHud, 100'500'000, "1억50만"},
        {kKrHud, 1e8, "1억"},
        {kKr8, 1e12, "1조0억"},
        {kKr8, 10'000, "1만0"},
        {KrSprite, 123'456'789, "1B2345A"},
    };
    for (const auto& c : cases) EXPECT_EQ(c.notation(c.value), c.text) << c.value;
}

TEST(NumberNotation, FollowsTheLanguage) {
    EXPECT_EQ(ZO_Utils::ShortNotation(1.25e8), "125.0M");
    // Before any language is set the notation goes by thousands; with Korean it goes by ten
    // thousands, so 1.25e8 turns from 125.0M into 1.2 of the 1e8 unit.
    ASSERT_TRUE(Localisation::Load(DataFolder() + "/text/texts.bin"));
    ASSERT_TRUE(Localisation::SetLanguage("Korean"));
    EXPECT_EQ(ZO_Utils::ShortNotation(1.25e8), "1.2 억");
    EXPECT_EQ(ZO_Utils::ShortNotationForDamage(1.25e8), "1.2B");
    EXPECT_EQ(ZO_Utils::ShortNotationHud(1.25e8), "1억2500만");
    EXPECT_EQ(ZO_Utils::ShortNotation8Digits(1e8), "1억0만");
    Localisation::SetLanguage("English");
}

TEST(Utils, ReadsColours) {
    const Colour orange{1, 128 / 255.f, 0, 1};
    // A prefix of 0x or # is skipped. Eight digits carry alpha, a seventh digit alone is ignored,
    // and text that is too short or holds a non-hex digit gives the default colour.
    const struct {
        const char* text;
        Colour colour;
    } cases[] = {
        {"FF8000", orange},  {"0xff8000", orange},
        {"#FF8000", orange}, {"FF800080", orange.WithAlpha(128 / 255.f)},
        {"FF80008", orange}, {"", {}},
        {"FF80", {}},        {"FF80G0", {}},
    };
    for (const auto& c : cases) EXPECT_EQ(ZO_Utils::hexToColor(c.text), c.colour) << c.text;
    EXPECT_EQ(ZO_Utils::colorToHex(orange), "FF8000");
}

TEST(Utils, ShufflesWithoutLosingAnything) {
    Platform platform;
    std::vector<int> list{1, 2, 3, 4, 5, 6, 7, 8}, sorted = list, none;
    ZO_Utils::Shuffle(list);
    EXPECT_NE(list, sorted);
    EXPECT_THAT(list, testing::UnorderedElementsAreArray(sorted));
    // An empty list has to be accepted too.
    ZO_Utils::Shuffle(none);
}

TEST(LocalCode, KnowsTheDeviceAndTheGameLanguages) {
    struct Device : Platform {
        std::string language;
        std::string Language() const override { return language; }
    } device;
    const struct {
        const char *device, *code, *name;
    } devices[] = {
        {"ko", "ko", "Korean"},
        {"zh-Hant", "zh-Hant", "Traditional"},
        {"xx", "en", "English"},
        {"", "en", "English"},
    };
    ASSERT_TRUE(Localisation::Load());
    for (const auto& d : devices) {
        device.language = d.device;
        EXPECT_EQ(LocalCode::GetLocalCode(), d.code);
        EXPECT_EQ(LocalCode::SystemLanguageName(), d.name);
    }
    // A game language name maps to its own code, here zh-TW where the device says zh-Hant. The
    // match is case-sensitive, so "korean" falls back to en.
    EXPECT_EQ(LocalCode::GetLocalCode("Traditional"), "zh-TW");
    EXPECT_EQ(LocalCode::GetLocalCode("korean"), "en");
}

TEST(DeviceId, IsAStandardIdentifier) {
    Platform platform;
    platform.SetUtcMicroseconds(1'700'000'000'123'456);
    const std::string id = QD::UUID::M_Create_UUID();
    // The first three groups are the set time in a version 1 UUID. The odd second digit of the
    // last group is the multicast bit, which marks a node that is no real network address.
    EXPECT_THAT(id, testing::MatchesRegex("04C29680-833B-11EE-[89AB][0-9A-F]{3}-[0-9A-F][13579BDF][0-9A-F]{10}"));
    // The clock has not been advanced, so the difference must come from something other than the
    // time.
    EXPECT_NE(id, QD::UUID::M_Create_UUID());
}
