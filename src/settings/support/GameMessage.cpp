/*
 * Makes a line from a template, writes the text into each of its Text parts and starts a timer for
 * it.
 */
#include "settings/support/GameMessage.h"

#include "engine/scene/Rect.h"
#include "engine/widgets/Text.h"

void GameMessage::DisplayMessage(Vec2 position, const std::string& msg) {
    Object& line = Template::Get("GameMessageLine").Make(&GetObject());
    // Down is negative here: (10, 20) becomes (10, -20).
    line.FindRect()->SetAnchoredPosition({position.x, -position.y});
    std::vector<Text*> shadowAndFace;
    line.CollectInChildren(shadowAndFace);
    for (Text* text : shadowAndFace) text->text = msg;
    msgList.push_back(&line);
    IERemoveOldest();
}

Routine GameMessage::IERemoveOldest() {
    co_await Seconds(3);
    // Lines wait equally long in order of arrival, so the front one is due.
    msgList.front()->Destroy();
    msgList.pop_front();
}
