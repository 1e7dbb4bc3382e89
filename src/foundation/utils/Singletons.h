#pragma once
#include "engine/scene/World.h"
#include "engine/templates/Template.h"

// Components of which there is one, reachable from everywhere: class ZO_Coroutine : public MonoSingleton<ZO_Coroutine>.

// Found in the scene by its class name, made from "Prefabs/Instance/<name>", or created bare, at first use. Stays when
// scenes change unless Persistant answers no. Once a persistent one was destroyed the game is ending: Instance is none.
template <class T>
class MonoSingleton : public Component {
public:
    static T* Instance() {
        if (!_instance && !applicationIsQuitting) {
            const std::string name(T::StaticType().name);
            Object* object = World::Find(name);
            if (!object) {
                const Template* from = Template::Find("Prefabs/Instance/" + name);
                object = from ? &from->Make() : &World::Create(name);
                if (!from) object->Add<T>();
            }
            object->name = name;
            _instance = object->Find<T>();
            if (_instance && !_instance->IsInit()) _instance->Begin();
            if (_instance && _instance->Persistant()) object->KeepAcrossScenes();
        }
        return _instance;
    }
    static inline bool applicationIsQuitting = false;

    bool IsInit() const { return _isInit; }
    virtual void Init() {}
    virtual bool Persistant() const { return true; }

    void OnWake() override {
        if (!_instance) _instance = static_cast<T*>(this);
        if (!_isInit) Begin();
        if (Persistant()) GetObject().KeepAcrossScenes();
    }
    void OnDestroy() override {
        if (_instance != this) return;  // a second one, that was never registered
        _instance = nullptr;
        if (Persistant()) applicationIsQuitting = true;
    }

private:
    void Begin() {
        _isInit = true;
        Init();
    }
    static inline T* _instance = nullptr;
    inline static const bool kWatchesReset = [] {
        World::wasReset.AddStatic(&applicationIsQuitting, [] {
            applicationIsQuitting = false;
            _instance = nullptr;
        });
        return true;
    }();
    bool _isInit = false;
    const bool* _reset = &kWatchesReset;  // makes sure that the line above exists
};

// The one that the scene holds, or a hidden one that outlives all scenes. A second one destroys its own object.
template <class T>
class Singleton : public Component {
public:
    static T& Instance() {
        if (!_instance) _instance = World::FindComponent<T>();
        if (!_instance) {
            Object& object = World::Create("");
            object.KeepAcrossScenes();
            _instance = &object.Add<T>();
        }
        return *_instance;
    }
    static bool Exists() { return _instance != nullptr; }

    void OnWake() override {
        if (_instance && _instance != this) return GetObject().Destroy();
        _instance = static_cast<T*>(this);
    }
    void OnDestroy() override {
        if (_instance == this) _instance = nullptr;
    }

private:
    static inline T* _instance = nullptr;
};

// Only remembers the one of the present scene.
template <class T>
class SoftSingleton : public Component {
public:
    static inline T* instance = nullptr;

    void OnWake() override {
        if (!instance) instance = static_cast<T*>(this);
    }
    void OnDestroy() override {
        if (instance == this) instance = nullptr;
    }
};
