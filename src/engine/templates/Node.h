#pragma once
#include "engine/templates/Template.h"

// Templates in the form in which they are stamped out: sub-templates are unfolded, styles and parameters filled in.
struct Template::Node {
    struct Place {
        std::string_view file;  // lasts as long as the program
        int line = 0;
    };
    // An attribute that a component takes: a value, or the name of a method of the file's own class.
    struct Attribute {
        std::string name, value;
        const Node* scope = nullptr;  // the root of the file in which it was written
        Place place;
        mutable bool reported = false;
    };
    struct Part {  // a component
        const ComponentType* type;
        std::vector<Attribute> attributes;  // written for this component alone
    };

    std::string name, tag;
    std::string into;  // the part of the widget around it that takes it up, if that is not the slot
    int layer = 0;
    bool active = true, isRect = false, isSlot = false;
    Vec3 at;
    Vec2 scale{1, 1};
    float turn = 0;
    bool turned = false;
    Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, pivot{0.5f, 0.5f}, size{100, 100};

    std::vector<Part> parts;
    std::vector<Attribute> attributes;  // for whichever component knows the name
    struct Field {
        std::string name;
        const Node* scope;
        Place place;
    };
    std::vector<Field> fields;  // the members that stand for this node
    std::vector<std::unique_ptr<Node>> children;
    Place place;
    mutable const char* origin = nullptr;  // the place as objects carry it
};

void ReportFault(const Template::Node::Place& place, const std::string& what);
// None when there is no such file. The parameter may be empty.
std::unique_ptr<Template::Node> ReadTemplate(const std::string& path, std::string_view parameter,
                                             std::string_view value);
void ForgetTemplateFiles();
