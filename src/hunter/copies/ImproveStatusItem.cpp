#include "hunter/copies/ImproveStatusItem.h"

#include "engine/text/Format.h"
#include "records/ZO_Constants.h"

void ImproveStatusItem::UpdateData(const SpareCopies& item, int merges) {
    item.ShowOn(*_card);
    if (merges == 0)
        _textParts->text = Number(item.parts);
    else if (improveItemType == ImproveItemType::Before)
        _textParts->text =
            Format("{0}(<color=#ffa500ff>-{1}</color>)", item.parts, merges * ZO_Constants::MAX_PART_COUNT);
    else
        _textParts->text = Format("{0}(<color=#9df06aff>+{1}</color>)", item.parts, merges);
}
