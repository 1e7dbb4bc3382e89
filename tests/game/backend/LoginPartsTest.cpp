#include <gtest/gtest.h>

#include "backend/login/AccountCheckManager.h"
#include "backend/login/PopupChangeNickName.h"
#include "engine/text/Localisation.h"
#include "settings/consent/CMPManager.h"

TEST(Login, NamesAreMadeOfLettersAndDigits) {
    const struct {
        const char *typed, *kept;
    } cases[] = {
        {"Rowan_7", "Rowan_7"},
        {"Ro wan!", "Rowan"},
        {"<b>Ro</b>", "bRob"},
        {"Zoé", "Zoé"},
        {"Zoe\u0301", "Zoe\u0301"},
        {"헌터 님", "헌터님"},
        {"ハンター★", "ハンター"},
        {"🦊Fox", "Fox"},
        {"١٢٣", "١٢٣"},
        {"\xff\xfeok", "ok"},
        {"", ""},
    };
    for (const auto& c : cases) EXPECT_EQ(PopupChangeNickName::WithoutSigns(c.typed), c.kept);
}

TEST(Login, SomeCountriesAskForConsent) {
    for (const char* code : {"DE", "de", "GB", "Ch", "TR", "FR-75"}) EXPECT_TRUE(CMPManager::IsEuCountry(code)) << code;
    for (const char* code : {"US", "KR", "D", "", "ED"}) EXPECT_FALSE(CMPManager::IsEuCountry(code)) << code;
}

TEST(Login, TimeLeftBeforeAnAccountGoes) {
    Localisation::Load();
    EXPECT_EQ(AccountCheckManager::RemainingText(2 * kTicksPerDay + 3 * kTicksPerHour + 4 * kTicksPerMinute),
              "2d 3h 4m left");
    EXPECT_EQ(AccountCheckManager::RemainingText(30 * kTicksPerDay), "30d left");
    EXPECT_EQ(AccountCheckManager::RemainingText(5 * kTicksPerMinute + 59 * kTicksPerSecond), "5m left");
    EXPECT_EQ(AccountCheckManager::RemainingText(30 * kTicksPerSecond), "0m left");
}
