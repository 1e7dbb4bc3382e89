#include "backend/AuthController.h"
#include "backend/BackendLine.h"
#include "backend/ExtractJson.h"
#include "backend/SavedSections.h"
#include "backend/ZO_CloudScript.h"
#include "engine/data/SaveData.h"
#include "gamedata/AppVersion.h"
#include "records/ZO_Constants.h"
#include "services/Services.h"

namespace {

constexpr const char* kKey = "TAG_LOCAL_DATA";

// Of the copy of a player, while somebody else plays on this device.
std::string KeyWhileAway(std::string owner) {
    std::erase_if(owner, [](unsigned char c) { return !std::isalnum(c); });
    return std::string(kKey) + "-" + owner;
}

template <class Record>
bool IsAsNew(const Record& copy, const Record& own, int leastVersion) {
    if constexpr (requires { copy.ver; })
        return copy.ver >= decltype(copy.ver)(leastVersion) && copy.ver >= own.ver;
    else
        return false;
}

template <class Record>
void TakeCopy(const Record& copy, Record& own) {
    if constexpr (requires { own.DeepCopy(copy); })
        own.DeepCopy(copy);
    else
        own = copy;
}

// A research may end sooner than when its levels were bought. Those past its end give their points back.
bool EndResearches(ZO_LaboratoryData& laboratory) {
    bool hasChanged = false;
    for (ZO_MonsterLabData& research : laboratory.monsterLabDataList) {
        const data_monsterLapInfo* row = data_monsterLapInfo::Find(research.id);
        if (!row || research.level <= row->maxLevel) continue;
        research.level = row->maxLevel;
        hasChanged = true;
    }
    return hasChanged;
}

}  // namespace

// An unreadable copy is set aside, and the player goes on with what the backend has.
void ZO_PlayerData::LoadLocalData() {
    localData = {};
    SaveData::Load(kKey, localData);
}

void ZO_PlayerData::SaveLocalData() {
    if (_state.isMerged && !_state.isStopped && localData.owner == LocalDataOwner()) CopyToDevice();
    SaveData::Save(kKey, localData);
}

void ZO_PlayerData::TakeOverLocalData() {
    const std::string owner = LocalDataOwner();
    const bool isOthers = localData.owner != owner;
    if (isOthers && localData.local_gamePlaydata.ver != 0) SaveData::Save(KeyWhileAway(localData.owner), localData);
    // An outdated one does no harm: its version tells.
    if (isOthers) SaveData::Load(KeyWhileAway(owner), localData);
    if (isNewlyCreated)
        localData.MakeDefaultDeck(owner, kAppVersion);
    else
        localData.CheckValidData(owner, kAppVersion);
    if (isOthers) SaveLocalData();
}

std::string ZO_PlayerData::LocalDataOwner() { return Services::Get().backend->titleId + playerId; }

void ZO_PlayerData::AddMissionData(int missionType, int count) {
    // Hours of kills make one entry. Those on their way to the backend are of an older version, and stay as they are.
    auto& journal = localData.local_missionData.localMissions;
    constexpr size_t kKinds = 64;  // room for all: a frame of the fight takes no memory
    journal.reserve(kKinds);
    for (ZO_LocalMission& mission : journal)
        if (mission.missionType == missionType && mission.ver == missionData.ver) {
            mission.count += count;
            return;
        }
    journal.push_back({missionType, count, missionData.ver});
}

void ZO_PlayerData::ForgetMissions(size_t count) {
    auto& journal = localData.local_missionData.localMissions;
    journal.erase(journal.begin(), journal.begin() + std::min(count, journal.size()));
    SaveLocalData();
}

static bool IsSent(const ZO_MainStoryPlayData& progress) {
    return std::ranges::count(ZO_PlayerData::localData.sent, std::hash<std::string>()(ToJson(progress))) > 0;
}

// Whoever signs in at another device leaves the progress as it was, but for the mark.
static bool HasComeFromHere(ZO_MainStoryPlayData progress) {
    progress.device = AuthController::GetDeviceMark();
    return IsSent(progress);
}

// A system that was set up anew has another mark, and some have one at each start.
bool ZO_PlayerData::HasCopyOfLastDevice() {
    return gamePlayData.device == localData.local_gamePlaydata.device &&
           (gamePlayData.ver <= localData.arrived || IsSent(gamePlayData));
}

// What another device has handed in is newer than the copy, whatever its version. One that has only signed in, or
// failed to, takes nothing.
void ZO_PlayerData::DropOutdatedCopy() {
    const std::string& device = gamePlayData.device;
    if (device.empty() || AuthController::IsThisDevice(device) || gamePlayData.ver <= localData.arrived) return;
    if (HasComeFromHere(gamePlayData)) return;
    std::vector<ZO_LocalNote> notes = std::move(localData.notes);
    localData.ResetLocalData();
    localData.notes = std::move(notes);  // of a battle against the world boss, the score still counts
    SaveLocalData();
}

// Every request to the backend holds the progress. So one whose progress is newer than the device copy's has all of
// that copy, and anything from other devices; else the copy is at least as new in everything.
void ZO_PlayerData::Thrmq() {
    _state.localWallet = {};
    ResetLocalWallet();
    const uint64_t arrived = gamePlayData.ver;
    DropOutdatedCopy();  // it may have played on until this login was the only one
    if (arrived != 0 && localData.request.ver == arrived) AddRequestToCopy();
    if (localData.arrived > arrived) ReturnLostMoney();
    if (localData.local_gamePlaydata.ver >= arrived) TakeDeviceCopy(arrived);
    localData.arrived = arrived;
    localData.sent.clear();
    reservePacket.mission = true;  // they count at all times
    reservePacket.laboratoryData |= EndResearches(laboratoryData);
    _state.isMerged = true;
    BackendLine::Repeat();  // what has been asked for meanwhile
    _state.owesTimeAway = gamePlayData.gameSaveTime != 0;
    _state.lastVisit = gamePlayData.gameSaveTime;

    if (!hunterData.buffData.IsBuff(ZO_Constants::EVENT_BUFF_ID))
        hunterData.buffData.AddBuff({.buffId = ZO_Constants::EVENT_BUFF_ID});
    isGM |= gamePlayData.ghost;
}

// The backend has gone back to a backup. The copy knows all that was claimed and earned since, so that would never be
// paid again. What was spent since may have bought something that only the backend had: that money stays.
void ZO_PlayerData::ReturnLostMoney() {
    for (const auto& [code, amount] : localData.arrivedMoney)
        if (const double lost = amount - _state.serverWallet.GetWalletMoney(code); lost > 0) AddWalletMoney(code, lost);
}

// Its answer was never heard, but it has been carried out: what was played since goes on from there.
void ZO_PlayerData::AddRequestToCopy() {
    EachSavedSection([](const auto& section) {
        if (section.copy) ExtractJson(localData.request.sections, section.key, localData.*section.copy);
    });
    localData.local_gamePlaydata.ver = localData.request.ver;
}

void ZO_PlayerData::TakeDeviceCopy(uint64_t arrived) {
    const bool isWhole = localData.local_missions.ver != 0;  // the copies of older games lack some sections
    bool hasMore = !isWhole;
    EachSavedSection([&](const auto& section) {
        if (!section.copy) return;
        const auto& copy = localData.*section.copy;
        auto& own = _state.*section.own;
        if (!isWhole && !IsAsNew(copy, own, section.leastCopy)) return;
        const std::string uploaded = ToJson(own);
        TakeCopy(copy, own);
        if (ToJson(own) != uploaded) reservePacket.*section.flag = hasMore = true;
    });
    gamePlayData.ver = std::max(gamePlayData.ver, localData.request.ver);  // that version was a lost request's
    if (!isWhole) TakeCountedMissions();
    TakeNotes(arrived);
    // At once: the player may go on at another device. Not without need: what that one still has would seem outdated.
    if (hasMore) UpdatePlayerData();
}

// One whose answer was lost may have arrived: it then includes what was counted before.
void ZO_PlayerData::TakeCountedMissions() {
    auto& journal = localData.local_missionData.localMissions;
    std::erase_if(journal, [](const ZO_LocalMission& mission) { return mission.ver < missionData.ver; });
    for (ZO_LocalMission& mission : journal) {
        missionData.AddMission(mission.missionType, mission.count);
        mission.ver = missionData.ver;
    }
}

void ZO_PlayerData::TakeNotes(uint64_t arrived) {
    for (const ZO_LocalNote& note : std::exchange(localData.notes, {})) {
        if (note.ver <= arrived) continue;
        if (note.function == "UpdateWT")
            BackendLine::TakeUpChange(note.arguments);
        else
            ZO_CloudScript::Repeat(note);
    }
}
