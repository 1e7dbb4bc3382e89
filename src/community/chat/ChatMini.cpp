/*
 * Puts the newest row on the closed chat's line, as wide as its text needs and the room allows.
 */
#include "community/chat/ChatMini.h"

#include "community/chat/ChatRow.h"
#include "engine/scene/Rect.h"

void ChatMini::AddNewRow(const std::string& text) {
    constexpr float kMargins = 26;
    if (!GetObject().IsActive()) return;
    _rtLine->GetObject().SetActive(true);
    textMessge->text = ChatRow::Preview(text);
    const Vec2 room = GetObject().FindRect()->Size();
    _rtLine->SetSize({std::min(room.x, textMessge->PreferredSize().x + kMargins), room.y});
    // Begins the five seconds anew, so that an earlier row's wait doesn't hide this one.
    _IEShowMessage.Restart(IEShowMessage());
}

void ChatMini::ClearLow() {
    _IEShowMessage.Stop();
    _rtLine->GetObject().SetActive(false);
}

Routine ChatMini::IEShowMessage() {
    co_await Seconds(5);
    ClearLow();
}
