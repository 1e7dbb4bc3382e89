#pragma once
#include "battle/stage/Fighter.h"

// One side of a side mode's battle: those who fight, and for a moment those who have fallen.
class FighterList : public Component {
    COMPONENT(FighterList, Component)

public:
    float lyingTime = Fighter::kLyingTime;  // of the fallen, until they vanish
    FIELDS(lyingTime)

    int CountPlaying() const;
    Bot* FindPlaying() const;  // the first

    virtual void OnBattlePlayEnd();   // everybody stops where they stand, and nobody else comes
    virtual void OnCleanUpDungeon();  // and goes back to the pool

    template <class Call>
    void Each(const Call& call) const {
        for (size_t i = 0; i < _spawned.size(); ++i)
            if (Bot* bot = _spawned[i]) call(*bot);
    }

protected:
    Bot* Add(const Fighter& fighter);  // none when its pool has no such template
    // In the middle of the blow that caused it. The fallen one no longer counts as playing.
    virtual void OnDead(Bot& /*bot*/) {}

private:
    std::vector<Ref<Bot>> _spawned;
};
