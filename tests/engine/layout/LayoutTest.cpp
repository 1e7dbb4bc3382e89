/*
 * Lays out children in rows, grids and a scrolling list, and compares the results with places
 * worked out by hand. Rows is the list's source: it says how many cells there are and how high
 * each is, and hands out TestRow cells, which the list uses again as rows leave the view. Changes
 * are looked at after a Frame or a direct call such as Arrange or Reload.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/layout/GridLayout.h"
#include "engine/layout/ListView.h"
#include "engine/layout/RowLayout.h"
#include "engine/templates/Template.h"
#include "engine/widgets/Button.h"
#include "tests/TemporaryFolder.h"
#include "tests/engine/widgets/Screen.h"

namespace {

class TestRow : public ListCell {
    COMPONENT(TestRow, ListCell)

public:
    int shown = -1, refreshed = 0;
    void RefreshCellView() override { ++refreshed; }
};

struct Rows : ListSource {
    int count = 10000, asked = 0;
    int GetNumberOfCells(ListView&) override { return count; }
    // A pair of rows takes 100, so 10000 rows take 500000 and row 500 begins at 25000.
    float GetCellViewSize(ListView&, int i) override { return i % 2 ? 40 : 60; }
    ListCell* GetCellView(ListView& list, int i, int) override {
        ++asked;
        auto* row = list.GetCell<TestRow>("Row");
        // The cell may have served another row before, so this has to be set each time.
        row->shown = i;
        return row;
    }
};

struct Layouts : testing::Test, Screen {
    const TemporaryFolder folder;
    // Built from the folder's path, so it must stay below folder.
    Platform files{{folder.path, folder.path}};

    void SetUp() override {
        Template::Reload();
        std::filesystem::create_directories(folder / "templates");
        std::ofstream(folder / "templates/Row.xml") << R"(<rect class="TestRow"/>)";
    }
    void TearDown() override {
        World::Reset();
        Template::Reload();
    }
};

Vec2 PlaceOf(const Object& object) { return object.ToWorld()(object.FindRect()->Local().min); }

}  // namespace

TEST_F(Layouts, RowsAndGridsSkipHiddenChildren) {
    Object& room = Make({0, 0}, {500, 100});
    auto& row = room.Add<RowLayout>();
    row.gap = 10;
    row.padding = {5, 0, 5, 0};
    Object* parts[3];
    for (int i = 0; i < 3; ++i) parts[i] = &Make(room, {}, {100, 50});
    Frame();
    // 5 of padding, then twice a child of 100 and a gap of 10; y is (100 - 50) / 2. With the first
    // child hidden, x is 5 + 100 + 10.
    EXPECT_EQ(PlaceOf(*parts[2]), (Vec2{225, 25}));
    parts[0]->SetActive(false);
    Frame();
    EXPECT_EQ(PlaceOf(*parts[2]), (Vec2{115, 25}));
    parts[1]->Add<LayoutElement>().share = 1;
    row.Arrange();
    // 500 less 10 of padding, 10 of gap and the other child's 100.
    EXPECT_EQ(parts[1]->FindRect()->Size().x, 380);
    EXPECT_EQ(PlaceOf(*parts[2]).x, 395);

    Object& shelf = Make({0, 200}, {230, 50});
    auto& grid = shelf.Add<GridLayout>();
    grid.gap = {10, 10};
    grid.fits = true;
    for (Object*& part : parts) part = &Make(shelf, {}, {10, 10});
    Frame();
    // Cells are 100 wide and high here: two and a gap take 210 of the 230, so the third begins a
    // second row, and the height is 100 + 10 + 100.
    EXPECT_EQ(shelf.FindRect()->Size().y, 210);
    EXPECT_EQ(PlaceOf(*parts[2]), (Vec2{0, 200}));
    parts[0]->SetActive(false);
    Frame();
    EXPECT_EQ(shelf.FindRect()->Size().y, 100);
    EXPECT_EQ(PlaceOf(*parts[2]), (Vec2{110, 200}));
}

TEST_F(Layouts, AListHasCellsOnlyForTheRowsInView) {
    Object& view = Make({0, 0}, {200, 400});
    auto& list = view.Add<ListView>();
    Object& content = World::Create("content", &view);
    Rect& rect = content.Add<Rect>();
    rect.SetAnchors({0, 1}, {1, 1});
    rect.SetPivot({0.5f, 1});
    rect.SetSizeDelta({});
    rect.SetAnchoredPosition({});
    list.content = &rect;
    Rows rows;
    list.SetSource(&rows);
    list.Reload();
    const auto first = [&] { return list.VisibleCells().front()->DataIndex(); };
    // Four pairs of 60 and 40 fill the 400 exactly.
    EXPECT_EQ(list.VisibleCells().size(), 8u);
    EXPECT_EQ(list.ScrollSize(), 500000 - 400);
    EXPECT_EQ(PlaceOf(list.VisibleCells()[1]->GetObject()), (Vec2{0, 300}));

    for (int i = 0; i < 200; ++i) list.SetScrollPosition(float(i) * 37);
    EXPECT_LT(content.Children().size(), 11u) << "cells are used again";
    for (const ListCell* cell : list.VisibleCells())
        EXPECT_EQ(static_cast<const TestRow*>(cell)->shown, cell->DataIndex());

    list.Jump(500, {.viewOffset = 0.25f});
    // The offset leaves a quarter of the view, 100 of 400, above the row.
    EXPECT_EQ(list.ScrollPosition(), 25000 - 100);
    // Far beyond the last row, so the jump has to stop at the end of the list.
    list.Jump(1 << 20, {.seconds = 0.3f});
    Frame(30);
    EXPECT_EQ(list.ScrollPosition(), list.ScrollSize());
    EXPECT_EQ(list.VisibleCells().back()->DataIndex(), 9999);

    int clicks = 0;
    for (ListCell* cell : list.VisibleCells()) {
        auto& button = cell->GetObject().Add<Button>();
        button.clicked.Add(&button, [&] { ++clicks; });
    }
    const auto finger = [&](Phase phase) {
        files.Touch(phase, {100, 200});
        files.NextFrame();
        Touches::Frame();
    };
    finger(Phase::Down);
    finger(Phase::Up);
    EXPECT_EQ(clicks, 1);
    finger(Phase::Down);
    // 1 is the end, where the list already is, so the finger is still over a cell, but the cells
    // have been handed out anew.
    list.Reload(1);
    finger(Phase::Up);
    EXPECT_EQ(clicks, 1) << "the pressed cell has become another row";

    const int asked = rows.asked;
    list.Refresh();
    EXPECT_EQ(rows.asked, asked) << "a refresh keeps the cells";
    list.SetScrollPosition(list.ScrollSize() / 2);
    rows.count = 1000;
    list.Reload(list.NormalisedPosition());
    // Halfway is kept: (50000 - 400) / 2 is 24800, where row 496 begins.
    EXPECT_NEAR(first(), 496, 1);
    rows.count = 0;
    list.Reload();
    EXPECT_TRUE(list.VisibleCells().empty());
    list.Jump(3, {});
}
