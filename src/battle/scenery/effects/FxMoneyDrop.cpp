/*
 * Lets a drop appear, lie for a moment and fly to the purse. DoSpawn places a pooled object and
 * calls AnimDrop, which picks the clip and starts separate routines for the sound and the flight.
 * DoSpawn relies on OnWake having found the sorting group.
 */
#include "battle/scenery/effects/FxMoneyDrop.h"

#include "engine/platform/Random.h"
#include "engine/routines/Tween.h"
#include "engine/scene/Pool.h"
#include "engine/view/MainCamera.h"
#include "records/GlobalStrings.h"
#include "settings/AudioManager.h"

static Random dropChance;  // looks only: the game's own random numbers stay as they are

void FxMoneyDrop::DoSpawn(DropType type, Vec3 position, int orderInlayer) {
    Object* object = Pool::SpawnFrom(GlobalStrings::POOL_GAME_EFFECT, "FxMoneyDrop");
    if (!object) return;
    object->SetPosition(position);
    auto& drop = object->Get<FxMoneyDrop>();
    drop._sortingGroup->order = orderInlayer;
    drop.AnimDrop(type);
    // Lying and flying take 1.3 + 0.55 = 1.85 seconds, so the flight is over before the object
    // goes back.
    Pool::Despawn(*object, 2.5f);
}

void FxMoneyDrop::AnimDrop(DropType type) {
    constexpr const char* kCoins[] = {"Drop_2", "Drop_3", "Drop_4", "Drop_5"};
    // Indexed by DropType, so the order must match the enum. Money has no entry because it takes
    // one of kCoins.
    constexpr const char* kClips[] = {nullptr,
                                      "Drop_AwakeningStone",
                                      "Drop_EventMoney",
                                      "Drop_Money_Gold",
                                      "Drop_Money_MonsterStone",
                                      "Drop_RouletteTicket",
                                      "Drop_MonsterEggMystery"};
    _skeleton->puppet.Clear();
    _skeleton->puppet.Play(type == DropType::Money ? kCoins[dropChance.Int(0, 4)] : kClips[int(type)], Loop::No, 0);
    if (type != DropType::PotenStone && type != DropType::EventMoney) IEPlayDropSound();
    IEFlyToPurse();
}

// The purse is at the upper right of the screen, wherever the camera has gone meanwhile.
Routine FxMoneyDrop::IEFlyToPurse() {
    constexpr float kLies = 1.3f, kFlies = 0.55f;
    co_await Seconds(kLies);
    const Vec2 start = GetObject().Position().Flat();
    for (float passed = 0; passed < kFlies; passed += Time::delta) {
        const Camera view = MainCamera::View();
        // Cubic easing sets off slowly: halfway through the time only an eighth of the way is
        // done.
        const float way = Eased(Ease::InCubic, passed / kFlies);
        GetObject().SetPosition(Lerp(start, view.ToWorld(view.canvas - Vec2{240, 30}), way));
        GetObject().SetScale(std::lerp(1.f, 0.35f, way));
        co_await Frames(1);
    }
    // The loop ends before the way reaches 1, so the drop is hidden here for the time it has left.
    GetObject().SetScale(0);
}

Routine FxMoneyDrop::IEPlayDropSound() {
    // Counted in real time, unlike the wait before the flight.
    co_await RealSeconds(0.5f);
    AudioManager::PlaySound(AudioManager::SoundName::MonsterDead_MoneyDrop);
}
