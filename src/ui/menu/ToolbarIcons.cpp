#include "ui/menu/ToolbarIcons.h"

#include "engine/templates/Template.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Utils.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/GachaCategory.h"
#include "records/tables/GameData.h"
#include "ui/menu/Screens.h"
#include "ui/menu/ToolbarItem.h"

constexpr int kToolbarRows = 5;
constexpr float kToolbarFoldSeconds = 0.1f;

void ToolbarIcons::Init() {
    if (toolbarIcons.empty()) LoadIcons();
    for (ToolbarItem* item : toolbarIcons) {
        item->UpdateNotice(false);
        item->OnChangeLanguage();
    }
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
        Object& object = ZO_Utils::Instantiate(*Template::Find("ToolbarItem"), &_rtContents->GetObject());
        const int column = int(toolbarIcons.size()) / kToolbarRows;
        const int line = int(toolbarIcons.size()) % kToolbarRows;
        Rect& rect = *object.FindRect();
        rect.SetAnchoredPosition({-8 - float(column) * rect.Size().x, -8 - float(line) * rect.Size().y});

        ToolbarItem& item = object.Get<ToolbarItem>();
        item.UpdateData(row);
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
        case Type::Journal: OnClickJournal(); break;
        case Type::MailBox: OnClickMailBox(); break;
        case Type::Shop: OnClickShop(0); break;
        case Type::Mission: OnClickMission(); break;
        case Type::More: OnClickMore(); break;
        case Type::Inventory: OnClickInventory(); break;
        case Type::Collection: OnClickCollection(int(data_DeckCollectInfo::Type::Max)); break;
        case Type::Gacha: OnClickGacha(int(GachaCategory::Monster)); break;
        case Type::Ranking: OnClickRanking(); break;
        case Type::Option: OnClickOption(); break;
        case Type::Event: OnClickEvent(0); break;
        case Type::Medal: OnClickMedal(); break;
        case Type::Artifact: OnClickArtifact(); break;
        case Type::BattleReport: OnClickShowBattleReport(); break;
        case Type::SafeMode: OnClickSafeMode(); break;
        case Type::BattlePass: break;  // the pass has an icon of its own
    }
}

void ToolbarIcons::OnClickJournal() { Screens::Open("PopupWorldMap"); }

void ToolbarIcons::OnClickInventory() { CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenInventory); }

void ToolbarIcons::OnClickSafeMode() { GamePlayHub::RaiseGameplayEvent(GameplayEventType::TurnOnSafeMode); }

void ToolbarIcons::OnClickShowBattleReport() {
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
    SetFoldable();
}

void ToolbarIcons::DoUnFoldMore() {
    DoUnFold();
    SetFoldable();
}

void ToolbarIcons::DoFold() {
    _isFold = true;
    CheckNoticeMore();
    for (ToolbarItem* item : toolbarIcons) item->DoFold();
    Tween::Stop(_rtContents->GetObject());
    Tween::Size(*_rtContents, {foldSize_x, _rtContents->Size().y}, kToolbarFoldSeconds);
}

// The hidden buttons appear once the frame has room for them.
void ToolbarIcons::DoUnFold() {
    _isFold = false;
    CheckNoticeMore();
    Tween::Stop(_rtContents->GetObject());
    Tween::Size(*_rtContents, {unfoldSize_x, _rtContents->Size().y}, kToolbarFoldSeconds).Then([this] {
        for (ToolbarItem* item : toolbarIcons) item->DoUnFold();
    });
}

void ToolbarIcons::SetFoldable() const {
    GamePlayHub::RaiseGameplayEvent(GameplayEventType::FoldToolbarPanel, _isFold ? 1 : 0);
}
