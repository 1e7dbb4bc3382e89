#pragma once
#include "arena/worldboss/WorldBossGrade.h"
#include "modes/frame/DigitRow.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"

// After a battle: its damage, and the rank that the day's best one holds.
class PopupWorldBossResult : public ZO_Dialog {
    COMPONENT(PopupWorldBossResult, ZO_Dialog)

public:
    struct PopupData {
        std::string damage;    // for the pictures of digits
        int rankPosition = 0;  // from 1 on; 0: none
    };

    Part<PopupTitle> _popupTitle;
    Part<Image> _picture;
    Part<DigitRow> _damage;
    Part<WorldBossGrade> _grade;
    FIELDS(_popupTitle, _picture, _damage, _grade)
    HANDLERS(OnClickCancel)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void OnClickCancel();

    PopupData _popupData;
};
