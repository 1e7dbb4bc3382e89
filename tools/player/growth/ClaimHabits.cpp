// What has a dot, and what a video pays for.
#include <bit>

#include "backend/ZO_PlayerData.h"
#include "community/mail/PopupMailList.h"
#include "engine/scene/World.h"
#include "engine/text/Format.h"
#include "guidance/missions/PopupMissionList.h"
#include "guidance/missions/ZO_MissionController.h"
#include "monster/blessings/PopupBuffList.h"
#include "monster/blessings/ZO_BuffPurchaseController.h"
#include "records/tables/GameData.h"
#include "shop/passes/BattlePass.h"
#include "shop/passes/PopupBattlePass.h"
#include "shop/passes/Zo_BattlePassManager.h"
#include "tools/player/Habit.h"
#include "tools/player/Line.h"
#include "tools/player/OpenScreen.h"
#include "tools/player/Player.h"

namespace {

void ClaimMissions(Player& player) {
    // Without this test the screen would open for nothing, and Gained would end a lull in which
    // nothing was claimed.
    if (!ZO_MissionController::CanReceiveAnything(ZO_PlayerData::missionData)) return;
    OpenScreen<PopupMissionList> screen(player, GameplayEventType::OpenPopupMission);
    screen.Call("OnClickReceiveAll");
    player.Gained();
}

// Both habits share a name, so the ledger books them as one source, but each has its own due time.
const Habit kClaimsMissions("missions", Habit::Claim, 0, ClaimMissions);
// What has been bought meanwhile has lit the dot again.
const Habit kClaimsMissionsAgain("missions", Habit::Leave, 0, ClaimMissions);

const Habit kReadsMail("mail", Habit::Claim, 0, [](Player& player) {
    if (ZO_PlayerData::mailBox.mailList.empty()) return;
    OpenScreen<PopupMailList> screen(player, PopupMailList::Open);
    screen.Call("OnClickReadAll");
    player.Gained();
});

const Habit kClaimsPass("pass", Habit::Claim, 0, [](Player& player) {
    const auto bundles = Zo_BattlePassManager::Bundles();
    const auto hasDot = [](const data_BattlePassBundleInfo* bundle) {
        return Zo_BattlePassManager::CanClaimAny(ZO_PlayerData::battlePassData, bundle->bundleId);
    };
    if (std::ranges::none_of(bundles, hasDot)) return;
    OpenScreen<PopupBattlePass> screen(player, PopupBattlePass::Open);
    // Asked again for each bundle: one dot is enough to come here, and the other bundles may have
    // nothing to claim.
    for (const data_BattlePassBundleInfo* bundle : bundles)
        if (hasDot(bundle)) ZO_GamePlay::battlePassManager.DoAllClaim(bundle->bundleId);
    player.Gained();
});

// Counted from what has been reached: the rule that lights the dot is what is judged.
bool HasRewardInPass() {
    // The number of tiers reached is compared with the number of bits set in rewardFree: 5 reached
    // and 4 set means that one is left. A pass without a record has none claimed.
    const auto isReached = [](const data_BattlePassInfo& tier) {
        return tier.condition <= Zo_BattlePassManager::MeasureOf(tier.bundleId);
    };
    return std::ranges::any_of(Zo_BattlePassManager::Bundles(), [&](const data_BattlePassBundleInfo* pass) {
        const ZO_BattlePass* record = ZO_PlayerData::battlePassData.Find(pass->bundleId);
        const int claimed = std::popcount(unsigned(record ? record->rewardFree : 0));
        return std::ranges::count_if(*data_BattlePassInfo::Find(pass->bundleId), isReached) > claimed;
    });
}

// Filled by kLooksForDot and read by kPassHasItsDot when the lines are judged.
int looksAtRewards = 0, looksWithoutDot = 0;

// Its name puts it before all that claims.
const Habit kLooksForDot("dot of the pass", Habit::Claim, 0, [](Player&) {
    // Claims nothing itself, and counts only the looks at which a reward waits. A missing icon
    // counts as a missing dot.
    if (!HasRewardInPass()) return;
    ++looksAtRewards;
    const auto* icon = World::FindComponent<BattlePass>();
    if (!icon || !icon->_dot->IsShown()) ++looksWithoutDot;
});

// A dot comes within a second: one look may be too early for it.
const Line kPassHasItsDot("what can be claimed from the pass has its dot from the start", [](const Player&) {
    // One look without a dot is forgiven, two are not. If no look found a reward, the line isn't
    // due and PrintLines leaves it out.
    return Line::Verdict{
        looksWithoutDot <= 1,
        Format("{0} looks found a reward there, {1} of them without a dot", looksAtRewards, looksWithoutDot),
        looksAtRewards > 0};
});

// For the fights that come: each is free once, and then costs a video.
const Habit kAsksForBlessings("blessings", Habit::Play, 4 * 60, [](Player& player) {
    using PaidBy = ZO_BuffPurchaseController::PaidBy;
    ZO_BuffPurchaseController& priest = ZO_GamePlay::buffPurchaseController;
    for (const PassiveType kind : {PassiveType::Soul_Mirrowel_AttackPower, PassiveType::Soul_Mirrowel_AttackSpeed,
                                   PassiveType::Soul_Mirrowel_Health, PassiveType::Soul_Mirrowel_Gold}) {
        const int id = data_SoulBuffInfo::FindByType(kind)->id;
        // CheckPurchaseDia is false as long as the blessing is still free.
        const bool isFree = !priest.CheckPurchaseDia(kind);
        // The order spares videos: a blessing that still runs is skipped first, a free one needs
        // none, and only then is a video watched. If that fails, only this kind is left out.
        if (priest.RemainTime(id) > 0 || (!isFree && !player.WatchAdvert())) continue;
        OpenScreen<PopupBuffList> screen(player, GameplayEventType::OpenBuffList);
        priest.DoPurchaseBuff(id, isFree ? PaidBy::Diamonds : PaidBy::Video);
    }
});

}  // namespace
