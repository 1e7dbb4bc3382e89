#include "services/backend/Statistics.h"

// Each step splits a range of the step before into 2048: by the upper 9 bits of a value, the upper 20, and all 31.
struct Step {
    int64_t level;
    int shift;
};
constexpr Step kSteps[] = {{0, 22}, {1, 11}, {2, 0}};

Statistics::Board Statistics::Find(const std::string& titleId, const std::string& name, int64_t edition,
                                   int64_t newest) {
    {
        auto found = _db.Ask("SELECT number, edition FROM board WHERE title = ? AND name = ?", titleId, name);
        if (found.Next() && found.Int(1) >= edition && found.Int(1) <= newest) return {found.Int(0)};
    }
    _db.Run("UPDATE board SET name = name || '/' || number WHERE title = ? AND name = ?", titleId, name);
    _db.Run("INSERT INTO board (title, name, edition) VALUES (?, ?, ?)", titleId, name, edition);
    return {.number = _db.LastId(), .isNew = true};
}

std::vector<Statistics::Ended> Statistics::FindEnded(const std::string& titleId) {
    std::vector<Ended> ended;
    auto found = _db.Ask("SELECT number, name, edition FROM board WHERE title = ? AND name LIKE '%/%'", titleId);
    while (found.Next()) ended.push_back({{found.Int(0)}, found.Text(1), found.Int(2)});
    return ended;
}

Statistics::Board Statistics::AddEnded(const std::string& titleId, const std::string& name, int64_t edition) {
    _db.Run(
        "INSERT INTO board (title, name, edition) "
        "SELECT ?, ? || '/' || (COALESCE(MAX(number), 0) + 1), ? FROM board",
        titleId, name, edition);
    return {.number = _db.LastId(), .isNew = true};
}

std::vector<Statistics::Place> Statistics::TakeLast(Board board, int count) {
    std::vector<Place> taken;
    int place = CountAll(board);
    {
        auto rows =
            _db.Ask("SELECT account, value FROM score WHERE board = ? ORDER BY value, stamp DESC, account DESC LIMIT ?",
                    board.number, int64_t(count));
        while (rows.Next()) taken.push_back({rows.Int(0), --place, int(rows.Int(1))});
    }
    for (const Place& last : taken) {
        Count(board, last.value, -1);
        _db.Run("DELETE FROM score WHERE board = ? AND account = ?", board.number, last.account);
    }
    if (taken.size() < size_t(count)) {
        _db.Run("DELETE FROM crowd WHERE board = ?", board.number);
        _db.Run("DELETE FROM board WHERE number = ?", board.number);
    }
    return taken;
}

std::optional<Statistics::Score> Statistics::FindScore(Board board, int64_t account) {
    auto found = _db.Ask("SELECT value, stamp FROM score WHERE board = ? AND account = ?", board.number, account);
    if (!found.Next()) return {};
    return Score{int(found.Int(0)), found.Int(1)};
}

std::optional<int> Statistics::Get(Board board, int64_t account) {
    const auto score = FindScore(board, account);
    return score ? std::optional(score->value) : std::nullopt;
}

void Statistics::Count(Board board, int value, int change) {
    for (const Step& step : kSteps)
        _db.Run(
            "INSERT INTO crowd (board, level, range, players) VALUES (?, ?, ?, ?) "
            "ON CONFLICT DO UPDATE SET players = players + excluded.players",
            board.number, step.level, int64_t(value >> step.shift), int64_t(change));
}

void Statistics::Set(Board board, int64_t account, int value) {
    const auto old = FindScore(board, account);
    if (old && old->value == value) return;  // who came first stays ahead
    if (old) Count(board, old->value, -1);
    Count(board, value, 1);
    _db.Run(
        "INSERT INTO score (board, account, value, stamp) VALUES (?, ?, ?, ?) "
        "ON CONFLICT DO UPDATE SET value = excluded.value, stamp = excluded.stamp",
        board.number, account, int64_t(value), _utc());
}

int Statistics::PlaceOf(Board board, int64_t account, const Score& score) {
    int64_t ahead = 0;
    int64_t last = INT64_MAX;  // of the range within which this step counts
    for (const Step& step : kSteps) {
        const int64_t range = score.value >> step.shift;
        auto sum =
            _db.Ask("SELECT TOTAL(players) FROM crowd WHERE board = ? AND level = ? AND range > ? AND range <= ?",
                    board.number, step.level, range, last);
        sum.Next();
        ahead += sum.Int(0);
        last = range * 2048 + 2047;
    }
    auto before = _db.Ask("SELECT COUNT(*) FROM score WHERE board = ? AND value = ? AND (stamp, account) < (?, ?)",
                          board.number, int64_t(score.value), score.stamp, account);
    before.Next();
    return int(ahead + before.Int(0));
}

std::optional<Statistics::Place> Statistics::FindPlace(Board board, int64_t account) {
    const auto score = FindScore(board, account);
    if (!score) return {};
    return Place{account, PlaceOf(board, account, *score), score->value};
}

int Statistics::CountAll(Board board) {
    auto sum = _db.Ask("SELECT TOTAL(players) FROM crowd WHERE board = ? AND level = 0", board.number);
    sum.Next();
    return int(sum.Int(0));
}

std::vector<LeaderboardEntry> Statistics::Top(Board board, int start, int count) {
    // Finds the value at the first place from coarse to fine, then reads on from there.
    int64_t skip = start, first = 0, last = INT64_MAX;
    for (const Step& step : kSteps) {
        std::optional<int64_t> within;
        for (auto rows = _db.Ask("SELECT range, players FROM crowd "
                                 "WHERE board = ? AND level = ? AND range >= ? AND range <= ? AND players > 0 "
                                 "ORDER BY range DESC",
                                 board.number, step.level, first, last);
             !within && rows.Next();) {
            if (skip < rows.Int(1))
                within = rows.Int(0);
            else
                skip -= rows.Int(1);
        }
        if (!within) return {};
        first = *within * 2048;
        last = first + 2047;
    }
    const int64_t value = first / 2048;

    std::vector<LeaderboardEntry> entries;
    auto rows = _db.Ask(
        "SELECT a.id, a.name, a.avatar, s.value FROM "
        "(SELECT account, value, stamp FROM score WHERE board = ? AND value <= ? "
        "ORDER BY value DESC, stamp, account LIMIT ? OFFSET ?) s JOIN account a ON a.number = s.account "
        "ORDER BY s.value DESC, s.stamp, s.account",
        board.number, value, int64_t(count), skip);
    while (rows.Next())
        entries.push_back({.playerId = rows.Text(0),
                           .displayName = rows.Text(1),
                           .avatarUrl = rows.Text(2),
                           .position = start + int(entries.size()),
                           .value = int(rows.Int(3))});
    return entries;
}

std::vector<LeaderboardEntry> Statistics::Around(Board board, int64_t account, int count) {
    const auto score = FindScore(board, account);
    if (!score) return Top(board, 0, count);
    const int place = PlaceOf(board, account, *score);
    return Top(board, std::clamp(place - count / 2, 0, std::max(0, CountAll(board) - count)), count);
}
