// The operator's desk: acts on the services of running games, as those who run a hosted service would.
#include <charconv>
#include <cstdio>
#include <filesystem>

#include "engine/platform/DataFolder.h"
#include "records/saved/ZO_MainStoryPlayData.h"
#include "records/tables/GameData.h"
#include "services/Deployment.h"
#include "services/backend/functions/Mailing.h"
#include "services/local/DatabaseKeeper.h"

static const char* const kHelp = R"(Usage: tools/operator [--services DIR] COMMAND
  say CHANNEL TEXT            an administrator's message, such as "Welcome!"; in every channel for CHANNEL "all".
                              Games obey @KICKALL#ANDROID#5, @MEGAPHONE#ANDROID and @GAMECONTENT#ANDROID.
  kick [PLAYER]               ends the login of a player, or of everybody
  ban PLAYER | unban PLAYER
  mail PLAYER TYPE [AMOUNT]   a mail of the table mailInfoList, by its number
  trust PLAYER yes|no         makes somebody an operator in the game, with its console
  maintenance on|off          closes the service, but for operators
PLAYER is an id or a display name.
)";

// Thrown by Obey for a missing word, a wrong choice or an unknown command; main answers it with
// the help.
struct Misuse {};

// Accepts an id or a display name, as the one bound value is compared with both columns. There is
// no login here, so the Caller is put together by hand from the account's row. If nobody matches,
// Refuse ends the command with a message that main prints.
static Caller FindPlayer(BackendServer& server, const std::string& who) {
    auto found = server.db.Ask("SELECT number, id FROM account WHERE title = ? AND ? IN (id, name)",
                               Deployment::kTitleLive, who);
    if (!found.Next()) Refuse(BackendError::kAccountNotFound, "There is no player " + who);
    return {.number = found.Int(0), .id = found.Text(1), .titleId = Deployment::kTitleLive, .isReady = true};
}

// For "all", the channels are those found in the chat table, each once. Their names are gathered
// in full before the first message is posted, so the query is finished by then.
static void Say(BackendServer& server, const std::string& channel, const std::string& text) {
    std::vector<std::string> channels;
    if (channel != "all")
        channels.push_back(channel);
    else
        for (auto found = server.db.Ask("SELECT DISTINCT channel FROM chat"); found.Next();)
            channels.push_back(found.Text(0));
    for (const std::string& each : channels)
        server.chat.Post({.type = ChatMessage::kAdministrator, .channelId = each, .text = text});
}

// An amount that is too large for a mail would come out as a negative one, and the player would pay it.
static int ReadNumber(const std::string& text) {
    int number = 0;
    const char* end = text.data() + text.size();
    const auto [rest, error] = std::from_chars(text.data(), end, number);
    // The whole text must be the number: "12x" leaves a rest, "2147483648" is out of range, "0"
    // and "-5" are below 1, and an empty text has no digits.
    if (error != std::errc() || rest != end || number < 1)
        Refuse(BackendError::kInvalidParameter, text + " is no whole number from 1 to 2147483647");
    return number;
}

// An amount of 0 means that none was given. ReadNumber refuses a typed 0, so the two cannot be
// confused.
static void Mail(BackendServer& server, const Caller& player, int type, int amount) {
    // The other commands do without the tables, so they are read only here.
    UseTables(ReadBuiltTables());
    const std::string noArguments;
    FunctionCall call(server, player, noArguments);
    auto mailBox = call.Load<ZO_MailBox>("MailBox");
    AddMail(call, mailBox, type, amount);
    CloseMailBox(call, mailBox);
}

// The right is kept in two places, the account and the player's own saved progress, and both are
// set here. The progress is read first and written back whole, so its other fields keep their
// values.
static void Trust(BackendServer& server, const Caller& player, bool yes) {
    server.accounts.SetOperator(player.id, yes);
    auto progress = server.sections.Read<ZO_MainStoryPlayData>(player.number, "GamePlayData");
    progress.ghost = yes;
    server.sections.Write(player.number, "GamePlayData", progress, true);
}

// Picks the command by its first word and ignores words beyond those it needs. Missing or wrong
// words throw Misuse while the arguments are still being worked out, so nothing has been changed
// by then.
static void Obey(BackendServer& server, const std::vector<std::string>& words) {
    // Turns a missing word into Misuse instead of reading past the end.
    const auto word = [&](size_t i) { return i < words.size() ? words[i] : throw Misuse(); };
    // True for the first choice and false for the second. Anything else, such as "trust PLAYER
    // maybe", is Misuse.
    const auto choice = [&](size_t i, const char* yes, const char* no) {
        if (word(i) != yes && word(i) != no) throw Misuse();
        return word(i) == yes;
    };
    const std::string command = word(0);
    if (command == "say")
        Say(server, word(1), word(2));
    else if (command == "kick")
        server.accounts.Kick(words.size() > 1 ? FindPlayer(server, word(1)).id : "");
    else if (command == "ban" || command == "unban")
        server.accounts.Ban(FindPlayer(server, word(1)).id, command == "ban");
    else if (command == "mail")
        Mail(server, FindPlayer(server, word(1)), ReadNumber(word(2)), words.size() > 3 ? ReadNumber(word(3)) : 0);
    else if (command == "trust")
        Trust(server, FindPlayer(server, word(1)), choice(2, "yes", "no"));
    else if (command == "maintenance")
        server.accounts.SetMaintenance(Deployment::kTitleLive, choice(1, "on", "off"));
    else
        throw Misuse();
}

// Gives 0 when the command was carried out, 1 when it was refused or failed, and 2 when it was
// misused. The try spans the whole body, so an exception while the server is being opened also
// ends in a message.
int main(int count, char** given) try {
    std::vector<std::string> words(given + 1, given + count);
    std::string folder = SaveFolder();
    // Counts only in front of the command. Once both words are taken out, the command is first
    // again, as Obey expects. A lone --services stays in place and ends in the help as an unknown
    // command.
    if (words.size() > 1 && words[0] == "--services") {
        folder = NamedFolder(words[1]);
        words.erase(words.begin(), words.begin() + 2);
    }
    // Comes before the server is made, because BackendServer would start a new database in a
    // folder without one.
    if (!std::filesystem::exists(folder + "/services.db")) {
        std::fprintf(stderr, "No game has opened its services in %s yet.\n", folder.c_str());
        return 1;
    }
    DatabaseKeeper::LetIn(folder);
    BackendServer server({.databaseFile = folder + "/services.db", .titleDataFolder = DataFolder() + "/titledata"});
    bool isMisused = false;
    // Carry hands back a refusal, or nothing when all went well. Misuse is caught inside the work
    // and kept in a flag, so Carry does not meet it, and the help is printed afterwards.
    const auto refused = server.Carry("Operator", [&] {
        try {
            Obey(server, words);
        } catch (const Misuse&) {
            isMisused = true;
        }
    });
    if (isMisused) {
        std::fputs(kHelp, stderr);
        return 2;
    }
    if (refused) {
        std::fprintf(stderr, "%s\n", refused->message.c_str());
        return 1;
    }
    return 0;
} catch (const std::exception& fault) {
    std::fprintf(stderr, "%s\n", fault.what());
    return 1;
}
