#pragma once
#include "engine/scene/Pool.h"

// Fighters, by the name of their figure. One without a template of its own gets that of its rating.
class MonsterPool : public Pool {
    COMPONENT(MonsterPool, Pool)

protected:
    const Template* LookUp(std::string_view figure) const override;
};
