/*
 * Turns the signed-in player's data into a flat map from path to value, so that two states can be
 * compared line by line. ReadAccount gathers the sections in one JSON tree, evens out what changes
 * by itself, flattens it and drops empty values, times and choices. The comparisons below rely on
 * that form, above all on zeros being absent. Save and LoadAccount carry an account from one
 * process to another.
 */
#include "program/cuts/Account.h"

#include <fstream>
#include <nlohmann/json.hpp>
#include <set>

#include "backend/ZO_PlayerData.h"
#include "hunter/costumes/Zo_CostumeAbilityManager.h"
#include "records/GlobalStrings.h"
#include "records/ZO_Constants.h"
#include "records/tables/Guidance.h"

using nlohmann::json;

namespace {

// Dropping these makes a counter at zero equal to one that was never written.
bool IsNothing(const json& value) {
    return value.is_null() || value == 0 || value == false || value == "" || (value.is_structured() && value.empty());
}

// When something happened: perhaps a minute later, after a cut.
bool IsMoment(const std::string& name, const json& value) {
    // The limit depends on the name: 1.7e12 is a moment in a field ending in "ate", but a plain
    // number elsewhere, where only values above 1e17 are moments. A string in a field ending in
    // "ate" is dropped whatever it says.
    constexpr double kEarliestTicks = 1e17, kEarliestMilliseconds = 1e12;
    const bool isDate = name.ends_with("ate");
    return (isDate && value.is_string()) ||
           (value.is_number() && value.get<double>() > (isDate ? kEarliestMilliseconds : kEarliestTicks));
}

}  // namespace

Account ReadAccount() {
    json all;
    for (const auto& [key, text] : ZO_PlayerData::SectionTexts()) all[key] = json::parse(text);
    for (const auto& code : GlobalStrings::moneyWallet)
        all["WT"]["vC"][std::string(code)] = ZO_PlayerData::GetWalletMoney(std::string(code));
    const auto& costume = ZO_GamePlay::costumeabilityManager.jobInfo;
    if (costume.needUpdateCostumeData) {  // shown and kept, though not sent yet
        all["HunterData"]["costumeAbility"] = json::parse(ToJson(costume.costumeAbility));
        // The amount owned and the change not sent yet are added up, so the line stays the same
        // when the sending is done.
        all["WT"]["vC"]["GC"] = Purse::Owned(ItemType::GemCoin) + AmountOf(costume.money, ItemType::GemCoin);
    }
    for (const auto& [board, score] : ZO_PlayerData::userStatistics)  // places follow from them
        if (!board.starts_with("rich_") && !board.starts_with("Le_")) all["Scores"][board] = score;
    // The blessing of meal times comes by the clock, the fight goes on, and a pass that was opened is still empty.
    json blessings;
    // The list is rebuilt as an object keyed by id. In an array, one blessing running out would
    // shift the index, and so the path, of those behind it.
    json& buffs = all["HunterData"]["buffData"]["buffList"];
    for (const json& buff : buffs)
        if (buff["buffId"] != ZO_Constants::EVENT_BUFF_ID) blessings["b" + buff["buffId"].dump()] = buff;
    buffs = blessings;
    // The first visit of the world boss brings what every player has there.
    std::erase_if(all["BattleData"]["worldBossData"]["wb_SkillData"].get_ref<json::array_t&>(),
                  [](const json& skill) { return skill["lv"] == 1 && skill["parts"] == 0; });
    // A copy: setting and clearing marks here evens out the comparison and leaves the player's own
    // progress alone.
    ZO_MainStoryPlayData progress = ZO_PlayerData::gamePlayData;
    progress.SetPlayRecord(ZO_PlayRecord::ActivePlayWorldBoss);
    // The guide looks by itself whether its goal is reached, and a battle that came back shows in their count.
    for (const auto mark :
         {ZO_PlayRecord::DoneTutorialStep, ZO_PlayRecord::DoneGuideMission, ZO_PlayRecord::GotBossBattleBack})
        progress.ClearPlayRecord(mark);
    all["GamePlayData"] = json::parse(ToJson(progress));
    std::erase_if(all["MissionData"]["seasonMissions"].get_ref<json::array_t&>(), [](const json& mission) {
        using enum data_MissionInfo::Type;
        return mission["id"] == int(KillMonster) || mission["id"] == int(WorldBossPlay);
    });
    std::erase_if(all["BP"]["dataList"].get_ref<json::array_t&>(),
                  [](const json& pass) { return pass["rewardFree"] == 0 && pass["rewardGold"] == 0; });
    // Compared with the last part of the path, so these names are dropped at any depth.
    static const std::set<std::string> kTellsWhen = {"ver",       "gameTime",         "gameSaveTime",
                                                     "device",    "useTime",          "lastSeq",
                                                     "dayOffset", "lastUpdateDayNum", "lastUpdateWeekNum"};
    // Compared as beginnings of paths, which also drops each element below them and any longer
    // name that starts alike.
    static constexpr std::string_view kChosen[] = {
        "/HunterData/deck",           "/HunterData/selected",
        "/GamePlayData/curStageId",   "/BattleData/worldBossData/difficult",
        "/GamePlayData/eventHistory", "/BattleData/worldBossData/wb_Selected"};
    // Kept in a variable because items() only refers to it; a temporary would be gone before the
    // loop runs.
    const json lines = all.flatten();
    Account account;
    for (const auto& [path, value] : lines.items()) {
        const std::string name = path.substr(path.rfind('/') + 1);
        // A rich player's gold is as large a number as a moment.
        const bool isMoney = path.starts_with("/GamePlayData/virtualCurrency/");
        if (!IsNothing(value) && (isMoney || !IsMoment(name, value)) && !kTellsWhen.contains(name) &&
            std::ranges::none_of(kChosen, [&](std::string_view chosen) { return path.starts_with(chosen); }))
            account[path] = (value.is_number() ? json(std::round(value.get<double>() * 100) / 100) : value).dump();
    }
    return account;
}

Account WithoutBossScores(Account account) {
    std::erase_if(account, [](const auto& line) { return line.first.starts_with("/Scores/world_boss"); });
    return account;
}

// An absent line counts as 0, since ReadAccount leaves zeros out. The path must lead to a number,
// or stod throws.
static double Amount(const Account& account, const std::string& path) {
    const auto line = account.find(path);
    return line == account.end() ? 0 : std::stod(line->second);
}

static constexpr std::array kPrices = {"/WT/vC/DT", "/WT/vC/PT", "/WT/vC/DA"};
static constexpr const char* kBossBattles = "/BattleData/worldBossData/battleCount";

// Tries one currency at a time. It may have grown but not shrunk, and once it and the lines that
// battles may move are taken out, both accounts must be equal. Gold of "GD" going from 100 to 150
// passes; "GD" and "HC" growing together fail, as each shows up as a difference while the other is
// tried.
bool IsCutBattle(const Account& before, const Account& found) {
    static constexpr std::array kMoved = {"/MonsterInventory/", "/MissionData/", "/GamePlayData/dungeon", kBossBattles};
    const auto isPaidIn = [&](const char* code) {
        const std::string path = std::string("/GamePlayData/virtualCurrency/") + code;
        const auto others = [&](Account account) {
            std::erase_if(account, [&](const auto& line) {
                const auto begins = [&](const char* moved) { return line.first.starts_with(moved); };
                return line.first == path || std::ranges::any_of(kMoved, begins) ||
                       std::ranges::any_of(kPrices, begins);
            });
            return WithoutBossScores(account);
        };
        return Amount(before, path) <= Amount(found, path) && others(before) == others(found);
    };
    // The arguments are swapped on purpose: this asks whether the found account still has a price
    // to get back, that is more boss battles counted or less of a price currency than before. Such
    // a state is no cut battle.
    return !HasPriceBack(found, before) && std::ranges::any_of(std::array{"GD", "HC", "MS", "ES"}, isPaidIn);
}

// A price is back when the count of boss battles has gone down or one of the price currencies has
// gone up.
bool HasPriceBack(const Account& paid, const Account& found) {
    return Amount(paid, kBossBattles) > Amount(found, kBossBattles) ||
           std::ranges::any_of(kPrices, [&](const char* path) { return Amount(paid, path) < Amount(found, path); });
}

void Save(const Account& account, const std::filesystem::path& file) { std::ofstream(file) << json(account); }

Account LoadAccount(const std::filesystem::path& file) {
    std::ifstream in(file);
    // Without exceptions, a missing or broken file parses to a discarded value, which is no object
    // and gives an empty account.
    const json read = json::parse(in, nullptr, false);
    return read.is_object() ? read.get<Account>() : Account();
}

std::string Differences(const Account& from, const Account& to) {
    std::set<std::string> paths;
    for (const Account* account : {&from, &to})
        for (const auto& [path, value] : *account) paths.insert(path);
    constexpr int kShown = 12;
    std::string text;
    int count = 0;
    for (const std::string& path : paths) {
        const auto valueIn = [&](const Account& account) {
            const auto found = account.find(path);
            return found == account.end() ? std::string("none") : found->second;
        };
        // The count goes up only for lines that differ, because equal ones end the condition
        // first. With 15 differences, 12 are written and the end says "and 3 more".
        if (valueIn(from) == valueIn(to) || ++count > kShown) continue;
        text += Format("\n      {0}: {1} -> {2}", path, valueIn(from), valueIn(to));
    }
    if (count > kShown) text += Format("\n      and {0} more", count - kShown);
    return text.empty() ? " nothing" : text;
}
