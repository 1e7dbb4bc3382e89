#include "records/saved/ZO_DeckContainer.h"
#include "ui/CanvasController.h"
#include "ui/hud/TopHudController.h"
#include "ui/hud/VCController.h"
#include "ui/menu/BottomHudController.h"
#include "ui/menu/ToolbarIcons.h"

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
        case UpdateSpecialTopContents: vcController->UpdateContensType(VCController::SpecialContentsType(arg1)); break;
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
        case UpdateCoinSilverPiece:
        case UpdateCoinRunePiece: vcController->UpdateMoney(Money::SilverPiece); break;
        default: break;
    }
}

void CanvasController::RouteToToolbar(GameplayEventType type, int arg1) {
    switch (type) {
        using enum GameplayEventType;
        case NoticeForce: toolbarIcons->SetNoticeForce(ToolbarIcons::Type(arg1)); break;
        case CheckNoticeGachaShop: toolbarIcons->CheckNoticeGachaShop(); break;
        case CheckNoticeInventory: toolbarIcons->CheckNoticeInventory(); break;
        case CheckNoticeEvent: toolbarIcons->CheckNoticeEvent(); break;
        case CheckNoticeMail: toolbarIcons->CheckNoticeMail(); break;
        case CheckNoticeMission: toolbarIcons->CheckNoticeMission(); break;
        case CheckNoticeCollection: toolbarIcons->CheckNoticeCollection(); break;
        case DoUnFold: toolbarIcons->DoUnFoldMore(); break;
        case ChangeLanguage:
            toolbarIcons->OnChangeLanguage();
            topHudController->UpdateExp(0);
            RaiseGameplayEvent(VisibleThreeMeal);
            break;
        default: break;
    }
}

// The button that asks for a screen has clicked already, so no opener does.
void CanvasController::RouteToOpener(GameplayEventType type, int arg1, int arg2) {
    switch (type) {
        using enum GameplayEventType;
        case OpenHunterManager: bottomHudController->OnClickHunter(arg1, arg2); break;
        case OpenWeaponList: bottomHudController->OnClickWeapon(arg1); break;
        case OpenCostume: bottomHudController->OnClickCostume(); break;
        case OpenRune: bottomHudController->DoOpenRune(); break;
        case OpenMonsterList: bottomHudController->OnClickMonster(arg1, arg2); break;
        case OpenDeckSetting: bottomHudController->OnClickParty(arg1); break;
        case OpenMonsterRelation: bottomHudController->OnClickParty(int(ZO_Deck::Type::MainStory1)); break;
        case OpenPetDragon: bottomHudController->OpenPetDragon(); break;
        case OpenLaboratory: bottomHudController->DoOpenLaboratory(arg1, arg2); break;
        case OpenMonsterAdvent: bottomHudController->DoOpenMonsterAdvent(arg1); break;
        case OpenDungeon: bottomHudController->DoOpenDungeonList(arg1); break;
        case OpenTribeTower: bottomHudController->OpenTribeTower(); break;
        case OpenAdventure: bottomHudController->DoOpenAdventrue(); break;
        case OpenWorldBoss: bottomHudController->DoOpenWorldBossInfo(); break;
        case OpenPvp: bottomHudController->OnClickPvp(); break;
        case OpenPopupEventShop: bottomHudController->DoOpenEventShop(); break;

        case OpenPopupEvent: toolbarIcons->OnClickEvent(arg1); break;
        case OpenPopupGachaShop: toolbarIcons->OnClickGacha(arg1); break;
        case OpenPopupShop: toolbarIcons->OnClickShop(arg1); break;
        case OpenPopupMedal: toolbarIcons->OnClickMedal(); break;
        case OpenPopupMission: toolbarIcons->OnClickMission(); break;
        case OpenDeckCollection: toolbarIcons->OnClickCollection(arg1); break;
        case OpenArtifact: toolbarIcons->OpenArtifact(); break;

        case OpenInventory: HandleOpenInventory(arg1); break;
        case OpenBuffList: HandleOpenBuffList(); break;
        default: break;
    }
}
