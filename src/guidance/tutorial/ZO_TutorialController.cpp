/*
 * Checks the events of its hub against the tutorial's present step and reports progress or
 * completion. Init restores which step was fulfilled and then subscribes. From there
 * OnGameplayEventReceived asks Measure how far the step has come and, once the condition is met,
 * notes the step and lets RepeatCompletion raise the event. The step number in gamePlayData is
 * only read here; steps that count share one counter in localData, which HandleCompleteTutorial
 * clears between them.
 */
#include "guidance/tutorial/ZO_TutorialController.h"

#include "backend/ZO_CloudScript.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "community/mail/PopupMailList.h"
#include "engine/data/Preferences.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "guidance/goals/Measures.h"
#include "monster/blessings/ZO_BuffPurchaseController.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"

namespace {

// These are done inside of a screen that stays open, far from the banner.
bool ClaimsItself(TutorialType step) {
    using enum TutorialType;
    // For these steps RepeatCompletion raises CompleteTutorialImmediate in place of
    // CompleteTutorial.
    return step == MonsterEgg_1 || step == WeaponEgg_1 || step == SearchArtifact_1 || step == ChangeAbility_1;
}

bool ShowsProgress(const data_TutorialInfo& step) {
    using enum GameplayEventType;
    const GameplayEventType event = step.gameEvent;
    return step.condition > 0 && event != EnchantHunterStatAtk && event != EnchantHunterStatDef &&
           event != EnchantHunterStatHp;
}

bool IsDeckChanged(ZO_Deck::Type deck) {
    // The lists are compared with their order, so 3011 before 3001 already counts as changed. The
    // indicator relies on this when it has a member leave and come back.
    return ZO_PlayerData::hunterData.deckContainer.GetDecK(deck).botList != std::vector{3001, 3011};
}

// Also one that has run out: the first is free, and the finger would point at the price of the next.
bool HasHadBlessingOfStrength() {
    return ZO_GamePlay::buffPurchaseController.CheckPurchaseDia(PassiveType::Soul_Mirrowel_AttackPower) ||
           ZO_BuffPurchaseController::HasEndless();
}

bool HasCostumeAbility() {
    // One ability in any slot is enough; a player without slots has none.
    return std::ranges::any_of(ZO_PlayerData::hunterData.costumeAbility.slots,
                               [](const ZO_CostumeSlot& slot) { return !slot.abilities.empty(); });
}

}  // namespace

bool ZO_TutorialController::TutorialDone() {
    return ZO_PlayerData::gamePlayData.tutorial >= ZO_Constants::TUTORIAL_DONE;
}

const data_TutorialInfo* ZO_TutorialController::FindCurrent() {
    // This is null when the number has no row, and callers take that as no step to work on.
    return data_TutorialInfo::Find(TutorialType(ZO_PlayerData::gamePlayData.tutorial));
}

void ZO_TutorialController::Init() {
    // In an earlier start, and not claimed yet.
    const ZO_MainStoryPlayData& progress = ZO_PlayerData::gamePlayData;
    const bool isDone = progress.CheckPlayRecord(ZO_PlayRecord::DoneTutorialStep);
    // The number from localData may belong to an earlier step. That does no harm, since
    // RepeatCompletion compares it with the present one: a 12 kept while step 13 is on raises
    // nothing.
    _fulfilled = TutorialType(isDone ? progress.tutorial : ZO_PlayerData::localData.tutorial);
    // The handler holds a bare this, so Close has to remove it before the controller goes; the
    // destructor sees to that.
    OnGameplayEvent.AddStatic(
        this, [this](GameplayEventType type, int value, const std::string&) { OnGameplayEventReceived(type, value); });
}

void ZO_TutorialController::Close() { OnGameplayEvent.RemoveStatic(this); }

void ZO_TutorialController::OnGameplayEventReceived(GameplayEventType type, int value) {
    // This comes before the lookup of the step, because the counter must be cleared even if no row
    // follows the finished step.
    if (type == GameplayEventType::CompleteTutorial) return HandleCompleteTutorial();
    // The click is remembered during any step, so a boss challenged early still counts when
    // ChallengeBoss_1 comes.
    if (type == GameplayEventType::ClickBossChallengeBoss) isChallengeBoss = true;
    const data_TutorialInfo* step = FindCurrent();
    if (!step) return;
    if (type == GameplayEventType::CheckExtantGameItem && _fulfilled != step->type) return CheckExtantGameItem();

    const std::optional<int> reached = Measure(*step, type, value);
    if (!reached) return;
    // At least 1 is asked for even if the row's condition is 0. Otherwise a check that came out
    // false, and so measures 0, would fulfil the step.
    if (*reached >= std::max(step->condition, 1)) {
        // This must be set before RepeatCompletion, which reads it. While the step stands, later
        // events that still reach the condition come through here and report it again.
        _fulfilled = step->type;
        ZO_PlayerData::localData.tutorial = int(step->type);
        Measures::KeepAsDone(ZO_PlayRecord::DoneTutorialStep);
        RepeatCompletion();
    } else if (ShowsProgress(*step)) {
        GamePlayHub::RaiseGameplayEvent(GameplayEventType::UpdateTutorialStatus, *reached);
    }
}

void ZO_TutorialController::RepeatCompletion() const {
    using enum GameplayEventType;
    if (int(_fulfilled) != ZO_PlayerData::gamePlayData.tutorial) return;
    GamePlayHub::RaiseGameplayEvent(ClaimsItself(_fulfilled) ? CompleteTutorialImmediate : CompleteTutorial,
                                    int(_fulfilled));
}

std::optional<int> ZO_TutorialController::Measure(const data_TutorialInfo& step, GameplayEventType type, int value) {
    using Event = GameplayEventType;
    using Player = ZO_PlayerData;
    // The argument reached is worked out before the event is compared, whatever the event is, so
    // it must not change anything. Only counting has a side effect, and it checks the type itself.
    const auto after = [type](Event awaited, int reached = 1) {
        return type == awaited ? std::optional(reached) : std::nullopt;
    };
    const auto counting = [&](Event awaited) {
        int& count = Player::localData.tutorialItemCount;
        // The event's value is added before the count is returned: at 8 of 10, a value of 3 gives
        // 11 and fulfils the step.
        if (type == awaited) count += value;
        return after(awaited, count);
    };
    const auto percent = [&](Event awaited, float bonus) { return after(awaited, Measures::Percent(bonus)); };
    const ZO_Buff_Monster& monsters = ZO_BuffManager::buffMonster;
    const ZO_Buff_Weapon& weapons = ZO_BuffManager::buffWeapon;

    switch (step.type) {
        using enum TutorialType;
        case MonsterKill_1: return counting(Event::KillMonster);
        case MonsterEnchant_1: return counting(Event::EnchantMonster);
        case MonsterSkillEnchant_1: return counting(Event::EnchantMonsterSkill);
        case WeaponEnchant_1:
        case WeaponEnchant_2: return counting(Event::EnchantWeapon);
        case GetInDungeon_1: return counting(Event::GetInDungeon);

        // Levels are measured as they stand, including those gained before the step began. Level
        // 25 at a condition of 20 is enough, but it is noticed only at the next event of this
        // stat.
        case HunterStatEnchantAtk_1:
        case HunterStatEnchantAtk_2:
            return after(Event::EnchantHunterStatAtk, Measures::StatLevel(&ZO_HunterData::lvAttack));
        case HunterStatEnchantDef_1:
        case HunterStatEnchantDef_2:
            return after(Event::EnchantHunterStatDef, Measures::StatLevel(&ZO_HunterData::lvDefense));
        case HunterStatEnchantHp_1:
        case HunterStatEnchantHp_2: return after(Event::EnchantHunterStatHp, Measures::StatLevel(&ZO_HunterData::lvHp));
        case HunterSkillUp_1:
            return after(Event::EnchantHunterSkill, Player::hunterData.GetSkillLevel(step.gameEventSubId));
        case WeaponGachaPlay_1:
        case WeaponGachaPlay_2:
        case WeaponGachaPlay_3: return after(Event::GachaWeapon, Player::GetGachaCount(GachaCategory::Weapon));
        case MonsterGachaPlay_1:
        case MonsterGachaPlay_2:
        case MonsterGachaPlay_3: return after(Event::GachaMonster, Player::GetGachaCount(GachaCategory::Monster));

        // These steps wait for the same events as the enchanting steps, but read the bonus that
        // results and don't count the enchantments.
        case MonsterBuffDefense_1: return percent(Event::EnchantMonster, monsters.monsterDefense);
        case MonsterBuffLife_1:
        case MonsterBuffLife_2: return percent(Event::EnchantMonster, monsters.monsterHealth);
        case MonsterBuffAttack_1: return percent(Event::EnchantMonster, monsters.monsterAttack);
        case HunterBuffAttack_1:
        case HunterBuffAttack_2: return percent(Event::EnchantWeapon, weapons.attackBonus);
        case HunterBuffHp_1: return percent(Event::EnchantWeapon, weapons.hPBonus);

        // A yes or no becomes 1 or 0, so an event that leaves the deck as it was doesn't fulfil
        // the step.
        case DeckSetting_1: return after(Event::ChangeDeck, IsDeckChanged(ZO_Deck::Type::MainStory1));
        case RaidDeckSetting_1: return after(Event::ChangeDeck, IsDeckChanged(ZO_Deck::Type::Raid1));
        case ActiveBuff_1: return after(Event::ActiveSoulBuff, HasHadBlessingOfStrength());
        // The click alone isn't awaited here. It sets the flag, and the step is fulfilled at a
        // later ChallengeBossForTutorial, which measures 0 without it.
        case ChallengeBoss_1: return after(Event::ChallengeBossForTutorial, isChallengeBoss);
        case RegisterCollectionDeck_1:
            return after(Event::RegisterCollectionDeck,
                         Player::monsterInventory.CheckCollectionData(step.gameEventSubId));

        // The event itself is the proof and measures 1, whatever value it carries.
        case MonsterEgg_1: return after(Event::ConsumeMonsterEgg);
        case WeaponEgg_1: return after(Event::ConsumeWeaponEgg);
        case HunterChangeWeapon_1: return after(Event::ChangeWeapon);
        case OpenBattleReport: return after(Event::OpenBattleReport);
        case MonsterRelation_1: return after(Event::OpenMonsterRelation);
        case SearchArtifact_1: return after(Event::SearchArtifact, !Player::artifactInventory.artifacts.empty());
        case OpenChatBox_1: return after(Event::SendChat);
        case ChangeAbility_1: return after(Event::ChangeCostume, HasCostumeAbility());
        default: return {};
    }
}

void ZO_TutorialController::HandleCompleteTutorial() {
    // Without this, the next step that counts would start from the kills or enchantments of the
    // last one.
    ZO_PlayerData::localData.tutorialItemCount = 0;
    Preferences::Set("TutorialCount", 0);
    // Only the exact number sends the mails, unlike TutorialDone, which also accepts higher ones.
    // The step must therefore have moved on before this event arrives.
    if (ZO_PlayerData::gamePlayData.tutorial != ZO_Constants::TUTORIAL_DONE) return;
    using Mail = data_MailInfo::Type;
    ZO_CloudScript::SendM({int(Mail::TutorialClear), int(Mail::TutorialClearDia)}, [](bool success) {
        if (success) PopupMailList::ShowPopupPresentBox();
    });
}

// The egg that a step asks to open must be there.
void ZO_TutorialController::CheckExtantGameItem() {
    const auto layEgg = [] {
        // The step is read when the delay is over and not when the check was asked for, so a step
        // passed in the meantime brings no egg.
        const auto step = TutorialType(ZO_PlayerData::gamePlayData.tutorial);
        if (step != TutorialType::MonsterEgg_1 && step != TutorialType::WeaponEgg_1) return;
        const char* egg = step == TutorialType::MonsterEgg_1 ? "MER" : "WER";
        // An egg is added only to an empty purse, so repeated checks don't pile them up: 0 becomes
        // 1, and 3 stays 3.
        if (ZO_PlayerData::GetWalletMoney(egg) < 1) ZO_PlayerData::AddWalletMoney(egg, 1);
    };
    ZO_Coroutine::WaitTime(layEgg, 2);
}
