/*
 * Fills the panel of the chosen monster: its looks, level, stats, skill and passive. UpdateData
 * does all of that when called, and keeps the passives that the stats were computed with for
 * GetBuffMonster. OnUpdate works on its own beside it, comparing the team's running skill buffs
 * with those last shown and rewriting their texts only on a change.
 */
#include "monster/collection/MonsterSpec.h"

#include "battle/buffs/ZO_BuffManager.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "foundation/utils/ZO_Utils.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "settings/AudioManager.h"
#include "ui/widgets/ItemLooks.h"

namespace {

const char* TeamRoleAlias(data_MonsterInfo::TeamRole role) {
    if (role == data_MonsterInfo::TeamRole::MainTanker) return "Common/str_TankerMonster";
    // Every role other than these two is worded as ranged, so a new role needs its own case here.
    return role == data_MonsterInfo::TeamRole::MeleeDealer ? "Common/str_MeleeMonster" : "Common/str_RangeMonster";
}

}  // namespace

void MonsterSpec::UpdateData(const data_MonsterInfo& monsterInfo, const ZO_MonsterData* monsterData) {
    ShowWindow(monsterInfo, monsterData != nullptr);

    // A monster that the player lacks is shown with the values of a default ZO_MonsterData, while
    // ShowWindow gets told that it is not owned.
    const ZO_MonsterData monster = monsterData ? *monsterData : ZO_MonsterData();
    const int potenLevel = monster.GetPotenLevel();
    _textLevel->text = potenLevel > 0 ? Localisation::Translate("Monster/str_MonsterSpecLevel",
                                                                monster.GetBattleLevel(), monster.level, potenLevel)
                                      : ItemLooks::LevelText(monster.level);
    _textPoten->text = potenLevel > 0 ? Format("+{0}", monster.poten) : "";

    // Computed from all monsters of the working copy, so staged upgrades of other monsters show in
    // these values too. A change to any of them needs a new UpdateData.
    const MonsterStats stats(monsterInfo, ZO_GamePlay::monsterUpgradeManager.monsters());
    monsterBattle = stats.passives;
    for (int i = 0; i < MonsterStats::kCount; ++i) {
        const MonsterStats::Stat& stat = stats.stats[i];
        _textStats[i]->text =
            Localisation::Translate("Skill/str_TitleMonsterSpecDesc", ZO_Utils::ShortNotation(stat.value),
                                    ZO_Utils::ShortNotation(std::floor(stat.bonus * 100)), stat.factor);
    }
    _textSkill->text = monsterInfo.skillAlias.empty() ? "" : Localisation::Translate(monsterInfo.skillAlias);
    _passive->UpdateData(monsterInfo, monsterData);
}

// The values leave out what ends with the stage, so it stands below them while it runs.
void MonsterSpec::OnUpdate() {
    const ZO_Buff_MonsterSkill& team = ZO_BuffManager::buffMonsterSkill;
    // The order must be that of MonsterStats, as the index also picks the text below the matching
    // stat.
    const std::array running = {team.skillBuff_Attack, team.skillBuff_Hp, team.skillBuff_Defense};
    // Both start at zero, so the texts stay as the scene has them until a first buff runs. When
    // one ends, its value returns to 0, which counts as a change and hides its text.
    if (running == _shownRunning) return;
    _shownRunning = running;
    for (int i = 0; i < MonsterStats::kCount; ++i) {
        _textsRunning[i]->GetObject().SetActive(running[i] > 0);
        _textsRunning[i]->text = Format("+{0} {1}", Wording::Percent(running[i] * 100, "0.##"),
                                        Localisation::Translate("Skill/str_PlayerBuff_StageEnd"));
    }
}

void MonsterSpec::ShowWindow(const data_MonsterInfo& monsterInfo, bool isOwn) {
    // Indexed by the rating's number, so a rating added before U needs a colour at its place.
    // Ratings above U share the colour of U.
    constexpr const char* kStageOfRating[] = {"#5fb84e", "#5fb84e", "#3f8fe8", "#9d5fe0",
                                              "#e8484c", "#f2bb2f", "#ff8228"};
    _imageStage->colour =
        ZO_Utils::hexToColor(kStageOfRating[int(std::min(monsterInfo.rating, data_MonsterInfo::Rating::U))]);
    _imageGround->colour = _imageStage->colour;
    _monsterPlayer->UpdateData(isOwn, monsterInfo.monsterRes);
    _textName->text = Localisation::Translate(monsterInfo.nameAlias);
    _imageTribe->sprite = ItemLooks::GetTribeRes(monsterInfo.tribe);
    _imageRating->sprite = ItemLooks::GetRatingImageName(monsterInfo.rating);
    _imageStars->sprite = ItemLooks::GetStarName(monsterInfo);
    const float besideStars = 104, alone = 16;
    // The potential stands to the right of the stars, and moves to the left edge when the monster
    // has no star sprite.
    _textPoten->GetObject().FindRect()->SetAnchoredPosition({_imageStars->sprite ? besideStars : alone, 7});
    _imageTeamRole->sprite = ItemLooks::GetTeamRoleRes(monsterInfo.teamRole);
    _textTeamRole->text = Localisation::Translate(TeamRoleAlias(monsterInfo.teamRole));
}

// Plays the sound, the spark and a single attack together; the values change only through
// UpdateData.
void MonsterSpec::OnPlayEnchantEffect() {
    AudioManager::PlaySound(AudioManager::SoundName::UIEnchant);
    _spark->Play();
    _monsterPlayer->PlayOnce("attack_01");
}
