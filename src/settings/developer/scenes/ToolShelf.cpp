/*
 * Fills a list of named actions, each opening one developer tool, dialog, sample or scene, and
 * offers their names on the shelf. IERun calls the Add methods in turn, and their order is the
 * order of the options. Actions that have something to report pass it to Say, which shows it on
 * the chat label for a while.
 */
#include "settings/developer/scenes/ToolShelf.h"

#include "engine/scene/Scenes.h"
#include "foundation/utils/ZO_Utils.h"
#include "settings/consent/PopupGDPR.h"
#include "settings/consent/SimpleGDPR.h"
#include "settings/developer/DevelopmentController.h"
#include "settings/developer/overlays/DebugTextManager.h"
#include "settings/support/GameMessage.h"
#include "settings/support/PopupRateUs.h"
#include "settings/support/PopupTextInput.h"
#include "settings/support/SupportTools.h"

// Looks the tool up by name first, so choosing it again doesn't make a second one.
static void MakeDebugToolOnce(const std::string& name) {
    if (!World::Find(name)) Template::Get("Prefabs/Debug/" + name).Make();
}

Routine ToolShelf::IERun() {
    AddOverlays();
    AddDialogs();
    AddSupport();
    AddSamples();
    AddScenes();
    // Taken from _tools in the same order, so an option's position is also the index of its tool.
    std::vector<std::string> names;
    for (const Tool& tool : _tools) names.push_back(tool.name);
    _shelf->SetOptions(names);
    co_return;
}

void ToolShelf::Say(const std::string& line) {
    _talk->AddNewRow(line);
    // Begins the five seconds anew for this line.
    _talk->HideMessage();
}

void ToolShelf::AddOverlays() {
    _tools.push_back({"Console", [] { DevelopmentController::DoSpawnConsoleTool(); }});
    _tools.push_back({"Frames, memory", DevelopmentController::DoSpawnFpsTool});
    _tools.push_back({"Time", DevelopmentController::DoSpawnTimeControl});
    _tools.push_back({"Stage mover", DevelopmentController::DoSpawnStageMovingTool});
    // Works as a switch: the first choice makes a text under the manager and notes it in
    // spawnedList, and the next releases the last one noted.
    _tools.push_back({"Debug text", [] {
                          DebugTextManager& texts = DebugTextManager::instance();
                          if (texts.spawnedList.empty())
                              texts.spawnedList.push_back(
                                  &Template::Get("Prefabs/Debug/DebugText").Make(&texts.GetObject()));
                          else
                              texts.ReleaseText(*texts.spawnedList.back());
                      }});
}

void ToolShelf::AddDialogs() {
    _tools.push_back({"Rating", [] { PopupRateUs::Open(); }});
    // Both answers are only reported here, to show which callback ran.
    _tools.push_back(
        {"Consent", [this] { PopupGDPR::DoCheckGDPRPopup([this] { Say("agreed"); }, [this] { Say("refused"); }); }});
    _tools.push_back(
        {"Text input", [this] {
             const PopupTextInput::PopupData data{"Label/str_GiftCode", [this](const std::string& text) { Say(text); }};
             PopupTextInput::Open(data);
         }});
    // The sample number is long enough to show how the short notation looks.
    _tools.push_back({"Message", [] {
                          GameMessage::Instance()->DisplayMessage({0, 150}, ZO_Utils::ShortNotationKrHud_(123'456'789));
                      }});
    _tools.push_back(
        {"Permission", [this] { _permission->DoCheckPermition([this] { Say("the data folder can be written"); }); }});
}

void ToolShelf::AddSupport() {
    using Support = QD::SupportTools;
    // Whether data protection applies comes through a callback, so the whole line is put together
    // in there.
    _tools.push_back({"Device", [this] {
                          SimpleGDPR::CheckGDPRApplicable(false, [this](bool applies) {
                              Say(Format("{0}, language {1}, country \"{2}\", data protection: {3}",
                                         Support::UUID_SHORT(), Support::getLanguageCode(), Support::getNationalCode(),
                                         applies ? "yes" : "no"));
                          });
                      }});
    _tools.push_back({"Share", [] { Support::share("Wildpact", QD::ConstantData::PACKAGE_NAME); }});
    _tools.push_back({"Help centre", Support::openSupportCenter});
    _tools.push_back({"Social page", Support::openSocialPage});
    _tools.push_back({"Videos", Support::openVideoChannelPage});
}

void ToolShelf::AddSamples() {
    _tools.push_back({"Ellipse", [this] { _ellipse->SetActive(true); }});
    // Activation makes TestScript save its number, and OnClick then reads it back, so 1234567890
    // means that both worked. If it is active already, nothing is saved anew and the earlier file
    // is read.
    _tools.push_back({"Save test", [this] {
                          _saveTest->GetObject().SetActive(true);
                          Say(Number(_saveTest->OnClick()));
                      }});
    // Switches the sample on and off. Going on starts its music, and going off gives the music
    // volume back.
    _tools.push_back({"Sample sound", [this] {
                          _sound->GetObject().SetActive(!_sound->GetObject().IsActive());
                          _sound->Click();
                      }});
    // Made once only: with two GameModes each shortcut would act twice, and Ctrl+G would add the
    // coins two times.
    _tools.push_back({"Cheat keys", [this] {
                          MakeDebugToolOnce("Debug_GameMode");
                          Say("Ctrl+U, G and A cheat. Ctrl+R forgets this device, and with it a guest's account!");
                      }});
}

void ToolShelf::AddScenes() {
    // Each action copies the pointer, not the text. That holds because string literals last as
    // long as the program.
    for (const char* scene :
         {"scCopyData", "scWork", "scBalance", "scAnimToSound", "scDamageTest", "scAssetLoadTest", "scShowcase"})
        _tools.push_back({scene, [scene] { Scenes::Load(scene); }});
    // Goes through LeaveForTheGame, which also sets firstEnter; the developer scenes above are
    // loaded without that.
    _tools.push_back({"Play", [] { LeaveForTheGame("scSplash"); }});
}
