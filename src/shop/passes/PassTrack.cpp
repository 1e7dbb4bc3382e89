#include "shop/passes/PassTrack.h"

#include "engine/text/Localisation.h"
#include "shop/store/CashPurchase.h"

void PassTrack::Build(Pass pass) {
    _pass = std::move(pass);
    _textTitle->text = _pass.title;
    SetProgress(_pass.progress);
    _imageLarge->sprite = _imageGold->sprite = _pass.goldPicture;
    _imageFree->sprite = _pass.freePicture;
    _goOwned->SetActive(_pass.hasGoldPass);
    _buttonGoldPass->GetObject().SetActive(!_pass.hasGoldPass && _pass.goldPass);
    if (_pass.goldPass) _buttonGoldPass->SetPlain(CashPurchase::PriceText(*_pass.goldPass));
    const bool canReceive = CanReceiveAny();
    const bool isOver = !canReceive && !_pass.tiers.empty() && _pass.tiers.back().isReached;
    _buttonReceiveAll->SetGrey(!canReceive);
    _buttonReceiveAll->label->text = Localisation::Translate(isOver ? "Common/str_Completed" : "Label/str_CollectAll");

    const float position = _list->ScrollPosition();
    _list->Show<PassTrackItem>(_pass.tiers.size(),
                               [this](PassTrackItem& item, int index) { item.UpdateData(_pass, index); });
    _list->SetScrollPosition(std::min(position, _list->ScrollSize()));
}

void PassTrack::DoJump(float seconds) {
    const auto next = std::ranges::find(_pass.tiers, false, [](const PassTier& tier) { return tier.free.isReceived; });
    _list->Jump(int(next - _pass.tiers.begin()), {.viewOffset = 0.5f, .seconds = seconds, .ease = Ease::OutExpo});
}

bool PassTrack::CanReceiveAny() const {
    return std::ranges::any_of(_pass.tiers, [this](const PassTier& tier) {
        return tier.isReached && (!tier.free.isReceived || (_pass.hasGoldPass && !tier.gold.isReceived));
    });
}

std::string PassTrack::RewardTitle(std::string_view passAlias) {
    return Localisation::Translate("Popup/str_Reward", Localisation::Translate(passAlias));
}

void PassTrackItem::UpdateData(const PassTrack::Pass& pass, int index) {
    const PassTier& tier = pass.tiers[index];
    _index = index;
    GetObject().name = "tier" + std::to_string(index + 1);
    _gold->Show(tier.gold.reward);
    _gold->SetReceived(tier.gold.isReceived);
    _gold->SetLocked(!pass.hasGoldPass);
    _glowGold->SetActive(tier.isReached && !tier.gold.isReceived && pass.hasGoldPass);
    _free->Show(tier.free.reward);
    _free->SetReceived(tier.free.isReceived);
    _glowFree->SetActive(tier.isReached && !tier.free.isReceived);

    _textLabel->text = tier.label;
    Graphic::Switch(*_textLabel->GetObject().Parent(), tier.isReached);
    // The way between two steps lies half in each of their cells.
    const float partBefore = index > 0 ? pass.tiers[index - 1].part : 0;
    const float wayBefore = tier.isReached ? 1 : partBefore;
    _rail->amount = index > 0 ? 1 : 0.5f;  // the way begins at the first tier
    _railBefore->amount = index > 0 ? std::clamp(2 * wayBefore - 1, 0.f, 1.f) : 0;
    _railAfter->amount = std::clamp(2 * tier.part, 0.f, 1.f);
}
