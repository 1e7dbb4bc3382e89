/*
 * Reports a claimed tutorial step or guide mission together with the player's money. The claimed
 * step is passed in because PanelTutorial has already moved gamePlayData.tutorial on by then.
 * TutorialChange sends it as text, GuideMissionChange as a number.
 */
#include "backend/ZO_PlayerData.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/tables/Guidance.h"

void ZO_Events::TutorialChange(TutorialType claimed) {
    BackendBridge::SendCustomEvent(
        BackendBridge::CustomEventTypes::Change_Tutorial,
        JsonObject("tutorial", std::to_string(int(claimed)), "money", ZO_PlayerData::gamePlayData.virtualCurrency,
                   "wallet", ZO_PlayerData::GetWalletForReadOnly().vC));
}

void ZO_Events::GuideMissionChange(int claimed) {
    BackendBridge::SendCustomEvent(
        BackendBridge::CustomEventTypes::Change_GuideMission,
        JsonObject("guideMission", claimed, "money", ZO_PlayerData::gamePlayData.virtualCurrency, "wallet",
                   ZO_PlayerData::GetWalletForReadOnly().vC));
}
