#include "battle/attacks/BotAttack.h"
#include "battle/attacks/Effects.h"
#include "battle/combat/Bot.h"
#include "battle/scenery/DamageText.h"
#include "battle/scenery/SkeletonFillUse.h"
#include "engine/animation/PuppetView.h"
#include "foundation/app/GameController.h"
#include "records/ZO_Constants.h"
#include "settings/AudioManager.h"

// What a fighter shows besides its puppet. Everything comes from the pool "GameEffect" and is left out when the pool has
// no such template.

using SkillEffect = data_MonsterInfo::SkillEffect;

static Object* Spawn(std::string_view name, Object* parent = nullptr) {
    Pool* pool = Pool::Find("GameEffect");
    return pool ? pool->Spawn(name, parent) : nullptr;
}

// Auras come in three sizes; the table's posKey grows with the figure.
[[maybe_unused]] static float BySize(const data_MonsterInfo& row, float small, float medium, float large) {
    return row.posKey < 300 ? small : row.posKey < 600 ? medium : large;
}

// The points of the template follow the size of the figure, which looks to the left.
void Bot::PlaceBody() {
    PuppetView& body = anim->GetObject().Get<PuppetView>();
    if (!body.puppet.Wear(body.figure)) return;
    const Box figure = body.puppet.Bounds();
    const float front = figure.min.x * kPictureUnit, height = figure.max.y * kPictureUnit;
    bodyCenter->SetLocalPosition({0, height * 0.5f});
    hittingPoint->SetLocalPosition({0, height * 0.45f});
    _botAttack->checkPoint->SetLocalPosition({0, height * 0.5f});
    _botAttack->shootingPoint->SetLocalPosition({front, height * 0.45f});
    _botAttack->castingPoint->SetLocalPosition({front, 0});
    _healthBarOffset = {0, height * 0.5f + 0.12f};
    _shadow->size = {figure.Size().x * kPictureUnit * 0.8f, 0.15f};
}

void Bot::UpdateSystemOption() {
    if (GameController::Exists()) {
        const SystemOption& option = GameController::Instance().systemOption;
        _isVisibleEffect = option.isHideVisibleEffect;  // in spite of their names, true means shown
        _isVisibleDamage = option.isHideVisibleDamage;
    }
    _botAttack->InitSystemOption(_isVisibleEffect);
}

void Bot::OrderInLayer(int order) { _sortingGroup->order = order; }
int Bot::OrderInLayer() const { return _sortingGroup->order; }

void Bot::SpawnDashEffect() {
    if (!_dashEffect) _dashEffect = Spawn("FxDashEffect", &GetObject());
}

void Bot::SpawnHealthBar() {
    if (!_healthBar) {
        Object* bar = Spawn(GetBotType() == BotType::Monster_Boss ? "HealthBarBoss" : "HealthBarEnemy", bodyCenter);
        if (!bar) return;
        bar->SetLocalPosition(_healthBarOffset);
        _healthBar = bar->Find<HealthBar>();
    }
    if (_healthBar) _healthBar->Init();
}

void Bot::SpawnAuraEffect() {
    if (!_auraEffect) _auraEffect = Spawn("Fx_FireAura", bodyCenter);
}

void Bot::SpawnBuffEffect() {
    if (_buffEffect) return;
    _buffEffect = Spawn("Fx_BuffAura", bodyCenter);
    if (_buffEffect) _buffEffect->SetActive(false);
}

void Bot::OnHandleChangeMainBuff(bool isOn) {
    if (_buffEffect) _buffEffect->SetActive(isOn);
}

void Bot::ShowPowerUpBuffEffect(bool isShow, std::string_view aura) {
    if (isShow && !_powerUpEffect && !aura.empty()) _powerUpEffect = Spawn(aura, &GetObject());
    if (!isShow && _powerUpEffect) Pool::Despawn(*_powerUpEffect);
}

void Bot::DropEffects() {
    for (const Ref<Object>& effect : {_auraEffect, _buffEffect, _powerUpEffect})
        if (effect) Pool::Despawn(*effect);
    if (_bigBang) _bigBang->SetActive(false);
}

void Bot::ShowCast() {
    AudioManager::PlaySound(monsterInfo()->tribe == data_MonsterInfo::TribeType::Pet ? "PetSkill_Cast" : "Skill_Casting");
    if (!_bigBang) _bigBang = Spawn("BigBang");
    if (!_bigBang) return;
    _bigBang->SetActive(false);
    _bigBang->SetPosition(_botAttack->checkPoint->Position());
    _bigBang->SetActive(true);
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

// What a spell looks like while it lasts.
void Bot::ShowSpell(SkillEffect effect, float seconds) {
    Object* shown = nullptr;
    switch (effect) {
        case SkillEffect::Flash:
        case SkillEffect::Pet_CriticalAttack: ShowEffect("FxFlash", bodyCenter->Position(), false, 2); break;
        default: break;
    }
    if (shown) Pool::Despawn(*shown, seconds);
}

void Bot::Flinch() {
    _hitEffect->OnHit();
    anim->GetObject().Get<PuppetView>().puppet.Flinch();
}

void Bot::ShowText(std::string_view text, int damageState) const {
    if (_isVisibleDamage) DamageText::ShowText(text, bodyCenter->Position().Flat() - _direction, damageState);
}

void Bot::AnimDash(bool) {}
