#pragma once
#include "community/chat/ChatClient.h"
#include "community/chat/ChatMini.h"
#include "community/chat/TopScrollTalkPanel.h"
#include "engine/layout/ListView.h"
#include "engine/widgets/InputField.h"

// One row of the chat.
struct ChatData {
    int64_t messageId = 0;  // 0 for what only this player is told
    std::string chatMessge;
    float cellSize = 0;  // its height; 0 until the box has been open with it
};

// The chat on the screen: a button and the newest line while it is closed; rows, ticker and input field while it is
// open. What is typed may be a coupon or the phrase of an event before it is a line for the others.
class PanelChat : public Component, private ListSource {
    COMPONENT(PanelChat, Component)

public:
    enum class Age { Live, Old };  // old: from the channel's history

    Part<Object> goChatBox, goChatMini;
    Part<Text> _textEmpty;  // in place of rows
    Part<ChatMini> chatMini;
    Part<TopScrollTalkPanel> topScrollPanel;
    Part<ListView> scroller;
    Part<Text> _ruler;  // unseen; as wide as a row, and written like one
    Part<InputField> inputField;
    FIELDS(goChatBox, goChatMini, _textEmpty, chatMini, topScrollPanel, scroller, _ruler, inputField)
    HANDLERS(OnClickSend, OnClickChat, OnClickHideChatBox)

    std::function<void(const std::string& line, ChatType)> onSendCallback;
    std::function<void()> onOpenCallback;

    void Init(int messgeLimit);
    void OnSubscribed();  // another channel: no rows
    // Carries an operator's command out, too.
    void AddNewRow(const ChatMessage& message, Age age);
    void SendNotice(const std::string& msg);  // opens the box; nobody else sees the row
    void SetReached(bool isReached);          // or the empty box says that there is no line
    void GiveBack(const std::string& line);   // it did not arrive: the player may send it again
    const std::vector<ChatData>& Rows() const { return data; }

    void OnClickShowChatBox();
    void OnClickHideChatBox();
    bool IsGoChatBox() const { return goChatBox->IsActiveSelf(); }

    void OnUpdate() override { _textEmpty->GetObject().SetActive(data.empty()); }

private:
    void Append(ChatData row);
    void ResizeScroller();

    void OnClickChat();
    void OnClickSend();
    void DoCheckCoupon(const std::string& text);
    void DoCheckChatEvent(const std::string& text);
    void SendChat(const std::string& text, ChatType type);

    int GetNumberOfCells(ListView&) override { return int(data.size()); }
    float GetCellViewSize(ListView&, int dataIndex) override { return data[dataIndex].cellSize; }
    ListCell* GetCellView(ListView& list, int dataIndex, int) override;

    std::vector<ChatData> data;  // oldest first
    int messageLimit = 0;
    int64_t _newestCommand = 0;  // by its message's id
};
