#pragma once
#include <future>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Record.h"
#include "engine/drawing/Page.h"

// Distances from the four sides of a rectangle, in units.
struct Sides {
    float left = 0, top = 0, right = 0, bottom = 0;
    FIELDS(left, top, right, bottom)
};

// A picture on an atlas page. A unit is a pixel of a 1280x720 canvas; pages hold up to two pixels a unit.
struct Sprite {
    std::string_view name;
    Region region;
    Vec2 size;
    Vec2 pivot;        // the point that stands on the object's place, from the lower left corner
    Sides border;      // what a 9-slice keeps as it is; all 0: the picture is stretched whole
    Sides outset;      // how far the picture reaches beyond its widget's rectangle
    int variants = 0;  // the next so many sprites show the same, drawn for other sizes: "cell!small"

    // Whichever was drawn for about this size.
    const Sprite& For(Vec2 room) const;
};

// All pictures by name, as the build rendered them. A page is unpacked when it is first drawn, beside the game,
// so that no frame waits for it; without a window nothing is unpacked at all.
//
//     list.Add(Sprites::All().Find("panel_night")->region, …);
class Sprites {
public:
    static Sprites& All();

    // Reads the index of a folder that tools/pictures made; takes a millisecond or two.
    bool Load(const std::string& folder);

    bool IsLoaded() const { return !_sprites.empty(); }

    // Valid as long as the program runs. None for an unknown name, which is reported once.
    const Sprite* Find(std::string_view name) const;
    // The same, only among the sprites of one atlas. Names that several atlases use are kept as "atlas/name".
    const Sprite* Find(std::string_view atlas, std::string_view name) const;
    bool HasAtlas(std::string_view atlas) const { return Members(atlas) != nullptr; }

    // Waits for the pages that are being unpacked, so that a picture of the screen misses nothing.
    void Settle();
    // Gives back the memory of pages that are out of use. Each call counts as a second.
    void ReleaseUnseen();
    // All of it, whether in use or not.
    void ReleaseAll();

private:
    struct Atlas {
        std::string_view name;
        std::vector<const Sprite*> sprites;  // by name
    };

    const Atlas* Members(std::string_view atlas) const;
    const Sprite* Report(std::string_view atlas, std::string_view name) const;

    std::string _names;
    std::vector<Sprite> _sprites;  // by name
    std::vector<Atlas> _atlases;   // by name
    std::vector<std::unique_ptr<Page>> _pages;
    std::vector<std::pair<int, Page*>> _loadedByAge;
    std::vector<std::future<void>> _unpacking;
};
