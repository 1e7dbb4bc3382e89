#pragma once
#include "monster/album/DeckCollectionHaveSpec.h"
#include "monster/album/DeckCollectionList.h"
#include "monster/album/DeckCollectionUseSpec.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"

// The album. It shows the monsters as they are saved, so a screen that has staged levels commits before it opens this.
class PopupDeckCollection : public ZO_Dialog {
    COMPONENT(PopupDeckCollection, ZO_Dialog)

public:
    struct PopupData {
        int type = int(data_DeckCollectInfo::Type::Max);  // the collection to show; Max: the first of the list
    };
    static void Open(PopupData data);

    Part<PageTitle> _pageTitle;
    Part<DeckCollectionList> _deckList;
    Part<DeckCollectionUseSpec> _useSpec;
    Part<DeckCollectionHaveSpec> _haveSpec;
    FIELDS(_pageTitle, _deckList, _useSpec, _haveSpec)
    HANDLERS(OnSelectDeck, OnClickMonsterList)

    void OnSet(const std::any& data) override;
    void OnHide() override;
    void DoRefresh();  // monsters have grown meanwhile

private:
    void OnSelectDeck(int type);
    void OnClickRegister(const data_DeckCollectInfo& collectionInfo);
    void OnClickMonsterList() { ShowMonster(0); }
    void ShowMonster(int monsterId);
    void OnClickCancel();

    bool _needUpdate = false;
};
