#pragma once
#include "records/tables/Monsters.h"
#include "ui/widgets/PriceButton.h"
#include "ui/widgets/UIMonsterPlayer.h"

// The chosen pet: what its skill does now and with the next level, and the buttons that train and place it.
class PetDragonSkillInfo : public Component {
    COMPONENT(PetDragonSkillInfo, Component)

public:
    Part<Image> _plate, _rating;
    Part<UIMonsterPlayer> _preview;
    Part<Spark> _spark;
    Part<Text> _textName, _textLevel, _textSkillName, _textDesc, _textNext, _textCoolTime, _textCoolTimeBonus,
        _textCandy;
    Part<Button> _buttonFormation, _buttonReset;
    Part<PriceButton> _buttonEnchant;
    FIELDS(_plate, _rating, _preview, _spark, _textName, _textLevel, _textSkillName, _textDesc, _textNext,
           _textCoolTime, _textCoolTimeBonus, _textCandy, _buttonFormation, _buttonReset, _buttonEnchant)
    HANDLERS(OnClickFormation, OnClickEnchant, OnClickReset)

    void Init(std::function<void(int id)> formationCallback, std::function<bool(int id)> enchantCallback,
              std::function<void()> resetCallback);
    void InitData(const data_MonsterInfo& monsterInfo, const data_PetSkillInfo& petSkillInfo);
    void UpdateData();

private:
    void SetText(int level);
    std::string WhyNoEnchant() const;
    void OnClickFormation();
    void OnClickEnchant();
    void OnClickReset();

    std::function<void(int)> _formationCallback;
    std::function<bool(int)> _enchantCallback;
    std::function<void()> _resetCallback;
    const data_MonsterInfo* _monsterInfo = nullptr;
    const data_PetSkillInfo* _petSkillInfo = nullptr;
    int _gachalevel = 1;
};
