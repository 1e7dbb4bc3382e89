#pragma once
#include "records/tables/Monsters.h"
#include "ui/widgets/CellList.h"

// Every collection, by its type: first those to register, then the unfinished, then the registered ones.
class DeckCollectionList : public CellList {
    COMPONENT(DeckCollectionList, CellList)

public:
    std::function<void(const data_DeckCollectInfo&)> onRegister;
    std::function<void(int monsterId)> onClickMember;

    void Build(int type);  // selects that one, or else the first
    void Select(int type);
    int Selected() const { return _selected; }
    // Its row joins the unfinished ones for now, so that the player still finds it nearby.
    void OnRegistered(int type);

private:
    static constexpr int MOVE_LIST_DOWN = 1000, MOVE_LIST_TOP = -1000;
    struct deckCollectionData {
        int type = 0;
        int sortKey = 0;
    };
    void ShowSorted();

    std::vector<deckCollectionData> _deckCollectionList;
    int _selected = 0;
};
