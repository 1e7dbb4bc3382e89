#include "modes/frame/LevelListItem.h"

#include "engine/text/Localisation.h"
#include "gamedata/ZO_GamePlay.h"

void LevelListItem::UpdateData(int level, std::string title, int recommendedStage, Mark mark, bool isSelected) {
    GetObject().name = Format("Level{0}", level);
    Graphic::Switch(GetObject(), isSelected);
    textTitle->text = std::move(title);
    textRecommendation->text = RecommendationStage(recommendedStage);
    goLocked->SetActive(mark == Mark::Locked);
    goCleared->SetActive(mark == Mark::Cleared);
}

std::string LevelListItem::RecommendationStage(int stage) {
    const data_LandInfo* land = data_LandInfo::Find(ZO_GamePlay::LandId(stage - 1), data_LandInfo::type::Land);
    if (!land) return "";
    const std::string place =
        Format("{0} {1}", Localisation::Translate(land->tileAlias), ZO_GamePlay::StageInLand(stage - 1) + 1);
    return Localisation::Translate("Popup/str_RecommendationStage", place);
}
