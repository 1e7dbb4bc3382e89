/*
 * Turns a reward into a plate, a picture, a name and an amount. One lookup, LookOfReward, decides
 * the looks for both the cell itself and the static helpers, so screens with their own layout
 * agree with it. Show stores the reward, and the count and the tap handler read that stored copy
 * later, so Show has to come before either of them is used.
 */
#include "ui/widgets/RewardCell.h"

#include "engine/text/Localisation.h"
#include "engine/widgets/Button.h"
#include "foundation/utils/ZO_Utils.h"
#include "ui/widgets/ItemLooks.h"

namespace {

constexpr std::string_view kPlainRewardPlate = "cell";

// What a lookup yields. The defaults describe a reward that the tables don't know: no picture, no
// name, the plain plate.
struct RewardLook {
    std::string_view picture, nameAlias;
    std::string_view plate = kPlainRewardPlate;
    bool isHead = false;
};

// A monster or weapon without an id of its own is "some monster", and looks like its kind.
RewardLook LookOfReward(const data_RewardInfo& reward) {
    if (reward.rewardType == ItemType::Monster) {
        if (const auto* monster = data_MonsterInfo::Find(reward.rewardSubId))
            return {monster->monsterRes, monster->nameAlias, ItemLooks::GetBGName(monster->rating), true};
    }
    if (reward.rewardType == ItemType::Weapon) {
        if (const auto* weapon = data_WeaponInfo::Find(reward.rewardSubId))
            return {weapon->weaponRes, weapon->nameAlias, ItemLooks::GetBGName(weapon->rating)};
    }
    // Monsters and weapons whose id was not found arrive here as well and take the row of their
    // type.
    const data_ItemType* item = data_ItemType::Find(reward.rewardType);
    return item ? RewardLook{item->res, item->nameAlias} : RewardLook{};
}

// Between the outlines of small letters, the blank before a Korean unit looks like a 1.
std::string InShort(double amount) {
    std::string text = ZO_Utils::ShortNotation(amount);
    std::erase(text, ' ');
    return text;
}

}  // namespace

void RewardCell::Show(const data_RewardInfo& reward) {
    // A count that is still running would write over the new amount in its next frame.
    _counting.Stop();
    _reward = reward;
    const RewardLook look = LookOfReward(reward);
    GetObject().Get<Image>().sprite = look.plate;
    if (_light) {
        // The light belongs to the plain plate alone; a plate chosen by rating goes without it.
        _light->GetObject().SetActive(look.plate == kPlainRewardPlate);
        _light->colour = ItemLooks::LightOf(reward.rewardType);
    }
    // Just one of the two images carries the picture. The other is emptied, since a reused cell
    // may have shown the other kind before.
    _head->sprite = look.isHead ? look.picture : "";
    _item->sprite = look.isHead ? "" : look.picture;
    _textAmount->text = AmountOf(reward);
    if (_textName) _textName->text = NameOf(reward);
    SetReceived(false);
    SetLocked(false);
}

void RewardCell::CountUp() { _counting.Restart(IEUpdate()); }

// Counts by elapsed time, not by frames: an amount of 100 reads 50 after 0.9 of the 1.8 seconds.
// The loop ends short of the full amount, so the last line writes the exact text that Show would.
Routine RewardCell::IEUpdate() {
    constexpr float kSeconds = 1.8f;
    _textAmount->text = "0";
    co_await Seconds(0.1f);
    for (float passed = 0; passed < kSeconds; passed += Time::delta) {
        _textAmount->text = InShort(std::floor(_reward.amount * passed / kSeconds));
        co_await Frames(1);
    }
    _textAmount->text = AmountOf(_reward);
}

void RewardCell::MakeTappable(std::function<void(int)> onItemClicked) {
    _onItemClicked = std::move(onItemClicked);
    // Once the button has been added, another call just swaps the function. The handler reads
    // _onItemClicked and _reward at the click, so it follows whatever the cell shows by then.
    if (GetObject().Find<Button>()) return;
    Button& button = GetObject().Add<Button>();
    button.sound = "UIButtonClick";
    button.clicked.Add(this, [this] { _onItemClicked(_reward.rewardSubId); });
}

std::string RewardCell::PictureOf(const data_RewardInfo& reward) { return std::string(LookOfReward(reward).picture); }

std::string RewardCell::NameOf(const data_RewardInfo& reward) {
    const std::string_view alias = LookOfReward(reward).nameAlias;
    return alias.empty() ? "" : Localisation::Translate(alias);
}

std::string RewardCell::AmountOf(const data_RewardInfo& reward) {
    if (reward.amount == 0) return "";
    // Monsters and weapons are counted in pieces and bypass the short notation.
    const bool counted = reward.rewardType == ItemType::Monster || reward.rewardType == ItemType::Weapon;
    return counted ? Number(reward.amount) : InShort(reward.amount);
}
