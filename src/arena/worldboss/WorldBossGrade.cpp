#include "arena/worldboss/WorldBossGrade.h"

#include "arena/worldboss/ZO_BattleDataManager.h"
#include "engine/text/Localisation.h"

void WorldBossGrade::UpdateData(int rank) {
    const auto* grade = data_WorldBossRankerRewardInfo::FindByRank(rank);
    _medal->sprite = MedalOf(rank);
    _medal->grey = rank == 0;
    _textRanking->text = rank > 0 ? Localisation::Translate("Popup/str_WorldBossCurRank", rank)
                                  : Localisation::Translate("Popup/str_WorldBossNonRank");
    _textTitle->text = TitleOf(rank);
    _textTitle->GetObject().SetActive(grade);
    _prospect->SetActive(grade);
    if (grade) _rewards->Show(RewardsOf(*grade, ZO_BattleDataManager::TodaysDifficult()));
}

std::string WorldBossGrade::TitleOf(int rank) {
    const auto* grade = data_WorldBossRankerRewardInfo::FindByRank(rank);
    return grade ? Localisation::Translate(grade->nameAlias) : "";
}

// The first three have a medal of their own; below them the shields get plainer.
std::string WorldBossGrade::MedalOf(int rank) {
    if (rank >= 1 && rank <= 3) return Format("Icon_Rank{0}", rank);
    const auto* grade = data_WorldBossRankerRewardInfo::FindByRank(rank);
    const int last = int(data_PvpIfo::TierType::Challenger), first = int(data_WorldBossRankerRewardInfo::State::Grade4);
    const int tier = grade ? std::max(0, last - (int(grade->state) - first)) : 0;
    return std::string(NameOf(data_PvpIfo::TierType(tier)));
}

RewardList WorldBossGrade::RewardsOf(const data_WorldBossRankerRewardInfo& grade,
                                     data_WorldBossInfo::Difficult difficult) {
    const bool isElite = difficult == data_WorldBossInfo::Difficult::Elite;
    return {
        {.rewardType = ItemType::Diamond, .amount = float(isElite ? grade.diaAmountHard : grade.diaAmountNormal)},
        {.rewardType = ItemType::WorldBossCoin, .amount = float(isElite ? grade.wcAmountHard : grade.wcAmountNormal)}};
}
