/*
 * Collects the invariants and asks them in order of registration until one objects.
 */
#include "program/monkey/Invariant.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/app/SceneController.h"

Invariant::Invariant(std::string name, When when, Check check)
    : _name(std::move(name)), _when(when), _check(std::move(check)) {
    All().push_back(this);
}

// A local static is built on first use. The constants in other source files register before main,
// in an order that the language leaves open between files.
std::vector<const Invariant*>& Invariant::All() {
    static std::vector<const Invariant*> all;
    return all;
}

std::string Invariant::FindBroken(When moment) {
    if (ZO_PlayerData::playerId.empty() || SceneController::NowScene() < GameScenes::scGame) return "";
    for (const Invariant* invariant : All()) {
        // An Always invariant is asked at either moment.
        if (invariant->_when == AtRest && moment != AtRest) continue;
        if (const std::string wrong = invariant->_check(); !wrong.empty())
            return invariant->_name + ": not so " + wrong;
    }
    return "";
}
