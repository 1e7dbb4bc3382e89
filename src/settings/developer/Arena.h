#pragma once
#include "battle/combat/Bot.h"
#include "battle/scenery/CameraController.h"
#include "battle/scenery/background/StageBackgroundController.h"
#include "records/GameplayEventType.h"

// For developers: a team runs to the right and fights wave after wave, without stages, rewards or a signed-in player.
//
//     ./play --do "scene scArena; wait 5; picture fight.png"
class Arena : public Component {
    COMPONENT(Arena, Component)

public:
    std::vector<int> team, pets, wave;  // monster ids; the hunter's is 6401
    int level = 60;                     // of the team
    int stage = 20;                     // where they fight, and whose strength the enemies have
    float attackSpeed = 0;              // a bonus for the team
    Part<CameraController> camera;
    Part<StageBackgroundController> background;
    FIELDS(team, pets, wave, level, stage, attackSpeed, camera, background)

    void OnStart() override;
    void OnUpdate() override;
    void OnDisable() override;

    int CountKills() const { return _kills; }

private:
    void Begin();
    Bot* Spawn(int monsterId, BotType type, Vec2 place);
    void SpawnTeam();
    void SpawnWave();
    void OnEnemyDead(Bot& enemy);
    void OnGameplayEvent(GameplayEventType type, int, int);
    Bot* First() const;  // who has come farthest

    std::vector<Ref<Bot>> _team, _enemies;
    ZO_Spec_Battle _spec;
    int _kills = 0, _numbers = 0;
};
