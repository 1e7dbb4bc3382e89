#pragma once
#include "ui/TitleBar.h"

// The title bar of a page that fills the screen. Its right end is for balances: its own, or the currency bar.
class PageTitle : public TitleBar {
    COMPONENT(PageTitle, TitleBar)

public:
    bool ShowsOwnBalances() const {
        const Object* balances = GetObject().Child("balances");
        return balances && !balances->Children().empty();
    }
};
