#include "modes/frame/BotModeBoss.h"

#include "battle/attacks/BotAttack.h"
#include "battle/scenery/effects/DamageText.h"
#include "foundation/utils/ZO_Utils.h"

void BotModeBoss::DoTakeDamage(int dealerIndex, int damagedSort, double takeDamage, int damageState) {
    if (dealerIndex != -1 && onReceiveDamageNotify) onReceiveDamageNotify(dealerIndex, damagedSort, takeDamage);
    if (_isVisibleDamage && takeDamage > 0)
        DamageText::ShowText(ZO_Utils::ShortNotationForDamage(takeDamage), hittingPoint->Position().Flat() + Vec2{0, 1},
                             damageState);
}

void BotModeBoss::OnUpdate() {
    HandleAnimation();
    if (_enemyState != ENEMYSTATE::WALK) _velocity.x = 0;
    if (_enemyState != ENEMYSTATE::IDLE) return;
    _isPlayerDetected = false;
    if (checkTarget->CheckTarget(_direction)) DetectPlayer();
}

void BotModeBoss::CheckAttack() {
    if (!BeginAttack(ENEMYSTATE::IDLE)) return;
    if (_botAttack->AllowSkil()) return DoSkill_01();
    _botAttack->Action(BotAttack::AttackType::Normal);
    anim->SetTrigger(ClipOfAttack());
}
