/*
 * Registers the console commands that open screens, switch scenes, send mails and reset device
 * settings. Most handlers only raise an event on a hub or call the screen's own entry point, so
 * the work happens in whoever listens. Numbers typed for mails and channels are checked before
 * they are turned into types or sent on. The two mail commands share one callback for the answer,
 * and the two openers that need the story's scene share one check.
 */
#include <fstream>

#include "arena/worldboss/lobby/PopupWorldBossInfo.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/data/Json.h"
#include "engine/platform/Platform.h"
#include "engine/scene/Scenes.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/GlobalStrings.h"
#include "records/tables/Mails.h"
#include "settings/consent/PopupTerms.h"
#include "settings/developer/console/DevConsoleCommands.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/rewards/PopupNewPresent.h"

// Shows the toast half a second after a successful answer; a failed one stays silent.
static void TellOfSentMail(bool success) {
    if (!success) return;
    ZO_Coroutine::WaitTime([] { PopupInstanceToast::Show("Tutorial/str_TutorialCompletionReward"); }, 0.5f);
}

// The scene is checked before the event is raised, so in another scene the command is refused with
// a reason instead of raising an event meant for the story.
static void OpenOverTheStory(GameplayEventType opener) {
    CommandTable::Require(SceneController::NowScene() == GameScenes::scGame, "this opens over the story only");
    CanvasHub::RaiseGameplayEvent(opener);
}

// The sections as the backend would get them, for a look with an editor.
static void TESTSaveData() {
    const std::string path = Platform::Get().folders.device + "/test.json";
    std::ofstream file(path);
    // Each section is its key on one line, its text below and then an empty line.
    for (const auto& [key, text] : ZO_PlayerData::SectionTexts()) file << key << '\n' << text << "\n\n";
    // One check at the end is enough: if the file didn't open or a write failed, the stream keeps
    // its error state and the later writes do nothing. The flush comes first so that buffered text
    // counts too.
    CommandTable::Require(file.flush().good(), path + " can't be written");
    CommandTable::Print("Written: " + path);
}

void DevConsoleCommands::AddScreens(CommandTable& table) {
    table.Add("ScGame", "[n]", "Enters the story's scene anew", GoToGame);
    table.Add("Tribe", "", "Loads the tower's scene directly", [] { Scenes::Load("scTribe"); });
    table.Add("df", "[n]", "Signs out", [] { ZO_GamePlay::DoLogout(AuthController::LoginType::ReloadCustom); });
    table.Add("Casting", "[b]", "Darkens the stage as for a skill",
              [] { GamePlayHub::RaiseGameplayEvent(GameplayEventType::Darkening); });
    table.Add("CallMega", "[n]", "Runs the news banner",
              [] { CanvasHub::RaiseGameplayEvent(GameplayEventType::HandleMegaPhone); });
    // The handler only raises the event with the level; it changes no player data and saves
    // nothing itself.
    table.Add("SetLevel", "lv", "Gives the experience of that team level",
              [](Level lv) { CanvasHub::RaiseGameplayEvent(GameplayEventType::SetLevel, lv); });
    table.Add("OpenTerms", "[n]", "Opens the terms", [] { Screens::Open<PopupTerms>(); });
    table.Add("PH", "[n]", "Opens the hunter", [] { OpenOverTheStory(GameplayEventType::OpenHunterManager); });
    table.Add("rt", "[n]", "Opens the pets", [] { OpenOverTheStory(GameplayEventType::OpenPetDragon); });

    // Calls the button's own handler directly, so whatever is tested before that button can be
    // pressed is passed by.
    table.Add("GoWorldBoss", "[n]", "Fights the world boss, past its rules of entry",
              [] { PopupWorldBossInfo::OnClickGoWorldBoss(); });

    table.Add("GetMailItem", "[n]", "Shows two presents, and gives none", [] {
        PopupNewPresent::PopupData presents;
        // Only the table's rows are handed to the popup, which is why nothing is given. A row that
        // can't be found refuses the command before the popup opens.
        for (const auto type : {data_MailInfo::Type::MonsterGachaLevelUp1, data_MailInfo::Type::WeaponGachaLevelUp1})
            presents.mailInfos.push_back(Found(data_MailInfo::Find(type), "mail"));
        PopupNewPresent::Open(presents);
    });
    table.Add("SendMail", "type", "Sends the player a mail of the table", [](int type) {
        // MAX1 closes this group of types and is not a mail itself, so the highest accepted number
        // is one below it.
        RequireWithin(type, 1, int(data_MailInfo::Type::MAX1) - 1, "the type");
        ZO_CloudScript::SendM({type}, TellOfSentMail);
    });
    table.Add("GenMail", "type amount titleAlias", "Sends the player an amount of something",
              [](int type, int amount, const std::string& titleAlias) {
                  // None2 and MAX2 fence the second group of types, and neither is accepted: the
                  // range runs from one above the first to one below the second.
                  RequireWithin(type, int(data_MailInfo::Type::None2) + 1, int(data_MailInfo::Type::MAX2) - 1,
                                "the type");
                  Require(amount > 0, "the amount must be above 0");
                  ZO_CloudScript::GenMail(type, amount, titleAlias, TellOfSentMail);
              });
    table.Add("ChangeChannel", "value", "Sets the server channel until the next sign-in", [](int value) {
        // Checked before the cast, so only 1 and 2 ever become a ChannelType here. Nothing is
        // saved.
        RequireWithin(value, 1, 2, "the channel");
        ZO_PlayerData::channelType = ChannelType(value);
    });
    table.Add("DelOption", "[id]", "Forgets the device's settings", [] {
        // Only these keys are reset; a setting stored under another key keeps its value and is
        // read back by the Load below.
        for (const char* key : {"Sound", "Music", "Frame", "RateUs", "DisplayShake", "VisibleDamage", "VisibleEffect",
                                "TouchEffect", "SaveTimeMonsterInventory", "PushAlarm", "TermOfUse"})
            SystemOption::ResetKey(key);
        GameController::Instance().systemOption.Load();  // or the next save would write them again
    });
    table.Add("TestSave", "[n]", "Writes the saved game into the data folder", TESTSaveData);
}
