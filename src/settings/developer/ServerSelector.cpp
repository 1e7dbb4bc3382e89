/*
 * Links a dropdown to the title of the backend in use. SetBackendServer finds the entry for the
 * present title and then goes through the same handler as a choice by hand, so it too writes the
 * title and raises switched.
 */
#include "settings/developer/ServerSelector.h"

#include "services/Deployment.h"
#include "services/Services.h"

// Must keep the order of the options in SetBackendServer, as only the index connects them.
static constexpr const char* kSelectableTitles[] = {Deployment::kTitleQa, Deployment::kTitleLive,
                                                    Deployment::kTitleDev};

void ServerSelector::OnValueChangedServer(int index) {
    if (index >= 0 && index < std::ssize(kSelectableTitles))
        Services::Get().backend->titleId = kSelectableTitles[index];
    serverDropdown->Select(index);
    switched.Raise();
}

void ServerSelector::SetBackendServer() {
    serverDropdown->SetOptions({"QA", "LIVE", "DEV"});
    const std::string& title = Services::Get().backend->titleId;
    OnValueChangedServer(title == Deployment::kTitleQa ? 0 : title == Deployment::kTitleLive ? 1 : 2);
}
