// Turns template files into nodes: unfolds sub-templates, fills in styles and parameters.

#include <charconv>
#include <filesystem>
#include <pugixml.hpp>
#include <set>
#include <sstream>

#include "engine/data/WholeFile.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Platform.h"
#include "engine/templates/Node.h"

namespace {

using Node = Template::Node;
using Place = Node::Place;

// A template file as parsed, together with what is needed to name a line in it. The path is a view
// into the set in Open and stays good when the File itself is dropped.
struct File {
    std::string_view path;
    // Byte offsets of the line breaks, in rising order, as the binary search in AtByte needs them.
    std::vector<ptrdiff_t> lineEnds;
    pugi::xml_document xml;
    bool found = false;

    Place At(const pugi::xml_node& node) const { return AtByte(node.offset_debug()); }
    Place AtByte(ptrdiff_t offset) const {
        return {path, 1 + int(std::ranges::lower_bound(lineEnds, offset) - lineEnds.begin())};
    }
};

// By the name that was asked for, which may differ from the path. Names without a file are kept as
// well, with found false. References to a File hold while others are added, until ReadTemplate or
// ForgetTemplateFiles erases it.
std::map<std::string, std::unique_ptr<File>> files;

using Texts = std::map<std::string, std::string>;  // by the file's path from the root

// All are read when the first is wanted: an update of the game replaces them while it runs, and the new ones have
// members that this program doesn't know.
Texts texts;
// The folder that texts was read from. Emptying it makes TextsIn read everything again.
std::filesystem::path textsFrom;

const Texts& TextsIn(const std::filesystem::path& root) {
    // The exchange notes the new root and gives back the old one, so a second call with the same
    // root ends here.
    if (std::exchange(textsFrom, root) == root) return texts;
    texts.clear();
    // With this given, a root that can't be opened makes an empty walk instead of an exception.
    std::error_code noFolder;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(root, noFolder))
        if (entry.path().extension() == ".xml")
            if (std::optional<std::string> text = ReadWholeFile(entry.path()))
                texts.emplace(entry.path().lexically_relative(root), std::move(*text));
    return texts;
}

// The templates that stand in rooms, by name. A room is a folder in small letters, as in src/.
const std::map<std::string, std::string>& TemplatesInRooms(const std::filesystem::path& root) {
    static std::filesystem::path listed;
    static std::map<std::string, std::string> paths;
    if (std::exchange(listed, root) == root) return paths;
    paths.clear();
    for (const auto& [path, text] : TextsIn(root)) {
        // Takes "hall/Door.xml" but neither "Widgets/Button.xml", for its capital, nor "door.xml",
        // which is in no folder.
        if (!std::islower(path[0]) || path.find('/') == std::string::npos) continue;
        // The template is known as "Door" from here on. If two rooms have one, the first by path
        // keeps the name and the other is reported.
        const auto [known, isNew] = paths.emplace(std::filesystem::path(path).stem(), path);
        if (!isNew) ReportFault({path, 1}, "has the same name as " + known->second);
    }
    return paths;
}

// What is not where it is asked for may stand in a room.
std::string FileOf(const std::filesystem::path& root, const std::string& path) {
    // Names under Widgets/ are not sought in rooms. A tag that is no widget thus comes back as not
    // found, and MakeNode can try the next place.
    if (path.starts_with("Widgets/") || TextsIn(root).contains(path + ".xml")) return path + ".xml";
    const auto& rooms = TemplatesInRooms(root);
    // Only what follows the last slash counts. Without a slash rfind gives npos, and adding 1
    // makes that 0, the whole name.
    const auto found = rooms.find(path.substr(path.rfind('/') + 1));
    return found != rooms.end() ? found->second : path + ".xml";
}

// Gives a File in any case; callers must look at found. A file that can't be parsed is reported
// here and then counts as missing.
const File& Open(const std::string& path) {
    std::unique_ptr<File>& file = files[path];
    if (file) return *file;
    file = std::make_unique<File>();
    const std::filesystem::path root = Platform::Get().folders.assets + "/templates";
    // Places point into this set. Nothing is erased from it and its entries don't move, so the
    // views last as long as the program.
    static std::set<std::string> paths;  // each attribute of each template names its file
    file->path = *paths.insert(FileOf(root, path)).first;
    const auto found = TextsIn(root).find(std::string(file->path));
    if (found == texts.end()) return *file;
    const std::string& text = found->second;
    for (size_t at = 0; (at = text.find('\n', at)) != std::string::npos; ++at) file->lineEnds.push_back(ptrdiff_t(at));
    const pugi::xml_parse_result result = file->xml.load_string(text.c_str());
    file->found = bool(result);
    if (!result) ReportFault(file->AtByte(result.offset), result.description());
    return *file;
}

// Attributes on their way into a node: later ones replace earlier ones of the same name.
struct Given {
    std::string value;
    // Null for what comes from a style, a default or the root's own element. Apply then fills in
    // the root of the file being read.
    const Node* scope;
    Place place;
};
using Attributes = std::vector<std::pair<std::string, Given>>;

// The pointer holds only until the list changes.
Given* FindIn(Attributes& list, std::string_view name) {
    for (auto& [known, given] : list)
        if (known == name) return &given;
    return nullptr;
}

// A replaced attribute keeps its old position, and Apply goes through the list in order. That
// matters where two attributes set the same thing: the words of an anchor also set the pivot, so a
// pivot counts only if it stands after them.
void Put(Attributes& list, std::string name, Given given) {
    if (Given* known = FindIn(list, name))
        *known = std::move(given);
    else
        list.emplace_back(std::move(name), std::move(given));
}

// Replaces {name} by the parameter's value. A value that is one parameter as a whole also keeps the file that it came
// from, so that a method's name is looked up where it was written.
Given Filled(const std::string& text, Attributes& parameters, const Node* scope, const Place& place) {
    Given out{text, scope, place};
    // True for "{label}" but not for "{a}{b}", whose first closing brace is not its last
    // character; that one is put together below and belongs to the scope and place passed in.
    if (text.size() > 2 && text.front() == '{' && text.find('}') == text.size() - 1)
        if (const Given* whole = FindIn(parameters, std::string_view(text).substr(1, text.size() - 2))) return *whole;
    // "Level {n}" with n = 12 becomes "Level 12". An opening brace that is never closed ends the
    // search and stays in the text.
    for (size_t open = 0; (open = out.value.find('{', open)) != std::string::npos;) {
        const size_t close = out.value.find('}', open);
        if (close == std::string::npos) break;
        const Given* given = FindIn(parameters, std::string_view(out.value).substr(open + 1, close - open - 1));
        if (!given) {  // {0} and the like belong to texts
            open = close;
            continue;
        }
        out.value.replace(open, close - open + 1, given->value);
        // Goes on behind the inserted value. Braces within it are therefore left alone, and a
        // parameter whose value holds its own name can't keep the loop going for ever.
        open += given->value.size();
    }
    return out;
}

std::vector<float> Numbers(std::string_view text) {
    std::vector<float> numbers;
    for (const char *at = text.data(), *end = at + text.size(); at < end;) {
        if (*at == ' ' || *at == ',') {
            ++at;
            continue;
        }
        float number = 0;
        const auto [next, error] = std::from_chars(at, end, number);
        // One bad word voids the whole list: "10 px" gives no numbers rather than one, and
        // ReadPlacement then refuses it for the names that it reads as numbers.
        if (error != std::errc()) return {};
        numbers.push_back(number);
        at = next;
    }
    return numbers;
}

// Words ("left top", "wide top", "fill"), one point, or two: the lower left and the upper right one.
bool ReadAnchor(std::string_view text, Node& node) {
    const std::vector<float> n = Numbers(text);
    // Words give no numbers and so pass this by. Points leave the pivot as it was, while words set
    // it too.
    if (n.size() == 4 || n.size() == 2) {
        node.anchorMin = {n[0], n[1]};
        node.anchorMax = n.size() == 4 ? Vec2{n[2], n[3]} : node.anchorMin;
        return true;
    }
    // Each word changes only its own axis, starting from the centre. "wide top" gives a minimum of
    // 0 1, a maximum of 1 1 and a pivot of 0.5 1.
    Vec2 min{0.5f, 0.5f}, max{0.5f, 0.5f}, pivot{0.5f, 0.5f};
    std::istringstream words{std::string(text)};
    for (std::string word; words >> word;) {
        if (word == "left")
            min.x = max.x = pivot.x = 0;
        else if (word == "right")
            min.x = max.x = pivot.x = 1;
        else if (word == "bottom")
            min.y = max.y = pivot.y = 0;
        else if (word == "top")
            min.y = max.y = pivot.y = 1;
        else if (word == "centre")
            continue;
        else if (word == "wide") {
            min.x = 0;
            max.x = 1;
        } else if (word == "high") {
            min.y = 0;
            max.y = 1;
        } else if (word == "fill") {
            min = {0, 0};
            max = {1, 1};
        } else
            return false;
    }
    // Written only when all words are known, so an anchor that can't be read leaves the node as it
    // was.
    node.anchorMin = min;
    node.anchorMax = max;
    node.pivot = pivot;
    return true;
}

// Fills the parent but for what is left free: everywhere, to the sides and above, or left, top, right and bottom.
bool ReadMargin(const std::vector<float>& n, Node& node) {
    if (n.size() != 1 && n.size() != 2 && n.size() != 4) return false;
    // Missing sides repeat the given ones: "10 20" makes left and right 10, top and bottom 20.
    const auto side = [&n](size_t i) { return n[i % n.size()]; };
    const float left = side(0), top = side(1), right = side(2), bottom = side(3);
    node.anchorMin = {0, 0};
    node.anchorMax = {1, 1};
    node.pivot = {0.5f, 0.5f};
    // The anchors span the parent, so the size is what is added to the parent's own. Margins of 10
    // 20 30 40 give a size of -40 -60, and a shift of the middle by -10 10 for the uneven sides.
    node.size = {-left - right, -top - bottom};
    node.at = {(left - right) / 2, (bottom - top) / 2, node.at.z};
    return true;
}

// NotOwn is no fault: Apply keeps such an attribute for the node's components.
enum class Reading { Good, Bad, NotOwn };

Reading GoodIf(bool good) { return good ? Reading::Good : Reading::Bad; }

// The caller turns the text into numbers before it is known whether the name wants any, so an
// empty list is bad only within a branch. Size, width, height and margin belong to the node only
// if it is a rect and otherwise go on to its components; isRect must therefore be settled before.
Reading ReadPlacement(const std::string& name, const std::vector<float>& n, Node& node) {
    if (name == "at") {
        if (n.size() < 2) return Reading::Bad;
        // Two numbers also set the depth back to 0.
        node.at = {n[0], n[1], n.size() > 2 ? n[2] : 0};
    } else if (name == "scale") {
        if (n.empty()) return Reading::Bad;
        node.scale = {n[0], n.size() > 1 ? n[1] : n[0]};
    } else if (name == "turn" && n.size() != 2) {  // from and to: a SpriteEffect's
        if (n.empty()) return Reading::Bad;
        node.turn = n[0];
    } else if (name == "pivot" || (name == "size" && node.isRect)) {
        if (n.size() != 2) return Reading::Bad;
        (name == "pivot" ? node.pivot : node.size) = {n[0], n[1]};
    } else if ((name == "width" || name == "height") && node.isRect) {
        if (n.size() != 1) return Reading::Bad;
        (name == "width" ? node.size.x : node.size.y) = n[0];
    } else if (name == "margin" && node.isRect) {
        return GoodIf(ReadMargin(n, node));
    } else {
        return Reading::NotOwn;
    }
    return Reading::Good;
}

// The attributes that every element has, whatever its components are.
Reading ReadOwnAttribute(const std::string& name, const std::string& value, Node& node) {
    if (name == "anchor") return GoodIf(ReadAnchor(value, node));
    if (name == "layer") {
        const int layer = Layers::Find(value);
        // An unknown layer is found as a negative number; the node then gets layer 0, and the
        // fault is reported.
        node.layer = std::max(0, layer);
        return GoodIf(layer >= 0);
    }
    // Here active and slot are on for any text but "false", while turned is on for "true" alone.
    if (name == "name")
        node.name = value;
    else if (name == "tag")
        node.tag = value;
    else if (name == "active")
        node.active = value != "false";
    else if (name == "into")
        node.into = value;
    else if (name == "slot")
        node.isSlot = value != "false";
    else if (name == "turned")
        node.turned = value == "true";
    else
        return ReadPlacement(name, Numbers(value), node);
    return Reading::Good;
}

// Builds the nodes of one template. ReadFile sorts the given attributes into parameters and
// overrides of the root, and ReadElement makes a node, applies its attributes and then reads its
// children. Where a tag stands for another template, MakeNode goes back into ReadFile, so nested
// files are read by the same Builder and counted in _depth.
class Builder {
public:
    // `given` are the attributes of the element that uses the file.
    std::unique_ptr<Node> ReadFile(const File& file, Attributes& given, bool inRect) {
        // Ends a circle of templates that use one another: the 31st within another is refused. An
        // empty node takes its place, so callers needn't expect null.
        if (++_depth > 30) {
            ReportFault({file.path, 1}, "this template contains itself");
            --_depth;
            return std::make_unique<Node>();
        }
        pugi::xml_node root = file.xml.document_element();
        Attributes parameters;
        for (const pugi::xml_node p : root.children("param"))
            Put(parameters, p.attribute("name").value(), {p.attribute("default").value(), nullptr, file.At(p)});
        // What the file asks for by name goes there; the rest belongs to the root itself.
        Attributes rest;
        // With a parameter called text, text="Play" replaces its default and at="0 10" goes on to
        // the root.
        for (auto& [name, value] : given) {
            if (FindIn(parameters, name))
                Put(parameters, name, value);
            else
                rest.emplace_back(name, value);
        }
        // The missing scope tells ReadElement that this is the root. The rest is laid over the
        // root's own attributes and so wins over them.
        auto node = ReadElement(file, root, parameters, nullptr, inRect, rest);
        --_depth;
        return node;
    }

private:
    // `scope` is the node of the file's root: none while the root itself is read, whose attributes get it afterwards.
    std::unique_ptr<Node> ReadElement(const File& file, const pugi::xml_node& element, Attributes& parameters,
                                      const Node* scope, bool inRect, const Attributes& overrides = {}) {
        const Place place = file.At(element);
        Attributes attributes = AttributesOf(element, parameters, scope, place);
        for (const auto& [name, value] : overrides) {
            if (name == "style")
                AddStyles(value.value, attributes, place);
            else
                Put(attributes, name, value);
        }

        // label.text="…" is meant for the widget's part of that name.
        const auto isForPart = [](const auto& a) { return a.first.find('.') != std::string::npos; };
        // Set aside before MakeNode, which would hand them on to the root of a sub-template, and
        // applied when that has built its parts.
        Attributes forParts;
        std::ranges::copy_if(attributes, std::back_inserter(forParts), isForPart);
        std::erase_if(attributes, isForPart);

        std::unique_ptr<Node> node = MakeNode(file, element, attributes, inRect);
        // If the tag is a template, this replaces the place of the template's root by that of the
        // element that uses it.
        node->place = place;
        const Node* inner = scope ? scope : node.get();
        // Does nothing for a template: MakeNode has emptied the list, and the template's root has
        // applied them.
        Apply(*node, attributes, inner);
        // Done before ReadChildren, so that a part is sought in what the widget brought along and
        // not among the children written inside this element.
        for (auto& [name, given] : forParts) ApplyToPart(*node, name, given, inner);
        // The root of a widget is named by the element that uses it.
        if (node->name.empty() && scope) node->name = DefaultName(*node, element.name());
        ReadChildren(*node, file, element, parameters, inner);
        return node;
    }

    // Those of its styles first, so that its own replace them.
    Attributes AttributesOf(const pugi::xml_node& element, Attributes& parameters, const Node* scope,
                            const Place& place) {
        Attributes attributes;
        if (const pugi::xml_attribute style = element.attribute("style"))
            AddStyles(Filled(style.value(), parameters, scope, place).value, attributes, place);
        // The style is unfolded already, and the condition has been judged by ReadChildren;
        // neither may reach a component.
        for (const pugi::xml_attribute a : element.attributes())
            if (std::string_view(a.name()) != "style" && std::string_view(a.name()) != "if")
                Put(attributes, a.name(), Filled(a.value(), parameters, scope, place));
        return attributes;
    }

    // What the tag stands for: a bare node, a component, or a template, whose root takes the attributes away.
    std::unique_ptr<Node> MakeNode(const File& file, const pugi::xml_node& element, Attributes& attributes,
                                   bool inRect) {
        const std::string tag = element.name();
        auto node = std::make_unique<Node>();
        if (tag == "object" || tag == "rect" || tag == "scene") {
            node->isRect = inRect || tag == "rect";
            return node;
        }
        // A component goes before a template of the same name. The rect is settled here, since
        // Apply reads sizes by it.
        if (const ComponentType* type = ComponentType::Find(tag)) {
            node->isRect = inRect || type->needsRect;
            node->parts.push_back({type, {}});
            return node;
        }
        // Widgets come first, then the folder of the file that has the tag: in "menus/Main.xml"
        // the tag Door is sought as "Widgets/Door" and then as "menus/Door", for which Open may
        // also find one in a room. On a use element, the template attribute overrules both.
        const File* sub = &Open("Widgets/" + tag);
        if (!sub->found) sub = &Open(std::string(file.path.substr(0, file.path.rfind('/') + 1)) + tag);
        if (const Given* from = FindIn(attributes, "template"); tag == "use" && from) sub = &Open(from->value);
        if (!sub->found) {
            // The bare node keeps its attributes and children, so reading goes on and further
            // faults are found in the same run.
            ReportFault(file.At(element), "<" + tag + "> is no component, widget or template");
            return node;
        }
        // Leaves the caller's list empty, so that the attributes aren't applied a second time with
        // the scope of the wrong file.
        Attributes given = std::exchange(attributes, {});
        std::erase_if(given, [&](const auto& a) { return tag == "use" && a.first == "template"; });
        return ReadFile(*sub, given, inRect);
    }

    // Its first field's, without the underscore of a private member.
    static std::string DefaultName(const Node& node, const char* tag) {
        // A field _startButton gives the name startButton; without a field the tag is the name.
        if (node.fields.empty()) return tag;
        const std::string& field = node.fields.front().name;
        return field.starts_with('_') ? field.substr(1) : field;
    }

    void ReadChildren(Node& node, const File& file, const pugi::xml_node& element, Attributes& parameters,
                      const Node* scope) {
        // Sought before the children are read, so it is one that a sub-template left open. Its
        // mark is then taken away, or the file that uses this one would find it again. A node that
        // is the slot itself keeps the mark for that file.
        Node* slot = FindSlot(node);
        if (!slot)
            slot = &node;
        else if (slot != &node)
            slot->isSlot = false;
        for (const pugi::xml_node child : element.children()) {
            if (child.type() != pugi::node_element || std::string_view(child.name()) == "param") continue;
            // Judged before the element is read, so what is left out reports no faults. With a
            // parameter big whose value is empty, if="{big}" drops the element; a name that is no
            // parameter stays as it stands and counts as yes.
            if (const pugi::xml_attribute wanted = child.attribute("if")) {
                const std::string value = Filled(wanted.value(), parameters, scope, file.At(child)).value;
                if (value.empty() || value == "false") continue;
            }
            if (std::string_view(child.name()) == "add") {
                // The component goes to the node itself, not to its slot.
                AddPart(node, file, child, parameters, scope);
                continue;
            }
            std::unique_ptr<Node> made = ReadElement(file, child, parameters, scope, slot->isRect);
            // Sought from the node down, so the part may lie outside the slot. If there is none,
            // the child goes to the slot and isn't lost.
            Node* home = made->into.empty() ? slot : FindPart(node, made->into);
            if (!home) ReportFault(made->place, "there is no part " + made->into + " around this");
            (home ? home : slot)->children.push_back(std::move(made));
        }
    }

    // `name` is "part.attribute", or "part.itsPart.attribute".
    void ApplyToPart(Node& node, const std::string& name, const Given& given, const Node* scope) {
        // "row.label.text" finds the part row, comes back here with "label.text", finds label
        // below row and sets its text.
        const size_t dot = name.find('.');
        Node* part = FindPart(node, name.substr(0, dot));
        const std::string rest = name.substr(dot + 1);
        if (!part) return ReportFault(given.place, "there is no part " + name.substr(0, dot) + " here");
        if (rest.find('.') != std::string::npos) return ApplyToPart(*part, rest, given, scope);
        Attributes own;
        if (rest == "style")
            AddStyles(given.value, own, given.place);
        else
            own.emplace_back(rest, given);
        // The part was applied in its own file before, so what is given here replaces it.
        Apply(*part, own, scope);
    }

    // The nearest one below, level by level.
    static Node* FindPart(Node& node, const std::string& name) {
        // The node itself is not tested. Of two parts with one name the one nearer to the node
        // wins, even if the other stands earlier in the file.
        std::vector<Node*> level{&node};
        while (!level.empty()) {
            std::vector<Node*> next;
            for (const Node* n : level)
                for (const auto& child : n->children) {
                    if (child->name == name) return child.get();
                    next.push_back(child.get());
                }
            level = std::move(next);
        }
        return nullptr;
    }

    // Unlike FindPart this begins with the node itself and goes depth first. Null means that no
    // slot is marked, and ReadChildren then uses the node.
    static Node* FindSlot(Node& node) {
        if (node.isSlot) return &node;
        for (const auto& child : node.children)
            if (Node* found = FindSlot(*child)) return found;
        return nullptr;
    }

    void AddPart(Node& node, const File& file, const pugi::xml_node& element, Attributes& parameters,
                 const Node* scope) {
        const Place place = file.At(element);
        const ComponentType* type = ComponentType::Find(element.attribute("class").value());
        if (!type)
            return ReportFault(place, std::string("there is no component class ") + element.attribute("class").value());
        Node::Part part{type, {}};
        for (const pugi::xml_attribute a : element.attributes()) {
            if (std::string_view(a.name()) == "class") continue;
            // Everything but the class goes to this one component, even a name that would be the
            // node's own on another element.
            Given given = Filled(a.value(), parameters, scope, place);
            part.attributes.push_back(
                {a.name(), std::move(given.value), given.scope ? given.scope : scope, given.place});
        }
        node.parts.push_back(std::move(part));
    }

    void AddStyles(const std::string& names, Attributes& into, const Place& place) {
        const File& styles = Open("Widgets/styles");
        std::istringstream words(names);
        for (std::string name; words >> name;) {
            // Later styles replace earlier ones: in "big red" the colour of red wins if both have
            // one. A style's base is laid down just before its own attributes for the same reason.
            // Parameters are not filled in within styles.
            const pugi::xml_node style =
                styles.xml.document_element().find_child_by_attribute("style", "name", name.c_str());
            if (!style) {
                ReportFault(place, "there is no style " + name);
                continue;
            }
            if (const pugi::xml_attribute base = style.attribute("base")) AddStyles(base.value(), into, place);
            for (const pugi::xml_attribute a : style.attributes())
                if (std::string_view(a.name()) != "name" && std::string_view(a.name()) != "base")
                    Put(into, a.name(), {a.value(), nullptr, styles.At(style)});
        }
    }

    // What is not the node's own is kept for its components.
    static void Apply(Node& node, const Attributes& attributes, const Node* scope) {
        for (const auto& [name, given] : attributes) {
            // What has no scope of its own was written for the file being read. A value handed
            // through as one whole parameter still points to the file that it came from.
            const Node* writtenIn = given.scope ? given.scope : scope;
            // Added, not replaced: a part may stand for a member of its own file and, by way of
            // part.field, for one of the file that uses it.
            if (name == "field")
                node.fields.push_back({given.value, writtenIn, given.place});
            else if (name == "class")
                AddClasses(node, given);
            else if (const Reading reading = ReadOwnAttribute(name, given.value, node); reading == Reading::NotOwn)
                KeepAttribute(node, {name, given.value, writtenIn, given.place});
            else if (reading == Reading::Bad)
                ReportFault(given.place, name + "=\"" + given.value + "\" can't be read");
        }
    }

    static void AddClasses(Node& node, const Given& names) {
        std::istringstream words(names.value);
        // A word that is no class is reported, and the others are still added.
        for (std::string word; words >> word;) {
            if (const ComponentType* type = ComponentType::Find(word))
                node.parts.push_back({type, {}});
            else
                ReportFault(names.place, "there is no component class " + word);
        }
    }

    // Holds one entry for each name. A node can be applied twice, by its own element and then
    // through ApplyToPart, and the later value must win.
    static void KeepAttribute(Node& node, Node::Attribute attribute) {
        const auto known = std::ranges::find(node.attributes, attribute.name, &Node::Attribute::name);
        if (known == node.attributes.end())
            node.attributes.push_back(std::move(attribute));
        else
            *known = std::move(attribute);
    }

    int _depth = 0;
};

}  // namespace

void ForgetTemplateFiles() {
    files.clear();
    // The texts stay until the next TextsIn, which finds another folder noted than the one it is
    // asked for and reads them anew.
    textsFrom.clear();
}

std::unique_ptr<Node> ReadTemplate(const std::string& path, std::string_view parameter, std::string_view value) {
    const File& file = Open(path);
    // Also the answer for a file that is there but can't be parsed.
    if (!file.found) return nullptr;
    Attributes given;
    // If the file declares no such parameter, this ends up as an attribute of its root.
    if (!parameter.empty()) given.emplace_back(parameter, Given{std::string(value), nullptr, {file.path, 1}});
    // The nodes hold copies of their texts, and their places point into the lasting set of paths,
    // so the files may go afterwards. Scopes point to nodes of this same tree and hold only as
    // long as it does.
    std::unique_ptr<Node> root = Builder().ReadFile(file, given, false);
    // Every template wants the widgets again. The others are seldom read twice, and each holds 32 KB.
    std::erase_if(files, [](const auto& known) { return !known.first.starts_with("Widgets/"); });
    return root;
}
