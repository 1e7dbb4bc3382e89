#include "foundation/app/GameContainer.h"

#include "engine/scene/World.h"
#include "engine/templates/Template.h"
#include "ui/CanvasController.h"

static Object* MakeOnce(const std::string& name, Object& parent) {
    if (World::Find(name)) return nullptr;
    Object& made = Template::Get("Prefabs/Instance/" + name).Make(&parent);
    made.name = name;
    return &made;
}

GameContainer& GameContainer::Get() {
    if (Object* known = World::Find("GameContainer")) return known->Get<GameContainer>();
    auto& container = World::Create("GameContainer").Add<GameContainer>();
    container.Init();
    return container;
}

void GameContainer::Init() {
    GetObject().KeepAcrossScenes();
    MakeOnce("GameController", GetObject());
}

void GameContainer::LoadCanvas() {
    if (Object* canvas = MakeOnce("CanvasController", GetObject())) canvas->Get<CanvasController>().Init();
}
