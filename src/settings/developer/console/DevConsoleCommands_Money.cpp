/*
 * Registers the console commands that change the player's currencies, which come in two kinds:
 * those of the progress and those of the wallet. The Give helpers look the code up in its set of
 * names, test the balance that would result, and only then add the amount. Taking everything is
 * the same path with the balance negated. The progress commands end with a Save of gamePlayData,
 * while a wallet change is passed on inside GiveWalletMoney. Two currencies also touch an event's
 * count, and the shop's purchases are forgotten by writing the whole wallet section.
 */
#include <cmath>

#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/data/Json.h"
#include "events/schedule/ZO_EventManager.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "records/GlobalStrings.h"
#include "records/ZO_Constants.h"
#include "records/tables/SideModes.h"
#include "settings/developer/console/DevConsoleCommands.h"

namespace {

// Each code here and in the next list must also be in moneyPlayGameData, or RequireCurrency
// refuses the whole group.
constexpr const char* kEnchantMoney[] = {"MagicPowder", "MagicCrystal", "TeardropCrystal", "TreeCrystal"};
constexpr const char* kAdventMoney[] = {"MES",       "MysteryStone", "IceStone", "LifeStone",
                                        "DarkStone", "FireStone",    "SoulStone"};
using CurrencyCodes = std::span<const char* const>;

// The accepted codes are strung together first, so a refusal for a mistyped code lists what could
// have been typed.
void RequireCurrency(const GlobalStrings::NameSet& codes, const std::string& code) {
    std::string known = "this takes";
    for (const std::string& each : codes) known += ' ' + each;
    CommandTable::Require(codes.contains(code), known);
}

// Tests the balance after the change, not the amount, so a negative amount is fine as long as
// enough is there: 50 owned and -80 given would leave -30 and is refused. NaN fails the first
// comparison and infinity the second test.
void RequirePlayMoney(const std::string& code, double amount) {
    RequireCurrency(GlobalStrings::moneyPlayGameData, code);
    const double balance = ZO_PlayerData::gamePlayData.GetMoney(code) + amount;
    CommandTable::Require(balance >= 0 && std::isfinite(balance), "there can't be so much or so little " + code);
}

// Like the check for play money, but with a ceiling. 1e15 lies below 2^53, so a double still holds
// each whole number up to it exactly.
void RequireWalletMoney(const std::string& code, double amount) {
    constexpr double kFullWallet = 1e15;
    RequireCurrency(GlobalStrings::moneyWallet, code);
    const double balance = ZO_PlayerData::GetWalletMoney(code) + amount;
    CommandTable::Require(balance >= 0 && balance <= kFullWallet, "there can't be so much or so little " + code);
}

void GivePlayMoney(const std::string& code, double amount) {
    RequirePlayMoney(code, amount);
    ZO_PlayerData::AddMoney(code, amount);
}

// Two passes on purpose: every code is checked before the first is added, so a refusal for the
// last one leaves the others unchanged too.
void GiveEachCurrency(CurrencyCodes codes, double amount) {
    for (const char* code : codes) RequirePlayMoney(code, amount);
    for (const char* code : codes) ZO_PlayerData::AddMoney(code, amount);
}

// Adds the negated balance: with 120 owned, -120 is given and the result is 0, which the check
// still lets through.
void TakeAllPlayMoney(const std::string& code) { GivePlayMoney(code, -ZO_PlayerData::gamePlayData.GetMoney(code)); }

// The amount has to be added before UpdateWT and the event, since both are there to pass on the
// new balance.
void GiveWalletMoney(const std::string& code, double amount) {
    RequireWalletMoney(code, amount);
    ZO_PlayerData::AddWalletMoney(code, amount);
    ZO_CloudScript::UpdateWT();
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateTopContents);
}

void TakeAllWalletMoney(const std::string& code) { GiveWalletMoney(code, -ZO_PlayerData::GetWalletMoney(code)); }

// False when no such event runs.
bool CountForEvent(data_EventInfo::Type type, double amount) {
    const ZO_ClientEventData* event = ZO_GameData::FindEventByType(type);
    // Both are needed, the event's row and the player's own data for it; without either the count
    // stays as it is and the caller decides whether that matters.
    if (!event || !ZO_EventManager::FindPlayerEventData(*event)) return false;
    const double count = ZO_EventManager::GetEventDataMainCount(type) + amount;
    // NaN fails this test too, so it never reaches the cast below. The cast drops a fraction: 2.9
    // counts as 2.
    CommandTable::Require(count >= 0 && count <= 1e9, "the event can't count so much or so little");
    ZO_EventManager::AddEventCount(int(amount), *event);
    ZO_EventManager::FlushDataForce();
    return true;
}

// The service never takes a client's word for what was bought, so the wallet itself is written.
void ForgetPurchases() {
    // The write below replaces the wallet section as a whole, so it must not start while local
    // changes to it are still under way.
    CommandTable::Require(ZO_PlayerData::GetLocalWallet().Empty(), "the wallet is still being saved; try again");
    // This is a copy, so the resets below change what is sent and not the player's wallet in
    // memory.
    ZO_Wallet wallet = ZO_PlayerData::GetWalletForReadOnly();
    for (const LimitedType type :
         {LimitedType::Day, LimitedType::Week, LimitedType::Month, LimitedType::Year, LimitedType::Infinity})
        wallet.limitedGoodsData.ResetBuyCont(type);
    wallet.sP.clear();
    wallet.timeSpData.clear();
    // The limited data is reset only once the write has succeeded; after a failure it is left
    // alone.
    ZO_PlayerData::UpdateUserData({{GlobalStrings::PLAYER_DATA_WT, ToJson(wallet)}}, true, [](bool success) {
        if (success) ZO_CloudScript::ResetLimitedData();
    });
}

}  // namespace

void DevConsoleCommands::AddMoney(CommandTable& table) {
    table.Add("AddMoney", "key amount",
              "Adds a currency of the progress: GD, MS, HC, ES…; DI counts for the drop event",
              [](const std::string& key, double amount) {
                  // This key never reaches AddMoney: its amount goes to the event's count alone,
                  // so without the event there is nothing to add it to and the command is refused.
                  if (key == GlobalStrings::KEY_DI_CURRENCY) {
                      Require(CountForEvent(data_EventInfo::Type::DropEvent, amount), "no drop event runs");
                  } else {
                      // Checked before the event is counted, or a refused amount would already
                      // have raised the count.
                      RequirePlayMoney(key, amount);
                      // The result is ignored here, because this currency is worth adding even
                      // when no such event runs.
                      if (key == GlobalStrings::KEY_MEM_CURRENCY)
                          CountForEvent(data_EventInfo::Type::ReachEvent1, amount);
                      ZO_PlayerData::AddMoney(key, amount);
                  }
                  Save({.gamePlayData = true});
              });
    table.Add("AddMoneyBil", "vcKey amount", "Adds so many billions", [](const std::string& vcKey, double amount) {
        // An amount of 2.5 gives 2,500,000,000; the check sees the multiplied amount.
        GivePlayMoney(vcKey, amount * 1e9);
        Save({.gamePlayData = true});
    });
    table.Add("AddUMoneyEnchant", "amount", "Adds all powders and crystals", [](double amount) {
        GiveEachCurrency(kEnchantMoney, amount);
        Save({.gamePlayData = true});
    });
    table.Add("AddUMoneyAdvent", "amount", "Adds all that the advent takes", [](double amount) {
        GiveEachCurrency(kAdventMoney, amount);
        Save({.gamePlayData = true});
    });
    // Two names for one handler, so a change here affects both commands.
    for (const char* name : {"ResetMoney", "DelMoney"}) {
        table.Add(name, "key", "Takes all of a currency of the progress", [](const std::string& key) {
            TakeAllPlayMoney(key);
            Save({.gamePlayData = true});
        });
    }
    table.Add("ResetUMoneyEnchant", "", "Takes all powders and crystals", [] {
        std::ranges::for_each(kEnchantMoney, TakeAllPlayMoney);
        Save({.gamePlayData = true});
    });
    table.Add("ResetUMoneyAdvent", "", "Takes all that the advent takes", [] {
        std::ranges::for_each(kAdventMoney, TakeAllPlayMoney);
        Save({.gamePlayData = true});
    });
    table.Add("AdventureReward", "endStage", "Sets the rune pieces to what so many adventures pay", [](int endStage) {
        RequireWithin(endStage, 0, ZO_Constants::MAX_ADVENTURE_ID, "the stage");
        // All five are emptied first, so running the command again gives the same result and not a
        // sum. RUD is emptied as well, but the loop below adds none of it.
        for (const char* code : {"RUB", "RUG", "RUR", "RUY", "RUD"}) TakeAllPlayMoney(code);
        // endStage itself is not paid: 3 adds up the rewards of stages 0, 1 and 2, and 0 leaves
        // everything empty. Stages without a row are skipped.
        for (int stage = 0; stage < endStage; ++stage) {
            const data_AdventureRewardInfo* reward = data_AdventureRewardInfo::Find(stage);
            if (!reward) continue;
            ZO_PlayerData::AddMoney("RUB", reward->blue);
            ZO_PlayerData::AddMoney("RUG", reward->green);
            ZO_PlayerData::AddMoney("RUR", reward->red);
            ZO_PlayerData::AddMoney("RUY", reward->yellow);
        }
        Save({.gamePlayData = true});
    });

    table.Add("AddWalletMoney", "key amount", "Adds a currency of the wallet: DA, GC, DT, MER…", GiveWalletMoney);
    table.Add("ItemTicket", "num", "Adds tickets for weapon and monster draws", [](double num) {
        // GiveWalletMoney checks each code by itself, but MG comes second; without this check a
        // refused MG would leave WG already given.
        RequireWalletMoney("MG", num);
        GiveWalletMoney("WG", num);
        GiveWalletMoney("MG", num);
        Save({.gamePlayData = true});
    });
    table.Add("ResetWalletMoney", "key", "Takes all of a currency of the wallet", TakeAllWalletMoney);
    table.Add("DelWallet", "vcKey", "The same, and saves the progress", [](const std::string& vcKey) {
        TakeAllWalletMoney(vcKey);
        Save({.gamePlayData = true});
    });
    table.Add("TestH", "vcKey", "Adds 1,000,001 to the wallet",
              [](const std::string& vcKey) { GiveWalletMoney(vcKey, 1'000'001); });
    table.Add("ResetLimitedPurchase", "[no]", "Forgets what was bought in the shop", [] {
        RequireServiceSections();
        ForgetPurchases();
    });
}
