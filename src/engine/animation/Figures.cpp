/*
 * Loads the figures, weapons and rigs that puppets are made of. The two JSON files are first read
 * into plain rows; these are then turned into rigs, and into figures whose names of slots and
 * parents have become indices. The rigs come first because each figure keeps a pointer to its own.
 * Lookups afterwards are binary searches by name.
 */
#include "engine/animation/Figures.h"

#include <cstdio>

#include "engine/Mistakes.h"
#include "engine/data/Json.h"
#include "engine/data/WholeFile.h"
#include "engine/drawing/Sprites.h"

// The files that the build writes.
namespace {
// A look without a box has no picture. A box is given as the smaller x and y, then the larger
// ones.
struct PartRow {
    std::string name, parent, bend;
    int layer = 0;
    float rotation = 0, sway = 0;
    std::array<float, 2> at{}, scale{1, 1};
    std::array<float, Figure::Part::kJoints> joints{};
    std::optional<std::array<float, 4>> edge, fill, shut, angry, pain;
    FIELDS(name, parent, layer, at, rotation, scale, edge, fill, shut, angry, pain, bend, joints, sway)
};
struct FigureRow {
    std::string name, rig;
    float scale = 1;
    std::array<float, 2> root{};
    std::vector<PartRow> slots;
    FIELDS(name, rig, scale, root, slots)
};
struct FiguresFile {
    std::vector<FigureRow> figures, weapons;
    FIELDS(figures, weapons)
};
struct TrackRow {
    std::string slot;
    int channel = 0;
    std::vector<float> values;
    FIELDS(slot, channel, values)
};
struct EventRow {
    float at = 0;
    std::string name;
    FIELDS(at, name)
};
struct ClipRow {
    std::string name;
    float seconds = 1;
    bool loops = false;
    std::vector<TrackRow> tracks;
    std::vector<EventRow> events, faces;
    FIELDS(name, seconds, loops, tracks, events, faces)
};
struct RigRow {
    std::string name;
    std::vector<std::string> slots;
    std::vector<ClipRow> clips;
    FIELDS(name, slots, clips)
};
}  // namespace

template <class T>
static bool ReadRows(const std::string& path, T& value) {
    std::string fault;
    if (FromJson(ReadWholeFile(path).value_or(""), value, &fault)) return true;
    std::fprintf(stderr, "figures: %s: %s\n", path.c_str(), fault.c_str());
    return false;
}

// -1 for a name that isn't there; for a parent this marks a part that hangs from the figure's
// root.
static int IndexOf(const std::vector<std::string>& names, std::string_view name) {
    const auto found = std::find(names.begin(), names.end(), name);
    return found == names.end() ? -1 : int(found - names.begin());
}

// Figures are drawn downwards. Nothing for a part that does not bend.
static Vec2 DirectionOf(std::string_view bend) {
    if (bend == "down") return {0, 1};
    if (bend == "up") return {0, -1};
    if (bend == "right") return {1, 0};
    return {};
}

static Rig MakeRig(const RigRow& row) {
    Rig rig{row.name, row.slots, {}};
    for (const ClipRow& c : row.clips) {
        Clip clip{c.name, c.seconds, c.loops, {}, {}, {}};
        // The slot has to be one of the rig's: Puppet uses the index without a check.
        for (const TrackRow& t : c.tracks) clip.tracks.push_back({IndexOf(row.slots, t.slot), t.channel, t.values});
        for (const EventRow& e : c.events) clip.events.push_back({e.at, e.name});
        for (const EventRow& e : c.faces) clip.faces.push_back({e.at, e.name});
        rig.clips.push_back(std::move(clip));
    }
    return rig;
}

static Figure MakeFigure(const FigureRow& row, const Rig* rig) {
    Figure figure{row.name, rig, row.scale, {row.root[0], row.root[1]}, {}, {}};
    std::vector<std::string> names;
    for (const PartRow& p : row.slots) names.push_back(p.name);
    for (const PartRow& p : row.slots) {
        Figure::Part part;
        // Two different countings: the slot is an index into the rig's names, shared by its
        // figures, while the parent is an index into this figure's own parts.
        part.slot = IndexOf(rig->slots, p.name);
        part.parent = IndexOf(names, p.parent);
        part.layer = p.layer;
        part.at = {p.at[0], p.at[1]};
        part.scale = {p.scale[0], p.scale[1]};
        part.rotation = p.rotation;
        part.along = DirectionOf(p.bend);
        part.joints = p.joints;
        part.sway = p.sway;
        // Both lists follow the order of Figure::Look, since i indexes them and the part's looks
        // alike.
        const std::optional<std::array<float, 4>>* boxes[] = {&p.edge, &p.fill, &p.shut, &p.angry, &p.pain};
        const char* looks[] = {".edge", ".fill", ".shut", ".angry", ".pain"};
        for (int i = 0; i < Figure::Looks; ++i)
            if (const auto& box = *boxes[i])
                part.looks[i] = {Sprites::All().Find(row.name + "/" + p.name + looks[i]),
                                 {{(*box)[0], (*box)[1]}, {(*box)[2], (*box)[3]}}};
        figure.parts.push_back(part);
    }
    // Parents are often drawn after their children; place them first.
    std::vector<bool> placed(figure.parts.size());
    // Each pass places the parts whose parent is already placed. If part 0 hangs from 1 and 1 from
    // 2, the first pass places 2, the second 1 and the third 0. The loop ends only if the parents
    // form no circle.
    while (figure.order.size() < figure.parts.size())
        for (size_t i = 0; i < figure.parts.size(); ++i)
            if (const int parent = figure.parts[i].parent; !placed[i] && (parent < 0 || placed[size_t(parent)])) {
                figure.order.push_back(int(i));
                placed[i] = true;
            }
    return figure;
}

const Clip* Rig::Find(std::string_view clip) const {
    for (const Clip& c : clips)
        if (c.name == clip) return &c;
    return nullptr;
}

Figures& Figures::All() {
    static Figures all;
    return all;
}

bool Figures::Load(const std::string& folder) {
    FiguresFile file;
    std::vector<RigRow> rigs;
    // Both files are read before anything is cleared, so a failed load leaves the present figures
    // as they were.
    if (!ReadRows(folder + "/figures.json", file) || !ReadRows(folder + "/moves.json", rigs)) return false;
    // From here on, pointers that Find, FindWeapon or a figure's rig gave out before are no longer
    // valid.
    _rigs.clear();
    _figures.clear();
    _weapons.clear();
    // All rigs must be in place before the first figure is made: a growing vector moves its
    // elements, and the figures' pointers to them would dangle.
    for (const RigRow& row : rigs) _rigs.push_back(MakeRig(row));
    // A row whose rig is unknown is left out without a message; a later Find for it reports the
    // name.
    const auto make = [&](const std::vector<FigureRow>& rows, std::vector<Figure>& out) {
        for (const FigureRow& row : rows)
            for (const Rig& rig : _rigs)
                if (rig.name == row.rig) out.push_back(MakeFigure(row, &rig));
        // FindIn relies on this order. Sorting moves the figures, which is harmless here because a
        // figure points to its rig and not to another figure.
        std::sort(out.begin(), out.end(), [](const Figure& a, const Figure& b) { return a.name < b.name; });
    };
    make(file.figures, _figures);
    make(file.weapons, _weapons);
    return true;
}

static const Figure* FindIn(const std::vector<Figure>& all, std::string_view name) {
    // Finds the first name that isn't smaller than the wanted one, which may be another name or
    // the end; hence the test below.
    const auto found =
        std::lower_bound(all.begin(), all.end(), name, [](const Figure& f, std::string_view n) { return f.name < n; });
    return found != all.end() && found->name == name ? &*found : nullptr;
}

const Figure* Figures::Find(std::string_view name) const {
    const Figure* figure = FindIn(_figures, name);
    if (!figure) Mistakes::Report("figures: no creature named " + std::string(name));
    return figure;
}

// Silent for an unknown name, because Puppet::Wear asks here first for whatever it is given,
// creatures included.
const Figure* Figures::FindWeapon(std::string_view name) const { return FindIn(_weapons, name); }
