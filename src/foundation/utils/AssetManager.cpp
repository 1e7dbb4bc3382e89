/*
 * Answers requests for templates and pictures. The asynchronous loads share one path: Start gives
 * the work to a routine on the ZO_Coroutine instance, which does the lookup and the callback one
 * frame later. A caller therefore gets its result only after its own call has returned, and
 * whatever it captured must last until then or be checked.
 */
#include "foundation/utils/AssetManager.h"

#include "engine/platform/Platform.h"
#include "engine/scene/Rect.h"
#include "foundation/utils/ZO_Coroutine.h"

namespace {

// Pictures are asked for by path ("SpriteAtlas/AtlasStageTransition"), and known by the last part of it.
std::string NameIn(const std::string& path) { return path.substr(path.rfind('/') + 1); }

// The action is taken by value because it must outlive Start, which returns before the frame has
// passed.
Routine Later(Component& /*host*/, std::function<void()> action) {
    co_await Frames(1);
    action();
}

void Start(std::function<void()> action) {
    // Without a host the action is dropped, and its callback never comes.
    if (ZO_Coroutine* host = ZO_Coroutine::Instance()) Later(*host, std::move(action));
}

}  // namespace

std::string AssetManager::LocalSavePath() { return Platform::Get().folders.device + "/LocalSave"; }
std::string AssetManager::LocalDataPath() { return Platform::Get().folders.device + "/LocalData"; }
std::string AssetManager::LocalDevSavePath() { return Platform::Get().folders.device + "/LocalDevSave"; }

void AssetManager::LoadAsyncTemplate(const std::string& path, std::function<void(Object&)> callback, Object* parent,
                                     Vec3 at) {
    // The parent may be destroyed during the wait. An empty Ref alone could also mean that none
    // was given, so wanted keeps the two cases apart.
    Start([path, callback = std::move(callback), wanted = parent != nullptr, under = Ref<Object>(parent), at] {
        const Template* from = Template::Find(path);
        if (!from || (wanted && !under)) return;  // nobody waits where the parent was
        Object& made = from->Make(under);
        made.SetActive(true);
        // Objects with a Rect are placed by their anchor, others by local position.
        if (Rect* rect = made.FindRect())
            rect->SetAnchoredPosition(at.Flat());
        else
            made.SetLocalPosition(at);
        made.SetRotation(0);
        made.SetScale(1);
        if (callback) callback(made);
    });
}

void AssetManager::LoadAsyncObject(const std::string& path, std::function<void(const Template&)> callback) {
    Start([path, callback = std::move(callback)] {
        const Template* found = Template::Find(path);
        if (found && callback) callback(*found);
    });
}

void AssetManager::LoadSpriteFromAtlas(const std::string& imageName, const std::string& atlasPath,
                                       std::function<void(const Sprite*)> callback) {
    Start([=] {
        // A path without a slash is its own name: rfind gives npos, and npos + 1 is 0.
        const std::string atlas = NameIn(atlasPath);
        if (Sprites::All().HasAtlas(atlas)) callback(Sprites::All().Find(atlas, imageName));
    });
}

void AssetManager::LoadRawImageAsync(const std::string& path, std::function<void(const Sprite*)> callback) {
    // The callback is called without a test, so it must not be empty.
    Start([=] { callback(Sprites::All().Find(NameIn(path))); });
}
