#include "records/ShopOffer.h"
#include "services/backend/functions/Products.h"

struct ThreeMealArguments {
    int Hours = 0;
    int TOffset = 0;
    FIELDS(Hours, TOffset)
};

// The service knows where the player lives, and believes the game only that summer time has begun or ended there, and
// that the zone is so many minutes off a whole hour, as India is.
static Ticks TimeOfPlayer(FunctionCall& call, const ThreeMealArguments& arguments) {
    const int home = call.server.accounts.GetHourOffset(call.player);
    return call.now + (std::abs(arguments.TOffset - home) <= 1 ? arguments.TOffset : home) * kTicksPerHour;
}

static int HourOfPlayer(Ticks there, const ThreeMealArguments& arguments) {
    const auto hourWith = [&](int minutes) { return Calendar(there + minutes * kTicksPerMinute).hour; };
    for (const int minutes : {-30, 30, 45})
        if (hourWith(minutes) == arguments.Hours) return arguments.Hours;
    return hourWith(0);
}

static int MealOf(int hour) {
    return hour == 9 || hour == 10 ? 9 : hour == 12 || hour == 13 ? 12 : hour == 18 || hour == 19 ? 18 : 0;
}

// Its limit is noted by the player's day; the service's own may have turned since, or not yet.
static void BeginDay(WalletDesk& desk, const data_ShopProductInfo& meal, const std::string& today) {
    if (desk.wallet.limitedGoodsData.Find(today)) Refuse(BackendError::kNotAllowed, "This meal was had today");
    std::erase_if(desk.wallet.limitedGoodsData.limitedGoodsList,
                  [&](const ZO_LimitedGoods& had) { return had.productId.starts_with(meal.productId); });
    desk.wallet.limitedGoodsData.AddBuyCount(today, 1, LimitedType::Infinity);
}

// Serves the meal of the hour. After it, whoever had tapped in time is served, too: the line was dead.
std::string ThreeMeal_ForKor(FunctionCall& call) {
    const auto arguments = call.Read<ThreeMealArguments>();
    if (arguments.Hours < 0 || arguments.Hours > 23 || std::abs(int64_t(arguments.TOffset)) > 14)
        Refuse(BackendError::kInvalidParameter, "This is no hour");
    const Ticks there = TimeOfPlayer(call, arguments);
    const int hour = HourOfPlayer(there, arguments), hoursLate = (hour - arguments.Hours + 24) % 24;
    const bool isLate = MealOf(hour) == 0 && hoursLate * kTicksPerHour <= TitleData::kOnADeadLine;
    const int meal = MealOf(isLate ? arguments.Hours : hour);
    const auto* product =
        meal ? data_ShopProductInfo::FindByCommonData(data_ShopProductInfo::Category::ThreeMeals, meal) : nullptr;
    if (!product) Refuse(BackendError::kNotAllowed, "There is no meal at this hour");
    WalletDesk desk(call);
    BeginDay(desk, *product, ShopOffer::MarkOfMeal(*product, there));
    SellProduct(call, desk, *product, 1);
    return desk.Close();
}
