/*
 * Works out which toolbar buttons carry a dot. The table kToolbarNews pairs a button type with a
 * question that takes no arguments, and both ways of asking use it: CheckNotice at once for one
 * type, IELightDots once a second for the whole table. Their answers go through SetNotice, which
 * sets the dot and then lets CheckNoticeMore sum up the hidden ones on More.
 */
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "events/hub/EventEntries.h"
#include "guidance/missions/ZO_MissionController.h"
#include "hunter/artifacts/Zo_ArtifactUpgradeManager.h"
#include "monster/album/DeckCollections.h"
#include "monster/medals/Medals.h"
#include "records/tables/GameData.h"
#include "shop/store/ShopPurchase.h"
#include "ui/menu/ToolbarIcons.h"
#include "ui/menu/ToolbarItem.h"

namespace {

bool WalletHoldsAnyOf(std::initializer_list<const char*> codes) {
    return std::ranges::any_of(codes, [](const char* code) { return ZO_PlayerData::GetWalletMoney(code) > 0; });
}

bool HasSummonTickets() { return WalletHoldsAnyOf({"MG", "WG", "PG"}); }
bool HasEggs() { return WalletHoldsAnyOf({"MER", "MEL", "MEG", "MEW", "WER", "WEL", "WEW"}); }

bool HasEventNews() { return EventEntries::FindNews() != data_EventInfo::Type::None; }
bool HasMail() { return !ZO_PlayerData::mailBox.mailList.empty(); }
bool HasFinishedMission() { return ZO_MissionController::CanReceiveAnything(ZO_PlayerData::missionData); }

// The first collection is the tutorial's to point at.
bool HasCollectionToRegister() {
    return !ZO_PlayerData::monsterInventory.collectionDatas.empty() && DeckCollections::AnyToRegister();
}

bool HasEarnedMedal() {
    const data_MedalInfo* next = Medals::FindNext();
    // FindNext may give null, which counts as no news; the test must stand before the pointer is
    // followed.
    return next && Medals::CanClaim(*next, ZO_BuffManager::buffMonster);
}

// Asked every second, so they take no memory.
constexpr std::pair<data_ToolbarItem::Type, bool (*)()> kToolbarNews[] = {
    {data_ToolbarItem::Type::MailBox, HasMail},
    {data_ToolbarItem::Type::Mission, HasFinishedMission},
    {data_ToolbarItem::Type::Inventory, HasEggs},
    {data_ToolbarItem::Type::Collection, HasCollectionToRegister},
    {data_ToolbarItem::Type::Gacha, HasSummonTickets},
    {data_ToolbarItem::Type::Event, HasEventNews},
    {data_ToolbarItem::Type::Medal, HasEarnedMedal},
    {data_ToolbarItem::Type::Artifact, Zo_ArtifactUpgradeManager::AreDigsWaiting},
    {data_ToolbarItem::Type::Shop, ShopPurchase::IsWeeksStockWaiting},
};

}  // namespace

void ToolbarIcons::CheckNotice(Type type) {
    // A type without a row in the table, such as More, falls through and keeps its dot as it is.
    for (const auto& [other, isWaiting] : kToolbarNews)
        if (other == type) SetNotice(type, isWaiting());
}

void ToolbarIcons::CheckNoticeCollection() {
    // While there are no collections the dot is left untouched here, not switched off.
    if (!ZO_PlayerData::monsterInventory.collectionDatas.empty()) CheckNotice(Type::Collection);
    CheckNotice(Type::Medal);
}

// The fight, a purchase, an answer, midnight, the end of a meal: whatever brings or takes something need not think of
// its dot. The bag's goes with the check that follows a look into it, as it also tells of fallen mystery eggs.
Routine ToolbarIcons::IELightDots() {
    while (true) {
        // The wait comes first, so a newly enabled toolbar gets its first look after a second.
        // Unscaled time keeps the dots up to date while the game's clock is slowed or halted.
        co_await UnscaledSeconds(1);
        for (const auto& [type, isWaiting] : kToolbarNews) {
            const ToolbarItem* item = FindToolbarIcons(type);
            const bool hasDot = item && item->HasNotice();
            // A type without a button is skipped before its question is asked. Inventory is
            // skipped only while its dot is lit: this loop can light that dot but never puts it
            // out.
            if (!item || (hasDot && type == Type::Inventory)) continue;
            // Acts on a change only, which spares a needless pass over More. Where the two differ,
            // !hasDot is the fresh answer: a dot that is lit with nothing waiting goes out, and
            // the other way round.
            if (isWaiting() != hasDot) SetNotice(type, !hasDot);
        }
    }
}

void ToolbarIcons::SetNotice(Type type, bool isOn) {
    if (ToolbarItem* item = FindToolbarIcons(type)) item->UpdateNotice(isOn);
    // More is summed up from the other dots, so it has to follow after the change above.
    CheckNoticeMore();
}

void ToolbarIcons::CheckNoticeMore() {
    ToolbarItem* more = FindToolbarIcons(Type::More);
    if (!more) return;
    const auto hasNotice = [this](Type type) {
        const ToolbarItem* item = FindToolbarIcons(type);
        return item && item->HasNotice();
    };
    // Only these types count for More. Mail, missions and the shop can have dots of their own, but
    // they don't light it.
    constexpr Type kSummedUp[] = {Type::Inventory, Type::Collection, Type::Gacha,
                                  Type::Event,     Type::Medal,      Type::Artifact};
    // Unfolded, the answer is always false, as the buttons then show their own dots. UpdateNotice
    // is called directly because SetNotice would lead back into this method without end.
    more->UpdateNotice(_isFold && std::ranges::any_of(kSummedUp, hasNotice));
}
