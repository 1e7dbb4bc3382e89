/*
 * Times two interface loads in the one shared world: 300 template widgets that stand still, and a
 * list view that scrolls past its rows. The first part runs whole frames, from platform and
 * touches through world and layout to drawing. The second makes a Platform over a temporary folder
 * whose single template is the row. World::Reset clears the world before and after each part, so
 * neither pays for the objects of the other.
 */
#include <filesystem>
#include <fstream>

#include "Bench.h"
#include "engine/drawing/Sprites.h"
#include "engine/layout/GridLayout.h"
#include "engine/layout/ListView.h"
#include "engine/platform/DataFolder.h"
#include "engine/platform/Platform.h"
#include "engine/scene/World.h"
#include "engine/templates/Template.h"
#include "engine/view/Canvas.h"
#include "engine/view/SceneView.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Touches.h"

namespace {

struct Rows : ListSource {
    int count;
    explicit Rows(int count) : count(count) {}
    int GetNumberOfCells(ListView&) override { return count; }
    float GetCellViewSize(ListView&, int) override { return 80; }
    // The name must match Row.xml, which is written below, and that template must hold a Text, as
    // the pointer is used unchecked.
    ListCell* GetCellView(ListView& list, int row, int) override {
        auto* cell = list.GetCell("Row");
        cell->GetObject().FindInChildren<Text>()->text = std::to_string(row);
        return cell;
    }
};

}  // namespace

MEASURES(interface) {
    Platform platform({".", DataFolder()});
    Sprites::All().Load(platform.folders.assets + "/pictures");
    World::Reset();
    Object& canvas = World::Create("canvas");
    canvas.Add<Rect>();
    canvas.Add<Canvas>();
    DrawList list;
    const auto frame = [&] {
        platform.NextFrame();
        Touches::Frame();
        World::Frame(1 / 60.f);
        Layout::Settle();
        SceneView::Draw(list);
    };

    auto& grid = canvas.Add<GridLayout>();
    grid.cell = {60, 30};
    const char* kinds[] = {"Widgets/button", "Widgets/balance", "Widgets/bar",
                           "Widgets/toggle", "Widgets/tile",    "Widgets/tag"};
    // The six kinds take turns, so there are fifty of each.
    for (int i = 0; i < 300; ++i) {
        Object& widget = Template::Find(kinds[i % 6])->Make(&canvas);
        if (Text* text = widget.FindInChildren<Text>()) text->text = "Lv." + std::to_string(i);
    }
    // What the new widgets cost in their first frames stays out of the figures.
    for (int i = 0; i < 10; ++i) frame();
    Measure("300 widgets that stand still, in ms a frame", 0.1, Milliseconds(frame));
    // With a goal of 0, a single allocation in the frame is already too much.
    Measure("memory taken by such a frame", 0, double(Allocations(frame)));
    World::Reset();

    // Scrolling past row after row, in a long list and in a short one.
    const std::string folder = std::filesystem::temp_directory_path() / "bench_interface";
    std::filesystem::create_directories(folder + "/templates");
    // The stream is a temporary, so the file is written and closed at the end of this statement,
    // before the Platform below is made.
    std::ofstream(folder + "/templates/Row.xml") << R"(<rect class="ListCell"><Text margin="4"/></rect>)";
    Platform files({".", folder});
    // The list gets a pointer to the rows, so they have to outlive it. The World::Reset at the end
    // comes while both still exist.
    const auto makeList = [&](Rows& rows) -> ListView& {
        Object& view = World::Create("view");
        view.Add<Rect>().SetSizeDelta({300, 600});
        Rect& content = World::Create("content", &view).Add<Rect>();
        content.SetAnchors({0, 1}, {1, 1});
        auto& list = view.Add<ListView>();
        list.content = &content;
        list.SetSource(&rows);
        list.Reload();
        return list;
    };
    Rows many(10000), few(20);
    ListView &longList = makeList(many), &shortList = makeList(few);
    const auto scroll = [](ListView& list) {
        for (int i = 0; i < 100; ++i) {
            // The positions go 0, 90 and so on to 810, then back to 0. A step of 90 passes at
            // least one row of 80. Twenty rows are 1600 high in a view of 600, so the short list
            // can follow to 810 as well.
            list.SetScrollPosition(float(i % 10) * 90);
            World::Frame(1 / 60.f);
        }
    };
    // The goal near 1 holds the list to a cost that hardly depends on its number of rows.
    Measure("10,000 rows that scroll, to 20 of them", 1.1,
            Ratio([&] { scroll(longList); }, [&] { scroll(shortList); }));
    World::Reset();
    std::filesystem::remove_all(folder);
}
