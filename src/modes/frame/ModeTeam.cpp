/*
 * Brings the team in one by one, keeps the camera on somebody who lives, and passes buffs and
 * damage on to the members. SpawnHunters resets the cards and starts a routine that adds members
 * with a short pause between them, then the pets, and finally calls OnComplete. Deaths come in
 * through OnDead, which either hands the camera on or reports that the team is wiped. Cards are
 * kept in a list of their own, and go back to the pool with the fighters.
 */
#include "modes/frame/ModeTeam.h"

#include "backend/ZO_PlayerData.h"
#include "battle/combat/Formation.h"
#include "battle/scenery/CameraController.h"
#include "monster/pets/PetDragonManager.h"

void ModeTeam::OnWake() { petDragonManager = GetObject().Find<PetDragonManager>(); }

std::vector<int> ModeTeam::Deck(ZO_Deck::Type type) {
    return ZO_PlayerData::hunterData.deckContainer.GetDecK(type).botList;
}

float ModeTeam::Front() const {
    // When nobody is playing, this lowest value is the answer, so the team counts as behind every
    // real position.
    float front = std::numeric_limits<float>::lowest();
    Each([&](const Bot& bot) {
        if (bot.isPlaying()) front = std::max(front, bot.Position().x);
    });
    return front;
}

// ---- coming

void ModeTeam::SpawnHunters(bool isFirst, CameraController& camera) {
    cameraOwner = -1;
    for (Object* root : rootProfiles) root->SetActive(false);
    IESpawnHunter(isFirst, camera);
}

Routine ModeTeam::IESpawnHunter(bool isFirst, Ref<CameraController> camera) {
    const std::vector<const data_MonsterInfo*> lineup = Fighter::Lineup(Monsters());
    const std::vector<Vec3> places = Fighter::Places(lineup, spawnPositions);
    // Runs over the places, not the lineup: with 5 monsters and 4 places, the fifth is not
    // spawned.
    for (size_t number = 0; number < places.size(); ++number) {
        SpawnMember(int(number), *lineup[number], places[number]);
        co_await Seconds(0.1f);
    }
    // The pets are set up once a scene; later runs only form them up again.
    if (petDragonManager && isFirst) petDragonManager->Init(*camera, ZO_Deck::Type::MainStory1);
    if (petDragonManager && !isFirst) petDragonManager->ReformPetDragon();
    OnComplete();
}

Fighter ModeTeam::MakeMember(const data_MonsterInfo& row, int number, Vec3 place) const {
    return Fighter::Member(row, number, place);
}

void ModeTeam::SpawnMember(int number, const data_MonsterInfo& row, Vec3 place) {
    // The offset is negative by default: a shooter whose place is at x = 2 stands at 0.5.
    if (IsRange(row)) place.x += RANGE_POSITION_OFFSET;
    Fighter member = MakeMember(row, number, place);
    if (number < int(rootProfiles.size())) {
        rootProfiles[number]->SetActive(true);
        member.card = Fighter::SpawnCard(CardOf(row), rootProfiles[number]);
        // Noted before the fighter is added, so the card is cleaned up even if Add gives none.
        _cards.push_back(member.card);
    }
    Bot* bot = Add(member);
    if (!bot) return;
    if (member.data.botType == BotType::Hunter) Follow(*bot);
    OnSpawned(*bot, member.card);
}

void ModeTeam::OnComplete() { OnShowMainBuff(); }

void ModeTeam::Follow(Bot& bot) {
    cameraOwner = bot.botSequenceId();
    if (onCameraFollowEvent) onCameraFollowEvent(bot);
}

// ---- going

void ModeTeam::OnDead(Bot& bot) {
    // The fallen one no longer counts as playing, so this is somebody else or null. The camera
    // moves only if it was following the one who fell.
    Bot* survivor = FindPlaying();
    if (survivor && cameraOwner == bot.botSequenceId()) Follow(*survivor);
    if (!survivor && onWiped) onWiped();
}

void ModeTeam::OnBattlePlayEnd() {
    FighterList::OnBattlePlayEnd();
    if (petDragonManager) petDragonManager->AllDie();
}

void ModeTeam::OnCleanUpDungeon() {
    FighterList::OnCleanUpDungeon();
    for (BotStatus* card : std::exchange(_cards, {}))
        if (card) Pool::Despawn(card->GetObject());
}

// ---- while they fight

void ModeTeam::OnChangeSkillBuff() {
    Each([](Bot& bot) { bot.OnUpdateBattleSpec(); });
}

void ModeTeam::OnChangeSoulBuff() {
    OnChangeSkillBuff();
    OnShowMainBuff();
}

void ModeTeam::OnShowMainBuff() {
    const bool isOn = !ZO_PlayerData::hunterData.buffData.buffList.empty();
    Each([=](Bot& bot) { bot.OnHandleChangeMainBuff(isOn); });
}

void ModeTeam::ResetPetPosition(int index) {
    if (petDragonManager) petDragonManager->ResetPetPosition(index);
}

void ModeTeam::OnReceiveDamageNotify(int index, int damagedSort, double damage) {
    Each([=](Bot& bot) {
        // The index is the dealer's sequence id, not a position in the list.
        if (bot.botSequenceId() == index) bot.OnReceiveDamageNotify(damagedSort, damage);
    });
}
