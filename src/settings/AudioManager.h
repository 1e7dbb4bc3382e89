#pragma once
#include "engine/routines/Routine.h"
#include "engine/scene/World.h"

// The one way in which the game plays sounds and music:
//
//     AudioManager::PlaySound(AudioManager::SoundName::UIButtonClick);
//
// At most three copies of a sound are heard at once; a fourth is dropped, not queued. An id that a table row names is
// played by its text, and an empty one is silence. All calls answer whether something plays.
class AudioManager : public Component {
    COMPONENT(AudioManager, Component)

public:
    INNER_ENUM(MusicName, None, BGM_Stage, BGM_Dungeon, BGM_Boss)
    INNER_ENUM(SoundName, UIButtonClick, UILootBox_BoxOpen, UILootBox_Result, UIGetItem, UIEnchant, UIToastMessage,
               UIPopup, UIBuff, UIMonsterSelected, UICostumeCharging, UIChangeAbility, UIOpenCostume,
               MonsterNormal_RangeAttack_Bat, MonsterNormal_RangeAttack_Dragon_AD, MonsterNormal_RangeAttack_Dragon_Ice,
               MonsterNormal_RangeAttack_Dragon_Fire, MonsterNormal_RangeAttack_Dragon_Poison,
               MonsterNormal_MeleeHit_BasicEnemy, MonsterNormal_MeleeHit_BasicFriend, MonsterNormal_MeleeHit_ManyTime,
               MonsterSkill_GroundHit, MonsterSkill_Explosion, MonsterSkill_DragonBreath, MonsterSkill_Wild,
               MonsterSkill_Sharp, MonsterBuff_Defence, MonsterBuff_Speed, MonsterBuff_Hp, MonsterBuff_Attack,
               MonsterDead_MoneyDrop, MonsterSkill_Mino, Hunter_NormalAttack_Whoosh, Hunter_NormalAttack_Impact,
               Hunter_CriticalAttack_Whoosh, Hunter_CriticalAttack_Impact, Hunter_SkillAttack,
               WorldBoss_PlayerSkill_Attack, WorldBoss_PlayerSkill_Buff, WorldBoss_PlayerSkill_Debuff,
               WorldBoss_SKill_BreathCast)
    INNER_ENUM(MonsterName, MonsterNormal_RangeAttack_Bat, MonsterNormal_RangeAttack_Dragon_AD,
               MonsterNormal_RangeAttack_Dragon_Ice, MonsterNormal_RangeAttack_Dragon_Fire,
               MonsterNormal_RangeAttack_Dragon_Poison, MonsterNormal_MeleeAttack_BasicEnemy,
               MonsterNormal_MeleeAttack_BasicFriend, MonsterNormal_MeleeAttack_ManyTime, MonsterSkill_GroundHit,
               MonsterSkill_Explosion, MonsterSkill_DragonBreath, MonsterSkill_Wild, Hunter_NormalAttack_Whoosh,
               Hunter_NormalAttack_Impact, Hunter_CriticalAttack_Whoosh, Hunter_CriticalAttack_Impact,
               Hunter_SkillAttack)

    static AudioManager& Instance();  // on an object that outlives all scenes

    static bool PlaySound(std::string_view id, float delay = 0, float volume = 1);
    static bool PlaySound(SoundName name, float delay = 0) { return PlaySound(NameOf(name), delay); }
    static void StopSound(std::string_view id);
    static void StopSound(SoundName name) { StopSound(NameOf(name)); }
    static int GetPlayingAudioNumber(std::string_view id);
    static void PauseSound();
    static void UnPauseSound();

    // A track that plays already goes on, unless it is forced to start again.
    enum class Force { No, Yes };
    static void PlayMusic(MusicName name, Force force = Force::No);
    static void PlayMusic(std::string_view id);  // any other piece; the last track stays remembered
    static void ResumeMusic();                   // the last track, when the music was stopped or paused
    static void StopMusic();
    static void PauseMusic();
    static void UnPauseMusic();
    Routine UnPauseMusicWhenBattleHeighEnd();

    static void StopAll();
    static void PauseAll();
    static void UnPauseAll();

    static float MusicVolume();
    static void SetMusicVolume(float volume);
    static float SoundVolume();
    static void SetSoundVolume(float volume);

    static inline std::vector<std::string> audioOnceSameTime;  // ids of which only one copy may play
    int MaxSoundNum = 3;
    MusicName curMusicName = MusicName::None;

    void OnPause(bool paused) override;
};
