/*
 * Opens the services' database, brings it up to date and hands it to the parts that work on it.
 * These share that one database and the clock from the settings, which therefore have to last as
 * long as they do. The methods here join parts where one call needs several: the work stays in the
 * parts, and a result of one is passed on or followed by a step of another.
 */
#include "services/backend/BackendServer.h"

#include "services/backend/Population.h"

// The statements all say IF NOT EXISTS, so this step may also meet tables that are there already.
// Names are unique within a title and only where one is set, so accounts without a name don't
// clash. A credential's key lets an identity lead to one account per title.
static const char* const kSchema = R"(
CREATE TABLE IF NOT EXISTS account (
    number INTEGER PRIMARY KEY, id TEXT NOT NULL UNIQUE, title TEXT NOT NULL,
    name TEXT COLLATE NOCASE, avatar TEXT NOT NULL DEFAULT '', tags TEXT NOT NULL DEFAULT '',
    language TEXT NOT NULL DEFAULT '', profile_version INTEGER NOT NULL DEFAULT 1,
    created INTEGER NOT NULL, last_login INTEGER, ready INTEGER NOT NULL DEFAULT 0,
    hour_offset INTEGER NOT NULL DEFAULT 0,
    banned INTEGER NOT NULL DEFAULT 0, operator INTEGER NOT NULL DEFAULT 0,
    logins INTEGER NOT NULL DEFAULT 0, tracker INTEGER NOT NULL DEFAULT 0, resident_stage INTEGER);
CREATE UNIQUE INDEX IF NOT EXISTS account_name ON account (title, name) WHERE name IS NOT NULL;

CREATE TABLE IF NOT EXISTS credential (
    title TEXT NOT NULL, route INTEGER NOT NULL, identity TEXT NOT NULL, account INTEGER NOT NULL REFERENCES account,
    secret TEXT,
    PRIMARY KEY (title, route, identity)) WITHOUT ROWID;
CREATE INDEX IF NOT EXISTS credential_account ON credential (account, route);

CREATE TABLE IF NOT EXISTS proof (
    secret TEXT PRIMARY KEY, route INTEGER NOT NULL, identity TEXT NOT NULL, context TEXT NOT NULL,
    issued INTEGER NOT NULL) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS session (
    ticket TEXT PRIMARY KEY, account INTEGER NOT NULL REFERENCES account, tracker INTEGER NOT NULL DEFAULT 0,
    started INTEGER NOT NULL) WITHOUT ROWID;
CREATE INDEX IF NOT EXISTS session_account ON session (account, started);

CREATE TABLE IF NOT EXISTS section (
    account INTEGER NOT NULL REFERENCES account, key TEXT NOT NULL, value TEXT NOT NULL, public INTEGER NOT NULL,
    changed INTEGER NOT NULL,
    PRIMARY KEY (account, key));

CREATE TABLE IF NOT EXISTS board (
    number INTEGER PRIMARY KEY, title TEXT NOT NULL, name TEXT NOT NULL, edition INTEGER NOT NULL, UNIQUE (title,
    name));
CREATE TABLE IF NOT EXISTS score (
    board INTEGER NOT NULL, account INTEGER NOT NULL REFERENCES account, value INTEGER NOT NULL, stamp INTEGER NOT NULL,
    PRIMARY KEY (board, account)) WITHOUT ROWID;
CREATE INDEX IF NOT EXISTS score_rank ON score (board, value DESC, stamp, account);
CREATE TABLE IF NOT EXISTS crowd (
    board INTEGER NOT NULL, level INTEGER NOT NULL, range INTEGER NOT NULL, players INTEGER NOT NULL,
    PRIMARY KEY (board, level, range)) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS answered (
    account INTEGER NOT NULL REFERENCES account, request TEXT NOT NULL, reply TEXT NOT NULL, stamp INTEGER NOT NULL,
    PRIMARY KEY (account, request));
CREATE TABLE IF NOT EXISTS redeemed (
    account INTEGER NOT NULL REFERENCES account, code TEXT NOT NULL, time INTEGER NOT NULL, PRIMARY KEY (account,
    code)) WITHOUT ROWID;
CREATE TABLE IF NOT EXISTS maintenance (title TEXT PRIMARY KEY) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS event (
    number INTEGER PRIMARY KEY, account TEXT NOT NULL, space TEXT NOT NULL, name TEXT NOT NULL,
    time INTEGER NOT NULL, body TEXT NOT NULL);

CREATE TABLE IF NOT EXISTS chat (
    number INTEGER PRIMARY KEY AUTOINCREMENT, channel TEXT NOT NULL, type INTEGER NOT NULL, sender TEXT NOT NULL,
    name TEXT NOT NULL,
    text TEXT NOT NULL, metadata TEXT NOT NULL, time INTEGER NOT NULL);
CREATE INDEX IF NOT EXISTS chat_channel ON chat (channel, number);
)";

// Each step takes a database from one version to the next. Add to the end; never change one that has shipped.
static const char* const kMigrations[] = {
    kSchema,
    "ALTER TABLE answered ADD COLUMN function TEXT NOT NULL DEFAULT ''",
    "ALTER TABLE answered ADD COLUMN kind INTEGER NOT NULL DEFAULT 0;"
    "UPDATE answered SET kind = 2 WHERE function = 'Purchase'",
    "CREATE TABLE IF NOT EXISTS diary (number INTEGER PRIMARY KEY, account INTEGER NOT NULL REFERENCES account, "
    "changed INTEGER NOT NULL, value TEXT NOT NULL, UNIQUE (account, changed))",
    "ALTER TABLE redeemed ADD COLUMN grade INTEGER NOT NULL DEFAULT 0",  // the best: nothing is left to pay
    "CREATE TABLE IF NOT EXISTS titledata (name TEXT PRIMARY KEY, text TEXT NOT NULL) WITHOUT ROWID",
};

// SQLite keeps this number in the database file, and it is 0 in a new one.
static size_t VersionOf(Database& db) {
    auto version = db.Ask("PRAGMA user_version");
    version.Next();
    return size_t(version.Int(0));
}

// The version is the count of steps already taken: with six steps, a database at 4 runs those at
// index 4 and 5 and is then at 6. A new one runs them all.
static void Migrate(Database& db) {
    constexpr size_t kNewest = std::size(kMigrations);
    if (VersionOf(db) == kNewest) return;
    Transaction transaction(db);
    // Asked again inside the transaction, because another connection may have migrated the file
    // since the first look.
    const size_t version = VersionOf(db);
    if (version > kNewest) throw DatabaseFault("The services were saved by a newer Wildpact than this one.");
    for (size_t step = version; step < kNewest; ++step) db.RunScript(kMigrations[step]);
    db.RunScript(("PRAGMA user_version = " + std::to_string(kNewest)).c_str());
    transaction.Commit();
}

// The parts get the clock from the settings member, not from given, which has been moved from by
// then. Accounts keeps only references to it and to the database.
BackendServer::BackendServer(Settings given)
    : settings(std::move(given)),
      db(settings.databaseFile),
      accounts(db, settings.utc),
      sections(db, settings.utc),
      statistics(db, settings.utc),
      titleData(db, settings.titleDataFolder, settings.utc),
      chat(db, settings.utc) {
    // Runs after the parts are built, so their constructors cannot count on the newest tables.
    Migrate(db);
}

LoginReply BackendServer::Login(const std::string& titleId, const Credential& credential, bool createAccount) {
    LoginReply reply = accounts.Login(titleId, credential, createAccount);
    // Comes after the player's own login, so one that ends in an exception moves nobody in.
    if (settings.population) Population(*this).MoveIn(titleId);
    return reply;
}

std::vector<NewsItem> BackendServer::GetNews(const Caller& player, int count) {
    std::set<std::string> redeemed;
    // The codes are looked up here because News is given no player, only the set.
    for (auto codes = db.Ask("SELECT code FROM redeemed WHERE account = ?", player.number); codes.Next();)
        redeemed.insert(codes.Text(0));
    return titleData.News(count, redeemed);
}
