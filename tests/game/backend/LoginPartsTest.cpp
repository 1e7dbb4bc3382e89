/*
 * Checks two small helpers of the login: whether a country code asks for consent, and how a
 * remaining time is worded.
 */
#include <gtest/gtest.h>

#include "backend/login/AccountCheckManager.h"
#include "engine/text/Localisation.h"
#include "settings/consent/CMPManager.h"

TEST(Login, SomeCountriesAskForConsent) {
    // Case does not matter and a region may follow, but a lone letter is no country.
    for (const char* code : {"DE", "de", "GB", "Ch", "TR", "FR-75"}) EXPECT_TRUE(CMPManager::IsEuCountry(code)) << code;
    for (const char* code : {"US", "KR", "D", "", "ED"}) EXPECT_FALSE(CMPManager::IsEuCountry(code)) << code;
}

TEST(Login, TimeLeftBeforeAnAccountGoes) {
    Localisation::Load();
    EXPECT_EQ(AccountCheckManager::RemainingText(2 * kTicksPerDay + 3 * kTicksPerHour + 4 * kTicksPerMinute),
              "2d 3h 4m left");
    EXPECT_EQ(AccountCheckManager::RemainingText(30 * kTicksPerDay), "30d left");
    // Seconds are dropped, not rounded up. Parts that are zero go unsaid unless nothing else is
    // left.
    EXPECT_EQ(AccountCheckManager::RemainingText(5 * kTicksPerMinute + 59 * kTicksPerSecond), "5m left");
    EXPECT_EQ(AccountCheckManager::RemainingText(30 * kTicksPerSecond), "0m left");
}
