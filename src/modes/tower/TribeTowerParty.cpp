/*
 * Fills the party page and carries out the player's changes to the party. It keeps no copy: a
 * change goes straight into mList of the tower's record, is reported through onNeedUpdateCallback,
 * and ShowParty then redraws slots, list and power from that record. UpdateData comes first, as it
 * builds the list and binds the slots.
 */
#include "modes/tower/TribeTowerParty.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/ZO_Utils.h"
#include "modes/tower/Tower.h"
#include "monster/decks/MonsterDeckMonsterLocator.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/widgets/RegionWindow.h"

void TribeTowerParty::UpdateData(const data_TribeTowerInfo& tower) {
    RegionWindow::Show(*_window, Tower::RegionOf(tower));
    _imageTribe->sprite = tower.tribeIcon;
    _hunter->Dress(ZO_PlayerData::hunterData);
    textDifficulty->text =
        Localisation::Translate("Popup/str_TribeTowerLevelCurFloor", Tower::Record().level, Tower::NextFloor());
    // Slots share the handler with the list, and the id of a monster already in the party takes it
    // out.
    for (DeckPlace* slot : tribeTowerMonsterSlotList) slot->onClick = [this](int id) { SetSlotChange(id); };
    // The mark looks into the record whenever it is drawn, so ShowParty needs only a Refresh, not
    // a new list.
    monsterList->Build([&](const data_MonsterInfo& row, const ZO_MonsterData&) { return row.tribe == tower.tribeType; },
                       [](ItemCard& card, int id) { card.SetInUse(Tower::Record().IsInDeck(id)); });
    ShowParty();
}

void TribeTowerParty::SetSlotChange(int monsterId) {
    if (!Tower::ToggleMember(monsterId)) return PopupInstanceToast::Show("Notice/str_MaxMonsterInDeck");
    onNeedUpdateCallback();
    ShowParty();
    // After a removal no slot holds the id any more, so only a monster that has just joined
    // greets.
    for (DeckPlace* slot : tribeTowerMonsterSlotList)
        if (slot->MonsterId() == monsterId) slot->Greet();
}

void TribeTowerParty::OnClickReset() {
    Tower::Record().mList.clear();
    onNeedUpdateCallback();
    ShowParty();
}

void TribeTowerParty::ShowParty() {
    const std::vector<int>& party = Tower::Record().mList;
    for (size_t i = 0; i < tribeTowerMonsterSlotList.size(); ++i) {
        // A member that is missing from the inventory leaves its slot empty, although its id stays
        // in the record.
        const bool isTaken = i < party.size() && ZO_PlayerData::monsterInventory.GetMonster(party[i]);
        tribeTowerMonsterSlotList[i]->Show(isTaken ? data_MonsterInfo::Find(party[i]) : nullptr);
    }
    monsterList->Refresh();
    SetBattlePower();
}

void TribeTowerParty::SetBattlePower() {
    ZO_Deck party;
    // The deck is still empty here, which gives the hunter's part. If that is 500 and the full
    // party makes 800, the text is built from 500 and 300.
    const double hunterBattlePower = MonsterDeckMonsterLocator::BattlePower(party);
    party.botList = Tower::Record().mList;
    const double monsterBattlePower = MonsterDeckMonsterLocator::BattlePower(party) - hunterBattlePower;
    textBattlePower->text =
        ZO_Utils::ShortNotation(hunterBattlePower) + " + " + ZO_Utils::ShortNotation(monsterBattlePower);
}
