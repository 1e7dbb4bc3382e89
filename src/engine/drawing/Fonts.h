#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/drawing/Page.h"

// The font files and their letters as pictures. TextPicture stands on this; nothing else needs it.

// The four shapes of Noto Sans CJK differ in the signs that Japanese and Chinese share. The rest is for what players
// write: little pictures, and from Other on all the world's scripts, a font each.
enum class Face : uint8_t { Display, Korean, TextJapanese, TextKorean, TextSimplified, TextTraditional, Emoji, Other };

class Fonts {
public:
    static Fonts& Get();

    bool Has(Face face, char32_t letter);  // never, when a font for what players write is not installed
    std::optional<Face> FindOther(char32_t letter);
    // From the baseline to the middle of the capitals, in sizes: what a text is centred by.
    static float Middle(Face face);

    struct Shaped {
        uint32_t glyph, cluster;  // the index of the letter it belongs to
        float advance, x, y;      // in sizes
    };
    // Kerned and with ligatures. Valid until the next call.
    const std::vector<Shaped>& Shape(Face face, const char32_t* letters, size_t count);

    struct Picture {
        Region region;
        Box box;                  // from the pen, in pixels of the window; empty for a blank
        bool hasColours = false;  // of its own, and no contour
    };
    // The letter, or its contour: the letter widened by so many pixels to all sides. x is the pen's place between two
    // pixels, 0 to 1.
    const Picture& Draw(Face face, uint32_t glyph, float pixels, float contour, float x);

    // Between frames: throws all pictures away once they fill too many pages. Those in use come back by themselves.
    void Tidy();
    size_t CountPages() const;
    // Counts up when pictures made before are gone: they were too many, or the window changed its size or closed.
    uint32_t Version() const { return _version; }
    void ForgetPictures();
    // An open file holds a megabyte. Those in use open again by themselves.
    void CloseFiles();
    void SetPixelScale(float scale);
    float PixelScale() const { return _scale; }

private:
    Fonts();
    ~Fonts();
    struct File;
    struct Sheet;
    File& Open(Face face);
    void DrawInColours(File& file, uint32_t glyph, float pixels, Picture& picture);

    std::vector<std::unique_ptr<File>> _files;
    std::unique_ptr<Sheet> _sheet;
    std::vector<Shaped> _shaped;
    float _scale = 1;
    uint32_t _version = 1;
};
