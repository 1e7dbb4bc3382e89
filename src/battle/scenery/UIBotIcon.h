#pragma once
#include "engine/widgets/Image.h"
#include "records/tables/Monsters.h"

// A fighter's head; the hunter's is that of the costume. Grey while it is out of the fight.
class UIBotIcon : public Image {
    COMPONENT(UIBotIcon, Image)

public:
    void UpdateData(const data_MonsterInfo& monsterInfo);
    void UpdateDataHunterProfile(int costumeId);
    void SetGrayscale(bool on) { grey = on; }
};
