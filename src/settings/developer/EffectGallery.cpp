/*
 * Shows the effect templates of one folder page by page, without end. IEShow reads the names once
 * and has Put build a stand for each, with a creature, a label and the effect. It restarts the
 * effects until the page's time is up, then destroys the stands. _shown holds what must be
 * destroyed and _effects what must be restarted; both are emptied before the next page.
 */
#include "settings/developer/EffectGallery.h"

#include <filesystem>

#include "engine/animation/PuppetView.h"
#include "engine/platform/Platform.h"
#include "engine/scene/Rect.h"
#include "engine/scene/World.h"
#include "engine/templates/Template.h"
#include "engine/widgets/Text.h"

// Takes only files directly in the folder whose names begin with a capital or "fx", without their
// extension. The folder must exist, or the iterator throws. Sorting is needed because directories
// are listed in no fixed order.
static std::vector<std::string> NamesIn(const std::string& folder) {
    std::vector<std::string> names;
    for (const auto& entry :
         std::filesystem::directory_iterator(Platform::Get().folders.assets + "/templates/" + folder)) {
        const std::string name = entry.path().stem();
        if (entry.is_regular_file() && (std::isupper(name[0]) || name.starts_with("fx"))) names.push_back(name);
    }
    std::ranges::sort(names);
    return names;
}

void EffectGallery::Put(const std::string& name, Vec2 place) {
    const std::string path = "Prefabs/Fx" + folder + "/" + name;
    Object& stand = World::Create(name, &GetObject());
    stand.SetActive(false);
    stand.SetPosition(place);
    // Noted before the early return below, so that a stand that stays hidden is still destroyed
    // with its page.
    _shown.push_back(stand);
    auto& figure = World::Create("figure", &stand).Add<PuppetView>();
    figure.figure = "barkling";
    Object& label = World::Create("label", &stand);
    label.SetLocalPosition({0, -0.3f});
    label.SetScale(kPictureUnit);
    label.Add<Rect>().SetSizeDelta({250, 24});
    auto& text = label.Add<Text>();
    text.text = name;
    text.fontSize = 18;
    text.contour = 2.5f;
    text.order = 5000;
    Object& effect = Template::Get(path).Make(&stand);
    if (effect.FindRect()) return;  // of screens
    if (std::ranges::find(atFeet, name) == atFeet.end())
        effect.SetLocalPosition(effect.LocalPosition() + Vec3(0, 0.6f));
    _effects.push_back(effect);
    stand.SetActive(true);
}

Routine EffectGallery::IEShow() {
    const std::vector<std::string> names = NamesIn("Prefabs/Fx" + folder);
    const size_t page = size_t(columns * rows);
    // With 23 names and ten to a page, the pages start at 0, 10 and 20; 30 is past the end, so it
    // begins again at 0.
    for (size_t first = 0;; first = first + page < names.size() ? first + page : 0) {
        for (size_t i = first; i < std::min(first + page, names.size()); ++i) {
            // Columns share a width of 13.5 around the middle, rows a height of 7.2 downwards.
            // With 5 by 2, the first column lies at x -5.4, the last at 5.4, and the second row at
            // 0.7 - 3.6 = -2.9.
            const int column = int(i - first) % columns, row = int(i - first) / columns;
            Put(names[i],
                {(float(column) + 0.5f) * 13.5f / float(columns) - 6.75f, 0.7f - float(row) * 7.2f / float(rows)});
        }
        // The last wait is cut to what is left, so a page lasts its full time and no longer: 4
        // seconds at 1.5 become 1.5, 1.5 and 1. The interval must be above zero, or the page never
        // ends.
        for (float left = seconds; left > 0; left -= again) {
            for (Object* effect : _effects)
                if (effect) {
                    // Switching off and on again is what starts the effect anew.
                    effect->SetActive(false);
                    effect->SetActive(true);
                }
            co_await Seconds(std::min(left, again));
        }
        for (Object* shown : _shown)
            if (shown) shown->Destroy();
        _shown.clear();
        _effects.clear();
    }
}
