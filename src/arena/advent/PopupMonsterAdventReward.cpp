/*
 * Plays the arrival by age alone: OnSet puts everything back to the start, OnUpdate lowers the
 * figure, Land runs once at the ground, and then the quake fades out. The advent itself was staged
 * before this dialog opened.
 */
#include "arena/advent/PopupMonsterAdventReward.h"

#include "arena/advent/PopupMonsterAdvent.h"
#include "engine/text/Localisation.h"
#include "settings/AudioManager.h"
#include "ui/widgets/RegionWindow.h"

namespace {

constexpr float kAdventFallSeconds = 0.8f;
constexpr float kAdventFallHeight = 640;
constexpr float kAdventQuakeSeconds = 0.7f;
constexpr float kAdventQuakeHeight = 14;
constexpr float kAdventQuakeSpeed = 48;  // radians a second

}  // namespace

void PopupMonsterAdventReward::OnSet(const std::any& data) {
    Keep(data, _popupData);
    _age = 0;
    _goLanded->SetActive(false);
    _textName->text.clear();
    _fall->SetAnchoredPosition({0, kAdventFallHeight});
    const data_MonsterInfo* monster = data_MonsterInfo::Find(_popupData.monsterId);
    if (!monster) return;
    RegionWindow::Show(*_window, PopupMonsterAdvent::HomeOf(monster->tribe));
    _figure->UpdateData(false, monster->monsterRes);
}

void PopupMonsterAdventReward::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
}

void PopupMonsterAdventReward::OnUpdate() {
    _age += Time::unscaledDelta;
    const float fallen = std::min(1.0f, _age / kAdventFallSeconds);
    // The cube makes the fall speed up. Halfway through the time, at 0.4 s, only an eighth of the
    // way is done and the height is still 560.
    _fall->SetAnchoredPosition({0, kAdventFallHeight * (1 - fallen * fallen * fallen)});
    if (fallen < 1) return;
    // The active flag doubles as the mark that Land has run. Land sets it before looking up the
    // monster, so even an unknown id lands only once.
    if (!_goLanded->IsActiveSelf()) Land();
    const float since = _age - kAdventFallSeconds;
    // Falls from 1 to 0 and stays there: 0.35 s after landing the swing is 7, and from 0.7 s on
    // the ground rests at 0.
    const float quake = std::max(0.0f, 1 - since / kAdventQuakeSeconds);
    _ground->SetAnchoredPosition({0, -kAdventQuakeHeight * quake * std::sin(since * kAdventQuakeSpeed)});
}

void PopupMonsterAdventReward::Land() {
    _goLanded->SetActive(true);
    const data_MonsterInfo* monster = data_MonsterInfo::Find(_popupData.monsterId);
    if (!monster) return;
    AudioManager::PlaySound(AudioManager::SoundName::UIGetItem);
    _textName->text = Localisation::Translate(monster->nameAlias);
    _figure->DoClear();
    _figure->PlayOnce("attack_01");
}

void PopupMonsterAdventReward::OnClickCancel() { Close(); }
