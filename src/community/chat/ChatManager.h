#pragma once
#include "community/chat/PanelChat.h"
#include "engine/routines/Routine.h"
#include "engine/widgets/Toggle.h"
#include "gamedata/ChatChannels.h"
#include "records/GameplayEventType.h"

// The player's chat session, through all scenes: who is speaking, and in which channel. PanelChat shows it.
class ChatManager : public Component {
    COMPONENT(ChatManager, Component)

public:
    INNER_ENUM(MetaData, ChatType, Rank, ID)  // what travels with each line, under these names

    static constexpr int kMessageLimit = 60;

    Part<Object> rtChatBox;
    Part<PanelChat> chatBox;
    Part<Object> goChagneChannel, goTitle;
    Part<Toggle> toggleChangeLocal;
    FIELDS(rtChatBox, chatBox, goChagneChannel, goTitle, toggleChangeLocal)
    HANDLERS(OnToggleLocal, OnToggleGlobal)

    static std::string KeyOf(MetaData what) { return std::string(NameOf(what)); }

    void Init();
    void Connect();
    bool IsConnected() const { return !selectedChannelName.empty(); }
    const std::string& Channel() const { return selectedChannelName; }
    void DoSubscribe(const std::string& channelId);
    void LogOut();
    void ChangeNickname(const std::string& name);

    // Says the line in the joined channel, with the player's id and rank. An operator's account says nothing.
    void SendChatMessage(const std::string& line, ChatType chatType);

    void SendNotice(const std::string& msg);

    void SetPosition(bool isHide) { rtChatBox->SetActive(!isHide); }
    void OpenChatBox();
    bool CloseChatBox();  // whether it was open

    void OnDestroy() override { Disconnect(); }

private:
    void Disconnect();
    void OnCanvasEvent(GameplayEventType type, int, int);

    void SignIn();
    void OnConnected(bool success);
    Routine IEReach();
    void ChangeLanguage();
    void OnToggleLocal(bool on);
    void OnToggleGlobal(bool on);
    void OnChangeTab(ChatTabType type);
    void JoinWantedChannel();
    void OnSubscribed(const std::string& channel);
    void ShowMessageList(const std::vector<ChatMessage>& history);
    void OnMessageReceived(const ChatMessage& message);

    std::string UserID, userName;
    std::string selectedChannelName, _wantedChannel;
    std::optional<ChatClient> chatClient;
    ChatTabType tabType = ChatTabType::None;  // none until the service has let the player in
    bool _isJoining = false;                  // or signing in
    Routine _reach;
};
