/*
 * Turns addresses written in scripts into objects on the screen and points where a finger acts on
 * them, and makes such addresses in turn. Each search takes a fresh list from ShownObjects() and
 * works with pointers into it, so the list has to outlive them. An address is cut into pieces: the
 * outer ones narrow the list down to what lies inside their matches, and the last one picks the
 * target. Reach is found by asking Touches::Find what a finger would hit, and numbers count in the
 * order of SortForReading, for finding and naming alike.
 */
#include "program/InReach.h"

#include "engine/layout/ScrollArea.h"
#include "engine/text/Localisation.h"
#include "engine/widgets/Touches.h"

namespace {

constexpr float kSameRow = 12;  // pixels by which the middles of neighbours may differ

using ShownList = std::vector<const ShownObject*>;

// Begins with the object itself, so a button is its own widget. Null when nothing around it is
// touchable.
const Object* WidgetAround(const Object* object) {
    while (object && !object->Find<Touchable>()) object = object->Parent();
    return object;
}

// Whether a finger that hits the one acts on the other.
bool ActsOn(const Object& hit, const Object& object) {
    // Has to come before the next test: a finger on a button inside a scroll area has that button
    // as its widget, yet counts for the area as well.
    if (object.Find<ScrollArea>()) return hit.IsInside(object);
    if (object.Find<Touchable>()) return WidgetAround(&hit) == &object;
    const Object* widget = WidgetAround(&object);
    return hit.IsInside(object) || object.IsInside(hit) || (widget && widget == WidgetAround(&hit));
}

// The middle if it is free, else some other place.
std::optional<Vec2> PointOn(const ShownObject& shown) {
    if (!shown.IsSeen()) return {};
    const Box open = Overlap(shown.box, shown.window);
    // In an open part of 100 by 40 pixels this tries (50, 20), (10, 20) and (90, 20), then the
    // same three at heights 4 and 36. What is covered at all nine counts as out of reach.
    for (const float y : {0.5f, 0.1f, 0.9f})
        for (const float x : {0.5f, 0.1f, 0.9f}) {
            const Vec2 at = open.min + open.Size() * Vec2{x, y};
            if (const Object* hit = Touches::Find(at); hit && ActsOn(*hit, *shown.object)) return at;
        }
    return {};
}

void SortForReading(ShownList& list) {
    // y grows upwards, so the minus puts the highest first.
    std::ranges::stable_sort(list, {}, [](const ShownObject* s) { return -s->box.Centre().y; });
    for (auto row = list.begin(); row != list.end();) {
        // A row is measured from its highest member, not from neighbour to neighbour: with middles
        // at 500, 492 and 485 it ends at 488, and 485 begins the next row.
        const float lowest = (*row)->box.Centre().y - kSameRow;
        const auto end =
            std::find_if(row, list.end(), [=](const ShownObject* s) { return s->box.Centre().y < lowest; });
        std::ranges::stable_sort(row, end, {}, [](const ShownObject* s) { return s->box.Centre().x; });
        row = end;
    }
}

// One piece of an address.
struct AddressPiece {
    std::string name;
    bool isLabel = false;
    size_t number = 0;  // 0: any

    explicit AddressPiece(std::string text) : name(std::move(text)) {
        // The number is cut off first because it stands behind the closing quote: "Take all"[2]
        // gives 2, and only then do the quotes enclose the rest.
        if (const size_t open = name.rfind('['); open != name.npos && name.ends_with(']')) {
            number = std::strtoul(name.c_str() + open + 1, nullptr, 10);
            name.resize(open);
        }
        isLabel = name.size() >= 2 && name.starts_with('"') && name.ends_with('"');
        if (isLabel) name = name.substr(1, name.size() - 2);
        // A text key is replaced by its translated words, and so becomes a label even without
        // quotes.
        if (!Localisation::Has(name)) return;
        name = PlainWords(Localisation::Translate(name));
        isLabel = true;
    }
};

std::vector<AddressPiece> PiecesOf(const std::string& address) {
    // A key may have slashes of its own, so an address that is nothing but a key, with or without
    // a number, stays whole. Inside a longer address quotes protect its slashes.
    if (Localisation::Has(address.substr(0, address.find('[')))) return {AddressPiece(address)};
    std::vector<AddressPiece> pieces;
    std::string piece;
    bool quoted = false;
    for (const char letter : address) {
        quoted ^= letter == '"';
        if (letter == '/' && !quoted)
            pieces.emplace_back(std::exchange(piece, {}));
        else
            piece += letter;
    }
    // Even an empty address gives one piece, so Resolve can rely on back().
    pieces.emplace_back(piece);
    return pieces;
}

enum class Wanted { InView, InReach };

// Names come before labels, and a label that says just that before one that says more.
ShownList Matching(const ShownList& among, const AddressPiece& piece, Wanted wanted) {
    const std::function<bool(const Object&)> ways[] = {
        [&](const Object& o) { return !piece.isLabel && o.name == piece.name; },
        [&](const Object& o) { return WordsOf(o) == piece.name; },
        [&](const Object& o) { return piece.isLabel && WordsOf(o).find(piece.name) != std::string::npos; },
    };
    ShownList found;
    // The first way that finds something ends the search. For InReach a covered object is not
    // found at all, so it doesn't keep a free one from being matched by its label.
    for (const auto& fits : ways) {
        for (const ShownObject* shown : among) {
            if (!fits(*shown->object)) continue;
            const bool isMereLabel = shown->object->name != piece.name && !WidgetAround(shown->object);
            if (wanted == Wanted::InView || (!isMereLabel && PointOn(*shown))) found.push_back(shown);
        }
        if (!found.empty()) break;
    }
    SortForReading(found);
    if (piece.number == 0) return found;
    // Counted after sorting; [3] among two finds nothing.
    return piece.number <= found.size() ? ShownList{found[piece.number - 1]} : ShownList{};
}

// The result points into `all`, or is null.
const ShownObject* Resolve(const std::vector<ShownObject>& all, const std::string& address, Wanted wanted) {
    ShownList among;
    for (const ShownObject& shown : all)
        if (shown.IsSeen()) among.push_back(&shown);
    const std::vector<AddressPiece> pieces = PiecesOf(address);
    for (size_t i = 0; i + 1 < pieces.size(); ++i) {
        // Outer pieces need only be in view, since a panel that merely holds the target may not
        // react to fingers.
        const ShownList around = Matching(among, pieces[i], Wanted::InView);
        std::erase_if(among, [&](const ShownObject* inner) {
            return std::ranges::none_of(around, [=](const ShownObject* outer) {
                return inner != outer && inner->object->IsInside(*outer->object);
            });
        });
    }
    const ShownList found = Matching(among, pieces.back(), wanted);
    // An empty name would fit any object without words.
    return found.empty() || pieces.back().name.empty() ? nullptr : found.front();
}

}  // namespace

std::vector<FingerTarget> TargetsInReach() {
    const std::vector<ShownObject> all = ShownObjects();
    ShownList widgets;
    for (const ShownObject& shown : all)
        if (const auto* widget = shown.object->Find<Touchable>(); widget && widget->IsRunning() && widget->interactable)
            widgets.push_back(&shown);
    SortForReading(widgets);
    std::vector<FingerTarget> targets;
    for (const ShownObject* widget : widgets)
        if (const std::optional<Vec2> at = PointOn(*widget)) targets.push_back({widget->object, *at});
    return targets;
}

std::optional<FingerTarget> FindInReach(const std::string& address) {
    const std::vector<ShownObject> all = ShownObjects();
    const ShownObject* found = Resolve(all, address, Wanted::InReach);
    if (!found) return {};
    // Matching kept only objects for which PointOn has a place, so there is one to take.
    return FingerTarget{found->object, *PointOn(*found)};
}

Object* FindInView(const std::string& address) {
    const std::vector<ShownObject> all = ShownObjects();
    const ShownObject* found = Resolve(all, address, Wanted::InView);
    return found ? found->object : nullptr;
}

std::string AddressOf(const FingerTarget& target) {
    const std::vector<ShownObject> all = ShownObjects();
    const std::string& name = target.object->name;
    ShownList namesakes;
    // The same conditions as Matching sets for a name in reach, so the number leads back to this
    // target: the second of three free "take" becomes take[2].
    for (const ShownObject& shown : all)
        if (shown.object->name == name && PointOn(shown)) namesakes.push_back(&shown);
    if (namesakes.size() < 2) return name;
    SortForReading(namesakes);
    const auto own = std::ranges::find(namesakes, target.object, &ShownObject::object);
    return name + '[' + std::to_string(own - namesakes.begin() + 1) + ']';
}

std::string LabelOf(const Object& target) {
    std::string label = WordsOf(target);
    for (const auto& child : target.Children()) {
        // Words on a widget further in belong to that widget, not to this one.
        if (!child->IsActive() || child->Find<Touchable>()) continue;
        const std::string more = LabelOf(*child);
        label += label.empty() || more.empty() ? more : ' ' + more;
    }
    return label;
}
