#include "modes/dungeon/DungeonLevelInfo.h"

#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "foundation/utils/ZO_Utils.h"
#include "gamedata/ZO_GamePlay.h"
#include "modes/dungeon/Dungeon.h"
#include "records/tables/GameData.h"
#include "ui/widgets/RegionWindow.h"
#include "ui/widgets/RewardCell.h"

void DungeonLevelInfo::UpdateData(const data_DungeonInfo& dungeon) {
    RegionWindow::Show(*imageBG, dungeon.bgRes);
    rootMonster->UpdateData(true, dungeon.dragonRes);
    imageTribe->sprite = dungeon.tribeIcon;
    if (const data_MonsterInfo* guardian = data_MonsterInfo::Find(dungeon.monsterId))
        _textGuardian->text = Localisation::Translate(guardian->nameAlias);
    textDesc->text = Localisation::Translate(dungeon.descAlias);
    textBattleTime->text = Localisation::Translate("Popup/str_DungeonLevelListBattleTime",
                                                   Number(ZO_GamePlay::GetDungeonBattleTime(dungeon), "0.#"));
    imageReward->sprite = RewardCell::PictureOf({dungeon.rewardType});
    textOpenBoxReward->text = RewardCell::NameOf({dungeon.rewardType});
    textRewardBonus->text = "(+" + Wording::Percent(int64_t(Dungeon::ShownBonus(dungeon))) + ")";
    _textBars->text = Localisation::Translate("Battle/str_RewardOfBar", Tables().constData.dungeonBossLife);
}

void DungeonLevelInfo::UpdateDungeon(const data_DungeonInfo& dungeon, int level) {
    _textLevel->text = Localisation::Translate("Battle/str_DungeonFloor", level);
    textRewardAmount->text = ZO_Utils::ShortNotation(ZO_GamePlay::CalculateDungeonReward(dungeon, level, 1));
    const auto chance = [&](const std::vector<float>& range) {
        return std::lerp(range[0], range[1], float(level) / dungeon.maxDungeon);
    };
    textMonsterRewardChance->text = Localisation::Translate("Battle/str_MonsterChance", chance(dungeon.chanceA),
                                                            chance(dungeon.chanceB), chance(dungeon.chanceC));
    const bool hasTicket = Dungeon::Tickets() > 0;
    imageEnerButton->SetGrey(!hasTicket || !Dungeon::CanEnter(dungeon, level));
    imageClearButton->SetGrey(!hasTicket || !Dungeon::CanSweep(dungeon, level));
}
