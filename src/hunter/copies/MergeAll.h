#pragma once
#include <algorithm>

#include "records/ZO_Constants.h"

// The copies of a weapon or a monster that "Merge all" spends: whole tens. It leaves alone what is rated S or higher,
// as those copies have other uses.
template <class Row>
int CopiesToMerge(const auto& owned) {
    const Row* row = Row::Find(owned.id);
    if (!row || row->improve == 0 || row->rating >= Row::Rating::S) return 0;
    return owned.parts - owned.parts % ZO_Constants::MAX_PART_COUNT;
}

template <class Row>
bool CanMergeAny(const auto& inventory) {
    return std::ranges::any_of(inventory, [](const auto& owned) { return CopiesToMerge<Row>(owned) > 0; });
}
