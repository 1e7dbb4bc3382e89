/*
 * Fills a scene with samples of the shared widgets, made from fixed values and the game's tables
 * instead of a player's records. OnStart shows the first page, hides the dialogs and fills the
 * list, the cards and the countdown; after that each button's handler works by itself. The long
 * list asks this object for its rows, while the card grids are filled by the callbacks given in
 * ShowCards. A tap on a monster changes _chosenMonster, which those callbacks read.
 */
#include "settings/developer/Showcase.h"

#include "backend/login/PopupChangeDevice.h"
#include "community/news/PopupTitleNewsToast.h"
#include "engine/scene/Scenes.h"
#include "engine/widgets/Text.h"
#include "gamedata/ServerClock.h"
#include "hunter/artifacts/PopupNewArtifact.h"
#include "monster/collection/PopupMonsterModelList.h"
#include "records/tables/GameData.h"
#include "ui/dialogs/PopupSystemToast.h"
#include "ui/rewards/PopupNewPresent.h"
#include "ui/rewards/PopupRewardItem.h"
#include "ui/widgets/BusyGuard.h"
#include "ui/widgets/ItemCard.h"

void Showcase::OnStart() {
    OnPage(0);
    // No dialog has the index -1, so this hides them all.
    OnDialog(-1);
    // The source has to be set before the reload, which needs it for the rows.
    _list->SetSource(this);
    _list->Reload();
    ShowCards();
    _countdown->Start(ServerClock::Now() + 21 * kTicksPerMinute);
}

void Showcase::OnClickBusy() {
    const BusyGuard busy;
    // The callback does nothing but hold a copy of the guard, so a guard lives on after this
    // method has returned and until the callback is let go, two seconds later.
    Delay("Answer", 2, [busy] {});
}

// One over the other: the dialogs that need news, a second device or a refused permission.
void Showcase::OnClickSeldomSeen() {
    PopupSystemToast::Open({"Permission", "May the game keep its files?"});
    PopupChangeDevice::Open({ServerClock::Now(), 537});
    PopupTitleNewsToast::Open({"News", "The harvest festival begins on Monday."});
}

// A few rewards come as after a lost battle, many with fireworks.
void Showcase::OnClickRewards(int count) {
    const data_RewardInfo samples[] = {
        {ItemType::Gold, 0, 48200},         {ItemType::Diamond, 0, 200},        {ItemType::MonsterStone, 0, 3120},
        {ItemType::EnchantStone, 0, 860},   {ItemType::HunterCoin, 0, 410},     {ItemType::MonsterGachaTicket, 0, 5},
        {ItemType::MonsterEggWonder, 0, 1}, {ItemType::Monster, 4001, 1},       {ItemType::WeaponEssence, 0, 24},
        {ItemType::PetDragonCandy, 0, 12},  {ItemType::RunePiecePurple, 0, 30}, {ItemType::Weapon, 21001, 2}};
    // Up to five rewards count as a lost battle: no show, a second button to try again and the
    // message of failure.
    const bool isLost = count < 6;
    PopupRewardItem::PopupData data{.isShowEvent = !isLost,
                                    .secondOption = isLost,
                                    .secondButtonTitle = "Notice/str_TryAgain",
                                    .isSecondWanted = true,
                                    .needFailMessage = isLost};
    // There are twelve samples, so fireworks start at thirteen; six to twelve get the ordinary
    // show.
    if (count > int(std::size(samples))) data.showEvent = PopupRewardItem::ShowEvent::FireWork;
    // Beyond twelve the samples repeat: the thirteenth reward is the gold again. A count of 0
    // leaves the list empty.
    for (int i = 0; i < count; ++i) data.rewardList.push_back(samples[size_t(i) % std::size(samples)]);
    PopupRewardItem::Show(std::move(data));
}

void Showcase::OnClickPresents() {
    const PopupNewPresent::PopupData presents{
        {{.rewardType = ItemType::Diamond, .amount = 1000}, {.rewardType = ItemType::MonsterEggRare, .amount = 3}}};
    PopupNewPresent::Open(presents);
}

// Takes the first artifact of the table, which must have at least one.
void Showcase::OnClickArtifact() { PopupNewArtifact::Open({.artifactid = Tables().artifactInfoList.front().id}); }

void Showcase::OnClickParade(bool isMonster) { PopupMonsterModelList::Open({isMonster}); }

void Showcase::OnPage(int index) {
    // Also switches off all others, so at most one page shows; an index outside the range hides
    // every page.
    for (int i = 0; i < int(_pages.size()); ++i) _pages[i]->SetActive(i == index);
}

void Showcase::OnClickTools() { Scenes::Load("scTools"); }

void Showcase::OnDialog(int index) {
    for (int i = 0; i < int(_dialogs.size()); ++i) _dialogs[i]->SetActive(i == index);
}

ListCell* Showcase::GetCellView(ListView& list, int dataIndex, int) {
    // Indices 0, 5, 10 and so on are headings, the rest plain items. The text counts from 1, so
    // the headings read Row 1, Row 6 and Row 11.
    auto* cell = list.GetCell(dataIndex % 5 ? "Prefabs/ListItem/ShowcaseItem" : "Prefabs/ListItem/ShowcaseHeading");
    cell->GetObject().FindInChildren<Text>()->text = "Row " + std::to_string(dataIndex + 1);
    return cell;
}

// Every third is shown as not owned.
void Showcase::ShowCards() {
    // The callback reads _chosenMonster when it runs, not when it is made, so a refresh is enough
    // to move the selection.
    _monsters->Show<ItemCard>(Tables().monsterInfoList.size(), [this](ItemCard& card, int i) {
        const data_MonsterInfo& monster = Tables().monsterInfoList[i];
        // Made up from the index to vary the cards: number 16 gets level 49, 3 parts and poten 0,
        // and is shown as owned and in use.
        const ZO_MonsterData record{.level = 1 + 3 * i, .id = monster.monsterId, .parts = i % 13, .poten = i % 4};
        // A null record stands for a monster not owned. The record is local to this callback, so
        // its address is good only until the callback returns.
        card.Show(monster, i % 3 == 2 ? nullptr : &record);
        card.SetSelected(i == _chosenMonster);
        card.SetInUse(i % 5 == 1);
    });
    _weapons->Show<ItemCard>(Tables().weaponInfoList.size(), [](ItemCard& card, int i) {
        const data_WeaponInfo& weapon = Tables().weaponInfoList[i];
        const ZO_WeaponData record{.level = 1 + 3 * i, .id = weapon.id, .parts = 2 * i};
        card.Show(weapon, i % 3 == 2 ? nullptr : &record);
    });
    // Goes through the click handler so that the figure and the selected card agree from the
    // start. It comes after the grids are filled, because it refreshes one of them, and it needs
    // at least one monster in the table.
    OnClickMonster(0);
}

void Showcase::OnClickMonster(int index) {
    _chosenMonster = index;
    // The same rule as on the cards: every third monster counts as not owned, so the figure
    // matches the card that was tapped.
    _figure->UpdateData(index % 3 != 2, Tables().monsterInfoList[index].monsterRes);
    _monsters->Refresh();
}
