/*
 * Passes events on to the top bar, the currency bar and the toolbar, or opens the screen they ask
 * for. OnGameplayEventReceived calls the three routers one after another with the same event, and
 * each ignores types it has no case for. The two int arguments get their meaning from the event
 * type and are cast to enums without a range check, so a sender must know the order that its case
 * expects. HandleUpdateTopContents is also run by ZO_DialogManager whenever its dialogs change.
 */
#include "arena/advent/PopupMonsterAdvent.h"
#include "arena/duel/PopupPvpLobby.h"
#include "arena/worldboss/lobby/PopupWorldBossInfo.h"
#include "events/hub/PopupEvent.h"
#include "events/trade/PopupEventShop.h"
#include "guidance/missions/PopupMissionList.h"
#include "hunter/artifacts/PopupArtifactManager.h"
#include "hunter/costumes/PopupCostumeList.h"
#include "hunter/inventory/PopupInventory.h"
#include "hunter/runes/PopupRune.h"
#include "hunter/training/PopupHunterManager.h"
#include "hunter/weapons/PopupWeaponList.h"
#include "modes/adventure/PopupAdventure.h"
#include "modes/dungeon/PopupDungeonList.h"
#include "modes/tower/PopupTribeTower.h"
#include "monster/album/PopupDeckCollection.h"
#include "monster/blessings/PopupBuffList.h"
#include "monster/collection/PopupMonsterList.h"
#include "monster/decks/PopupDeckSetting.h"
#include "monster/laboratory/PopupLaboratory.h"
#include "monster/medals/PopupMedalList.h"
#include "monster/pets/PopupPetDragonSkillList.h"
#include "shop/store/PopupShop.h"
#include "shop/summon/PopupGachaShop.h"
#include "ui/CanvasController.h"
#include "ui/hud/TopHudController.h"
#include "ui/hud/VCController.h"
#include "ui/menu/ToolbarIcons.h"

// The top bar has to update first, as the currency bar then takes both its contents type and its
// lifted state from it. This runs when a dialog is shown, when it starts to close and again when
// it is released, so it must bear being repeated.
void CanvasController::HandleUpdateTopContents() {
    topHudController->UpdateTopContents();
    vcController->UpdateContentsType(topHudController->TopContentsType());
    vcController->SetLifted(topHudController->IsPageOnTop());
}

void CanvasController::RouteToTopBar(GameplayEventType type, int arg1) {
    using Money = VCController::MoneyType;
    switch (type) {
        using enum GameplayEventType;
        case UpdateTeamExp: topHudController->UpdateExp(arg1); break;
        case SetLevel: topHudController->SetLevel(arg1); break;
        case ChangeProfileIcon: topHudController->UpdateProfileIcon(); break;
        case ChangeDisplayName: topHudController->ChangeDisplayName(); break;

        case UpdateTopContents: HandleUpdateTopContents(); break;
        // Sets the currency bar without asking the top bar. UpdateContensType is a method of its
        // own beside UpdateContentsType and takes the special kind from arg1.
        case UpdateSpecialTopContents: vcController->UpdateContensType(VCController::SpecialContentsType(arg1)); break;
        // The coin events only name the balance that has changed. arg1 isn't passed on, so an
        // amount sent with them would be lost.
        case UpdateCoinGold: vcController->UpdateMoney(Money::Gold); break;
        case UpdateCoinDia: vcController->UpdateMoney(Money::Diamond); break;
        case UpdateCoinHunterCoin: vcController->UpdateMoney(Money::HunterCoin); break;
        case UpdateCoinMonster: vcController->UpdateMoney(Money::MonsterStone); break;
        case UpdateCoinEnchant: vcController->UpdateMoney(Money::EnchantStone); break;
        case UpdateCoinWeaponEssence: vcController->UpdateMoney(Money::WeaponEssence); break;
        case UpdateCoinMonsterEssence: vcController->UpdateMoney(Money::MonsterEssence); break;
        case UpdateCoinMonsterGacha: vcController->UpdateMoney(Money::MonsterGachaTicket); break;
        case UpdateCoinWeaponGacha: vcController->UpdateMoney(Money::WeaponGachaTicket); break;
        case UpdateCoinPetDragonGacha: vcController->UpdateMoney(Money::PetDragonGachaTicket); break;
        case UpdateCoinDungeonTicket: vcController->UpdateMoney(Money::DungeonTicket); break;
        case UpdateCoinGemCoin: vcController->UpdateMoney(Money::GemCoin); break;
        case UpdateCoinGoldPiece: vcController->UpdateMoney(Money::GoldPiece); break;
        case UpdateCoinSilverPiece: vcController->UpdateMoney(Money::SilverPiece); break;
        default: break;
    }
}

void CanvasController::RouteToToolbar(GameplayEventType type, int arg1) {
    switch (type) {
        using enum GameplayEventType;
        // arg1 names the toolbar entry by the numeric value of ToolbarIcons::Type; the checks
        // below take no argument.
        case NoticeForce: toolbarIcons->SetNoticeForce(ToolbarIcons::Type(arg1)); break;
        case CheckNoticeGachaShop: toolbarIcons->CheckNoticeGachaShop(); break;
        case CheckNoticeInventory: toolbarIcons->CheckNoticeInventory(); break;
        case CheckNoticeEvent: toolbarIcons->CheckNoticeEvent(); break;
        case CheckNoticeMail: toolbarIcons->CheckNoticeMail(); break;
        case CheckNoticeMission: toolbarIcons->CheckNoticeMission(); break;
        case CheckNoticeCollection: toolbarIcons->CheckNoticeCollection(); break;
        case DoUnFold: toolbarIcons->DoUnFoldMore(); break;
        // Reaches beyond the toolbar: the top bar gets UpdateExp with 0, and the raised
        // VisibleThreeMeal comes back through OnGameplayEventReceived to have the left side update
        // its event icons.
        case ChangeLanguage:
            toolbarIcons->OnChangeLanguage();
            topHudController->UpdateExp(0);
            RaiseGameplayEvent(VisibleThreeMeal);
            break;
        default: break;
    }
}

// The button that asks for a screen has clicked already, so no screen does.
void CanvasController::RouteToScreen(GameplayEventType type, int arg1, int arg2) {
    switch (type) {
        using enum GameplayEventType;
        // Category first, then the plain number, both straight from the event.
        case OpenHunterManager: PopupHunterManager::Open({PopupHunterManager::Category(arg1), arg2}); break;
        // Here the plain number comes first and the category second, the other way round from
        // OpenMonsterList. To open with {5, Category(2)}, this event is raised with 5, 2 and
        // OpenMonsterList with 2, 5.
        case OpenWeaponList: PopupWeaponList::Open({arg1, PopupWeaponList::Category(arg2)}); break;
        case OpenCostume: PopupCostumeList::Open(); break;
        case OpenRune: PopupRune::Open(); break;
        case OpenMonsterList: PopupMonsterList::Open({arg2, PopupMonsterList::Category(arg1)}); break;
        // Shares its screen with OpenMonsterRelation, which passes default data instead of a deck
        // type.
        case OpenDeckSetting: PopupDeckSetting::Open({ZO_Deck::Type(arg1)}); break;
        case OpenMonsterRelation: PopupDeckSetting::Open({}); break;
        case OpenPetDragon: PopupPetDragonSkillList::Open(); break;
        case OpenLaboratory: PopupLaboratory::Open({PopupLaboratory::TabType(arg1), arg2}); break;
        case OpenMonsterAdvent: PopupMonsterAdvent::Open({arg1}); break;
        case OpenDungeon: PopupDungeonList::Open({arg1}); break;
        case OpenTribeTower: PopupTribeTower::Open(); break;
        case OpenAdventure: PopupAdventure::Open(); break;
        case OpenWorldBoss: PopupWorldBossInfo::Open(); break;
        case OpenPvp: PopupPvpLobby::Open(); break;
        case OpenPopupEventShop: PopupEventShop::Open(); break;
        case OpenPopupEvent: PopupEvent::Open({arg1}); break;
        case OpenPopupGachaShop: PopupGachaShop::Open({GachaCategory(arg1)}); break;
        // Both arguments are enum values here: the shop's category and then an item type.
        case OpenPopupShop: PopupShop::Open({PopupShop::Category(arg1), ItemType(arg2)}); break;
        case OpenPopupMedal: PopupMedalList::Open(); break;
        case OpenPopupMission: PopupMissionList::Open(); break;
        // Only type is set by name; the other members of the data keep their defaults.
        case OpenDeckCollection: PopupDeckCollection::Open({.type = arg1}); break;
        case OpenArtifact: PopupArtifactManager::Open(); break;
        case OpenInventory: PopupInventory::Open({ItemType(arg1)}); break;
        case OpenBuffList: PopupBuffList::Open(); break;
        // Events for the HUD and the covers end here as well, since every event is offered to this
        // router.
        default: break;
    }
}
