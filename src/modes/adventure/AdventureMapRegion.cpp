#include "modes/adventure/AdventureMapRegion.h"

#include "engine/text/Localisation.h"
#include "modes/adventure/Adventure.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/widgets/RegionWindow.h"

void AdventureMapRegion::UpdateData(const data_AdventureLandInfo& region, int count) {
    adventureLandInfo = &region;
    const Adventure::State state = Adventure::StateOf(region);
    Show({.picture = "land_" + RegionWindow::PicturesOf(region.tileAlias),
          .title = Localisation::Translate(region.tileAlias),
          .note = Localisation::Translate(Format("Monster/str_Tribe{0}", NameOf(region.tribe))),
          .progress = Format("{0} / {1}", Adventure::Progress() - region.startStage, Adventure::kStagesOfRegion),
          .condition = Localisation::Translate("Label/str_ClearRegionBefore"),
          .isOpen = state != Adventure::State::LowLevel,
          .isHere = state == Adventure::State::Challenge,
          .isFinished = region.endStage < Adventure::Progress()},
         region.regionId, count);
}

void AdventureMapRegion::OnItemClick() {
    switch (Adventure::StateOf(*adventureLandInfo)) {
        case Adventure::State::Challenge: return onCellClicked(adventureLandInfo->regionId);
        case Adventure::State::Clear: return PopupInstanceToast::Show("Notice/str_AdventureRegionClear");
        case Adventure::State::LowLevel: return PopupInstanceToast::Show("Notice/str_AdventureRegionLowLevel");
    }
}
