/*
 * Declares the popup that splits a stat into its sources; OnSet has to store the stat before
 * OnShow reads it.
 */
#pragma once
#include "hunter/stats/PlayerSpec.h"
#include "hunter/stats/StatLine.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/CellList.h"

// Where one stat comes from, source by source. Opened with its PlayerSpec.
class SpecDetailList : public ZO_Dialog {
    COMPONENT(SpecDetailList, ZO_Dialog)

public:
    Part<PopupTitle> _popupTitle;
    Part<Rect> _rtContents;
    Part<Image> _icon;
    Part<Text> _textValue;
    Part<CellList> _list;
    FIELDS(_popupTitle, _rtContents, _icon, _textValue, _list)

    void OnSet(const std::any& data) override { Keep(data, _spec); }
    void OnShow() override;

private:
    // Starts as a stat and not as a heading, whose row would have no icon, value or details.
    PlayerSpec _spec = PlayerSpec::HunterBuffAttack;
};
