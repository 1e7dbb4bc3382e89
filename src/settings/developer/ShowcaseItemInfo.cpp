#include "engine/widgets/Button.h"
#include "hunter/inventory/PopupInstanceItemInfo.h"

// For developers: a button that opens the dialog which nothing in the game opens.
class ShowcaseItemInfo : public Component {
    COMPONENT(ShowcaseItemInfo, Component)

public:
    void OnWake() override {
        GetObject().Get<Button>().clicked.Add(this, [] {
            const PopupInstanceItemInfo::PopupData data{"Item/str_NameCostume", "Fox Hunter"};
            PopupInstanceItemInfo::Open(data);
        });
    }
};
