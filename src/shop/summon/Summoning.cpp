/*
 * Takes a summon from the local draw to its consequences. Draw has ZO_Spin choose the ids, looks
 * up the gift of a level that they reach, and passes ids and price to the grant call of the
 * category. Its answer runs `granted`, which sends the remaining gifts, logs the draws and hands
 * the result to the caller. The weak pointer _waiting is shared by all callers and lets one draw
 * through at a time.
 */
#include "shop/summon/Summoning.h"

#include "backend/BackendLine.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "guidance/telemetry/ZO_Analytics.h"
#include "guidance/telemetry/ZO_SocialAnalytics.h"
#include "settings/SystemOption.h"
#include "shop/summon/GachaLevelInfo.h"
#include "shop/summon/ZO_Spin.h"

// Operators may have made levels easier to reach since the title data was read, or since the last draw.
static void SendGiftsOfPassedLevels(GachaCategory category, int before, const data_GachaLevelRewardInfo* sent) {
    if (category == GachaCategory::Pet) return;
    // Starts one above the old level. A draw that lifts a player from 3 to 5 looks at 4 and 5; if
    // the gift of 5 was already sent with the draw, only that of 4 goes out here.
    for (int level = before + 1; level <= ZO_PlayerData::GetGachaLevel(category); ++level)
        if (const auto* gift = data_GachaLevelRewardInfo::Find(category, level); gift && gift != sent)
            ZO_CloudScript::SendM({int(gift->mailType)});
}

void Summoning::Draw(const data_GachaShopInfo& row, OnResult done) {
    // Indexed by GachaKind::Index(), so the order must stay monster, weapon, pet, and all three
    // functions of a column need the same signature.
    static constexpr struct {
        decltype(&ZO_Spin::DoSpinMonster) spin;
        decltype(&ZO_CloudScript::GrantMonsterGachaItem) grant;
    } kWays[] = {{ZO_Spin::DoSpinMonster, ZO_CloudScript::GrantMonsterGachaItem},
                 {ZO_Spin::DoSpinWeapon, ZO_CloudScript::GrantWeaponGachaItem},
                 {ZO_Spin::DoSpinPet, ZO_CloudScript::GrantPetGachaItem}};
    const GachaCategory category = row.gachaCategory;
    const GachaKind& kind = GachaKind::Of(category);
    const bool canDraw = kind.IsOpen() && !IsWaiting();
    const ZO_Spin::Ids drawn = canDraw ? kWays[kind.Index()].spin(row.amount) : ZO_Spin::Ids();
    // Covers a locked kind, a draw that still waits and an empty table alike. No grant call has
    // been made yet, so nothing is charged.
    if (drawn.empty()) return done({});

    const bool isAdvert = row.moneyType == GachaMoneyType::AD;
    if (isAdvert) ZO_SocialAnalytics::SendSocialLog(ZO_SocialAnalytics::LogState::Reward, NameOf(row.gachaType));
    // Must be asked before the draw is counted, since it adds row.amount to the count as it
    // stands.
    const data_GachaLevelRewardInfo* gift = FindLevelUpReward(category, row.amount);
    // The wait ends with the answer, or when the call that could bring it is dropped.
    const auto waiting = std::make_shared<OnResult>(std::move(done));
    // The strong pointers are the local one and the copy inside `granted`. Once the last copy of
    // `granted` is destroyed, _waiting expires by itself, so a dropped call cannot block later
    // draws.
    _waiting = waiting;
    const int before = ZO_PlayerData::GetGachaLevel(category);
    const auto granted = [=](bool levelUp, int rewardCoin, const std::vector<int>& ids) {
        // Cleared before the caller is told, so that the callback may begin the next draw at once.
        _waiting.reset();
        Result result{ids, rewardCoin};
        if (ids.empty()) return (*waiting)(result);
        SendGiftsOfPassedLevels(category, before, gift);
        // Both are needed: the answer confirms the new level, and the gift found beforehand says
        // which level is rewarded.
        if (levelUp && gift) result.rewardedLevel = gift->gachaLevel;
        // TellOfDraws knows monsters and weapons only, and would log a pet as a weapon.
        if (category != GachaCategory::Pet) TellOfDraws(category, int(ids.size()), result.rewardedLevel);
        (*waiting)(result);
    };
    const auto count = [=, count = int(drawn.size())] { CountDraws(category, count); };
    // A vcKey that names no item means that no currency is spent: the price stays empty, and
    // CanPay lets such a row pass.
    const data_ItemType* currency = data_ItemType::Find(row.vcKey);
    const Money price = currency ? Money{{currency->type, row.price}} : Money();
    kWays[kind.Index()].grant(row.vcKey, int(row.gachaPriceType), ZO_BuffManager::specMoney.event_Gem, drawn, granted,
                              {.sections = {.gamePlayData = isAdvert, .mission = true}, .add = count, .price = price});
    // Sent along with the draw and not from `granted`, which is why `granted` passes it on as the
    // one to skip.
    if (gift) ZO_CloudScript::SendWithLastCall(int(gift->mailType));
}

bool Summoning::CanPay(const data_GachaShopInfo& row) {
    const data_ItemType* currency = data_ItemType::Find(row.vcKey);
    return !currency || BackendLine::FreeToSpend(currency->type) >= row.price;
}

const data_GachaLevelRewardInfo* Summoning::FindLevelUpReward(GachaCategory category, int draws) {
    if (category == GachaCategory::Pet) return nullptr;
    const int total = ZO_PlayerData::GetGachaCount(category) + draws;
    // Never below 1, even when the total meets none of the conditions. Someone at level 3 whose
    // total reaches level 5 gets the gift of 5 from here, not that of 4.
    const int level = std::max(1, GachaProgress::Of(total, ZO_GameData::SpinData.conditions).level);
    return level > ZO_PlayerData::GetGachaLevel(category) ? data_GachaLevelRewardInfo::Find(category, level) : nullptr;
}

void Summoning::CountDraws(GachaCategory category, int count) {
    using enum data_MissionInfo::Type;
    if (category == GachaCategory::Pet) return;
    const bool isMonster = category == GachaCategory::Monster;
    // One draw moves three missions of its category by the same count: the daily one, the lasting
    // one and the one for having.
    for (const data_MissionInfo::Type mission :
         {isMonster ? Daliy_MonsterGacha : Daliy_WeaponGacha, isMonster ? MonsterGacha : WeaponGacha,
          isMonster ? MonsterHave : WeaponHave})
        ZO_PlayerData::missionData.AddMission(int(mission), count);
}

void Summoning::TellOfDraws(GachaCategory category, int count, int rewardedLevel) {
    const bool isMonster = category == GachaCategory::Monster;
    const std::string event =
        isMonster ? ZO_Analytics::event_gacha_monster_level_up : ZO_Analytics::event_gacha_weapon_level_up;
    if (rewardedLevel) ZO_Analytics::LogEvent(event + std::to_string(rewardedLevel));
    CheckAnalystics(count);
    TutorialHub::RaiseGameplayEvent(isMonster ? GameplayEventType::GachaMonster : GameplayEventType::GachaWeapon);
}

void Summoning::CheckAnalystics(int addCount) {
    using State = ZO_SocialAnalytics::LogState;
    constexpr State kOfFirstMilestones[] = {State::COMPLETED_TUTORIAL, State::ACHIEVED_LEVEL,
                                            State::UNLOCKED_ACHIEVEMENTS};
    const int total =
        ZO_PlayerData::GetGachaCount(GachaCategory::Monster) + ZO_PlayerData::GetGachaCount(GachaCategory::Weapon);
    // The total already contains the new draws. With 105 after a draw of 11, the search runs from
    // 94 to 105, so a milestone passed in mid-draw is found too.
    const data_analyticsInfo* milestone = data_analyticsInfo::FindByGacha(total - addCount, total);
    if (!milestone) return;
    const std::string name(NameOf(milestone->log));
    ZO_Analytics::LogEvent(name);
    ZO_SocialAnalytics::SendSocialLog(State::Gacha, name, milestone);
    // The log's number serves as index, so only the numbers 0, 1 and 2 send this second event.
    if (size_t(milestone->log) < std::size(kOfFirstMilestones))
        ZO_SocialAnalytics::SendSocialLog(kOfFirstMilestones[size_t(milestone->log)], name);
}

void Summoning::ReportDrawsOfToday() {
    const int draws = ZO_PlayerData::GetGachaCount(GachaCategory::Monster) - SystemOption::GetSaveData("mon_gacha");
    // Exactly 1000 draws are not reported; 1001 are. The count is what has been added since
    // "mon_gacha" was saved, and the channel decides the name of the statistic.
    if (draws <= 1000) return;
    if (ZO_PlayerData::channelType == ChannelType::Channel01)
        ZO_PlayerData::UpdateUserStatistics(false, "rich_ga", draws);
    if (ZO_PlayerData::channelType == ChannelType::Channel02)
        ZO_PlayerData::UpdateUserStatistics(false, "Le_GA", draws);
}
