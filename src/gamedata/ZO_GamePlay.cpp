#include "gamedata/ZO_GamePlay.h"

#include "backend/BackendAuthentication.h"
#include "backend/ZO_PlayerData.h"
#include "community/chat/ChatManager.h"
#include "community/mail/PopupMailList.h"
#include "foundation/app/GameController.h"
#include "gamedata/ZO_GameData.h"
#include "settings/AudioManager.h"

void ZO_GamePlay::GoTitleScene() { DoLogout(AuthController::ReloadFormOf(AuthController::GetStoredLogin())); }

void ZO_GamePlay::ForgetPlay() {
    ZO_PlayerData::reservePacket.Reset();
    firstEnter = true;
    repeatPlay = stageCompleted = showBattleReport = false;
    challengeStage = 0;
    gametipType = {};
    gamePlayCache = {};
    buffGame = {};
    mailController.ForgetPlayer();
    PopupMailList::SetNewMailClear();
}

void ZO_GamePlay::DoLogout(AuthController::LoginType loginType) {
    AudioManager::PlaySound(AudioManager::SoundName::UIButtonClick);
    AuthController::SetStoredLogin(loginType);
    ForgetPlay();
    ZO_GameData::ResetData();
    ZO_PlayerData::ResetPlayerData();
    BackendAuthentication::Logout();
    GameController::Instance().DoLogOut();
}

void ZO_GamePlay::UpdateUserProfile() {
    if (ChatManager* chat = GameController::Instance().chatManager) chat->ChangeNickname(ZO_PlayerData::displayName);
}
