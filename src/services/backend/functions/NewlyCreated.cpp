#include "records/ZO_Constants.h"
#include "records/saved/ZO_BattleData.h"
#include "records/saved/ZO_HunterData.h"
#include "records/saved/ZO_MailBox.h"
#include "records/saved/ZO_MainStoryPlayData.h"
#include "records/saved/ZO_WeaponInventory.h"
#include "services/backend/functions/Functions.h"

struct NewlyCreatedArguments {
    std::string TagCannel;
    std::string TagPlatform;
    int TOffset = 0;
    FIELDS(TagCannel, TagPlatform, TOffset)
};

// Writes the sections that a new player starts with. Their versions count from 1: a known account whose progress
// has version 0 would look emptied to the game.
std::string NewlyCreated(FunctionCall& call) {
    const auto arguments = call.Read<NewlyCreatedArguments>();
    const bool known = arguments.TagCannel == "channel_01" || arguments.TagCannel == "channel_02";
    if (!known || arguments.TagPlatform != "android")
        Refuse(BackendError::kInvalidParameter, "There is no such channel or platform");
    if (std::abs(int64_t(arguments.TOffset)) > 14)
        Refuse(BackendError::kInvalidParameter, "No place on earth is so far from UTC");
    if (call.player.isReady) return "true";  // a repeated call must not take anything away

    ZO_MainStoryPlayData progress{.ver = 1, .tOffset = arguments.TOffset};
    for (const char* code : {"GD", "MS", "HC", "ES"}) progress.virtualCurrency[code] = 0;
    ZO_HunterData hunter{.ver = 1};
    hunter.deckContainer.GetDecK(ZO_Deck::Type::MainStory1);
    ZO_Wallet wallet;
    wallet.vC["DA"] = 0;
    wallet.gachaLevelData = {.gachaWeaponLevel = 1, .gachaMonsterLevel = 1, .gachaPetLevel = 1};
    const Calendar today(call.now);
    wallet.limitedGoodsData.ResetTurnedPeriods(today);
    wallet.eventLimitedGoodsData.ResetTurnedPeriods(today);

    call.Save("GamePlayData", progress, true);
    call.Save("HunterData", hunter, true);
    call.Save("MonsterInventory", ZO_MonsterInventory{.ver = 1, .monsters = {{.id = 3001}, {.id = 3011}}}, true);
    call.Save("WeaponInventory",
              ZO_WeaponInventory{.ver = 1, .weapons = {{.id = ZO_Constants::WEAPON_DEAFAULT_HUNTER}}}, true);
    call.Save("BattleData", ZO_BattleData{.ver = 1}, true);
    call.Save("WT", wallet);
    call.Save("ArtifactInventory", ZO_ArtifactInventory{});
    call.Save("MailBox", ZO_MailBox{});
    call.server.accounts.SetReady(call.player, {arguments.TagCannel, arguments.TagPlatform}, arguments.TOffset);
    return "true";
}
