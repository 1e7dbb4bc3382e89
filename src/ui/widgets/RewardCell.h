#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "records/tables/Items.h"

// Shows any reward: an item on a plain plate, a monster or a weapon on that of its rating. The widget <reward/>.
class RewardCell : public Component {
    COMPONENT(RewardCell, Component)

public:
    static constexpr bool kNeedsRect = true;
    Part<Image> _item, _head, _light;
    Part<Text> _textAmount, _textName;
    Part<Object> _received, _lock;
    FIELDS(_item, _head, _light, _textAmount, _textName, _received, _lock)

    // Takes the marks off, too. An amount of 0 is not written.
    void Show(const data_RewardInfo& reward);
    void Show(ItemType type, double amount) { Show({type, 0, float(amount)}); }
    const data_RewardInfo& Reward() const { return _reward; }

    void CountUp();  // from 0 to the amount that is shown
    // From now on it is a button, which tells the monster's or weapon's id.
    void MakeTappable(std::function<void(int itemId)> onItemClicked);
    void SetReceived(bool received) { _received->SetActive(received); }
    void SetLocked(bool locked) { _lock->SetActive(locked); }

    // For screens that lay a reward out their own way. Empty for what the tables don't know.
    static std::string PictureOf(const data_RewardInfo& reward);
    static std::string NameOf(const data_RewardInfo& reward);
    static std::string AmountOf(const data_RewardInfo& reward);

private:
    Routine IEUpdate();

    data_RewardInfo _reward;
    Routine _counting;
    std::function<void(int)> _onItemClicked;
};
