#pragma once

// Which sections the next upload writes.
struct ZO_ReservePacket {
    bool showBusy = false;
    bool gamePlayData = false;
    bool hunterData = false;
    bool monsterInventory = false;
    bool weaponInventory = false;
    bool mission = false;
    bool avatarData = false;  // the public profile
    bool attendation = false;
    bool battleData = false;
    bool petDragonSkill = false;
    bool battlePass = false;
    bool laboratoryData = false;
    bool needUpdategGameSaveTime = true;

    // After an upload the missions ride along with the next one: they count at all times.
    void Reset() { *this = {.mission = true}; }
    // Takes over what another packet failed to write.
    void Add(const ZO_ReservePacket& other);
};
