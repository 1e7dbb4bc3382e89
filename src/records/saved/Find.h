#pragma once
#include <algorithm>
#include <type_traits>

// The first entry of a list whose field has that value, or none: FindFirst(weapons, &ZO_WeaponData::id, 21001).
template <class List, class Entry, class Key>
auto FindFirst(List& list, Key Entry::*field, const std::type_identity_t<Key>& value) -> decltype(&*list.begin()) {
    const auto found = std::ranges::find(list, value, field);
    return found == list.end() ? nullptr : &*found;
}
