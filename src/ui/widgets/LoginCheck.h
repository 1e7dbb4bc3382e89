#pragma once
#include <functional>

class Component;

// For what two devices must not both do. Reads the login again under the busy overlay, and goes on only if it is still
// the active one; otherwise the player has been told why not.
void AfterLoginCheck(std::function<void()> goOn);
// The same, unless the owner is gone by then: `goOn` may hold its `this`.
void AfterLoginCheck(Component& owner, std::function<void()> goOn);
