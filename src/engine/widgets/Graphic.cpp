/*
 * Walks down a tree of objects and hands one flag to the graphics on it, turning objects on or off
 * that exist for the other look only.
 */
#include "engine/widgets/Graphic.h"

#include "engine/widgets/Touchable.h"

void Graphic::Switch(const Object& object, bool other) {
    for (const auto& component : object.Components())
        if (auto* graphic = dynamic_cast<Graphic*>(component.get())) {
            graphic->other = other;
            if (graphic->otherOnly) graphic->GetObject().SetActive(other);
        }
    for (const auto& child : object.Children())
        if (!child->Find<Touchable>()) Switch(*child, other);
}
