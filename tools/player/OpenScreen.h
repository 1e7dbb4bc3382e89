#pragma once
#include "engine/scene/Component.h"
#include "records/GameplayEventType.h"
#include "ui/ZO_DialogManager.h"

class Player;

// A screen that the player has opened by the game's own opener. It closes with this object, and so commits what was
// staged; the service has answered by then. A screen that doesn't open ends the run.
//
//     OpenScreen<PopupRune> runes(player, GameplayEventType::OpenRune);
//     ZO_GamePlay::runeUpgradeManager.DoEnchant(rune);
class AnyOpenScreen {
public:
    AnyOpenScreen(const AnyOpenScreen&) = delete;
    ~AnyOpenScreen() noexcept(false);

    explicit operator bool() const { return bool(_dialog); }  // a new scene closes most screens
    // What a widget of the screen's template would call.
    void Call(const char* handler, const EventValue& value = {});

    // Whether the main menu lets the player in.
    static bool IsUnlocked(GameplayEventType opener);

protected:
    AnyOpenScreen(Player& player, const std::function<void()>& open, const std::function<ZO_Dialog*()>& find);
    static std::function<void()> Raising(GameplayEventType opener, int argument);
    ZO_Dialog& Dialog() const;

private:
    Player& _player;
    Ref<ZO_Dialog> _dialog;
};

template <class Screen>
class OpenScreen : public AnyOpenScreen {
public:
    OpenScreen(Player& player, GameplayEventType opener, int argument = 0)
        : OpenScreen(player, Raising(opener, argument)) {}
    OpenScreen(Player& player, const std::function<void()>& open) : AnyOpenScreen(player, open, FindOpen) {}

    Screen* operator->() const { return &static_cast<Screen&>(Dialog()); }

private:
    static ZO_Dialog* FindOpen() {
        const ZO_DialogManager& dialogs = *ZO_DialogManager::Instance();
        for (const std::string& name : dialogs.OpenNames())
            if (auto* screen = dynamic_cast<Screen*>(dialogs.GetController(name))) return screen;
        return nullptr;
    }
};
