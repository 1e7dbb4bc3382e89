#include "backend/ZO_LocalSaveData.h"

void ZO_LocalSaveData::MakeDefaultDeck(const std::string& newOwner, const std::string& newVersion) {
    *this = {.owner = newOwner,
             .version = newVersion,
             .local_costumeLockInfo = std::move(local_costumeLockInfo),
             .guideMission = owner == newOwner ? guideMission : 0};
}

bool ZO_LocalSaveData::CheckValidData(const std::string& wantedOwner, const std::string& wantedVersion) {
    const bool isOwn = owner == wantedOwner;
    if (!isOwn) MakeDefaultDeck(wantedOwner, wantedVersion);
    version = wantedVersion;  // records are read by their fields' names, so an older game's copy is as good
    return isOwn;
}

float ZO_LocalSaveData::GetBuffUseTime(int buffId, float serverUseTime) const {
    const ZO_Buff* buff = local_hunterData.buffData.GetBuff(buffId);
    return std::max(serverUseTime, buff ? buff->useTime : 0);
}
