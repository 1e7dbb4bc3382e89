/*
 * Draws a list of quads with one shader program and hands the finished frame back as pixels when
 * asked. Submit first uploads page news, then sorts the quads straight into a mapped vertex buffer
 * and issues one indexed draw call for each batch with something to show. Pages and renderer share
 * the texture arrays: a page owns its array through its texture pointer and holds one layer of it,
 * while _shared keeps the arrays of common pages for reuse. Bindings made in the constructor stay
 * in force for the renderer's whole life, and the later calls lean on them.
 */
#include "engine/rendering/CardRenderer.h"

#include <epoxy/gl.h>

#include <cstddef>
#include <cstring>
#include <stdexcept>
#include <string>

#include "engine/rendering/Halving.h"

#ifdef SANITIZED
#include <sanitizer/lsan_interface.h>
#endif

namespace {

// Common pages in one array, which one call draws. The first array starts small: clearing the memory of a large one
// would hold up the first picture.
constexpr int kSheets = 64, kFirstSheets = 8;
// The shader splits one byte into a layer (below 64) and a size (byte / 64), so a layer number
// must stay under kLayers.
static_assert(kSheets <= DrawList::kLayers);

// A sheet byte of 130 gives size 2 and layer 130 - 2 * 64 = 2. The values in ways arrive as 0 to 1
// and are multiplied by 255 to get the byte back; round() removes the error of that trip. Tint and
// fill are both multiplied by the tint's alpha, so a quad that fades takes its fill along.
const char* const kVertexShader = R"(#version 330
layout(location = 0) in vec2 at;
layout(location = 1) in vec2 place;
layout(location = 2) in vec4 tint;
layout(location = 3) in vec4 fill;
layout(location = 4) in vec4 ways;  // grey, glows, plain, sheet (64: DrawList::kLayers)
uniform vec4 view;
out vec3 uv;
flat out vec4 colour, cover, how;
void main() {
    float sheet = round(ways.w * 255), size = floor(sheet / 64);
    gl_Position = vec4(at * view.xy + view.zw, 0, 1);
    uv = vec3(place, sheet - size * 64);
    colour = vec4(tint.rgb * tint.a, tint.a);
    cover = vec4(fill.rgb * tint.a, fill.a);
    how = vec4(ways.xyz, size);
})";

// Colours are premultiplied, so a quad that glows only has to leave its own alpha out.
const char* const kFragmentShader = R"(#version 330
in vec3 uv;
flat in vec4 colour, cover, how;
uniform sampler2DArray page;
out vec4 result;
void main() {
    vec4 picture = max(textureLod(page, uv, how.w), how.z);
    vec4 c = picture * colour;
    c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(0.3, 0.59, 0.11))), how.x);
    c.rgb = mix(c.rgb, cover.rgb * picture.a, cover.a);
    result = vec4(c.rgb, c.a * (1 - how.y));
})";

// Pages can keep a Layers alive after the renderer has gone. Its destructor asks this flag, as no
// texture may be deleted without the context.
bool isOpen = false;

// The caller owns the shader that comes back. On failure the driver's log, cut to what fits the
// buffer, travels in the exception.
GLuint Compile(GLenum kind, const char* source) {
    const GLuint shader = glCreateShader(kind);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint done = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &done);
    if (!done) {
        char log[1000] = "";
        glGetShaderInfoLog(shader, sizeof log, nullptr, log);
        throw std::runtime_error(std::string("shader: ") + log);
    }
    return shader;
}

}  // namespace

// An array of equally large sheets, each of which holds a page.
struct CardRenderer::Layers : Page::Texture {
    GLuint id = 0;
    // One flag a layer. Its size is also the array's capacity, so the two must change together, as
    // in Grow.
    std::vector<bool> taken;

    Layers(const Page& like, int room) : id(Make(like, room)), taken(room) {}
    ~Layers() override {
        if (isOpen) glDeleteTextures(1, &id);
    }

    // Leaves the new array bound. The layers hold no defined pixels until Upload or Grow writes
    // them.
    static GLuint Make(const Page& like, int room) {
        const int width = like.width, height = int(like.Extent().y);
        GLuint id = 0;
        glGenTextures(1, &id);
        glBindTexture(GL_TEXTURE_2D_ARRAY, id);
        const int sizes = like.HasSmallerSizes() ? kPageSizes : 1;
        for (int i = 0; i < sizes; ++i)
            glTexImage3D(GL_TEXTURE_2D_ARRAY, i, GL_RGBA8, width >> i, height >> i, room, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                         nullptr);
        // With a mipmap filter OpenGL expects sizes down to a single pixel and treats the texture
        // as incomplete otherwise. The limit tells it that the chain ends here.
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAX_LEVEL, sizes - 1);
        // The shader names a whole level, so nothing has to be mixed between two levels, only
        // within one.
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, sizes > 1 ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        // Pages repeat only sideways; up and down the edge pixel goes on.
        const GLint atSides = like.edge == Page::Edge::Repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE;
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, atSides);
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        return id;
    }

    // The first pages of the common size move into a larger array. They go through our memory: what a card has copied
    // by itself, some drivers lose while the machine sleeps.
    void Grow(const Page& like, int room) {
        const GLuint larger = Make(like, room);
        // Sized for the largest level. The smaller ones use just the front of it.
        std::vector<uint8_t> pixels(size_t(4) * Page::kSide * Page::kSide * taken.size());
        for (int size = 0; size < kPageSizes; ++size) {
            const int side = Page::kSide >> size;
            glBindTexture(GL_TEXTURE_2D_ARRAY, id);
            glGetTexImage(GL_TEXTURE_2D_ARRAY, size, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
            glBindTexture(GL_TEXTURE_2D_ARRAY, larger);
            glTexSubImage3D(GL_TEXTURE_2D_ARRAY, size, 0, 0, 0, side, side, GLsizei(taken.size()), GL_RGBA,
                            GL_UNSIGNED_BYTE, pixels.data());
        }
        // Only the id changes. Pages point at this object and keep their layer numbers, so they
        // needn't hear of the move; whoever draws must read the id afterwards.
        glDeleteTextures(1, &id);
        id = larger;
        taken.resize(room);
    }

    bool IsFull() const { return std::find(taken.begin(), taken.end(), false) == taken.end(); }
    uint8_t Take() {
        // Needs a free layer: the caller asks IsFull first, as otherwise the iterator would point
        // past the end.
        const auto layer = std::find(taken.begin(), taken.end(), false);
        *layer = true;
        return uint8_t(layer - taken.begin());
    }
    // Only the flag is cleared. The old pixels stay until the layer's next page writes over them.
    void Leave(uint8_t layer) override { taken[layer] = false; }
};

bool CardRenderer::IsEmulated() {
    const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    const auto holds = [name](const char* word) { return std::strstr(name, word) != nullptr; };
    // The test for null comes first, since the lambda hands name to strstr. A driver without a
    // name counts as emulated.
    return !name || holds("llvmpipe") || holds("softpipe") || holds("Software Rasterizer");
}

CardRenderer::CardRenderer() {
    // epoxy answers ten times the major version plus the minor, so 3.3 is 33.
    if (epoxy_gl_version() < 33) throw std::runtime_error("OpenGL 3.3 is needed");
    isOpen = true;
    _program = glCreateProgram();
    for (const GLuint shader :
         {Compile(GL_VERTEX_SHADER, kVertexShader), Compile(GL_FRAGMENT_SHADER, kFragmentShader)}) {
        glAttachShader(_program, shader);
        // An attached shader is only marked here, and goes when the program is deleted.
        glDeleteShader(shader);
    }
    glLinkProgram(_program);
    GLint linked = 0;
    glGetProgramiv(_program, GL_LINK_STATUS, &linked);
    if (!linked) throw std::runtime_error("the shaders do not link");
    _view = glGetUniformLocation(_program, "view");

    glGenVertexArrays(1, &_array);
    // Stays bound from here on. It also remembers the index buffer and the attributes, so Submit
    // binds none of them again.
    glBindVertexArray(_array);
    glGenBuffers(1, &_vertices);
    glGenBuffers(1, &_indices);
    glBindBuffer(GL_ARRAY_BUFFER, _vertices);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
    using Vertex = DrawList::Vertex;
    // Everything but floats is normalised: a byte of 255 reaches the shader as 1.0.
    const auto attribute = [](GLuint place, GLint size, GLenum type, size_t offset) {
        glEnableVertexAttribArray(place);
        glVertexAttribPointer(place, size, type, type != GL_FLOAT, sizeof(Vertex),
                              reinterpret_cast<const void*>(offset));
    };
    attribute(0, 2, GL_FLOAT, offsetof(Vertex, at));
    attribute(1, 2, GL_FLOAT, offsetof(Vertex, u));
    attribute(2, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, tint));
    attribute(3, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, fill));
    // Takes four bytes in a row from grey on, so the vertex must keep grey, glows, plain and sheet
    // side by side in this order.
    attribute(4, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, grey));
    MakeRoom(4096);

    glEnable(GL_BLEND);
    // Fits premultiplied colours: a source alpha of 0 adds its colour without dimming what lies
    // beneath, which is how a quad glows.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glClearColor(0, 0, 0, 1);
}

CardRenderer::~CardRenderer() {
    // Comes before isOpen is cleared, so that arrays held only here are still deleted from the
    // card. Those a page still holds are left to the end of the context.
    _shared.clear();
    glUseProgram(0);
    glDeleteProgram(_program);
    glDeleteVertexArrays(1, &_array);
    glDeleteBuffers(1, &_vertices);
    glDeleteBuffers(1, &_indices);
    isOpen = false;
}

void CardRenderer::MakeRoom(uint32_t quads) {
    if (quads <= _room) return;
    // At least doubles, so that a slowly growing list doesn't rebuild the indices each frame: 5000
    // quads after 4096 make room for 8192.
    _room = std::max(quads, _room * 2);
    std::vector<uint32_t> indices;
    indices.reserve(_room * 6);
    // Each quad has four corners and two triangles: the second one gets 4, 5, 6 and 4, 6, 7. The
    // pattern doesn't depend on what is drawn, so it is rewritten only when the room grows.
    for (uint32_t v = 0; v < _room * 4; v += 4)
        for (const uint32_t corner : {0, 1, 2, 0, 2, 3}) indices.push_back(v + corner);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * sizeof(uint32_t), indices.data(), GL_STATIC_DRAW);
}

void CardRenderer::Upload(const Page& page) {
    // The limit is looked at before a page begins, so the page that crosses it is still uploaded
    // whole. Pages that already have a texture are not put off.
    if (!page.texture && _uploaded > _uploadMost) return;  // in the next frame
    if (!page.HasNews()) return;
    if (!page.texture) {
        std::shared_ptr<Layers> layers;
        if (page.IsShared()) {
            const auto make = [&page](int room) { return std::make_shared<Layers>(page, room); };
            if (_shared.empty()) _shared.push_back(make(kFirstSheets));
            // Only the first array starts small, and it grows once, to kSheets. When that is full
            // as well, further arrays are made at full size.
            if (_shared[0]->IsFull() && _shared[0]->taken.size() < kSheets) _shared[0]->Grow(page, kSheets);
            const auto free = std::find_if(_shared.begin(), _shared.end(), [](const auto& l) { return !l->IsFull(); });
            layers = free != _shared.end() ? *free : _shared.emplace_back(make(kSheets));
        } else {
            // A page of another size gets an array of its own with one layer, which nothing but
            // the page holds on to.
            layers = std::make_shared<Layers>(page, 1);
        }
        page.layer = layers->Take();
        page.texture = layers;
    }
    // Binds only now, because Make and Grow leave other arrays bound.
    glBindTexture(GL_TEXTURE_2D_ARRAY, static_cast<Layers&>(*page.texture).id);
    for (Page::Patch& patch : page.TakeNews()) {
        // Counts the full size only, and before the loop below replaces the patch by its halves.
        _uploaded += patch.pixels.size();
        for (int size = 0; size < (page.HasSmallerSizes() ? kPageSizes : 1); ++size) {
            if (size) patch = Halved(patch);
            glTexSubImage3D(GL_TEXTURE_2D_ARRAY, size, patch.x, patch.y, page.layer, patch.width, patch.height, 1,
                            GL_RGBA, GL_UNSIGNED_BYTE, patch.pixels.data());
        }
    }
}

void CardRenderer::Draw(DrawList& list, const Viewport& viewport) {
    _uploaded = 0;
    _uploadMost = kUploadBytesOfAFrame;
    Submit(list, viewport);
}

std::vector<uint8_t> CardRenderer::Picture(DrawList& list, const Viewport& viewport) {
    // No count can exceed this, so no page is left for a later frame.
    _uploadMost = SIZE_MAX;
    Submit(list, viewport);
    const size_t row = size_t(viewport.across) * 4;
    std::vector<uint8_t> pixels(row * viewport.up), line(row);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(viewport.left, viewport.bottom, viewport.across, viewport.up, GL_RGBA, GL_UNSIGNED_BYTE,
                 pixels.data());
    // OpenGL reads the lowest row first. Rows are swapped from both ends inwards; of three, the
    // first and the last change places and the middle one stays.
    for (int top = 0, low = viewport.up - 1; top < low; ++top, --low)
        std::swap_ranges(&pixels[top * row], &pixels[top * row] + row, &pixels[low * row]);
    return pixels;
}

void CardRenderer::Submit(DrawList& list, const Viewport& viewport) {
#ifdef SANITIZED
    const __lsan::ScopedDisabler driver;  // it keeps some memory for good when it first draws
#endif
    list.EachPage([this](const Page& page) { Upload(page); });

    // Clearing obeys the scissor box, and the last batch of the frame before has left one on.
    glDisable(GL_SCISSOR_TEST);
    glClear(GL_COLOR_BUFFER_BIT);
    if (list.QuadCount() == 0) return;
    glViewport(viewport.left, viewport.bottom, viewport.across, viewport.up);

    MakeRoom(uint32_t(list.QuadCount()));
    const size_t bytes = list.QuadCount() * sizeof(DrawList::Quad);
    // Fresh storage each frame, so that the card can go on reading the last frame's vertices while
    // the new ones are written.
    glBufferData(GL_ARRAY_BUFFER, _room * sizeof(DrawList::Quad), nullptr, GL_STREAM_DRAW);
    void* const into = glMapBufferRange(GL_ARRAY_BUFFER, 0, bytes, GL_MAP_WRITE_BIT | GL_MAP_INVALIDATE_BUFFER_BIT);
    // Without memory to write to, the frame stays cleared.
    if (!into) return;
    // Writes the quads right into the mapped memory, so it has to end before the buffer is
    // unmapped.
    const auto& batches = list.Sort(static_cast<DrawList::Quad*>(into), viewport.PixelScale(list.GetCamera()));
    glUnmapBuffer(GL_ARRAY_BUFFER);

    glUseProgram(_program);
    const Camera& camera = list.GetCamera();
    int space = -1;
    for (const DrawList::Batch& batch : batches) {
        if (space != int(batch.space)) {
            space = int(batch.space);
            if (batch.space == Space::World) {
                // Puts the camera's place at 0 and the edges of its view at -1 and 1. With a
                // halfHeight of 5 and at.y of 2, a y of 7 becomes 7 / 5 - 2 / 5 = 1.
                const Vec2 scale{1 / camera.HalfWidth(), 1 / camera.halfHeight};
                glUniform4f(_view, scale.x, scale.y, -camera.at.x * scale.x, -camera.at.y * scale.y);
            } else {
                // Canvas places run from 0 to the canvas size: on a width of 800, x = 0 becomes -1
                // and x = 800 becomes 1.
                glUniform4f(_view, 2 / camera.canvas.x, 2 / camera.canvas.y, -1, -1);
            }
        }
        const PixelBox room = viewport.RoomOf(list, batch);
        if (room.IsEmpty()) continue;
        glEnable(GL_SCISSOR_TEST);
        // Boxes count down from the top and OpenGL counts up from the bottom: with a height of
        // 600, a box that ends at 200 starts at 400.
        glScissor(room.left, viewport.height - room.bottom, room.Width(), room.Height());

        // A batch without a texture leaves the last array bound. Where plain is 1, the shader's
        // max() makes the picture white, whatever was sampled.
        if (batch.texture) glBindTexture(GL_TEXTURE_2D_ARRAY, static_cast<const Layers*>(batch.texture)->id);
        // The offset is in bytes: a batch whose first quad is 10 starts at 10 * 6 * 4 = 240.
        glDrawElements(GL_TRIANGLES, GLsizei(batch.count * 6), GL_UNSIGNED_INT,
                       reinterpret_cast<const void*>(size_t(batch.first) * 6 * sizeof(uint32_t)));
    }
}
