#include "gamedata/ZO_GamePlay.h"

#include "backend/BackendAuthentication.h"
#include "backend/ZO_PlayerData.h"
#include "community/chat/ChatManager.h"
#include "community/mail/PopupMailList.h"
#include "foundation/app/GameController.h"
#include "gamedata/ZO_GameData.h"
#include "settings/AudioManager.h"

using LoginType = AuthController::LoginType;

void ZO_GamePlay::GoTitleScene() {
    const LoginType type = AuthController::GetStoredLogin();
    const bool isPlain = type >= LoginType::Custom && type <= LoginType::GameCenter;
    DoLogout(isPlain ? LoginType(int(type) + 3) : LoginType::None);
}

void ZO_GamePlay::ForgetPlay() {
    reservePacket.Reset();
    firstEnter = true;
    repeatPlay = stageCompleted = showBattleReport = false;
    challengeStage = 0;
    gametipType = {};
    gamePlayCache = {};
    buffGame = {};
    mailController.ForgetPlayer();
    PopupMailList::SetNewMailClear();
}

void ZO_GamePlay::DoLogout(LoginType loginType) {
    AudioManager::PlaySound(AudioManager::SoundName::UIButtonClick);
    AuthController::SetStoredLogin(loginType);
    ForgetPlay();
    ZO_GameData::ResetData();
    ZO_PlayerData::ResetPlayerData();
    BackendAuthentication::Logout();
    GameController::Instance().DoLogOut();
}

void ZO_GamePlay::UpdateUserProfile() {
    if (ChatManager* chat = ChatManager::Find()) chat->ChangeNickname(ZO_PlayerData::displayName);
}
