#include "guidance/ZO_Events.h"

#include "backend/Jobs.h"
#include "backend/ZO_PlayerData.h"
#include "records/Calendar.h"
#include "services/Services.h"

namespace {

template <class... NamesAndValues>
void Send(BackendBridge::CustomEventTypes type, const NamesAndValues&... body) {
    BackendBridge::SendCustomEvent(type, JsonObject(body...));
}

using Type = BackendBridge::CustomEventTypes;

}  // namespace

void ZO_Events::PlayerLogin(const std::string& state) {
    Services::Get().backend->WriteTelemetryEvent("custom", "PlayerLogin", SystemTime(), JsonObject("login_state", state));
}

void ZO_Events::ApplicationQuit(const std::string& reason) { Send(Type::ApplicationQuit, "ApplicationQuit", reason); }

void ZO_Events::GamePlayDataChange(const std::string& contents) {
    const ZO_MainStoryPlayData& data = ZO_PlayerData::gamePlayData;
    Send(Type::Change_GamePlayData, "contents", contents, "gameplay", data, "gameplay vc", data.virtualCurrency);
}

void ZO_Events::HunterDataChange() { Send(Type::Change_Hunter, "hunterdata", ZO_PlayerData::hunterData); }
void ZO_Events::MonsterInventoryChange() { Send(Type::Change_Monster, "monster", ZO_PlayerData::monsterInventory); }
void ZO_Events::WeaponInventoryChanage() { Send(Type::Change_Weapon, "weapon", ZO_PlayerData::weaponInventory); }

void ZO_Events::PetDragonChange(const PetJobs& jobs) {
    const int stage = ZO_PlayerData::gamePlayData.clearStageId;
    Send(Type::Change_Pet, "pet", ZO_PlayerData::petDragonSkillInventory, "petSlot",
         ZO_PlayerData::hunterData.petDeckContainer.GetPetDragonDeck(ZO_Deck::Type::MainStory1, stage), "wallet",
         ZO_PlayerData::GetWallet({"PC"}), "spendPetCandy", jobs.spendPetDragonCandy);
}

void ZO_Events::LaboratoryChange(const LaboratoryJobs& jobs) {
    const ZO_LaboratoryData& data = ZO_PlayerData::laboratoryData;
    Send(Type::Change_Laboratory, "ver", data.ver, "curLevel", ZO_PlayerData::gamePlayData.GetTeamLevel(), "spendLevel", jobs.spendLevelPoint,
         "wallet", ZO_PlayerData::GetWallet({"DA"}), "spendDia", jobs.spendDia, "monsterLab", data.monsterLabDataList);
}

void ZO_Events::BattleDataChangeForWorldBoss() {
    Send(Type::Change_WorldBoss, "ver", ZO_PlayerData::battleData.ver, "worldBossData", ZO_PlayerData::battleData.worldBossData);
}

void ZO_Events::BattleDataChangeForTribeTower() {
    Send(Type::Change_TribeTower, "ver", ZO_PlayerData::battleData.ver, "tribeTower", ZO_PlayerData::battleData.tribeTowerData);
}
