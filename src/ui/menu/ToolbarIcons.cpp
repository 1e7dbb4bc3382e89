/*
 * Builds the toolbar from its table, opens what its buttons stand for, and folds and unfolds the
 * frame. Init may run again and again: the buttons are made once, then cleared of dots, folded and
 * checked for news. Folding has two layers: DoFold and DoUnFold change the state and the look,
 * while SetFoldable tells the rest of the game. _isFold is shared with the dot on More, which
 * depends on it.
 */
#include "ui/menu/ToolbarIcons.h"

#include "battle/map/PopupWorldMap.h"
#include "community/mail/PopupMailList.h"
#include "community/ranking/PopupRankingList.h"
#include "engine/templates/Template.h"
#include "events/hub/PopupEvent.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Utils.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/missions/PopupMissionList.h"
#include "hunter/artifacts/PopupArtifactManager.h"
#include "hunter/inventory/PopupInventory.h"
#include "monster/album/PopupDeckCollection.h"
#include "monster/medals/PopupMedalList.h"
#include "records/tables/GameData.h"
#include "settings/options/PopupOption.h"
#include "shop/store/PopupShop.h"
#include "shop/summon/PopupGachaShop.h"
#include "ui/Screens.h"
#include "ui/menu/ToolbarItem.h"

constexpr int kTutorialStepOfArtifacts = 20;
constexpr int kToolbarRows = 5;
constexpr float kToolbarFoldSeconds = 0.1f;

void ToolbarIcons::Init() {
    if (toolbarIcons.empty()) LoadIcons();
    // Dots and texts may stem from an earlier Init, so they are reset before the checks below
    // light what is due now.
    for (ToolbarItem* item : toolbarIcons) {
        item->UpdateNotice(false);
        item->OnChangeLanguage();
    }
    // Folds without raising FoldToolbarPanel; OnEnterGameScene is what reports the state
    // afterwards.
    DoFold();
    CheckNoticeGachaShop();
    CheckNoticeInventory();
    CheckNoticeEvent();
    CheckNoticeMail();
    CheckNoticeMission();
    CheckNoticeCollection();
}

// Column by column, from the right.
void ToolbarIcons::LoadIcons() {
    for (const data_ToolbarItem& row : Tables().toolbarItemInfoList) {
        Object& object = ZO_Utils::Instantiate(Template::Get("ToolbarItem"), &_rtContents->GetObject());
        const int column = int(toolbarIcons.size()) / kToolbarRows;
        const int line = int(toolbarIcons.size()) % kToolbarRows;
        Rect& rect = *object.FindRect();
        rect.SetAnchoredPosition({-8 - float(column) * rect.Size().x, -8 - float(line) * rect.Size().y});

        ToolbarItem& item = object.Get<ToolbarItem>();
        item.UpdateData(row);
        // The top button of a column has none above it, so it goes without the line.
        item._goLine->SetActive(line > 0);
        item.onCellClicked = [this](Type type) { OnClickToolbarItem(type); };
        toolbarIcons.emplace_back(item);
    }
}

void ToolbarIcons::OnChangeLanguage() {
    for (ToolbarItem* item : toolbarIcons) item->OnChangeLanguage();
}

ToolbarItem* ToolbarIcons::FindToolbarIcons(Type type) const {
    for (ToolbarItem* item : toolbarIcons)
        if (item->toolbatType() == type) return item;
    // A type without a row in the table has no button, so callers must be ready for null.
    return nullptr;
}

void ToolbarIcons::SetDisableButton(Type type) {
    const Ref<ToolbarItem> item = FindToolbarIcons(type);
    if (!item) return;
    item->SetButtonEnable(false);
    Delay("EnableButton", 0.5f, [item] { item->SetButtonEnable(true); });
}

void ToolbarIcons::OnClickToolbarItem(Type type) {
    switch (type) {
        case Type::Journal: PopupWorldMap::Open(); break;
        case Type::MailBox: PopupMailList::Open(); break;
        case Type::Shop: PopupShop::Open({}); break;
        case Type::Mission: PopupMissionList::Open(); break;
        case Type::More: OnClickMore(); break;
        case Type::Inventory: PopupInventory::Open({}); break;
        case Type::Collection: PopupDeckCollection::Open({}); break;
        case Type::Gacha: PopupGachaShop::Open({}); break;
        case Type::Ranking: PopupRankingList::Open(); break;
        case Type::Option: PopupOption::Open(); break;
        case Type::Event: PopupEvent::Open({}); break;
        case Type::Medal: PopupMedalList::Open(); break;
        case Type::Artifact:
            // CheckTutorial shows its own toast when it refuses, so nothing more is needed here.
            if (Screens::CheckTutorial(kTutorialStepOfArtifacts)) PopupArtifactManager::Open();
            break;
        case Type::BattleReport: OnClickShowBattleReport(); break;
        case Type::SafeMode: GamePlayHub::RaiseGameplayEvent(GameplayEventType::TurnOnSafeMode); break;
        case Type::BattlePass: break;  // the pass has an icon of its own
    }
}

void ToolbarIcons::OnClickShowBattleReport() {
    // Flipped before the event goes out, so that whoever handles it reads the new value.
    ZO_GamePlay::showBattleReport = !ZO_GamePlay::showBattleReport;
    GamePlayHub::RaiseGameplayEvent(GameplayEventType::HandleBattleReport);
}

// ---- folding

void ToolbarIcons::OnClickMore() {
    if (_isFold) {
        DoUnFoldMore();
        return;
    }
    DoFold();
    // Comes after DoFold because the event carries _isFold as it stands now.
    SetFoldable();
}

bool ToolbarIcons::FoldAway() {
    // False also for a toolbar that is not active, so the back key is free to act on something
    // else.
    if (_isFold || !GetObject().IsActive()) return false;
    OnClickMore();
    return true;
}

void ToolbarIcons::DoUnFoldMore() {
    DoUnFold();
    SetFoldable();
}

void ToolbarIcons::DoFold() {
    // Set before CheckNoticeMore, which lights More only while the toolbar is folded.
    _isFold = true;
    CheckNoticeMore();
    for (ToolbarItem* item : toolbarIcons) item->DoFold();
    // Ends an unfolding still under way, so that two tweens don't pull at the width together. The
    // height is passed on as it is.
    Tween::Stop(_rtContents->GetObject());
    Tween::Size(*_rtContents, {foldSize_x, _rtContents->Size().y}, kToolbarFoldSeconds);
}

// The hidden buttons appear once the frame has room for them.
void ToolbarIcons::DoUnFold() {
    _isFold = false;
    CheckNoticeMore();
    Tween::Stop(_rtContents->GetObject());
    // The buttons wait for the end of the tween, whereas DoFold hides them at its start; either
    // way they are not left standing outside a narrow frame.
    Tween::Size(*_rtContents, {unfoldSize_x, _rtContents->Size().y}, kToolbarFoldSeconds).Then([this] {
        for (ToolbarItem* item : toolbarIcons) item->DoUnFold();
    });
}

void ToolbarIcons::SetFoldable() const {
    // Sends 1 for folded and 0 for unfolded.
    GamePlayHub::RaiseGameplayEvent(GameplayEventType::FoldToolbarPanel, _isFold ? 1 : 0);
}
