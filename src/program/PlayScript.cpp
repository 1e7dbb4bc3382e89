#include "program/PlayScript.h"

#include <cstdio>
#include <filesystem>
#include <sstream>

#include "engine/scene/Rect.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/widgets/Touches.h"
#include "foundation/app/GameContainer.h"
#include "program/Game.h"

namespace {

constexpr double kPatience = 20;  // seconds that a person would wait for a button to appear

std::string Trimmed(const std::string& text) {
    const size_t first = text.find_first_not_of(" \t\r");
    return first == std::string::npos ? "" : text.substr(first, text.find_last_not_of(" \t\r") - first + 1);
}

Vec2 CentreOf(const Object& object) {
    const Rect* rect = object.FindRect();
    return object.ToWorld()(rect ? rect->Local().Centre() : Vec2{});
}

// The one of that name that a finger on it would reach: nothing covers it.
const Object* FindInReach(const Object& root, const std::string& name) {
    if (!root.IsActive()) return nullptr;
    if (root.name == name)
        if (const Object* hit = Touches::Find(CentreOf(root)); hit && (hit->IsInside(root) || root.IsInside(*hit)))
            return &root;
    for (const auto& child : root.Children())
        if (const Object* found = FindInReach(*child, name)) return found;
    return nullptr;
}
const Object* FindInReach(const std::string& name) {
    const Object* found = FindInReach(World::SceneRoot(), name);
    return found ? found : FindInReach(World::KeptRoot(), name);
}

}  // namespace

PlayScript::PlayScript(const std::string& steps) {
    std::string step;
    std::istringstream lines(steps);
    for (std::string line; std::getline(lines, line);) {
        std::istringstream parts(line.substr(0, line.find('#')));
        while (std::getline(parts, step, ';'))
            if (!(step = Trimmed(step)).empty()) _steps.push_back(step);
    }
}

bool PlayScript::Run(Game& game) {
    game.GetPlatform().SetStep(1.0 / 60);  // as fast as possible, and the same every time
    for (const std::string& step : _steps) {
        const size_t space = std::min(step.find(' '), step.size());
        if (Step(game, step.substr(0, space), Trimmed(step.substr(space)))) continue;
        std::fprintf(stderr, "this step failed: %s\n", step.c_str());
        return false;
    }
    return true;
}

bool PlayScript::Step(Game& game, const std::string& word, const std::string& rest) {
    Platform& platform = game.GetPlatform();
    std::istringstream args(rest);
    if (word == "newcomer") {
        game.Advance(4);
        const std::string terms =
            World::Find("PopupTerms") ? "press toggleAllAgree; press startButton;" : "";  // some countries ask for it
        const std::string story = "press Skip; press Skip; press Skip; press Skip; press Skip;";
        return PlayScript(terms + "press Start;" + story + "wait 2; type " + rest +
                          "; press TakeName; press acceptButton; wait 1")
            .Run(game);
    } else if (word == "wait") {
        double seconds = 0;
        if (!(args >> seconds)) return false;
        game.Advance(seconds);
    } else if (word == "press" || word == "hold") {
        std::string name;
        double seconds = 0.05;
        if (!(args >> name)) return false;
        args >> seconds;
        for (double waited = 0; !FindInReach(name); waited += 0.1) {
            if (waited > kPatience) return false;
            game.Advance(0.1);
        }
        game.Advance(0.1);  // what has just appeared may still be moving
        const Object* object = FindInReach(name);
        if (!object) return false;
        const Vec2 at = CentreOf(*object);
        platform.Touch(Phase::Down, at);
        game.Advance(seconds);
        platform.Touch(Phase::Up, at);
        game.Advance(0.1);
    } else if (word == "drag") {
        Vec2 from, to;
        if (!(args >> from.x >> from.y >> to.x >> to.y)) return false;
        platform.Touch(Phase::Down, from);
        for (int i = 1; i <= 10; ++i) {
            platform.Touch(Phase::Moved, Lerp(from, to, float(i) / 10));
            game.Frame();
        }
        platform.Touch(Phase::Up, to);
        game.Advance(0.1);
    } else if (word == "type") {
        platform.Type(rest);
        game.Advance(0.1);
    } else if (word == "back") {
        platform.Press(Key::Back);
        game.Advance(0.1);
    } else if (word == "leave") {
        double seconds = 0;
        if (!(args >> seconds)) return false;
        game.Leave(seconds);
    } else if (word == "scene") {
        GameContainer::Get().LoadCanvas();
        Scenes::Load(rest);
        game.Advance(0.1);
    } else if (word == "picture") {
        if (const auto folder = std::filesystem::path(rest).parent_path(); !folder.empty())
            std::filesystem::create_directories(folder);
        return game.SavePicture(rest);
    } else if (word == "expect" || word == "absent") {
        return (World::Find(rest) != nullptr) == (word == "expect");
    } else {
        std::fprintf(stderr, "%s is no step that I know\n", word.c_str());
        return false;
    }
    return true;
}
