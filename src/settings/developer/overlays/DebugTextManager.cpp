/*
 * Makes the canvas for developers' labels from a template when it is first asked for, and finds
 * the living one again on later calls.
 */
#include "settings/developer/overlays/DebugTextManager.h"

#include "engine/scene/World.h"
#include "engine/templates/Template.h"

DebugTextManager& DebugTextManager::instance() {
    if (auto* known = World::FindComponent<DebugTextManager>()) return *known;
    Object& made = Template::Get("Prefabs/Debug/DebugTextManager").Make();
    made.KeepAcrossScenes();
    return made.Get<DebugTextManager>();
}

void DebugTextManager::ReleaseText(Object& text) {
    // Taken off the list first, so no entry is left for a destroyed label.
    std::erase_if(spawnedList, [&](Object* each) { return each == &text; });
    text.Destroy();
}
