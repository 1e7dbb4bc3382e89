/*
 * Measures how strongly the letters of a text differ in light from the single colour behind them.
 * ContrastOf finds the box of the letters and takes the contour's colour as the ground, or lets
 * GroundOf stack the images below until they are opaque. Each visible letter is then laid over
 * that ground, and the lowest ratio wins. The list of shown objects must run from back to front,
 * and the text must be an element of it.
 */
#include "program/Contrast.h"

#include <fstream>

#include "engine/drawing/Letters.h"
#include "engine/platform/Platform.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

namespace {

// What lies below such a ground adds at most 3 percent, so the search can end there.
constexpr float kOpaque = 0.97f;
constexpr float kCoversText = 0.9f, kMissesText = 0.1f;  // of the text's area
constexpr float kLargeLetters = 18.5f;

// Its colours are multiplied by its alpha.
struct Layer {
    float r = 0, g = 0, b = 0, a = 0;

    static Layer Of(Colour c) { return {c.r * c.a, c.g * c.a, c.b * c.a, c.a}; }
    Layer Over(const Layer& below) const {
        // As the colours are already multiplied, only the lower layer is scaled: white at half
        // alpha over black gives 0.5 + 0 * 0.5 = 0.5.
        const float rest = 1 - a;
        return {r + below.r * rest, g + below.g * rest, b + below.b * rest, a + below.a * rest};
    }
    // As the eye takes it.
    float Light() const {
        // Undoes the sRGB curve, since light adds up only in linear values. The parts are read as
        // they are, so a layer that is far from opaque would seem too dark.
        const auto linear = [](float part) {
            return part <= 0.04f ? part / 12.92f : std::pow((part + 0.055f) / 1.055f, 2.4f);
        };
        return 0.2126f * linear(r) + 0.7152f * linear(g) + 0.0722f * linear(b);
    }
};

float Ratio(const Layer& a, const Layer& b) {
    const auto [dark, light] = std::minmax({a.Light(), b.Light()});  // values, not references to what is gone
    // The 0.05 keeps black from dividing by zero, and makes white on black 1.05 / 0.05 = 21.
    return (light + 0.05f) / (dark + 0.05f);
}

// The colour inside of a picture's border; none when it has several. The build wrote them down.
const Layer* MiddleOf(const Sprite& sprite) {
    static const std::unordered_map<std::string, Layer> middles = [] {
        std::unordered_map<std::string, Layer> all{{"white", {1, 1, 1, 1}}};
        std::ifstream in(Platform::Get().folders.assets + "/pictures/middles");
        uint32_t colour;
        for (std::string name; in >> name >> std::hex >> colour;) {
            // Red is the highest byte and alpha the lowest. The colours must be multiplied by
            // their alpha already: 80000080 is red at half alpha.
            const auto part = [colour](int byte) { return float(colour >> byte * 8 & 255) / 255; };
            all.insert_or_assign(name, Layer{part(3), part(2), part(1), part(0)});
        }
        return all;
    }();
    const auto found = middles.find(std::string(sprite.name));
    return found == middles.end() ? nullptr : &found->second;
}

// What the image puts under the text; none when it has several colours there.
std::optional<Layer> LayerOf(const Image& image) {
    const Layer* middle = MiddleOf(*image.Shown());
    if (!middle) return {};
    const Colour tint = image.ShownColour(), shade = image.shade;
    Layer layer{middle->r * tint.r * tint.a, middle->g * tint.g * tint.a, middle->b * tint.b * tint.a,
                middle->a * tint.a};
    // The shade replaces its share of the colour and leaves alpha alone. Its part is scaled by the
    // layer's alpha to stay in multiplied form.
    const float own = 1 - shade.a, cover = shade.a * layer.a;
    layer = {layer.r * own + shade.r * cover, layer.g * own + shade.g * cover, layer.b * own + shade.b * cover,
             layer.a};
    if (image.grey) layer.r = layer.g = layer.b = layer.r * 0.3f + layer.g * 0.59f + layer.b * 0.11f;
    return layer;
}

// The one colour that lies behind the box; none when there are several.
std::optional<Layer> GroundOf(const ShownObject& text, const Box& ink, const std::vector<ShownObject>& all) {
    const float area = ink.Size().x * ink.Size().y;
    if (std::min(ink.Size().x, ink.Size().y) <= 0) return {};
    Layer ground;
    // Walks down from the text by pointer, so a copy of the list's element would never meet the
    // list's beginning.
    for (const ShownObject* below = &text; below-- != all.data();) {
        const auto* image = below->object->Find<Image>();
        if (!image || !image->IsRunning() || !image->Shown() || image->ShownColour().a == 0) continue;
        const Vec2 shared = Overlap(Overlap(below->box, below->window), ink).Size();
        const float part = shared.x > 0 && shared.y > 0 ? shared.x * shared.y / area : 0;
        // For letters on 100 by 20, an image sharing 150 of the 2000 is passed over at 0.075, one
        // sharing 1900 counts as the whole ground at 0.95, and one sharing 1000 means two grounds,
        // thus none.
        if (part < kMissesText) continue;
        const std::optional<Layer> layer = LayerOf(*image);
        if (layer && layer->a == 0) continue;  // a frame
        if (!layer || part < kCoversText) return {};
        ground = ground.Over(*layer);
        if (ground.a >= kOpaque) return ground;
    }
    // The images ran out before the ground was opaque, so the world shines through.
    return {};
}

}  // namespace

std::optional<Contrast> ContrastOf(const ShownObject& text, const std::vector<ShownObject>& all) {
    Text& label = text.object->Get<Text>();
    const Box own = text.object->FindRect()->Local(), bounds = label.Laid().Bounds();
    const Corners ink(text.object->ToWorld(), {own.min + bounds.min, own.min + bounds.max});
    const float contour = label.other && label.otherContour ? *label.otherContour : label.contour;
    // A contour surrounds every letter, so its colour is the ground and nothing below matters.
    const std::optional<Layer> ground =
        contour > 0 ? Layer::Of(label.contourColour) : GroundOf(text, Overlap(ink.Around(), text.window), all);
    if (!ground) return {};

    std::vector<Letter> letters;
    // The label's own colour comes first; letters refer to this list by index.
    std::vector<Colour> colours{label.ShownColour()};
    ReadLetters(label.text, label.tags, letters, colours);
    std::optional<Contrast> weakest;
    for (const Letter& letter : letters) {
        const Layer shown = Layer::Of(colours[letter.colour]).Over(*ground);
        const float ratio = Ratio(shown, *ground);
        // Blanks have no ink and don't count; a text of nothing else has no contrast.
        if (letter.code > ' ' && (!weakest || ratio < weakest->ratio))
            weakest = {ratio, {shown.r, shown.g, shown.b}, {ground->r, ground->g, ground->b}};
    }
    return weakest;
}

float LeastContrast(const ShownObject& text) { return text.object->Get<Text>().fontSize < kLargeLetters ? 4.5f : 3; }
