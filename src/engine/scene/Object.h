#pragma once
#include <memory>
#include <string>
#include <typeinfo>
#include <vector>

#include "engine/Math.h"
#include "engine/scene/Component.h"

class Drawable;
class Pool;
class Rect;

enum class Keep { World, Local };  // which placement a new parent leaves as it is

// A thing in the scene: a name, a place, children and components. Made by templates, pools or World::Create;
// removed with Destroy, or with Pool::Despawn when it came from a pool. Local values count from the parent.
class Object {
public:
    ~Object();

    std::string name;
    std::string tag;
    int layer = 0;                 // see physics/Physics.h
    int id = 0;                    // free for whoever spawned it
    const char* origin = nullptr;  // "file:line" of the template's element that it was made from

    // --- Place. A turned object is mirrored about its vertical axis (art faces left).
    Vec3 LocalPosition() const;
    void SetLocalPosition(Vec3 position);
    Vec3 Position() const;
    void SetPosition(Vec3 position);
    float Rotation() const { return _rotation; }  // degrees, anticlockwise
    void SetRotation(float degrees);
    bool IsTurned() const { return _turned; }
    void SetTurned(bool turned);
    Vec2 Scale() const { return _scale; }
    void SetScale(Vec2 scale);
    void SetScale(float scale) { SetScale(Vec2{scale, scale}); }
    const Matrix& ToWorld() const;  // from local points to the scene's

    // --- Family. The first child is drawn first, behind its siblings.
    Object* Parent() const { return _parent; }
    void SetParent(Object* parent, Keep keep = Keep::World);
    const std::vector<std::unique_ptr<Object>>& Children() const { return _children; }
    Object* Child(std::string_view path) const;  // "Panel/Title"; inactive ones included
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void MoveToLast() { SetSiblingIndex(1 << 30); }
    bool IsInside(const Object& other) const;  // the other one, or below it

    // --- Activity
    bool IsActiveSelf() const { return _activeSelf; }
    bool IsActive() const { return _active; }  // with all its parents
    void SetActive(bool active);

    // --- Components
    template <class T>
    T& Add() {
        return static_cast<T&>(Add(std::make_unique<T>()));
    }
    Component& Add(std::unique_ptr<Component> component);
    template <class T>
    T* Find() const {
        for (const auto& c : _components)
            if (T* found = dynamic_cast<T*>(c.get())) return found;
        return nullptr;
    }
    template <class T>
    T& Get() const {
        if (T* found = Find<T>()) return *found;
        Missing(typeid(T).name());
    }
    template <class T>
    T* FindInChildren() const {  // this object first, then its children, inactive ones included
        if (T* found = Find<T>()) return found;
        for (const auto& child : _children)
            if (T* found = child->FindInChildren<T>()) return found;
        return nullptr;
    }
    template <class T>
    void CollectInChildren(std::vector<T*>& into) const {
        for (const auto& c : _components)
            if (T* found = dynamic_cast<T*>(c.get())) into.push_back(found);
        for (const auto& child : _children) child->CollectInChildren(into);
    }
    template <class T>
    T* FindInParents() const {
        for (const Object* o = this; o; o = o->_parent)
            if (T* found = o->Find<T>()) return found;
        return nullptr;
    }
    const std::vector<std::unique_ptr<Component>>& Components() const { return _components; }

    // The rectangle of an interface object; none in the world.
    Rect* FindRect() const { return _rect; }

    // Gone for everybody from the next line on; OnDestroy and the memory follow at the end of the frame.
    void Destroy();
    bool IsDestroyed() const { return _destroyed; }
    // Stays when scenes change, with its children. Moves the object out of its parent.
    void KeepAcrossScenes();

    const Life& GetLife() const { return *_life; }

private:
    friend class World;
    friend class Pool;
    friend class Rect;
    friend class SceneView;
    friend class TemplateMaker;

    Object();
    [[noreturn]] void Missing(const char* type) const;
    std::unique_ptr<Object> TakeFromParent();
    void MarkMoved();
    void UpdateActive();
    void SwitchOn();
    void SwitchOff();
    void Wake();
    void EnableAll();

    Vec3 _position;
    Vec2 _scale{1, 1};
    float _rotation = 0;
    bool _turned = false, _activeSelf = true, _active = false, _destroyed = false;
    mutable bool _moved = true;
    mutable Matrix _world;
    Rect* _rect = nullptr;
    Drawable* _drawable = nullptr;  // the first of them
    Object* _parent = nullptr;

    struct Home {
        Vec3 position;
        Vec2 scale{1, 1};
        float rotation = 0;
        bool turned = false;
    };
    Home _home;       // the place that a pool gives it at each spawn
    Ref<Pool> _pool;  // where it came from
    void* _kind = nullptr;
    bool _inPool = false;

    Life* _life;
    std::vector<std::unique_ptr<Object>> _children;
    std::vector<std::unique_ptr<Component>> _components;
};

template <class T>
bool Part<T>::Tie(Object& node) {
    if constexpr (std::is_same_v<T, Object>)
        Set(&node);
    else
        Set(node.Find<T>());
    return _to != nullptr;
}
