#pragma once
#include "engine/widgets/Text.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/CellList.h"

// The games service's sheet: on a new device, one of the players that it knows, or a new one. However it is closed, it
// answers once.
class PopupGamesProfile : public ZO_Dialog {
    COMPONENT(PopupGamesProfile, ZO_Dialog)

public:
    using Names = std::vector<std::string>;
    // As ChooseGamesProfile wants it.
    static void Show(const Names& names, std::function<void(std::optional<size_t>)> answer);

    static inline bool wasLeft = false;  // without a choice

    Part<PopupTitle> _popupTitle;
    Part<CellList> _list;
    FIELDS(_popupTitle, _list)
    HANDLERS(OnChoose, OnClickNew)

    void OnSet(const std::any& data) override { Keep(data, _names); }
    void OnShow() override;

private:
    void OnChoose(int place);
    void OnClickNew() { OnChoose(int(_names.size())); }

    Names _names;
    std::optional<size_t> _chosen;
};
