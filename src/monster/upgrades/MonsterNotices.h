#pragma once
#include "engine/text/Localisation.h"

// What several panels of the monster screen say.
namespace MonsterNotices {

inline std::string NotOwned() {
    return Localisation::Translate("Notice/str_NotOwn", Localisation::Translate("Item/str_NameMonster"));
}

}  // namespace MonsterNotices
