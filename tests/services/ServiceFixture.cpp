/*
 * Plays the part of the game towards a set of local services and prepares the world they run in.
 * Device turns calls that answer by callback into return values; Login stores the playerId that
 * Read and ReadTracker rely on, so Play or Login comes first. ServiceTest fills the tables once
 * per process and writes the title data files for each test. NewDevice and OpenServer then open
 * that folder with the fixture's now as their UTC clock, so devices and server see one world at
 * one time.
 */
#include "ServiceFixture.h"

#include <fstream>
#include <mutex>

#include "records/tables/GameData.h"

// These are seconds of the device's own, counted in _now; the fixture's now does not move with
// them.
void Device::Pass(double seconds) { services->Deliver(_now += seconds); }

Outcome<LoginReply> Device::Login(const Credential& credential, bool createAccount) {
    auto outcome = Ask<LoginReply>(
        [&](auto done, auto failed) { services->backend->Login(credential, createAccount, done, failed); });
    if (outcome.reply) playerId = outcome->playerId;
    return outcome;
}

void Device::Play(const std::string& customId) {
    const auto login = Login(Credential::CustomId(customId));
    ASSERT_TRUE(login.reply);
    // Without an earlier login the account is new, and NewlyCreated has to run before its first
    // GoodMorning. The TOffset of 9 sent here is what the meal test builds on: 3:00 UTC is noon
    // for the player.
    if (!login->lastLoginTime) {
        ASSERT_TRUE(Call("NewlyCreated", R"({"TagCannel":"channel_02","TagPlatform":"android","TOffset":9})")->result);
    }
    ASSERT_TRUE(Call("GoodMorning")->result);
}

Outcome<bool> Device::Write(const DataMap& data, const std::string& permission) {
    return Tell([&](auto done, auto failed) { services->backend->UpdateUserData(data, permission, done, failed); });
}

// Without ofPlayer it reads the logged-in player's own data. A failed request and a missing key
// both give an empty string, so the caller cannot tell them apart.
std::string Device::Read(const std::string& key, const std::string& ofPlayer) {
    const auto data = Ask<DataMap>([&](auto done, auto failed) {
        services->backend->GetUserData(ofPlayer.empty() ? playerId : ofPlayer, {key}, done, failed);
    });
    return data.reply && data->contains(key) ? data->at(key) : "";
}

int Device::ReadTracker() {
    const auto data = Ask<DataMap>([&](auto done, auto failed) {
        services->backend->GetUserReadOnlyData(playerId, {"LoginTracker"}, done, failed);
    });
    int tracker = 0;
    // The stored text must open with exactly {"loginTracker": and a number. A failed request, a
    // missing entry or other text leaves the tracker at 0.
    if (data.reply && data->contains("LoginTracker"))
        std::sscanf(data->at("LoginTracker").c_str(), R"({"loginTracker":%d)", &tracker);
    return tracker;
}

Outcome<FunctionReply> Device::Call(const std::string& function, const std::string& arguments,
                                    const std::string& requestId) {
    return Ask<FunctionReply>([&](auto done, auto failed) {
        services->backend->ExecuteFunction(function, arguments, requestId, done, failed);
    });
}

// Folds two levels into one text: no reply may have arrived at all, or a reply may carry the
// function's own error. The reply is checked first because outcome-> needs one. An empty text
// stands for a result, and "nothing" for a reply with neither error nor result.
std::string RefusalOf(const Outcome<FunctionReply>& outcome) {
    if (!outcome.reply) return outcome.error ? "failed: " + outcome.error->message : "no answer";
    if (outcome->error) return outcome->error->message;
    return outcome->result ? "" : "nothing";
}

ZO_Result_Wallet Device::Pay(const std::string& function, const std::string& arguments) {
    const auto outcome = Call(function, arguments);
    const std::string refusal = RefusalOf(outcome);
    EXPECT_EQ(refusal, "") << function;
    // There is no result to dereference after a refusal, so the caller gets an empty one; the
    // expectation above has already failed the test.
    if (!refusal.empty()) return {};
    return FromText<ZO_Result_Wallet>(*outcome->result);
}

// The tables that ship, but for what money can buy: there the tests know every row.
static void FillTables() {
    data_GameData tables = ReadBuiltTables();
    tables.itemTypeList.clear();
    tables.shopProductInfoList.clear();
    // Keeps only the mails from Wb_Grade1_Normal to Wb_Grade10_Elite, which relies on the enum
    // listing them in one unbroken run.
    std::erase_if(tables.mailInfoList, [](const data_MailInfo& mail) {
        using enum data_MailInfo::Type;
        return mail.mailType < Wb_Grade1_Normal || mail.mailType > Wb_Grade10_Elite;
    });
    using Item = data_ItemType;
    // The category tells who handles an item: Wallet codes are kept in the server's wallet, while
    // PlayerData codes, such as the rune pieces, leave it untouched when spent.
    const auto item = [&](ItemType type, Item::Category category, const char* code) {
        tables.itemTypeList.push_back({.type = type, .category = category, .vcKey = code});
    };
    item(ItemType::Diamond, Item::Category::Wallet, "DA");
    item(ItemType::GemCoin, Item::Category::Wallet, "GC");
    item(ItemType::DungeonTicket, Item::Category::Wallet, "DT");
    item(ItemType::MonsterEggMystery, Item::Category::PlayerData, "MEM");
    item(ItemType::RunePiecePurple, Item::Category::PlayerData, "RUP");

    using Product = data_ShopProductInfo;
    tables.shopProductInfoList.push_back({.category = Product::Category::Item,
                                          .priceType = ItemType::Diamond,
                                          .rewardType = ItemType::DungeonTicket,
                                          .price = 50,
                                          .iapId = "item_item_01",
                                          .productId = "item_item_01",
                                          .limitQuantity = 3,
                                          .limitedType = LimitedType::Day,
                                          .salesMethod = Product::SalesMethod::Bulk,
                                          .amount = 10});
    tables.shopProductInfoList.push_back({.category = Product::Category::HunterSkin,
                                          .priceType = ItemType::Diamond,
                                          .price = 300,
                                          .iapId = "item_skin_01",
                                          .productId = "item_skin_01",
                                          .salesMethod = Product::SalesMethod::Single});
    // RM marks a price in real money, so this is sold through the store. The amount of 30 is days:
    // tests expect the end date at now + 30 days.
    tables.shopProductInfoList.push_back({.category = Product::Category::Buff,
                                          .priceType = ItemType::RM,
                                          .rewardType = ItemType::SoulBuff,
                                          .price = 5,
                                          .iapId = "bd_buff_01",
                                          .productId = "bd_buff_01",
                                          .limitQuantity = 1,
                                          .limitedType = LimitedType::Month,
                                          .amount = 30});
    tables.catalogInfoList = {{.iapId = "bd_buff_01", .productType = data_CatalogInfo::ProductType::Subscription}};
    tables.shopProductInfoList.push_back({.category = Product::Category::MonthlyPackage,
                                          .priceType = ItemType::RM,
                                          .rewardType = ItemType::Diamond,
                                          .price = 10,
                                          .iapId = "bd_lpg_ps_01",
                                          .productId = "bd_lpg_ps_01",
                                          .limitQuantity = 1,
                                          .limitedType = LimitedType::Month});
    tables.shopProductInfoList.push_back({.category = Product::Category::RunePiece,
                                          .priceType = ItemType::RunePiecePurple,
                                          .price = 5,
                                          .iapId = "item_rune_03",
                                          .productId = "item_rune_03",
                                          .limitQuantity = 2,
                                          .limitedType = LimitedType::Week,
                                          .salesMethod = Product::SalesMethod::Bulk,
                                          .amount = 1});
    // commonData is the hour the meal begins by the player's clock; tests get it at 12 and at 13,
    // but not at 11.
    tables.shopProductInfoList.push_back({.category = Product::Category::ThreeMeals,
                                          .rewardType = ItemType::Diamond,
                                          .productId = "meal_12",
                                          .limitQuantity = 1,
                                          .limitedType = LimitedType::Day,
                                          .amount = 100,
                                          .commonData = 12});
    tables.shopProductInfoList.push_back({.category = Product::Category::ChatEvent,
                                          .rewardType = ItemType::Diamond,
                                          .iapId = "chat_wed",
                                          .productId = "chat_wed",
                                          .limitQuantity = 1,
                                          .limitedType = LimitedType::Day,
                                          .amount = 30,
                                          .conditionId = "Wednesday"});
    tables.shopProductInfoList.push_back({.category = Product::Category::AdShop,
                                          .productId = "ad_mon",
                                          .limitQuantity = 5,
                                          .limitedType = LimitedType::Day});
    // The two ids differ here, and the store is asked for the iapId, dia_1. During EventOnePlusOne
    // the first purchase pays 2 x 1000 and the second 1000, which uses up the month's limit of 2.
    tables.shopProductInfoList.push_back({.category = Product::Category::Diamond,
                                          .priceType = ItemType::RM,
                                          .rewardType = ItemType::Diamond,
                                          .price = 499,
                                          .iapId = "dia_1",
                                          .productId = "bd_dia_0001",
                                          .limitQuantity = 2,
                                          .limitedType = LimitedType::Month,
                                          .amount = 1000});
    tables.shopProductInfoList.BuildIndex();
    tables.itemTypeList.BuildIndex();

    using Draw = data_GachaShopInfo;
    // These are Monster rows only, so the weapon function finds no price for the same request. The
    // two advert rows set no price, as they are held back by the hour and the day instead.
    tables.gachaShopInfoList = {
        {.gachaPriceType = Draw::GachaPriceType::Diax10,
         .gachaCategory = GachaCategory::Monster,
         .moneyType = Draw::GachaMoneyType::Dia,
         .vcKey = "DA",
         .price = 1000,
         .amount = 11},
        {.gachaPriceType = Draw::GachaPriceType::AD1,
         .gachaCategory = GachaCategory::Monster,
         .moneyType = Draw::GachaMoneyType::AD,
         .vcKey = "DA",
         .amount = 5},
        {.gachaPriceType = Draw::GachaPriceType::AD2,
         .gachaCategory = GachaCategory::Monster,
         .moneyType = Draw::GachaMoneyType::AD,
         .vcKey = "DA",
         .amount = 10},
    };
    tables.mailInfoList.push_back(
        {.mailType = data_MailInfo::Type::TutorialClear, .rewardType = ItemType::Diamond, .amount = 100});
    tables.mailInfoList.push_back(
        {.mailType = data_MailInfo::Type::Generic_Diamond, .rewardType = ItemType::Diamond, .amount = 100});
    tables.mailInfoList.BuildIndex();
    tables.couponInfoDic = {{"WELCOME", {"WELCOME"}}};
    tables.artifactInfoList = {{.id = 3001, .maxLevel = 5}, {.id = 3002, .maxLevel = 5}};
    tables.priceInfoList = {{.type = data_PriceInfo::Type::Artifact, .basePrice = 360}};
    UseTables(std::move(tables));
}

ServiceTest::ServiceTest() {
    static std::once_flag once;
    // Tests in one process share the tables, so they are filled before the first fixture opens a
    // service and then reused.
    std::call_once(once, FillTables);
    const auto write = [&](const char* name, const char* text) {
        // The temporary stream closes at the end of the statement, so the file is complete before
        // a service reads it.
        std::ofstream(folder.path + "/" + name + ".json") << text;
    };
    // The first run of each event covers 5 March, the day the tests start on. Only ReachEvent1 has
    // repeatDays: its second run goes from 15 to 22 March, when the others are over.
    write("GameContents", R"({"pvpWin":12,"pvpDefeat":-8,"eventListData":[
        {"eventType":"ReachEvent1","eventId":"ReachEvent1","sDate":"2025-03-01T00:00:00Z","eDate":"2025-03-08T00:00:00Z","repeatDays":14},
        {"eventType":"DropEvent","eventId":"DropEvent","sDate":"2025-03-01T00:00:00Z","eDate":"2025-03-08T00:00:00Z"},
        {"eventType":"EventOnePlusOne","eventId":"EventOnePlusOne","sDate":"2025-03-01T00:00:00Z","eDate":"2025-03-08T00:00:00Z"},
        {"eventType":"ChatEvent","eventId":"ChatEvent","sDate":"2025-03-01T00:00:00Z","eDate":"2025-03-08T00:00:00Z"}]})");
    // Level 2 takes 10 draws and level 3 takes 30, counted over all draws so far.
    write("SpinData", R"({"conditions":[0,10,30],"coinPerDraw":10})");
    // The braces in reach_{ReachEvent1}_1 give way to the number of the event's run, so a claim
    // names reach_0_1 in the first run and reach_1_1 in the second.
    write(
        "EventProduct",
        R"({"eventProductList":[{"eventId":"DropEvent","productId":"drop_1","limitedType":1,"limitQuantity":5,"price":10,
        "goods":[{"vcKey":"GC","amount":100}]}],
        "achieveProductItemList":[{"productId":"reach_{ReachEvent1}_1","rewardType":"DA","amount":50,"condition":10}]})");
    write("Coupons", R"({"WELCOME":{"goods":[{"vcKey":"DA","amount":777}]}})");
    write(
        "News",
        R"([{"time":"2025-01-01","title":"old","body":{"key":"a"}},{"time":"2025-02-01","title":"new","body":{"key":"b"}}])");
}

// Devices of one test share the service folder and differ in their own, so one login under two
// names is one player on two machines. The population is off, so that a test meets just the
// players it brings in. The utc callback holds this, so a device must not outlive its fixture.
Device ServiceTest::NewDevice(const std::string& name) {
    return Device(OpenLocalServices({.serviceFolder = folder.path,
                                     .deviceFolder = folder / name,
                                     .titleDataFolder = folder.path,
                                     .country = "DE",
                                     .utc = [this] { return now; },
                                     .population = false}));
}

// Works on the same services.db as the devices, which is how a test can begin a maintenance while
// they are running.
BackendServer ServiceTest::OpenServer() const {
    return BackendServer(
        {.databaseFile = folder / "services.db", .titleDataFolder = folder.path, .utc = [this] { return now; }});
}
