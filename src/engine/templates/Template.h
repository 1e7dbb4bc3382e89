#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "engine/scene/Object.h"

// An object with its children and components, written down as XML under assets/templates/ (see the README there).
// Loaded at first use and kept for the whole run.
class Template {
public:
    // By its path without ending: "Prefabs/Dialog/PopupToast". None when there is no such file.
    static const Template* Find(std::string_view path);
    // The same for one that has to be there: the game stops without it, and says its name.
    static const Template& Get(std::string_view path);
    // The same with a parameter filled in, which names what is made: Find("Prefabs/Monster/boss", "figure",
    // "sandrake").
    static const Template* Find(std::string_view path, std::string_view parameter, std::string_view value);

    const std::string& Name() const { return _name; }

    // A new instance, named after the template. Its wake and enable hooks run inside the call when its parent is
    // active.
    Object& Make(Object* parent = nullptr) const;
    // The same, but inactive until somebody activates it.
    Object& MakeHidden(Object& parent) const;

    // What was wrong in any template since the start: "file:line: what". Each is also printed once.
    static const std::vector<std::string>& Faults();
    // Forgets all templates, so that changed files are read again.
    static void Reload();

    struct Node;  // what an element became; only the engine looks inside
    Template(std::string name, std::unique_ptr<Node> root);
    ~Template();

private:
    std::string _name;
    std::unique_ptr<Node> _root;
};
