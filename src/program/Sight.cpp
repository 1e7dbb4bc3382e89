/*
 * Walks the interface from back to front and lists what is drawn, each object with its box, the
 * window that masks leave open and whether something in front covers it. ShownObjects uses one
 * SightWalk for all canvases, so a page on a later canvas can cover entries of an earlier one.
 * IsSeen then judges an entry from these values alone. The remaining functions turn an object into
 * its words or its path.
 */
#include "program/Sight.h"

#include "engine/drawing/DrawList.h"
#include "engine/layout/ScrollArea.h"
#include "engine/platform/Platform.h"
#include "engine/scene/World.h"
#include "engine/view/Canvas.h"
#include "engine/view/CanvasGroup.h"
#include "engine/view/Mask.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

namespace {

constexpr float kFadedOut = 0.02f;
constexpr float kCoveringAlpha = 0.4f, kCoveringPart = 0.7f;  // of the screen

template <class T>
T* RunningOn(const Object& object) {
    T* component = object.Find<T>();
    return component && component->IsRunning() ? component : nullptr;
}

// Goes through the interface from back to front.
class SightWalk {
public:
    std::vector<ShownObject> shown;

    // Alpha, window and both flags go down by value, so what one child changes never reaches its
    // siblings. A group of 0.5 inside another of 0.5 leaves its children 0.25.
    void Visit(Object& object, Box window, float alpha, bool scrolls, bool takesInput) {
        if (const auto* group = RunningOn<CanvasGroup>(object)) {
            alpha *= group->colour.a;
            takesInput &= group->takesInput;
        }
        // Returning here leaves out the children too, as they can only be fainter.
        if (alpha < kFadedOut) return;
        if (const Rect* rect = object.FindRect()) {
            const Box box = Corners(object.ToWorld(), rect->Local()).Around();
            const auto* image = RunningOn<Image>(object);
            // Covering comes before the object's own entry is added, so it is measured only
            // against what was drawn earlier.
            if (image && takesInput && Hides(*image, alpha)) Cover(object, Overlap(box, window));
            shown.push_back({&object, box, window, scrolls});
            // Narrowed after the entry was stored: a mask cuts its children, not itself.
            if (RunningOn<Mask>(object)) window = Overlap(box, window);
        }
        scrolls |= object.Find<ScrollArea>() != nullptr;
        // A nested canvas is skipped because ShownObjects visits each canvas on its own; otherwise
        // it would be listed twice.
        for (const auto& child : object.Children())
            if (child->IsActive() && !child->Find<Canvas>()) Visit(*child, window, alpha, scrolls, takesInput);
    }

private:
    static bool Hides(const Image& image, float alpha) {
        return image.Shown() && image.StopsTouches() && image.ShownColour().a * alpha >= kCoveringAlpha;
    }

    // Smaller pictures hide nothing: frames and locks let what is below them show.
    void Cover(const Object& cover, const Box& box) {
        const Vec2 size = box.Size(), screen = Platform::Get().CanvasSize();
        // The width is tested for its sign since two negative sides would multiply to a positive
        // area. On a screen of 1000 by 2000, a box of 1000 by 1500 covers and one of 1000 by 1300
        // does not.
        if (size.x < 0 || size.x * size.y < screen.x * screen.y * kCoveringPart) return;
        for (ShownObject& below : shown)
            if (box.Has(Overlap(below.box, below.window).Centre()) && !cover.IsInside(*below.object))
                below.covered = true;
    }
};

}  // namespace

Box Overlap(const Box& a, const Box& b) {
    // Spans 0 to 10 and 15 to 20 give 15 to 10, a size of -5, which callers read as apart.
    return {{std::max(a.min.x, b.min.x), std::max(a.min.y, b.min.y)},
            {std::min(a.max.x, b.max.x), std::min(a.max.y, b.max.y)}};
}

bool ShownObject::IsSeen() const {
    const Vec2 open = Overlap(box, window).Size();
    return !covered && open.x >= 0 && open.y >= 0;
}

std::vector<ShownObject> ShownObjects() {
    SightWalk walk;
    const std::vector<Canvas*>& canvases = Canvas::All();
    for (size_t i = canvases.size(); i-- > 0;)
        walk.Visit(canvases[i]->GetObject(), {{}, Platform::Get().CanvasSize()}, 1, false, true);
    return std::move(walk.shown);
}

std::string PlainWords(std::string_view text) {
    std::string words;
    while (!text.empty()) {
        const bool isTag = text.starts_with("<color=#") || text.starts_with("</color>") || text.starts_with("<s>") ||
                           text.starts_with("</s>");
        // A tag that is never closed stays in the text as plain letters.
        if (const size_t end = text.find('>'); isTag && end != text.npos) {
            text.remove_prefix(end + 1);
            continue;
        }
        words += text[0] == '\n' ? ' ' : text[0];
        text.remove_prefix(1);
    }
    return words;
}

std::string WordsOf(const Object& object) {
    auto* label = RunningOn<Text>(object);
    if (!label || label->colour.a < kFadedOut) return "";
    label->Laid();  // it follows a change of language only when it is laid out
    return PlainWords(label->text);
}

std::string PathOf(const Object& object) {
    // The path begins below the first ancestor without a rectangle.
    const Object* parent = object.Parent();
    return parent && parent->FindRect() ? PathOf(*parent) + '/' + object.name : object.name;
}

std::string Describe(const Object& object) {
    // A widget is the same everywhere: whoever uses it decides on its size and its words.
    for (const Object* o = &object; o; o = o->Parent())
        if (o->origin && std::string_view(o->origin).find("Widgets/") == std::string_view::npos)
            return PathOf(object) + " (" + o->origin + ")";
    return PathOf(object);
}
