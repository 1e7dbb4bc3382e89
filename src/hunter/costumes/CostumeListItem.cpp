/*
 * Fills one wardrobe cell and answers its button. The player's record decides whether the costume
 * is not owned, owned or worn, and that state then drives the lock, the label and the click, which
 * either wears the costume through the callback or says why it can't.
 */
#include "hunter/costumes/CostumeListItem.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/ZO_Utils.h"
#include "records/tables/Hunter.h"
#include "ui/dialogs/PanelSimpleInstanceToast.h"

// The Rare grade sets the title into a second text; other grades show it bare.
std::string CostumeListItem::TitleOf(const data_CostumeInfo& costume) {
    const std::string& title = Localisation::Translate(costume.title);
    if (costume.armorGrade != data_CostumeInfo::ArmorGrade::Rare) return title;
    return Localisation::Translate("Skill/str_CostumeLevel02", title);
}

void CostumeListItem::UpdateData(const data_CostumeInfo& costume, std::function<void(int)> onCellClicked) {
    _costumeId = costume.id;
    _onCellClicked = std::move(onCellClicked);
    GetObject().name = "Costume" + std::to_string(costume.id);  // for scripts
    _uITovik->OnPlayerSelectCostume(costume.id);
    _uITovik->OnSelectWeapon(costume.weaponId);
    _textTitle->text = TitleOf(costume);
    _textLevel->text = Localisation::Translate("Popup/str_CostumeLevel", costume.level);
    _textTitle->colour = _textLevel->colour = ZO_Utils::hexToColor(costume.color);

    const ZO_HunterData& hunter = ZO_PlayerData::hunterData;
    // The highest level of the sets counts, not that of the selected one: with sets at 3 and 7,
    // costumes up to level 7 are owned. This test comes first, so a selected costume above that
    // level still shows as not owned.
    if (hunter.costumeAbility.GetHighestLevel() < costume.level)
        _state = State::NotOwn;
    else
        _state = hunter.selectedCostumeID == costume.id ? State::Use : State::Own;
    // Indexed by _state, so the order has to follow the enum: Own, Use, NotOwn.
    constexpr const char* kLabels[] = {"Common/str_Use", "Common/str_InUse", "Common/str_Unacquired"};
    _goLock->SetActive(_state == State::NotOwn);
    _goWorn->SetActive(_state == State::Use);
    _button->label->text = Localisation::Translate(kLabels[int(_state)]);
    _button->SetGrey(_state != State::Own);
}

void CostumeListItem::OnClickUsingCostume() {
    if (_state == State::Own) {
        // UpdateData assigns _onCellClicked, and a std::function must not be replaced while it is
        // running; the copy keeps the call going.
        const auto wear = _onCellClicked;  // wearing fills this cell anew
        return wear(_costumeId);
    }
    const char* why = _state == State::Use ? "Notice/str_alreadyUse" : "Notice/str_NotOwnCostume";
    PanelSimpleInstanceToast::DoShowMessage(Localisation::Translate(why));
}
