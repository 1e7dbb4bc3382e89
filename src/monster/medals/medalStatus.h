#pragma once
#include "engine/routines/Tween.h"
#include "engine/widgets/Touchable.h"
#include "monster/medals/MedalSpecListItem.h"

// Pops up over the monster screen after a training, and shows how near the next medal is. The player may drag it to
// any edge of the screen, where it comes back the next time.
class medalStatus : public Touchable {
    COMPONENT(medalStatus, Touchable)

public:
    static constexpr float _OPEN_TIME = 3;

    Part<Image> _medalImage;
    Part<Text> _textMedal;
    Part<Object> _goButtonGetMedal;
    std::vector<Part<MedalSpecListItem>> medalSpecLists;  // in the order of Medals::Goals
    FIELDS(_medalImage, _textMedal, _goButtonGetMedal, medalSpecLists)
    HANDLERS(OnClickMedal)

    void Build(const data_MonsterInfo& monsterInfo, const ZO_Buff_Monster& passives);
    void ShowMedalBuff();  // for three more seconds

    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;
    float DragWish(Vec2) const override { return 1; }
    void OnDrag(const Touch& touch) override;
    void OnDragEnd() override;

private:
    void OnClickMedal();

    float _waitTime = 0;
    Vec2 _pos_medalStatus;  // from where the template puts it
};
