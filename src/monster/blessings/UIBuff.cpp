/*
 * Shows one skill buff as an icon while it runs in the battle, and explains it in a toast when
 * clicked.
 */
#include "monster/blessings/UIBuff.h"

#include "gamedata/ZO_GamePlay.h"
#include "monster/blessings/BuffTexts.h"
#include "ui/dialogs/PopupInstanceToast.h"

void UIBuff::Init(PassiveType type) {
    buffType = type;
    GetObject().name = NameOf(type);
    // The sprite must be named exactly like the enum value.
    _icon->sprite = NameOf(type);
}

void UIBuff::UpdateData() { GetObject().SetActive(ZO_GamePlay::buffGame.GetBuff(int(buffType))); }

void UIBuff::OnclickBuff() {
    PopupInstanceToast::Show({.msg = BuffTexts::OfSkillBuff(buffType, BuffTexts::State::Running)});
}
