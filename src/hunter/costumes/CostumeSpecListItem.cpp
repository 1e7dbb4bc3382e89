/*
 * Shows one ability line in one of three ways: an ability with its lock toggle, a blank, or a
 * closed line. Rolling is an endless routine that keeps writing random abilities into the line, so
 * the setters stop it before they write. Which objects are active is also the state that decides
 * whether a line may roll.
 */
#include "hunter/costumes/CostumeSpecListItem.h"

#include "engine/platform/Random.h"
#include "engine/routines/Tween.h"
#include "engine/text/Localisation.h"
#include "hunter/costumes/AbilityTexts.h"
#include "records/tables/GameData.h"

void CostumeSpecListItem::SetAbility(int costumeLevel, const ZO_Ability& line, bool locked) {
    StopRolling();
    ShowLine(costumeLevel, line);
    _toggle->GetObject().SetActive(true);
    _toggle->interactable = true;
    _toggle->SetSilently(locked);
}

void CostumeSpecListItem::SetBlank() { ShowEmpty(Localisation::Translate("Popup/str_CostumeInActive"), false); }

void CostumeSpecListItem::SetLock(int lineIndex) {
    // The first row with more lines than the index is taken: if the rows have 1, 1 and 2 lines,
    // index 1 finds the third. Without such a row the line is still closed, but has no text.
    const data_CostumeInfo* opens =
        FirstRow(Tables().costumeInfoList, [&](const auto& row) { return row.specQuantity > lineIndex; });
    ShowEmpty(opens ? Localisation::Translate("Popup/str_CostumeSpecLock", opens->level) : "", true);
}

void CostumeSpecListItem::ShowLine(int costumeLevel, const ZO_Ability& line) {
    const data_AbilityInfo* ability = data_AbilityInfo::Find(line.id);
    _goAbility->SetActive(ability != nullptr);
    _goEmpty->SetActive(false);
    if (!ability) return;
    _textSpec->text = AbilityTexts::Line(*ability, line.lv);
    _textMax->text = AbilityTexts::Maximum(*ability, costumeLevel);
    // Both ends are calculated with an attribute value of 1, so the bar needs no row of the
    // passive.
    _bar->Set(data_AbilityInfo::CalculateValue(line.lv, 1), data_AbilityInfo::CalculateMaxValue(costumeLevel, 1));
}

void CostumeSpecListItem::ShowEmpty(const std::string& text, bool isClosed) {
    StopRolling();
    _goAbility->SetActive(false);
    _toggle->GetObject().SetActive(false);
    _goEmpty->SetActive(true);
    _goLock->SetActive(isClosed);
    _textEmpty->text = text;
}

void CostumeSpecListItem::Roll(int costumeLevel) {
    _toggle->interactable = false;
    // Locked and closed lines stay still. A blank line does roll, as its toggle is hidden and its
    // lock is off.
    const bool kept = _toggle->GetObject().IsActiveSelf() && _toggle->IsOn();
    const bool closed = _goEmpty->IsActiveSelf() && _goLock->IsActiveSelf();
    if (!kept && !closed) _IERoll = IERoll(costumeLevel);
}

Routine CostumeSpecListItem::IERoll(int costumeLevel) {
    constexpr float kTurn = 0.11f;                           // seconds
    // The sibling index makes neighbouring lines that start in the same frame show different
    // reels.
    Random looks(Time::frame + GetObject().SiblingIndex());  // the game's own numbers stay as they are
    Rect& reel = *_textSpec->GetObject().FindRect();
    const int levels = Tables().constData.MaxAbilityPerCostume;
    while (true) {
        const auto& abilities = Tables().abilityInfoList;
        const int id = abilities[looks.Int(0, int(abilities.size()))].id;
        // At costume level 3 with 10 levels per costume, this rolls from 21 to 30.
        ShowLine(costumeLevel, {id, float(costumeLevel * levels - looks.Int(0, levels))});
        Tween::Stop(reel.GetObject());
        reel.SetAnchoredPosition({0, 22});
        Tween::AnchoredY(reel, -22, kTurn).With(Ease::Linear).Unscaled();
        // The wait and the movement both run on unscaled time and take equally long, so the text
        // changes just as the reel starts again from the top.
        co_await UnscaledSeconds(kTurn);
    }
}

void CostumeSpecListItem::StopRolling() {
    Rect& reel = *_textSpec->GetObject().FindRect();
    Tween::Stop(reel.GetObject());
    // Whether it was rolling has to be read before the routine is stopped: a rolling line springs
    // into place from 30, a resting one is set to 0 at once.
    reel.SetAnchoredPosition({0, _IERoll.IsRunning() ? 30.f : 0});
    if (_IERoll.IsRunning()) Tween::AnchoredY(reel, 0, 0.3f).With(Ease::OutBack).Unscaled();
    _IERoll.Stop();
}
