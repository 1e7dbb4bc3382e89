/*
 * Rewrites the hunter's levels, skills, costume slots, runes and bought buffs. The commands work
 * on the one shared hunter record and pass it to Save when they are done. Skills and single
 * costume slots are looked up and must exist already: Found refuses a missing one instead of
 * creating it.
 */
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GameData.h"
#include "records/tables/GameData.h"
#include "settings/SystemOption.h"
#include "settings/developer/console/DevConsoleCommands.h"

// The result may be null, so callers pass it through Found.
static ZO_CostumeSlot* FindCostumeSlot(int index) {
    return ZO_PlayerData::hunterData.costumeAbility.GetSlot(index, ZO_GameData::GameContents.maxCostumeSlot);
}

// The costume table has one row for each level, so its size is the highest one. With an empty
// table the range is 1 to 0 and every level is refused.
static void RequireCostumeLevel(int level) {
    CommandTable::RequireWithin(level, 1, Tables().costumeInfoList.size(), "a costume's level");
}

void DevConsoleCommands::AddHunter(CommandTable& table) {
    static ZO_HunterData& hunter = ZO_PlayerData::hunterData;

    table.Add("HunterAttack", "lv", "Sets the hunter's attack level", [](Level lv) {
        hunter.lvAttack = lv;
        Save({.hunterData = true});
    });
    table.Add("HunterDefense", "lv", "Sets the hunter's defence level", [](Level lv) {
        hunter.lvDefense = lv;
        Save({.hunterData = true});
    });
    table.Add("HunterHp", "lv", "Sets the hunter's health level", [](Level lv) {
        hunter.lvHp = lv;
        Save({.hunterData = true});
    });
    table.Add("hlevel", "n", "Sets all three", [](Level n) {
        // One Level sets all three, so they can't drift apart here as they can with the three
        // commands above.
        hunter.lvAttack = hunter.lvDefense = hunter.lvHp = n;
        Save({.gamePlayData = true, .hunterData = true});
    });
    table.Add("HunterSkill", "id lv", "Sets the level of a skill that was bought once", [](int id, Level lv) {
        Found(hunter.GetSkillData(id), "skill among those bought").level = lv;
        Save({.hunterData = true});
    });
    table.Add("HunterMeditation", "lv", "The same for meditation", [](Level lv) {
        Found(hunter.GetSkillData(data_SkillInfo::GetSkillId(PassiveType::Skill_Meditation)),
              "skill among those bought")
            .level = lv;
        Save({.showBusy = true, .hunterData = true});
    });

    // Changes the slots' levels alone. Abilities keep the strength they were given, even where
    // CostumeAbility worked it out from an older level.
    table.Add("CostumeLevel", "lv", "Sets the level of every costume slot", [](int lv) {
        RequireCostumeLevel(lv);
        for (ZO_CostumeSlot& slot : hunter.costumeAbility.slots) slot.lv = lv;
        Save({.hunterData = true});
    });
    table.Add("CostumeLevelOnce", "slotNum lv", "Sets the level of one slot, counted from 0", [](int slotNum, int lv) {
        RequireCostumeLevel(lv);
        Found(FindCostumeSlot(slotNum), "slot").lv = lv;
        Save({.hunterData = true});
    });
    table.Add("ChangeCostumeCount", "slotNum count", "Sets a slot's failed draws", [](int slotNum, int count) {
        RequireWithin(count, 0, 1'000'000, "the count");
        Found(FindCostumeSlot(slotNum), "slot").cnt = count;
        Save({.hunterData = true});
    });
    table.Add("ResetCostumeCount", "[lv]", "Forgets the failed draws of every slot", [] {
        for (ZO_CostumeSlot& slot : hunter.costumeAbility.slots) slot.cnt = 0;
        Save({.hunterData = true});
    });
    table.Add("ResetCostume", "[n]", "Takes every slot back to level 1, without abilities", [] {
        hunter.costumeAbility.selectedSlot = 1;
        // The count of failed draws is read before the slot is overwritten and carried over.
        // Everything else in the slot falls back to its default.
        for (ZO_CostumeSlot& slot : hunter.costumeAbility.slots) slot = {.cnt = slot.cnt};
        Save({.showBusy = true, .hunterData = true});
    });
    table.Add("CostumeAbility", "position id", "Sets an ability of the first slot, from 1", [](int position, int id) {
        ZO_CostumeSlot& slot = Found(FindCostumeSlot(0), "slot");
        Require(position >= 1 && position <= std::ssize(slot.abilities), "the first slot has no ability there");
        // Positions are typed from 1 and stored from 0. The strength is 20 for each level of the
        // slot, so a slot at level 3 gives 60. An unknown id is refused before the old ability is
        // overwritten.
        slot.abilities[position - 1] = {.id = Found(data_AbilityInfo::Find(id), "ability").id, .lv = 20.f * slot.lv};
        Save({.hunterData = true});
    });

    // With level 3, each rune whose condition is 0 gets level 3, and of the others the three with
    // the lowest ids get level 1.
    table.Add("RuneUpgrade", "level", "Gives the plain runes at that level, and so many prime ones", [](Level level) {
        hunter.runeDataList.clear();
        std::vector<int> primes;
        for (const data_RuneInfo& row : Tables().runeInfoList) {
            if (row.condition == 0)
                hunter.runeDataList.push_back({.id = row.id, .level = level});
            else
                primes.push_back(row.id);
        }
        // Sorted, so that the choice goes by id and not by the order of the table. The smaller of
        // the two sizes is taken because resize would otherwise fill up with runes of id 0.
        std::ranges::sort(primes);
        primes.resize(std::min<size_t>(primes.size(), level));
        for (const int id : primes) hunter.runeDataList.push_back({.id = id, .level = 1});
        Save({.hunterData = true});
    });
    table.Add("ResetRuneTest", "[level]", "Sets every rune to level 0", [] {
        Require(hunter.runeDataList.empty(), "runes without a level count as lost data; ResetRune takes them away");
    });
    table.Add("ResetRune", "[level]", "Takes all runes", [] {
        hunter.runeDataList.clear();
        Save({.hunterData = true});
    });
    table.Add("ResetBuff", "[n]", "Ends the bought buffs", [] {
        // The buffs are recorded in two places, the hunter's list and a saved time for each id,
        // and both are cleared.
        hunter.buffData.buffList.clear();
        for (const char* id :
             {"Soul_Mirrowel_AttackPower", "Soul_Mirrowel_AttackSpeed", "Soul_Mirrowel_Health", "Soul_Mirrowel_Gold"})
            SystemOption::SaveTime(id, 0);
        // The game scene is requested from the callback, whatever result it is handed.
        ZO_CloudScript::UpdateWT([](bool) { GoToGame(); });
        Save({.hunterData = true});
    });
}
