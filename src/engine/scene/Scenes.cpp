/*
 * Queues requests for scenes and opens them in the order in which they came. Frame serves the
 * front of the queue: a plain load opens at once, while a numbered one first waits some frames and
 * holds up those behind it. Numbers rise and are served in order, so lastDone alone tells a
 * Loading whether it is done.
 */
#include "engine/scene/Scenes.h"

#include "engine/scene/World.h"
#include "engine/templates/Template.h"

namespace {

struct Request {
    std::string name;
    int number;      // 0 for a load at once
    int frames = 0;  // that it has been waiting for
};
constexpr int kFramesOfReading = 2;

std::vector<std::string> order;
std::vector<Request> requests;
std::string open;
int lastNumber = 0, lastDone = 0;

}  // namespace

Event<std::string> Scenes::loaded;

void Scenes::SetOrder(std::vector<std::string> names) { order = std::move(names); }
void Scenes::Load(std::string_view name) { requests.push_back({std::string(name), 0}); }

Scenes::Loading Scenes::LoadAsync(std::string_view name) {
    requests.push_back({std::string(name), ++lastNumber});
    Loading loading;
    loading._number = lastNumber;
    return loading;
}

float Scenes::Loading::Progress() const {
    if (lastDone >= _number) return 1;
    // The waiting frames give 1/3 and 2/3; 1 comes only from lastDone, once the scene is open.
    for (const Request& r : requests)
        if (r.number == _number) return float(r.frames) / (kFramesOfReading + 1);
    return 0;
}

const std::string& Scenes::Name() { return open; }

int Scenes::Index() {
    const auto at = std::find(order.begin(), order.end(), open);
    return at == order.end() ? -1 : int(at - order.begin());
}

void Scenes::Open(const std::string& name) {
    const Template& scene = Template::Get("Scenes/" + name);
    World::DestroyChildren(World::SceneRoot());
    World::RemoveDestroyed();
    // Set before Make, so that hooks of the new objects already read the new name.
    open = name;
    scene.Make();
    loaded.Raise(name);
}

void Scenes::Frame() {
    while (!requests.empty()) {
        Request& first = requests.front();
        if (first.number && ++first.frames <= kFramesOfReading) return;
        // Taken off the queue before Open, whose hooks and listeners may ask for another scene and
        // so move the vector's storage.
        const Request request = std::move(first);
        requests.erase(requests.begin());
        Open(request.name);
        lastDone = std::max(lastDone, request.number);
        if (request.number) return;
    }
}

void Scenes::Reset() {
    requests.clear();
    open.clear();
    loaded.Clear();
}
