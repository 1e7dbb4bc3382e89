#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Text.h"
#include "records/saved/ZO_MonsterInventory.h"
#include "records/saved/ZO_WeaponInventory.h"
#include "ui/widgets/ItemLooks.h"

// The card of a monster, a pet or a weapon: the widget <itemCard>. It keeps nothing of what it is given.
class ItemCard : public Component {
    COMPONENT(ItemCard, Component)

public:
    static constexpr int kCopiesToImprove = 10;

    Part<Image> _plate, _head, _blade, _tribe, _rating, _stars;
    Part<Text> _level, _poten, _copies;
    Part<ProgressBar> _copiesBar;
    Part<Object> _selected, _inUse;
    FIELDS(_plate, _head, _blade, _tribe, _rating, _stars, _level, _poten, _copies, _copiesBar, _selected, _inUse)

    // With battle level, potential and spare copies; without a record as the shadow of what is not owned.
    void Show(const data_MonsterInfo& monster, const ZO_MonsterData* record);
    void Show(const data_WeaponInfo& weapon, const ZO_WeaponData* record);

    // Only what it is, in colour. The three below add to that.
    void Show(const data_MonsterInfo& monster);
    void Show(const data_WeaponInfo& weapon);
    void SetOwned(bool isOwn);
    void SetLevel(int level, int poten = 0);
    void SetCopies(int have, int need = kCopiesToImprove);

    // These two stay as they are when the card shows something else.
    void SetSelected(bool selected) { _selected->SetActive(selected); }
    void SetInUse(bool inUse) { _inUse->SetActive(inUse); }  // in a deck, or in the hunter's hand

private:
    void ShowPlain(const char* plate, const char* rating, const std::string& stars);
    template <class Record>
    void ShowRecord(const Record* record);
};
