#pragma once
#include "services/PlatformServices.h"

// Tells the analytics service of sign-ins and milestones. It drops all events until InitializeAnalytics is through.
class ZO_Analytics {
public:
    static constexpr const char* event_auth_type = "event_auth_type";
    static constexpr const char* event_user_id = "event_user_id";
    static constexpr const char* event_player_login = "player_login";
    static constexpr const char* event_game_state_login = "game_state_login";
    static constexpr const char* event_game_state_app_on = "game_state_app_on";
    static constexpr const char* parameter_game_state = "game_state";
    static constexpr const char* event_stage_clear = "stage_";
    static constexpr const char* event_play_dungeon_enter = "_dungeon_";
    static constexpr const char* event_gacha_monster_level_up = "summon_monster_level_";
    static constexpr const char* event_gacha_weapon_level_up = "summon_weapon_level_";
    static constexpr const char* event_guide_mission = "guide_mission";
    static constexpr const char* parameter_guide_clear = "guide_clear";

    static void InitializeAnalytics(std::function<void()> onAvailable = {});
    static void SetUserProperty(const std::string& name, const std::string& value);
    static void LogEvent(const std::string& name, const AnalyticsService::Parameters& parameters = {});
    static void LogGameState(const char* state) { LogEvent(state, {{parameter_game_state, state}}); }
};
