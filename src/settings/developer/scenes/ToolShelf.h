/*
 * Runs one of a list of named actions, picked by its place in the list. The private methods sort
 * the entries into kinds, and a choice arrives as a bare index at OnChosen, which calls the action
 * standing there.
 */
#pragma once
#include "settings/developer/samples/SoundManager.h"
#include "settings/developer/samples/TestScript.h"
#include "settings/developer/samples/TestTalk.h"
#include "settings/developer/scenes/DeveloperScene.h"
#include "settings/options/Choices.h"
#include "settings/support/PermissionCheck.h"

// scTools: a button for every tool, scene and dialog that no flow of the game opens. The showcase leads here.
class ToolShelf : public DeveloperScene {
    COMPONENT(ToolShelf, DeveloperScene)

public:
    Part<Choices> _shelf;
    Part<TestTalk> _talk;
    Part<TestScript> _saveTest;
    Part<SoundManager> _sound;
    Part<PermissionCheck> _permission;
    Part<Object> _ellipse;
    FIELDS(_shelf, _talk, _saveTest, _sound, _permission, _ellipse)
    HANDLERS(OnChosen)

private:
    struct Tool {
        std::string name;
        std::function<void()> use;
    };
    Routine IERun() override;
    void AddOverlays();
    void AddDialogs();
    void AddSupport();
    void AddSamples();
    void AddScenes();
    void OnChosen(int index) { _tools[index].use(); }
    void Say(const std::string& line);

    // OnChosen indexes this unchecked, so its order must match that of the options on the shelf.
    std::vector<Tool> _tools;
};
