/*
 * Keeps the top bar in step with the open dialogs and passes changes of the player's name, level,
 * experience and icon on to HunterTeamInfo. UpdateTopContents reads the dialog stack from the top
 * down and derives two things from it: which contents the bar belongs to, and whether an uncovered
 * page relies on it for balances.
 */
#include "ui/hud/TopHudController.h"

#include <ranges>

#include "hunter/training/HunterTeamInfo.h"
#include "ui/PageTitle.h"
#include "ui/ZO_DialogManager.h"

namespace {

TopHudController::ContentsType ContentsOfDialog(ZO_Dialog::Type type) {
    using Contents = TopHudController::ContentsType;
    switch (type) {
        case ZO_Dialog::Type::Popup:
        // Neither has contents of its own, so both end at Stage below.
        case ZO_Dialog::Type::Page: break;
        case ZO_Dialog::Type::HunterManager: return Contents::Hunter;
        case ZO_Dialog::Type::MonsterManager: return Contents::Monster;
        case ZO_Dialog::Type::WeaponManager: return Contents::Weapon;
        case ZO_Dialog::Type::Shop: return Contents::Shop;
        case ZO_Dialog::Type::ShopGacha: return Contents::ShopGacha;
        case ZO_Dialog::Type::Artifact: return Contents::Artifact;
        case ZO_Dialog::Type::Pvp: return Contents::Pvp;
        case ZO_Dialog::Type::Dungeon: return Contents::Dungeon;
        case ZO_Dialog::Type::Costume: return Contents::Costume;
        case ZO_Dialog::Type::Event:
        case ZO_Dialog::Type::EventShop: return Contents::Event;
        case ZO_Dialog::Type::Adventure: return Contents::Adventure;
    }
    return Contents::Stage;
}

bool ShowsOwnBalances(const ZO_Dialog& dialog) {
    const PageTitle* title = dialog.GetObject().FindInChildren<PageTitle>();
    // A dialog without a PageTitle counts as showing none.
    return title && title->ShowsOwnBalances();
}

HunterTeamInfo& TeamInfoOf(const TopHudController& hud) { return *hud.GetObject().FindInChildren<HunterTeamInfo>(); }

}  // namespace

void TopHudController::Init() {
    contentsType = ContentsType::Stage;
    TeamInfoOf(*this).UpdateData();
}

void TopHudController::ChangeDisplayName() { TeamInfoOf(*this).ChangeDisplayName(); }
void TopHudController::UpdateExp(int exp) { TeamInfoOf(*this).UpdateExp(exp); }
void TopHudController::UpdateProfileIcon() { TeamInfoOf(*this).SetIcon(); }
void TopHudController::SetLevel(int level) { TeamInfoOf(*this).SetLevel(level); }

void TopHudController::UpdateTopContents() {
    // Both are reset first, as the loop may find no page and then leaves them as they are.
    contentsType = ContentsType::Stage;
    _isPageOnTop = false;
    const ZO_DialogManager& dialogs = *ZO_DialogManager::Instance();
    bool isCovered = false;
    for (const std::string& name : std::views::reverse(dialogs.OpenNames())) {
        const ZO_Dialog* dialog = dialogs.GetController(name);
        // A name on the stack may have no controller to ask; it is passed over.
        if (!dialog || name == "PopupInstanceToast") continue;  // a passing notice covers nothing
        if (dialog->DialogType() == ZO_Dialog::Type::Popup) {
            // A popup hides the page beneath but does not change whose contents these are: with
            // PopupToast over a Shop dialog the type is Shop, and _isPageOnTop is false.
            isCovered = true;
            continue;
        }
        contentsType = ContentsOfDialog(dialog->DialogType());
        // Also false for an uncovered page that shows its own balances, so it says more than the
        // place on the stack.
        _isPageOnTop = !isCovered && !ShowsOwnBalances(*dialog);
        // The topmost dialog that is no popup decides; those beneath it are not looked at.
        return;
    }
}
