/*
 * Takes a duel from challenge to payout. Challenge makes sure that the player is ranked, Enter
 * takes the ticket, leaves the opponent's team in pvpEnemyData and requests the battle scene, and
 * Settle pays when the fight is over. Between Enter and SpendTicket or Settle, a foreseen gain of
 * one ticket stands with BackendLine.
 */
#include "arena/duel/Duel.h"

#include "backend/BackendLine.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameController.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/widgets/BusyGuard.h"

bool Duel::IsOpen() { return ZO_GameData::GameContents.pvpOpen; }

int Duel::Points() { return ZO_PlayerData::GetStatistics(GlobalStrings::KEY_STATISTICS_PVP); }

std::string Duel::Refusal(const std::string& opponentId) {
    // The first obstacle found is the one told, so the ticket is mentioned only to somebody who
    // could otherwise fight.
    if (!IsOpen()) return Localisation::Translate("Notice/str_NotYet");
    if (ZO_PlayerData::gamePlayData.clearStageId < ZO_Constants::MIN_LEVEL_FOR_LEADERBOARD)
        return Localisation::Translate("Notice/str_DuelTooEarly",
                                       ZO_GamePlay::StageName(ZO_Constants::MIN_LEVEL_FOR_LEADERBOARD - 1));
    if (opponentId.empty() || opponentId == ZO_PlayerData::playerId)
        return Localisation::Translate("Notice/str_DuelSelf");
    if (Purse::Owned(ItemType::PvpTicket) < 1) return Localisation::Translate("Notice/str_DuelNoTicket");
    return {};
}

void Duel::Publish(std::function<void()> callback) {
    ZO_PlayerData::UpdateDataPvpPlyerInfo([callback](bool isWritten) {
        // Nobody stands in the ranking without a team to be fought.
        if (isWritten && Points() == 0) return ZO_PlayerData::UpdatePvpPoint(ZO_Constants::DEFALUT_PVP, callback);
        // Also reached when the write failed, so a caller who waits behind a BusyGuard is let go.
        if (callback) callback();
    });
}

void Duel::Challenge(const std::string& opponentId, ZO_PvpPlayerData opponent) {
    // A refused challenge goes to Enter as well, which puts the reason into words and publishes
    // nothing.
    if (Points() != 0 || !Refusal(opponentId).empty()) return Enter(opponentId, opponent);
    // From the ranking, before any visit of the lobby: the service counts no duel of somebody without points.
    const BusyGuard busy;
    Publish([busy, opponentId, opponent = std::move(opponent)] {
        busy.Lower();
        // Still no points means that the entry into the ranking failed; no ticket has been taken
        // yet.
        if (Points() == 0) return PopupInstanceToast::Show("Notice/str_FailedToGetInfo");
        Enter(opponentId, opponent);
    });
}

void Duel::Enter(const std::string& opponentId, const ZO_PvpPlayerData& opponent) {
    // Asked again, because the answer to Publish may have taken a while and the ticket may be
    // gone.
    if (const std::string refusal = Refusal(opponentId); !refusal.empty())
        return PopupInstanceToast::Show({.msg = refusal});
    SceneController& scenes = *GameController::Instance().sceneController;
    // A scene change already asked for counts as leaving, so a second tap can't take a second
    // ticket.
    const bool isLeaving =
        SceneController::NowScene() != GameScenes::scGame || scenes.requestScene != GameScenes::scGame;
    if (isLeaving || !ZO_PlayerData::CheckLoginTracket()) return;

    Purse::Spend(ItemType::PvpTicket, 1);
    ZO_CloudScript::UpdateWT();
    BackendLine::ForeseeGain([] { Purse::Add(ItemType::PvpTicket, 1); });
    ZO_GamePlay::pvpEnemyData = opponent;
    ZO_DialogManager::Instance()->CloseAllPopUp();
    scenes.RequestSceneChange(GameScenes::scPvp, 0.1f);
}

void Duel::SpendTicket() {
    BackendLine::Foresee({});
    ZO_PlayerData::KeepOnDevice();
}

void Duel::Settle(bool isWin, std::function<void(int points)> callback) {
    // A duel can end without SpendTicket, so the ticket's return is called off here too.
    BackendLine::Foresee({});
    Purse::Add(ItemType::HunterCoin, kHunterCoins);
    ZO_PlayerData::Commit({.gamePlayData = true});
    // The points are read before the request goes out: from 1200 to 1215 the callback gets 15. It
    // is called without a check, so it must not be empty.
    ZO_GamePlay::RequestPvpReward(
        isWin, [before = Points(), callback = std::move(callback)](bool) { callback(Points() - before); });
}
