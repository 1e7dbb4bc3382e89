#pragma once
#include <string>
#include <vector>

// What the publisher's tools expect of every game: its constants, and the id of a device.
struct QD {
    struct ConstantData {
        static constexpr const char* PACKAGE_NAME = "org.wildpact.game";
        static inline const std::vector<std::string> INAPP_PIDS = {
            "kvr_dia_3000", "kvr_dia_5000", "kvr_dia_10000", "kvr_dia_30000", "kvr_dia_50000", "kvr_dia_100000",
        };
        static inline const std::vector<std::string> INAPP_PIDS_NO_CUNSUME;

        static constexpr const char* SCENE_AGREE = "AgreeScene";
        static constexpr const char* SCENE_GDPR = "GdprScene";
        static constexpr const char* SCENE_MORE = "MoreScene";
        static constexpr const char* SCENE_GAME = "GameScene";
        static constexpr const char* GAME_ID = "0000";

        static constexpr const char* KEY_AGREE = "QVN_AGREE_INFO";
        static constexpr const char* KEY_FIRST_OPEN = "QVN_FIRST_OPEN";
        static constexpr const char* KEY_UUID = "QVN_UUID";

        static constexpr const char* ADX_BANNER_UNIT_ID = "";
        static constexpr const char* ADX_MIDDLE_UNIT_ID = "";
        static constexpr const char* ADX_INTER_UNIT_ID = "";
        static constexpr const char* ADX_REWARD_UNIT_ID = "";
        static constexpr const char* TEST_BANNER_UNIT_ID = "test-banner";
        static constexpr const char* TEST_MIDDLE_UNIT_ID = TEST_BANNER_UNIT_ID;
        static constexpr const char* TEST_INTER_UNIT_ID = "test-interstitial";
        static constexpr const char* TEST_REWARD_UNIT_ID = "test-rewarded";
    };

    struct SupportTools;  // in settings/support

    struct UUID {
        // A new identifier of 36 characters, made of the time and chance (RFC 4122, version 1, random node).
        static std::string M_Create_UUID();
    };
};
