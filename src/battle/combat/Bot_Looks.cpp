/*
 * Measures the puppet and hangs points, shadow, health bar and effects on it. PlaceBody takes the
 * figure's size and SetDrawnSize derives the rest from it, above all _size, by which effects are
 * scaled; it should therefore run before they are spawned. Lasting effects are kept in members and
 * reused on later calls, until DropEffects returns the auras to the pool. The option flags decide
 * whether texts appear at all.
 */
#include <algorithm>

#include "battle/attacks/BotAttack.h"
#include "battle/attacks/Effects.h"
#include "battle/combat/Bot.h"
#include "battle/combat/Spell.h"
#include "battle/scenery/auras/FxBuffAura.h"
#include "battle/scenery/auras/FxDashEffect.h"
#include "battle/scenery/auras/FxFireAura.h"
#include "battle/scenery/auras/FxPowerUpAura.h"
#include "battle/scenery/effects/DamageText.h"
#include "battle/scenery/effects/SkeletonFillUse.h"
#include "engine/animation/PuppetView.h"
#include "foundation/app/GameController.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/GlobalStrings.h"
#include "records/ZO_Constants.h"
#include "settings/AudioManager.h"

// What a fighter shows besides its puppet. Everything comes from the pool "GameEffect" and is left out when the pool
// has no such template.

static Object* Spawn(std::string_view name, Object* parent = nullptr) {
    return Pool::SpawnFrom(GlobalStrings::POOL_GAME_EFFECT, name, parent);
}

// Around its body, and as large as that.
Object* Bot::SpawnAround(std::string_view name, Object& place) {
    Object* effect = Spawn(name, &place);
    if (effect) effect->SetScale(_size);
    return effect;
}

// The points of the template follow the size of the figure, which looks to the left.
void Bot::PlaceBody() {
    PuppetView& body = anim->GetObject().Get<PuppetView>();
    // If the figure can't be worn, the earlier points and sizes stay.
    if (!body.puppet.Wear(body.figure)) return;
    const Box figure = body.puppet.Bounds();
    // The figure looks left, so its smallest x is its front. The height counts from the puppet's
    // origin up to its top, not over the whole box.
    const float front = figure.min.x * kPictureUnit, height = figure.max.y * kPictureUnit;
    _botAttack->checkPoint->SetLocalPosition({0, height * 0.5f});
    _botAttack->shootingPoint->SetLocalPosition({front, height * 0.45f});
    _botAttack->castingPoint->SetLocalPosition({front, 0});
    // Kept unscaled: SetDrawnSize multiplies from here each time, so repeated calls don't
    // compound.
    _figureSize = {figure.Size().x * kPictureUnit, height};
    SetDrawnSize(1);
}

void Bot::SetDrawnSize(float times) {
    const Vec2 size = _figureSize * times;
    anim->GetObject().SetScale(times);
    bodyCenter->SetLocalPosition({0, size.y * 0.5f});
    hittingPoint->SetLocalPosition({0, size.y * 0.45f});
    _shadow->size = {size.x * 0.8f, 0.15f};
    // Counted from bodyCenter, which is itself half the height up. For a figure 2 high the centre
    // is at 1 and the bar at 2.12, just above the head.
    _healthBarOffset = {0, size.y * 0.5f + 0.12f};
    // A figure 1.2 high has size 1; one of 2.4 gets its effects twice as large.
    _size = size.y / 1.2f;
    if (_healthBar) _healthBar->GetObject().SetLocalPosition(_healthBarOffset);
    // An aura that already burns is only rescaled by this call, not spawned again.
    if (_auraEffect) SpawnAuraEffect();
}

float Bot::ByBuild(float small, float medium, float large) const {
    // The limits belong to the larger build: 299 is small, 300 medium, 600 large.
    if (monsterInfo()->posKey < 300) return small;
    return monsterInfo()->posKey < 600 ? medium : large;
}

void Bot::UpdateSystemOption() {
    // Without a controller the flags keep their values and are still passed to the attack.
    if (GameController::Exists()) {
        const SystemOption& option = GameController::Instance().systemOption;
        _isVisibleEffect = option.showsEffects;
        _isVisibleDamage = option.showsDamage;
    }
    _botAttack->InitSystemOption(_isVisibleEffect);
}

void Bot::OrderInLayer(int order) { _sortingGroup->order = order; }
int Bot::OrderInLayer() const { return _sortingGroup->order; }

void Bot::SpawnWhatItWears() {
    using Rating = data_MonsterInfo::Rating;
    const bool isStageEnemy = IsStageEnemy(GetBotType());
    // Relies on the order of the Rating values: everything from A to SS counts as strong.
    const bool isStrong = monsterInfo()->rating >= Rating::A && monsterInfo()->rating <= Rating::SS;
    if (!isStageEnemy && GetBotType() != BotType::Pet) SpawnDashEffect();
    if (!IsOfATeam() && ZO_GamePlay::gameMode != ZO_GamePlay::GameMode::Dungeon) SpawnHealthBar();
    if (isStageEnemy && isStrong && _botData.isBossWave) SpawnAuraEffect();
    if (_isHunterTeam) SpawnBuffEffect();
}

void Bot::SpawnDashEffect() {
    if (!_fxDashEffect) {
        Object* dust = Spawn("FxDashEffect", &GetObject());
        if (!dust) return;
        _fxDashEffect = dust->Get<FxDashEffect>();
    }
    // Set on reused dust too, so that it fits the current row.
    _fxDashEffect->SetPosition(*monsterInfo());
    _fxDashEffect->SetScale(*monsterInfo());
    AnimDash(false);
}

void Bot::SpawnHealthBar() {
    if (!_healthBar) {
        Object* bar = Spawn(GetBotType() == BotType::Monster_Boss ? "HealthBarBoss" : "HealthBarEnemy", bodyCenter);
        if (!bar) return;
        // The offset comes from SetDrawnSize; later changes of size move the bar from there.
        bar->SetLocalPosition(_healthBarOffset);
        _healthBar = bar->Find<HealthBar>();
    }
    // Also runs for a bar that is reused.
    if (_healthBar) _healthBar->Init();
}

void Bot::SpawnAuraEffect() {
    if (!_auraEffect) _auraEffect = SpawnAround("Fx_FireAura", *bodyCenter);
    if (!_auraEffect) return;
    using Role = data_MonsterInfo::Role;
    const Role role = monsterInfo()->role;
    const bool isMighty = role == Role::STK3 || role == Role::MTK3 || role == Role::LEGENDARY || role == Role::BOSS;
    // SpawnAround scales only a new aura, while an existing one needs the current size here.
    _auraEffect->SetScale(_size);
    _auraEffect->Get<FxFireAura>().UpdateStartSize(isMighty ? 6 : 3);
}

void Bot::SpawnBuffEffect() {
    if (_buffEffect) return;
    _buffEffect = SpawnAround("Fx_BuffAura", *bodyCenter);
    if (!_buffEffect) return;
    _buffEffect->Get<FxBuffAura>().UpdateStartSize(ByBuild(0.5f, 1.2f, 2));
    // Stays dark until OnHandleChangeMainBuff switches it on.
    _buffEffect->SetActive(false);
}

void Bot::OnHandleChangeMainBuff(bool isOn) {
    if (_buffEffect) _buffEffect->SetActive(isOn);
}

void Bot::ShowPowerUpBuffEffect(bool isShow, std::string_view aura) {
    // An aura that is already there keeps its look, even if another name is asked for.
    if (isShow && !_powerUpEffect && !aura.empty()) _powerUpEffect = SpawnAround(aura, GetObject());
    if (!_powerUpEffect) return;
    if (isShow)
        _powerUpEffect->Get<FxPowerUpAura>().UpdateStartSize(ByBuild(0.7f, 1.5f, 2.6f));
    else
        Pool::Despawn(*_powerUpEffect);
}

void Bot::DropEffects() {
    for (const Ref<Object>& effect : {_auraEffect, _buffEffect, _powerUpEffect})
        if (effect) Pool::Despawn(*effect);
    // Only hidden, since ShowCast uses the same burst again.
    if (_bigBang) _bigBang->SetActive(false);
}

void Bot::ShowCast() {
    AudioManager::PlaySound(monsterInfo()->tribe == data_MonsterInfo::TribeType::Pet ? "PetSkill_Cast"
                                                                                     : "Skill_Casting");
    if (!_bigBang) _bigBang = Spawn("BigBang");
    if (!_bigBang) return;
    // Switched off and on again, so that a burst still showing from the last cast starts over at
    // its new place.
    _bigBang->SetActive(false);
    _bigBang->SetPosition(_botAttack->checkPoint->Position());
    _bigBang->SetScale(std::min(_size, 1.8f));  // a giant's would fill the screen
    _bigBang->SetActive(true);
    // The timer of an earlier cast would hide this one too soon: with casts at 0 and 0.3 seconds
    // it would go out at 0.5, after 0.2 instead of 0.5.
    CancelDelayed("DoHideBigBang");
    Delay("DoHideBigBang", 0.5f, [this] {
        if (_bigBang) _bigBang->SetActive(false);
    });
}

Routine Bot::IEShowRevive() {
    co_await Frames(1);
    ShowText(ZO_Constants::STR_REVIVE, _damageState);
    ShowPowerUpBuffEffect(true, "Fx_PowerUpAura_Purple");
    co_await Seconds(3);
    ShowPowerUpBuffEffect(false, "");
}

void Bot::ShowSpell(const Spell& spell, float seconds) {
    if (spell.isFlash) ShowEffect("FxFlash", bodyCenter->Position(), false, 2);
    if (spell.skin == Spell::Skin::Fire) _hitEffect->OnHitBurn(seconds);
    Object* look = SpawnAround(spell.look, GetObject());
    // Flash and burning are already under way by now and don't depend on a template.
    if (!look) return;
    Pool::Despawn(*look, seconds);
    // Looks without this component, if the pool has such, stay as they are.
    if (auto* skin = look->Find<FxSkillCCEffect>()) skin->UpdateData(spell.skin, monsterInfo()->posKey);
}

void Bot::ShowText(std::string_view text, int damageState) const {
    if (_isVisibleDamage) DamageText::ShowText(text, bodyCenter->Position().Flat() - _direction, damageState);
}

void Bot::AnimDash(bool isRunning) {
    if (_fxDashEffect) _fxDashEffect->AnimDash(isRunning);
}
