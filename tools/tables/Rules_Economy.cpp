// Rules of items, mails, the shop, draws, events, passes, missions and the interface.
#include <cmath>
#include <set>

#include "records/GlobalStrings.h"
#include "tables/Rules.h"

using Product = data_ShopProductInfo;
using Category = Product::Category;
using Event = data_EventInfo::Type;

// Stricter than NeedReward: the currency's key has to be among those of the wallet, so currencies
// kept in the player's data are refused. The fault is placed by the row that Each is at, so both
// may be called only from within Each.
void Rules::NeedWalletReward(ItemType type, double amount) {
    const data_ItemType* item = data.itemTypeList.Find(type);
    Need(item && GlobalStrings::moneyWallet.contains(item->vcKey) && amount > 0,
         "the reward has to be some of a wallet currency");
}

void Rules::NeedReward(ItemType type, double amount) {
    // Find gives null for a type without a row, None for instance if the table has none, and that
    // is reported as a fault too. The test of item therefore has to stand first.
    const data_ItemType* item = data.itemTypeList.Find(type);
    Need(item && item->category != data_ItemType::Category::No && amount > 0,
         "the reward has to be some of a currency");
}

// Checks the item types against the two lists of currencies in GlobalStrings, then the mails. The
// rewards of nearly all the other tables rest on itemTypeList, since NeedReward and
// NeedWalletReward look their types up there.
void Rules::CheckItems() {
    int type = 0;
    Each(ROWS(itemTypeList), [&](const data_ItemType& row) {
        // type is raised before it is compared, so the first row has to be type 1 and no number
        // may be left out. After the loop it holds the number of rows, which has to be that of AD,
        // the last type.
        Need(int(row.type) == ++type, "item types stand in their own order");
        // The wallet is asked first, so a key in both lists counts as Wallet; a key in neither
        // counts as No, which NeedReward doesn't accept as a reward.
        const auto held = GlobalStrings::moneyWallet.contains(row.vcKey)         ? data_ItemType::Category::Wallet
                          : GlobalStrings::moneyPlayGameData.contains(row.vcKey) ? data_ItemType::Category::PlayerData
                                                                                 : data_ItemType::Category::No;
        // DropItem alone may carry another category than its key suggests.
        Need(row.category == held || row.type == ItemType::DropItem,
             "the category says where " + row.vcKey + " is held: " + std::string(NameOf(held)));
        Need(!row.nameAlias.empty(), "it needs a name");
    });
    Need("itemTypeList", type == int(ItemType::AD), "there is a row for every type");

    NeedDistinct(ROWS(mailInfoList), [](const auto& row) { return row.mailType; });
    Each(ROWS(mailInfoList), [&](const data_MailInfo& row) {
        NeedReward(row.rewardType, row.amount);
        // The second reward is optional: with None its amount isn't looked at.
        if (row.rewardType2 != ItemType::None) NeedReward(row.rewardType2, row.amount2);
    });
    // The code sends these mails by number, so each needs a row, whether or not another table
    // mentions it.
    for (const int mail : GlobalStrings::mailTypes)
        Need("mailInfoList", data.mailInfoList.Find(data_MailInfo::Type(mail)),
             "no row for " + std::string(NameOf(data_MailInfo::Type(mail))));
}

// Checks the products row by row, then the products and tabs that have to exist whatever the rows
// say. Products are found by productId, by iapId or by category and commonData, so these fields
// carry a different meaning from tab to tab.
void Rules::CheckShop() {
    NeedDistinct(ROWS(shopProductInfoList), [](const auto& row) { return row.productId; });
    NeedDistinct(ROWS(shopProductInfoList), [](const auto& row) { return row.iapId; });
    // May be null when priceInfoList has no such row. The check of skill books tests for that
    // before it reads the price, and then reports each book.
    const auto* bookPrice =
        FirstRow(data.priceInfoList, [](const auto& row) { return row.type == data_PriceInfo::Type::WorldBossSkill; });
    Each(ROWS(shopProductInfoList), [&](const Product& row) {
        // Both have to say the same: a limit without a quantity is refused, and so is a quantity
        // without a kind of limit.
        Need((row.limitedType == LimitedType::No) == (row.limitQuantity == 0),
             "limitQuantity and limitedType belong together");
        const auto isCash = row.priceType == ItemType::RM;
        // Only what is sold for real money has to be in the catalog; products for game currencies
        // pass at once.
        Need(!isCash || Any(data.catalogInfoList, [&](const auto& entry) { return entry.iapId == row.iapId; }),
             "catalogInfoList has no " + row.iapId);
        Need(row.conditionId.empty() || data.shopProductInfoList.Find(row.conditionId),
             "there is no product " + row.conditionId);
        Need(row.category != Category::Buff || row.amount > 0, "a subscription's amount is its days, any other's is 1");
        Need(row.category != Category::Buff ||
                 Any(data.soulBuffInfoList, [&](const auto& blessing) { return blessing.id == row.commonData; }),
             "commonData is the blessing's id in soulBuffInfoList");
        // Works in both directions: a pack that the game draws may not stand in another tab, and
        // the tab RunePiece may not hold anything else.
        Need((row.category == Category::RunePiece) ==
                 (row.draw == Product::Draw::Enchant || row.draw == Product::Draw::Advent),
             "packs that the game draws are sold in the tab RunePiece, and nothing else is");
        if (row.draw == Product::Draw::SkillBook)
            Need(row.limitedType == LimitedType::No && bookPrice && row.price == bookPrice->basePrice,
                 "a skill book has no limit and the price of WorldBossSkill in priceInfoList");
        // Compares what one unit of price buys, multiplied crosswise so that nothing is divided by
        // a price. An offer of 1000 for 10 beside a monthly pack of 3000 for 25 fails: 3000 * 10 =
        // 30000 is at least 1000 * 25 = 25000. An equal rate fails as well; packs with another
        // reward don't count.
        if (row.category == Category::BigDeal || row.category == Category::EventShop)
            Need(!Any(data.shopProductInfoList,
                      [&](const Product& pack) {
                          return pack.category == Category::LimitedPackage && pack.rewardType == row.rewardType &&
                                 pack.amount * row.price >= row.amount * pack.price;
                      }),
                 "a special offer is no cheaper than the monthly pack");
        // The returns leave the check of this row, not CheckShop, so a rule for all products has
        // to stand above the switch. Tabs that aren't listed may sell for any currency.
        switch (row.category) {  // which currencies the lists can take
            case Category::Diamond:
            case Category::LimitedPackage:
            case Category::Buff:
            case Category::BigDeal:
            case Category::EventShop: return Need(isCash, "this tab sells for real money (RM)");
            case Category::Item:
            case Category::Cube:
                return Need(row.priceType == ItemType::Diamond || row.priceType == ItemType::GoldPiece ||
                                row.priceType == ItemType::SilverPiece,
                            "this tab sells for diamonds, gold pieces or silver pieces");
            case Category::WorldBoss:
                return Need(row.priceType == ItemType::WorldBossCoin, "this tab sells for boss coins");
            case Category::RunePiece:
                return Need(row.priceType == ItemType::RunePiecePurple, "this tab sells for purple rune pieces");
            default: return;
        }
    });
    using G = GlobalStrings;
    // The code asks for these products by their id, so renaming one in the table alone would break
    // the link.
    for (const char* id : {G::KEY_EXCHANGE_1, G::KEY_LPG_PASS_01, G::BUFF_BN_KEY_1, G::AD_MONSTER_GACHA,
                           G::AD_WEAPON_GACHA, G::AD_PET_GACHA})
        Need("shopProductInfoList", data.shopProductInfoList.Find(id), std::string("the game sells ") + id);
    for (const char* id : {G::ITEM_DUNGEON_TICKET_ID, G::ITEM_TRIBETOWER_TICKET_ID, G::ITEM_ADVENTURE_TICKET_ID}) {
        const Product* row = data.shopProductInfoList.Find(id);
        // The row is tested first, as a missing product gives null; it is reported with the same
        // words as a missing limit.
        Need("shopProductInfoList", row && row->limitedType != LimitedType::No,
             std::string(id) + " needs a limit: a guide mission sees by it that it was bought");
    }
    // For meals commonData is the hour, so each of the three needs a row of its own in ThreeMeals.
    for (const int hour : {9, 12, 18})
        Need("shopProductInfoList",
             Any(data.shopProductInfoList,
                 [&](const auto& row) { return row.category == Category::ThreeMeals && row.commonData == hour; }),
             "no meal at " + std::to_string(hour));
    // Rows of ChatEvent carry the name of a day in iapId in place of a store's id, or Week for the
    // eighth reward. The names have to match letter by letter.
    for (const char* day : {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday", "Week"})
        Need("shopProductInfoList",
             Any(data.shopProductInfoList,
                 [&](const auto& row) { return row.category == Category::ChatEvent && row.iapId == day; }),
             std::string("no phrase reward for ") + day);
    // Products that aren't shown don't fill a tab, so at least one of the category needs isShow.
    Each(ROWS(shopInfoList), [&](const data_ShopInfo& row) {
        Need(Any(data.shopProductInfoList,
                 [&](const auto& product) { return product.category == row.category && product.isShow; }),
             "the tab would be empty");
    });
}

// Checks the draw buttons, the rewards for draw levels, the weights of pets and what hatches from
// eggs. The weights of monsters and weapons are summed elsewhere, in CheckMonsters and
// CheckEquipment.
void Rules::CheckDraws() {
    using Draw = data_GachaShopInfo;
    NeedDistinct(ROWS(gachaShopInfoList),
                 [](const auto& row) { return std::tuple(row.gachaCategory, row.gachaType, row.moneyType); });
    // 3 categories * 3 ways to pay * 5 sizes = 45. As no two rows share all three keys, a missing
    // button shows up in this count.
    Need("gachaShopInfoList", data.gachaShopInfoList.size() == 45,
         "there are 45 buttons: three categories, each with five for tickets, diamonds and videos");
    // The types for tickets and diamonds have their amount in the name, those for videos only a
    // number: Type_AD_1 draws 5 and Type_AD_5 draws 40.
    const std::map<Draw::GachaType, int> sizes = {{Draw::GachaType::Type_1, 1},     {Draw::GachaType::Type_11, 11},
                                                  {Draw::GachaType::Type_34, 34},   {Draw::GachaType::Type_58, 58},
                                                  {Draw::GachaType::Type_120, 120}, {Draw::GachaType::Type_AD_1, 5},
                                                  {Draw::GachaType::Type_AD_2, 10}, {Draw::GachaType::Type_AD_3, 20},
                                                  {Draw::GachaType::Type_AD_4, 30}, {Draw::GachaType::Type_AD_5, 40}};
    Each(ROWS(gachaShopInfoList), [&](const Draw& row) {
        const auto size = sizes.find(row.gachaType);
        Need(size != sizes.end() && row.amount == size->second, "the amount isn't that of its gachaType");
        Need(!row.vcKey.empty(), "vcKey is empty");
    });
    Each(ROWS(gachaLevelRewardInfoList), [&](const data_GachaLevelRewardInfo& row) {
        Need(row.gachaLevel >= 2, "players begin at level 1: it can't be reached");
        // Rewards for pets need no mail; for the other categories mailType has to have a row in
        // mailInfoList.
        Need(row.category == GachaCategory::Pet || data.mailInfoList.Find(row.mailType), "there is no such mail");
    });

    float pets = 0;
    for (const data_PetWeightInfo& row : data.petWeightInfoList) pets += row.weight;
    // Floats seldom add up to exactly 1, hence the small tolerance. A sum of 0.99999 passes, one
    // of 0.999 doesn't.
    Need("petWeightInfoList", std::abs(pets - 1) < 1e-4f, "the weights add up to 1: they are shown as percentages");
    Each(ROWS(petWeightInfoList), [&](const data_PetWeightInfo& row) {
        const data_MonsterInfo* pet = data.monsterInfoList.Find(row.id);
        // The rating stands in both tables and has to be changed in both. The test of pet comes
        // first because Find gives null for an unknown id.
        Need(pet && pet->rating == row.rating && row.weight > 0,
             "there is no such pet of this rating, or its weight is 0");
    });

    for (const ItemType item : {ItemType::Monster, ItemType::Weapon})
        for (const auto& [name, egg] : NamesOf(data_EggWeightInfo::EggType{}).All())
            if (egg && (item == ItemType::Monster || egg < int(data_EggWeightInfo::EggType::God)))
                Need("eggWeightInfoList",
                     Any(data.eggWeightInfoList,
                         [&, egg = egg](const auto& row) { return row.itemType == item && int(row.eggType) == egg; }),
                     "nothing hatches from " + std::string(NameOf(item)) + ", " + std::string(name));
}

// Checks events, their rewards and the calendars. Rewards are kept in a dictionary with one list
// of rows per event, so Each is given the key as well, and _index begins at 0 again for each list.
void Rules::CheckEvents() {
    NeedDistinct(ROWS(eventInfoList), [](const auto& row) { return row.eventType; });
    for (const auto& [name, type] : NamesOf(Event{}).All())
        Need("eventInfoList",
             type == int(Event::None) ||
                 Any(data.eventInfoList, [type = type](const auto& row) { return int(row.eventType) == type; }),
             "no " + std::string(name));

    // Counts the days of each track across all lists. It has to live outside the loop, as the
    // totals are compared with 31 after it.
    std::map<EventSub, int> attendance;
    for (const auto& [key, rows] : data.eventRewardInfoDic) {
        Each(
            "eventRewardInfoDic", rows,
            [&](const data_EventRewardInfo& row) {
                Need(row.condition > 0, "the condition has to be above 0");
                NeedReward(row.rewardType, row.amount);
                // The wheel counts its rows from 0 but the grades of EventHunter below count from
                // 1: the third row has index 2 in the one and 3 in the other.
                if (row.eventType == Event::EventRoulette)
                    Need(row.index == int(_index), "the wheel's rows are numbered from 0");
                if (row.eventType == Event::EventHunter)
                    Need(row.index == int(_index) + 1, "the grades are numbered from 1");
                // Each track has its own counter, so rows of Gold and Free may be mixed as long as
                // each track runs 1, 2, 3 in itself.
                if (row.eventType == Event::AttendPassEvent)
                    Need(row.condition == ++attendance[row.eventSubId],
                         "each track has a row for every day of the month, in order");
                // Comes on top of NeedReward: for this event a currency in the player's data isn't
                // enough.
                if (row.eventType == Event::ReachEvent1) NeedWalletReward(row.rewardType, row.amount);
            },
            key);
    }
    // Gives 0 for an event without a list, so that a missing key is reported as a wrong count.
    const auto count = [&](const char* event) {
        const auto rows = data.eventRewardInfoDic.find(event);
        return rows == data.eventRewardInfoDic.end() ? 0 : int(rows->second.size());
    };
    Need("eventRewardInfoDic", count("EventRoulette") >= 8, "the wheel shows eight of its rows");
    Need("eventRewardInfoDic", count("EventHunter") == 16, "EventHunter has 16 grades");
    Need("eventRewardInfoDic", attendance[EventSub::Gold] == 31 && attendance[EventSub::Free] == 31,
         "AttendPassEvent has 31 days for Gold and for Free");

    // The calendars take their rows by place: 28 days of currencies, then the first week.
    Need("attendationInfoList", data.attendationInfoList.size() == 35, "there are 28 days and then the seven of Day7");
    Each(ROWS(attendationInfoList), [&](const data_AttendationInfo& row) {
        const bool isWeek = _index >= 28;
        // Row 0 is day 1 and row 27 day 28; with row 28 the count starts again at day 1 of the
        // first week, and row 34 is its day 7.
        Need((row.attendType == Event::Day7) == isWeek && row.dayCount == int(_index) % 28 + 1,
             "this is the row of day " + std::to_string(_index % 28 + 1));
        // A monster is given only in the first week, where rewardSubId is its id. Any other reward
        // has to go to the wallet.
        if (row.rewardType != ItemType::Monster)
            NeedWalletReward(row.rewardType, row.amount);
        else
            Need(isWeek && HasMonster(row.rewardSubId), "there is no such monster, or it isn't the first week");
    });
    Need("eventBuffInfoList", data.eventBuffInfoList.size() == 5, "there are five buff events");
    Need("soulBuffInfoList", data.soulBuffInfoList.size() == 12, "there are twelve blessings");
    Each(ROWS(soulBuffInfoList), [&](const data_SoulBuffInfo& row) {
        // Infinity has to be off for the ids 1 to 4 and on for 5 to 12.
        Need(row.id == int(_index) + 1 && row.infinity == (row.id > 4), "ids count from 1; the first four run out");
    });
}

// Checks from both sides: each bundle needs tiers and a product, and each list of tiers has to fit
// the length its pass allows. Bundles are linked to the shop by iapId, not by productId.
void Rules::CheckPasses() {
    Each(ROWS(battlePassbundleInfoList), [&](const data_BattlePassBundleInfo& row) {
        Need(data.battlePassInfoDic.contains(row.bundleId), "it has no tiers in battlePassInfoDic");
        Need(Any(data.shopProductInfoList, [&](const auto& product) { return product.iapId == row.bundleId; }),
             "the shop doesn't sell it");
    });
    for (const auto& [bundle, rows] : data.battlePassInfoDic) {
        // The first two passes have a fixed length. For all others 32 is only an upper limit,
        // which is why the count after the loop is compared only when most isn't 32.
        const size_t most = bundle == GlobalStrings::KEY_BATTLE_PASS_1   ? 28
                            : bundle == GlobalStrings::KEY_BATTLE_PASS_2 ? 30
                                                                         : 32;
        // Begins at 0 for each pass, so the first tier's condition has to be above 0 as well.
        int last = 0;
        Each(
            "battlePassInfoDic", rows,
            [&](const data_BattlePassInfo& row) {
                Need(row.index == int(_index) && _index < most,
                     "tiers are numbered from 0, up to " + std::to_string(most - 1));
                Need(row.condition > last, "each tier asks for more than the one before");
                last = row.condition;
                // Each tier pays on both tracks, so neither the gold nor the free reward may be
                // left empty.
                NeedReward(row.rewardGold, row.rewardGoldAmount);
                NeedReward(row.rewardFree, row.rewardFreeAmount);
            },
            bundle);
        Need("battlePassInfoDic", most == 32 || rows.size() == most,
             bundle + " has " + std::to_string(most) + " tiers");
    }
}

// Checks the steps of the tutorial, which are tied to their place: row 0 is step 1. Numbers of
// steps also stand in the two tables below, so inserting or moving a step means changing those
// numbers too.
void Rules::CheckTutorial() {
    using E = GameplayEventType;
    // These steps are done by their event alone: raised when the step begins, it would finish it unseen.
    const std::set<int> asksForAnything = {6, 11, 14, 20, 28, 37, 39};
    // The event that ends each of these steps, which its row may not name as gameEvent. Step 5,
    // for example, ends with ConsumeMonsterEgg.
    const std::map<int, E> ends = {{5, E::ConsumeMonsterEgg}, {8, E::ConsumeWeaponEgg},     {9, E::ChangeWeapon},
                                   {12, E::OpenBattleReport}, {13, E::OpenMonsterRelation}, {27, E::SendChat}};
    Each(ROWS(tutorialInfoList), [&](const data_TutorialInfo& row) {
        const int step = int(_index) + 1;
        Need(int(row.type) == step,
             "this is the row of step " + std::to_string(step) + ": a gap hides the tutorial for good");
        const auto end = ends.find(step);
        Need(end == ends.end() || row.gameEvent != end->second, "its gameEvent would finish it at once");
        // A condition is needed to tell when a step is done. Exempt are the steps that end by
        // their event and those listed in asksForAnything.
        Need(end != ends.end() || row.condition > 0 || asksForAnything.contains(step), "it needs a condition");
        const bool hasPages = row.popupGameEvent == E::OpenHunterManager || row.popupGameEvent == E::OpenDeckSetting ||
                              row.popupGameEvent == E::OpenPopupGachaShop;
        // Three cases: the screens in hasPages need a page, OpenMonsterList may go with or without
        // one, and the rest may not have one.
        Need(hasPages ? !row.popupSubString.empty()
                      : row.popupSubString.empty() || row.popupGameEvent == E::OpenMonsterList,
             "popupSubString names a page of the screen, or is empty where there are none: else nothing opens");
        NeedReward(row.rewardType, row.amount);
    });
    // Neither number 0 nor MAX is a step, so there is one row less than MAX says.
    Need("tutorialInfoList", data.tutorialInfoList.size() == size_t(TutorialType::MAX) - 1,
         "the tutorial has 39 steps");
}

// Checks the ordinary missions row by row, then the guide missions as a chain. For the chain it
// plays through the table in order and keeps what a player has reached and been paid by then, so a
// row can fail merely because it stands too early.
void Rules::CheckMissions() {
    using Type = data_MissionInfo::Type;
    NeedDistinct(ROWS(missionInfoList), [](const auto& row) { return row.missionType; });
    Each(ROWS(missionInfoList), [&](const data_MissionInfo& row) {
        Need(row.condition > 0, "the condition has to be above 0");
        NeedWalletReward(row.rewardType, row.amount);
        // Relies on the order of the enum: all types up to Daliy_WorldBossPlay are daily. A new
        // daily type has to be put before it, or its rows will be refused.
        const bool isDaily = row.missionType <= Type::Daliy_WorldBossPlay;
        Need((int(row.isDaily) == int(data_MissionInfo::IsDaily::Daily)) == isDaily, "isDaily doesn't fit the type");
    });
    // None and Max only mark the ends of the enum and need no row.
    for (const auto& [name, type] : NamesOf(Type{}).All())
        if (type != int(Type::None) && type != int(Type::Max))
            Need("missionInfoList",
                 Any(data.missionInfoList, [type = type](const auto& row) { return int(row.missionType) == type; }),
                 "no row for " + std::string(name) + ": it would never be counted");

    using E = GameplayEventType;
    using G = data_GuideMissionInfo::Types;
    const auto eventOf = [](G type) {  // raised when the mission begins, so that what is already done counts
        switch (type) {
            case G::MedalOpen: return E::DoneMedal;
            case G::HunterStatEnchantAtk:
            case G::HunterStatEnchantDef:
            case G::HunterStatEnchantHp:
            case G::HunterSkillEnchant: return E::EnchantHunter;
            case G::WeaponEnchantSSLevel:
            case G::WeaponEnchantBuffAtk:
            case G::WeaponEnchantBuffHp:
            case G::WeaponEnchantBuffDef:
            case G::WeaponDecomposition: return E::EnchantWeapon;
            case G::StageClear: return E::ClearStage;
            case G::DungeonStageFire:
            case G::DungeonStageIce:
            case G::DungeonStagePoison:
            case G::DungeonStageGold: return E::DoneDungeon;
            case G::DeckCollection: return E::RegisterCollectionDeck;
            case G::CostumeLevel: return E::ChangeCostume;
            case G::MonsterGachaCount:
            case G::WeaponGachaCount:
            case G::PetDragonGachaCount: return E::GachaShop;
            case G::PurchaseDungeonTicket:
            case G::PurchaseTribeTowerTicket:
            case G::PurchaseAdventureTicket:
            case G::PurchaseWorldBossSkillBook: return E::PurchaseItem;
            case G::TribeTowerClearStage: return E::DoneTribeTower;
            case G::PetDragonEnchant: return E::EnchantPetDragon;
            case G::AdventureClearStage: return E::DoneAdventure;
            case G::RuneUpgrade:
            case G::RuneDecompose:
            case G::Runecompose:
            case G::PrimeRuneUpgrade: return E::EnchantRune;
            case G::WorldBossPlay:
            case G::WorldBossSkillUp: return E::DoneWorldBoss;
            case G::LaboratoryLevelUp_RangeAttack:
            case G::LaboratoryLevelUp_TankerDefence: return E::EnchantLaboratory;
            case G::ChallengeBoss: return E::ChallengeBoss;
            // A type that isn't listed above is taken to be about monsters, so a new guide mission
            // of another kind needs a case of its own.
            default: return E::EnchantMonster;
        }
    };
    // The stage that opens a screen is the condition of its button. A screen without a button
    // counts as open from the start, with 0.
    const auto gateOf = [&](E screen) {
        const auto row = std::ranges::find(data.bottomHudItemInfoList, screen, &data_BottomHudItemInfo::eventType);
        return row == data.bottomHudItemInfoList.end() ? 0 : row->condition;
    };
    std::set<ItemType> paid;                                     // by the missions before
    const auto modeOf = [&](const data_GuideMissionInfo& row) {  // without which its screen has nothing to work with
        const auto rune = std::ranges::find(data.runeInfoList, row.gameEventSubId, &data_RuneInfo::id);
        // The rune may be upgraded before its mode is open if an earlier mission has paid the
        // currency it costs. Without that, or with a rune that isn't in the table, the mission has
        // to wait for OpenAdventure.
        const bool hasPieces = rune != data.runeInfoList.end() && paid.contains(rune->priceType);
        if (row.gameEvent == E::EnchantRune && !hasPieces) return E::OpenAdventure;
        switch (row.type) {
            case G::PurchaseAdventureTicket: return E::OpenAdventure;
            case G::PurchaseTribeTowerTicket: return E::OpenTribeTower;
            case G::PurchaseWorldBossSkillBook: return E::OpenWorldBoss;
            case G::PetDragonGachaCount: return E::OpenPetDragon;
            // For all other missions there is no second screen, and the popup's own gate counts
            // twice without effect.
            default: return row.popupGameEvent;
        }
    };
    int cleared = 0;  // by whoever has come so far
    Each(ROWS(guideMissionInfoList), [&](const data_GuideMissionInfo& row) {
        // The later of two gates decides: that of the screen which opens and that of the mode
        // behind it. A ticket may be bought in a shop that is open long before the mode it is for.
        const int gate = std::max(gateOf(row.popupGameEvent), gateOf(modeOf(row)));
        Need(gate <= cleared,
             "it is locked until stage " + std::to_string(gate) + ": put it after a mission that asks for that");
        // A dungeon mission with condition 3 needs an earlier StageClear of at least 300.
        if (row.gameEvent == E::DoneDungeon)
            Need(100 * row.condition <= cleared, "a dungeon's level is made for a hundred times that stage");
        // Both lines come after the tests above, so a mission can't open its own screen or pay for
        // its own rune. cleared takes the latest StageClear, not the highest.
        if (row.type == G::StageClear) cleared = row.condition;
        paid.insert(row.rewardType);
        Need(row.id == int(_index) + 1, "the ids are 1, 2, 3 …: a gap ends the chain");
        Need(row.condition > 0, "the condition has to be above 0");
        Need(row.gameEvent == eventOf(row.type), "its gameEvent is " + std::string(NameOf(eventOf(row.type))) + ", " +
                                                     std::to_string(int(eventOf(row.type))));
        const auto hasPages = {E::OpenHunterManager, E::OpenWeaponList,     E::OpenLaboratory,
                               E::OpenMonsterList,   E::OpenPopupGachaShop, E::OpenPopupShop};
        // One side has to be true and the other false: a screen with pages needs a name, one
        // without needs the cell empty. Unlike in the tutorial, OpenMonsterList has to name its
        // page here.
        Need((std::ranges::find(hasPages, row.popupGameEvent) != hasPages.end()) != row.popupSubString.empty(),
             "popupSubString names a page of the screen, or is empty where there are none: else nothing opens");
        NeedReward(row.rewardType, row.amount);
    });
}

// Checks languages, the toolbar, the buttons at the bottom and the tips. The buttons matter beyond
// the interface, since CheckMissions reads from them when a screen opens.
void Rules::CheckInterface() {
    NeedDistinct(ROWS(languageCodeInfoList), [](const auto& row) { return row.name; });
    Each(ROWS(languageCodeInfoList), [&](const data_LanguageCodeInfo& row) {
        Need(!row.nativeName.empty() && !row.backendCode.empty() && !row.chatChannel_01.empty() &&
                 !row.chatChannel_02.empty(),
             "a language fills all cells of its row");
    });
    // Starts from the enum, so a toolbar type that was added without a row is found here.
    for (const auto& [name, type] : NamesOf(data_ToolbarItem::Type{}).All()) {
        if (type == int(data_ToolbarItem::Type::BattlePass)) continue;  // the pass has an icon of its own
        Need("toolbarItemInfoList",
             Any(data.toolbarItemInfoList, [type = type](const auto& row) { return int(row.toolbarType) == type; }),
             "no " + std::string(name));
    }
    // gateOf in CheckMissions takes the first row of a screen, so a second one with another
    // condition would never be read.
    NeedDistinct(ROWS(bottomHudItemInfoList), [](const auto& row) { return row.eventType; });
    Each(ROWS(bottomHudItemInfoList), [&](const data_BottomHudItemInfo& row) {
        Need(row.eventType != GameplayEventType::No, "the button does nothing");
        // Counts all buttons of the same type anew for each row, so a sub-menu with six entries is
        // reported at all six.
        Need(std::ranges::count(data.bottomHudItemInfoList, row.type, &data_BottomHudItemInfo::type) <= 5,
             "a sub-menu has room for five entries");
    });
    Need("gametipinfoList_clear", !data.gametipinfoList_clear.empty(), "there is no tip");
}
