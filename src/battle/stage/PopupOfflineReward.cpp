#include "battle/stage/PopupOfflineReward.h"

#include "backend/GameHost.h"
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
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

static Routine IEShowOfflineReward(Component& /*host*/, PopupOfflineReward::PopupData away) {
    const std::string player = ZO_PlayerData::playerId;
    co_await UnscaledSeconds(0.3f);
    ZO_DialogManager::Instance()->DoHideMe("PopupOfflineReward");
    // Another scene may close it before it has paid. Over a battle, it would cover the skills.
    while (ZO_PlayerData::OwesTimeAway() && ZO_PlayerData::playerId == player) {
        if (!GameHost::isInSideMode() && ZO_DialogManager::CanShow("PopupOfflineReward"))
            ZO_DialogManager::Instance()->DoShowPopup("PopupOfflineReward", away);
        co_await Frames(4);
    }
}

void PopupOfflineReward::ShowSoon(int64_t minutes) {
    static Routine waiting;  // what an earlier one was about to pay is in the later one, too
    waiting.Restart(IEShowOfflineReward(*ZO_Coroutine::Instance(), {minutes}));
}

void PopupOfflineReward::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickGetReward(); });
    _hunter->Dress(ZO_PlayerData::hunterData);
    // The player may have left once more while it was about to open.
    if (ZO_PlayerData::OwesTimeAway()) _popupData.minits = ZO_PlayerData::MinutesAway();
    IETimeGauge();
    const float bonus = ZO_BuffManager::specMoney.offlineBonus;
    BuildItem(bonus);
    ZO_PlayerData::OfflineResult(float(_popupData.minits), bonus);
}

void PopupOfflineReward::BuildItem(float bonus) {
    for (const Part<Object>& cell : _cells) cell->SetActive(false);
    size_t i = 0;
    for (const auto& [item, amount] : ZO_PlayerData::OfflineReward(float(_popupData.minits), bonus)) {
        _items[i]->sprite = data_ItemType::Find(item)->res;
        _amounts[i]->text = ZO_Utils::ShortNotation(amount);
        _cells[i++]->SetActive(amount >= 1);
    }
}

Routine PopupOfflineReward::IETimeGauge() {
    constexpr float kSeconds = 1.4f;
    for (float t = 0;; t += Time::delta) {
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
