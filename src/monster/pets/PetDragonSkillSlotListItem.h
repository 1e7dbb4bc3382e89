#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "records/tables/Monsters.h"
#include "ui/widgets/Spark.h"
#include "ui/widgets/UIMonsterPlayer.h"

// One pet's place: taken, empty, or locked until a land is cleared.
class PetDragonSkillSlotListItem : public Component {
    COMPONENT(PetDragonSkillSlotListItem, Component)

public:
    std::function<void()> onClick;

    Part<Object> _focus, _empty, _lock;
    Part<Image> _cloud;
    Part<UIMonsterPlayer> _pet;
    Part<Text> _textCondition;
    Part<Spark> _spark;
    FIELDS(_focus, _empty, _lock, _cloud, _pet, _textCondition, _spark)
    HANDLERS(OnClickSetSkill)

    void UpdateData(const data_MonsterInfo* monsterInfo);
    void SetLock(int conditionLand);
    void SetActiveButton(int id) { _focus->SetActive(!_isLock && _petId != id); }
    void SetInActiveButton() { _focus->SetActive(false); }

private:
    void Show(const data_MonsterInfo* monsterInfo);
    void OnClickSetSkill() { onClick(); }

    int _petId = 0;
    bool _isLock = false;
};
