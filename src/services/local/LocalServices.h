#pragma once
#include "records/Calendar.h"
#include "services/Services.h"

// The services that ship with the game: as real as hosted ones, in one database file.
struct LocalServicesSettings {
    std::string serviceFolder;    // games that share it meet: they chat, rank and fight each other
    std::string deviceFolder;     // what the platform keeps for this device, such as its games account
    std::string titleDataFolder;  // when empty, the one that ships
    std::string country;          // of this device, two letters; when empty, what the system's language says
    std::function<Ticks()> utc = SystemTime;
    bool population = true;    // the first start brings a few hundred other players
    bool keepsBackup = false;  // soon after the start, then hourly, and at the end
    bool ownThread = false;    // true where real time passes, in a window: no frame then waits for the disk
};

// Throws when the service folder can't be used.
std::unique_ptr<Services> OpenLocalServices(const LocalServicesSettings&);
