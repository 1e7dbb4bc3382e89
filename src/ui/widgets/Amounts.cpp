#include "ui/widgets/Amounts.h"

#include "backend/Staging.h"
#include "engine/text/Format.h"
#include "foundation/utils/ZO_Utils.h"

namespace Amounts {

// What the fight brings all the time soon runs into letters; all else is counted.
static bool IsInFull(ItemType item, double amount) { return amount < (Staging::IsEarnedInFights(item) ? 1e4 : 1e6); }

std::string Owned(ItemType item, double amount) {
    return IsInFull(item, amount) ? Number(std::floor(amount), "#,##0") : ZO_Utils::ShortNotationDown(amount);
}

std::string Price(ItemType item, double price) {
    const double needed = Staging::LeastFor(item, price);
    return IsInFull(item, needed) ? Number(needed, "#,##0") : ZO_Utils::ShortNotationUp(needed);
}

}  // namespace Amounts
