#include "backend/BackendLine.h"

#include "backend/GameHost.h"
#include "backend/Staging.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "records/FunctionResults.h"
#include "records/GlobalStrings.h"
#include "services/Services.h"

constexpr int kTries = 3;

struct BackendLine::Request {
    std::vector<Errand> errands;
    std::string id = ServerCall::NewId();
    std::vector<FunctionRequest> calls;  // theirs, after the wallet's change if none of them carries it
    Change change;
    ZO_PlayerData::Parcel parcel;
    std::vector<OnDone> uploads;
    bool isInDoubt = false;  // an answer was lost

    size_t FirstErrand() const { return calls.size() - errands.size(); }
};

namespace {

struct WalletChange {
    ZO_Wallet LocalWallet;
    FIELDS(LocalWallet)
};

// Something has been carried out that we did not understand, or refused for a reason that we do not know.
void ReadWhatTheServerKnows() {
    BackendLine::Read([](bool) { CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia); });
}

void NoteAsSent(const ZO_PlayerData::Parcel& parcel) {
    const auto progress = parcel.sections.find(GlobalStrings::PLAYER_DATA_GAME_PLAY);
    if (progress != parcel.sections.end())
        ZO_PlayerData::localData.sent.push_back(std::hash<std::string>()(progress->second));
}

void TellAll(const std::vector<BackendLine::OnDone>& waiting, bool success) {
    for (const BackendLine::OnDone& each : waiting)
        if (each) each(success);
}

}  // namespace

void BackendLine::Call(Errand errand) {
    _errands.push_back(std::move(errand));
    Repeat();
}

void BackendLine::Upload(OnDone done) {
    _wantsUpload = true;
    _uploads.push_back(std::move(done));
    SendSoon();
}

void BackendLine::Read(OnDone done) {
    _reads.push_back(std::move(done));
    Repeat();
}

void BackendLine::Repeat() {
    if (_state != State::Unanswered) return SendSoon();
    _state = State::Asking;
    if (_request)
        Try(_request, kTries);
    else
        SendRead();
}

void BackendLine::Clear() {
    _line = {};
    _sending.Stop();
}

bool BackendLine::AwaitsAnswer() {
    return (_state != State::Idle || !_errands.empty()) && Services::Get().network.reachable &&
           ZO_PlayerData::loginTrackerState != LoginTrackerState::Kick;
}

const BackendLine::Change& BackendLine::ChangeUnderWay() {
    static const Change none;
    return _request ? _request->change : none;
}

double BackendLine::FreeToSpend(ItemType item) {
    double price = 0;
    if (_request)
        for (const Errand& errand : _request->errands) price += AmountOf(errand.gain.price, item);
    for (const Errand& errand : _errands) price += AmountOf(errand.gain.price, item);
    return Purse::Owned(item) - price;
}

bool BackendLine::IsUnderWay(const std::string& subject) {
    const auto isIt = [&](const Errand& errand) { return std::ranges::count(errand.about, subject) > 0; };
    return std::ranges::any_of(_errands, isIt) || (_request && std::ranges::any_of(_request->errands, isIt));
}

// What is done together must go together, so the step that is under way is waited for.
void BackendLine::SendSoon() {
    if (!_sending.IsRunning()) _sending = ZO_Coroutine::WaitTimeUnScale(Send, 0);
}

void BackendLine::Send() {
    // What the last pages of somebody who has signed out ask for is not the next one's.
    if (ZO_PlayerData::playerId.empty()) return Clear();
    // The sign-in is still reading: unread sections would replace good ones. Thrmq calls again.
    if (!ZO_PlayerData::IsComplete()) return;
    const LoginTrackerState login = ZO_PlayerData::loginTrackerState;
    if (login == LoginTrackerState::Kick || login == LoginTrackerState::MultiLogin) return;  // the next start sends it
    if (_state != State::Idle || login == LoginTrackerState::Unknown) return;  // whoever changes that calls Repeat
    if (!_reads.empty()) {
        _state = State::Asking;
        return SendRead();
    }
    if (_errands.empty() && !_wantsUpload) return;

    const auto request = std::make_shared<Request>();
    if (login == LoginTrackerState::Valid) {
        std::vector<Gain> gains;
        for (const Errand& errand : _errands)
            if (errand.gain.add) gains.push_back(errand.gain);
        if (!ZO_PlayerData::PackSections(gains, request->parcel))
            return;  // the data is broken and the app about to end
    }
    _wantsUpload = false;
    request->errands = std::exchange(_errands, {});
    request->uploads = std::exchange(_uploads, {});
    AddCalls(*request);
    if (request->calls.empty() && request->parcel.sections.empty()) return;
    if (request->parcel.packet.showBusy) CanvasHub::RaiseGameplayEvent(GameplayEventType::EnterNetworkBusy);
    _state = State::Asking;
    _request = request;
    // Only the device knows of these, and the copy of before would be older than the backend's: the game may end before
    // the answer, as while a battle loads.
    if (_line.foreseen || !Staging::KeptBack().empty()) ZO_PlayerData::SaveLocalData();
    Try(request, request->calls.empty() ? 1 : kTries);
}

void BackendLine::AddCalls(Request& request) {
    ZO_Wallet change = ZO_PlayerData::GetLocalWallet();
    request.change = change.vC;
    for (const auto& [code, amount] : request.parcel.walletChange) change.vC[code] += amount;
    const auto add = [&](const std::string& function, std::string arguments) {
        request.calls.push_back({function, std::move(arguments)});
    };
    if (!change.Empty() && (request.errands.empty() || !request.errands.front().carriesChange)) {
        add("UpdateWT", ToJson(WalletChange{change}));
        change.vC.clear();
    }
    for (const Errand& errand : request.errands) {
        add(errand.function, errand.arguments(change));
        if (errand.carriesChange) change.vC.clear();
    }
}

void BackendLine::Try(const std::shared_ptr<Request>& request, int triesLeft) {
    const auto failed = [request, triesLeft](const BackendError& error) {
        const bool isLost = error.code == BackendError::kNoAnswer;
        if (isLost && !std::exchange(request->isInDoubt, true)) NoteAsSent(request->parcel);
        if (isLost && triesLeft > 1) return Try(request, triesLeft - 1);
        const bool staysInDoubt = isLost || (request->isInDoubt && error.IsAtTheDoor());
        if (staysInDoubt && !request->calls.empty())
            OnUnanswered();
        else
            OnFailed();
        Report(error);
        if (error.code == BackendError::kLoginReplaced) ZO_PlayerData::UpdateLoginTracker(false);  // tells the player
    };
    BackendService& backend = *Services::Get().backend;
    if (request->calls.empty()) {
        const auto written = [] { OnAnswered({}); };
        backend.UpdateUserData(request->parcel.sections, "Public", BackendBridge::ForThisLogin(written),
                               BackendBridge::ForThisLogin(failed));
        return;
    }
    const auto answered = [](const std::vector<FunctionReply>& replies) {
        // Not as a call of its own: what an earlier start owed must not end a sign-in.
        const bool isRefused =
            !BackendBridge::VerifyErrorFreeCloudScriptResult(replies.back(), BackendApiMethods::GenericCloudScript);
        if (isRefused || !replies.back().result)
            OnRefused(replies.size() - 1, isRefused ? CallEnd::Refused : CallEnd::Empty);
        else
            OnAnswered(replies);
    };
    backend.ExecuteTogether(request->id, request->calls, request->parcel.sections,
                            BackendBridge::ForThisLogin(answered), BackendBridge::ForThisLogin(failed));
}

std::shared_ptr<BackendLine::Request> BackendLine::Leave() {
    _state = State::Idle;
    SendSoon();
    return std::exchange(_request, nullptr);
}

void BackendLine::OnAnswered(const std::vector<FunctionReply>& replies) {
    const std::shared_ptr<Request> request = Leave();
    const size_t first = request->FirstErrand();
    ZO_PlayerData::SettleChange(request->change);

    std::optional<ZO_Wallet> wallet;  // the last one is the newest
    ZO_Result_Wallet afterChange;
    if (first > 0 && FromJson(*replies.front().result, afterChange)) wallet = std::move(afterChange.resultWallet);
    std::vector<CallEnd> ends;
    for (size_t i = 0; i < request->errands.size(); ++i) {
        const auto& walletIn = request->errands[i].walletIn;
        std::optional<ZO_Wallet> read = walletIn ? walletIn(*replies[first + i].result) : std::nullopt;
        ends.push_back(walletIn && !read ? CallEnd::Unreadable : CallEnd::Well);
        if (read) wallet = std::move(read);
    }
    if (wallet) ZO_PlayerData::SetWallet(*wallet);
    if (std::ranges::count(ends, CallEnd::Unreadable)) ReadWhatTheServerKnows();

    ZO_PlayerData::SettleChange(request->parcel.walletChange);  // the gains take it once more
    // The device copy that is written now is of the new version, so it must hold what came with it.
    for (const Errand& errand : request->errands)
        if (errand.gain.add) {
            errand.gain.add();
            ZO_PlayerData::KeepOnDevice();
        }
    ZO_PlayerData::OnParcelStored(request->parcel);
    _wantsUpload |= !ZO_PlayerData::GetLocalWallet().Empty();  // what was earned meanwhile
    for (size_t i = 0; i < ends.size(); ++i) request->errands[i].ended(ends[i], *replies[first + i].result);
    TellAll(request->uploads, true);
}

// Nothing of the request has been done. All but the one that was refused go again.
void BackendLine::OnRefused(size_t call, CallEnd end) {
    const std::shared_ptr<Request> request = Leave();
    ZO_PlayerData::ReturnParcel(request->parcel);
    _wantsUpload |= !request->uploads.empty();
    _uploads.insert(_uploads.begin(), request->uploads.begin(), request->uploads.end());

    std::vector<Errand>& errands = request->errands;
    std::optional<Errand> refused;
    if (call >= request->FirstErrand()) {
        const auto at = errands.begin() + std::ptrdiff_t(call - request->FirstErrand());
        const auto next =
            std::find_if_not(at + 1, errands.end(), [](const Errand& each) { return each.isWithPrevious; });
        refused = std::move(*at);
        errands.erase(at, next);
    }
    _errands.insert(_errands.begin(), std::make_move_iterator(errands.begin()), std::make_move_iterator(errands.end()));
    if (!refused || (refused->dropsRefusedChange && end == CallEnd::Refused)) {
        // The money that was spent is gone already. What was earned goes again.
        Change spent = request->change;
        std::erase_if(spent, [](const auto& entry) { return entry.second >= 0; });
        ZO_PlayerData::SettleChange(spent.empty() ? request->change : spent);
        ZO_PlayerData::ResetWorkingCopies();
        if (end == CallEnd::Refused) ReadWhatTheServerKnows();
    }
    _wantsUpload |= !ZO_PlayerData::GetLocalWallet().Empty();
    if (refused) refused->ended(end, {});
}

void BackendLine::OnFailed() {
    const std::shared_ptr<Request> request = Leave();
    _sending.Stop();  // another login check, or another errand, will tell whether it is worth a try
    ZO_PlayerData::ReturnParcel(request->parcel);
    _wantsUpload = true;
    // They stay before what has been asked for meanwhile: a duel counts only once its starting points are there.
    const auto failed = std::ranges::stable_partition(
        request->errands, [](const Errand& errand) { return errand.isOwed || errand.gain.isPaidHere; });
    _errands.insert(_errands.begin(), std::make_move_iterator(request->errands.begin()),
                    std::make_move_iterator(failed.begin()));
    for (const Errand& errand : failed) errand.ended(CallEnd::Failed, {});
    TellAll(request->uploads, false);
}

void BackendLine::OnUnanswered() {
    _state = State::Unanswered;
    const std::shared_ptr<Request> request = _request;
    for (const Errand& errand : request->errands) errand.ended(CallEnd::Unanswered, {});
    TellAll(std::exchange(request->uploads, {}), false);
}

// Whoever is called back only when it is repeated holds the cover; the player is free until then.
void BackendLine::Report(const BackendError& error) {
    if (_state == State::Unanswered || !_errands.empty()) GameHost::uncover();
    BackendBridge::BackendErrorCallback(error);
}

void BackendLine::SendRead() {
    const auto finish = [](bool success) {
        Leave();
        TellAll(std::exchange(_reads, {}), success);
    };
    const auto read = [finish](const DataMap& data) {
        const auto json = data.find(GlobalStrings::PLAYER_DATA_WT);
        ZO_Wallet wallet;
        const bool good = json != data.end() && FromJson(json->second, wallet);
        if (good) ZO_PlayerData::SetWallet(wallet);
        finish(good);
    };
    const auto failed = [finish](const BackendError& error) {
        if (error.code == BackendError::kNoAnswer || error.IsAtTheDoor())
            _state = State::Unanswered;
        else
            finish(false);
        Report(error);
    };
    Services::Get().backend->GetUserData(ZO_PlayerData::playerId, {GlobalStrings::PLAYER_DATA_WT},
                                         BackendBridge::ForThisLogin(read), BackendBridge::ForThisLogin(failed));
}

// Whoever has signed out leaves a battle that goes on for some frames: it is not the next player's.
void BackendLine::Foresee(std::optional<Errand> errand) {
    if (!ZO_PlayerData::playerId.empty()) _line.foreseen = std::move(errand);
}

void BackendLine::ForeseeGain(std::function<void()> add) {
    Foresee(Errand{.gain = {.add = std::move(add), .isPaidHere = true}});
    ZO_PlayerData::KeepOnDevice();
}

// The part of the change that is out belongs to the version that went with it, the rest to the next one.
std::vector<ZO_LocalNote> BackendLine::Notes() {
    std::vector<ZO_LocalNote> notes;
    const auto add = [&](uint64_t ver, const Change& change, const std::vector<Errand>& errands) {
        if (std::ranges::any_of(change, [](const auto& entry) { return entry.second != 0; }))
            notes.push_back({ver, "UpdateWT", ToJson(WalletChange{{.vC = change}})});
        for (const Errand& errand : errands)
            if (errand.isOwed) notes.push_back({ver, errand.function, errand.arguments({})});
    };
    Change rest = ZO_PlayerData::GetLocalWallet().vC;
    if (_request) {
        for (const auto& [code, amount] : _request->change) rest[code] -= amount;
        add(_request->parcel.ver, _request->change, _request->errands);
    }
    const uint64_t next = std::max(ZO_PlayerData::gamePlayData.ver, AwaitedVersion()) + 1;
    add(next, rest, _errands);
    if (_line.foreseen) add(next, {}, {*_line.foreseen});
    return notes;
}

// Their price is in the noted change.
std::vector<Gain> BackendLine::PaidGains() {
    std::vector<Gain> gains;
    const auto add = [&](const std::vector<Errand>& errands) {
        for (const Errand& errand : errands)
            if (errand.gain.isPaidHere) gains.push_back(errand.gain);
    };
    if (_request) add(_request->errands);
    add(_errands);
    if (_line.foreseen) add({*_line.foreseen});
    return gains;
}

uint64_t BackendLine::AwaitedVersion() { return _request ? _request->parcel.ver : 0; }

std::vector<Gain> BackendLine::AwaitedGains() {
    std::vector<Gain> gains;
    if (!_request) return gains;
    for (const Errand& errand : _request->errands)
        if (errand.gain.add && !errand.gain.isPaidHere) gains.push_back(errand.gain);
    return gains;
}

void BackendLine::TakeUpChange(const std::string& arguments) {
    WalletChange noted;
    if (!FromJson(arguments, noted)) return;
    for (const auto& [code, amount] : noted.LocalWallet.vC) ZO_PlayerData::AddWalletMoney(code, amount);
    _wantsUpload = true;  // once the login is confirmed
}
