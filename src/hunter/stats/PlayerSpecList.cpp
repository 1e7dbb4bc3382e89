/*
 * Shows the stats in a list in which the data index is the value of the PlayerSpec, so the order
 * of the enum is the order on screen. Build names the list as its own source and reloads it; cells
 * are then filled by index, each from a freshly computed PlayerSpecRow.
 */
#include "hunter/stats/PlayerSpecList.h"

#include "engine/text/Localisation.h"
#include "engine/widgets/Button.h"
#include "hunter/stats/StatLine.h"

static const char* EmblemOfSection(PlayerSpec heading) {
    switch (heading) {
        case PlayerSpec::TitleHunter: return "Symbol_Hunter";
        case PlayerSpec::TitleMonster: return "Symbol_Monster";
        case PlayerSpec::TitleCurrency: return "gold_sack";
        default: return "emblem_star";
    }
}

void PlayerSpecList::Build() {
    SetSource(this);
    Reload();
}

float PlayerSpecList::GetCellViewSize(ListView&, int dataIndex) {
    return PlayerSpecRow::IsHeading(PlayerSpec(dataIndex)) ? 56 : 58;
}

ListCell* PlayerSpecList::GetCellView(ListView&, int dataIndex, int) {
    const auto spec = PlayerSpec(dataIndex);
    const PlayerSpecRow row = PlayerSpecRow::Of(spec);
    if (PlayerSpecRow::IsHeading(spec)) {
        ListCell* heading = GetCell("PlayerSpecListItemTitle");
        heading->GetObject().FindInChildren<Text>()->text = Localisation::Translate(row.label);
        heading->GetObject().FindInChildren<Image>()->sprite = EmblemOfSection(spec);
        return heading;
    }
    ListCell* cell = GetCell("PlayerSpecListItem");
    Object& line = cell->GetObject();
    line.Get<StatLine>().Show({row.icon, Localisation::Translate(row.label), row.value, row.Counts()});
    // A cell may come back from an earlier use with its handler still attached. Without the Clear,
    // a tap would raise chosen for the former stat as well.
    line.Get<Button>().clicked.Clear();
    line.Get<Button>().clicked.Add(this, [this, dataIndex] { chosen.Raise(dataIndex); });
    return cell;
}
