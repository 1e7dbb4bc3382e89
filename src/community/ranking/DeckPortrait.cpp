/*
 * Fills a plate either from a monster's table row or from a hunter's costume. Both ways write the
 * picture, marks and texts, if only to blank them, so that a plate used again keeps nothing of its
 * former member.
 */
#include "community/ranking/DeckPortrait.h"

#include "engine/text/Localisation.h"
#include "ui/widgets/ItemLooks.h"

static void ShowMark(const Part<Image>& mark, const std::string& sprite) {
    if (!mark) return;
    mark->GetObject().SetActive(!sprite.empty());
    if (!sprite.empty()) mark->sprite = sprite;
}

void DeckPortrait::UpdateData(int monsterId, int level, int poten) {
    const data_MonsterInfo* monster = data_MonsterInfo::Find(monsterId);
    // An unknown id only hides the plate and leaves its old contents; the next known id switches
    // it on again.
    GetObject().SetActive(monster);
    if (!monster) return;
    GetObject().Get<Image>().sprite = ItemLooks::GetBGName(monster->rating);
    _botIcon->UpdateData(*monster);
    const bool isHunter = monster->tribe == data_MonsterInfo::TribeType::Hunter;
    ShowMark(_imageRating, isHunter ? "" : ItemLooks::GetRatingImageName(monster->rating));
    ShowMark(_imageTribe, isHunter ? "" : ItemLooks::GetTribeRes(monster->tribe));
    ShowMark(_imageStar, isHunter ? "" : ItemLooks::GetStarName(*monster));
    // A level of 12 gives the prefix and "12", and a poten of 3 gives "+3".
    _textLevel->text = level > 0 ? Localisation::Translate("Popup/str_LvPrefix") + std::to_string(level) : "";
    _textPoten->text = poten > 0 ? Format("+{0}", poten) : "";
}

void DeckPortrait::ShowHunter(int costumeId) {
    GetObject().SetActive(true);
    GetObject().Get<Image>().sprite = "ItemBG_Blue";
    _botIcon->UpdateDataHunterProfile(costumeId);
    for (const Part<Image>* mark : {&_imageRating, &_imageTribe, &_imageStar}) ShowMark(*mark, "");
    _textLevel->text.clear();
    _textPoten->text.clear();
}
