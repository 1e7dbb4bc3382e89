#include "engine/view/SortingGroup.h"

// Here so that templates find the class even when no code mentions it.
Drawable::Reach SortingGroup::GetReach() const { return Reach::Figure; }
