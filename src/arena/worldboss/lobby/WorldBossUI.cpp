/*
 * Fills the world boss lobby and leads from its button into the battle. UpdateData shows the row
 * and hands callbacks to the parts; a change of difficulty comes back through
 * OnDifficultTabChange, which repaints the button. A click passes SayWhyNot and then asks in a
 * popup, and DoBattle runs the same check again before it starts anything. _onGoBattle ties the
 * steps together: without it no battle starts, and it is emptied when one does.
 */
#include "arena/worldboss/lobby/WorldBossUI.h"

#include "arena/worldboss/ZO_BattleDataManager.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "monster/decks/MonsterDeckMonsterLocator.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"

void WorldBossUI::UpdateData(const data_WorldBossInfo& row, std::function<void()> onSkillChange,
                             std::function<void()> onGoBattle) {
    _onGoBattle = std::move(onGoBattle);
    _textBattleCount->text = Format("{0} / {1}", ZO_PlayerData::battleData.worldBossData.battleCount,
                                    Tables().constData.defaultWorldBossBattleCount);
    const bool isPayment = ZO_BattleDataManager::IsPayment();
    _priceIcon->SetActive(isPayment);
    _textPrice->text =
        isPayment ? Number(Tables().constData.WORLD_BOSS_PRICE, "N0") : Localisation::Translate("WorldBoss/str_Free");
    ShowBoss(row);
    // What CheckBattle answers depends on the chosen difficulty, so a change of the tab has to
    // bring the button and the dot up to date.
    _info->UpdateData(onSkillChange, [this] { OnDifficultTabChange(); });
    _setSkill->UpdateData(onSkillChange, [this](int index) { _info->DoJumpSkillList(index); });
}

void WorldBossUI::ShowBoss(const data_WorldBossInfo& row) {
    _bossInfo->UpdateData(row);
    _info->ShowStrengths();
}

void WorldBossUI::OnDifficultTabChange() {
    using Refusal = ZO_BattleDataManager::Refusal;
    const Refusal refusal = ZO_BattleDataManager::CheckBattle(_info->GetDifficult());
    // The other refusals leave the button in colour, and the click explains them through
    // SayWhyNot.
    _buttonBattle->SetGrey(refusal == Refusal::NoBattleLeft || refusal == Refusal::OtherDifficulty);
    // The dot calls for a free battle; one that costs something doesn't light it, even when it is
    // allowed.
    _dotBattle->Show(refusal == Refusal::None && !ZO_BattleDataManager::IsPayment());
}

void WorldBossUI::OnClickDeckSetting() {
    CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenDeckSetting, int(ZO_Deck::Type::WorldBoss1));
}

// The boss is met by a team of its own: the two monsters that everybody starts with, or whom the player once chose. One
// without a monster that takes the blows has less power, and may deal twice the damage: it is no weaker one.
static std::string AdviceOnTeam() {
    using Locator = MonsterDeckMonsterLocator;
    // How many times stronger the story team is than the boss team against the tribe of today's
    // boss, by whichever measure is passed in.
    const auto leadOfStages = [](double (*strength)(const ZO_Deck&, Locator::TribeType)) {
        const auto of = [=](ZO_Deck::Type kind) {
            return strength(ZO_PlayerData::hunterData.deckContainer.GetDecK(kind),
                            ZO_BattleDataManager::TodaysBoss().bossTribe);
        };
        return of(ZO_Deck::Type::MainStory1) / of(ZO_Deck::Type::WorldBoss1);
    };
    constexpr double kWorthAChange = 1.2;
    // Both measures must speak for the story team. With power 1300 to 1000 the lead is 1.3, but
    // with attack 900 to 1000 it is 0.9, so no advice is given.
    if (leadOfStages(Locator::BattlePower) <= kWorthAChange || leadOfStages(Locator::Attack) <= 1) return "";
    return Localisation::Translate("Notice/str_WeakBossTeam", Localisation::Translate("Label/str_Team")) + "\n\n";
}

void WorldBossUI::OnClickGoBattle() {
    // The order matters: once the lobby has closed, SayWhyNot isn't reached and shows no message.
    if (!_onGoBattle || SayWhyNot()) return;
    const bool isPayment = ZO_BattleDataManager::IsPayment();
    // The popup can outlive the lobby, so it holds a reference that is tested first, not a bare
    // this.
    const auto accept = [self = Ref(this)] {
        if (self) self->DoBattle();
    };
    PopupToast::Show(
        {.titleAlias = "Notice/str_Notify",
         .contentsMsg = AdviceOnTeam() + Localisation::Translate(isPayment ? "Notice/str_DoBattleWorldBossDia"
                                                                           : "Notice/str_DoBattleWorldBoss",
                                                                 Tables().constData.WORLD_BOSS_PRICE),
         .onAcceptCallback = accept,
         .onDenyCallback = [] {}});
}

static void ShowWithStage(const char* alias, int stagesToClear) {
    // The constant counts stages, and the name wanted is that of the last one to clear: for 30 it
    // asks for 29.
    PopupInstanceToast::Show({.msg = Localisation::Translate(alias, ZO_GamePlay::StageName(stagesToClear - 1))});
}

bool WorldBossUI::SayWhyNot() const {
    using enum ZO_BattleDataManager::Refusal;
    switch (ZO_BattleDataManager::CheckBattle(_info->GetDifficult())) {
        case None: return false;
        case NewDay: PopupToast::ShowAndReload("Notice/str_StartWorldBossFail"); break;
        case RanksAreCounted: PopupInstanceToast::Show("Notice/str_NonWorldBossEnterTime"); break;
        case StageTooLow:
            ShowWithStage("Notice/str_NonEnterWorldBossStage", ZO_Constants::WORLD_BOSS_ENABLE_STAGE);
            break;
        case NoBattleLeft: PopupInstanceToast::Show("Notice/str_ExceedWorldBossCount"); break;
        case OtherDifficulty:
            ShowWithStage("Notice/str_NotAllowedAnotherDiff", ZO_Constants::WORLD_BOSS_HARD_MODE_STAGE);
            break;
    }
    return true;
}

// The question may have stood open for hours.
void WorldBossUI::DoBattle() {
    if (!_onGoBattle || SayWhyNot()) return;
    // _onGoBattle is still set after a failure here, so the player can try again.
    if (!ZO_BattleDataManager::GoBattle()) return PopupInstanceToast::Show("Popup/str_ChangeNickNameShortDia");
    // The member is emptied before the call, so a second acceptance finds nothing to start, and
    // the callback may close the lobby without harm.
    std::exchange(_onGoBattle, nullptr)();
}
