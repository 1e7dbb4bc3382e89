/*
 * Builds both sides of a duel on one base. PvpTeam makes the fighters, keeps them disabled from
 * their spawning until Charge, and sums their health for the bar, which the cards keep current
 * through a callback. The two sides supply the hunter, the name and the monsters, one from the
 * player's data and the other from ZO_GamePlay::pvpEnemyData.
 */
#include "arena/duel/PvpTeams.h"

#include "arena/duel/Duel.h"
#include "arena/duel/PvpMonsterListItem.h"
#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GamePlay.h"

// Static, because fighters hold its address: it has to outlive each of them.
static const ZO_Spec_Battle& NeutralSpec() {
    static const ZO_Spec_Battle neutral = [] {
        ZO_Spec_Battle spec;
        spec.Reset();  // a new one has the factors 0
        return spec;
    }();
    return neutral;
}

// Monsters leave as Fighter::Member made them. The hunter alone gets a level, spec and look from
// Hunter(), which each side answers with its own data.
Fighter PvpTeam::MakeMember(const data_MonsterInfo& row, int number, Vec3 place) const {
    Fighter member = Fighter::Member(row, number, place);
    if (member.data.botType != BotType::Hunter) return member;
    member.level = ZO_GamePlay::GetHunterLevelData(Hunter());
    member.spec = &NeutralSpec();
    member.look = ZO_BotSpecData{Hunter().selectedCostumeID, Hunter().selectedWeaponID};
    return member;
}

void PvpTeam::OnSpawned(Bot& member, BotStatus* card) {
    member.SetEnabled(false);
    _pvpHealthBar->_textName->text = Name();
    auto* item = dynamic_cast<PvpMonsterListItem*>(card);
    if (!item) return;
    if (member.monsterInfo()->monsterId == ZO_Constants::HUNTER_ID)
        item->_portrait->ShowHunter(Hunter().selectedCostumeID);
    // The card may still report after the team is gone, so the callback asks its Ref first.
    item->onHealthChange = [self = Ref(this)] {
        if (self) self->OnChangeMonsterHealth();
    };
}

void PvpTeam::Charge() {
    Each([](Bot& bot) { bot.SetEnabled(true); });
}

double PvpTeam::Health() const {
    double health = 0;
    // Health below zero counts as 0: members at 120 and -30 make 120, not 90.
    Each([&](const Bot& bot) { health += std::max(0.0, bot.CurHealth()); });
    return health;
}

void PvpTeam::OnComplete() { _pvpHealthBar->UpdateData(Health()); }
void PvpTeam::OnChangeMonsterHealth() { _pvpHealthBar->UpdateHealth(Health()); }

const ZO_HunterData& PvpLevelHunterManager::Hunter() const { return ZO_PlayerData::hunterData; }
const std::string& PvpLevelHunterManager::Name() const { return ZO_PlayerData::displayName; }

void PvpLevelHunterManager::OnDead(Bot& bot) {
    Duel::SpendTicket();
    PvpTeam::OnDead(bot);
}

const ZO_HunterData& PvpLevelEnemyManager::Hunter() const { return ZO_GamePlay::pvpEnemyData.hunterData; }
const std::string& PvpLevelEnemyManager::Name() const { return ZO_GamePlay::pvpEnemyData.name; }

// The record is another player's: whatever is no monster of a team stays out.
std::vector<int> PvpLevelEnemyManager::Monsters() const {
    std::vector<int> ids;
    for (const ZO_PvpDeckItem& item : ZO_GamePlay::pvpEnemyData.deckList) {
        const data_MonsterInfo* row = data_MonsterInfo::Find(item.id);
        const bool fits = row && item.id != ZO_Constants::HUNTER_ID && row->rating >= data_MonsterInfo::Rating::C &&
                          row->rating <= data_MonsterInfo::Rating::U;
        // One spawn place stays free of monsters: four places take three of them, and further ones
        // are dropped. Adding 1 on the left avoids size() - 1, which would wrap round to a huge
        // number with no places.
        if (fits && ids.size() + 1 < spawnPositions.size()) ids.push_back(item.id);
    }
    return ids;
}

Fighter PvpLevelEnemyManager::MakeMember(const data_MonsterInfo& row, int number, Vec3 place) const {
    // The base knows the hunter by BotType::Hunter, so the enemy types are set only afterwards.
    // Set earlier, they would cost the hunter his level, spec and look.
    Fighter member = PvpTeam::MakeMember(row, number, place);
    if (member.data.botType == BotType::Hunter) {
        member.data.botType = BotType::HunterEnemy;
        return member;
    }
    const bool isBoss = row.rating == data_MonsterInfo::Rating::SS;
    member.data.botType = isBoss ? BotType::HunterMonster_BossEnemy : BotType::HunterMonsterEnemy;
    const ZO_MonsterData saved = ZO_GamePlay::pvpEnemyData.GetMonster(row.monsterId);
    member.level = ZO_GamePlay::GetLevelDataHunterMonster(row.monsterId, row.rating, &saved);
    return member;
}
