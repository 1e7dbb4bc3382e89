/*
 * Works out at compile time what the engine needs to know of a component class, and registers it.
 * Describe fills the type record, while VisitMembers and FindHandler climb the chain of Base_
 * classes until Component's empty versions end it. DEFINE_COMPONENT turns these into members of
 * the class.
 */
#pragma once
#include "engine/scene/Object.h"

// Defines what COMPONENT declares. Nobody writes DEFINE_COMPONENT by hand: tools/units.py puts it behind the sources of
// each room, for every component class that it finds there.
struct ComponentPlumbing {
    template <class T>
    static ComponentType Describe(std::string_view name) {
        using Inherited = void (Component::*)();
        ComponentType type{.name = name, .needsRect = T::kNeedsRect};
        if constexpr (!std::is_abstract_v<T>)
            type.make = [] { return std::unique_ptr<Component>(new T()); };
        else
            type.make = [] { return std::unique_ptr<Component>(); };
        // Without an override the name finds Component's member, and its pointer type names
        // Component. An override in T or in a base between them changes that type and sets the
        // bit.
        if (!std::is_same_v<decltype(&T::OnUpdate), Inherited>) type.hooks |= ComponentType::kUpdate;
        if (!std::is_same_v<decltype(&T::OnAfterUpdate), Inherited>) type.hooks |= ComponentType::kAfterUpdate;
        if (!std::is_same_v<decltype(&T::OnBeforeDraw), Inherited>) type.hooks |= ComponentType::kBeforeDraw;
        return type;
    }

    template <class T>
    static void VisitMembers(T& component, FieldVisitor& visitor) {
        using Own = void (T::*)(FieldVisitor&);
        // The pointer type names the class that declares VisitFields. One that T merely inherits
        // fails the test; otherwise the base's fields would be visited twice.
        constexpr bool byMacro = requires {
            requires std::is_same_v<decltype(&T::template VisitFields<FieldVisitor>), Own>;
        };
        constexpr bool byHand = requires { requires std::is_same_v<decltype(&T::VisitFields), Own>; };
        // The qualified call bypasses virtual dispatch, which would come back here without end.
        component.T::Base_::VisitMembers(visitor);
        if constexpr (byMacro || byHand) component.VisitFields(visitor);
    }

    template <class T>
    static Handler FindHandler(T& component, std::string_view name) {
        // Own handlers come first and so hide one of the same name in a base.
        if constexpr (requires { requires std::is_same_v<typename T::HandlersOf_, T>; })
            if (Handler own = T::FindOwnHandler(&component, name)) return own;
        return component.T::Base_::FindHandler(name);
    }
};

// Initialising the constant at the end is what registers the class.
#define DEFINE_COMPONENT(T)                                                                               \
    const ComponentType& T::StaticType() {                                                                \
        static const ComponentType type = ComponentPlumbing::Describe<T>(#T);                             \
        return type;                                                                                      \
    }                                                                                                     \
    const ComponentType& T::GetType() const { return StaticType(); }                                      \
    void T::VisitMembers(FieldVisitor& visitor) { ComponentPlumbing::VisitMembers(*this, visitor); }      \
    Handler T::FindHandler(std::string_view name) { return ComponentPlumbing::FindHandler(*this, name); } \
    [[maybe_unused]] static const bool kRegistered##T = ComponentType::Add(T::StaticType());
