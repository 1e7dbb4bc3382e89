/*
 * Tells the player what was earned during an absence, once no side mode is running and the dialog
 * manager has room. One waiting routine polls for that moment. Opening the popup moves the pending
 * record out of the local player data, which also ends the polling. From then on the popup works
 * from its own copy: the cells are filled at once, while gauge and text climb to the time away.
 */
#include "battle/stage/PopupOfflineReward.h"

#include "backend/GameHost.h"
#include "backend/ZO_PlayerData.h"
#include "engine/scene/Pool.h"
#include "engine/text/Format.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "foundation/utils/ZO_Utils.h"
#include "records/GlobalStrings.h"
#include "records/tables/GameData.h"
#include "ui/ZO_DialogManager.h"
#include "ui/widgets/FxUIBigbang.h"

static Routine IEShowOfflineReward(Component& /*host*/) {
    // A copy, so that a change of player during the wait ends the loop and nobody sees the
    // earnings of another.
    const std::string player = ZO_PlayerData::playerId;
    co_await UnscaledSeconds(0.3f);
    ZO_DialogManager::Instance()->DoHideMe("PopupOfflineReward");
    // Another scene may close it before it has opened. Over a battle, it would cover the skills.
    while (ZO_PlayerData::localData.timeAway.minits > 0 && ZO_PlayerData::playerId == player) {
        if (!GameHost::isInSideMode() && ZO_DialogManager::CanShow("PopupOfflineReward"))
            ZO_DialogManager::Instance()->DoShowPopup("PopupOfflineReward");
        co_await Frames(4);
    }
}

void PopupOfflineReward::ShowSoon() {
    static Routine waiting;  // what an earlier one was about to tell is in the later one, too
    waiting.Restart(IEShowOfflineReward(*ZO_Coroutine::Instance()));
}

void PopupOfflineReward::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickGetReward(); });
    _hunter->Dress(ZO_PlayerData::hunterData);
    // The record is emptied before KeepOnDevice, so that what is kept no longer holds it and the
    // same absence isn't told twice.
    _popupData = std::exchange(ZO_PlayerData::localData.timeAway, {});
    ZO_PlayerData::KeepOnDevice();
    IETimeGauge();
    BuildItem();
}

void PopupOfflineReward::BuildItem() {
    for (const Part<Object>& cell : _cells) cell->SetActive(false);
    // The reward of one minute is asked for only to learn which currency stands at which index;
    // the amounts shown come from the record.
    const ZO_PlayerData::Amounts aMinute = ZO_PlayerData::OfflineReward(1, 0);
    for (size_t i = 0; i < std::min(aMinute.size(), _popupData.earned.size()); ++i) {
        _items[i]->sprite = data_ItemType::Find(aMinute[i].first)->res;
        _amounts[i]->text = ZO_Utils::ShortNotation(_popupData.earned[i]);
        _cells[i]->SetActive(_popupData.earned[i] >= 1);
    }
}

Routine PopupOfflineReward::IETimeGauge() {
    constexpr float kSeconds = 1.4f;
    for (float t = 0;; t += Time::delta) {
        // Halfway, at 0.7 s, 90 minutes away read as 0 hours and 45 minutes. The cap makes the
        // last part exactly 1, so the full time is drawn before the loop ends.
        const float part = std::min(1.f, t / kSeconds);
        const int minutes = int(part * float(_popupData.minits));
        _gauge->Set(part * float(_popupData.minits) / float(Tables().constData.MAX_OFFLINE_MINITS));
        _textTime->text = Localisation::Translate("Label/str_TimeAway", minutes / 60, minutes % 60);
        if (part == 1) break;
        co_await Frames(1);
    }
    if (Object* burst = Pool::SpawnFrom(GlobalStrings::POOL_GAME_UI, "FxUIBigbang", _burst)) {
        burst->Get<FxUIBigbang>().UpdateData(360);
        Pool::Despawn(*burst, 1);
    }
}

void PopupOfflineReward::OnClickGetReward() {
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinGold);
    Close();
}
