#pragma once
#include "records/tables/Interface.h"
#include "ui/widgets/DotKeeper.h"

// Stands on an entry of the bottom menu, or on the button of its group, while something waits behind it.
class MenuDot : public DotKeeper {
    COMPONENT(MenuDot, DotKeeper)

public:
    data_BottomHudItemInfo::Type group{};
    FIELDS(group)

    void SetEntry(const data_BottomHudItemInfo& entry);  // without one it speaks for all of the group

private:
    bool HasNews() const override;

    const data_BottomHudItemInfo* _entry = nullptr;
};
