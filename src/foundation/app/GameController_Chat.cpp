#include "backend/ZO_PlayerData.h"
#include "community/chat/ChatManager.h"
#include "engine/templates/Template.h"
#include "foundation/app/GameController.h"

void GameController::LoadChatManager() {
    if (chatManager) return;
    chatManager = Template::Get("ChatManager").Make(GetObject().Parent()).Get<ChatManager>();
    chatManager->Init();
}

void GameController::SetPositionChatBox(bool isHide) const {
    if (chatManager) chatManager->SetPosition(isHide);
}

bool GameController::CloseChatBox() const { return chatManager && chatManager->CloseChatBox(); }

bool GameController::IsChatBoxOpen() const { return chatManager && chatManager->chatBox->IsGoChatBox(); }

void GameController::SubscribeChatChannel(const std::string& channelId) const {
    const std::string ofTesters = GetTestChatChannel();
    if (chatManager) chatManager->DoSubscribe(ofTesters.empty() ? channelId : ofTesters);
}

void GameController::SendNotice(const std::string& msg) const {
    if (chatManager) chatManager->SendNotice(msg);
}

void GameController::UpdateUserProfile() const {
    if (chatManager) chatManager->ChangeNickname(ZO_PlayerData::displayName);
}

void GameController::ConnectChat() const {
    if (chatManager && !chatManager->IsConnected()) chatManager->Connect();
}

void GameController::LogoutChat() const {
    if (chatManager) chatManager->LogOut();
}
