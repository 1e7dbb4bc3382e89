#pragma once
#include "settings/options/Choices.h"

// Chooses the backend's title that the next sign-in enters.
class ServerSelector : public Component {
    COMPONENT(ServerSelector, Component)

public:
    Part<Choices> serverDropdown;
    Event<> switched;
    FIELDS(serverDropdown, switched)
    HANDLERS(OnValueChangedServer)

    void OnValueChangedServer(int index);
    void SetBackendServer();  // shows the present title; an unknown one becomes that of development
};
