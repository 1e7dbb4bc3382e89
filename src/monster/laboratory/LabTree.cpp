/*
 * Shows one tree of the laboratory: its student and the branches that carry the nodes.
 */
#include "monster/laboratory/LabTree.h"

void LabTree::Build(data_monsterLapInfo::Type type, const std::vector<const data_monsterLapInfo*>& nodes) {
    _student->UpdateData(true, students.at(size_t(type)));
    for (size_t i = 0; i < _branches.size(); ++i) {
        // Copied into each branch, so onClickNode must be set before Build.
        _branches[i]->onClick = onClickNode;
        // Branches beyond the last node are given null.
        _branches[i]->UpdateData(i < nodes.size() ? nodes[i] : nullptr);
    }
}

void LabTree::Refresh() {
    for (LabTreeBranch* branch : _branches) branch->Refresh();
}

void LabTree::Celebrate(int id) {
    // Only the branch that bears the node sparks, but the student celebrates for any id.
    for (LabTreeBranch* branch : _branches)
        if (branch->Bears(id)) branch->_spark->Play();
    _student->PlayOnce("attack_01");
}
