/*
 * Checks how a cell list breaks groups into rows, and that cells scrolled into view carry the
 * right entry and report it when clicked.
 */
#include <gtest/gtest.h>

#include "engine/scene/World.h"
#include "engine/templates/Template.h"
#include "engine/widgets/Button.h"
#include "program/Game.h"
#include "ui/widgets/CellList.h"

TEST(CellList, ACellThatIsUsedAgainShowsAndReportsItsNewEntry) {
    Game game({.firstScene = "scEmpty"});
    CellList& list = Template::Find("Widgets/cells")->Make().Get<CellList>();
    list.item = "Prefabs/ListItem/ShowcaseCard";
    list.columns = 3;
    list.cell = {100, 500};
    int chosen = 0;
    list.chosen.Add(&list, [&](int entry) { chosen = entry; });
    list.ShowGroups<Button>({{1, 2, 3, 4}, {}, {5, 6}}, [](Button& cell, int entry) { cell.GetObject().id = entry; });
    // A group starts a new row even if the last one has room, and the empty group leaves no row
    // behind.
    EXPECT_EQ(list.Rows(), (std::vector<CellList::Entries>{{1, 2, 3}, {4}, {5, 6}}));

    list.SetScrollPosition(list.ScrollSize());
    ASSERT_EQ(list.VisibleCells().size(), 1u);
    const auto& cells = list.VisibleCells()[0]->GetObject().Children();
    ASSERT_EQ(cells.size(), 3u);
    EXPECT_EQ(cells[1]->id, 6);
    // The row {5, 6} fills two of three columns, so the spare cell must be hidden rather than show
    // an old entry.
    EXPECT_FALSE(cells[2]->IsActive());
    cells[1]->Get<Button>().Click();
    EXPECT_EQ(chosen, 6);
}
