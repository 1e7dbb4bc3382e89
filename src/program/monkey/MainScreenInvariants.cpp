#include "backend/ZO_PlayerData.h"
#include "engine/scene/World.h"
#include "program/monkey/Invariant.h"
#include "ui/hud/VCController.h"
#include "ui/widgets/TopHudMoney.h"

namespace {

std::string CompareWithBar(VCController::MoneyType type, double stored) {
    const TopHudMoney& cell = World::FindComponent<VCController>()->Cell(type);
    if (!cell.GetObject().IsActive()) return "(its cell is hidden)";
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

}  // namespace
