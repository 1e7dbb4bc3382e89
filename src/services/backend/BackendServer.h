#pragma once
#include "services/backend/ChatRooms.h"
#include "services/backend/Refusal.h"
#include "services/backend/Sections.h"
#include "services/backend/Statistics.h"
#include "services/backend/TitleData.h"

// The backend behind the service: one database file, shared by every game that is started with it.
// Everything goes through Carry: a call is done whole, or refused and not done at all.
class BackendServer {
public:
    struct Settings {
        std::string databaseFile;
        std::string titleDataFolder;
        std::function<Ticks()> utc = SystemTime;
        bool population = false;  // new worlds begin with some other players
    };
    explicit BackendServer(Settings);

    // Runs one call in one transaction. Answers why it was refused, or nothing. When another game writes in between,
    // the work is undone and begun again.
    template <class Work>
    std::optional<BackendError> Carry(const char* operation, Work work) {
        BackendError error;
        try {
            try {
                Transact(Transaction::Lock::AtFirstWrite, work);
            } catch (const DatabaseBusy&) {
                Transact(Transaction::Lock::AtOnce, work);
            }
            return {};
        } catch (const Refusal& refusal) {
            error = refusal.error;
        } catch (const std::exception& fault) {
            error = {.code = BackendError::kNoAnswer, .httpCode = 500, .message = fault.what()};
        }
        error.path = std::string("/Client/") + operation;
        return error;
    }

    LoginReply Login(const std::string& titleId, const Credential&, bool createAccount);

    // The statistics as players write and see them: which exist, how values add up, when they start anew.
    Statistics::Board FindBoard(const std::string& titleId, const std::string& name);
    // For whoever opens the mailbox: daily boards end, and pay, only when somebody looks. The reader is paid at once,
    // and some others besides, so that no call has to pay a whole world. The others wait until late scores are in.
    void PayEndedBoards(const Caller&);
    // A score may have waited for the network. It then counts for the run in which it was earned: a day's for a month,
    // others until the next run has ended, too.
    void WriteStatistic(const Caller&, const std::string& name, int value, Ticks earned);
    std::map<std::string, int> GetStatistics(const Caller&);
    std::vector<LeaderboardEntry> GetLeaderboard(const Caller&, const std::string& name, int start, int count);
    std::vector<LeaderboardEntry> GetLeaderboardAround(const Caller&, const std::string& name, int count);

    // Nobody is offered a coupon that he has redeemed.
    std::vector<NewsItem> GetNews(const Caller&, int count);

    // What all players of a world reach together; its master account carries it.
    int AddToSharedTotal(const std::string& titleId, const std::string& name, int value);
    int64_t GetMaster(const std::string& titleId);

    // Runs a server function as a call of its own. What it refuses is undone, too, but told in the reply.
    std::optional<BackendError> Execute(const std::string& ticket, const std::string& name,
                                        const std::string& arguments, const std::string& requestId,
                                        FunctionReply& reply);
    // The same for functions and sections that belong together; see BackendService.
    std::optional<BackendError> ExecuteTogether(const std::string& ticket, const std::string& requestId,
                                                const std::vector<FunctionRequest>&, const DataMap& sections,
                                                std::vector<FunctionReply>& replies);

    const Settings settings;
    Database db;
    Accounts accounts;
    Sections sections;
    Statistics statistics;
    TitleData titleData;
    ChatRooms chat;

private:
    template <class Work>
    void Transact(Transaction::Lock lock, Work& work) {
        db.StayOnDisk();
        Transaction transaction(db, lock);
        work();
        if (db.HasLostFile()) throw DatabaseBusy("The services have moved to another file");
        transaction.Commit();
    }
    std::vector<LeaderboardEntry> ReadSharedTotal(const Caller&, const std::string& name);
    // Statistics that start anew count their runs: days, say.
    int64_t RunOf(const std::string& statistic, Ticks time) const;
    bool TakesLateScores(const std::string& statistic, int64_t run) const;
    // The board that was open when a score was earned; none when all on it have been paid.
    std::optional<Statistics::Board> FindBoard(const std::string& titleId, const std::string& name, Ticks earned);
};
