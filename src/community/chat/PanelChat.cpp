/*
 * Holds the chat's rows and carries lines both ways. A message comes in through AddNewRow, which
 * has ChatRow read it, carries out its command and hands its text to Append, the one way into the
 * list. A typed line goes from OnClickSend through the coupon check and the event check to
 * SendChat. Init must run before rows arrive, since with a limit of 0 each row would be erased as
 * it is added.
 */
#include "community/chat/PanelChat.h"

#include "community/chat/ChatRow.h"
#include "community/news/ZO_Coupon.h"
#include "engine/text/Localisation.h"
#include "events/chat/ZO_ChatEvent.h"
#include "foundation/app/GameplayEventHub.h"

void PanelChat::Init(int messgeLimit) {
    messageLimit = messgeLimit;
    _newestCommand = 0;
    goChatBox->SetActive(false);
    goChatMini->SetActive(true);
    chatMini->ClearLow();
    topScrollPanel->Clear();
    inputField->SetText("");
    scroller->SetSource(this);
    OnSubscribed();
}

// The newest command's id is kept, so the next channel's history can't bring back a command older
// than that.
void PanelChat::OnSubscribed() {
    data.clear();
    scroller->Clear();
}

// ---- rows

void PanelChat::AddNewRow(const ChatMessage& message, Age age) {
    // What is said during a join comes with the history as well.
    if (message.id != 0 && std::ranges::count(data, message.id, &ChatData::messageId)) return;
    const ChatRow row = ChatRow::Of(message);
    if (row.command) {  // a later one has called it off
        if (message.id < _newestCommand) return;
        _newestCommand = message.id;
    }
    // Who joins during the countdown must leave, too; the other commands are over.
    if (row.command && (age == Age::Live || row.command->type == GameController::AdminType::KICKALL))
        GameController::Instance().AdminCall(row.command->type, row.command->minutes);
    // A command without a text ends here and leaves no row.
    if (row.text.empty()) return;
    Append({message.id, row.text});
    if (age == Age::Live && row.isTopScrollChat) topScrollPanel->AddMessage(row.text);
}

void PanelChat::Append(ChatData row) {
    // This must come before the row is moved into the list, which leaves its text unspecified.
    chatMini->AddNewRow(row.chatMessge);
    const auto isLater = [&](const ChatData& other) { return row.messageId != 0 && other.messageId > row.messageId; };
    const auto place = std::ranges::find_if(data, isLater);
    // A row goes before the first one with a higher id: 7 added to 5, 0, 9 gives 5, 0, 7, 9. A row
    // with id 0 goes to the end.
    data.insert(place, std::move(row));
    // In a full list, a late row that is older than all the others is itself the one erased.
    if (std::ssize(data) > messageLimit) data.erase(data.begin());
    if (IsGoChatBox()) ResizeScroller();
}

// Shows the newest row. A few rows stand at the bottom, near the field.
void PanelChat::ResizeScroller() {
    float height = scroller->after;
    for (ChatData& row : data) {
        // Each row is measured once, and its height is kept for GetCellViewSize.
        if (row.cellSize == 0) {
            _ruler->text = row.chatMessge;
            row.cellSize = _ruler->PreferredSize().y;
        }
        height += row.cellSize + scroller->spacing;
    }
    // The loop also counted a spacing behind the last row, which is given back here. With a view
    // of 400, an end margin of 10, a spacing of 5 and two rows of 30, height is 80 and the space
    // before them 325. Once the rows fill the view, that space shrinks to the end margin.
    scroller->before = std::max(scroller->after, scroller->ViewLength() - height + scroller->spacing);
    scroller->Reload(1);
}

ListCell* PanelChat::GetCellView(ListView& list, int dataIndex, int) {
    ListCell* cell = list.GetCell("ChatListItem");
    cell->GetObject().Get<Text>().text = data[dataIndex].chatMessge;
    return cell;
}

// ---- open and closed

void PanelChat::OnClickChat() {
    if (IsGoChatBox())
        OnClickHideChatBox();
    else
        OnClickShowChatBox();
}

void PanelChat::OnClickShowChatBox() {
    goChatMini->SetActive(false);
    goChatBox->SetActive(true);
    // Rows that came while the box was closed have no height yet, and get it here.
    ResizeScroller();
    inputField->Open();
    if (onOpenCallback) onOpenCallback();
    TutorialHub::RaiseGameplayEvent(GameplayEventType::SendChat);
}

void PanelChat::OnClickHideChatBox() {
    goChatBox->SetActive(false);
    goChatMini->SetActive(true);
}

// ---- what is typed

void PanelChat::OnClickSend() {
    const std::string text = inputField->text;
    // Without a receiver the line stays in the field; one of spaces alone isn't sent either.
    if (!onSendCallback || text.find_first_not_of(' ') == std::string::npos) return;
    inputField->SetText("");
    DoCheckCoupon(text);
}

void PanelChat::DoCheckCoupon(const std::string& text) {
    // The panel may be gone when the answer comes, so the callback holds a Ref and tests it.
    // Normal means that the line was no coupon, and it goes on to the event check.
    ZO_Coupon::CheckCoupon(text, [me = Ref<PanelChat>(this)](const std::string& answer, ChatType type) {
        if (!me) return;
        if (type == ChatType::Normal) return me->DoCheckChatEvent(answer);
        me->SendChat(answer, type);
    });
}

void PanelChat::DoCheckChatEvent(const std::string& text) {
    ZO_ChatEvent::CheckChatEvent(text, [me = Ref<PanelChat>(this)](const std::string& answer, ChatType type) {
        if (me) me->SendChat(answer, type);
    });
}

void PanelChat::SetReached(bool isReached) {
    _textEmpty->text = Localisation::Translate(isReached ? "Label/str_ChatEmpty" : "Label/str_ChatUnreached");
}

void PanelChat::GiveBack(const std::string& line) {
    const std::string& typedSince = inputField->text;
    // The returned line goes before what was typed meanwhile: "hello" and "you" become "hello
    // you".
    inputField->SetText(typedSince.empty() ? line : line + " " + typedSince);
    Append({.chatMessge = ChatRow::Notice(Localisation::Translate("Notice/str_ChatNotSent")).text});
}

void PanelChat::SendNotice(const std::string& msg) {
    if (!IsGoChatBox()) OnClickShowChatBox();
    SendChat(msg, ChatType::Caution);
}

void PanelChat::SendChat(const std::string& text, ChatType type) {
    // These answers are for this player alone and return before the callback, so SendNotice works
    // without a receiver. For other types OnClickSend has already checked that there is one.
    if (type == ChatType::Coupon || type == ChatType::Caution)
        return Append({.chatMessge = ChatRow::Notice(text).text});
    onSendCallback(text, type);
}
