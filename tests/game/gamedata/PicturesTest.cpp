/*
 * Loads the real tables, pictures and figures and looks up the names that the tables hold. Table
 * loading needs frames to finish, so two are run before any row is read. Most tables go through
 * one shared helper that takes the field to check, and the rows with figures are then looked up a
 * second time by their figure name.
 */
#include "engine/animation/Figures.h"
#include "engine/drawing/Sprites.h"
#include "engine/platform/Platform.h"
#include "gamedata/DataTable.h"

// Whatever a table names can be seen.
TEST(Pictures, TablesNameOnlyWhatWasDrawn) {
    Platform platform{{.assets = DataFolder()}};
    DataTable::Instance().LoadData();
    World::Frame(1);
    World::Frame(1);
    Sprites::All().Load(DataFolder() + "/pictures");
    Figures::All().Load(DataFolder() + "/pictures");

    // An empty name passes, since a row may go without a picture.
    const auto picture = [](const std::string& name) { EXPECT_TRUE(name.empty() || Sprites::All().Find(name)); };
    const auto each = [&](const auto& rows, auto field) {
        // Without this an empty table would pass, as the loop below would check nothing.
        EXPECT_FALSE(rows.empty());
        for (const auto& row : rows) picture(row.*field);
    };
    const data_GameData& tables = Tables();
    each(tables.monsterInfoList, &data_MonsterInfo::monsterRes);
    each(tables.weaponInfoList, &data_WeaponInfo::weaponRes);
    each(tables.costumeInfoList, &data_CostumeInfo::profileIcon);
    each(tables.hunterSkinInfoList, &data_HunterSkinInfo::profileIcon);
    each(tables.itemTypeList, &data_ItemType::res);
    each(tables.artifactInfoList, &data_ArtifactInfo::artifactRes);
    each(tables.runeInfoList, &data_RuneInfo::runeRes);
    // Runes are gone through twice because a row names two pictures.
    each(tables.runeInfoList, &data_RuneInfo::priceBG);
    each(tables.medalInfoList, &data_MedalInfo::res);
    each(tables.skillInfoList, &data_SkillInfo::skillRes);
    each(tables.passiveDataList, &data_PassiveData::res);
    each(tables.soulBuffInfoList, &data_SoulBuffInfo::res);
    each(tables.monsterLapInfoList, &data_monsterLapInfo::iconRes);
    each(tables.toolbarItemInfoList, &data_ToolbarItem::icon);
    each(tables.bottomHudItemInfoList, &data_BottomHudItemInfo::icon);
    each(tables.battleListInfoList, &data_BattleListInfo::icon);
    each(tables.shopProductInfoList, &data_ShopProductInfo::productIcon);
    each(tables.eventInfoList, &data_EventInfo::icon);
    each(tables.landInfoList, &data_LandInfo::landRes);

    // Figures get no exception for empty names. Monsters use the same name for picture and figure,
    // while costumes and hunter skins have a separate skinId.
    for (const auto& row : tables.monsterInfoList) EXPECT_TRUE(Figures::All().Find(row.monsterRes));
    for (const auto& row : tables.costumeInfoList) EXPECT_TRUE(Figures::All().Find(row.skinId));
    for (const auto& row : tables.hunterSkinInfoList) EXPECT_TRUE(Figures::All().Find(row.skinId));
    for (const auto& row : tables.weaponInfoList)
        EXPECT_TRUE(Figures::All().FindWeapon(row.weaponRes)) << row.weaponRes;
    World::Reset();
}
