#include "shop/summon/Summoning.h"

#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "foundation/app/GameplayEventHub.h"
#include "guidance/missions/ZO_MissionController.h"
#include "guidance/telemetry/ZO_Analytics.h"
#include "guidance/telemetry/ZO_SocialAnalytics.h"
#include "settings/SystemOption.h"
#include "shop/summon/ZO_Spin.h"

void Summoning::Draw(const data_GachaShopInfo& row, std::function<void(const Result&)> done) {
    static constexpr struct {
        decltype(&ZO_Spin::DoSpinMonster) spin;
        decltype(&ZO_CloudScript::GrantMonsterGachaItem) grant;
    } kWays[] = {{ZO_Spin::DoSpinMonster, ZO_CloudScript::GrantMonsterGachaItem},
                 {ZO_Spin::DoSpinWeapon, ZO_CloudScript::GrantWeaponGachaItem},
                 {ZO_Spin::DoSpinPet, ZO_CloudScript::GrantPetGachaItem}};
    const GachaCategory category = row.gachaCategory;
    const GachaKind& kind = GachaKind::Of(category);
    const ZO_Spin::Ids drawn = kind.IsOpen() ? kWays[kind.Index()].spin(row.amount) : ZO_Spin::Ids();
    if (drawn.empty()) return done({});

    const bool isAdvert = row.moneyType == GachaMoneyType::AD;
    if (isAdvert) ZO_SocialAnalytics::SendSocialLog(ZO_SocialAnalytics::LogState::Reward, NameOf(row.gachaType));
    const auto granted = [=](bool levelUp, int rewardCoin, const std::vector<int>& ids) {
        Result result{ids, rewardCoin};
        if (ids.empty()) return done(result);
        if (category != GachaCategory::Pet) {
            if (levelUp) result.rewardedLevel = SendLevelUpReward(category);
            CountDraws(category, int(ids.size()));
        }
        ZO_PlayerData::Commit({.gamePlayData = isAdvert, .mission = true}, ZO_PlayerData::WalletChange::Stays);
        done(result);
    };
    kWays[kind.Index()].grant(row.vcKey, int(row.gachaPriceType), ZO_BuffManager::specMoney.event_Gem, drawn, granted);
}

bool Summoning::CanPay(const data_GachaShopInfo& row) { return ZO_PlayerData::GetWalletMoney(row.vcKey) >= row.price; }

int Summoning::SendLevelUpReward(GachaCategory category) {
    const auto* reward = data_GachaLevelRewardInfo::Find(category, ZO_PlayerData::GetGachaLevel(category));
    if (!reward) return 0;
    ZO_CloudScript::SendM({int(reward->mailType)});
    const std::string event = category == GachaCategory::Monster ? ZO_Analytics::event_gacha_monster_level_up
                                                                 : ZO_Analytics::event_gacha_weapon_level_up;
    ZO_Analytics::LogEvent(event + std::to_string(reward->gachaLevel));
    return reward->gachaLevel;
}

void Summoning::CountDraws(GachaCategory category, int count) {
    using enum data_MissionInfo::Type;
    const bool isMonster = category == GachaCategory::Monster;
    ZO_MissionController::AddMission(isMonster ? Daliy_MonsterGacha : Daliy_WeaponGacha, count);
    ZO_MissionController::AddMission(isMonster ? MonsterGacha : WeaponGacha, count);
    ZO_MissionController::AddMission(isMonster ? MonsterHave : WeaponHave, count);
    CheckAnalystics(count);
    TutorialHub::RaiseGameplayEvent(isMonster ? GameplayEventType::GachaMonster : GameplayEventType::GachaWeapon);
}

void Summoning::CheckAnalystics(int addCount) {
    using State = ZO_SocialAnalytics::LogState;
    constexpr State kOfFirstMilestones[] = {State::COMPLETED_TUTORIAL, State::ACHIEVED_LEVEL,
                                            State::UNLOCKED_ACHIEVEMENTS};
    const int total =
        ZO_PlayerData::GetGachaCount(GachaCategory::Monster) + ZO_PlayerData::GetGachaCount(GachaCategory::Weapon);
    const data_analyticsInfo* milestone = data_analyticsInfo::FindByGacha(total - addCount, total);
    if (!milestone) return;
    const std::string name(NameOf(milestone->log));
    ZO_Analytics::LogEvent(name);
    ZO_SocialAnalytics::SendSocialLog(State::Gacha, name, milestone);
    if (size_t(milestone->log) < std::size(kOfFirstMilestones))
        ZO_SocialAnalytics::SendSocialLog(kOfFirstMilestones[size_t(milestone->log)], name);
}

void Summoning::ReportDrawsOfToday() {
    const int draws = ZO_PlayerData::GetGachaCount(GachaCategory::Monster) - SystemOption::GetSaveData("mon_gacha");
    if (draws <= 1000) return;
    if (ZO_PlayerData::channelType == ChannelType::Channel01)
        ZO_PlayerData::UpdateUserStatistics(false, "rich_ga", draws);
    if (ZO_PlayerData::channelType == ChannelType::Channel02)
        ZO_PlayerData::UpdateUserStatistics(false, "Le_GA", draws);
}
