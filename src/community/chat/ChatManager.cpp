/*
 * Runs the player's chat session: it asks for the rank, signs in, joins the channel of the chosen
 * tab and passes lines between the chat box and the service. `_wantedChannel` is what was asked
 * for last, `selectedChannelName` what was really joined, and `_isJoining` holds back a channel
 * change while another one or a sign-in is under way. A routine keeps trying while the box is open
 * without a channel. Init hides the box, and the next answer to a sign-in, good or bad, sets it up
 * and shows it.
 */
#include "community/chat/ChatManager.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "records/tables/GameData.h"
#include "services/Services.h"

void ChatManager::Init() {
    // Hidden also means not yet set up: OnConnected tests this before it wires the callbacks.
    chatBox->GetObject().SetActive(false);
    selectedChannelName.clear();
    tabType = ChatTabType::None;
    _isJoining = false;
}

void ChatManager::OnCanvasEvent(GameplayEventType type, int, int) {
    using Type = GameplayEventType;
    switch (type) {
        case Type::OpenChatBox: OpenChatBox(); break;
        case Type::ChangeLanguage:
            // Without a tab there is no channel to change yet; OnConnected catches up on it after
            // the sign-in.
            if (tabType != ChatTabType::None) ChangeLanguage();
            break;
        case Type::EnterGamePlay: SetPosition(false); break;
        // Side modes need the room.
        case Type::EnterLogin:
        case Type::EnterPvpPlay:
        case Type::EnterDungeonPlay:
        case Type::EnterWorldBossPlay:
        case Type::EnterTribePlay:
        case Type::EnterAdventurePlay:
            CloseChatBox();
            SetPosition(true);
            break;
        default: break;
    }
}

// ---- the session

void ChatManager::Connect() {
    // Ends an earlier session first, so that a second Connect leaves neither two event handlers
    // nor an old client.
    Disconnect();
    CanvasHub::OnGameplayEvent.Add(this, &ChatManager::OnCanvasEvent);
    UserID = ZO_PlayerData::playerId;
    userName = ZO_PlayerData::displayName;
    // Every line carries the player's rank, so that is asked for first.
    ZO_GameData::leaderboardController.GetMyRankInfo(ZO_PlayerData::GetStatisticsKey_Stage(),
                                                     [me = Ref<ChatManager>(this)](const LeaderboardEntry*) {
                                                         // The entry itself isn't looked at, so the sign-in
                                                         // goes on whatever the leaderboard answered.
                                                         if (me) me->SignIn();
                                                     });
}

void ChatManager::SignIn() {
    _isJoining = true;
    // Replacing the client drops the answers that the earlier one still waits for. For the same
    // reason a plain `this` will do: the client is a member and its callbacks end with it.
    chatClient.emplace().Connect(UserID, userName, [this](bool success) { OnConnected(success); });
}

void ChatManager::OnConnected(bool success) {
    _isJoining = false;
    if (!chatBox->GetObject().IsActiveSelf()) {
        chatBox->Init(kMessageLimit);
        chatBox->onSendCallback = [this](const std::string& line, ChatType type) { SendChatMessage(line, type); };
        chatBox->onOpenCallback = [this] { _reach.Restart(IEReach()); };
        chatBox->GetObject().SetActive(true);
    }
    // The box is visible by now even after a failure, so that opening it can start IEReach and
    // with it another try.
    if (!success) return chatBox->SetReached(false);
    Services::Get().chat->SetMessageListener([me = Ref<ChatManager>(this)](const ChatMessage& message) {
        if (me) me->OnMessageReceived(message);
    });
    ChangeLanguage();
}

// The line may have been away when the game began, or when the channel changed: whoever opens the box wants to talk.
Routine ChatManager::IEReach() {
    constexpr float kPause = 4;
    while (chatBox->IsGoChatBox() && !IsConnected()) {
        // Without a tab, the sign-in has never succeeded and is repeated; otherwise only the join
        // is. While either is under way, JoinWantedChannel returns at once and the round just
        // waits.
        if (!_isJoining && tabType == ChatTabType::None) SignIn();
        JoinWantedChannel();
        co_await RealSeconds(kPause);
    }
}

void ChatManager::LogOut() {
    CloseChatBox();
    Disconnect();
    // Comes last, because Disconnect leaves the tab and the joined channel as they were.
    Init();
}

void ChatManager::Disconnect() {
    CanvasHub::OnGameplayEvent.Remove(this);
    if (!chatClient) return;
    Services::Get().chat->SetMessageListener({});
    chatClient->Disconnect();
    chatClient.reset();
}

void ChatManager::ChangeNickname(const std::string& name) {
    if (chatClient) chatClient->UpdateUserProfile(name, [this](const std::string& accepted) { userName = accepted; });
}

// ---- channels

// Only the second server channel has players of many languages, who meet in that of the world.
void ChatManager::ChangeLanguage() {
    const bool hasTabs = ZO_PlayerData::channelType != ChannelType::Channel01 &&
                         Localisation::Language() != Tables().constData.chatChannel_Global;
    goChagneChannel->SetActive(hasTabs);
    goTitle->SetActive(!hasTabs);
    for (const auto& tab : goChagneChannel->Children()) {
        Toggle& toggle = tab->Get<Toggle>();
        // Silently, or the toggle's own event could change the channel as well as the call below.
        toggle.SetSilently(&toggle == toggleChangeLocal.Get());
    }
    OnChangeTab(ChatTabType::Local);
}

void ChatManager::OnToggleLocal(bool on) {
    if (on) OnChangeTab(ChatTabType::Local);
}

void ChatManager::OnToggleGlobal(bool on) {
    if (on) OnChangeTab(ChatTabType::Global);
}

void ChatManager::OnChangeTab(ChatTabType type) {
    tabType = type;
    DoSubscribe(GetChatChannel(type));
}

void ChatManager::DoSubscribe(const std::string& channelId) {
    if (tabType == ChatTabType::None || channelId.empty()) return;
    _wantedChannel = channelId;
    JoinWantedChannel();
    // Meant for a join that fails: with the box open, the routine tries again until a channel is
    // joined.
    _reach.Restart(IEReach());
}

// One change at a time, or the player would end in two channels. What is wanted meanwhile follows it.
void ChatManager::JoinWantedChannel() {
    const std::string wanted = _wantedChannel;
    // A failed join leaves the selected name empty, so the same wish passes this test again on the
    // next try.
    if (!chatClient || _isJoining || wanted == selectedChannelName) return;
    _isJoining = true;
    // Cleared before the answer is in, so that IsConnected() is false during the change: lines
    // typed now are given back, and late ones from the old channel are not shown.
    selectedChannelName.clear();
    chatClient->Subscribe(wanted, [this, wanted](const std::string& channel) {
        _isJoining = false;
        OnSubscribed(channel);
        // If B is asked for while A is being joined, the answer for A arrives here and B is joined
        // next.
        if (_wantedChannel != wanted) JoinWantedChannel();
    });
}

void ChatManager::OnSubscribed(const std::string& channel) {
    chatBox->OnSubscribed();
    // Empty after a failed join, which makes IsConnected() false below, so no history is asked
    // for.
    selectedChannelName = channel;
    chatBox->SetReached(IsConnected());
    if (!IsConnected()) return;
    chatClient->GetMessageList(channel, [this](const std::vector<ChatMessage>& history) { ShowMessageList(history); });
}

void ChatManager::ShowMessageList(const std::vector<ChatMessage>& history) {
    // The history may arrive after the next change of channel, so each message is checked against
    // the one joined now.
    for (const ChatMessage& message : history)
        if (message.channelId == selectedChannelName) chatBox->AddNewRow(message, PanelChat::Age::Old);
}

// ---- lines

void ChatManager::OnMessageReceived(const ChatMessage& message) {
    if (message.channelId == selectedChannelName) chatBox->AddNewRow(message, PanelChat::Age::Live);
}

void ChatManager::SendChatMessage(const std::string& line, ChatType chatType) {
    if (line.empty() || ZO_PlayerData::isGM) return;
    const auto failed = [this, line, chatType] {
        if (chatType == ChatType::Normal) chatBox->GiveBack(line);  // the others are news that nobody has typed
    };
    // Typed text goes back to the box instead of being lost; news is dropped.
    if (!IsConnected()) return failed();
    const std::map<std::string, std::string> metaData{
        {KeyOf(MetaData::ChatType), std::to_string(int(chatType))},
        {KeyOf(MetaData::ID), UserID},
        {KeyOf(MetaData::Rank), std::to_string(ZO_GameData::leaderboardController.GetMyStageRanking())}};
    // The service tells everybody but the sender.
    chatClient->SendChatMessage(
        selectedChannelName, userName, line, chatType, metaData,
        [this](const ChatMessage& sent) { OnMessageReceived(sent); }, failed);
}

void ChatManager::SendNotice(const std::string& msg) {
    // Before the first answer to a sign-in the box is hidden, and notices are dropped, not kept
    // for later.
    if (chatBox->GetObject().IsActive()) chatBox->SendNotice(msg);
}

void ChatManager::OpenChatBox() {
    if (chatBox->GetObject().IsActive()) chatBox->OnClickShowChatBox();
}

bool ChatManager::CloseChatBox() {
    if (!chatBox->IsGoChatBox()) return false;
    chatBox->OnClickHideChatBox();
    return true;
}
