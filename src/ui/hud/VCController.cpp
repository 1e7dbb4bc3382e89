/*
 * Keeps one cell per MoneyType and shows those that suit the screen in front. Init builds the
 * cells; after that a change of screen or tab goes through ShowCells, which picks the visible set
 * and fills it with fresh balances. UpdateMoney touches a single cell between such changes. All
 * balances come from Staging by way of BalanceOfCell, so both paths show the same figure.
 */
#include "ui/hud/VCController.h"

#include "backend/Staging.h"
#include "engine/templates/Template.h"
#include "engine/view/Canvas.h"
#include "foundation/utils/ZO_Utils.h"
#include "ui/widgets/TopHudMoney.h"

namespace {

constexpr int kOrderOfBar = 11, kOrderOfLiftedBar = 25;  // dialogs lie at 20

double BalanceOfCell(VCController::MoneyType type) {
    using enum ItemType;
    // Read by the number of the MoneyType, so the order must be that of the enum: PvpTicket is 5
    // in both. The assert below catches a missing or surplus item, but two swapped ones would
    // still compile and show each other's balance.
    constexpr ItemType kItems[] = {
        Gold,      Diamond,       HunterCoin,        EnchantStone,       MonsterStone,
        PvpTicket, DungeonTicket, WeaponGachaTicket, MonsterGachaTicket, PetDragonGachaTicket,
        GoldPiece, SilverPiece,   GemCoin,           WeaponEssence,      MonsterEssence};
    static_assert(std::size(kItems) == size_t(VCController::MoneyType::Max));
    return std::floor(Staging::Balance(kItems[size_t(type)]));  // a price takes whole pieces
}

std::vector<VCController::MoneyType> CellsOfContents(VCController::ContentsType contents) {
    using enum VCController::MoneyType;
    using Contents = VCController::ContentsType;
    switch (contents) {
        case Contents::Stage: return {Gold, Diamond};
        case Contents::Hunter: return {Gold, HunterCoin, WeaponEssence};
        case Contents::Monster: return {HunterCoin, MonsterStone, MonsterEssence};
        case Contents::Weapon: return {EnchantStone, WeaponEssence};
        case Contents::Artifact:
        case Contents::Costume: return {GemCoin};
        case Contents::Shop:
        case Contents::EventShop: return {Diamond, GoldPiece, SilverPiece};
        case Contents::ShopGacha: return {Diamond, WeaponGachaTicket, MonsterGachaTicket, PetDragonGachaTicket};
        case Contents::Pvp: return {PvpTicket};
        case Contents::Dungeon: return {DungeonTicket};
        case Contents::Event: return {Diamond, GemCoin};
        case Contents::Adventure: break;
    }
    // Adventure ends here, and an empty list hides the whole row of cells.
    return {};
}

}  // namespace

void VCController::Init() {
    _specialTopContents = SpecialContentsType::None;
    // The size of the list is also the type of the next cell, so cell i always belongs to
    // MoneyType(i). A second Init finds the list full and adds nothing.
    while (_textMoneyList.size() < size_t(MoneyType::Max)) {
        TopHudMoney& cell = ZO_Utils::Instantiate(Template::Get("TopHudMoney"), &GetObject()).Get<TopHudMoney>();
        cell.Init(NameOf(MoneyType(_textMoneyList.size())));
        _textMoneyList.emplace_back(cell);
    }
}

void VCController::UpdateContentsType(ContentsType contents) {
    // The tab's choice falls only when the kind of screen really changes. With HunterSkin set on
    // Costume, another call with Costume keeps the lone Diamond cell, while a call with Stage
    // brings Gold and Diamond. The cells are shown again in both cases, which also renews their
    // balances.
    if (std::exchange(_topContents, contents) != contents) _specialTopContents = SpecialContentsType::None;
    ShowCells();
}

void VCController::UpdateContensType(SpecialContentsType special) {
    if (std::exchange(_specialTopContents, special) != special) ShowCells();
}

void VCController::ShowCells() {
    const bool isSkinTab = _specialTopContents == SpecialContentsType::HunterSkin;
    const std::vector<MoneyType> shown = isSkinTab ? std::vector{MoneyType::Diamond} : CellsOfContents(_topContents);
    for (size_t i = 0; i < _textMoneyList.size(); ++i) {
        const bool isShown = std::ranges::count(shown, MoneyType(i)) > 0;
        _textMoneyList[i]->GetObject().SetActive(isShown);
        if (isShown) _textMoneyList[i]->Show(BalanceOfCell(MoneyType(i)));
    }
}

void VCController::UpdateMoney(MoneyType type) {
    if (_textMoneyList.empty()) return;  // nobody has entered play yet
    TopHudMoney& cell = *_textMoneyList[size_t(type)];
    // A hidden cell can be passed over because ShowCells reads the balance anew when it brings the
    // cell back.
    if (cell.GetObject().IsActive()) cell.CountTo(BalanceOfCell(type));
}

void VCController::SetLifted(bool isLifted) {
    GetObject().Get<Canvas>().order = isLifted ? kOrderOfLiftedBar : kOrderOfBar;
}
