/*
 * Signs players in and keeps their accounts, credentials and sessions as database rows. A
 * credential is turned into a lasting identity, the identity leads to an account, and a login
 * leaves a session row whose ticket later calls give to Enter for a Caller. Which login may play
 * is settled by comparing trackers: a session with 0 is waiting, one with -1 has ended, and
 * otherwise its number has to equal the account's. StartPlay moves the account's number on, so
 * older sessions drop out without being touched. Refusals leave as exceptions.
 */
#include "services/backend/Accounts.h"

#include <crypt.h>
#include <sys/random.h>

#include <cstring>

#include "records/PlayerName.h"
#include "services/Deployment.h"
#include "services/backend/PlayerNames.h"
#include "services/backend/Refusal.h"

constexpr Ticks kTicketLife = 30 * kTicksPerDay;

// Takes one random byte per digit from the system and keeps its low four bits, so the 16 digits
// are equally likely: byte 0x3C gives 12, the digit C. The 40 digits of a ticket thus hold 160
// random bits.
std::string RandomDigits(int count) {
    std::string digits(count, '0');
    if (getrandom(digits.data(), digits.size(), 0) != ssize_t(digits.size())) throw DatabaseFault("no random numbers");
    for (char& digit : digits) digit = "0123456789ABCDEF"[digit & 15];
    return digits;
}

// Whoever is banned may write to the operators, who know accounts by their ids.
[[noreturn]] static void RefuseBanned(const std::string& playerId) {
    throw Refusal{{.code = BackendError::kAccountBanned,
                   .httpCode = 400,
                   .message = "The account is banned",
                   .details = {{"PlayerId", {playerId}}}}};
}

static std::string LowerCase(std::string text) {
    for (char& c : text)
        if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
    return text;
}

static bool HasControls(std::string_view text) {
    return std::ranges::any_of(text, [](unsigned char c) { return c < 0x20 || c == 0x7F; });
}

static void CheckTitle(const std::string& titleId) {
    for (const char* known : {Deployment::kTitleLive, Deployment::kTitleQa, Deployment::kTitleDev})
        if (titleId == known) return;
    RefuseParameter("TitleId", "There is no such title.");
}

static bool IsUserName(const std::string& name) {
    return name.size() >= 3 && name.size() <= 20 &&
           std::ranges::all_of(name, [](unsigned char c) { return std::isalnum(c); });
}

// Bounded on purpose: one pass, no patterns that back up.
static void CheckEmail(const std::string& email) {
    const size_t at = email.find('@'), dot = email.rfind('.');
    const bool good = email.size() <= 100 && at != email.npos && at > 0 && email.find('@', at + 1) == email.npos &&
                      dot != email.npos && dot > at + 1 && dot + 2 < email.size() && email.find(' ') == email.npos &&
                      !HasControls(email);
    if (!good) RefuseParameter("Email", "This is no e-mail address.");
}

// Takes a while: to be done before the call writes anything, and so holds the database.
static std::string HashPassword(const std::string& password) {
    if (password.size() < 6 || password.size() > 100)
        RefuseParameter("Password", "Passwords have 6 to 100 characters.");
    char salt[CRYPT_GENSALT_OUTPUT_SIZE];
    auto data = std::make_unique<crypt_data>();
    // Without random bytes given, the library takes them from the system, and a cost of 0 means
    // its default. Salt and cost become part of the hash text, so no column is needed for them.
    if (!crypt_gensalt_rn("$y$", 0, nullptr, 0, salt, sizeof salt)) throw DatabaseFault("no salt");
    const char* hash = crypt_r(password.c_str(), salt, data.get());
    if (!hash || hash[0] == '*') throw DatabaseFault("no hash");
    return hash;
}

// Hashes the entered password with the stored hash as the setting, which supplies method, cost and
// salt. The right password then gives the very same text.
void Accounts::CheckPassword(const std::string& password, const std::string& hash) {
    auto data = std::make_unique<crypt_data>();
    const char* again = crypt_r(password.c_str(), hash.c_str(), data.get());
    // Compared to the end, whatever the first difference is.
    const bool isAsLong = again && hash.size() == std::strlen(again);
    // A failed or differently long result counts as a difference at once and skips the loop, which
    // could otherwise read past an end. In the loop, OR keeps whatever bit has once differed.
    unsigned difference = !isAsLong;
    for (size_t i = 0; isAsLong && i < hash.size(); ++i) difference |= unsigned(hash[i] ^ again[i]);
    if (difference) Refuse(BackendError::kWrongPassword, "Invalid username or password");
}

// The lasting name behind a credential. Platforms vouch for theirs with a proof that they gave out before.
std::string Accounts::Identify(const Credential& credential) {
    const std::string& id = credential.id;
    switch (credential.route) {
        case Credential::kUserName:
        case Credential::kEmail:
            if (id.empty())
                RefuseParameter(credential.route == Credential::kEmail ? "Email" : "Username", "It is missing.");
            if (credential.secret.empty()) RefuseParameter("Password", "It is missing.");
            if (credential.route == Credential::kUserName && !IsUserName(id))
                Refuse(BackendError::kInvalidUserName, "Invalid username");
            return LowerCase(id);
        case Credential::kGamesAccount:
        case Credential::kSocial:
        case Credential::kGameCenter: {
            // Game Center sends its proof beside the id it claims, and both must fit. On the other
            // two routes the id field carries the proof, and the identity comes from the table
            // alone.
            const bool gameCenter = credential.route == Credential::kGameCenter;
            const std::string& proof = gameCenter ? credential.secret : id;
            const std::string context =
                gameCenter ? credential.salt + credential.timestamp + credential.publicKeyUrl : "";
            std::string identity;
            {
                // A proof counts for less than ten minutes, and only for the route and context it
                // was issued for. The inner block closes the query before the row is deleted.
                auto found =
                    _db.Ask("SELECT identity FROM proof WHERE secret = ? AND route = ? AND context = ? AND issued > ?",
                            proof, int64_t(credential.route), context, _utc() - 10 * kTicksPerMinute);
                if (found.Next()) identity = found.Text(0);
            }
            if (identity.empty() || (gameCenter && identity != id))
                RefuseParameter("Proof", "The platform did not confirm this.");
            _db.Run("DELETE FROM proof WHERE secret = ?", proof);
            return identity;
        }
        default:
            if (id.empty() || id.size() > 100 || HasControls(id))
                RefuseParameter("Id", "Ids have 1 to 100 characters.");
            return id;
    }
}

// One games identity may lead to accounts in several titles, and GROUP BY makes one profile of
// them. In SQLite a plain column beside MAX comes from the row with the maximum, so the name is
// that of the account that signed in last.
std::vector<Accounts::GamesProfile> Accounts::GamesProfiles() {
    std::vector<GamesProfile> profiles;
    auto found = _db.Ask(
        "SELECT c.identity, a.name, MAX(a.last_login) AS played FROM credential c "
        "JOIN account a ON a.number = c.account "
        "WHERE c.route = ? AND a.name IS NOT NULL GROUP BY c.identity ORDER BY played DESC",
        int64_t(Credential::kGamesAccount));
    while (found.Next()) profiles.push_back({found.Text(0), found.Text(1)});
    return profiles;
}

bool Accounts::KnowsGamesAccount(const std::string& identity) {
    return _db
        .Ask("SELECT 1 FROM credential WHERE route = ? AND identity = ?", int64_t(Credential::kGamesAccount), identity)
        .Next();
}

// Stores a random secret beside the identity it stands for, which Identify later exchanges.
// Outlived rows are cleared at each issue, so unused proofs don't pile up.
std::string Accounts::IssueProof(Credential::Route route, const std::string& identity, const std::string& context) {
    _db.Run("DELETE FROM proof WHERE issued < ?", _utc() - 10 * kTicksPerMinute);
    const std::string secret = RandomDigits(40);
    _db.Run("INSERT INTO proof (secret, route, identity, context, issued) VALUES (?, ?, ?, ?, ?)", secret,
            int64_t(route), identity, context, _utc());
    return secret;
}

void Accounts::CheckMaintenance(const std::string& titleId, bool isOperator) {
    if (!isOperator && _db.Ask("SELECT 1 FROM maintenance WHERE title = ?", titleId).Next())
        Refuse(BackendError::kMaintenance, "The service is under maintenance");
}

// Leaves the other columns to the schema's defaults: not ready, tracker 0, no name, no last login.
// No credential is written, so nobody can sign in until the caller adds one.
int64_t Accounts::Create(const std::string& titleId, const std::string& playerId) {
    _db.Run("INSERT INTO account (id, title, created) VALUES (?, ?, ?)", playerId, titleId, _utc());
    return _db.LastId();
}

// Makes an account only if none is found, createAccount is set and the route has no password. The
// refusals of this method come before its own first write, so a refused login leaves no account or
// session behind.
LoginReply Accounts::Login(const std::string& titleId, const Credential& credential, bool createAccount) {
    CheckTitle(titleId);
    const std::string identity = Identify(credential);
    const bool hasPassword = credential.route == Credential::kUserName || credential.route == Credential::kEmail;

    LoginReply reply;
    int64_t account = 0;
    bool isOperator = false;
    {
        auto found = _db.Ask(
            "SELECT a.number, a.id, a.last_login, a.ready, a.banned, a.operator, c.secret FROM credential c "
            "JOIN account a ON a.number = c.account WHERE c.title = ? AND c.route = ? AND c.identity = ?",
            titleId, int64_t(credential.route), identity);
        if (found.Next()) {
            account = found.Int(0);
            reply.playerId = found.Text(1);
            // Until its first sections are written, an account counts as new, however often it has signed in.
            if (!found.IsNull(2) && found.Int(3)) reply.lastLoginTime = found.Int(2);
            // The password comes before the ban, because that refusal tells the account's id and
            // so reaches only someone who knows the password.
            if (hasPassword) CheckPassword(credential.secret, found.Text(6));
            if (found.Int(4)) RefuseBanned(reply.playerId);
            isOperator = found.Int(5);
        }
    }
    // Has to follow the lookup, which tells whether this is an operator. An unknown credential
    // counts as none, so a title under maintenance gets no new accounts here.
    CheckMaintenance(titleId, isOperator);
    if (!account) {
        if (!createAccount || hasPassword) Refuse(BackendError::kAccountNotFound, "User not found");
        reply.playerId = RandomDigits(16);
        reply.newlyCreated = true;
        account = Create(titleId, reply.playerId);
        _db.Run("INSERT INTO credential (title, route, identity, account) VALUES (?, ?, ?, ?)", titleId,
                int64_t(credential.route), identity, account);
    }

    const Ticks now = _utc();
    reply.ticket = RandomDigits(40);
    _db.Run("UPDATE account SET last_login = ? WHERE number = ?", now, account);
    _db.Run("DELETE FROM session WHERE account = ? AND started < ?", account, now - kTicketLife);
    // Has to run before the INSERT: the new session also begins with tracker 0 and would be ended
    // with the others. A login already playing has a higher tracker and stays current until
    // StartPlay runs for the new one.
    EndWaitingLogins(account);
    _db.Run("INSERT INTO session (ticket, account, started) VALUES (?, ?, ?)", reply.ticket, account, now);
    return reply;
}

// A login that has not begun to play has the tracker 0, and counts as current until anything else happens.
void Accounts::EndWaitingLogins(int64_t account) {
    // An account's tracker is 0, 1 or a count from 2 up, so -1 matches none and Enter reports the
    // session as not current.
    _db.Run("UPDATE session SET tracker = -1 WHERE account = ? AND tracker = 0", account);
}

void Accounts::Logout(const std::string& ticket) { _db.Run("DELETE FROM session WHERE ticket = ?", ticket); }

void Accounts::KeepAlive(const Caller& player) {
    // Writes only when the start lies over an hour back, so frequent calls don't each cost a
    // write.
    _db.Run("UPDATE session SET started = ? WHERE ticket = ? AND started < ?", _utc(), player.ticket,
            _utc() - kTicksPerHour);
}

// Whoever plays stays signed in: the machine may have slept for weeks, or its clock was months behind until now.
Caller Accounts::Enter(const std::string& ticket) {
    auto found = _db.Ask(
        "SELECT a.number, a.id, a.title, a.operator, a.ready, a.banned, a.tracker, s.tracker FROM session s "
        "JOIN account a ON a.number = s.account WHERE s.ticket = ? AND (s.started >= ? OR s.tracker = a.tracker)",
        ticket, _utc() - kTicketLife);
    if (ticket.empty() || !found.Next()) Refuse(BackendError::kNotSignedIn, "Not signed in");
    if (found.Int(5)) RefuseBanned(found.Text(1));
    // With the account's tracker at 5, sessions with 5 or 0 are current, those with 4 or -1 are
    // not. A replaced login still gets a Caller while its ticket lasts; methods such as Link then
    // turn it away through RequireCurrentLogin.
    const int64_t current = found.Int(6), own = found.Int(7);
    Caller player{.number = found.Int(0),
                  .id = found.Text(1),
                  .titleId = found.Text(2),
                  .ticket = ticket,
                  .isOperator = found.Int(3) != 0,
                  .isReady = found.Int(4) != 0,
                  .isCurrentLogin = own == 0 || own == current};
    CheckMaintenance(player.titleId, player.isOperator);
    return player;
}

void Accounts::RequireCurrentLogin(const Caller& player) {
    if (!player.isCurrentLogin) Refuse(BackendError::kLoginReplaced, "Another login has taken over");
}

// The right sides of an UPDATE see the row as it was: with logins 0 the first play gets tracker 2,
// the next one 3. Kick lowers the tracker but leaves logins alone, so the count goes on and an old
// session's number does not return.
int Accounts::StartPlay(const Caller& player) {
    // Counts up from 2: a tracker of 1 would tell the player that the operator has ended the login.
    _db.Run("UPDATE account SET logins = logins + 1, tracker = logins + 2 WHERE number = ?", player.number);
    // Sessions of earlier plays keep their lower numbers and stop matching by themselves; only
    // those still waiting at 0 need EndWaitingLogins.
    _db.Run("UPDATE session SET tracker = (SELECT tracker FROM account WHERE number = ?) WHERE ticket = ?",
            player.number, player.ticket);
    EndWaitingLogins(player.number);
    auto tracker = _db.Ask("SELECT tracker FROM account WHERE number = ?", player.number);
    tracker.Next();
    return int(tracker.Int(0));
}

// GetCombinedInfo splits the joined text at its blanks, so a tag must not contain one. Once ready
// is set, Login also begins to report the last login time.
void Accounts::SetReady(const Caller& player, const std::vector<std::string>& tags, int hourOffset) {
    std::string joined;
    for (const std::string& tag : tags) joined += (joined.empty() ? "" : " ") + tag;
    _db.Run("UPDATE account SET ready = 1, tags = ?, hour_offset = ? WHERE number = ?", joined, int64_t(hourOffset),
            player.number);
}

int Accounts::GetHourOffset(const Caller& player) {
    auto found = _db.Ask("SELECT hour_offset FROM account WHERE number = ?", player.number);
    return found.Next() ? int(found.Int(0)) : 0;
}

std::optional<int64_t> Accounts::FindNumber(const std::string& playerId) {
    auto found = _db.Ask("SELECT number FROM account WHERE id = ?", playerId);
    return found.Next() ? std::optional(found.Int(0)) : std::nullopt;
}

int64_t Accounts::GetNumber(const std::string& titleId, const std::string& playerId) {
    auto found = _db.Ask("SELECT number FROM account WHERE id = ? AND title = ?", playerId, titleId);
    if (!found.Next()) Refuse(BackendError::kAccountNotFound, "User not found");
    return found.Int(0);
}

void Accounts::Link(const Caller& player, const Credential& credential, bool force) {
    RequireCurrentLogin(player);
    // The INSERT below stores no secret, and Login could not check a password without one.
    if (credential.route == Credential::kUserName || credential.route == Credential::kEmail)
        RefuseParameter("Route", "User names are added with their password.");
    const std::string identity = Identify(credential);
    int64_t owner = 0;
    {
        auto found = _db.Ask("SELECT account FROM credential WHERE title = ? AND route = ? AND identity = ?",
                             player.titleId, int64_t(credential.route), identity);
        if (found.Next()) owner = found.Int(0);
    }
    if (owner == player.number) return;
    if (owner && !force) Refuse(BackendError::kAlreadyLinked, "This is linked to another account already");
    // The key is title, route and identity, so with force REPLACE takes the row from its former
    // account, which can no longer sign in that way.
    _db.Run("INSERT OR REPLACE INTO credential (title, route, identity, account) VALUES (?, ?, ?, ?)", player.titleId,
            int64_t(credential.route), identity, player.number);
}

// An empty id removes all the player's links of that route. Otherwise id is compared with the
// stored identity, not with a proof.
void Accounts::Unlink(const Caller& player, Credential::Route route, const std::string& id) {
    RequireCurrentLogin(player);
    const int removed =
        id.empty() ? _db.Run("DELETE FROM credential WHERE account = ? AND route = ?", player.number, int64_t(route))
                   : _db.Run("DELETE FROM credential WHERE account = ? AND route = ? AND identity = ?", player.number,
                             int64_t(route), id);
    if (!removed) Refuse(BackendError::kNotFound, "Nothing is linked that way");
}

void Accounts::AddPassword(int64_t account, const std::string& titleId, const std::string& userName,
                           const std::string& email, const std::string& hash) {
    if (!IsUserName(userName)) RefuseParameter("Username", "User names have 3 to 20 letters and digits.");
    CheckEmail(email);
    // Both rows get the same hash, so either name works with the password. IGNORE turns a clash
    // with the key into zero changed rows, and so a taken name into a refusal instead of a
    // database error.
    const auto add = [&](Credential::Route route, const std::string& identity, const char* parameter) {
        if (!_db.Run(
                "INSERT OR IGNORE INTO credential (title, route, identity, account, secret) VALUES (?, ?, ?, ?, ?)",
                titleId, int64_t(route), identity, account, hash))
            RefuseParameter(parameter, "It is taken.");
    };
    add(Credential::kUserName, LowerCase(userName), "Username");
    add(Credential::kEmail, LowerCase(email), "Email");
}

void Accounts::Register(const std::string& titleId, const std::string& userName, const std::string& email,
                        const std::string& password) {
    CheckTitle(titleId);
    CheckMaintenance(titleId, false);
    const std::string hash = HashPassword(password);
    AddPassword(Create(titleId, RandomDigits(16)), titleId, userName, email, hash);
}

void Accounts::AddUserNamePassword(const Caller& player, const std::string& userName, const std::string& password,
                                   const std::string& email) {
    RequireCurrentLogin(player);
    if (_db.Ask("SELECT 1 FROM credential WHERE account = ? AND route = ?", player.number,
                int64_t(Credential::kUserName))
            .Next())
        Refuse(BackendError::kAlreadyLinked, "The account has a user name already");
    AddPassword(player.number, player.titleId, userName, email, HashPassword(password));
}

// There is no post office here: a known address is all that can be asked for.
void Accounts::CheckRecoveryEmail(const std::string& titleId, const std::string& email) {
    CheckEmail(email);
    if (!_db.Ask("SELECT 1 FROM credential WHERE title = ? AND route = ? AND identity = ?", titleId,
                 int64_t(Credential::kEmail), LowerCase(email))
             .Next())
        Refuse(BackendError::kAccountNotFound, "User not found");
}

std::string Accounts::SetDisplayName(const Caller& player, const std::string& wanted) {
    RequireCurrentLogin(player);
    CheckPlayerName(wanted);
    // The composed form is compared, stored and returned. Ids from RandomDigits have capital
    // letters, hence UPPER in the next query.
    const std::string name = PlayerName::Composed(wanted);
    // A player without a name is shown by the id.
    if (_db.Ask("SELECT 1 FROM account WHERE id = UPPER(?)", name).Next())
        RefuseParameter("DisplayName", "This is an id.");
    // The name column ignores the case of ASCII letters, so "Anna" is taken once the title has an
    // "anna". Leaving out the player's own row lets them change just the case. The unique index on
    // names would stop a duplicate too, but not with this refusal.
    if (_db.Ask("SELECT 1 FROM account WHERE title = ? AND name = ? AND number <> ?", player.titleId, name,
                player.number)
            .Next())
        Refuse(BackendError::kNameTaken, "The display name is taken");
    _db.Run("UPDATE account SET name = ? WHERE number = ?", name, player.number);
    return name;
}

void Accounts::SetAvatarUrl(const Caller& player, const std::string& text) {
    RequireCurrentLogin(player);
    if (text.size() < 3 || text.size() > 30 || HasControls(text))
        RefuseParameter("ImageUrl", "It has 3 to 30 characters.");
    _db.Run("UPDATE account SET avatar = ? WHERE number = ?", text, player.number);
}

void Accounts::SetLanguage(const Caller& player, const std::string& entityId, const std::string& language,
                           int expectedVersion) {
    RequireCurrentLogin(player);
    if (entityId != player.id) Refuse(BackendError::kNotAllowed, "This is somebody else's profile");
    const bool good = language.size() >= 2 && language.size() <= 10 &&
                      std::ranges::all_of(language, [](unsigned char c) { return std::isalpha(c) || c == '-'; });
    if (!good) RefuseParameter("Language", "This is no language code.");
    // An expected version of 0 fits any profile. At version 3, expecting 3 writes and makes it 4,
    // while expecting 2 changes no row and is refused.
    if (!_db.Run("UPDATE account SET language = ?, profile_version = profile_version + 1 "
                 "WHERE number = ? AND ? IN (0, profile_version)",
                 language, player.number, int64_t(expectedVersion)))
        Refuse(BackendError::kInvalidParameter, "The profile has changed since");
}

// Relies on the query naming id and name as its first two columns, as both callers do.
static AccountInfo ReadInfo(const Database::Rows& row) {
    return {.playerId = row.Text(0),
            .displayName = row.Text(1),
            .entityId = row.Text(0),
            .entityType = "title_player_account"};
}

AccountInfo Accounts::FindByDisplayName(const std::string& titleId, const std::string& name) {
    auto found = _db.Ask("SELECT id, name FROM account WHERE title = ? AND name = ?", titleId, name);
    if (!found.Next()) Refuse(BackendError::kAccountNotFound, "User not found");
    return ReadInfo(found);
}

CombinedInfo Accounts::GetCombinedInfo(const Caller& player) {
    auto found = _db.Ask("SELECT id, name, avatar, tags FROM account WHERE number = ?", player.number);
    found.Next();
    CombinedInfo info{.account = ReadInfo(found), .avatarUrl = found.Text(2)};
    const auto linked = [&](Credential::Route route) {
        auto row =
            _db.Ask("SELECT identity FROM credential WHERE account = ? AND route = ?", player.number, int64_t(route));
        return row.Next() ? row.Text(0) : std::string();
    };
    info.account.customId = linked(Credential::kCustomId);
    info.account.googleId = linked(Credential::kGamesAccount);
    const std::string tags = found.Text(3);
    // For "a bc" the first blank is at 1, which gives "a"; from 2 on none is found, so the end is
    // the length 4, which gives "bc", and 5 ends the loop. An empty text gives no tags.
    for (size_t at = 0; at < tags.size();) {
        const size_t end = std::min(tags.find(' ', at), tags.size());
        info.tags.push_back("title." + player.titleId + "." + tags.substr(at, end - at));
        at = end + 1;
    }
    return info;
}

// Setting the account's tracker to 1 makes the playing session's number, 2 or more, stop matching.
// Waiting sessions would still count as current with their 0, so they get -1. Accounts that have
// not played keep tracker 0, and tickets stay valid for Enter.
void Accounts::Kick(const std::string& playerId) {
    _db.Run("UPDATE account SET tracker = 1 WHERE ? IN ('', id) AND tracker > 1", playerId);
    _db.Run(
        "UPDATE session SET tracker = -1 WHERE tracker IN (0, 1) "
        "AND account IN (SELECT number FROM account WHERE ? IN ('', id))",
        playerId);
}
// Sessions are left alone, since Enter and Login read the flag themselves. After the ban is
// lifted, a ticket that has not expired works again.
void Accounts::Ban(const std::string& playerId, bool banned) {
    _db.Run("UPDATE account SET banned = ? WHERE id = ?", int64_t(banned), playerId);
}
void Accounts::SetOperator(const std::string& playerId, bool isOperator) {
    _db.Run("UPDATE account SET operator = ? WHERE id = ?", int64_t(isOperator), playerId);
}
// Either direction may be repeated without harm. Enter asks this table too, so players already
// signed in are refused as well, operators excepted.
void Accounts::SetMaintenance(const std::string& titleId, bool on) {
    if (on)
        _db.Run("INSERT OR IGNORE INTO maintenance (title) VALUES (?)", titleId);
    else
        _db.Run("DELETE FROM maintenance WHERE title = ?", titleId);
}
