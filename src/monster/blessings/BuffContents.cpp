/*
 * Keeps the bar of buff tiles current during a battle. The tiles are made once, hidden, and from
 * then on are shown, hidden or refreshed by gameplay events and by a loop that runs while the bar
 * is up. Whatever may change the number of visible tiles ends in LayOut, because the scale of the
 * row depends on that number.
 */
#include "monster/blessings/BuffContents.h"

#include "engine/templates/Template.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/app/SceneController.h"
#include "monster/blessings/BuffTexts.h"
#include "monster/blessings/PopupBuffActiveList.h"
#include "monster/blessings/PopupBuffList.h"
#include "ui/Screens.h"

static bool IsStory() { return SceneController::NowScene() == GameScenes::scGame; }

void BuffContents::OnEnable() {
    CanvasHub::OnGameplayEvent.Add(this, &BuffContents::OnGameplayEventReceived);
    IEShowMinutes();
}

void BuffContents::OnDisable() { CanvasHub::OnGameplayEvent.Remove(this); }

void BuffContents::OnGameplayEventReceived(GameplayEventType type, int arg1, int) {
    switch (type) {
        case GameplayEventType::EnterGamePlay:
        case GameplayEventType::EnterDungeonPlay:
        case GameplayEventType::EnterWorldBossPlay:
        case GameplayEventType::EnterTribePlay:
        case GameplayEventType::EnterAdventurePlay: OnEnterStage(); break;
        case GameplayEventType::CleanUpStage: CleanUpStage(); break;
        case GameplayEventType::ChangeSoulBuff:
        case GameplayEventType::SetEventBuffContent: UpdateSoulBuff(); break;
        case GameplayEventType::ChangeSkillBuff: UpdateSkillBuff(PassiveType(arg1)); break;
        default: break;
    }
}

// Sets up the stage itself after one frame, then refreshes the soul buffs every five seconds. The
// skill tiles are left out, as events bring their changes.
Routine BuffContents::IEShowMinutes() {
    co_await Frames(1);
    OnEnterStage();
    while (true) {
        co_await Seconds(5);
        for (UIMainBuff* tile : _uiMainBuffList) tile->UpdateData();
        LayOut();
    }
}

void BuffContents::MakeTiles() {
    // OnEnterStage comes here at every stage, and without this check each one would add a second
    // set of tiles.
    if (!_uiMainBuffList.empty()) return;
    Object& grid = gridMainBuff->GetObject();
    // The order of the bar is the order that BuffTexts gives, soul buffs before skill buffs.
    for (const PassiveType passive : BuffTexts::SoulBuffs())
        _uiMainBuffList.emplace_back(&Template::Get("UIMainBuff").MakeHidden(grid).Get<UIMainBuff>())->Init(passive);
    for (const PassiveType passive : BuffTexts::SkillBuffs())
        _uiSkillBuffList.emplace_back(&Template::Get("UIBuff").MakeHidden(grid).Get<UIBuff>())->Init(passive);
    // The new tiles were added behind the button, so it has to move to the end again.
    _buttonBuffActive->MoveToLast();
}

// All end before the panel beside them begins: in the story one row, which shrinks, and elsewhere as many as it takes.
void BuffContents::LayOut() {
    constexpr float kTilesAtFullSize = 8.4f;
    constexpr int kTilesBesideABoss = 5;
    const bool isStory = IsStory();
    gridMainBuff->numRow = isStory ? 0 : kTilesBesideABoss;
    gridMainBuff->DoRefresh();
    Object& row = gridMainBuff->GetObject();
    // Counts whatever is active in the grid, so a button that lies in it takes up room like a
    // tile.
    const auto shown = std::ranges::count_if(row.Children(), [](const auto& tile) { return tile->IsActiveSelf(); });
    // Up to eight shown give 8.4 / 8.4 = 1, the full size; twelve give 8.4 / 12 = 0.7. The max
    // keeps a short row from growing.
    row.SetScale(isStory ? kTilesAtFullSize / std::max(kTilesAtFullSize, float(shown)) : 1);
}

void BuffContents::OnEnterStage() {
    MakeTiles();
    // Skill tiles start a stage hidden, and come back when ChangeSkillBuff names their type.
    for (UIBuff* tile : _uiSkillBuffList) tile->GetObject().SetActive(false);
    UpdateSoulBuff();
}

void BuffContents::CleanUpStage() {
    // Unlike at the start of a stage, the tiles are not simply hidden: each one decides from its
    // current state.
    for (UIBuff* tile : _uiSkillBuffList) tile->UpdateData();
    LayOut();
}

// Every stage begins with this, so the buttons follow a new team, too.
void BuffContents::UpdateSoulBuff() {
    for (UIMainBuff* tile : _uiMainBuffList) tile->UpdateData();
    const bool isStory = IsStory();
    _buttonShop->SetActive(isStory);
    _dotFree->SetActive(ZO_GamePlay::buffPurchaseController.IsAnyFree());
    // The list would have nothing to show without an active or possible buff, so its button goes,
    // too.
    _buttonBuffActive->SetActive(isStory && !BuffTexts::GetCheckBuff().empty());
    LayOut();
}

void BuffContents::UpdateSkillBuff(PassiveType buffType) {
    for (UIBuff* tile : _uiSkillBuffList)
        if (tile->buffType == buffType) tile->UpdateData();
    LayOut();
}

void BuffContents::OnClickMainBuffIcon() { PopupBuffList::Open(); }

void BuffContents::OnClickBuffActiveList() { Screens::Open<PopupBuffActiveList>(); }
