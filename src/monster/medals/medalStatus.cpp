#include "monster/medals/medalStatus.h"

#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "settings/SystemOption.h"
#include "ui/ZO_DialogManager.h"

namespace {
constexpr const char* kMedalStatusPlace = "MedalStatus";
constexpr Vec2 kFirstPlace{-755, 250};  // below the monster's face, where nothing is to be tapped
constexpr const char* kNames[] = {"Inventory/str_HealthBonus", "Inventory/str_AttackBonus",
                                  "Inventory/str_DefenseBonus", "Skill/str_MonsterGoldForMedal"};
}  // namespace

void medalStatus::Build(const data_MonsterInfo& monsterInfo, const ZO_Buff_Monster& passives) {
    const data_MedalInfo* next = Medals::FindNext();
    if (!next) return;
    _medalImage->sprite = next->res;
    _textMedal->text = Localisation::Translate(next->nameAlias);
    const Medals::Goals goals = Medals::GoalsOf(*next, passives);
    const int raised = int(monsterInfo.rating) - int(data_MonsterInfo::Rating::C);
    for (int i = 0; i < int(goals.size()); ++i) medalSpecLists[i]->SetProgress(kNames[i], goals[i], i == raised);
    const bool canClaim = Medals::CanClaim(*next, passives);
    _goButtonGetMedal->SetActive(canClaim);
    _textMedal->GetObject().SetActive(!canClaim);
}

void medalStatus::ShowMedalBuff() {
    if (Medals::FindHeld() == Medals::FindNext()) return;  // there is none left
    GetObject().SetActive(true);
    _waitTime = _OPEN_TIME;
}

void medalStatus::OnEnable() {
    _pos_medalStatus = SystemOption::GetVector3(kMedalStatusPlace).Flat();
    if (_pos_medalStatus == Vec2{}) _pos_medalStatus = kFirstPlace;
    GetObject().FindRect()->SetAnchoredPosition(_pos_medalStatus);
    GetObject().SetScale(0.1f);
    Tween::Scale(GetObject(), {1, 1}, 0.25f).With(Ease::OutBack).Unscaled();
}

void medalStatus::OnDisable() {
    const Vec2 place = GetObject().FindRect()->AnchoredPosition();
    if (place != _pos_medalStatus) SystemOption::SetVector3(kMedalStatusPlace, {place.x, place.y, 0});
}

void medalStatus::OnUpdate() {
    _waitTime -= Time::delta;
    if (_waitTime <= 0) GetObject().SetActive(false);
}

void medalStatus::OnDrag(const Touch& touch) {
    Rect& rect = *GetObject().FindRect();
    rect.SetAnchoredPosition(rect.AnchoredPosition() + touch.moved);
    _waitTime = _OPEN_TIME;  // it must not go from under the finger
}

// To the nearest edge.
void medalStatus::OnDragEnd() {
    Rect& rect = *GetObject().FindRect();
    const Box screen = GetObject().Parent()->FindRect()->Local();
    const Vec2 at = GetObject().LocalPosition().Flat();
    const Vec2 least = screen.min + rect.Size() * 0.5f;
    const Vec2 most = screen.max - rect.Size() * 0.5f;
    const Vec2 fromMiddle = at - screen.Centre();
    Vec2 to{std::clamp(at.x, least.x, most.x), std::clamp(at.y, least.y, most.y)};
    if (screen.Size().x / 2 - std::abs(fromMiddle.x) < screen.Size().y / 2 - std::abs(fromMiddle.y))
        to.x = fromMiddle.x < 0 ? least.x : most.x;
    else
        to.y = fromMiddle.y < 0 ? least.y : most.y;
    Tween::Anchored(rect, rect.AnchoredPosition() + to - at, 0.125f).With(Ease::Linear).Unscaled();
}

void medalStatus::OnClickMedal() {
    ZO_DialogManager::Instance()->DoHideMe("PopupMonsterList",
                                           [] { CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenPopupMedal); });
}
