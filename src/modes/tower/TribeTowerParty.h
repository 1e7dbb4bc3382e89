#pragma once
#include "modes/frame/MonsterPicker.h"
#include "monster/decks/DeckPlace.h"
#include "records/tables/SideModes.h"
#include "ui/widgets/UITovik.h"

// The tower's second page: up to three monsters of the week's tribe, beside the hunter. It edits the record itself.
class TribeTowerParty : public Component {
    COMPONENT(TribeTowerParty, Component)

public:
    std::function<void()> onNeedUpdateCallback;

    Part<MonsterPicker> monsterList;
    std::vector<Part<DeckPlace>> tribeTowerMonsterSlotList;
    Part<Object> _window;
    Part<UITovik> _hunter;
    Part<Image> _imageTribe;
    Part<Text> textDifficulty, textBattlePower;
    FIELDS(monsterList, tribeTowerMonsterSlotList, _window, _hunter, _imageTribe, textDifficulty, textBattlePower)
    HANDLERS(SetSlotChange, OnClickReset)

    void UpdateData(const data_TribeTowerInfo& tower);

private:
    void SetSlotChange(int monsterId);
    void OnClickReset();
    void ShowParty();
    void SetBattlePower();
};
