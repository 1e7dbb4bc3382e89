/*
 * Ranks, names and draws a single card of a result. UpdateData fills the item and settles at once
 * whether it is open; OnUpdate opens it when its showTime comes, which is the only place that
 * starts the burst and the sound. Pose then works out size, turn and offset from the clock,
 * without keeping any state of the movement.
 */
#include "shop/summon/GachaResultListItem.h"

#include "battle/buffs/ZO_BuffManager.h"
#include "engine/routines/Tween.h"
#include "engine/text/Localisation.h"
#include "settings/AudioManager.h"
#include "ui/widgets/ItemCard.h"
#include "ui/widgets/RewardCell.h"

int GachaResultData::Rank() const {
    if (category == GachaCategory::Weapon) {
        const data_WeaponInfo* weapon = data_WeaponInfo::Find(id);
        return weapon ? int(weapon->rating) : 0;
    }
    using Rating = data_MonsterInfo::Rating;
    const data_MonsterInfo* monster = data_MonsterInfo::Find(id);
    if (!monster) return 0;
    // Pets have their own ratings further up in the same enum. Counted from Pet_C they share the
    // scale of the others: Pet_C gives 1, the next one 2. An id that isn't in its table ranks 0
    // and so is never rare.
    return monster->rating >= Rating::Pet_C ? int(monster->rating) - int(Rating::Pet_C) + 1 : int(monster->rating);
}

std::string GachaResultData::Name() const {
    if (rewardCoin != 0) return RewardCell::NameOf({ItemType::GemCoin});
    return RewardCell::NameOf({category == GachaCategory::Weapon ? ItemType::Weapon : ItemType::Monster, id});
}

void GachaResultListItem::UpdateData(const GachaResultData& data) {
    // A copy, because OnUpdate goes on reading it after the list has cleared or rebuilt its own
    // cards.
    _data = data;
    _textName->text = data.Name();
    _textName->wraps = _textName->text.find(' ') != std::string::npos;  // one long word gets smaller instead
    _card->SetActive(data.rewardCoin == 0);
    _goCoin->SetActive(data.rewardCoin != 0);
    if (data.rewardCoin != 0) {
        ShowCoins();
    } else if (data.category == GachaCategory::Weapon) {
        if (const auto* weapon = data_WeaponInfo::Find(data.id)) _card->Get<ItemCard>().Show(*weapon);
    } else if (const auto* monster = data_MonsterInfo::Find(data.id)) {
        _card->Get<ItemCard>().Show(*monster);
    }
    _burst->SetActive(false);
    // A card whose time has passed opens here, so scrolling back to it doesn't repeat burst and
    // sound. This also resets _isOpen when the item is reused for another card.
    DoShow(!CheckShowTime());
    Pose();
}

// Texts are set larger instead of being stretched with the card, which would blur them.
void GachaResultListItem::SetZoom(float zoom) {
    // At zoom 2 the name is set at size 27 and scaled by 0.5, which the card's own scale of 2
    // cancels: it appears at 27, in sharp letters.
    const auto set = [zoom](Text& text, float fontSize) {
        text.GetObject().SetScale(1 / zoom);
        text.GetObject().FindRect()->SetSize(Vec2{112, 28} * zoom);
        text.fontSize = fontSize * zoom;
    };
    GetObject().SetScale(zoom);
    // Up to a zoom of 1.35 the glow grows with the card; at 2 it gets 0.675, which is 1.35 in all.
    _glowS->SetScale(std::min(1.f, 1.35f / zoom));  // the list would cut it off
    set(*_textName, 13.5f);
    set(*_textCoin, 26);
}

void GachaResultListItem::ShowCoins() {
    const float factor = ZO_BuffManager::specMoney.event_Gem;
    _textCoin->text = Number(_data.rewardCoin, "#,##0");
    _goCoinEvent->SetActive(factor > 1);
    if (factor <= 1) return;
    // The coins already include the event's factor. 100 coins at 1.5 give a base of 66 and a bonus
    // of 34: taking the bonus as the difference keeps the sum right although the base is cut to a
    // whole number.
    const int base = int(_data.rewardCoin / factor);
    _textCoinBase->text = Number(base);
    _textCoinBonus->text = "+" + Number(_data.rewardCoin - base);
}

void GachaResultListItem::DoShow(bool isOpen) {
    _isOpen = isOpen;
    _cover->SetActive(!isOpen);
    _goResult->SetActive(isOpen);
    _glowA->SetActive(isOpen && _data.Rank() == GachaResultData::kRankA);
    _glowS->SetActive(isOpen && _data.Rank() == GachaResultData::kRankS);
    _glowSS->SetActive(isOpen && _data.Rank() == GachaResultData::kRankSS);
}

void GachaResultListItem::OnUpdate() {
    // _isOpen lets this happen once for each filling, in the first frame at or after showTime.
    if (!_isOpen && !CheckShowTime()) {
        DoShow(true);
        _burst->SetActive(_data.IsRare());
        if (_data.IsRare()) AudioManager::PlaySound(AudioManager::SoundName::UIGetItem);
    }
    Pose();
}

void GachaResultListItem::Pose() {
    constexpr float kDeal = 0.3f, kHalfTurn = 0.09f, kTremble = 0.6f, kGrow = 0.3f;
    const auto part = [](double seconds, float whole) { return std::clamp(float(seconds) / whole, 0.f, 1.f); };
    // Negative until the turn; part() holds it at 0 till then, so the card starts to grow only
    // once it is open.
    const double sinceTurn = Time::real - _data.showTime;
    const float dealt = part(Time::real - _data.dealTime, kDeal);
    const float size =
        Eased(Ease::OutBack, dealt) * std::lerp(1.f, _data.growth, Eased(Ease::OutBack, part(sinceTurn, kGrow)));
    // Swells over the last 0.6 seconds before the turn: 0.3 seconds ahead it is 0.5. Opening the
    // card ends it.
    const float tremble = _data.IsRare() && !_isOpen ? part(sinceTurn + kTremble, kTremble) : 0;
    const float shake = tremble * float(std::sin(sinceTurn * 70));

    Object& contents = _rtContents->GetObject();
    // The width shrinks towards showTime and widens after it, half of it 0.045 seconds to either
    // side. Cover and result are swapped near the narrowest point, where the change isn't noticed;
    // 0.04 keeps the width from becoming zero.
    contents.SetScale({size * std::max(0.04f, part(std::abs(sinceTurn), kHalfTurn)), size});
    contents.SetRotation(25 * (1 - dealt) + 7 * shake);
    _rtContents->SetAnchoredPosition({5 * shake, 60 * (1 - Eased(Ease::OutQuad, dealt))});
}
