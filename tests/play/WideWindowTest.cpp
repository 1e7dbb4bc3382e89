/*
 * Opens page after page and checks that whatever a finger can reach on a canvas 1280 wide is still
 * in reach at 1600. NamesInReach turns the targets into a set of addresses, so that the order of
 * the buttons does not matter. Each round reads the set at both widths, then restores the width
 * and leaves the page for the next way.
 */
#include <set>

#include "PlaySteps.h"
#include "program/Game.h"
#include "program/InReach.h"

namespace {

std::set<std::string> NamesInReach() {
    std::set<std::string> names;
    for (const FingerTarget& target : TargetsInReach()) names.insert(AddressOf(target));
    return names;
}

}  // namespace

// On a screen of 21:9, the buttons that choose a team lay under the monsters beside them.
TEST(WideWindow, HasAllInReachThatAUsualOneHas) {
    constexpr float kUsual = 1280, kWidest = 1600;
    constexpr const char* kWays[] = {
        "press MenuHunter; press Menu_Hunter",
        "press MenuHunter; press Menu_Weapon",
        "press MenuHunter; press Menu_Costume",
        "press MenuHunter; press Menu_Rune",
        "press MenuMonster; press Menu_Monster",
        "press MenuMonster; press Menu_Deck",
        "press MenuMonster; press Menu_Pet",
        "press MenuMonster; press Menu_Lab",
        "press MenuMonster; press Menu_Advent",
        "press MenuBattle; press Menu_Dungeon; press Fire",
        "press MenuBattle; press Menu_TribeTower",
        "press MenuBattle; press Menu_TribeTower; press ButtonChallenge",
        "press MenuBattle; press Menu_WorldBoss",
        "press MenuBattle; press Menu_Adventure; press ButtonSearch; press ButtonSend",
        "press MenuBattle; press Menu_Pvp",
        "press Mission",
        "press Shop",
    };
    Game game;
    PlaySteps(game, "include tools/late-game.txt", std::source_location::current());
    game.restsFight = true;
    for (const char* way : kWays) {
        SCOPED_TRACE(way);
        PlaySteps(game, std::string(way) + "; wait 1", std::source_location::current());
        const std::set<std::string> usual = NamesInReach();
        game.GetPlatform().SetCanvasWidth(kWidest);
        // Gives the layout time to follow the new width before it is read.
        game.Advance(0.5);
        const std::set<std::string> wide = NamesInReach();
        // Checked one way only: a wider canvas may bring more into reach.
        for (const std::string& name : usual) EXPECT_TRUE(wide.contains(name)) << name;
        game.GetPlatform().SetCanvasWidth(kUsual);
        // Three backs leave the deepest page; one too many may raise a question, which is denied.
        PlaySteps(game, "repeat 3 back; maybe press denyButton; wait 1", std::source_location::current());
    }
}
