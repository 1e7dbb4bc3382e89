#pragma once
#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/scene/Object.h"

// Everything that is alive: the objects of the open scene, those that stay when scenes change, and the order
// in which a frame calls them. There is one world; a test empties it with Reset.
class World {
public:
    // A new, active object without components. Parentless objects belong to the open scene.
    static Object& Create(std::string_view name, Object* parent = nullptr);

    // Active objects only; the first in hierarchy order, kept ones after the scene's.
    static Object* Find(std::string_view name);
    static Object* FindTagged(std::string_view tag);
    template <class T>
    static T* FindComponent() {
        for (const Object* root : {&SceneRoot(), &KeptRoot()})
            if (T* found = FindActive<T>(*root)) return found;
        return nullptr;
    }

    // One frame: starts, updates, routines, delayed calls, tweens, contacts, after-updates, scene changes, removals.
    static void Frame(float realSeconds);

    static void Pause(bool paused);
    static void Quit();   // tells every component, then empties the world
    static void Reset();  // as after a fresh start of the program

    // The hidden parents of everything.
    static Object& SceneRoot();
    static Object& KeptRoot();

    // At the end of each frame, before scene changes and removals.
    static Event<> frameEnded;
    static Event<> wasReset;

private:
    friend class Component;
    friend class Object;
    friend class Scenes;

    static Object& MakeRoot();
    static void DestroyChildren(const Object& root);
    static void Enlist(Component& component);
    static void Dismiss(Component& component);
    static void RunStarts();
    static void RunList(int which, void (Component::*hook)());
    static void RemoveDestroyed();
    template <class T>
    static T* FindActive(const Object& object) {
        if (!object.IsActive()) return nullptr;
        for (const auto& c : object.Components())
            if (T* found = dynamic_cast<T*>(c.get()); found && found->IsEnabled()) return found;
        for (const auto& child : object.Children())
            if (T* found = FindActive<T>(*child)) return found;
        return nullptr;
    }
};
