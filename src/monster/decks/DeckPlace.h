/*
 * Declares a place that shows a monster, remembers its id and passes clicks on to its owner.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "records/tables/Monsters.h"
#include "ui/widgets/Spark.h"
#include "ui/widgets/UIMonsterPlayer.h"

// One place in the picture of the team.
class DeckPlace : public Component {
    COMPONENT(DeckPlace, Component)

public:
    // Must be set before the first click, as OnClick calls it without a check.
    std::function<void(int monsterId)> onClick;

    Part<Object> _free, _taken;
    Part<UIMonsterPlayer> _figure;
    Part<Image> _tribe;
    Part<Text> _textLevel;
    Part<Spark> _spark;
    FIELDS(_free, _taken, _figure, _tribe, _textLevel, _spark)
    HANDLERS(OnClick)

    void Show(const data_MonsterInfo* monster);  // none: it is free
    // 0 while the place is free.
    int MonsterId() const { return _monsterId; }
    void Greet();

private:
    void OnClick() { onClick(_monsterId); }

    int _monsterId = 0;
};
