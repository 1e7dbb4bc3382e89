#include "settings/Debug.h"

#include "engine/drawing/DrawList.h"
#include "engine/drawing/Sprites.h"
#include "engine/scene/Drawable.h"
#include "engine/scene/World.h"

void Debug::Write(const char* kind, const Object* context, const std::string& message) {
    std::fprintf(stderr, "%s%s%s%s\n", kind, context ? context->name.c_str() : "", context ? ": " : "",
                 message.c_str());
}

namespace {

class DebugLine : public Drawable {
    COMPONENT(DebugLine, Drawable)

public:
    Vec2 start, end;

    void Draw(DrawList& list) override {
        const Vec2 way = end - start;
        const Vec2 side = Vec2{-way.y, way.x} * (0.01f / std::max(way.Length(), 0.01f));
        list.BeginRun(Space::World, 1 << 20);
        list.Add(Sprites::All().Find("white")->region, {start - side, end - side, end + side, start + side},
                 {.tint = colour});
    }
};

}  // namespace

void Debug::Line(Vec2 start, Vec2 end, Colour color, float duration) {
    Object& object = World::Create("DebugLine");
    auto& line = object.Add<DebugLine>();
    line.start = start;
    line.end = end;
    line.colour = color;
    line.Delay("End", duration, [&object] { object.Destroy(); });
}
