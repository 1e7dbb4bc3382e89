#include "services/backend/Population.h"

#include <random>

#include "records/WorldBossDamageCalculator.h"
#include "records/ZO_Constants.h"
#include "records/saved/ZO_PvpPlayerData.h"
#include "records/tables/GameData.h"
#include "records/title/ZO_GameContents.h"

constexpr int kResidents = 300;
constexpr int kKoreanShare = 4;  // one in so many plays on the Korean channel
constexpr int kLastStage = 9500;

struct PopulationNames {
    std::vector<std::string> firstWords, secondWords, names, koreanFirstWords, koreanSecondWords;
    std::map<std::string, std::vector<std::string>> chat;  // by language
    FIELDS(firstWords, secondWords, names, koreanFirstWords, koreanSecondWords, chat)
};

using Random = std::mt19937;

static int Between(Random& random, int low, int high) { return low + int(random() % uint32_t(high - low + 1)); }
template <class List>
static const auto& Pick(Random& random, const List& list) {
    return list[random() % list.size()];
}

static std::string MakeName(Random& random, const PopulationNames& words, bool isKorean) {
    if (isKorean) return Pick(random, words.koreanFirstWords) + Pick(random, words.koreanSecondWords);
    std::string name = Pick(random, random() % 3 ? words.firstWords : words.names);
    if (random() % 3 == 0)
        name += std::to_string(Between(random, 2, 99));
    else if (name.size() < 7)
        name += Pick(random, words.secondWords);
    if (random() % 3 == 0) name[0] = char(std::tolower(name[0]));
    return name.substr(0, 10);
}

// A real player's levels run along with the stage, and later fall behind it. Some 150 of them double a fighter: so
// residents are some levels ahead of the usual one or behind it, not some percent.
static int LevelAt(Random& random, int stage, int leastAhead, int mostAhead) {
    constexpr int kFullSpreadAt = 1500, kAlongUpTo = 2000;
    const int usual = stage - std::max(0, stage - kAlongUpTo) * 28 / 100;
    return usual + Between(random, leastAhead, mostAhead) * std::min(stage, kFullSpreadAt) / kFullSpreadAt;
}

// Three monsters that somebody at the stage would have, the better the further, each once.
static std::vector<ZO_MonsterDeckData> MakeTeam(Random& random, int stage) {
    using Rating = data_MonsterInfo::Rating;
    const int usual = int(stage < 200 ? Rating::A : stage < 1200 ? Rating::S : Rating::SS);
    const auto* limits = data_MaxLevelInfo::Find(data_MaxLevelInfo::Contetns::MonsterLevel);
    const int highest = limits ? limits->maxLevel_v1 : 1;
    std::vector<ZO_MonsterDeckData> team;
    while (team.size() < 3) {
        const int rating = usual - (random() % 3 == 0);
        std::vector<int> choice;
        for (const data_MonsterInfo& monster : Tables().monsterInfoList)
            if (int(monster.rating) == rating && !FindFirst(team, &ZO_MonsterDeckData::id, monster.monsterId))
                choice.push_back(monster.monsterId);
        if (choice.empty()) return team;
        team.push_back({.id = Pick(random, choice),
                        .level = std::min(highest, LevelAt(random, stage, 40, 180)),
                        .poten = rating < int(Rating::S) ? 0 : stage / 700});
    }
    return team;
}

static ZO_HunterData MakeHunter(Random& random, int stage) {
    ZO_HunterData hunter{.ver = 1};
    const auto statLevel = [&] { return LevelAt(random, stage, 160, 300); };
    hunter.lvAttack = statLevel();
    hunter.lvDefense = statLevel();
    hunter.lvHp = statLevel();
    // Costumes and weapons stand in the tables from plain to splendid.
    const auto reached = [&](const auto& rows) {
        return std::min(rows.size() - 1, rows.size() * stage / kLastStage * (50 + random() % 51) / 100);
    };
    if (const auto& costumes = Tables().costumeInfoList; !costumes.empty())
        hunter.selectedCostumeID = costumes[reached(costumes)].id;
    if (const auto& weapons = Tables().weaponInfoList; !weapons.empty())
        hunter.selectedWeaponID = weapons[reached(weapons)].id;
    hunter.deckData = hunter.deckDataWb = MakeTeam(random, stage);
    return hunter;
}

void Population::MoveIn(const std::string& titleId) {
    if (Tables().monsterInfoList.empty() ||
        _server.db.Ask("SELECT 1 FROM account WHERE title = ? AND resident_stage IS NOT NULL", titleId).Next())
        return;
    const auto words = _server.titleData.Read<PopulationNames>("Population");
    if (words.names.empty()) return;
    Random random(2025);
    for (int i = 0; i < kResidents; ++i) {
        // Many have just begun, and few have come far.
        const int stage = 100 + int((kLastStage - 100) * std::pow(i / double(kResidents), 2.5)) / 10 * 10;
        const bool isKorean = i % kKoreanShare == 0;
        std::string name;
        do name = MakeName(random, words, isKorean);
        while (name.size() < 3 ||
               _server.db.Ask("SELECT 1 FROM account WHERE title = ? AND name = ?", titleId, name).Next());

        const ZO_HunterData hunter = MakeHunter(random, stage);
        ZO_PvpPlayerData fighter{.name = name, .hunterData = hunter};
        std::string avatar = std::to_string(hunter.selectedCostumeID);
        for (const ZO_MonsterDeckData& monster : hunter.deckData) {
            fighter.deckList.push_back({monster.id, monster.level, monster.poten});
            avatar += "," + std::to_string(monster.id);
        }
        const int64_t account = _server.accounts.Create(titleId, RandomDigits(16));
        _server.db.Run(
            "UPDATE account SET name = ?, avatar = ?, tags = ?, ready = 1, resident_stage = ? WHERE number = ?", name,
            avatar, isKorean ? "channel_01 android" : "channel_02 android", int64_t(stage), account);
        _server.sections.Write(account, "HunterData", hunter, true);
        _server.sections.Write(account, "pvpPlayerData", fighter, true);
    }
    Chat(titleId);
}

void Population::Chat(const std::string& titleId) {
    const auto words = _server.titleData.Read<PopulationNames>("Population");
    Random random(7);
    for (const data_LanguageCodeInfo& language : Tables().languageCodeInfoList) {
        const auto lines = words.chat.find(language.code);
        if (lines == words.chat.end()) continue;
        for (const bool isFirst : {true, false}) {
            std::vector<std::pair<std::string, std::string>> talkers;
            auto found = _server.db.Ask(
                "SELECT id, name FROM account WHERE title = ? AND resident_stage IS NOT NULL AND tags LIKE ? ORDER BY "
                "resident_stage",
                titleId, isFirst ? "channel_01%" : "channel_02%");
            while (found.Next()) talkers.emplace_back(found.Text(0), found.Text(1));
            for (const std::string& line : lines->second) {
                const size_t who = random() % talkers.size();
                _server.chat.Post({.channelId = isFirst ? language.chatChannel_01 : language.chatChannel_02,
                                   .senderId = talkers[who].first,
                                   .senderName = talkers[who].second,
                                   .text = line,
                                   .metadata = {{"ChatType", "0"},
                                                {"Rank", std::to_string(talkers.size() - who)},
                                                {"ID", talkers[who].first}}});
            }
        }
    }
}

// Whoever has come to a stage deals what its enemies can take, so this follows the story's curve: it is the health of
// so many of the plainest ones there. tools/balance holds it beside a real player's.
static double UsualBossDamage(int stage, const ZO_GameContents& contents) {
    constexpr int kGrownAt = 3700;  // critical hits and skills grow, too, until then
    const double enemies = 85 * std::exp2(std::min(stage, kGrownAt) / 1800.0);
    const auto* row = data_MonsterLevelData::Find(data_MonsterInfo::Rating::C, data_MonsterLevelData::Team::Wild);
    const data_StepInfo* step = data_StepInfo::Find(stage / ZO_Constants::MAX_STAGE_IN_REGION);
    if (!row || !step) return 0;
    const double growth = contents.lvECoeffi_h * std::min(1.0, double(stage) / Tables().constData.maxLvCoef);
    return enemies * std::pow(row->globalHp + row->hpCoeffi * stage, row->hpECoeffi + step->hp + growth);
}

// What a resident scores; none when there is nothing to score yet.
static std::optional<int> ScoreOf(std::string_view name, int stage, const ZO_GameContents& contents, Random& random) {
    if (name.starts_with("stage")) return stage;
    if (name == "pvp") return 1000 + int(9.5 * std::sqrt(stage)) + Between(random, -150, 150);
    if (name.starts_with("world_boss")) {
        const bool isElite = name.starts_with("world_boss_elite");
        if (stage < 500 || isElite != (stage >= 1400) || random() % 5 == 0) return {};  // not everybody comes every day
        return WorldBossDamageCalculator::GetStaticsValue(UsualBossDamage(stage, contents) *
                                                          Between(random, 300, 1500) / 1000);
    }
    if (name.starts_with("event01_mine")) return Between(random, 1, 260);
    if (name == "rich_da" && stage > 1000) return Between(random, 11, 400);
    return {};
}

void Population::FillBoard(const std::string& titleId, const std::string& name, Statistics::Board board) {
    struct Resident {
        int64_t account;
        int stage;
    };
    std::vector<Resident> residents;
    {
        // "pvp" and riches are one board for both channels.
        const bool isShared = name == "pvp" || name == "rich_da";
        auto found = _server.db.Ask(
            "SELECT number, resident_stage FROM account WHERE title = ? AND resident_stage IS NOT NULL AND tags LIKE ?",
            titleId,
            isShared                ? "%"
            : name.ends_with("_02") ? "channel_02%"
                                    : "channel_01%");
        while (found.Next()) residents.push_back({found.Int(0), int(found.Int(1))});
    }
    const auto contents = _server.titleData.Read<ZO_GameContents>("GameContents");
    Random random(uint32_t(_server.settings.utc() / kTicksPerDay));
    for (const Resident& resident : residents)
        if (const auto score = ScoreOf(name, resident.stage, contents, random))
            _server.statistics.Set(board, resident.account, *score);
}
