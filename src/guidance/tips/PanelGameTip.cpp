/*
 * Chooses a tip when a stage ends and shows it later for five seconds. SetGameTipMessage leaves
 * its choice in ZO_GamePlay::gametipType, which BuildMessage turns into text. ShowMessage checks a
 * tip about tribes again first, because the stage or the deck may have changed in between.
 */
#include "guidance/tips/PanelGameTip.h"

#include "backend/ZO_PlayerData.h"
#include "engine/platform/Platform.h"
#include "engine/text/Localisation.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/GameData.h"

using Tip = data_GameTipInfo::Type;
using TribeType = data_MonsterInfo::TribeType;

constexpr int MAX_STAGE_DEFEAT_GAMETIP = 400;

// Whether the main deck is behind what the stage asks for.
static bool IsTooWeak(int stage) {
    int levels = 0, found = 0;
    for (const int id : ZO_PlayerData::hunterData.deckContainer.GetDecK(ZO_Deck::Type::MainStory1).botList)
        if (const ZO_MonsterData* monster = ZO_PlayerData::monsterInventory.GetMonster(id)) {
            levels += monster->level;
            ++found;
        }
    // The average is a whole number, rounded down: at stage 49 the left side is 300, so levels 29,
    // 30 and 30 average 29 and are too weak with 290, while an average of 30 is just enough.
    // Without any owned monster the answer is false, which also avoids dividing by zero.
    return found && (stage + 1) * 6 > levels / found * 10;  // six levels for ten stages
}

void PanelGameTip::SetGameTipMessage(Outcome outcome) {
    Random& random = Platform::Get().random;
    if (outcome == Outcome::Victory) {
        ZO_GamePlay::gametipType = random.Float() <= 0.2f ? Tip::Notice : Tip::No;
    } else if (const int stage = ZO_GamePlay::curStageId(); stage < MAX_STAGE_DEFEAT_GAMETIP && IsTooWeak(stage)) {
        ZO_GamePlay::gametipType = Tip::LackMonsterLevel;
    } else if (!GetAliasTribe()) {
        ZO_GamePlay::gametipType = random.Float() > 0.5f ? Tip::ChangeParty : Tip::CheckCollection;
    }
}

// Prime fears Dark, Dark fears Life, and the rest fear Prime. Deck entries whose id has no row in
// the monster table are not counted.
int PanelGameTip::CountOfFearedTribe(int stage) {
    const TribeType enemies = ZO_GamePlay::TribeOfEnemies(stage);
    const TribeType feared = enemies == TribeType::Prime  ? TribeType::Dark
                             : enemies == TribeType::Dark ? TribeType::Life
                                                          : TribeType::Prime;
    return int(std::ranges::count_if(ZO_PlayerData::hunterData.deckData, [=](const ZO_MonsterDeckData& member) {
        const data_MonsterInfo* row = data_MonsterInfo::Find(member.id);
        return row && row->tribe == feared;
    }));
}

// Advises the tribe that the enemies fear, unless there are two of it in the deck already.
bool PanelGameTip::GetAliasTribe() {
    if (CountOfFearedTribe(ZO_GamePlay::curStageId()) > 1) return false;
    const TribeType enemies = ZO_GamePlay::TribeOfEnemies(ZO_GamePlay::curStageId());
    if (enemies == TribeType::Prime) ZO_GamePlay::gametipType = Tip::ThrawMatch_Prime;
    if (enemies == TribeType::Dark) ZO_GamePlay::gametipType = Tip::ThrawMatch_Dark;
    if (enemies == TribeType::Life) ZO_GamePlay::gametipType = Tip::ThrawMatch_Life;
    return true;
}

std::string PanelGameTip::BuildMessage() {
    if (ZO_GamePlay::gametipType == Tip::No) return "";
    return ZO_GamePlay::gametipType == Tip::Notice ? BuildNoticeMessage() : BuildLoseGameMessage();
}

std::string PanelGameTip::BuildLoseGameMessage() {
    const data_GameTipInfo* row = data_GameTipInfo::Find_defeat(ZO_GamePlay::gametipType);
    return row ? Localisation::Translate(row->tipAlias) : "";
}

std::string PanelGameTip::BuildNoticeMessage() {
    const auto& notices = Tables().gametipinfoList_clear;
    if (notices.empty()) return "";
    return Localisation::Translate(notices[Platform::Get().random.Int(0, int(notices.size()))].tipAlias);
}

bool PanelGameTip::IsAboutTribe() {
    // Relies on the order of the enum: the three ThrawMatch values must stay together, with Prime
    // first and Life last.
    return ZO_GamePlay::gametipType >= Tip::ThrawMatch_Prime && ZO_GamePlay::gametipType <= Tip::ThrawMatch_Life;
}

// Since the defeat, play may have gone back over a region's border, or the player have changed the team.
void PanelGameTip::ShowMessage() {
    // GetAliasTribe may switch the tip to another tribe here, so it has to run before
    // BuildMessage. If it returns false, the bar isn't opened.
    if (IsAboutTribe() && !GetAliasTribe()) return;
    GetObject().SetActive(true);
    _textBox->SetText(BuildMessage());
    _IEHide.Restart(IEHide());
}

void PanelGameTip::HideMessage() { GetObject().SetActive(false); }

Routine PanelGameTip::IEHide() {
    co_await Seconds(5);
    HideMessage();
}
