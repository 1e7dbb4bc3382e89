#pragma once
#include <algorithm>

#include "engine/text/Localisation.h"
#include "records/ZO_Constants.h"
#include "ui/widgets/PriceButton.h"

// The copies of a weapon or a monster that can be merged: whole tens.
template <class Row>
int CopiesThatMerge(const auto& owned) {
    const Row* row = Row::Find(owned.id);
    return row && row->improve != 0 ? owned.parts - owned.parts % ZO_Constants::MAX_PART_COUNT : 0;
}

// Those that "Merge all" spends. It leaves alone what is rated S or higher, as those copies have other uses.
template <class Row>
int CopiesToMerge(const auto& owned) {
    const Row* row = Row::Find(owned.id);
    return row && row->rating < Row::Rating::S ? CopiesThatMerge<Row>(owned) : 0;
}

template <class Row>
bool CanMergeAny(const auto& inventory) {
    return std::ranges::any_of(inventory, [](const auto& owned) { return CopiesToMerge<Row>(owned) > 0; });
}

// What "Merge all" says when it has nothing to merge.
template <class Row>
std::string WhyNoMergeAll(const auto& inventory, ItemType item) {
    const bool isLeftToPlayer =
        std::ranges::any_of(inventory, [](const auto& owned) { return CopiesThatMerge<Row>(owned) > 0; });
    return isLeftToPlayer ? Localisation::Translate("Notice/str_MergeOneByOne") : PriceButton::NotEnough(item);
}
