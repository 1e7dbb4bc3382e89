#pragma once
#include "hunter/copies/SpareCopies.h"
#include "ui/widgets/ItemCard.h"
#include "ui/widgets/PriceButton.h"

// The potential tab of a weapon or a monster, the widget <potenView>: the level before and after the next step, and
// what that takes. `onPoten` goes out once the backend has confirmed that this is still the active login.
class PotenView : public Component {
    COMPONENT(PotenView, Component)

public:
    struct Potential {
        SpareCopies item;
        bool own = false;
        int level = 0;                  // without what potential adds
        int poten = 0;                  // steps taken
        int levelsPerStep = 0;          // 0: its rating has no potential
        std::optional<PotenCost> cost;  // of the next step; none after the last
    };

    Event<> onPoten;
    Part<Object> _goPoten, _goNonPoten, _goCost, _goNext;
    Part<ItemCard> _card;
    Part<Text> _textTotalLevel, _textNextLevel, _textLevel, _textPerStep, _textParts, _textNotice;
    Part<ProgressBar> _barParts;
    Part<PriceButton> _buttonPoten;
    FIELDS(onPoten, _goPoten, _goNonPoten, _goCost, _goNext, _card, _textTotalLevel, _textNextLevel, _textLevel,
           _textPerStep, _textParts, _textNotice, _barParts, _buttonPoten)
    HANDLERS(OnClickPoten)

    void Show(const Potential& potential);
    void Celebrate() { _buttonPoten->Celebrate(); }
    bool CanPoten() const { return _goPoten->IsActiveSelf() && _buttonPoten->CanBuy(); }  // for the tab's dot

private:
    void SetTextLevel(const Potential& potential);
    static std::string Notice(const Potential& potential);
    static std::string Refusal(const Potential& potential);
    void OnClickPoten();

    std::tuple<const data_WeaponInfo*, const data_MonsterInfo*, int> _shown;  // whose potential, and how far it is
};
