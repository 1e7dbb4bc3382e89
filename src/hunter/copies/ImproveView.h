#pragma once
#include "engine/widgets/Button.h"
#include "hunter/copies/ImproveStatusItem.h"

// The merge tab of a weapon or a monster, the widget <improveView>: what the copies would make, and the two buttons.
// It opens the dialogs and says why not; what the player has confirmed goes out as the number of copies to spend.
class ImproveView : public Component {
    COMPONENT(ImproveView, Component)

public:
    Event<int> onImprove, onDecomposition;
    Part<Object> _goImprove, _goNonImprove;
    Part<ImproveStatusItem> _beforeItem, _afterItem, _lastItem;
    Part<Text> _textNonImprove;
    Part<Button> _buttonImprove, _buttonDecomposition;
    FIELDS(onImprove, onDecomposition, _goImprove, _goNonImprove, _beforeItem, _afterItem, _lastItem, _textNonImprove,
           _buttonImprove, _buttonDecomposition)
    HANDLERS(OnClickImprove, OnClickDecomposition)

    // `improved` is empty for what can't be merged any further. `whyNoDecomposition` is a reason other than
    // having no copies; empty when there is none.
    void Show(const SpareCopies& item, const SpareCopies& improved, std::string whyNoDecomposition);
    bool CanImprove() const { return Merges() > 0; }

private:
    void OnClickImprove();
    void OnClickDecomposition();
    int Merges() const;
    const std::string& NonImprove() const;
    void SayNotEnough() const;

    SpareCopies _item, _improved;
    std::string _whyNoDecomposition;
};
