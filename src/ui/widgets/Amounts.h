#pragma once
#include "records/tables/Items.h"

// What one has beside what something costs. Whoever reads that the first is as high as the second can pay: an amount
// is never rounded up, a price never down, and both are written in full while one of them may be missing.
namespace Amounts {

std::string Owned(ItemType item, double amount);
std::string Price(ItemType item, double price);

}  // namespace Amounts
