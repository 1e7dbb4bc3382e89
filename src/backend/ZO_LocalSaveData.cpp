#include "backend/ZO_LocalSaveData.h"

void ZO_LocalSaveData::MakeDefaultDeck(const std::string& newOwner, const std::string& newVersion) {
    *this = {.owner = newOwner,
             .version = newVersion,
             .local_costumeLockInfo = std::move(local_costumeLockInfo),
             .guideMission = guideMission};
}

bool ZO_LocalSaveData::CheckValidData(const std::string& wantedOwner, const std::string& wantedVersion) {
    if (owner == wantedOwner && version == wantedVersion) return true;
    MakeDefaultDeck(wantedOwner, wantedVersion);
    return false;
}

float ZO_LocalSaveData::GetBuffUseTime(int buffId, float serverUseTime) const {
    const ZO_Buff* buff = local_hunterData.buffData.GetBuff(buffId);
    return std::max(serverUseTime, buff ? buff->useTime : 0);
}
