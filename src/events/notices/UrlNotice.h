#pragma once
#include "engine/scene/Object.h"
#include "records/tables/LiveEvents.h"

// The way to an event's page on the web: in the player's language, or else its plain one. Without any, its button is
// hidden.
class UrlNotice : public Component {
    COMPONENT(UrlNotice, Component)

public:
    Part<Object> _button;
    FIELDS(_button)
    HANDLERS(OnClickInfomation)

    void Show(data_EventInfo::Type eventType);

private:
    void OnClickInfomation();

    std::string url;
};
