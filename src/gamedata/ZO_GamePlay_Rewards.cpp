#include <cmath>

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/platform/Platform.h"
#include "events/schedule/ZO_EventManager.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/GameData.h"

using StageType = data_StageData::StageType;

namespace {

bool Draw(float chance) { return Platform::Get().random.Float() <= chance; }

// Reckoned in single precision, where 10 x 1.3 is 13 and not a hair less, but with room: late waves pay more than 3e38.
double Raised(double amount, float bonus, float factor) {
    constexpr int kRoom = 40;
    const float part = float(std::ldexp(amount, -kRoom));
    return std::ldexp(double(factor * (part + part * bonus)), kRoom);
}

void AddToEvent(data_EventInfo::Type type) {
    if (const ZO_ClientEventData* event = ZO_GameData::FindEventByType(type)) ZO_EventManager::AddEventCount(1, *event);
}

}  // namespace

void ZO_GamePlay::RequestWaveReward(int stageId, bool isBossWave, bool isDropEvent, const OnWaveReward& onRewardOk) {
    ZO_StageReward reward;
    if (!data_StepInfo::Find(stageId / ZO_Constants::MAX_STAGE_IN_REGION)) return onRewardOk(StageType::Normal, reward);
    const data_StageData* boss = isBossWave ? data_StageData::Find(StageInRegion(_curStageId)) : nullptr;
    const double waveBonus = boss ? boss->waveBonus : 1;
    float monsterStone = 0, enchantStone = 0, hunterCoin = 0, gold = 0;
    data_StepInfo::CalcReward(stageId, monsterStone, enchantStone, hunterCoin, gold);
    const ZO_Spec_Money& money = ZO_BuffManager::specMoney;
    reward.gold = Raised(gold * waveBonus, money.gold_Stage, money.total_mul_Gold);
    reward.monsterStone = Raised(monsterStone * waveBonus, money.monsterStone_Stage, money.total_mul_MonsterStone);
    reward.enchantStone = Raised(enchantStone * waveBonus, money.enchantStone_Stage, money.total_mul_EnchantStone);
    reward.hunterCoin = Raised(hunterCoin * waveBonus, money.hunterCoin_Stage, money.total_mul_HunterCoin);

    if (Draw(money.total_chance_potenStone)) {
        const int stones = int(money.potenStoneAmount) * int(Tables().constData.potenStoneDropAmount);
        ZO_PlayerData::gamePlayData.psCount += stones;
        reward.potenStone = float(stones);
    }
    if (Draw(money.total_chance_rouletteDrop)) reward.rouletteTicket = 1;
    if (isDropEvent && ZO_GameData::IsInEventByType(data_EventInfo::Type::DropEvent) &&
        Draw(ZO_GameData::GameContents.eventDropRate)) {
        AddToEvent(data_EventInfo::Type::DropEvent);
        reward.eventDrop = 1;
    }
    ZO_PlayerData::UpdateDataWaveReward(reward);
    onRewardOk(boss ? boss->stageType : StageType::Normal, reward);
}

bool ZO_GamePlay::RequestRewardMonsterEggMystery() {
    if (!Draw(ZO_BuffManager::specMoney.total_chance_eggReward)) return false;
    AddToEvent(data_EventInfo::Type::ReachEvent1);
    return true;
}

void ZO_GamePlay::RequestPetSkillTheftMoney(ItemType type, float coef) {
    const ZO_Spec_Money& money = ZO_BuffManager::specMoney;
    float amount = 0;
    if (type == ItemType::Gold) {
        data_StepInfo::CalcStageRewardOnlyGold(_curStageId, amount);
        ZO_PlayerData::UpdateDataPetSkillReward("GD", Raised(amount, money.gold_Stage, money.total_mul_Gold) * coef);
        CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinGold);
    } else if (type == ItemType::MonsterStone) {
        data_StepInfo::CalcStageRewardOnlyMonsterStone(_curStageId, amount);
        ZO_PlayerData::UpdateDataPetSkillReward(
            "MS", Raised(amount, money.monsterStone_Stage, money.total_mul_MonsterStone) * coef);
        CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinMonster);
    }
}
