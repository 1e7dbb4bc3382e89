/*
 * Copies saved sections from one title's account to another's in a chain of backend calls. The
 * operator signs in to the live title and reads the player's sections; then the QA account signs
 * in, is prepared by a server function and receives them. Each step starts the next from its
 * reply, so the order is fixed, while _sections carries the data and the shared backend's titleId
 * says where calls go. Failures and success both end in ShowMessage, which allows another copy.
 */
#include "settings/developer/scenes/CopyDataController.h"

#include <fstream>

#include "backend/ZO_PlayerData.h"
#include "engine/data/Json.h"
#include "engine/platform/Platform.h"
#include "engine/text/Format.h"
#include "records/GlobalStrings.h"
#include "services/Deployment.h"
#include "services/Services.h"
#include "settings/SystemOption.h"
#include "ui/dialogs/PopupSystemToast.h"

// What is copied, as it is written where the live player lacks it.
static DataMap EmptyCopiedSections() {
    // The keys of this map are also the list of what is requested, so a new section needs only an
    // entry here.
    return {{GlobalStrings::PLAYER_DATA_GAME_PLAY, ToJson(ZO_MainStoryPlayData{})},
            {GlobalStrings::PLAYER_DATA_HUNTER, ToJson(ZO_HunterData{})},
            {GlobalStrings::PLAYER_DATA_MISSION, ToJson(ZO_MissionData{})},
            {GlobalStrings::PLAYER_DATA_BATTLE, ToJson(ZO_BattleData{})},
            {GlobalStrings::PLAYER_DATA_MONSTER, ToJson(ZO_MonsterInventory{})},
            {GlobalStrings::PLAYER_DATA_WEAPON, ToJson(ZO_WeaponInventory{})},
            {GlobalStrings::PLAYER_DATA_WT, ToJson(ZO_Wallet{})},
            {GlobalStrings::PLAYER_DATA_ARTIFACT, ToJson(ZO_ArtifactInventory{})},
            {GlobalStrings::PLAYER_DATA_PET_DRAGON, ToJson(ZO_PetDragonInventory{})},
            {GlobalStrings::PLAYER_DATA_LABORATORY, ToJson(ZO_LaboratoryData{})}};
}

void CopyDataController::OnClickCopy() {
    if (_isCopying) return;
    player_id_LIVE = inputLivePlayerId->text;
    custom_id_QA = inputCustomId->text;
    std::string operatorId;
    // Reads a single word; without the file the id stays empty and the check below reports it.
    std::ifstream(Platform::Get().folders.device + "/operator.txt") >> operatorId;
    if (player_id_LIVE.empty() || custom_id_QA.empty()) {
        ShowMessage("live Id 또는 custom Id 값이 비어있습니다.");
    } else if (operatorId.empty()) {
        ShowMessage("Write an operator's custom id into operator.txt in the data folder.");
    } else {
        _isCopying = true;
        // Create::No, so a mistyped operator id fails instead of making a new account on the live
        // title.
        LoginWithCustomId(Deployment::kTitleLive, operatorId, Create::No, &CopyDataController::OnLoginOk_Live);
    }
}

void CopyDataController::OnLoginOk_Live() {
    ShowStatus("라이브 서버 로그인 완료\nGet Player Data 요청");
    // Starts from the empty sections each time, so nothing is left of an earlier player.
    _sections = EmptyCopiedSections();
    std::vector<std::string> keys;
    for (const auto& [key, json] : _sections) keys.push_back(key);
    // The reply may come after the scene is gone; the Ref is then empty and the chain stops
    // quietly.
    const auto read = [me = Ref<CopyDataController>(this)](const DataMap& sections) {
        if (me) me->OnGetPlayerDataOK(sections);
    };
    Services::Get().backend->GetUserData(player_id_LIVE, keys, read, Failure("GetUserData Failed: "));
}

void CopyDataController::OnGetPlayerDataOK(const DataMap& sections) {
    // The wallet's absence is taken as a sign that the sign-in lacks an operator's rights.
    // Stopping here keeps an empty wallet from being written as if it were the player's.
    if (!sections.contains(GlobalStrings::PLAYER_DATA_WT)) {
        ShowMessage("OnGetPlayerDataOK failed: only an operator may read the wallet.");
        return;
    }
    // Laid over the empty sections: a player without pet dragons, say, sends none, and the empty
    // inventory is written in its place.
    for (const auto& [key, json] : sections) _sections[key] = json;
    ShowStatus("Get Player Data 완료");
    // Create::Yes, so the target may be an id that has no account yet.
    LoginWithCustomId(Deployment::kTitleQa, custom_id_QA, Create::Yes, &CopyDataController::OnLoginOk_QA);
}

// An account that has not been prepared would be at its first sign-in, over the copy.
void CopyDataController::OnLoginOk_QA() {
    ShowStatus("QA 서버 로그인 완료");
    const auto prepared = [me = Ref<CopyDataController>(this)](const FunctionReply& reply) {
        if (!me) return;
        // A call can get through and the function still fail, so the reply is checked besides the
        // failure handler.
        if (reply.error || !reply.result)
            me->ShowMessage("OnLoginOk_QA Failed");
        else
            me->UpdateUserData();
    };
    const std::string arguments = JsonObject("TagCannel", SystemOption::GetChannelTag(), "TagPlatform",
                                             GlobalStrings::PLATFORM_ANDROID, "TOffset", 0);
    Services::Get().backend->ExecuteFunction("NewlyCreated", arguments, "", prepared, Failure("OnLoginOk_QA Failed: "));
}

void CopyDataController::UpdateUserData() {
    BackendService& backend = *Services::Get().backend;
    // The last guard before the write: it looks at the title the backend has now, not at the one
    // meant earlier.
    if (backend.titleId == Deployment::kTitleLive) {
        ShowMessage("Live서버에는 업데이트 할 수 없습니다.");
        return;
    }
    ShowStatus("Update Player Data 요청");
    const auto written = [me = Ref<CopyDataController>(this)] {
        if (me) me->OnUpdateUserDataOk();
    };
    backend.UpdateUserData(_sections, "Public", written, Failure("OnUpdateUserDataOk failed: "));
}

void CopyDataController::OnUpdateUserDataOk() {
    // What this device has played on that account would win against the copy.
    ZO_PlayerData::LoadLocalData();
    // The owner is the title followed by the player id. Local data of any other account on this
    // device stays untouched.
    if (ZO_PlayerData::localData.owner == Deployment::kTitleQa + _qaPlayerId) {
        ZO_PlayerData::localData.ResetLocalData();
        ZO_PlayerData::SaveLocalData();
    }
    ShowStatus("데이타 복사 완료");
    ShowMessage("Success UpdateUserData");
    inputLivePlayerId->SetText("");
    inputCustomId->SetText("");
}

void CopyDataController::LoginWithCustomId(const char* title, const std::string& customId, Create create, Step next) {
    const auto signedIn = [me = Ref<CopyDataController>(this), next](const LoginReply& reply) {
        if (!me) return;
        // Set by both sign-ins, first the operator's and then the QA account's, so by the time of
        // the write it holds the QA id.
        me->_qaPlayerId = reply.playerId;  // the last to sign in
        (*me.*next)();
    };
    BackendService& backend = *Services::Get().backend;
    // The title has to be set before Login, as the sign-in is meant for that title.
    backend.titleId = title;
    backend.Login(Credential::CustomId(customId), create == Create::Yes, signedIn,
                  Failure("LoginWithCustomId Error = "));
}

// Makes an error handler that puts the given words before the backend's message. It holds a Ref
// like the replies do, so a late error finds no destroyed scene.
OnBackendError CopyDataController::Failure(std::string words) {
    return [me = Ref<CopyDataController>(this), words = std::move(words)](const BackendError& error) {
        if (me) me->ShowMessage(words + error.message);
    };
}

// Every copy ends here, well or not.
void CopyDataController::ShowMessage(const std::string& text) {
    _isCopying = false;
    PopupSystemToast::Open({.strTitle = "Title", .strContents = text});
}
