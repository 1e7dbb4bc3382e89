/*
 * Decides which board a statistic is written to and read from, which values are accepted, and when
 * players on ended boards are paid. A name is looked up in one fixed table, whose renewal rule
 * turns a time into a run number; title, name and run together select the board. Reads and writes
 * both go through FindBoard, which may bring a new board into being, so even a call that only
 * reads can change what is stored. Late scores are led to the board of their own run as long as
 * that is possible.
 */
#include "records/ZO_Constants.h"
#include "records/title/ZO_GameContents.h"
#include "services/Deployment.h"
#include "services/backend/BackendServer.h"
#include "services/backend/Population.h"
#include "services/backend/WorldBossRewards.h"

// CheckCount names this limit in its refusal, so the two change together.
constexpr int kMaxEntries = 100;
constexpr int kPaidAtOnce = 200;     // of those on ended boards: some 20 ms
constexpr int kDaysKept = 30;        // a day's board takes scores that come late
constexpr int kSharedPerHour = 250;  // what the many others add to a shared total

// An entry that gives only a name keeps the last value written and never starts anew.
struct Statistic {
    enum Aggregation { kLast, kBest, kSum, kServer };  // a server statistic is written by functions only
    enum Renewal { kNever, kDaily, kWithReachEvent };
    const char* name;  // channel 2 has its own under the name with "_02"
    Aggregation aggregation = kLast;
    Renewal renewal = kNever;
};
static constexpr Statistic kStatistics[] = {
    {"stage"},
    {"pvp", Statistic::kSum},
    {"world_boss_normal", Statistic::kBest, Statistic::kDaily},
    {"world_boss_elite", Statistic::kBest, Statistic::kDaily},
    {"event01_mine", Statistic::kLast, Statistic::kWithReachEvent},
    {"event01_global", Statistic::kServer, Statistic::kWithReachEvent},
    {"event02_mine"},
    {"event02_global", Statistic::kServer},
    {"rich_da"},
    {"rich_ga"},
    {"Le_DA"},
    {"Le_GA"},
    {"Le_AF"},
};

// "world_boss_elite_02" is cut to "world_boss_elite" and shares its rules. "pvp_02" stays whole,
// matches no entry and is refused like any unknown name.
static const Statistic& FindStatistic(std::string_view name) {
    if (name.ends_with("_02") && name != "pvp_02") name.remove_suffix(3);
    for (const Statistic& statistic : kStatistics)
        if (name == statistic.name) return statistic;
    RefuseParameter("StatisticName", "There is no such statistic.");
}

// The day turns at 0:15: a battle that ends at 0:10 still belongs to the day before, and one at
// 0:15 to the new day.
int64_t BackendServer::RunOf(const std::string& name, Ticks time) const {
    switch (FindStatistic(name).renewal) {
        case Statistic::kNever: break;
        // A battle may end after midnight; nobody can start one between 23:55 and 0:29.
        case Statistic::kDaily: return (time - 15 * kTicksPerMinute) / kTicksPerDay;
        case Statistic::kWithReachEvent: return titleData.EventRun("ReachEvent1", time);
    }
    // What never starts anew stays in run 0, so its scores all meet on one board.
    return 0;
}

// The clock is read once, so that both run numbers below come from the same moment. For a daily
// board the last argument is the run an hour from now: the same as the present one at noon, one
// more from 23:15 on.
Statistics::Board BackendServer::FindBoard(const std::string& titleId, const std::string& name) {
    // Clocks differ a little. One that was a whole day ahead must not take the present day's battles along to the next.
    const Ticks now = settings.utc();
    const int64_t run = RunOf(name, now);
    const bool isDaily = FindStatistic(name).renewal == Statistic::kDaily;
    const Statistics::Board board =
        statistics.Find(titleId, name, run, isDaily ? RunOf(name, now + kTicksPerHour) : run + 1);
    if (board.isNew) Population(*this).FillBoard(titleId, name, board);
    return board;
}

// The present run has age 0 and is not late. If today is run 100, a daily board takes scores back
// to run 70, but not for 69; other boards only for the run just before.
bool BackendServer::TakesLateScores(const std::string& name, int64_t run) const {
    const int64_t age = RunOf(name, settings.utc()) - run;
    return age > 0 && age <= (FindStatistic(name).renewal == Statistic::kDaily ? kDaysKept : 1);
}

std::optional<Statistics::Board> BackendServer::FindBoard(const std::string& titleId, const std::string& name,
                                                          Ticks earned) {
    // Comes before the search among the ended boards, since a board ends only when somebody looks.
    const Statistics::Board running = FindBoard(titleId, name);
    const int64_t run = RunOf(name, earned);
    // A score from a clock that runs ahead counts for the present run. Statistics that never start
    // anew always leave here.
    if (run >= RunOf(name, settings.utc())) return running;
    // The slash matters: without it "world_boss_normal" would also match the boards of
    // "world_boss_normal_02".
    for (const Statistics::Ended& ended : statistics.FindEnded(titleId))
        if (ended.edition == run && ended.name.starts_with(name + "/")) return ended.board;
    // A board that is still listed as ended has taken the score above, whatever its age. The limit
    // only decides whether a missing one is made now.
    if (!TakesLateScores(name, run)) return {};
    // Nobody has looked at it on its day.
    const Statistics::Board missed = statistics.AddEnded(titleId, name, run);
    Population(*this).FillBoard(titleId, name, missed);
    return missed;
}

void BackendServer::PayEndedBoards(const Caller& reader) {
    // The boards are asked for only so that those of past days end and show up in the list below.
    for (const Statistic& statistic : kStatistics)
        if (statistic.renewal == Statistic::kDaily)
            for (const char* channel : {"", "_02"}) FindBoard(reader.titleId, std::string(statistic.name) + channel);

    // The reader is paid on each ended board where he has a place, even while it still takes late
    // scores.
    std::vector<Statistics::Ended> ended = statistics.FindEnded(reader.titleId);
    for (const Statistics::Ended& each : ended)
        if (const auto own = statistics.FindPlace(each.board, reader.number))
            WorldBossRewards(*this, each.name).Pay(*own);
    // A score that comes late finds the others still in their places.
    std::erase_if(ended, [this](const Statistics::Ended& each) {
        // The name is cut at the slash, because FindStatistic would refuse it otherwise.
        return TakesLateScores(each.name.substr(0, each.name.find('/')), each.edition);
    });
    // Shared by all boards: if the first has 150 places left, it is closed and 50 remain for the
    // next. A board that fills the portion exactly may have more players, so it is closed only by
    // a later call that gets less than it asks for.
    int portion = kPaidAtOnce;
    for (const Statistics::Ended& each : ended) {
        if (portion == 0) return;
        const std::vector<Statistics::Place> leaving = statistics.TakeLast(each.board, portion);
        WorldBossRewards rewards(*this, each.name);
        for (const Statistics::Place& place : leaving) rewards.Pay(place);
        if (int(leaving.size()) < portion) rewards.Close();
        portion -= int(leaving.size());
    }
}

// The account is made when it is first needed, so callers need not prepare it.
int64_t BackendServer::GetMaster(const std::string& titleId) {
    const std::string id = Deployment::MasterOf(titleId);
    if (const auto found = accounts.FindNumber(id)) return *found;
    return accounts.Create(titleId, id);
}

int BackendServer::AddToSharedTotal(const std::string& titleId, const std::string& name, int value) {
    const int64_t master = GetMaster(titleId);
    const Statistics::Board board = FindBoard(titleId, name);
    // Added in 64 bits, so that the sum stops at INT32_MAX instead of overflowing.
    const int64_t total = int64_t(statistics.Get(board, master).value_or(0)) + value;
    statistics.Set(board, master, int(std::min<int64_t>(total, INT32_MAX)));
    return int(std::min<int64_t>(total, INT32_MAX));
}

// A shared total is there from the start, and the world's other players work on it as the event goes on.
std::vector<LeaderboardEntry> BackendServer::ReadSharedTotal(const Caller& player, const std::string& name) {
    // Adding 0 stores the total if there was none. The share of the others is added only to the
    // answer: 2 hours and 40 minutes into the event it is 2 * 250 = 500, however often somebody
    // reads.
    int total = AddToSharedTotal(player.titleId, name, 0);
    if (const auto event = titleData.FindRunning("ReachEvent1"))
        total += int((settings.utc() - FromIsoText(event->sDate).value_or(0)) / kTicksPerHour) * kSharedPerHour;
    return {{.playerId = Deployment::MasterOf(player.titleId), .value = total}};
}

void BackendServer::WriteStatistic(const Caller& player, const std::string& name, int value, Ticks earned) {
    const Statistic& statistic = FindStatistic(name);
    if (statistic.aggregation == Statistic::kServer) Refuse(BackendError::kNotAllowed, name + " is no player's own");
    const auto found = FindBoard(player.titleId, name, earned);
    // The score is dropped without a refusal, so the call still counts as done.
    if (!found) return;
    const Statistics::Board board = *found;
    // Here the value is a change, not a total. A player without points may only begin with the
    // starting amount; one who has points may only send less than that.
    if (statistic.aggregation == Statistic::kSum) {
        const auto points = statistics.Get(board, player.number);
        const auto contents = titleData.Read<ZO_GameContents>("GameContents");
        const bool begins = points.value_or(0) <= 0 && value == ZO_Constants::DEFALUT_PVP;
        const bool fought = points && value < ZO_Constants::DEFALUT_PVP;
        if (!begins && !fought) RefuseParameter("Value", "No battle changes the points by this much.");
        // The game may have read its stakes before they were changed.
        const bool isStake = value == contents.pvpWin || value == contents.pvpDefeat;
        // Only the sign counts then: if a win were worth 10 and a defeat -5, a 12 would become 10
        // and a -7 would become -5.
        if (fought && !isStake) value = value > 0 ? contents.pvpWin : contents.pvpDefeat;
        // A defeat can't take the points below 0, and at 0 the player may begin again.
        value = std::max(0, points.value_or(0) + value);
    }
    if (value < 0) RefuseParameter("Value", "It is below 0.");
    // A game whose answer was lost, or a second device, doesn't know the best so far.
    if (statistic.aggregation == Statistic::kBest)
        value = std::max(value, statistics.Get(board, player.number).value_or(0));
    // A kLast value arrives here as it was sent, so a lower one replaces a higher one.
    statistics.Set(board, player.number, value);
}

std::map<std::string, int> BackendServer::GetStatistics(const Caller& player) {
    std::map<std::string, int> values;
    for (const Statistic& statistic : kStatistics)
        for (const char* channel : {"", "_02"}) {
            const std::string name = std::string(statistic.name) + channel;
            // Asking for it would make FindStatistic refuse, and the whole call with it.
            // Statistics without a value are left out of the answer, not given as 0.
            if (name == "pvp_02") continue;
            if (const auto value = statistics.Get(FindBoard(player.titleId, name), player.number))
                values[name] = *value;
        }
    return values;
}

static void CheckCount(int count) {
    if (count < 1 || count > kMaxEntries) RefuseParameter("MaxResultsCount", "It is between 1 and 100.");
}

std::vector<LeaderboardEntry> BackendServer::GetLeaderboard(const Caller& player, const std::string& name, int start,
                                                            int count) {
    CheckCount(count);
    if (start < 0) RefuseParameter("StartPosition", "It is below 0.");
    // A shared total is a single entry, whatever start and count say.
    if (FindStatistic(name).aggregation == Statistic::kServer) return ReadSharedTotal(player, name);
    return statistics.Top(FindBoard(player.titleId, name), start, count);
}

std::vector<LeaderboardEntry> BackendServer::GetLeaderboardAround(const Caller& player, const std::string& name,
                                                                  int count) {
    CheckCount(count);
    if (FindStatistic(name).aggregation == Statistic::kServer) return ReadSharedTotal(player, name);
    return statistics.Around(FindBoard(player.titleId, name), player.number, count);
}
