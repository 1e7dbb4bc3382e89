#include "modes/dungeon/DungeonListItem.h"

#include "engine/text/Localisation.h"
#include "modes/dungeon/Dungeon.h"
#include "ui/widgets/RegionWindow.h"
#include "ui/widgets/RewardCell.h"

void DungeonListItem::UpdateData(const data_DungeonInfo& dungeon) {
    GetObject().name = NameOf(dungeon.type);  // for whoever points at it
    RegionWindow::Show(*imageDungeon, dungeon.bgRes);
    _guardian->UpdateData(true, dungeon.dragonRes);
    imageTribe->sprite = dungeon.tribeIcon;
    textTitle->text = Localisation::Translate(dungeon.nameAlias);
    imageReward->sprite = RewardCell::PictureOf({dungeon.rewardType});
    _textReward->text = RewardCell::NameOf({dungeon.rewardType});
    _textLevel->text = Localisation::Translate("Battle/str_DungeonFloor",
                                               std::min(Dungeon::ClearedLevel(dungeon) + 1, int(dungeon.maxDungeon)));
}
