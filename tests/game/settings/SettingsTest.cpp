/*
 * Checks sounds, volumes, options, push registration and dismissed notices against an empty
 * device. The fixture gives a test its own temporary folder as the device, while sounds and tables
 * come from the program's data folder. Many calls are static and share state through the world,
 * the preferences and the platform's clock, so the order of steps inside a test matters. Tests
 * that depend on the hour or the date set that clock themselves.
 */
#include <chrono>
#include <ctime>

#include "engine/data/Preferences.h"
#include "engine/data/SaveData.h"
#include "engine/platform/DataFolder.h"
#include "engine/platform/Platform.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "records/GlobalStrings.h"
#include "records/tables/GameData.h"
#include "services/Services.h"
#include "settings/AudioManager.h"
#include "settings/SystemOption.h"
#include "tests/TemporaryFolder.h"

namespace {

using Sound = AudioManager::SoundName;
using Music = AudioManager::MusicName;

struct SettingsTest : testing::Test {
    // The body runs before the members are destroyed, so the world is cleared while the platform
    // and its folder still exist.
    ~SettingsTest() override { World::Reset(); }

    const TemporaryFolder folder;
    // Takes the folder's path, so it must stay declared after the folder.
    Platform platform{{.device = folder.path, .assets = DataFolder()}};
    SystemOption options;
};

}  // namespace

TEST_F(SettingsTest, EverySoundThatTheGameNamesExists) {
    // The names come from the enum's own list, so an enumerator that can't be played fails here
    // under its name.
    const auto expectAll = [](const EnumNames& names) {
        for (const auto& [name, value] : names.All()) EXPECT_TRUE(Sounds::Play(name)) << name;
    };
    expectAll(NamesOf(Sound{}));
    expectAll(NamesOf(AudioManager::MonsterName{}));
    using G = GlobalStrings;
    for (const char* id :
         {G::AUDIO_SKILL_CASTING, G::AUDIO_PET_SKILL_CASTING, G::AUDIO_SKILL_FEMALE_DRAGONCHARGE_PREPARE,
          G::AUDIO_SKILL_FEMALE_DRAGONCHARGE_SHOOT, G::AUDIO_SKILL_MALE_DRAGONCHARGE_PREPARE,
          G::AUDIO_SKILL_MALE_DRAGONCHARGE_SHOOT, G::AUDIO_SKILL_HALF_MOON, G::AUDIO_SLASH_MULTIHIT,
          G::AUDIO_TOVIK_FEMALE_VOICE_ATTACK01, G::AUDIO_TOVIK_FEMALE_VOICE_ATTACK02,
          G::AUDIO_TOVIK_MALE_VOICE_ATTACK01, G::AUDIO_TOVIK_MALE_VOICE_ATTACK02, G::AUDIO_ATTACK_CRITICAL,
          G::AUDIO_SKILL_MULTI_HIT, G::AUDIO_COIN_DROP, G::AUDIO_UI_ENCHANT})
        EXPECT_TRUE(Sounds::Play(id)) << id;

    data_GameData data;
    // Without the table the loops below would run over empty lists and prove nothing, hence
    // ASSERT.
    ASSERT_EQ(SaveData::LoadBuiltIn("ES/DataTable.bytes", "TAG_GAME_DATA", data), SaveData::Found::Yes);
    // An empty id passes for a monster, which may lack some of its four sounds. The boss skills
    // below get no such exception.
    for (const data_MonsterInfo& monster : data.monsterInfoList)
        for (const std::string& id : {monster.attackSfx, monster.hitSfx, monster.skillSfx, monster.skill2Sfx})
            EXPECT_TRUE(id.empty() || Sounds::Play(id)) << monster.monsterId << " " << id;
    for (const data_WorldBossSkillInfo& skill : data.worldBossSkillInfoList)
        EXPECT_TRUE(Sounds::Play(skill.skillSfx)) << skill.skillSfx;

    for (const Music track : {Music::BGM_Stage, Music::BGM_Dungeon, Music::BGM_Boss}) {
        // Music left over from the previous track would let a missing one pass.
        Sounds::StopMusic();
        AudioManager::PlayMusic(track);
        EXPECT_TRUE(Sounds::IsMusicPlaying()) << NameOf(track);
    }
}

TEST_F(SettingsTest, AFourthCopyOfASoundIsDropped) {
    EXPECT_FALSE(AudioManager::PlaySound(""));
    // Three copies of one sound may start together and the fourth is refused. The limit counts per
    // sound, as another one still plays, and after a frame of one second the first sound is
    // accepted again.
    for (const bool plays : {true, true, true, false}) EXPECT_EQ(AudioManager::PlaySound(Sound::UIButtonClick), plays);
    EXPECT_TRUE(AudioManager::PlaySound(Sound::UIGetItem));
    World::Frame(1);
    EXPECT_TRUE(AudioManager::PlaySound(Sound::UIButtonClick));
}

TEST_F(SettingsTest, MusicComesBackWhenItIsTurnedUp) {
    AudioManager::ResumeMusic();
    EXPECT_FALSE(Sounds::IsMusicPlaying());
    AudioManager::PlayMusic(Music::BGM_Boss);
    AudioManager::StopMusic();
    AudioManager::PlayMusic(Music::BGM_Boss);  // remembered, though it stands still
    EXPECT_FALSE(Sounds::IsMusicPlaying());
    // The wanted track is known by now, but at volume 0 it stays silent. Raising the volume to 0.5
    // starts it without another call of PlayMusic.
    SystemOption::SetMusicVolume(0, true);
    EXPECT_FALSE(Sounds::IsMusicPlaying());
    SystemOption::SetMusicVolume(0.5f, true);
    EXPECT_TRUE(Sounds::IsMusicPlaying());
    EXPECT_EQ(Preferences::GetFloat("Music"), 0.5f);
}

TEST_F(SettingsTest, AnEmptyDeviceHasDefaultsAndChangesStay) {
    options.Load();
    EXPECT_EQ(Preferences::GetFloat("Music"), 0.8f);
    EXPECT_EQ(Preferences::GetFloat("Sound"), 0.8f);
    EXPECT_TRUE(options.showsDisplayShake && options.showsDamage && options.showsEffects && options.showsTouchEffect);
    EXPECT_FALSE(options.showPushAlarm || options.showPushAlarmAtNight);

    AudioManager::SetSoundVolume(0.3f);
    options.Set(&SystemOption::showsTouchEffect, false);
    options.Set(&SystemOption::showPushAlarmAtNight, true);
    options.Set(&SystemOption::selectedLanguage, "Korean");
    // The stored number is inverted: 1 means that the effect is switched off.
    EXPECT_EQ(Preferences::GetNumber("TouchEffect"), 1);
    // Neither 0 nor 1, yet it loads below as switched off.
    Preferences::Set("DisplayShake", -1);
    // The second SystemOption has to find its values in the preferences, not in what the world
    // still holds.
    World::Reset();

    SystemOption next;
    next.Load();
    EXPECT_FALSE(next.showsTouchEffect || next.showsDisplayShake);
    EXPECT_TRUE(next.showsDamage && next.showPushAlarmAtNight);
    EXPECT_EQ(next.selectedLanguage, "Korean");
    EXPECT_EQ(Sounds::Volume("Pet"), 0.3f);
}

TEST_F(SettingsTest, PushFollowsTheHour) {
    struct Push final : PushService {
        bool on = false;
        void SetTokenRegistration(bool registers) override { on = registers; }
        bool IsTokenRegistration() const override { return on; }
    };
    struct OnlyPush final : Services {
        void Deliver(double) override {}
    };
    auto services = std::make_unique<OnlyPush>();
    services->push = std::make_unique<Push>();
    // Taken before the move. Moving the pointer leaves the object where it is, so the reference
    // stays good until the services are replaced.
    const PushService& push = *services->push;
    Services::Set(std::move(services));

    // Night runs from 21:00 to 7:59, so the cases sit on both sides of each limit, and midnight
    // lies within.
    const struct {
        int hour, minute;
        bool night;
    } cases[] = {{7, 59, true}, {8, 0, false}, {20, 59, false}, {21, 0, true}, {0, 0, true}};
    for (const auto& c : cases) {
        // The fields are local time, with -1 leaving summer time to mktime, so the hours hold in
        // whatever time zone the test runs.
        std::tm local{
            .tm_min = c.minute, .tm_hour = c.hour, .tm_mday = 10, .tm_mon = 5, .tm_year = 124, .tm_isdst = -1};
        platform.SetUtcMicroseconds(std::mktime(&local) * 1'000'000);
        // With the day switch off and the night switch on, registration tells which of the two was
        // consulted.
        options.showPushAlarm = false;
        options.showPushAlarmAtNight = true;
        options.SetupPushMessage();
        EXPECT_EQ(push.IsTokenRegistration(), c.night) << c.hour;
    }
    Services::Set(nullptr);
}

TEST_F(SettingsTest, ANoticeStaysAwayForItsDaysOnly) {
    const auto toDay = [this](int year, int month, int day) {
        using namespace std::chrono;
        platform.SetUtcMicroseconds(
            microseconds(sys_days(std::chrono::year(year) / month / day).time_since_epoch()).count());
    };
    EXPECT_FALSE(SystemOption::GetDoNowShowAgain("News", 7));
    toDay(2025, 12, 30);
    SystemOption::SetDoNowShowAgain("News");
    // Dismissed on 30 December for 7 days: 5 January is six days later and still quiet, 6 January
    // is the seventh and shows it again. The span crosses a year's end, where comparing days of
    // the year would fail.
    const struct {
        int year, month, day;
        bool away;
    } cases[] = {{2025, 12, 30, true}, {2026, 1, 5, true}, {2026, 1, 6, false}};
    for (const auto& c : cases) {
        toDay(c.year, c.month, c.day);
        EXPECT_EQ(SystemOption::GetDoNowShowAgain("News", 7), c.away) << c.day;
    }
}
