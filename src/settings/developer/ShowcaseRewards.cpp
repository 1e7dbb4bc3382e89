#include "ui/widgets/RewardRow.h"

// For developers: fills the row beside it with a reward of every kind, in every state.
class ShowcaseRewards : public Component {
    COMPONENT(ShowcaseRewards, Component)

public:
    void OnStart() override {
        const data_RewardInfo rewards[] = {{ItemType::Gold, 0, 48200},   {ItemType::MonsterGachaTicket, 0, 30},
                                           {ItemType::Monster, 5001, 1}, {ItemType::Weapon, 21002, 2},
                                           {ItemType::Diamond, 0, 200},  {ItemType::MonsterEggRare, 0, 1}};
        RewardRow& row = GetObject().Get<RewardRow>();
        row.Show(rewards);
        row.Cell(4).SetReceived(true);
        row.Cell(5).SetLocked(true);
    }
};
