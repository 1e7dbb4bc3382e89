#pragma once
#include <functional>
#include <string>

#include "engine/drawing/Sprites.h"
#include "engine/scene/Object.h"
#include "engine/templates/Template.h"

// Loads what ships with the game, by its path without ending. What is missing gives no callback from the loads of
// templates and atlases; the caller goes on waiting, so ask for what exists.
class AssetManager {
public:
    static constexpr const char* DialogPath = "Prefabs/Dialog/";
    static std::string LocalSavePath();
    static std::string LocalDataPath();
    static std::string LocalDevSavePath();

    static const Template* Load(const std::string& path) { return Template::Find(path); }

    // An active instance with the template's name and local placement; none when it has no such component.
    template <class T>
    static T* MakeObject(const Template* from, Object* parent) {
        if (!from) return nullptr;
        Object& made = from->Make(parent);
        made.SetActive(true);
        return made.Find<T>();
    }

    // Placed at 0 (or the given point), unturned, in scale 1; the callback comes last, in a later frame.
    static void LoadAsyncTemplate(const std::string& path, std::function<void(Object&)> callback,
                                  Object* parent = nullptr, Vec3 at = {});
    // Ends what was loaded. Its template stays for the rest of the run.
    static void Unload(Object& loaded) { loaded.Destroy(); }
    // Only makes the template ready.
    static void LoadAsyncObject(const std::string& path, std::function<void(const Template&)> callback);
    // None when the atlas has no such sprite.
    static void LoadSpriteFromAtlas(const std::string& imageName, const std::string& atlasPath,
                                    std::function<void(const Sprite*)> callback);
    // A picture of its own, such as a background; none when there is no such picture.
    static void LoadRawImageAsync(const std::string& path, std::function<void(const Sprite*)> callback);
};
