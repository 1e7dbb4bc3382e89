#include "modes/frame/FighterList.h"

static bool IsStillPlaying(const Bot* bot) { return bot && bot->isPlaying(); }

int FighterList::CountPlaying() const { return int(std::ranges::count_if(_spawned, IsStillPlaying)); }

Bot* FighterList::FindPlaying() const {
    const auto found = std::ranges::find_if(_spawned, IsStillPlaying);
    return found == _spawned.end() ? nullptr : found->Get();
}

Bot* FighterList::Add(const Fighter& fighter) {
    Bot* bot = fighter.Spawn();
    if (!bot) return nullptr;
    bot->onDeadNotify = [this](Bot& dead) {
        Fighter::Retire(dead, lyingTime);
        OnDead(dead);
    };
    std::erase_if(_spawned, [](const Bot* other) { return !other; });
    _spawned.push_back(bot);
    return bot;
}

void FighterList::OnBattlePlayEnd() {
    StopRoutines();
    Each([](Bot& bot) { bot.Clear(); });
}

void FighterList::OnCleanUpDungeon() {
    FighterList::OnBattlePlayEnd();
    Each([](Bot& bot) { Pool::Despawn(bot.GetObject()); });
    _spawned.clear();
}
