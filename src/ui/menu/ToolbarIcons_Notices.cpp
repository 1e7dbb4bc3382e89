#include "backend/ZO_PlayerData.h"
#include "events/schedule/ZO_EventManager.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "guidance/missions/ZO_MissionController.h"
#include "monster/album/DeckCollections.h"
#include "records/saved/Bits.h"
#include "records/tables/GameData.h"
#include "ui/menu/ToolbarIcons.h"
#include "ui/menu/ToolbarItem.h"

namespace {

constexpr int MAX_COUNT_ATTENDATION_MAIN = 28, MAX_COUNT_ATTENDATION_SUB = 7;

bool WalletHoldsAnyOf(std::initializer_list<const char*> codes) {
    return std::ranges::any_of(codes, [](const char* code) { return ZO_PlayerData::GetWalletMoney(code) > 0; });
}

bool HasStampWaiting() {
    const ZO_AttendationData& stamps = ZO_PlayerData::attendationData;
    const int today = ServerClock::Today().dayOfYear;
    return (stamps.mainAttendCount != MAX_COUNT_ATTENDATION_MAIN && stamps.lastMainAttendDay != today) ||
           (stamps.subAttendCount != MAX_COUNT_ATTENDATION_SUB && stamps.lastsubAttendDay != today);
}

bool HasEventDropsWaiting() {
    const ZO_ClientEventData* event = ZO_GameData::FindEventByType(data_EventInfo::Type::DropEvent);
    return event && ZO_EventManager::GetEventDataMainCount(event->eventData.eventId) > 0;
}

}  // namespace

void ToolbarIcons::CheckNoticeGachaShop() { SetNotice(Type::Gacha, WalletHoldsAnyOf({"MG", "WG", "PG"})); }

void ToolbarIcons::CheckNoticeInventory() {
    SetNotice(Type::Inventory, WalletHoldsAnyOf({"MER", "MEL", "MEG", "MEW", "WER", "WEL", "WEW"}));
}

void ToolbarIcons::CheckNoticeEvent() { SetNotice(Type::Event, HasStampWaiting() || HasEventDropsWaiting()); }
void ToolbarIcons::CheckNoticeMail() { SetNotice(Type::MailBox, !ZO_PlayerData::mailBox.mailList.empty()); }
void ToolbarIcons::CheckNoticeMission() {
    SetNotice(Type::Mission, ZO_MissionController::CanReceiveAnything(ZO_PlayerData::missionData));
}

// The first collection is the tutorial's to point at.
void ToolbarIcons::CheckNoticeCollection() {
    if (!ZO_PlayerData::monsterInventory.collectionDatas.empty())
        SetNotice(Type::Collection, DeckCollections::AnyToRegister());
}

void ToolbarIcons::SetNotice(Type type, bool isOn) {
    if (ToolbarItem* item = FindToolbarIcons(type)) item->UpdateNotice(isOn);
    CheckNoticeMore();
}

void ToolbarIcons::CheckNoticeMore() {
    ToolbarItem* more = FindToolbarIcons(Type::More);
    if (!more) return;
    const auto hasNotice = [this](Type type) {
        const ToolbarItem* item = FindToolbarIcons(type);
        return item && item->HasNotice();
    };
    constexpr Type kSummedUp[] = {Type::Inventory, Type::Collection, Type::Gacha, Type::Event};
    more->UpdateNotice(_isFold && std::ranges::any_of(kSummedUp, hasNotice));
}
