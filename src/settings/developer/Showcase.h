/*
 * Declares a scene component that is also the source of its own list. The list asks it for the
 * number, height and cell of its rows, and the scene's buttons reach it through the named
 * handlers.
 */
#pragma once
#include "ui/widgets/CellList.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/UIMonsterPlayer.h"

// For developers: the scene scShowcase, with a page for each kind of thing and the dialogs of the shared widgets.
class Showcase : public Component, public ListSource {
    COMPONENT(Showcase, Component)

public:
    // At most one of each is active at a time; OnPage and OnDialog see to that by index, so the
    // order in the scene matters.
    std::vector<Part<Object>> _pages, _dialogs;
    Part<ListView> _list;
    Part<CellList> _monsters, _weapons;
    Part<UIMonsterPlayer> _figure;
    Part<Countdown> _countdown;
    FIELDS(_pages, _dialogs, _list, _monsters, _weapons, _figure, _countdown)
    HANDLERS(OnClickTools, OnClickMonster, OnPage, OnDialog, OnClickClose, OnClickBusy, OnClickRewards, OnClickPresents,
             OnClickArtifact, OnClickParade, OnClickSeldomSeen)

    void OnClickMonster(int index);
    void OnPage(int index);
    void OnDialog(int index);
    void OnClickTools();
    void OnClickClose() { OnDialog(-1); }
    void OnClickBusy();
    void OnClickSeldomSeen();
    void OnClickRewards(int count);
    void OnClickPresents();
    void OnClickArtifact();
    void OnClickParade(bool isMonster);

    // No data stands behind the rows; each is made from its index alone.
    int GetNumberOfCells(ListView&) override { return 10000; }
    // Every fifth row is a lower heading. GetCellView picks the template by the same test, so the
    // two must change together, or heights and cells no longer match.
    float GetCellViewSize(ListView&, int dataIndex) override { return dataIndex % 5 ? 84 : 60; }
    ListCell* GetCellView(ListView& list, int dataIndex, int cellIndex) override;

    void OnStart() override;

private:
    void ShowCards();

    // A position in the monster table, not a monster's id.
    int _chosenMonster = 0;
};
