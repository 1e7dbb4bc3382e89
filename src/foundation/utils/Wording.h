#pragma once
#include "engine/text/Format.h"
#include "records/Calendar.h"

// Amounts and moments as the player's language writes them.
namespace Wording {

std::string Percent(TextValue percent, std::string_view format = {});  // "12.5%", "12,5 %"
std::string Pair(std::string_view name, TextValue value);              // "Damage: 12"
std::string Date(const Calendar& day);                                 // "6/1/2026", "1.6.2026"
std::string Moment(const Calendar& moment);                            // "6/1/2026 12:02"
std::string Aside(std::string_view text);                              // a quieter line below a question

}  // namespace Wording
