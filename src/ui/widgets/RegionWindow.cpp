#include "ui/widgets/RegionWindow.h"

#include "engine/widgets/Image.h"

void RegionWindow::Show(Object& window, const std::string& pictures) {
    for (const char* layer : {"sky", "hills", "haze", "near"})
        window.Child(layer)->Get<Image>().sprite = pictures + "_" + layer;
}

// The key of a region's name ends in that of its pictures.
std::string RegionWindow::PicturesOf(const std::string& tileAlias) {
    constexpr std::string_view kBefore = "_Region_";
    return tileAlias.substr(tileAlias.find(kBefore) + kBefore.size());
}

void RegionWindow::Show(Object& window, const data_LandInfo& region) { Show(window, PicturesOf(region.tileAlias)); }
