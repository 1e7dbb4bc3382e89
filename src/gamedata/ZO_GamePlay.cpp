#include "gamedata/ZO_GamePlay.h"

#include "backend/BackendAuthentication.h"
#include "backend/GameHost.h"
#include "backend/ZO_PlayerData.h"
#include "community/mail/ZO_MailController.h"
#include "gamedata/ZO_GameData.h"
#include "settings/AudioManager.h"

void ZO_GamePlay::GoTitleScene() { DoLogout(AuthController::ReloadFormOf(AuthController::GetStoredLogin())); }

void ZO_GamePlay::ForgetPlay() {
    _state = {};
    mailController.ForgetPlayer();
}

void ZO_GamePlay::DoLogout(AuthController::LoginType loginType) {
    AudioManager::PlaySound(AudioManager::SoundName::UIButtonClick);
    AuthController::SetStoredLogin(loginType);
    GameHost::closeDialogs();
    ZO_PlayerData::SaveLocalData();  // it may hold what the backend has never heard of
    ForgetPlay();
    ZO_GameData::ResetData();
    ZO_PlayerData::ForgetPlayer();
    BackendAuthentication::Logout();
    signedOut.Raise();
}
