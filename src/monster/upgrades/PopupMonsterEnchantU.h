#pragma once
#include "engine/routines/Routine.h"
#include "monster/collection/MonsterPassive.h"
#include "monster/upgrades/MonsterEnchantU.h"
#include "monster/upgrades/MonsterLevelPreview.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/UIMonsterPlayer.h"

// Trains a U monster, a level at a time. The monster screen below stages each level, so no way out can lose one.
class PopupMonsterEnchantU : public ZO_Dialog {
    COMPONENT(PopupMonsterEnchantU, ZO_Dialog)

public:
    struct PopupData {
        const data_MonsterInfo* monsterInfo = nullptr;
        std::function<void(int amount)> onEnchant;
    };

    Part<PopupTitle> _popupTitle;
    Part<UIMonsterPlayer> _monsterPlayer;
    Part<Spark> _spark;
    Part<MonsterLevelPreview> _preview;
    Part<MonsterPassive> _passive;
    Part<MonsterEnchantU> _enchant;
    FIELDS(_popupTitle, _monsterPlayer, _spark, _preview, _passive, _enchant)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void UpdateData();
    Routine IEWatchMoney();
    void DoEnchant();
    void OnClickCancel();

    PopupData _popupData;
};
