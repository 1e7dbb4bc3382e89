#include "settings/developer/Showcase.h"

#include "engine/widgets/Text.h"

void Showcase::OnStart() {
    OnPage(0);
    OnDialog(-1);
    _list->SetSource(this);
    _list->Reload();
}

void Showcase::OnPage(int index) {
    for (int i = 0; i < int(_pages.size()); ++i) _pages[i]->SetActive(i == index);
}

void Showcase::OnDialog(int index) {
    for (int i = 0; i < int(_dialogs.size()); ++i) _dialogs[i]->SetActive(i == index);
}

ListCell* Showcase::GetCellView(ListView& list, int dataIndex, int) {
    auto* cell = list.GetCell(dataIndex % 5 ? "Prefabs/ListItem/ShowcaseItem" : "Prefabs/ListItem/ShowcaseHeading");
    cell->GetObject().FindInChildren<Text>()->text = "Row " + std::to_string(dataIndex + 1);
    return cell;
}
