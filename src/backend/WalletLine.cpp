/*
 * Lets one wallet call or wallet read out at a time. Call and Read queue a closure through Join;
 * AskNext starts the front one while the state is Idle, and Leave, once an answer is in, starts
 * the next. Silence ends in RepeatLater, which parks the same call until Repeat runs it. State,
 * queue, parked call and change are static, so all errands share them.
 */
#include "backend/WalletLine.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "records/GlobalStrings.h"
#include "services/Services.h"

// An unanswered call goes out before the newcomer: Repeat sets Asking, and AskNext then leaves the
// queue alone.
void WalletLine::Join(std::function<void()> ask) {
    _waiting.push_back(std::move(ask));
    Repeat();
    AskNext();
}

void WalletLine::AskNext() {
    if (_state != State::Idle || _waiting.empty()) return;
    _state = State::Asking;
    const std::function<void()> ask = std::move(_waiting.front());
    _waiting.pop_front();
    ask();
}

void WalletLine::Leave() {
    _change.clear();
    _state = State::Idle;
    AskNext();
}

void WalletLine::Repeat() {
    if (_state != State::Unanswered) return;
    _state = State::Asking;
    // Emptied before it runs, so that a repeat which falls silent at once can park itself again.
    std::exchange(_repeat, nullptr)();
}

void WalletLine::Clear() {
    _state = State::Idle;
    _waiting.clear();
    _repeat = nullptr;
    _change.clear();
}

bool WalletLine::AwaitsAnswer() { return _state != State::Idle && Services::Get().network.reachable; }

void WalletLine::Call(Errand errand) {
    Join([errand = std::move(errand)] {
        // Taken when the turn comes, together with the arguments, so that what an earlier errand
        // has settled is not sent again.
        _change = ZO_PlayerData::GetLocalWallet().vC;
        Send(errand, {errand.function, errand.arguments()});
    });
}

void WalletLine::Send(const Errand& errand, const ServerCall& call) {
    call.Send([errand, call](CallEnd end, const std::string& result) {
        if (end != CallEnd::Unanswered) return Settle(errand, end, result);
        RepeatLater([errand, call] { Send(errand, call); });
        errand.ended(end, result);
    });
}

void WalletLine::Settle(const Errand& errand, CallEnd end, const std::string& result) {
    const std::optional<ZO_Wallet> wallet = end == CallEnd::Well ? errand.walletIn(result) : std::nullopt;
    // Judged before the end may turn into Unreadable: a change that has arrived is settled even
    // when the wallet in the answer can't be read.
    const bool hasArrived = errand.carriesChange && end == CallEnd::Well;
    const bool isDropped = errand.dropsChangeAt == end;
    if (end == CallEnd::Well && !wallet) end = CallEnd::Unreadable;

    if (hasArrived || isDropped) ZO_PlayerData::SettleChange(_change);
    if (wallet) ZO_PlayerData::SetWallet(*wallet);
    if (isDropped) ZO_PlayerData::ResetWorkingCopies();
    // The server knows something that we don't.
    if (end == CallEnd::Unreadable || (isDropped && end == CallEnd::Refused))
        Read([](bool) { CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia); });
    // Clears _change, so it has to follow SettleChange. It precedes ended, so that a call made
    // there finds the line free or already asking.
    Leave();
    errand.ended(end, result);
}

void WalletLine::Read(std::function<void(bool success)> done) {
    Join([done = std::move(done)] { SendRead(done); });
}

void WalletLine::SendRead(const std::function<void(bool success)>& done) {
    const auto finish = [done](bool success) {
        Leave();
        if (done) done(success);
    };
    const auto read = [finish](const DataMap& data) {
        const auto json = data.find(GlobalStrings::PLAYER_DATA_WT);
        ZO_Wallet wallet;
        const bool good = json != data.end() && FromJson(json->second, wallet);
        if (good) ZO_PlayerData::SetWallet(wallet);
        finish(good);
    };
    const auto failed = [finish, done](const BackendError& error) {
        // Silence keeps the turn and tells done nothing yet.
        if (error.code == BackendError::kNoAnswer)
            RepeatLater([done] { SendRead(done); });
        else
            finish(false);
        BackendBridge::BackendErrorCallback(error);
    };
    Services::Get().backend->GetUserData(ZO_PlayerData::playerId, {GlobalStrings::PLAYER_DATA_WT},
                                         BackendBridge::ForThisLogin(read), BackendBridge::ForThisLogin(failed));
}

void WalletLine::RepeatLater(std::function<void()> repeat) {
    _state = State::Unanswered;
    _repeat = std::move(repeat);
}
