#pragma once
#include "engine/view/SpriteEffect.h"
#include "hunter/runes/RuneFixedItem.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"

// The rune screen: six stones around the prime one, and what the chosen one gives. It only stages; its closing commits.
class PopupRune : public ZO_Dialog {
    COMPONENT(PopupRune, ZO_Dialog)

public:
    static void Open();

    Part<PageTitle> _pageTitle;
    std::vector<Part<RuneFixedItem>> _slots;
    std::vector<Part<Text>> _textBalances;  // in the order of the item types, from the red pieces to the powder
    Part<SpriteEffect> _imageRune;
    Part<Text> _textTitle, _textLevel, _textCurTitle, _textCurValue, _textNextTitle, _textNextValue, _textHint;
    Part<PriceButton> _buttonEnchant;
    Part<Spark> _spark;
    FIELDS(_pageTitle, _slots, _textBalances, _imageRune, _textTitle, _textLevel, _textCurTitle, _textCurValue,
           _textNextTitle, _textNextValue, _textHint, _buttonEnchant, _spark)
    HANDLERS(OnClickEnchant, OnClickCreate, OnClickDecompos, OnClickShowStatus)

    void OnWake() override;
    void OnShow() override;

private:
    void OnClickToggle(bool isOn, data_RuneInfo::Type type);
    void UpdateRune();
    void ShowValues(const data_RuneInfo& rune);
    void ShowOffer(const data_RuneInfo& rune);
    bool Staged(bool accepted);
    void OnClickEnchant();
    void OnClickCreate();
    void OnClickDecompos();
    void OnClickShowStatus();

    data_RuneInfo::Type _selected = data_RuneInfo::Type::Atk;  // stays from one visit to the next
};
