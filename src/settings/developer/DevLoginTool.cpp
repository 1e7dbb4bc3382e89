/*
 * Runs the panel for signing in by custom id. Init stores the caller's action, fills in the
 * present id and server, and starts a countdown that changes nothing but a label. The login button
 * hands over to the stored action and then ignores taps until TryAgain is called.
 */
#include "settings/developer/DevLoginTool.h"

#include "backend/AuthController.h"
#include "backend/ZO_PlayerData.h"
#include "services/Deployment.h"
#include "services/Services.h"

static const char* ServerName() {
    const std::string& title = Services::Get().backend->titleId;
    if (title == Deployment::kTitleQa) return "QA Server";
    if (title == Deployment::kTitleLive) return "LIVE Server";
    return title == Deployment::kTitleDev ? "DEV Server" : "Invalid Server";
}

void DevLoginTool::Init(std::function<void()> onClickCallback) {
    onClickCustomLogin = std::move(onClickCallback);
    isWorking = false;
    inputCustomId->SetText(AuthController::CustomId());
    serverSelector->GetObject().SetActive(false);
    ShowServer();
    // Kept in a member so that a reset can stop it.
    _countDown = IECountDown();
}

void DevLoginTool::ShowServer() { textLoginServer->text = ServerName(); }

void DevLoginTool::OnClickServer() {
    Object& selector = serverSelector->GetObject();
    selector.SetActive(!selector.IsActiveSelf());
    // Opening the selector also writes the title: one it doesn't know turns into that of
    // development.
    if (selector.IsActiveSelf()) serverSelector->SetBackendServer();
}

Routine DevLoginTool::IECountDown() {
    for (int left = 3; left >= 0; --left) {
        co_await Seconds(1);
        textWaitReset->text = "ResetLoginInfo = " + std::to_string(left) + 's';
    }
}

void DevLoginTool::OnClickCustomLogin() {
    // The mark is set before the action runs, so a second tap meanwhile does nothing.
    if (!std::exchange(isWorking, true) && onClickCustomLogin) onClickCustomLogin();
}

// The next start asks again how to sign in.
void DevLoginTool::OnClickResetLogin() {
    // Stopped first, or the next second would write over the label set below.
    _countDown.Stop();
    textWaitReset->text = "ResetLoginInfo";
    ZO_PlayerData::localData.CheckValidData("None", "None");
    AuthController::SetStoredLogin(AuthController::LoginType::None);
}
