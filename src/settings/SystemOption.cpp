#include "settings/SystemOption.h"

#include "engine/data/Preferences.h"
#include "engine/platform/Platform.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/DeviceClock.h"
#include "foundation/utils/LocalCode.h"
#include "services/Services.h"
#include "settings/AudioManager.h"

namespace {

// 0 when on: a missing key reads as on.
bool IsOn(const char* key) { return Preferences::GetNumber(key) == 0; }
void KeepOn(const char* key, bool on) { Preferences::Set(key, on ? 0 : 1); }

int DayOfYear() { return Calendar(DeviceClock::Now()).dayOfYear; }

}  // namespace

void SystemOption::Load() {
    qualityType = int(Preferences::GetNumber("Quality"));
    SetMusicVolume(Preferences::GetFloat("Music", DEFAULT_VOLUME_MUSIC), !Preferences::Has("Music"));
    SetSoundVolume(Preferences::GetFloat("Sound", DEFAULT_VOLUME_SOUND), !Preferences::Has("Sound"));
    selectedLanguage = Preferences::GetText("Language");
    showCollectedMonster = Preferences::GetNumber("ShowCollectedMonster") == 1;
    reviewState = int(Preferences::GetNumber("ReviewState"));
    showsDisplayShake = IsOn("DisplayShake");
    showsDamage = IsOn("VisibleDamage");
    showsEffects = IsOn("VisibleEffect");
    showsTouchEffect = IsOn("TouchEffect");
    showPushAlarm = Preferences::GetNumber("PushAlarm") == 1;
    showPushAlarmAtNight = Preferences::GetNumber("PushAlarmAtNIght") == 1;
    frame = int(Preferences::GetNumber("Frame"));
}

void SystemOption::Save() const {
    Preferences::Set("Quality", qualityType);
    Preferences::Set("Music", GetMusicVolue());
    Preferences::Set("Sound", GetSoundVolue());
    Preferences::Set("Language", selectedLanguage);
    Preferences::Set("ShowCollectedMonster", showCollectedMonster ? 1 : 0);
    KeepOn("DisplayShake", showsDisplayShake);
    KeepOn("VisibleDamage", showsDamage);
    KeepOn("VisibleEffect", showsEffects);
    KeepOn("TouchEffect", showsTouchEffect);
    Preferences::Set("PushAlarm", showPushAlarm ? 1 : 0);
    Preferences::Set("PushAlarmAtNIght", showPushAlarmAtNight ? 1 : 0);
    Preferences::Set("Frame", frame);
}

void SystemOption::SetupCommonOption() const { Platform::Get().KeepAwake(true); }

void SystemOption::SetupLanguage() const {
    Localisation::SetLanguage(selectedLanguage.empty() ? LocalCode::SystemLanguageName() : selectedLanguage);
}

void SystemOption::SetupPushMessage() const {
    const int hour = DeviceClock::LocalTime().hour;
    const bool night = hour >= 21 || hour < 8;
    Services::Get().push->SetTokenRegistration(night ? showPushAlarmAtNight : showPushAlarm);
}

void SystemOption::SetupPFS() const {
    if (frame == int(FrameType::Frame60)) SetupFullFPS();
    if (frame == int(FrameType::Frame30)) SetupHalfFPS();
}
void SystemOption::SetupFullFPS() { Platform::Get().SetFrameRate(60); }
void SystemOption::SetupHalfFPS() { Platform::Get().SetFrameRate(30); }
void SystemOption::SetupSafeModeFPS() { Platform::Get().SetFrameRate(15); }

void SystemOption::SetDragThreshold() const {
    Platform& platform = Platform::Get();
    platform.dragThreshold = std::trunc(dragThresholdCM * platform.DotsPerInch() / inchToCm);
}

float SystemOption::GetMusicVolue() { return AudioManager::MusicVolume(); }
float SystemOption::GetSoundVolue() { return AudioManager::SoundVolume(); }

void SystemOption::SetMusicVolume(float volume, bool needUpdate) {
    AudioManager::SetMusicVolume(volume);
    if (!needUpdate) return;
    if (volume > 0) AudioManager::ResumeMusic();
    Preferences::Set("Music", volume);
}

void SystemOption::SetSoundVolume(float volume, bool needUpdate) {
    AudioManager::SetSoundVolume(volume);
    if (needUpdate) Preferences::Set("Sound", volume);
}

void SystemOption::RestoreVolumes() {
    SetMusicVolume(Preferences::GetFloat("Music", DEFAULT_VOLUME_MUSIC), true);
    SetSoundVolume(Preferences::GetFloat("Sound", DEFAULT_VOLUME_SOUND), true);
}

bool SystemOption::GetRateUs() { return Preferences::Has("RateUs"); }
void SystemOption::SetRateUs() { Preferences::Set("RateUs", "OK"); }
bool SystemOption::GetTermOfUse() { return Preferences::Has("TermOfUse"); }
void SystemOption::SetTermOfUse() { Preferences::Set("TermOfUse", "OK"); }
bool SystemOption::GetGDPR() { return Preferences::Has("GDPR"); }
void SystemOption::SetGDPR() { Preferences::Set("GDPR", "OK"); }
void SystemOption::ResetGDPR() { ResetKey("GDPR"); }
bool SystemOption::GetGDPRCMP() { return Preferences::Has("GDPRCMP"); }
void SystemOption::SetGDPRCMP() { Preferences::Set("GDPRCMP", "OK"); }
void SystemOption::ResetGDPRCMP() { ResetKey("GDPRCMP"); }
void SystemOption::ResetKey(const std::string& key) { Preferences::Delete(key); }

Ticks SystemOption::GetSaveTime(const std::string& id) {
    static std::string key;  // every stage of the fight asks
    return Preferences::GetNumber(key.assign("SaveTime").append(id));
}
void SystemOption::SaveTime(const std::string& id, Ticks ticks) { Preferences::Set("SaveTime" + id, ticks); }
int SystemOption::GetSaveData(const std::string& id) { return int(Preferences::GetNumber("SaveData_" + id)); }
void SystemOption::SaveData(const std::string& id, int value) { Preferences::Set("SaveData_" + id, value); }

Vec3 SystemOption::GetVector3(const std::string& key) {
    return {Preferences::GetFloat(key + "X"), Preferences::GetFloat(key + "Y"), Preferences::GetFloat(key + "Z")};
}
void SystemOption::SetVector3(const std::string& key, Vec3 vector) {
    Preferences::Set(key + "X", vector.x);
    Preferences::Set(key + "Y", vector.y);
    Preferences::Set(key + "Z", vector.z);
}

bool SystemOption::GetDoNowShowAgain(const std::string& id, int dayCount) {
    const std::string key = "DoNotShowAgain" + id;
    if (!Preferences::Has(key)) return false;
    const int days = DayOfYear() - int(Preferences::GetNumber(key));
    return (days < 0 ? days + 365 : days) < dayCount;  // a new year has begun since
}
void SystemOption::SetDoNowShowAgain(const std::string& id) { Preferences::Set("DoNotShowAgain" + id, DayOfYear()); }

void SystemOption::SetReviewState(int state) {
    reviewState = state;
    Preferences::Set("ReviewState", state);
}

const char* SystemOption::GetChannelTag() { return LocalCode::GetLocalCode() == "ko" ? "channel_01" : "channel_02"; }
