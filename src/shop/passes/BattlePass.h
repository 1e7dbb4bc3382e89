#pragma once
#include "records/GameplayEventType.h"
#include "ui/widgets/DotKeeper.h"

// The icon beside the battle that opens the battle pass.
class BattlePass : public DotKeeper {
    COMPONENT(BattlePass, DotKeeper)

public:
    HANDLERS(OnClickBattlePass)

    void OnClickBattlePass();

    void OnEnable() override;
    void OnDisable() override;

private:
    void OnGameplayEventReceived(GameplayEventType type, int, int);
    bool HasNews() const override;
};
