/*
 * Turns letters into pictures: HarfBuzz picks and places a text's glyphs, FreeType draws them one
 * by one, and the results are packed onto pages that quads show parts of. A caller gets glyph
 * indexes from Shape and passes them with the same face to Draw, which looks among the sheet's
 * pictures first and draws what is not there yet. Both go through Open, so a closed file comes
 * back when it is needed. The sheet and the last shaping are shared by all callers; throwing the
 * sheet away raises the version, so that holders of older regions know to ask again.
 */
#include "engine/drawing/Fonts.h"

#include <freetype/freetype.h>
#include <freetype/ftglyph.h>
#include <freetype/ftstroke.h>
#include <hb.h>

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <unordered_map>

#include "engine/drawing/Unpackers.h"
#include "engine/platform/Platform.h"

namespace {

constexpr int kPlaces = 4;  // letters stand at quarters of a pixel

struct Source {
    const char* file;
    // Both ends belong to the range. Has refuses a letter outside of it before the file is opened.
    char32_t first = 0, last = 0x10ffff;  // the letters that it is opened for
    // Which font inside the file, for a collection that holds several.
    unsigned index = 0;
    float middle = 0.365f;
};
// In the order of Face, whose number is the index here; from Face::Other on the entries have no
// name of their own. FindOther takes the first match, so the wide ranges must stay at the end.
constexpr Source kSources[] = {
    {.file = "PaytoneOne.ttf", .middle = 0.355f},
    {.file = "BagelFatOne.ttf", .middle = 0.375f},
    {.file = "NotoSansCJK-Bold.ttc", .index = 0},
    {.file = "NotoSansCJK-Bold.ttc", .index = 1},
    {.file = "NotoSansCJK-Bold.ttc", .index = 2},
    {.file = "NotoSansCJK-Bold.ttc", .index = 3},
    {.file = "NotoColorEmoji.ttf"},
    {"NotoSansArmenian-Bold.ttf", 0x530, 0x58f},
    {"NotoSansHebrew-Bold.ttf", 0x590, 0x5ff},
    {"NotoSansArabic-Bold.ttf", 0x600, 0x6ff},
    {"NotoSansThaana-Bold.ttf", 0x780, 0x7bf},
    {"NotoSansDevanagari-Bold.ttf", 0x900, 0x97f},
    {"NotoSansBengali-Bold.ttf", 0x980, 0x9ff},
    {"NotoSansGurmukhi-Bold.ttf", 0xa00, 0xa7f},
    {"NotoSansGujarati-Bold.ttf", 0xa80, 0xaff},
    {"NotoSansOriya-Bold.ttf", 0xb00, 0xb7f},
    {"NotoSansTamil-Bold.ttf", 0xb80, 0xbff},
    {"NotoSansTelugu-Bold.ttf", 0xc00, 0xc7f},
    {"NotoSansKannada-Bold.ttf", 0xc80, 0xcff},
    {"NotoSansMalayalam-Bold.ttf", 0xd00, 0xd7f},
    {"NotoSansSinhala-Bold.ttf", 0xd80, 0xdff},
    {"NotoSansThai-Bold.ttf", 0xe00, 0xe7f},
    {"NotoSansLao-Bold.ttf", 0xe80, 0xeff},
    {"NotoSerifTibetan-Bold.ttf", 0xf00, 0xfff},
    {"NotoSansMyanmar-Bold.ttf", 0x1000, 0x109f},
    {"NotoSansGeorgian-Bold.ttf", 0x10a0, 0x10ff},
    {"NotoSansEthiopic-Bold.ttf", 0x1200, 0x139f},
    {"NotoSansKhmer-Bold.ttf", 0x1780, 0x17ff},
    {"NotoSans-Bold.ttf", 0, 0x1fff},
    {"DejaVuSans-Bold.ttf"},
};

// The assets' own folder comes first, so a font built with the data wins over an installed one.
// Empty when no folder has it, which Has takes as an answer and PathOf as the end.
std::string FindFont(const char* file) {
    const std::string debian = "/usr/share/fonts/";
    for (const std::string& folder : {Platform::Get().folders.assets + "/fonts/", debian + "opentype/noto/",
                                      debian + "truetype/noto/", debian + "truetype/dejavu/"})
        if (std::filesystem::exists(folder + file)) return folder + file;
    return {};
}

std::string PathOf(const char* file) {
    if (std::string path = FindFont(file); !path.empty()) return path;
    std::fprintf(stderr, "The font %s is missing: neither among the built data nor installed.\n", file);
    std::exit(1);
}

// Made at the first call and not freed: FT_Done_FreeType would take the faces that are still open
// with it.
FT_Library Library() {
    static const FT_Library library = [] {
        FT_Library made;
        FT_Init_FreeType(&made);
        return made;
    }();
    return library;
}

// Where a hole is narrower than the contour, the stroker's border turns inside out and leaves a gap. Whatever lies well
// within reach of the letter's own ink is filled.
void FillGaps(FT_BitmapGlyph border, FT_GlyphSlot letter, FT_Vector pen, float contour) {
    // A second copy from the slot, because the caller's has already become the border. The same
    // pen puts both on the same pixels.
    FT_Glyph plain = nullptr;
    if (FT_Get_Glyph(letter, &plain) != 0) return;
    if (FT_Glyph_To_Bitmap(&plain, FT_RENDER_MODE_NORMAL, &pen, true) == 0) {
        const auto* ink = reinterpret_cast<FT_BitmapGlyph>(plain);
        const FT_Bitmap &from = ink->bitmap, &to = border->bitmap;
        // A little short of the contour, to spare its smooth outer edge. A contour of 4 gives a
        // reach of 3.3: seven rows around an ink pixel, the middle one 3 pixels to either side,
        // the outermost 1.
        const float reach = contour - 0.7f;
        for (int row = 0; row < int(from.rows); ++row)
            for (int column = 0; column < int(from.width); ++column) {
                // The faint pixels at the letter's edge don't count as ink, or the filling would
                // reach too far.
                if (from.buffer[row * from.pitch + column] < 160) continue;
                // left and top are measured from the pen, top upwards, while rows count downwards.
                // With a border top of 24 and an ink top of 20, ink row 0 is border row 4.
                const int x = column + ink->left - border->left, y = row + border->top - ink->top;
                for (int line = std::max(0, y - int(reach)); line <= std::min(int(to.rows) - 1, y + int(reach));
                     ++line) {
                    const int half = int(std::sqrt(std::max(0.f, reach * reach - float((line - y) * (line - y)))));
                    const int first = std::max(0, x - half), last = std::min(int(to.width) - 1, x + half);
                    if (first <= last) std::fill_n(&to.buffer[line * to.pitch + first], last - first + 1, 255);
                }
            }
    }
    // Right in both cases: a successful conversion has freed the outline and put the bitmap in its
    // place, a failed one has left the outline.
    FT_Done_Glyph(plain);
}

}  // namespace

// One open font as both libraries see it. FreeType reads straight from the blob's memory, so the
// blob must live as long as the face.
struct Fonts::File {
    hb_blob_t* data;
    hb_face_t* shapes;
    hb_font_t* font;
    hb_buffer_t* buffer = hb_buffer_create();
    FT_Face face = nullptr;
    // The size last set on the face; Draw sets it again only when it differs.
    float pixels = 0;
    unsigned em;

    explicit File(const Source& source) {
        // Mapped, not read: of twenty megabytes, a text needs a few pages.
        data = hb_blob_create_from_file(PathOf(source.file).c_str());
        shapes = hb_face_create(data, source.index);
        font = hb_font_create(shapes);
        // HarfBuzz gives positions in these units unless a scale is set; Shape divides by them.
        em = hb_face_get_upem(shapes);
        unsigned size = 0;
        const char* bytes = hb_blob_get_data(data, &size);
        if (FT_New_Memory_Face(Library(), reinterpret_cast<const FT_Byte*>(bytes), size, source.index, &face) != 0) {
            std::fprintf(stderr, "The font %s can't be read.\n", source.file);
            std::exit(1);
        }
    }
    ~File() {
        FT_Done_Face(face);
        hb_buffer_destroy(buffer);
        hb_font_destroy(font);
        hb_face_destroy(shapes);
        hb_blob_destroy(data);
    }
};

// Pages that fill up with letters, row by row.
struct Fonts::Sheet {
    // Regions keep a page's address. It stays the same when the vector grows, since only the
    // pointers move.
    std::vector<std::unique_ptr<Page>> pages;
    std::unordered_map<uint64_t, Picture> pictures;
    // The next free place on the last page, and the height of the current row so far.
    int x = 0, y = 0, row = 0;
    size_t room = 0;  // in pages

    // Fills the last page only; what is left free on earlier ones stays so. Neither side may
    // exceed Page::kSide, since even a new page holds no more. A picture of 30 by 41 moves x on by
    // 32 and makes the row at least 44 high.
    Region Put(int width, int height, std::vector<uint8_t> pixels) {
        if (x + width > Page::kSide) {
            x = 0;
            y += row;
            row = 0;
        }
        if (pages.empty() || y + height > Page::kSide) {
            pages.push_back(std::make_unique<Page>(Page::kSide, Page::kSide));
            // It may get the memory of an earlier page, whose rests would show between the letters.
            std::vector<uint8_t> clear = TakeReadyPixels();
            clear.resize(size_t(4) * Page::kSide * Page::kSide);
            pages.back()->Write(0, 0, Page::kSide, Page::kSide, std::move(clear));
            x = y = row = 0;
        }
        Page& page = *pages.back();
        page.Write(x, y, width, height, std::move(pixels));
        const Region region = page.Part(float(x), float(y), float(width), float(height));
        // On fours, so that neighbours stay apart in the page's smaller copies.
        x += (width + 3) / 4 * 4;
        row = std::max(row, (height + 3) / 4 * 4);
        return region;
    }
};

Fonts::Fonts() : _files(std::size(kSources)), _sheet(std::make_unique<Sheet>()) {}
Fonts::~Fonts() = default;

// Never taken down: texts may outlive everything else.
Fonts& Fonts::Get() {
    static Fonts& one = *new Fonts;
    return one;
}

// Opens a font at its first use and again after CloseFiles. The program ends when the file is
// missing, so ask Has first for a face from Emoji on.
Fonts::File& Fonts::Open(Face face) {
    std::unique_ptr<File>& file = _files[int(face)];
    if (!file) file = std::make_unique<File>(kSources[int(face)]);
    return *file;
}

float Fonts::Middle(Face face) { return kSources[int(face)].middle; }

bool Fonts::Has(Face face, char32_t letter) {
    // Looked up once, so a font installed while the program runs is not noticed before the next
    // start.
    static const std::vector<bool> isInstalled = [] {
        std::vector<bool> found;
        for (const Source& source : kSources) found.push_back(!FindFont(source.file).empty());
        return found;
    }();
    const Source& source = kSources[int(face)];
    if (letter < source.first || letter > source.last) return false;
    if (face >= Face::Emoji && !isInstalled[size_t(face)]) return false;
    // Index 0 is the font's sign for a missing letter.
    return FT_Get_Char_Index(Open(face).face, letter) != 0;
}

// U+0E01 lies in the Thai range and also in the wide one of NotoSans-Bold; the Thai font stands
// earlier and is asked first.
std::optional<Face> Fonts::FindOther(char32_t letter) {
    for (size_t face = size_t(Face::Other); face < std::size(kSources); ++face)
        if (Has(Face(face), letter)) return Face(face);
    return {};
}

void Fonts::SetPixelScale(float scale) {
    if (scale == _scale) return;
    _scale = scale;
    ForgetPictures();
}

void Fonts::Tidy() {
    // The first frame on a new sheet tells what one screen needs; a large window's may be several pages.
    constexpr size_t kLeastRoom = 10;
    // Set once for each sheet, at the first call that finds pages: 3 pages give room for 10, 7
    // pages for 14. A new sheet starts at 0 and is measured afresh.
    if (!_sheet->room && !_sheet->pages.empty()) _sheet->room = std::max(kLeastRoom, 2 * _sheet->pages.size());
    if (_sheet->pages.size() > _sheet->room) ForgetPictures();
}

// Destroys the pages too, so regions and Picture references given out before must not be used any
// more.
void Fonts::ForgetPictures() {
    _sheet = std::make_unique<Sheet>();
    ++_version;
}

// The slots stay, as a face's number is its index. Pictures stay as well, since the pages have
// their own pixels.
void Fonts::CloseFiles() {
    for (std::unique_ptr<File>& file : _files) file.reset();
}

size_t Fonts::CountPages() const { return _sheet->pages.size(); }

const std::vector<Fonts::Shaped>& Fonts::Shape(Face face, const char32_t* letters, size_t count) {
    File& file = Open(face);
    hb_buffer_clear_contents(file.buffer);
    hb_buffer_add_utf32(file.buffer, reinterpret_cast<const uint32_t*>(letters), int(count), 0, int(count));
    // Direction and script are taken from the letters themselves, so they should all be of one
    // script. From right-to-left scripts the glyphs come out left to right, with the clusters
    // counting down.
    hb_buffer_guess_segment_properties(file.buffer);
    hb_shape(file.font, file.buffer, nullptr, 0);

    unsigned glyphs = 0;
    const hb_glyph_info_t* info = hb_buffer_get_glyph_infos(file.buffer, &glyphs);
    const hb_glyph_position_t* place = hb_buffer_get_glyph_positions(file.buffer, &glyphs);
    // With 1000 units to the em, an advance of 600 becomes 0.6 sizes, which holds for whatever
    // size is drawn later.
    const float unit = 1 / float(file.em);
    // After shaping, codepoint holds the glyph's index in the font, no longer the letter.
    _shaped.clear();
    for (unsigned i = 0; i < glyphs; ++i)
        _shaped.push_back({info[i].codepoint, info[i].cluster, place[i].x_advance * unit, place[i].x_offset * unit,
                           place[i].y_offset * unit});
    return _shaped;
}

// Such a font holds pictures of one size, which are made smaller here.
void Fonts::DrawInColours(File& file, uint32_t glyph, float pixels, Picture& picture) {
    picture.hasColours = true;
    if (FT_Select_Size(file.face, 0) != 0 || FT_Load_Glyph(file.face, glyph, FT_LOAD_COLOR) != 0) return;
    const FT_GlyphSlot slot = file.face->glyph;
    const FT_Bitmap& map = slot->bitmap;
    if (map.pixel_mode != FT_PIXEL_MODE_BGRA || map.width == 0 || map.rows == 0) return;

    // y_ppem counts in 64ths of a pixel. For 32 pixels from a font of 128, the scale is 32 * 64 /
    // 8192 = 0.25, and a map of 136 by 128 becomes 34 by 32.
    const float scale = pixels * 64 / float(file.face->available_sizes[0].y_ppem);
    const int width = std::max(1, int(float(map.width) * scale)), height = std::max(1, int(float(map.rows) * scale));
    constexpr int kRim = 1;
    std::vector<uint8_t> small(size_t(width + 2 * kRim) * (height + 2 * kRim) * 4);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            // Each small pixel is the mean of the block it covers: from 136 to 34 columns, pixel 1
            // takes columns 4 to 7. At least one column and row are taken, so the count is never
            // 0.
            const int left = x * int(map.width) / width, right = std::max(left + 1, (x + 1) * int(map.width) / width);
            const int top = y * int(map.rows) / height, bottom = std::max(top + 1, (y + 1) * int(map.rows) / height);
            int sums[4] = {};
            for (int row = top; row < bottom; ++row)
                for (int column = left; column < right; ++column)
                    for (int i = 0; i < 4; ++i) sums[i] += map.buffer[row * map.pitch + column * 4 + i];
            uint8_t* to = &small[(size_t(y + kRim) * (width + 2 * kRim) + x + kRim) * 4];
            const int count = (right - left) * (bottom - top);
            // FreeType's colours are already multiplied by alpha, as Page wants them, so a plain
            // mean is right.
            for (int i = 0; i < 4; ++i) to[i] = uint8_t(sums[i == 3 ? 3 : 2 - i] / count);  // from BGRA
        }
    picture.region = _sheet->Put(width + 2 * kRim, height + 2 * kRim, std::move(small));
    const Vec2 corner{std::round(float(slot->bitmap_left) * scale) - kRim,
                      std::round(float(slot->bitmap_top) * scale) - float(height) - kRim};
    picture.box = {corner, corner + Vec2{float(width + 2 * kRim), float(height + 2 * kRim)}};
}

// The reference holds until the pictures are forgotten: the map doesn't move its elements when it
// grows.
const Fonts::Picture& Fonts::Draw(Face face, uint32_t glyph, float pixels, float contour, float x) {
    // Rounded down to a quarter: 0.3 gives place 1, and 1 is held at place 3.
    const int place = std::clamp(int(x * kPlaces), 0, kPlaces - 1);
    // In eighths of a pixel: 20.5 becomes 164. The masks keep the key's fields apart, for sizes
    // below 8192 and contours below 512 pixels.
    const uint64_t size = uint64_t(std::lround(pixels * 8)) & 0xffff, edge = uint64_t(std::lround(contour * 8)) & 0xfff;
    const uint64_t key =
        uint64_t(place) | uint64_t(glyph & 0xffff) << 8 | size << 24 | edge << 40 | uint64_t(face) << 52;
    const auto known = _sheet->pictures.find(key);
    if (known != _sheet->pictures.end()) return known->second;
    // Entered before it is drawn, so that a blank or a glyph that fails is remembered as an empty
    // picture and not tried again at each call.
    Picture& picture = _sheet->pictures[key];

    File& file = Open(face);
    if (!FT_IS_SCALABLE(file.face)) {
        if (contour == 0) DrawInColours(file, glyph, pixels, picture);
        return picture;
    }
    if (file.pixels != pixels) {
        // At 72 dots to the inch a point is a pixel, so the size can be given in 64ths of a pixel.
        FT_Set_Char_Size(file.face, 0, FT_F26Dot6(std::lround(pixels * 64)), 72, 72);
        file.pixels = pixels;
    }
    // Without hinting the outline keeps its proportions and fits the advances from Shape, which
    // know no pixel size.
    if (FT_Load_Glyph(file.face, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0 ||
        file.face->glyph->format != FT_GLYPH_FORMAT_OUTLINE)
        return picture;
    FT_Glyph shape = nullptr;
    if (FT_Get_Glyph(file.face->glyph, &shape) != 0) return picture;
    if (contour > 0) {
        FT_Stroker stroker = nullptr;
        FT_Stroker_New(Library(), &stroker);
        FT_Stroker_Set(stroker, FT_Fixed(std::lround(contour * 64)), FT_STROKER_LINECAP_ROUND,
                       FT_STROKER_LINEJOIN_ROUND, 0);
        // Only the outer border is kept, and drawing fills it: the result is the whole widened
        // letter, not a ring.
        FT_Glyph_StrokeBorder(&shape, stroker, false, true);
        FT_Stroker_Done(stroker);
    }
    FT_Vector pen{64 * place / kPlaces, 0};
    if (FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, &pen, true) == 0) {
        auto* drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
        if (contour > 1) FillGaps(drawn, file.face->glyph, pen, contour);
        const FT_Bitmap& map = drawn->bitmap;
        // A letter too large for a page with its rim stays blank.
        if (map.width > 0 && map.rows > 0 && map.width + 2 < unsigned(Page::kSide) &&
            map.rows + 2 < unsigned(Page::kSide)) {
            // With a clear rim, so that neighbours don't show when the letter is scaled.
            const int width = int(map.width) + 2, height = int(map.rows) + 2;
            // The coverage goes into all four bytes, which is white multiplied by alpha, ready to
            // be tinted.
            std::vector<uint8_t> white(size_t(width) * height * 4);
            for (unsigned r = 0; r < map.rows; ++r)
                for (unsigned c = 0; c < map.width; ++c)
                    std::fill_n(&white[((r + 1) * width + c + 1) * 4], 4, map.buffer[int(r) * map.pitch + int(c)]);
            picture.region = _sheet->Put(width, height, std::move(white));
            // The lower left corner, with y upwards. A top of 20 and 24 rows give a height of 26
            // and a corner at -5: the rim below the lowest row, which ends at -4.
            const Vec2 corner{float(drawn->left - 1), float(drawn->top + 1 - height)};
            picture.box = {corner, corner + Vec2{float(width), float(height)}};
        }
    }
    FT_Done_Glyph(shape);
    return picture;
}
