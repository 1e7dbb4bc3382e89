/*
 * Turns template files into live objects. Find keeps one entry per path, or per path and value,
 * and reads a file only when its entry is missing. Make hands the node tree to TemplateMaker,
 * which makes the objects with their components, then sets attribute values, then ties fields to
 * the members that name them; the finished root gets its parent last. Faults in attributes and
 * fields don't stop this: they are collected as text for Faults while the rest is still built.
 */
#include "engine/templates/Template.h"

#include <set>

#include "engine/Mistakes.h"
#include "engine/scene/Rect.h"
#include "engine/scene/World.h"
#include "engine/templates/AttributeReader.h"
#include "engine/templates/Node.h"

namespace {

// A null entry stands for a path that could not be read, so it isn't tried again before Reload.
// The transparent comparison lets Find search with a string_view without building a string.
std::map<std::string, std::unique_ptr<Template>, std::less<>> templates;
std::vector<std::string> faults;

void ReportOnce(const Template::Node::Attribute& attribute, const std::string& what) {
    // The flag sits on the node's attribute, which the instances share, so later copies of a
    // template don't even build the text again.
    if (std::exchange(attribute.reported, true)) return;
    ReportFault(attribute.place, attribute.name + "=\"" + attribute.value + "\": " + what);
}

const char* OriginOf(const Template::Node& node) {
    static std::set<std::string> origins;  // objects outlive templates that are read again
    // Built once per node. A set doesn't move its elements when it grows, so the pointer stays
    // good, and equal places share one string.
    if (!node.origin)
        node.origin =
            origins.insert(std::string(node.place.file) + ":" + std::to_string(node.place.line)).first->c_str();
    return node.origin;
}

// Ties nodes to the members that name them; a list takes all nodes of its name, in order.
class Linker final : public FieldVisitor {
public:
    struct Wish {
        std::string_view name;
        Object* node;
        const Template::Node::Field* field;
        bool tied = false;
    };
    std::vector<Wish>* wishes;

    bool Reads() const override { return true; }
    void Value(bool&) override {}
    void Value(int32_t&) override {}
    void Value(uint32_t&) override {}
    void Value(int64_t&) override {}
    void Value(uint64_t&) override {}
    void Value(float&) override {}
    void Value(double&) override {}
    void Value(std::string&) override {}
    bool BeginRecord() override { return false; }
    void EndRecord() override {}
    // True only while an untied wish has this name. The name is kept for the NextItem and Link
    // calls that follow.
    bool Field(std::string_view name) override {
        _name = name;
        return Find() != nullptr;
    }
    bool BeginList() override { return true; }
    // Each Link uses up one wish, so a list ends when no untied one is left: three nodes of that
    // name give three items.
    bool NextItem() override { return Find() != nullptr; }
    void EndList() override {}
    bool BeginMap() override { return false; }
    bool NextKey(std::string&) override { return false; }
    void EndMap() override {}
    bool Maybe(bool present) override { return present; }
    void Link(PartBase& part) override {
        Wish* link = Find();
        // Marked before Tie is tried, so that a node with the wrong component is reported here and
        // not a second time by TieFields as an unknown member.
        link->tied = true;
        if (!part.Tie(*link->node))
            ReportFault(link->field->place,
                        "field \"" + link->field->name + "\" wants another component than this element has");
    }

private:
    Wish* Find() {
        for (Wish& link : *wishes)
            if (!link.tied && link.name == _name) return &link;
        return nullptr;
    }
    std::string_view _name;
};

}  // namespace

// Stamps out one instance. Nothing runs before all fields and parts are set.
class TemplateMaker {
public:
    // The passes can't be merged: values and fields find their scope through ObjectOf, which knows
    // only what is already in _made, so the whole tree has to exist first.
    static Object* Make(const Template::Node& root) {
        TemplateMaker maker;
        Object* object = maker.MakeObject(root, nullptr);
        for (const auto& [node, made] : maker._made) maker.SetValues(*node, *made);
        maker.TieFields();
        return object;
    }

private:
    Object* MakeObject(const Template::Node& node, Object* parent) {
        auto* object = new Object;
        object->name = node.name;
        object->origin = OriginOf(node);
        object->tag = node.tag;
        object->layer = node.layer;
        object->_activeSelf = node.active;
        object->_position = node.at;
        object->_scale = node.scale;
        object->_rotation = node.turn;
        object->_turned = node.turned;
        // Linked by hand and not through SetParent, which is left for the finished root.
        if (parent) {
            object->_parent = parent;
            parent->_children.emplace_back(object);
        }
        // Comes before the parts, because SetValues expects those to be the last components.
        if (node.isRect) {
            Rect& rect = object->Add<Rect>();
            rect.SetAnchors(node.anchorMin, node.anchorMax);
            rect.SetPivot(node.pivot);
            rect.SetSizeDelta(node.size);
            rect.SetAnchoredPosition(node.at.Flat());
        }
        for (const auto& part : node.parts) object->Add(part.type->make());
        // Entered before its children, so the root is the front entry and a parent stands before
        // what it contains.
        _made.emplace_back(&node, object);
        for (const auto& child : node.children) MakeObject(*child, object);
        return object;
    }

    // A scope that is not among the nodes made here, null included, means the root.
    Object& ObjectOf(const Template::Node* node) const {
        for (const auto& [known, object] : _made)
            if (known == node) return *object;
        return *_made.front().second;
    }

    // The node's own attributes go to whichever component has the field, those of an <add> to that one alone.
    void SetValues(const Template::Node& node, Object& object) {
        const std::span components = object.Components();
        for (const auto& attribute : node.attributes)
            SetValue(attribute, components, "nothing here has a field of that name");
        // The parts are the last components, in order: with a Rect and two parts there are three,
        // so i starts at 1 and passes over the Rect.
        size_t i = components.size() - node.parts.size();
        for (const auto& part : node.parts) {
            for (const auto& attribute : part.attributes)
                SetValue(attribute, components.subspan(i, 1), "the class has no field of that name");
            ++i;
        }
    }

    void SetValue(const Template::Node::Attribute& attribute, std::span<const std::unique_ptr<Component>> components,
                  const char* whenUnknown) {
        AttributeReader reader(attribute.name, attribute.value, ObjectOf(attribute.scope));
        // The first component that has the field takes the value; later ones with a field of the
        // same name are not visited.
        for (const auto& component : components)
            if (!reader.found) component->VisitMembers(reader);
        if (!reader.found)
            ReportOnce(attribute, whenUnknown);
        else if (reader.fault)
            ReportOnce(attribute, reader.fault);
    }

    // Groups the wishes by the object whose components hold the members. One Linker then sees a
    // scope's wishes together and can fill a list from several nodes, in the order of _made.
    void TieFields() {
        std::vector<std::pair<Object*, std::vector<Linker::Wish>>> byScope;
        for (const auto& [node, object] : _made)
            for (const auto& field : node->fields) {
                Object* scope = &ObjectOf(field.scope);
                auto at = std::find_if(byScope.begin(), byScope.end(),
                                       [scope](const auto& entry) { return entry.first == scope; });
                if (at == byScope.end()) at = byScope.insert(at, {scope, {}});
                at->second.push_back({field.name, object, &field});
            }
        for (auto& [scope, links] : byScope) {
            Linker linker;
            linker.wishes = &links;
            for (const auto& component : scope->Components()) component->VisitMembers(linker);
            // Besides unknown names, this catches a second node for a member that takes only one.
            for (const auto& link : links)
                if (!link.tied)
                    ReportFault(link.field->place,
                                "field \"" + link.field->name + "\": no class of this file has such a member");
        }
    }

    std::vector<std::pair<const Template::Node*, Object*>> _made;
};

// Compares the whole text, place included. Reload leaves the list alone, so a fault that is still
// there after reading again is not reported twice.
void ReportFault(const Template::Node::Place& place, const std::string& what) {
    std::string fault = std::string(place.file) + ":" + std::to_string(place.line) + ": " + what;
    if (std::find(faults.begin(), faults.end(), fault) != faults.end()) return;
    Mistakes::Report(fault);
    faults.push_back(std::move(fault));
}

Template::Template(std::string name, std::unique_ptr<Node> root) : _name(std::move(name)), _root(std::move(root)) {}
// Defined here because unique_ptr needs the complete Node to delete it, and the header only
// declares that type.
Template::~Template() = default;

const Template* Template::Find(std::string_view path) { return Find(path, {}, {}); }

const Template& Template::Get(std::string_view path) {
    if (const Template* found = Find(path)) return *found;
    std::fprintf(stderr, "there is no template %.*s\n", int(path.size()), path.data());
    std::abort();
}

const Template* Template::Find(std::string_view path, std::string_view parameter, std::string_view value) {
    // "Prefabs/Monster/boss" with the value "sandrake" is kept under
    // "Prefabs/Monster/boss/sandrake". The string needs a variable of its own because key is only
    // a view of it.
    const std::string filled = parameter.empty() ? "" : std::string(path) + '/' + std::string(value);
    const std::string_view key = parameter.empty() ? path : filled;
    if (const auto known = templates.find(key); known != templates.end()) return known->second.get();
    std::unique_ptr<Node> root = ReadTemplate(std::string(path), parameter, value);
    std::unique_ptr<Template> made;
    if (root) {
        // Takes what follows the last slash. Without one, rfind gives npos and adding 1 wraps to
        // 0, so the whole key becomes the name.
        std::string name(key.substr(key.rfind('/') + 1));
        root->name = name;
        made = std::make_unique<Template>(std::move(name), std::move(root));
    }
    return templates.emplace(key, std::move(made)).first->second.get();
}

Object& Template::Make(Object* parent) const {
    Object* object = TemplateMaker::Make(*_root);
    object->SetParent(parent, Keep::Local);
    return *object;
}

Object& Template::MakeHidden(Object& parent) const {
    Object* object = TemplateMaker::Make(*_root);
    // Comes before SetParent, so that the object is already inactive when it joins an active
    // parent.
    object->SetActive(false);
    object->SetParent(&parent, Keep::Local);
    return *object;
}

const std::vector<std::string>& Template::Faults() { return faults; }

// Destroys the templates, so pointers and references from Find and Get must not be used
// afterwards. Objects already made keep their origin text, which OriginOf stores apart.
void Template::Reload() {
    templates.clear();
    ForgetTemplateFiles();
}
