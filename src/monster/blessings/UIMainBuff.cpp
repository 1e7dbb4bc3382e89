/*
 * Shows one soul buff as an icon with its remaining time, read anew from the player's record at
 * each UpdateData, and explains it when clicked.
 */
#include "monster/blessings/UIMainBuff.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "monster/blessings/BuffTexts.h"
#include "ui/dialogs/PopupInstanceToast.h"

void UIMainBuff::Init(PassiveType passive) {
    GetObject().name = NameOf(passive);
    _soulBuffInfo = data_SoulBuffInfo::FindByType(passive);
    if (_soulBuffInfo) _icon->sprite = _soulBuffInfo->res;
}

void UIMainBuff::UpdateData() {
    const ZO_Buff* buff = _soulBuffInfo ? ZO_PlayerData::hunterData.buffData.GetBuff(_soulBuffInfo->id) : nullptr;
    const bool isTimed = buff && !_soulBuffInfo->infinity;
    // Rounded up, so 61 seconds left show as 2 minutes and the last second still as 1. At 0 the
    // tile is hidden.
    const int minutes = isTimed ? int(std::ceil((buff->expireTime - buff->useTime) / 60)) : 0;
    GetObject().SetActive(isTimed ? minutes > 0 : buff != nullptr);
    // From 100 minutes on only whole hours are shown: 119 minutes read as 1 hour, 120 as 2.
    if (minutes >= 100)
        _textTime->text = Number(minutes / 60) + Localisation::Translate("Etc/str_TimeHour");
    else
        _textTime->text = isTimed ? Number(minutes) + Localisation::Translate("Etc/str_ShortMinutes") : "";
}

void UIMainBuff::OnClickBuff() { PopupInstanceToast::Show({.msg = BuffTexts::OfSoulBuff(_soulBuffInfo->passive)}); }
