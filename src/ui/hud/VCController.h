#pragma once
#include "ui/hud/TopHudController.h"

class TopHudMoney;

// The currency bar: the balances that matter on the screen in front, with what that screen has staged. A cell changes
// only when it is told to, by its UpdateCoin… event on the canvas or by a dialog that opens or closes.
class VCController : public Component {
    COMPONENT(VCController, Component)

public:
    INNER_ENUM(MoneyType, Gold, Diamond, HunterCoin, EnchantStone, MonsterStone, PvpTicket, DungeonTicket,
               WeaponGachaTicket, MonsterGachaTicket, PetDragonGachaTicket, GoldPiece, SilverPiece, GemCoin,
               WeaponEssence, MonsterEssence, Max)
    using ContentsType = TopHudController::ContentsType;
    using SpecialContentsType = TopHudController::SpecialContentsType;

    void Init();
    void UpdateContentsType(ContentsType contents);
    // A tab's own choice of cells; it ends when another kind of screen comes to the front.
    void UpdateContensType(SpecialContentsType special);
    void UpdateMoney(MoneyType type);  // a hidden cell stays as it is
    void SetLifted(bool isLifted);     // over the dialogs, into a page's title bar

    const TopHudMoney& Cell(MoneyType type) const { return *_textMoneyList[size_t(type)]; }

private:
    void ShowCells();

    std::vector<Ref<TopHudMoney>> _textMoneyList;  // by MoneyType
    ContentsType _topContents = ContentsType::Stage;
    SpecialContentsType _specialTopContents = SpecialContentsType::None;
};
