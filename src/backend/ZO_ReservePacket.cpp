#include "backend/ZO_ReservePacket.h"

#include "backend/SavedSections.h"

void ZO_ReservePacket::Add(const ZO_ReservePacket& other) {
    EachSavedSection([&](const auto& section) {
        if (section.IsIn(other)) this->*section.flag = true;
    });
    showBusy |= other.showBusy;
    avatarData |= other.avatarData;
    needUpdategGameSaveTime &= other.needUpdategGameSaveTime;
}
