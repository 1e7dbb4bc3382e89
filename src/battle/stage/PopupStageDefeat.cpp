#include "battle/stage/PopupStageDefeat.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/tips/PanelGameTip.h"
#include "monster/blessings/ZO_BuffPurchaseController.h"

std::string PopupStageDefeat::Outcome(int stage, bool isOutOfTime) {
    return Localisation::Translate(isOutOfTime ? "Popup/str_TimeRanOut" : "Popup/str_TeamFell",
                                   ZO_GamePlay::StageName(stage));
}

void PopupStageDefeat::OnShow() {
    _popupTile->AddCloseEvent([this] { GoOn(); });
    GamePlayHub::RaiseGameplayEvent(GameplayEventType::HunterTeamAllDead);
    _waitTime = 5;
    _textStage->text = Outcome(ZO_GamePlay::curStageId(), _popupData.isOutOfTime);
    ShowTip();
    _wayOn = FindWayOn();
    IEUpdate();

    constexpr Vec2 kLying{147, -19}, kStanding{108, -37};  // on the same shadow
    _hunter->GetObject().FindRect()->SetAnchoredPosition(_popupData.isOutOfTime ? kStanding : kLying);
    if (!_popupData.isOutOfTime) return _hunter->ShowDefeated();
    _hunter->Dress(ZO_PlayerData::hunterData);
    _hunter->OnPlayIdleAnimation();
}

// Who loses where they won before wonders what has changed. A blessing matters less than the right team.
void PopupStageDefeat::ShowTip() {
    const bool isWrongTeam = PanelGameTip::IsAboutTribe();
    const bool isTooWeak = ZO_GamePlay::gametipType == data_GameTipInfo::Type::LackMonsterLevel;
    const bool missesBlessing = (HasWonHere() && ZO_GamePlay::gamePlayCache.isBlessingOver) ||
                                ((HasWonHere() || !isTooWeak) && ZO_BuffPurchaseController::AreAllOver());
    _textTip->text = isWrongTeam             ? PanelGameTip::BuildMessage()
                     : missesBlessing        ? Localisation::Translate("Notice/str_BlessingOverTip")
                     : !_popupData.hasLosses ? Localisation::Translate("Notice/str_TimeRanOutTip")
                                             : PanelGameTip::BuildMessage();
    if (_textTip->text.empty()) _textTip->text = Localisation::Translate("Notice/str_TryAgainTip");
}

// A region's last stages are harder than the next one's first, and of another tribe. Whoever fell back over the border
// would go on falling all night, unless the team is made for those, and earn far less, also where the first one has yet
// to be won. But a stage that was won once, with a blessing or by luck, may be too hard now, and the one before pay all
// night: it is tried after two defeats here, after four, eight and so on, and a defeat there leads back over the
// border.
PopupStageDefeat::WayOn PopupStageDefeat::FindWayOn() {
    const int stage = ZO_GamePlay::curStageId(), before = std::max(0, stage - 1), after = stage + 1;
    const auto isDrawnOver = [](int last, int first) {
        return ZO_GamePlay::BeginsRegion(first) && first < ZO_Constants::MAX_STAGE_IN_WORLD &&
               first <= ZO_PlayerData::gamePlayData.clearStageId &&
               PanelGameTip::CountOfFearedTribe(first) >= PanelGameTip::CountOfFearedTribe(last);
    };
    if (isDrawnOver(stage, after)) return {after, true, false};
    const int defeats = ZO_GamePlay::gamePlayCache.defeats;
    const bool isDueToTry = defeats > 1 && std::has_single_bit(unsigned(defeats));
    return {before, ZO_GamePlay::BeginsRegion(stage), isDrawnOver(before, stage) && !isDueToTry};
}

int PopupStageDefeat::BestStage() { return ZO_PlayerData::gamePlayData.clearStageId - 1; }

bool PopupStageDefeat::HasWonHere() { return ZO_GamePlay::curStageId() <= BestStage(); }

const char* PopupStageDefeat::WayOnAlias() const {
    constexpr int kFarBehind = 10;  // stages; a night of defeats leads further
    const bool isFarBehind = BestStage() - _wayOn.stage >= kFarBehind;
    if (_wayOn.staysHere) return isFarBehind ? "Notice/str_NextTryFarBehind" : "Notice/str_NextTry";
    // Behind a region's border, the team that the tip asks for would be the wrong one.
    if (_wayOn.leavesRegion && PanelGameTip::IsAboutTribe()) return "Notice/str_GoToRegionBefore";
    return isFarBehind ? "Notice/str_GoToStageFarBehind" : "Notice/str_GoToStage";
}

Routine PopupStageDefeat::IEUpdate() {
    const char* message = WayOnAlias();
    const std::string place = ZO_GamePlay::StageName(_wayOn.stage), best = ZO_GamePlay::StageName(BestStage());
    for (; _waitTime > 0; --_waitTime) {
        _textTime->text = Localisation::Translate(message, _waitTime, place, best);
        co_await Seconds(1);
    }
    GoOn();
}

void PopupStageDefeat::GoOn() {
    if (!_wayOn.staysHere) RepeatStage(_wayOn.stage);
    Close();
}

void PopupStageDefeat::OnClickTryAgain() { Close(); }

void PopupStageDefeat::OnClickGoPreStage() {
    RepeatStage(std::max(0, ZO_GamePlay::curStageId() - 1));
    Close();
}

void PopupStageDefeat::RepeatStage(int stage) {
    ZO_GamePlay::repeatPlay = true;
    ZO_PlayerData::gamePlayData.curStageId = stage;
}

void PopupStageDefeat::GoOnUnseen() {
    if (const WayOn way = FindWayOn(); !way.staysHere) RepeatStage(way.stage);
}
