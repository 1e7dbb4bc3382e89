/*
 * Checks that the main screen agrees with the stored data: the money in the bar, the stage being
 * played and the dots of the toolbar. The screen checks wait for rest, since they read components
 * from the scene and compare them with stored values. The dot check is not a mere reader: it
 * raises the events that make the game look again.
 */
#include "backend/ZO_PlayerData.h"
#include "engine/scene/World.h"
#include "foundation/app/GameplayEventHub.h"
#include "program/monkey/Invariant.h"
#include "ui/hud/VCController.h"
#include "ui/menu/ToolbarIcons.h"
#include "ui/menu/ToolbarItem.h"
#include "ui/widgets/TopHudMoney.h"

namespace {

std::string CompareWithBar(VCController::MoneyType type, double stored) {
    const TopHudMoney& cell = World::FindComponent<VCController>()->Cell(type);
    if (!cell.GetObject().IsActive()) return "(its cell is hidden)";
    // The comparison is exact, so the bar must have caught up fully with the stored amount.
    return Invariant::Unless(cell.Amount() == stored, Format("{0} shown, {1} stored", cell.Amount(), stored));
}

const Invariant kBarShowsGold("the bar shows the stored gold", Invariant::AtRest, [] {
    return CompareWithBar(VCController::MoneyType::Gold, ZO_PlayerData::GetMoney("GD"));
});

const Invariant kBarShowsDiamonds("the bar shows the stored diamonds", Invariant::AtRest, [] {
    return CompareWithBar(VCController::MoneyType::Diamond, ZO_PlayerData::GetWalletMoney("DA"));
});

const Invariant kStageWasReached("the stage being played has been reached", Invariant::Always, [] {
    const ZO_MainStoryPlayData& story = ZO_PlayerData::gamePlayData;
    return Invariant::Unless(story.curStageId <= story.clearStageId,
                             Format("at {0}, reached {1}", story.curStageId, story.clearStageId));
});

// That one comes needs no check: the toolbar looks for itself. Fallen mystery eggs light the bag's beside its rule.
const Invariant kDotsGo("a dot of the toolbar goes with what it stood for", Invariant::AtRest, [] {
    using Tool = data_ToolbarItem::Type;
    using enum GameplayEventType;
    // Collection and Medal share one event, so raising it for the first may already put out the
    // dot of the second.
    constexpr std::pair<Tool, GameplayEventType> kDots[] = {
        {Tool::MailBox, CheckNoticeMail},     {Tool::Mission, CheckNoticeMission},
        {Tool::Event, CheckNoticeEvent},      {Tool::Collection, CheckNoticeCollection},
        {Tool::Medal, CheckNoticeCollection}, {Tool::Gacha, CheckNoticeGachaShop}};
    const ToolbarIcons& toolbar = *World::FindComponent<ToolbarIcons>();
    std::string leftOver;
    // A dot that is still lit after the event has its reason. One that goes out only now was
    // stale, and its tool is named. The loop goes on, so that one message names the stale dots of
    // several tools.
    for (const auto& [tool, look] : kDots) {
        const ToolbarItem* item = toolbar.FindToolbarIcons(tool);
        if (!item || !item->HasNotice()) continue;
        CanvasHub::RaiseGameplayEvent(look);
        if (!item->HasNotice()) leftOver += Format("({0})", NameOf(tool));
    }
    return leftOver;
});

}  // namespace
