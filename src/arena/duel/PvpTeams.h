#pragma once
#include "arena/duel/PvpHealthBar.h"
#include "modes/frame/ModeTeam.h"

// One side of a duel, with its cards and the bar of all its health. Its hunter fights by level alone, without gear.
class PvpTeam : public ModeTeam {
    COMPONENT(PvpTeam, ModeTeam)

public:
    Part<PvpHealthBar> _pvpHealthBar;
    FIELDS(_pvpHealthBar)

    void Charge();  // until then its members stand where they came

protected:
    virtual const ZO_HunterData& Hunter() const = 0;
    virtual const std::string& Name() const = 0;
    Fighter MakeMember(const data_MonsterInfo& row, int number, Vec3 place) const override;

private:
    const char* CardOf(const data_MonsterInfo&) const override { return "PvpMonsterListItem"; }
    void OnSpawned(Bot& member, BotStatus* card) override;
    void OnComplete() override;
    void OnChangeMonsterHealth();
    double Health() const;
};

// The player's side.
class PvpLevelHunterManager : public PvpTeam {
    COMPONENT(PvpLevelHunterManager, PvpTeam)

private:
    const ZO_HunterData& Hunter() const override;
    const std::string& Name() const override;
    std::vector<int> Monsters() const override { return Deck(ZO_Deck::Type::PVP1); }
    void OnDead(Bot& bot) override;
};

// The opponent's side, at the levels that it was saved with.
class PvpLevelEnemyManager : public PvpTeam {
    COMPONENT(PvpLevelEnemyManager, PvpTeam)

private:
    const ZO_HunterData& Hunter() const override;
    const std::string& Name() const override;
    std::vector<int> Monsters() const override;
    Fighter MakeMember(const data_MonsterInfo& row, int number, Vec3 place) const override;
};
