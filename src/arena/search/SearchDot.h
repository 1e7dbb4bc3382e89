#pragma once
#include "arena/search/ZO_SearchManager.h"
#include "ui/widgets/DotKeeper.h"

// Stands on the button that leads to the searches while a party is back, or could go.
class SearchDot : public DotKeeper {
    COMPONENT(SearchDot, DotKeeper)

private:
    bool HasNews() const override { return ZO_SearchManager::IsAnybodyWaiting(); }
};
