#pragma once
#include "records/GameplayEventType.h"
#include "ui/widgets/RedDot.h"

// The icon beside the battle that opens the battle pass.
class BattlePass : public Component {
    COMPONENT(BattlePass, Component)

public:
    Part<RedDot> _goNotice;
    FIELDS(_goNotice)
    HANDLERS(OnClickBattlePass)

    void OnClickBattlePass();
    void CheckNoticeBattlePass();  // only the story's and the potential's bundles light it

    void OnEnable() override;
    void OnDisable() override;

private:
    void OnGameplayEventReceived(GameplayEventType type, int, int);
};
