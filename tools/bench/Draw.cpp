/*
 * Measures a frame of 4,000 turned sprites drawn through the engine's DrawList: the memory it
 * takes, and its time against SDL's renderer with quads of the same size and place. Both sides
 * split the sprites evenly over four pages and read one pixel back, so that the drawing itself is
 * in the time.
 */
#include <SDL.h>
#include <epoxy/gl.h>

#include <algorithm>
#include <cmath>
#include <memory>
#include <vector>

#include "Bench.h"
#include "engine/drawing/DrawList.h"
#include "engine/platform/Platform.h"

namespace {

constexpr int kSprites = 4000, kPages = 4;
constexpr float kHalf = 16;

// turn is in radians, as Bare uses it; fill converts it to degrees for Matrix::Place.
struct BenchSprite {
    Vec2 at;
    float turn;
};

// Squares of 16 pixels. With a side of 64, pixel 0 gives 0 and is dark, while pixel 16 and pixel
// 1024, the start of row 16, give 1 and 65 and are light. Alpha gets the same value, so the dark
// squares are partly transparent.
std::vector<uint8_t> Checkered(int side) {
    std::vector<uint8_t> pixels(size_t(side) * side * 4);
    for (int i = 0; i < side * side; ++i)
        std::fill_n(&pixels[i * 4], 4, uint8_t((i / 16 + i / side / 16) % 2 ? 255 : 90));
    return pixels;
}

// The same quads through SDL's renderer, one call a page.
struct Bare {
    SDL_Window* window = SDL_CreateWindow("", 0, 0, 1280, 720, SDL_WINDOW_OPENGL);
    SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
    SDL_Texture* pages[kPages];
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;

    Bare() {
        for (SDL_Texture*& page : pages) {
            page =
                SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, Page::kSide, Page::kSide);
            SDL_UpdateTexture(page, nullptr, Checkered(Page::kSide).data(), Page::kSide * 4);
            SDL_SetTextureBlendMode(page, SDL_BLENDMODE_BLEND);
            SDL_SetTextureScaleMode(page, SDL_ScaleModeLinear);
        }
    }
    ~Bare() {
        // This frees the pages as well, and has to come before the window goes.
        SDL_DestroyRenderer(renderer);
        SDL_DestroyWindow(window);
    }

    void Draw(const std::vector<BenchSprite>& sprites) {
        SDL_RenderClear(renderer);
        const size_t each = sprites.size() / kPages;
        for (int page = 0; page < kPages; ++page) {
            vertices.clear();
            indices.clear();
            for (size_t i = page * each; i < (page + 1) * each; ++i) {
                const BenchSprite& s = sprites[i];
                // x and y are half a side, turned. At a turn of 0 they are 16 and 0, which puts
                // the first corner 16 to the left of the centre and 16 above it.
                const float x = std::cos(s.turn) * kHalf, y = std::sin(s.turn) * kHalf;
                const SDL_Color white{255, 255, 255, 255};
                const int first = int(vertices.size());
                vertices.push_back({{s.at.x - x + y, s.at.y - y - x}, white, {0, 0}});
                vertices.push_back({{s.at.x + x + y, s.at.y + y - x}, white, {0.0625f, 0}});
                vertices.push_back({{s.at.x + x - y, s.at.y + y + x}, white, {0.0625f, 0.0625f}});
                vertices.push_back({{s.at.x - x - y, s.at.y - y + x}, white, {0, 0.0625f}});
                // Two triangles share four corners: the second sprite starts at 4 and adds 4, 5,
                // 6, 4, 6, 7.
                for (const int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
            }
            SDL_RenderGeometry(renderer, pages[page], vertices.data(), int(vertices.size()), indices.data(),
                               int(indices.size()));
        }
        SDL_RenderPresent(renderer);
        SDL_Rect pixel{0, 0, 1, 1};
        uint32_t colour;
        SDL_RenderReadPixels(renderer, &pixel, SDL_PIXELFORMAT_RGBA32, &colour, 4);  // until all is drawn
    }
};

}  // namespace

MEASURES(draw) {
    std::vector<BenchSprite> sprites;
    Random random(7);
    for (int i = 0; i < kSprites; ++i)
        sprites.push_back({{random.Float(0, 1280), random.Float(0, 720)}, random.Float(0, 6)});

    const std::unique_ptr<Platform> platform = OpenWindow({.offScreen = true, .drawing = Drawing::Card});
    // A figure of 1 against a goal of 0, so that a missing window shows in the output.
    if (!platform) return Measure("a window to draw in", 0, 1);
    SDL_Window* const window = SDL_GL_GetCurrentWindow();
    const SDL_GLContext context = SDL_GL_GetCurrentContext();
    platform->SetStep(1 / 60.0);
    std::vector<std::unique_ptr<Page>> pages;
    for (int i = 0; i < kPages; ++i) {
        pages.push_back(std::make_unique<Page>(Page::kSide, Page::kSide));
        pages.back()->Write(0, 0, Page::kSide, Page::kSide, Checkered(Page::kSide));
    }

    DrawList list;
    const auto fill = [&](const std::vector<BenchSprite>& shown) {
        list.Clear({});
        list.BeginRun(Space::Interface);
        for (size_t i = 0; i < shown.size(); ++i) {
            // Sprites 0 to 999 take page 0 and 1,000 to 1,999 page 1, the same runs that Bare
            // draws with one call each.
            const Region region = pages[i * kPages / shown.size()]->Part(0, 0, 64, 64);
            list.Add(region, {Matrix::Place(shown[i].at, shown[i].turn * 57.3f, {1, 1}),
                              Box{{-kHalf, -kHalf}, {kHalf, kHalf}}});
        }
    };
    const auto frame = [&](const std::vector<BenchSprite>& shown) {
        // Bare's renderer makes a context of its own current, so this one is taken back before
        // each frame.
        SDL_GL_MakeCurrent(window, context);
        platform->NextFrame();
        fill(shown);
        platform->Show(list);
        uint32_t colour;
        glReadPixels(0, 0, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, &colour);  // until all is drawn
    };
    // The first frame may take memory for what is kept from then on; only the second is counted.
    frame(sprites);
    Measure("memory taken in a frame, after the first", 0, double(Allocations([&] { frame(sprites); })));

    Bare bare;
    Measure("4,000 turned sprites, to SDL's geometry call", 1.5,
            Ratio([&] { frame(sprites); }, [&] { bare.Draw(sprites); }));
}
