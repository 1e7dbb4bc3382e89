/*
 * Compares what the hunter's screens stage and show with what is stored and can be spent. Balances
 * must not go below zero while jobs are staged, and must agree with the free ones at rest. The
 * training check remembers across calls what its screen showed, and compares that with the stored
 * hunter once the staging is over.
 */
#include "backend/BackendLine.h"
#include "backend/ZO_PlayerData.h"
#include "hunter/training/Zo_HunterUpgradeManager.h"
#include "program/monkey/Invariant.h"
#include "records/tables/GameData.h"

namespace {

const Invariant kStagedBalancesAreSound("no manager stages more than there is", Invariant::Always, [] {
    // Written as a negated >= so that a NaN is caught too; balance < 0 would let it pass.
    for (const data_ItemType& item : Tables().itemTypeList)
        if (const double balance = Staging::Balance(item.type); !(balance >= 0))
            return Format("{0} would be {1}", item.vcKey, balance);
    return std::string();
});

const Invariant kNothingStaysStaged("no job outlasts its screen", Invariant::AtRest, [] {
    for (const data_ItemType& item : Tables().itemTypeList)
        if (Staging::Balance(item.type) != BackendLine::FreeToSpend(item.type)) return item.vcKey + " is still staged";
    return std::string();
});

// One text for levels and skills lets a single comparison cover them, and serves as the message
// when it fails.
std::string TrainedLevels(const ZO_HunterData& hunter) {
    return Format("{0}, {1}, {2}, {3}", hunter.lvAttack, hunter.lvDefense, hunter.lvHp, ToJson(hunter.skillDataList));
}

const Invariant kTrainingIsKept("the hunter has the levels that his screen showed last", Invariant::Always, [] {
    static std::string shown;
    const Zo_HunterUpgradeManager& manager = ZO_GamePlay::hunterUpgradeManager;
    const bool isStaging = !manager.jobInfo.money.empty();
    // While money is staged, the shown levels are noted afresh at each check. The first check
    // after that takes the note out, leaves an empty one behind, and so compares once.
    const std::string last = std::exchange(shown, isStaging ? TrainedLevels(manager.localHunterData) : "");
    // A game that was ended with the screen open has paid nothing, and keeps nothing.
    static int login = 0;
    if (std::exchange(login, ZO_PlayerData::loginTracker) != ZO_PlayerData::loginTracker) return std::string();
    return Invariant::Unless(isStaging || last.empty() || last == TrainedLevels(ZO_PlayerData::hunterData), last);
});

const Invariant kLookIsOwned("a skin that is worn was bought", Invariant::AtRest, [] {
    // An id without a row in the skin table passes, as there is no product to look for.
    const data_HunterSkinInfo* skin = data_HunterSkinInfo::Find(ZO_PlayerData::hunterData.selectedCostumeID);
    return Invariant::Unless(!skin || ZO_PlayerData::IsItemdataInWallet(skin->productId), skin ? skin->skinId : "");
});

}  // namespace
