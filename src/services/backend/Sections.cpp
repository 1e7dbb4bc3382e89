#include "services/backend/Sections.h"

#include "records/saved/ZO_ArtifactInventory.h"
#include "records/saved/ZO_AttendationData.h"
#include "records/saved/ZO_BattleData.h"
#include "records/saved/ZO_BattlePassData.h"
#include "records/saved/ZO_LaboratoryData.h"
#include "records/saved/ZO_LoginTracker.h"
#include "records/saved/ZO_MailBox.h"
#include "records/saved/ZO_MainStoryPlayData.h"
#include "records/saved/ZO_MissionData.h"
#include "records/saved/ZO_MonsterInventory.h"
#include "records/saved/ZO_PetDragonInventory.h"
#include "records/saved/ZO_PvpPlayerData.h"
#include "records/saved/ZO_Wallet.h"
#include "records/saved/ZO_WeaponInventory.h"
#include "services/Deployment.h"
#include "services/backend/Refusal.h"

constexpr size_t kMaxKeys = 10;
constexpr size_t kMaxSection = 1 << 20;

template <class Section>
static bool IsA(const std::string& text) {
    Section section;
    return text.starts_with('{') && FromJson(text, section);
}

struct SectionKind {
    bool (*isGood)(const std::string&);
    bool byPlayers;  // else only server functions write it
};
static const std::map<std::string, SectionKind> kSections = {
    {"GamePlayData", {IsA<ZO_MainStoryPlayData>, true}},
    {"HunterData", {IsA<ZO_HunterData>, true}},
    {"MonsterInventory", {IsA<ZO_MonsterInventory>, true}},
    {"WeaponInventory", {IsA<ZO_WeaponInventory>, true}},
    {"Attendation", {IsA<ZO_AttendationData>, true}},
    {"BP", {IsA<ZO_BattlePassData>, true}},
    {"MissionData", {IsA<ZO_MissionData>, true}},
    {"BattleData", {IsA<ZO_BattleData>, true}},
    {"Pet", {IsA<ZO_PetDragonInventory>, true}},
    {"Lab", {IsA<ZO_LaboratoryData>, true}},
    {"pvpPlayerData", {IsA<ZO_PvpPlayerData>, true}},
    {"WT", {IsA<ZO_Wallet>, false}},
    {"ArtifactInventory", {IsA<ZO_ArtifactInventory>, false}},
    {"MailBox", {IsA<ZO_MailBox>, false}},
};

std::string Sections::ReadText(int64_t account, const std::string& key) {
    auto found = _db.Ask("SELECT value FROM section WHERE account = ? AND key = ?", account, key);
    return found.Next() ? found.Text(0) : std::string();
}

void Sections::WriteText(int64_t account, const std::string& key, const std::string& text, bool isPublic) {
    _db.Run(
        "INSERT INTO section (account, key, value, public, changed) VALUES (?, ?, ?, ?, ?) "
        "ON CONFLICT DO UPDATE SET value = excluded.value, public = excluded.public, changed = excluded.changed",
        account, key, text, int64_t(isPublic), _utc());
}

static void CheckKeys(size_t count) {
    if (count > 100) RefuseParameter("Keys", "That is too many at once.");
}

DataMap Sections::ReadFor(const Caller& reader, const std::string& playerId, const std::vector<std::string>& keys) {
    CheckKeys(keys.size());
    const bool own = playerId.empty() || playerId == reader.id;
    const int64_t account = own ? reader.number : Accounts(_db, _utc).GetNumber(reader.titleId, playerId);
    DataMap data;
    for (const std::string& key : keys) {
        auto found = _db.Ask("SELECT value, public FROM section WHERE account = ? AND key = ?", account, key);
        if (found.Next() && (own || reader.isOperator || found.Int(1))) data[key] = found.Text(0);
    }
    return data;
}

DataMap Sections::ReadReadOnlyFor(const Caller& reader, const std::string& playerId,
                                  const std::vector<std::string>& keys) {
    CheckKeys(keys.size());
    if (!playerId.empty() && playerId != reader.id) Refuse(BackendError::kNotAllowed, "Only the player may read this");
    DataMap data;
    if (std::ranges::find(keys, "LoginTracker") == keys.end()) return data;
    auto found = _db.Ask("SELECT tracker FROM account WHERE number = ? AND tracker > 0", reader.number);
    if (found.Next()) data["LoginTracker"] = ToJson(ZO_LoginTracker{int(found.Int(0))});
    return data;
}

std::string Sections::CheckProgress(const Caller& player, const std::string& text) {
    if (player.titleId != Deployment::kTitleLive) return text;
    ZO_MainStoryPlayData progress;
    FromJson(text, progress);
    // Another device may have played on since this one read it.
    if (!player.isOperator && progress.ver < Read<ZO_MainStoryPlayData>(player.number, "GamePlayData").ver)
        Refuse(BackendError::kNotAllowed, "There is a newer progress");
    if (progress.ghost == player.isOperator) return text;
    progress.ghost = player.isOperator;  // whom the service trusts: a game that runs since before can't know
    return ToJson(progress);
}

void Sections::WriteFor(const Caller& player, const DataMap& data, const std::string& permission) {
    Accounts::RequireCurrentLogin(player);
    if (permission != "Public" && permission != "Private") RefuseParameter("Permission", "It is Public or Private.");
    if (data.size() > kMaxKeys) RefuseParameter("Data", "At most ten keys can be written at once.");
    // Test worlds take whole accounts that were copied from the live one.
    const bool trusted = player.isOperator || player.titleId != Deployment::kTitleLive;
    for (const auto& [key, text] : data) {
        const auto kind = kSections.find(key);
        if (kind == kSections.end()) RefuseParameter(key, "There is no such section.");
        if (!kind->second.byPlayers && !trusted)
            Refuse(BackendError::kNotAllowed, key + " is written by server functions only");
        if (text.size() > kMaxSection || !kind->second.isGood(text)) RefuseParameter(key, "This is no such section.");
        WriteText(player.number, key, key == "GamePlayData" ? CheckProgress(player, text) : text,
                  permission == "Public");
    }
}
