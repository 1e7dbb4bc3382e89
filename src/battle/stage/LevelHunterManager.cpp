#include "battle/stage/LevelHunterManager.h"

#include "backend/ZO_PlayerData.h"
#include "battle/attacks/Effects.h"
#include "battle/combat/Formation.h"
#include "battle/scenery/BotHunterProfile.h"
#include "battle/scenery/CameraController.h"
#include "battle/stage/Fighter.h"
#include "battle/stage/PopupStageDefeat.h"
#include "engine/physics/Physics.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/tips/PanelGameTip.h"
#include "monster/pets/PetDragonManager.h"
#include "ui/Screens.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"

constexpr float RANGE_POSITION_OFFSET = -5.1f;
constexpr float MAX_STAGE_DISTANCE = 450;  // without a formation
constexpr float kFar = 7000;               // from the origin

void LevelHunterManager::OnWake() { _petDragonManager = GetObject().Find<PetDragonManager>(); }

Bot* LevelHunterManager::FindHunter() const {
    for (Bot* bot : listHunterSpawned)
        if (bot && bot->GetBotType() == BotType::Hunter) return bot;
    return nullptr;
}

bool LevelHunterManager::IsHunterAlive() const {
    const Bot* hunter = FindHunter();
    return hunter && !hunter->isDead();
}

// ---- the first formation of a scene

void LevelHunterManager::SpawnHunters(CameraController& cameraController) {
    _cameraController = &cameraController;
    _cameraOwner = -1;
    const ZO_Deck& deck = ZO_PlayerData::hunterData.deckContainer.GetDecK(ZO_Deck::Type::MainStory1);
    _monsterInfoList = Fighter::Lineup(deck.botList);
    _monsterInfoList.resize(std::min({_monsterInfoList.size(), spawnPositions.size(), rootProfiles.size()}));
    _places = Fighter::Places(_monsterInfoList, spawnPositions);
    IESpawnHunters();
    IECheckMapOut();
}

Routine LevelHunterManager::IESpawnHunters() {
    for (const Part<Object>& root : rootProfiles) root->SetActive(false);
    for (int i = 0; i < int(_monsterInfoList.size()); ++i) {
        rootProfiles[i]->SetActive(true);
        SpawnMember(i, *_monsterInfoList[i]);
        startPosX = _cameraController->GetObject().Position().x;
        co_await Frames(1);
    }
    ShowMainBuff();
    std::ranges::stable_sort(listHunterSpawned, {}, [](Bot* bot) { return bot->monsterInfo()->radiusCheck; });
    if (_petDragonManager) _petDragonManager->Init(*_cameraController, ZO_Deck::Type::MainStory1);
    _cameraController->smooth = true;  // it has found the team
}

Vec3 LevelHunterManager::PlaceOf(int index, const data_MonsterInfo& row) const {
    return _places[index] + Vec3(IsRange(row) ? RANGE_POSITION_OFFSET : 0, 0);
}

void LevelHunterManager::SpawnMember(int index, const data_MonsterInfo& row) {
    Fighter member = Fighter::Member(row, index, PlaceOf(index, row));
    member.card = Fighter::SpawnCard(Fighter::CardOf(row), rootProfiles[index]);
    listStatusSpawned.push_back(member.card);
    Bot* bot = member.Spawn();
    if (!bot) return;
    if (onSpawnMonster) onSpawnMonster(index, row.monsterId);
    bot->onDeadNotify = [this](Bot& dead) { OnDead(dead); };
    if (bot->GetBotType() == BotType::Hunter) Follow(*bot);
    listHunterSpawned.push_back(bot);
}

void LevelHunterManager::Follow(Bot& bot) {
    _cameraController->FollowTarget = bot.GetObject();
    _cameraOwner = bot.botSequenceId();
}

// ---- every later one

void LevelHunterManager::ReformHunters() { IEReformHunters(); }

// The living stay where they are.
void LevelHunterManager::ReformMember(Bot& bot, float cameraX) {
    if (bot.isDead()) {
        bot.GetObject().SetPosition(PlaceOf(bot.botSequenceId(), *bot.monsterInfo()) + Vec3(cameraX, 0));
        bot.GetObject().layer = Layers::Player;
        bot.onDeadNotify = [this](Bot& dead) { OnDead(dead); };
    }
    bot.Revive(1);
    bot.OnUpdateBattleSpec();
}

// Behind an open page the scene doesn't begin anew, and the team may run for days: far out, a step is too short to
// count.
void LevelHunterManager::ReturnToOrigin() {
    const Vec3 way(-_cameraController->GetObject().Position().x, 0);
    if (-way.x <= kFar) return;
    EachMember([way](Bot& bot) { bot.GetObject().SetPosition(bot.Position() + way); });
    if (_petDragonManager) _petDragonManager->Move(way);
    _cameraController->DoResetPosition();
}

Routine LevelHunterManager::IEReformHunters() {
    const float cameraX = _cameraController->GetObject().Position().x;
    for (size_t i = 0; i < listHunterSpawned.size(); ++i) {
        if (Bot* bot = listHunterSpawned[i]) ReformMember(*bot, cameraX);
        co_await Frames(1);
    }
    for (int i = 0; onSpawnMonster && i < int(_monsterInfoList.size()); ++i)
        onSpawnMonster(i, _monsterInfoList[i]->monsterId);
    if (Bot* hunter = FindHunter(); hunter && (!_cameraController->FollowTarget || _cameraOwner == -1)) {
        _cameraController->smooth = false;
        Follow(*hunter);
    }
    ShowMainBuff();
    startPosX = _cameraController->GetObject().Position().x;
    if (_petDragonManager) {
        _petDragonManager->ReformPetDragon();
        _petDragonManager->OnUpdateBattleSpec(false);
    }
    co_await Frames(2);
    _cameraController->smooth = true;
}

void LevelHunterManager::OnCleanUpStage() {
    EachMember([](Bot& bot) {
        bot.Clear();
        Pool::Despawn(bot.GetObject());
    });
    listHunterSpawned.clear();
    for (BotStatus* card : std::exchange(listStatusSpawned, {}))
        if (card) Pool::Despawn(card->GetObject());
}

// ---- defeat

void LevelHunterManager::OnDead(Bot& bot) {
    bot.GetObject().layer = Layers::Default;
    if (_cameraOwner == bot.botSequenceId()) _cameraOwner = -1;
    const auto next =
        std::ranges::find_if(listHunterSpawned, [](Bot* member) { return member && member->isPlaying(); });
    if (next == listHunterSpawned.end()) {
        if (_petDragonManager) _petDragonManager->AllDie();
        IEDefeatWait();
    } else if (!ZO_GamePlay::stageCompleted && _cameraOwner == -1) {
        Follow(**next);
    }
}

void LevelHunterManager::DefeatTimeOver() {
    if (_petDragonManager) _petDragonManager->AllDie();
    EachMember([](Bot& bot) { bot.StopBot(); });
    IEStageEnd(Loss::OutOfTime);
}

// The last enemy may fall in the same moment: then the stage is cleared.
Routine LevelHunterManager::IEDefeatWait() {
    GamePlayHub::RaiseGameplayEvent(GameplayEventType::TimeOff);
    const double end = Time::now + 0.6;
    while (Time::now < end && !ZO_GamePlay::stageCompleted) co_await Frames(1);
    IEStageEnd(Loss::Fallen);
}

Routine LevelHunterManager::IEStageEnd(Loss loss) {
    if (std::exchange(ZO_GamePlay::stageCompleted, true)) co_return;
    PanelGameTip::SetGameTipMessage(PanelGameTip::Outcome::Defeat);
    const bool isChallenge = ZO_GamePlay::challengeStage != 0;
    if (isChallenge)
        ShowOutcome("Fx_DefeatStage", _cameraController->GetObject());
    else if (ZO_GamePlay::BeginsRegion(ZO_GamePlay::curStageId()))
        ++ZO_GamePlay::gamePlayCache.defeats;
    // The screen never covers another one, and a challenge explains itself. Only its closing goes on, so it must open.
    if (!isChallenge && !ZO_DialogManager::Instance()->GetTop() && ZO_DialogManager::CanShow("PopupStageDefeat")) {
        const PopupStageDefeat::PopupData data{
            .isOutOfTime = loss == Loss::OutOfTime,
            .hasLosses = std::ranges::any_of(listHunterSpawned, [](Bot* bot) { return bot && bot->isDead(); })};
        Screens::Open<PopupStageDefeat>(data, [me = Ref(this), loss](ZO_Dialog&) {
            // A page that came a moment later may have covered it.
            if (me) me->_tellLater.Restart(me->IETellLater(ZO_GamePlay::curStageId(), loss));
            DoDefeatStage();
        });
        _losesSince = 0;
        co_return;
    }
    if (!isChallenge) _tellLater.Restart(IETellLater(ZO_GamePlay::curStageId(), loss));
    co_await Seconds(2);
    // A page may stay open all night, and a stage that is too hard pays next to nothing.
    constexpr double kReading = 120;
    if (_losesSince == 0) _losesSince = Time::now;
    if (!isChallenge && Time::now > _losesSince + kReading) PopupStageDefeat::GoOnUnseen();
    DoDefeatStage();
}

// Who was beaten behind an open page hears of it when that has closed, unless the stage is won by then.
Routine LevelHunterManager::IETellLater(int stage, Loss loss) {
    _lostStage = stage;
    if (ZO_DialogManager::Instance()->IsEmpty()) co_return;
    while (!ZO_DialogManager::Instance()->IsEmpty()) co_await RealSeconds(0.3f);
    _losesSince = 0;
    std::string message = PopupStageDefeat::Outcome(stage, loss == Loss::OutOfTime);
    if (ZO_GamePlay::repeatPlay)
        message += " – " + Localisation::Translate("Notice/str_RepeatsMeanwhile",
                                                   ZO_GamePlay::StageName(ZO_PlayerData::gamePlayData.curStageId));
    PopupInstanceToast::Show({.msg = message, .waitTime = 3});
}

void LevelHunterManager::OnClearStage(int stage) {
    // Behind a page, a win now and then would keep the team where it loses most of the night.
    if (ZO_DialogManager::Instance()->IsEmpty()) _losesSince = 0;
    if (stage == _lostStage) _tellLater.Stop();
}

void LevelHunterManager::DoDefeatStage() { GamePlayHub::RaiseGameplayEvent(GameplayEventType::DefeatStage); }

// Far from the origin, places lose their precision: the next cleared stage is a good moment to begin there again.
// Whoever gets lost, or too far, does so at once, but never under an open page: there, the team alone goes back.
Routine LevelHunterManager::IECheckMapOut() {
    constexpr float kTooFar = 8000;
    while (true) {
        co_await RealSeconds(5);
        const float x = _cameraController->GetObject().Position().x;
        if (x > kFar && onNeedSceneChange) onNeedSceneChange();
        const bool isLost = x > kTooFar || x - startPosX > MAX_STAGE_DISTANCE;
        if (isLost && ZO_DialogManager::Instance()->IsEmpty()) break;
    }
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scGame, 0.1f);
}

// ---- what the player grows reaches the field

void LevelHunterManager::OnEnable() {
    GamePlayHub::OnGameplayEvent.Add(this, &LevelHunterManager::OnGameplayEventReceived);
}

void LevelHunterManager::OnDisable() { GamePlayHub::OnGameplayEvent.Remove(this); }

void LevelHunterManager::OnGameplayEventReceived(GameplayEventType type, int arg1, int /*arg2*/) {
    switch (type) {
        using enum GameplayEventType;
        case ChangeHunterLevel:
        case EnchantHunterSkill: return UpdateSpecs(Who::Hunter);
        case ChangeMonsterLevel:
        case ChangeSkillBuff:
        case ChangeWeaponBuff: return UpdateSpecs(Who::All);
        case ChangeSoulBuff: return OnChangeSoulBuff();
        case ChangeWeapon:
            if (Bot* hunter = FindHunter()) hunter->OnHandleChangeWeapon();
            return;
        case ChangeCostume: return OnChangeCostume();
        case SetPetPosition:
            if (_petDragonManager) _petDragonManager->ResetPetPosition(arg1);
            return;
        default: return;
    }
}

void LevelHunterManager::UpdateSpecs(Who who) {
    EachMember([=](Bot& bot) {
        if (who == Who::All || bot.GetBotType() == BotType::Hunter) bot.OnUpdateBattleSpec();
    });
    if (_petDragonManager) _petDragonManager->OnUpdateBattleSpec(false);
}

void LevelHunterManager::ShowMainBuff() {
    const bool isOn = !ZO_PlayerData::hunterData.buffData.buffList.empty();
    EachMember([=](Bot& bot) { bot.OnHandleChangeMainBuff(isOn); });
}

void LevelHunterManager::OnChangeSoulBuff() {
    EachMember([](Bot& bot) { bot.OnUpdateBattleSpec(); });
    ShowMainBuff();
    if (_petDragonManager) _petDragonManager->OnUpdateBattleSpec(!ZO_PlayerData::hunterData.buffData.buffList.empty());
}

void LevelHunterManager::OnChangeCostume() {
    if (Bot* hunter = FindHunter()) hunter->OnHandleChangeCostume();
    for (BotStatus* card : listStatusSpawned)
        if (auto* hunterCard = dynamic_cast<BotHunterProfile*>(card)) return hunterCard->ChangeBotHunterProfile();
}

void LevelHunterManager::OnStartWave() {
    EachMember([](Bot& bot) {
        if (bot.isPlaying()) bot.StartWave();
    });
    if (_petDragonManager) _petDragonManager->OnStartWave();
}

void LevelHunterManager::OnReceiveDamageNotify(int index, int damagedSort, double damage) {
    for (Bot* bot : listHunterSpawned)
        if (bot && bot->botSequenceId() == index) return bot->OnReceiveDamageNotify(damagedSort, damage);
}

void LevelHunterManager::UpdateSystemOption() {
    EachMember([](Bot& bot) { bot.UpdateSystemOption(); });
}
