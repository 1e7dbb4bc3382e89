/*
 * Opens a screen of the game for as long as an object lives. The constructor tries until the
 * screen is found, Dialog checks before each use that it is still there, and the destructor goes
 * back to the fight. What goes wrong is thrown.
 */
#include "tools/player/OpenScreen.h"

#include "backend/ZO_PlayerData.h"
#include "records/tables/Interface.h"
#include "tools/player/Player.h"
#include "ui/CanvasController.h"

AnyOpenScreen::AnyOpenScreen(Player& player, const std::function<void()>& open, const std::function<ZO_Dialog*()>& find)
    : _player(player) {
    // The stage may end in a new scene just now, which opens nothing and closes everything.
    for (int tries = 0; tries < 3 && !_dialog; ++tries) {
        player.ReturnToTheFight();
        open();
        if (!player.Await([&] { return find() != nullptr; }, 3)) continue;
        player.Wait(0.3);  // until it is filled
        // Looks again, as the screen may have gone during the wait; the loop then makes another
        // try.
        _dialog = find();
    }
    if (!_dialog) throw std::runtime_error("a screen doesn't open");
}

AnyOpenScreen::~AnyOpenScreen() noexcept(false) {
    // An exception is already on its way, and a second one thrown from here would end the process.
    if (std::uncaught_exceptions() > 0) return;
    _player.ReturnToTheFight();
    _player.Wait(0.5);
}

std::function<void()> AnyOpenScreen::Raising(GameplayEventType opener, int argument) {
    return [=] { CanvasController::RaiseGameplayEvent(opener, argument); };
}

ZO_Dialog& AnyOpenScreen::Dialog() const {
    if (!_dialog) throw std::runtime_error("a screen has closed by itself");
    return *_dialog;
}

void AnyOpenScreen::Call(const char* handler, const EventValue& value) {
    const Handler found = Dialog().FindHandler(handler);
    if (!found) throw std::runtime_error(std::string("there is no handler ") + handler);
    found(value);
}

bool AnyOpenScreen::IsUnlocked(GameplayEventType opener) {
    const auto* entry = data_BottomHudItemInfo::FindByPlayEventType(opener);
    // An opener that has no entry in the menu counts as unlocked.
    return !entry || ZO_PlayerData::gamePlayData.clearStageId >= entry->condition;
}
