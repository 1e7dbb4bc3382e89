#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "records/tables/Monsters.h"
#include "ui/widgets/Spark.h"

// One node as a fruit of the tree. Its branch lights up with the first level, and brighter with every other.
class LabTreeBranch : public Component {
    COMPONENT(LabTreeBranch, Component)

public:
    std::function<void(int id)> onClick;

    Part<Image> _light, _icon;
    Part<Object> _lock;
    Part<Text> _textLevel;
    Part<Spark> _spark;
    FIELDS(_light, _icon, _lock, _textLevel, _spark)
    HANDLERS(OnClick)

    void UpdateData(const data_monsterLapInfo* node);  // none: a branch without a fruit
    void Refresh();
    bool Bears(int id) const { return _node && _node->id == id; }

private:
    void OnClick() { onClick(_node->id); }

    const data_monsterLapInfo* _node = nullptr;
};
