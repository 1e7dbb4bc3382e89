#include "modes/dungeon/PopupDungeonLevelList.h"

#include "engine/text/Localisation.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "modes/dungeon/Dungeon.h"
#include "modes/frame/LevelListItem.h"
#include "modes/frame/Sweeps.h"
#include "records/tables/Shop.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/rewards/PopupRewardItem.h"
#include "ui/widgets/LoginCheck.h"

namespace {

void SayClearFirst(int level) {
    PopupInstanceToast::Show({.msg = Localisation::Translate("Notice/str_DungeonLevel", std::max(1, level))});
}

}  // namespace

void PopupDungeonLevelList::Open(PopupData data, DialogCallBackDelegate onClosed) {
    if (data.dungeonInfo) Screens::Open<PopupDungeonLevelList>(std::move(data), std::move(onClosed));
}

void PopupDungeonLevelList::OnShow() {
    pageTitle->AddCloseEvent([this] { OnClickCancel(); });
    if (!popupData.dungeonInfo) return Close();
    pageTitle->SetTitleText(Localisation::Translate(Row().nameAlias));
    dungeonLevelInfo->UpdateData(Row());

    const int cleared = Dungeon::ClearedLevel(Row()), levels = int(Row().maxDungeon);
    CellList::Entries entries;
    for (int level = 1; level <= levels; ++level) entries.push_back(level);
    dungeonLevelList->Show<LevelListItem>(entries, [this, cleared](LevelListItem& item, int level) {
        using enum LevelListItem::Mark;
        LevelListItem::Mark mark = level <= cleared ? Cleared : Locked;
        if (level == cleared + 1) mark = None;
        item.UpdateData(level, Localisation::Translate("Battle/str_DungeonFloor", level),
                        Dungeon::RecommendedStage(level), mark, level == selectedLevel);
    });
    dungeonLevelList->Jump(std::max(0, cleared - 3), {});
    OnSelectDungeonLevel(std::clamp(popupData.isTop ? cleared + 1 : cleared, 1, levels));
}

void PopupDungeonLevelList::OnSelectDungeonLevel(int level) {
    if (!Dungeon::CanEnter(Row(), level)) return SayClearFirst(Dungeon::ClearedLevel(Row()) + 1);
    selectedLevel = level;
    dungeonLevelInfo->UpdateDungeon(Row(), level);
    dungeonLevelList->Refresh();
}

void PopupDungeonLevelList::OnClickCancel() {
    if (!ZO_GamePlay::dungeonPlayData.isDue) ZO_GamePlay::dungeonPlayData.Reset();
    Close();
}

void PopupDungeonLevelList::OnClickTeamSetting() {
    CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenDeckSetting, int(ZO_Deck::Type::Raid1));
}

// The page begins at the last level that was won, perhaps long ago, and each pays up to four times as much as the one
// before: a ticket that sweeps five levels too low brings next to nothing.
std::string PopupDungeonLevelList::AdviceOnLevel(int level) const {
    const int next = Dungeon::OutgrownLevel(Row());
    return next > level ? Localisation::Translate("Notice/str_DungeonHigherLevel", next) : "";
}

bool PopupDungeonLevelList::CheckTicket() {
    if (Dungeon::Tickets() > 0) return true;
    const auto goShop = [self = Ref<PopupDungeonLevelList>(this)] {
        if (self) self->Close();
        CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenPopupShop, int(data_ShopProductInfo::Category::Item));
    };
    PopupToast::Show({.titleAlias = "Notice/str_Notify",
                      .contentsAlias = "Notice/str_NotEnoughDungeonTicket",
                      .onAcceptCallback = goShop});
    return false;
}

// ---- entering

void PopupDungeonLevelList::OnClickBattle() {
    if (!CheckTicket()) return;
    const auto accept = [self = Ref(this), level = selectedLevel] {
        if (self) self->OnAcceptCallBack(level);
    };
    std::string question = Localisation::Translate("Notice/str_EnterDungeun", selectedLevel);
    if (const std::string advice = AdviceOnLevel(selectedLevel); !advice.empty()) question = advice + "\n" + question;
    PopupToast::Show({.titleAlias = "Notice/str_NotifyEnterDungeun",
                      .contentsMsg = std::move(question),
                      .onAcceptCallback = accept,
                      .onDenyCallback = [] {},
                      .picture = "dungeon_ticket"});
}

// Another request that fails lifts the cover, and the player looks at other levels before the answer comes.
void PopupDungeonLevelList::OnAcceptCallBack(int level) {
    AfterLoginCheck(*this, [this, level] { DoBattle(level); });
}

void PopupDungeonLevelList::DoBattle(int level) {
    SceneController& scenes = *GameController::Instance().sceneController;
    // Whoever asked twice on a line that was stuck has both answers at once.
    if (scenes.requestScene == GameScenes::scDungeon || !Dungeon::PayEntry(Row(), level)) return;
    TutorialHub::RaiseGameplayEvent(GameplayEventType::GetInDungeon, 1);
    Close();
    if (popupData.onCloseCallback) popupData.onCloseCallback();
    scenes.RequestSceneChange(GameScenes::scDungeon, 0.1f);
}

// ---- sweeping

void PopupDungeonLevelList::OnClickClearDungeon() {
    if (!CheckTicket()) return;
    if (!Dungeon::CanSweep(Row(), selectedLevel)) return SayClearFirst(selectedLevel);
    AfterLoginCheck(*this, [this, level = selectedLevel] { DoClearDungeon(level); });
}

void PopupDungeonLevelList::DoClearDungeon(int level) {
    const auto sweep = [self = Ref(this), level](int count) {
        if (self) self->DoRequestClear(level, count);
    };
    AskHowManySweeps(ItemType::DungeonTicket, sweep, AdviceOnLevel(level));
}

void PopupDungeonLevelList::DoRequestClear(int level, int count) {
    const Granted rewards = Dungeon::Sweep(Row(), level, count);
    if (!rewards) return;
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDungeonTicket);
    dungeonLevelInfo->UpdateDungeon(Row(), selectedLevel);
    PopupRewardItem::Show(
        {.strTitle = Localisation::Translate("Popup/str_TitleRewardDungeon", level), .rewardList = *rewards});
}
