#pragma once
#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

#include "StillGame.h"
#include "Trade.h"
#include "tests/TemporaryFolder.h"

// A trade, and an account to try it with: far into the game, or a new one. Games run in processes of their own, each on
// a copy of that account.
class TradeTest : public testing::TestWithParam<Trade> {
protected:
    static constexpr const char* kNoon = "2026-06-01T12:00:00Z";

    static void SetUpTestSuite();
    static void TearDownTestSuite() { base.reset(); }

    static bool IsNewcomers() { return GetParam().first.starts_with("newcomer"); }
    enum class Visits { Made, StillToCome };  // the first ones of some pages, which leave traces
    static void Equip(const std::filesystem::path& folder, Visits firstOnes = Visits::Made);
    // Signs in, and does what comes first.
    static void Prepare(StillGame& game);
    static void GoThere(StillGame& game);
    // Answers whether the trade could be done, and rests.
    static bool Act(StillGame& game, const std::string& steps);
    // Of many ways, ./test tries one of so many, others for each trade; ./test --all tries everything.
    bool IsInShare(size_t oneOf) { return std::getenv("CUTS") || ++_offered % oneOf == 0; }

    static inline std::unique_ptr<TemporaryFolder> base;
    TemporaryFolder own{base->path};

private:
    size_t _offered = std::hash<std::string>()(GetParam().name);
};

std::string NameOfTrade(const testing::TestParamInfo<Trade>& row);
