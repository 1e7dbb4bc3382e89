#include "backend/ZO_PlayerData.h"
#include "events/hub/EventEntries.h"
#include "guidance/missions/ZO_MissionController.h"
#include "monster/album/DeckCollections.h"
#include "records/tables/GameData.h"
#include "ui/menu/ToolbarIcons.h"
#include "ui/menu/ToolbarItem.h"

namespace {

bool WalletHoldsAnyOf(std::initializer_list<const char*> codes) {
    return std::ranges::any_of(codes, [](const char* code) { return ZO_PlayerData::GetWalletMoney(code) > 0; });
}

bool HasStampOrDropsWaiting() {
    using enum data_EventInfo::Type;
    constexpr data_EventInfo::Type kWatched[] = {Day30, Day7, DropEvent};
    return std::ranges::any_of(kWatched, [](auto type) { return EventEntries::CanReceive(type) == true; });
}

}  // namespace

void ToolbarIcons::CheckNoticeGachaShop() { SetNotice(Type::Gacha, WalletHoldsAnyOf({"MG", "WG", "PG"})); }

void ToolbarIcons::CheckNoticeInventory() {
    SetNotice(Type::Inventory, WalletHoldsAnyOf({"MER", "MEL", "MEG", "MEW", "WER", "WEL", "WEW"}));
}

void ToolbarIcons::CheckNoticeEvent() { SetNotice(Type::Event, HasStampOrDropsWaiting()); }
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
