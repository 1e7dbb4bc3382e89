/*
 * Counts down the player's timed soul buffs and takes away those that have used up their time.
 * Restart picks the ids to count from the player's record, and the routine ticks over them once a
 * second. A tick that finds an ended buff hands it to HandleDeactiveBuff, which removes and
 * commits it, raises the change and starts the routine again. The use times live in the record,
 * not here, so a newly bought buff is counted only after Restart has collected its id.
 */
#include "monster/blessings/MainBuffController.h"

#include "backend/ZO_PlayerData.h"
#include "battle/attacks/BattleHubs.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/Buffs.h"

void MainBuffController::OnUpdateDate() {
    Restart();
    CanvasHub::RaiseGameplayEvent(GameplayEventType::ChangeSoulBuff);
}

void MainBuffController::OnActiveSoulBuff() {
    ZO_GamePlay::gamePlayCache.isBlessingOver = false;
    Restart();
    ZO_BuffManager::UpdateBuffForSoul(ZO_BuffManager::Specs::Refresh);
    ZO_BuffManager::UpdateBuffForHunterSkin(ZO_BuffManager::Specs::Refresh);
    CanvasHub::RaiseGameplayEvent(GameplayEventType::ChangeSoulBuff);
    GamePlayHub::RaiseGameplayEvent(GameplayEventType::ChangeSoulBuff);
}

void MainBuffController::Restart() {
    _IEUpdate.Stop();
    _buffList.clear();
    for (const ZO_Buff& buff : ZO_PlayerData::hunterData.buffData.buffList)
        if (const data_SoulBuffInfo* row = data_SoulBuffInfo::Find(buff.buffId); row && !row->infinity)
            _buffList.push_back(buff.buffId);
    // With no timed buff to count the routine stays stopped, until the next Restart or OnEnable.
    if (!_buffList.empty()) _IEUpdate = IEUpdate();
}

Routine MainBuffController::IEUpdate() {
    co_await Frames(2);
    while (true) {
        Tick();
        co_await Seconds(1);
    }
}

// One buff ends at a time. Its end starts the count anew, so the next one follows two frames later.
void MainBuffController::Tick() {
    std::optional<int> over;
    for (const int id : _buffList) {
        ZO_Buff* buff = ZO_PlayerData::hunterData.buffData.GetBuff(id);
        if (!buff || buff->expireTime == 0) continue;
        // The count may pass the limit by one. If two buffs both go from 299 to 300 of 300, the
        // first is removed, and the second goes to 301 in the next tick and is removed then.
        if (buff->useTime <= buff->expireTime) ++buff->useTime;
        if (!over && buff->useTime >= buff->expireTime) over = id;
    }
    if (over) HandleDeactiveBuff(*over);
}

// The team keeps the bonus until the stage is over.
void MainBuffController::HandleDeactiveBuff(int id) {
    ZO_PlayerData::hunterData.buffData.RemoveBuff(id);
    std::erase(_buffList, id);
    ZO_GamePlay::gamePlayCache.isBlessingOver = true;
    ZO_PlayerData::Commit({.gamePlayData = true, .needUpdategGameSaveTime = false}, ZO_PlayerData::WalletChange::Stays);
    CanvasHub::RaiseGameplayEvent(GameplayEventType::ChangeSoulBuff);
    AllButDuel::Raise(GameplayEventType::ChangeSoulBuff);
    _IEUpdate.Restart(IEUpdate());
}
