/*
 * Fills patterns from the translation table with values, so that order and punctuation follow the
 * language; Aside and the clock time in Moment have fixed patterns instead.
 */
#include "foundation/utils/Wording.h"

#include "engine/text/Localisation.h"

namespace Wording {

std::string Percent(TextValue percent, std::string_view format) {
    return Localisation::Translate("Number/str_Percent", Number(percent, format));
}

// Here the translation itself is the pattern: it is fetched without values, then filled by Format.
std::string Pair(std::string_view name, TextValue value) {
    return Format(Localisation::Translate("Common/str_Pair"), name, value);
}

std::string Date(const Calendar& day) {
    return Localisation::Translate("Common/str_ShortDate", day.year, day.month, day.day);
}

std::string Moment(const Calendar& moment) { return Date(moment) + Format(" {0}:{1:00}", moment.hour, moment.minute); }

std::string Aside(std::string_view text) { return Format("\n<color=#6b4e38>{0}</color>", text); }

}  // namespace Wording
