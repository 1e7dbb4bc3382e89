#include "modes/adventure/PopupAdventure.h"

#include "arena/search/PopupSearchList.h"
#include "engine/text/Format.h"
#include "foundation/app/GameplayEventHub.h"
#include "modes/adventure/Adventure.h"
#include "modes/adventure/AdventureMapRegion.h"
#include "modes/adventure/PopupAdventureInfo.h"
#include "records/tables/GameData.h"
#include "ui/Screens.h"

void PopupAdventure::Open() {
    Screens::Open<PopupAdventure>(
        {}, [](PopupAdventure&) { GuideMissionHub::RaiseGameplayEvent(GameplayEventType::DoneAdventure); });
}

void PopupAdventure::OnShow() {
    const int count = int(Tables().adventureLandInfoList.size());
    adventureMap->Show<AdventureMapRegion>(size_t(count), [this, count](AdventureMapRegion& island, int index) {
        island.UpdateData(Tables().adventureLandInfoList[index], count);
        island.onCellClicked = [this](int regionId) { OnSelectRegion(regionId); };
    });
    adventureMap->Jump(Adventure::Progress() / Adventure::kStagesOfRegion, {.viewOffset = 0.5f, .cellOffset = 0.5f});
    DoClearReward();
}

void PopupAdventure::OnSelectRegion(int regionId) {
    const auto onSwept = [self = Ref(this)] {
        if (self) self->DoClearReward();
    };
    Screens::Open<PopupAdventureInfo>({data_AdventureLandInfo::Find(regionId), onSwept});
}

void PopupAdventure::DoClearReward() { textAdventureTicketAmount->text = Number(Adventure::Tickets()); }

void PopupAdventure::OnClickCancel() { Close(); }

void PopupAdventure::OnClickSearch() { PopupSearchList::Open(); }
