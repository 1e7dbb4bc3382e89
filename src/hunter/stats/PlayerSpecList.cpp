#include "hunter/stats/PlayerSpecList.h"

#include "engine/text/Localisation.h"
#include "engine/widgets/Button.h"
#include "hunter/stats/StatLine.h"

void PlayerSpecList::Build() {
    SetSource(this);
    Reload();
}

float PlayerSpecList::GetCellViewSize(ListView&, int dataIndex) {
    return PlayerSpecRow::IsHeading(PlayerSpec(dataIndex)) ? 44 : 58;
}

ListCell* PlayerSpecList::GetCellView(ListView&, int dataIndex, int) {
    const auto spec = PlayerSpec(dataIndex);
    const PlayerSpecRow row = PlayerSpecRow::Of(spec);
    if (PlayerSpecRow::IsHeading(spec)) {
        ListCell* heading = GetCell("PlayerSpecListItemTitle");
        heading->GetObject().FindInChildren<Text>()->text = Localisation::Translate(row.label);
        return heading;
    }
    ListCell* cell = GetCell("PlayerSpecListItem");
    Object& line = cell->GetObject();
    line.Get<StatLine>().Show({row.icon, Localisation::Translate(row.label), row.value, row.Counts()});
    line.Get<Button>().clicked.Clear();
    line.Get<Button>().clicked.Add(this, [this, dataIndex] { chosen.Raise(dataIndex); });
    return cell;
}
