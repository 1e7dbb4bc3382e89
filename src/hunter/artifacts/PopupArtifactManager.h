#pragma once
#include "engine/routines/Routine.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/CellList.h"
#include "ui/widgets/PriceButton.h"
#include "ui/widgets/RedDot.h"
#include "ui/widgets/UITovik.h"

// The artifact screen: the dig, and the vault with everything that it has brought to light.
class PopupArtifactManager : public ZO_Dialog {
    COMPONENT(PopupArtifactManager, ZO_Dialog)

public:
    static void Open();

    Part<PageTitle> _pageTitle;
    Part<Text> _textOwned;
    Part<CellList> _artifactList;
    Part<PriceButton> _buttonSearch;
    Part<RedDot> _noticeSearch;
    Part<UITovik> _uITovik;
    Part<Object> _effectDigging, _goComplete;
    FIELDS(_pageTitle, _textOwned, _artifactList, _buttonSearch, _noticeSearch, _uITovik, _effectDigging, _goComplete)
    HANDLERS(OnClickPurchase, OnClickURL)

    void OnShow() override;

private:
    void UpdateDate();
    void OnClickPurchase();
    void OnClickURL();
    void DoPurchaseArtifact(int count);
    Routine IEShowResult(std::vector<int> found);
};
