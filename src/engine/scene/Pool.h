#pragma once
#include "engine/scene/Object.h"

class Template;

// Keeps objects for their next use instead of destroying them. A scene's holder object carries pools by name;
// callers look a pool up at each use and go without when there is none:
//
//     Object* drop = Pool::SpawnFrom("GameEffect", "FxMoneyDrop", &place);
//
// A spawned object is active, in the place that its template gives it; fields, callbacks and added children are as its
// last life left them.
class Pool : public Component {
    COMPONENT(Pool, Component)

public:
    std::string poolName;
    std::vector<std::string> folders;  // where templates are looked for, as "Prefabs/Fx"
    std::vector<std::string> ready;    // made ahead, in the order given: "FxMoneyDrop" or "FxMoneyDrop*8"
    FIELDS(poolName, folders, ready)

    static Pool* Find(std::string_view name);

    // None, and a word about it, when there is no such template. Without a parent, local values are the world's.
    Object* Spawn(std::string_view templateName, Object* parent = nullptr);
    Object* Spawn(const Template& from, Object* parent = nullptr);
    // The same from the pool of that name. None without such a pool, and for an empty template name.
    static Object* SpawnFrom(std::string_view poolName, std::string_view templateName, Object* parent = nullptr);

    // Hides the object and keeps it. Harmless for one that is back already or came from elsewhere (that one is
    // destroyed).
    static void Despawn(Object& object);
    // The same after seconds of game time, unless the object's present life ends sooner.
    static void Despawn(Object& object, float seconds);

    int CountLive() const { return _live; }
    static void Frame();

    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

protected:
    // What a name stands for: asked once for each. None when there is no such template.
    virtual const Template* LookUp(std::string_view name) const;

private:
    struct Kind {
        const Template* from;
        std::vector<Ref<Object>> free;
    };
    const Template* FindTemplate(std::string_view name);
    Kind& KindOf(const Template& from);
    Object* Make(Kind& kind);

    std::map<std::string, const Template*, std::less<>> _byName;
    std::vector<std::unique_ptr<Kind>> _kinds;
    int _live = 0;
};
