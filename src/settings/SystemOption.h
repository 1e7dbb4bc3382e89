#pragma once
#include "engine/Math.h"
#include "engine/data/Record.h"
#include "records/Calendar.h"

// What the game remembers of this device rather than of the player. Load reads it once at the start; from then on the
// fields are the truth, and Set keeps a change at once:
//
//     options.Set(&SystemOption::showsDisplayShake, false);
//
// How the device signs in is kept by AuthController alone.
class SystemOption {
public:
    INNER_ENUM(QualityType, High, Medium, Low)
    INNER_ENUM(FrameType, Frame60, Frame30)

    static constexpr float DEFAULT_VOLUME_MUSIC = 0.8f, DEFAULT_VOLUME_SOUND = 0.8f;
    static constexpr float inchToCm = 2.54f;

    int frame = 0;                 // a FrameType
    std::string selectedLanguage;  // as the game calls it; empty: the device's
    bool showCollectedMonster = false;
    bool showsDisplayShake = true, showsDamage = true, showsEffects = true, showsTouchEffect = true;
    bool showPushAlarm = false, showPushAlarmAtNight = false;
    int reviewState = 0;
    float dragThresholdCM = 0.5f;
    int qualityType = 0;  // a QualityType

    void Load();
    void Save() const;
    template <class T>
    void Set(T SystemOption::*field, std::type_identity_t<T> value) {
        this->*field = std::move(value);
        Save();
    }

    // The start-up calls these in this order.
    void SetupCommonOption() const;
    void SetupLanguage() const;
    void SetupPushMessage() const;  // also every hour: the night has its own choice
    void SetupPFS() const;
    void SetDragThreshold() const;

    static void SetupFullFPS();
    static void SetupHalfFPS();
    static void SetupSafeModeFPS();

    static float GetMusicVolue();
    static float GetSoundVolue();
    // needUpdate: the choice is final, not one on the way of a slider.
    static void SetMusicVolume(float volume, bool needUpdate);
    static void SetSoundVolume(float volume, bool needUpdate);
    static void RestoreVolumes();  // to the last final choice

    // Marks that count by being there.
    static bool GetRateUs();
    static void SetRateUs();
    static bool GetTermOfUse();
    static void SetTermOfUse();
    static bool GetGDPR();
    static void SetGDPR();
    static void ResetGDPR();
    static bool GetGDPRCMP();
    static void SetGDPRCMP();
    static void ResetGDPRCMP();
    static void ResetKey(const std::string& key);

    // Small stores for whoever needs one.
    static Ticks GetSaveTime(const std::string& id);
    static void SaveTime(const std::string& id, Ticks ticks);
    static int GetSaveData(const std::string& id);
    static void SaveData(const std::string& id, int value);
    static Vec3 GetVector3(const std::string& key);
    static void SetVector3(const std::string& key, Vec3 vector);
    static bool GetDoNowShowAgain(const std::string& id, int dayCount);
    static void SetDoNowShowAgain(const std::string& id);
    int GetReviewState() const { return reviewState; }
    void SetReviewState(int state);

    static const char* GetChannelTag();  // of a new account
};
