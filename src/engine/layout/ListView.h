#pragma once
#include "engine/layout/ListCell.h"
#include "engine/layout/ScrollArea.h"
#include "engine/routines/Tween.h"

class ListView;

// Knows the rows of a list. Lengths count along the way that the list scrolls.
class ListSource {
public:
    virtual ~ListSource() = default;
    virtual int GetNumberOfCells(ListView& list) = 0;
    virtual float GetCellViewSize(ListView& list, int dataIndex) = 0;
    // Takes a cell by list.GetCell("Prefabs/ListItem/MailListItem"), fills it with the row and returns it.
    virtual ListCell* GetCellView(ListView& list, int dataIndex, int cellIndex) = 0;
};

// A list of any length that has cells only for the rows in view.
class ListView : public ScrollArea {
    COMPONENT(ListView, ScrollArea)

public:
    float spacing = 0;            // between two rows
    float before = 0, after = 0;  // room at both ends
    float stretch = 0;            // further room between rows
    FIELDS(spacing, before, after)

    // The source must live as long as the list, or be replaced.
    void SetSource(ListSource* source) { _source = source; }

    // Asks the source anew for everything. The rows in view are there when it returns.
    void Reload(float normalisedPosition = 0);
    void Refresh();  // RefreshCellView of the cells in view
    void Clear();    // no cells, until the next Reload
    const std::vector<ListCell*>& VisibleCells() const { return _cells; }

    // For the source: a cell out of this template, new or used before.
    template <class T = ListCell>
    T* GetCell(std::string_view templateName) {
        return &TakeCell(templateName).GetObject().template Get<T>();
    }

    // Scrolls to a row; one past the end means the last.
    struct Way {
        float viewOffset = 0;  // where in the view the row begins, 0 to 1
        float cellOffset = 0;  // which part of the row that is, 0 to 1
        float seconds = 0;     // of real time; 0: at once
        Ease ease = Ease::Linear;
        std::function<void()> then = {};
    };
    void Jump(int dataIndex, const Way& way);
    void StopJump();
    float PositionOf(int dataIndex) const;  // of the row's beginning

    void OnDragStart(const Touch& touch) override;
    void OnUpdate() override;

protected:
    float ContentLength() const override { return _ends.empty() ? 0 : _ends.back() + after; }
    void OnScroll() override { ShowCells(); }

private:
    ListCell& TakeCell(std::string_view templateName);
    void ShowCells();
    ListCell* MakeRow(int dataIndex, int cellIndex);
    void Drop(ListCell& cell);

    ListSource* _source = nullptr;
    std::vector<float> _ends;       // of all rows, from the list's beginning
    std::vector<ListCell*> _cells;  // in view, in order
    std::vector<ListCell*> _spare;
    float _shownLength = 0;
    std::optional<Tween> _jump;
};
