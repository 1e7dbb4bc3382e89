/*
 * Signals that the app is active, at the start and after each pause, and logs the player's
 * progress as events. A Gacha event that comes with a milestone also leaves a mark in the saved
 * eventHistory.
 */
#include "guidance/telemetry/ZO_SocialAnalytics.h"

#include "backend/ZO_PlayerData.h"
#include "records/saved/Bits.h"
#include "services/Services.h"

void ZO_SocialAnalytics::InitializeAnalytics() {
    AppEventsService& appEvents = *Services::Get().appEvents;
    if (appEvents.IsInitialized())
        appEvents.ActivateApp();
    else
        appEvents.Initialize([&appEvents] { appEvents.ActivateApp(); });
}

void ZO_SocialAnalytics::OnPauseChanged(bool paused) {
    if (!paused) InitializeAnalytics();
}

void ZO_SocialAnalytics::SendSocialLog(LogState state, std::string_view log, const data_analyticsInfo* milestone) {
    Services::Get().appEvents->LogEvent(std::string(NameOf(state)),
                                        {{"Id", ZO_PlayerData::playerId}, {"Log", std::string(log)}});
    if (milestone && state == LogState::Gacha) SetEventHistory(*milestone);
}

void ZO_SocialAnalytics::SetEventHistory(const data_analyticsInfo& milestone) {
    // Commits only when SetBit returns true, which spares a save otherwise.
    if (!SetBit(ZO_PlayerData::gamePlayData.eventHistory, int(milestone.log), 2)) return;
    ZO_PlayerData::Commit({.gamePlayData = true, .needUpdategGameSaveTime = false}, ZO_PlayerData::WalletChange::Stays);
}
