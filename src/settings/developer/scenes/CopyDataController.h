#pragma once
#include "engine/widgets/InputField.h"
#include "services/BackendService.h"
#include "settings/developer/scenes/DeveloperScene.h"

// scCopyData: copies a live player's saved game onto an account of the QA title. It never writes to the live title.
//
// It reads as an operator (tools/operator trust), whose custom id is the first word of "operator.txt" in the data
// folder.
class CopyDataController : public DeveloperScene {
    COMPONENT(CopyDataController, DeveloperScene)

public:
    Part<InputField> inputLivePlayerId, inputCustomId;
    Part<Text> textStatus;
    FIELDS(inputLivePlayerId, inputCustomId, textStatus)
    HANDLERS(OnClickCopy)

private:
    using Step = void (CopyDataController::*)();
    enum class Create { No, Yes };

    void OnClickCopy();
    void OnLoginOk_Live();
    void OnGetPlayerDataOK(const DataMap& sections);
    void OnLoginOk_QA();
    void UpdateUserData();
    void OnUpdateUserDataOk();

    void LoginWithCustomId(const char* title, const std::string& customId, Create create, Step next);
    OnBackendError Failure(std::string words);
    void ShowMessage(const std::string& text);
    void ShowStatus(const char* text) { textStatus->text = text; }

    std::string player_id_LIVE, custom_id_QA, _qaPlayerId;
    DataMap _sections;
    bool _isCopying = false;  // a second copy would change the title under the first
};
