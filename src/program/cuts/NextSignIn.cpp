/*
 * Listens for successful backend calls and, after each UpdateUserData, reads the saved sections
 * back and reports a mistake if FindLost names one.
 */
#include "program/cuts/NextSignIn.h"

#include "backend/SavedSections.h"
#include "engine/Mistakes.h"
#include "services/Services.h"

static void TryIt() {
    std::vector<std::string> keys;
    EachSavedSection([&](const auto& section) { keys.push_back(section.key); });
    const auto look = [](const DataMap& sections) {
        if (const std::string lost = ZO_PlayerData::FindLost(sections); !lost.empty())
            Mistakes::Report("Another device would now refuse this player, for lack of " + lost);
    };
    // A failed read is passed over: only an answer that arrives can be judged.
    Services::Get().backend->GetUserData(ZO_PlayerData::playerId, keys, look, [](const BackendError&) {});
}

NextSignIn::NextSignIn() {
    BackendBridge::OnBackendCallbackSuccess.AddStatic(
        this, [](const std::string&, BackendApiMethods method, MessageDisplayStyle) {
            if (method == BackendApiMethods::UpdateUserData) TryIt();
        });
}

// The listener is registered under this address, so it must go with the object.
NextSignIn::~NextSignIn() { BackendBridge::OnBackendCallbackSuccess.RemoveStatic(this); }
