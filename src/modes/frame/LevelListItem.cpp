/*
 * Fills one entry of a lobby's level list from the values handed in, and turns a stage number into
 * the hint shown beside it.
 */
#include "modes/frame/LevelListItem.h"

#include "engine/text/Localisation.h"
#include "gamedata/ZO_GamePlay.h"

void LevelListItem::UpdateData(int level, std::string title, int recommendedStage, Mark mark, bool isSelected) {
    GetObject().name = Format("Level{0}", level);
    Graphic::Switch(GetObject(), isSelected);
    textTitle->text = std::move(title);
    textRecommendation->text = RecommendationStage(recommendedStage);
    _textLevel->text = Number(level);
    _imageShield->colour = Colour::Hex(mark == Mark::Locked ? 0x77719a : mark == Mark::Cleared ? 0xffc63a : 0xff7a62);
    goLocked->SetActive(mark == Mark::Locked);
    goCleared->SetActive(mark == Mark::Cleared);
}

std::string LevelListItem::RecommendationStage(int stage) {
    // The number is passed on one lower, so stage 5 asks for name 4. An empty name gives an empty
    // hint instead of a sentence with a hole in it.
    const std::string place = ZO_GamePlay::StageName(stage - 1);
    return place.empty() ? "" : Localisation::Translate("Popup/str_RecommendationStage", place);
}
