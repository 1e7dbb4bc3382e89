#pragma once
#include "monster/laboratory/LabTreeBranch.h"
#include "ui/widgets/UIMonsterPlayer.h"

// The picture of what has been researched for one class, with a monster of that class under it.
class LabTree : public Component {
    COMPONENT(LabTree, Component)

public:
    std::function<void(int id)> onClickNode;

    std::vector<Part<LabTreeBranch>> _branches;
    Part<UIMonsterPlayer> _student;
    std::vector<std::string> students;  // figures, by data_monsterLapInfo::Type
    FIELDS(_branches, _student, students)

    void Build(data_monsterLapInfo::Type type, const std::vector<const data_monsterLapInfo*>& nodes);
    void Refresh();
    void Celebrate(int id);
};
