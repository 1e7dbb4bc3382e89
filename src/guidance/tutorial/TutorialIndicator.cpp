/*
 * Finds the button that a tutorial row names, frames it and waits for the tap. Init starts the
 * routine SetButton, which looks for the row's buttons one after another, shows the shade and fits
 * the frame anew in every frame. The shade's active state carries the control: OnClickIndicator
 * switches it off and the routine goes on to the next name, while OnClickEsc stops the routine
 * too.
 */
#include "guidance/tutorial/TutorialIndicator.h"

#include <sstream>

#include "engine/platform/Platform.h"
#include "engine/scene/World.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/tutorial/TutorialWay.h"
#include "guidance/tutorial/ZO_TutorialController.h"
#include "monster/decks/MonsterDeckListItem.h"
#include "shop/summon/PopupGachaShop.h"
#include "ui/ZO_DialogManager.h"

namespace {

bool PointsAtTheMainScreen(TutorialType step) {
    return step == TutorialType::OpenBattleReport || step == TutorialType::ChallengeBoss_1;
}

// None while another screen lies over it; notices don't count.
Object* FindHolder(const data_TutorialInfo& row) {
    const ZO_DialogManager& dialogs = *ZO_DialogManager::Instance();
    std::string_view top;
    // The last open name that isn't a toast counts as the top one, so a toast over a dialog
    // doesn't hide the dialog from the search.
    for (const std::string& name : dialogs.OpenNames())
        if (!name.ends_with("InstanceToast")) top = name;
    if (PointsAtTheMainScreen(row.type)) return top.empty() ? World::Find(row.objectName) : nullptr;
    return top == row.objectName ? dialogs.GetDialog(row.objectName) : nullptr;
}

// The first active one in the order of the hierarchy.
template <class Fits>
Object* FindShown(Object& object, Fits fits) {
    // An inactive object rules out its whole branch, even where a child's own flag is on.
    if (!object.IsActive()) return nullptr;
    if (fits(object)) return &object;
    for (const auto& child : object.Children())
        if (Object* found = FindShown(*child, fits)) return found;
    return nullptr;
}

bool CheckGachaCategory(const PopupGachaShop& gachaShop, const std::string& page) {
    return NameOf(gachaShop.GetGachaCategory()) == page;
}

bool CheckParentObject(Object& holder, const std::string& page) {
    // The shop is judged by its chosen category and not by object names, so the pass for an empty
    // page below doesn't apply to it.
    if (const auto* gachaShop = holder.Find<PopupGachaShop>()) return CheckGachaCategory(*gachaShop, page);
    return page.empty() || FindShown(holder, [&](const Object& object) { return object.name == page; });
}

bool IsCardInDeck(const Object& card) { return card.Get<MonsterDeckListItem>().IsInDeck(); }

// With nobody new to take in, a member leaves and comes back: the deck is another by its order.
Object* FindRecruit(Object& holder) {
    const auto isCard = [](const Object& object) { return object.Find<MonsterDeckListItem>() != nullptr; };
    Object* recruit = FindShown(holder, [&](const Object& object) { return isCard(object) && !IsCardInDeck(object); });
    // This fallback returns a card that is already in the deck, which SetButton notices and
    // answers with a second round.
    return recruit ? recruit : FindShown(holder, isCard);
}

Button* FindButtonToPointAt(const data_TutorialInfo& row, const std::string& name) {
    Object* holder = FindHolder(row);
    if (!holder || !CheckParentObject(*holder, row.requestParentObject)) return nullptr;
    const auto isMeant = [&](const Object& object) { return object.name == name && object.Find<Button>(); };
    const Object* found = name == TutorialIndicator::kRecruit ? FindRecruit(*holder) : FindShown(*holder, isMeant);
    return found ? found->Find<Button>() : nullptr;
}

}  // namespace

// A button without a face shrinks under the finger, and the shade must not: only the hand gives way.
void TutorialIndicator::OnWake() { goBackGround->Get<Button>().face = rtHand; }

void TutorialIndicator::Init() {
    if (const data_TutorialInfo* step = ZO_TutorialController::FindCurrent())
        _IESetButton.Restart(SetButton(&TutorialWay::Leading(*step)));
}

Routine TutorialIndicator::SetButton(const data_TutorialInfo* row) {
    goBackGround->SetActive(false);
    // The present step is kept for the comparison after the wait. The row can't serve for that,
    // because Leading may have put another step's row in its place.
    const data_TutorialInfo* step = ZO_TutorialController::FindCurrent();
    co_await Seconds(1.5f);
    if (step != ZO_TutorialController::FindCurrent()) co_return;  // the player was quicker
    if (row->type == TutorialType::ChallengeBoss_1 && ZO_GamePlay::IsInBossStage()) {
        // There is no button now: this tells the player to wait for the next stage, and lets it come.
        GamePlayHub::RaiseGameplayEvent(GameplayEventType::ChallengeBossForTutorial);
        co_return;
    }
    std::istringstream names(row->requestObjectName);
    for (std::string name; names >> name;) {
        // One round is enough for a named button. A recruit who is already in the deck needs two:
        // the first tap takes the member out, and the next search finds a card outside the deck to
        // put in.
        for (bool isAgain = true; isAgain;) {
            goRequestObj = FindButtonToPointAt(*row, name);
            if (!goRequestObj) co_return;
            // This must be read before the tap, which changes the answer.
            isAgain = name == kRecruit && IsCardInDeck(goRequestObj->GetObject());
            goBackGround->SetActive(true);
            // Only the shade's own flag counts as the tap; a parent that is switched off doesn't
            // end the wait.
            while (goBackGround->IsActiveSelf()) {
                if (!goRequestObj || !goRequestObj->GetObject().IsActive() || !FindHolder(*row)) {
                    OnClickEsc();
                    co_return;
                }
                PlaceFrame(row->type);
                co_await Frames(1);
            }
            co_await Seconds(0.3f);
        }
    }
}

void TutorialIndicator::PlaceFrame(TutorialType step) {
    // The main screen's icons have their names below them.
    const Vec2 padding = step == TutorialType::ChallengeBoss_1 ? Vec2{44, 56} : Vec2{20, 20};
    const float offset = step == TutorialType::ChallengeBoss_1 ? -12 : 0;
    const Object& button = goRequestObj->GetObject();
    // The button's corners are brought into the shade's own space, so the frame fits whatever
    // scale or parent the button has.
    const Matrix toOverlay = goBackGround->ToWorld().Inverse() * button.ToWorld();
    const Box own = button.FindRect()->Local();
    const Box box{toOverlay(own.min), toOverlay(own.max)};
    rtTarget->SetAnchoredPosition(box.Centre() + Vec2{0, offset});
    rtTarget->SetSizeDelta(box.Size() + padding);

    // The hand comes from below, else from above, else from the side; its wrist lies towards the screen's middle.
    constexpr float kLengthOfHand = 140, kLean = 22;
    const Box screen = goBackGround->FindRect()->Local();
    // The fingertip lies 15 inside the frame's edge: a button 100 wide with a padding of 20 gives
    // 60 - 15 = 45 from the centre.
    const Vec2 reach = (box.Size() + padding) * 0.5f - Vec2{15, 15};
    const float inwards = box.Centre().x > 0 ? -1 : 1;
    const auto point = [this](Vec2 tip, float degrees) {
        rtFinger->SetAnchoredPosition(tip);
        rtFinger->GetObject().SetRotation(degrees);
    };
    if (box.min.y - kLengthOfHand >= screen.min.y)
        point({0, -reach.y}, inwards * kLean);
    else if (box.max.y + kLengthOfHand <= screen.max.y)
        point({0, reach.y}, 180 - inwards * kLean);
    else
        point({inwards * reach.x, 0}, inwards * (90 - kLean));
}

void TutorialIndicator::OnClickIndicator() {
    // The button must be fetched first, since Target returns null as soon as the shade is off.
    Button* button = Target();
    goBackGround->SetActive(false);
    if (button) button->Click();
}

void TutorialIndicator::OnClickEsc() {
    // Without the stop, the routine would take the hidden shade for a tap and go on to the next
    // button.
    _IESetButton.Stop();
    goBackGround->SetActive(false);
}

void TutorialIndicator::OnUpdate() {
    if (Platform::Get().input.WentDown(Key::Back)) OnClickEsc();
}
