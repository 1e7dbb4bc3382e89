#pragma once
#include "battle/combat/BotStatus.h"
#include "community/ranking/DeckPortrait.h"

// A fighter's card in a duel: its head, over which a shadow sinks as its health falls.
class PvpMonsterListItem : public BotStatus {
    COMPONENT(PvpMonsterListItem, BotStatus)

public:
    Part<DeckPortrait> _portrait;
    Part<Image> _cover;
    FIELDS(_portrait, _cover)

    std::function<void()> onHealthChange;

    void UpdateData(const data_MonsterInfo& row) override;
    void UpdateLevel(int level) override { _portrait->UpdateData(_monsterId, level); }
    void UpdateHealth(float rate) override;
    void SetAsDie() override { UpdateHealth(0); }

private:
    int _monsterId = 0;
};
