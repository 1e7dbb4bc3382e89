/*
 * Runs the reads after a sign-in as a chain in which each announced step starts the next request,
 * so the order lives in one switch. Begin puts the local data in order first. For a known account
 * it then starts the chain with CheckDevice; for a new one it stops after saving.
 */
#include "backend/login/LoginChain.h"

#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "events/schedule/ZO_EventManager.h"
#include "foundation/app/GameController.h"
#include "gamedata/AppVersion.h"
#include "gamedata/ZO_GameData.h"
#include "records/GlobalStrings.h"

void LoginChain::Begin() {
    const std::string owner = ZO_PlayerData::LocalDataOwner();
    ZO_PlayerData::SetAsideOthersLocalData();
    if (ZO_PlayerData::isNewlyCreated) {
        ZO_PlayerData::localData.MakeDefaultDeck(owner, kAppVersion);
        ZO_PlayerData::SaveLocalData();
    } else {
        // The check returns false when the data has to be written again; otherwise nothing is
        // saved.
        if (!ZO_PlayerData::localData.CheckValidData(owner, kAppVersion)) ZO_PlayerData::SaveLocalData();
        ZO_PlayerData::CheckDevice(false);
    }
}

static void OnPlayerDataComplete() {
    ZO_PlayerData::CheckValidation();
    ZO_PlayerData::Thrmq();
    ZO_PlayerData::GetUserAccountInfo();
    ZO_EventManager::Reset();
    ZO_GameData::CheckSoulBuff();
}

void LoginChain::Follow(BackendApiMethods done,
                        const std::function<void(const ZO_Result_GoodMorning*)>& onGoodMorning) {
    switch (done) {
        using enum BackendApiMethods;
        // A new account joins the chain here, with the flag true where Begin passes false.
        case NewlyCreated: ZO_PlayerData::CheckDevice(true); break;
        case CheckDevice: ZO_CloudScript::GoodMorning(onGoodMorning); break;
        case GoodMorning: GameController::Instance().TitleDataRefresh(); break;
        case GetTitleData_General:
            ZO_PlayerData::GetPlayerData(GlobalStrings::InitPlayer_1_Keys, GetPlayerDataTotal1);
            break;
        case GetPlayerDataTotal1:
            ZO_PlayerData::GetPlayerData(GlobalStrings::InitPlayer_2_Keys, GetPlayerDataTotal2);
            break;
        case GetPlayerDataTotal2: OnPlayerDataComplete(); break;
        // GetAccountInfo lands here too, which ends the chain.
        default: break;
    }
}
