#include "backend/ZO_ReservePacket.h"

void ZO_ReservePacket::Add(const ZO_ReservePacket& other) {
    showBusy |= other.showBusy;
    gamePlayData |= other.gamePlayData;
    hunterData |= other.hunterData;
    monsterInventory |= other.monsterInventory;
    weaponInventory |= other.weaponInventory;
    mission |= other.mission;
    avatarData |= other.avatarData;
    attendation |= other.attendation;
    battleData |= other.battleData;
    petDragonSkill |= other.petDragonSkill;
    battlePass |= other.battlePass;
    laboratoryData |= other.laboratoryData;
    needUpdategGameSaveTime &= other.needUpdategGameSaveTime;
}
