#pragma once
#include "backend/ZO_ReservePacket.h"
#include "records/Calendar.h"

// The play hub: what the running session shares.
class ZO_GamePlay {
public:
    static inline ZO_ReservePacket reservePacket;
    static inline Ticks nextAvatarUpdatetime = 0;  // the public profile may be sent again from then on
    static inline int monsterKillCountForUpload = 0;
};
