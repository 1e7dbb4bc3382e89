#pragma once
#include "engine/scene/Object.h"
#include "records/tables/Stages.h"

// Lets a <window> look into another region than the one that its template names.
namespace RegionWindow {

void Show(Object& window, const std::string& pictures);  // as a file of assets/art/regions is called
void Show(Object& window, const data_LandInfo& region);
std::string PicturesOf(const std::string& tileAlias);  // of the region whose name has this key

}  // namespace RegionWindow
