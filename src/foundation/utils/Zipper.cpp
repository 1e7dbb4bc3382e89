/*
 * Packs a text by writing its length in four bytes, adding the bzip2 stream and turning both into
 * Base64. Unpacking takes the same steps backwards and checks each before the next: the letters,
 * the stated length, then the stream and the length it really gave.
 */
#include "foundation/utils/Zipper.h"

#include <bzlib.h>

#include "engine/Common.h"

namespace {

constexpr std::string_view kLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

std::string ToBase64(std::string_view data) {
    std::string out;
    for (size_t i = 0; i < data.size(); i += 3) {
        const auto byte = [&](size_t at) { return at < data.size() ? uint32_t(uint8_t(data[at])) : 0; };
        // Three bytes make 24 bits, read as four letters of six bits each; bytes past the end
        // count as zero.
        const uint32_t three = byte(i) << 16 | byte(i + 1) << 8 | byte(i + 2);
        for (int shift = 18; shift >= 0; shift -= 6) out += kLetters[three >> shift & 63];
    }
    const size_t rest = data.size() % 3;
    // The letters that stand for no data become "=": "M" first gives "TQAA", then "TQ==".
    if (rest) out.replace(out.size() - (3 - rest), 3 - rest, 3 - rest, '=');
    return out;
}

std::optional<std::string> FromBase64(std::string_view text) {
    if (text.size() % 4) return std::nullopt;
    // At most two are padding. Any further "=" is not among the letters and makes the text fail.
    for (int i = 0; i < 2 && text.ends_with('='); ++i) text.remove_suffix(1);
    std::string out;
    uint32_t bits = 0;
    int count = 0;
    for (const char letter : text) {
        const size_t value = kLetters.find(letter);
        if (value == kLetters.npos) return std::nullopt;
        bits = bits << 6 | uint32_t(value);
        // Each letter brings six bits, and a byte leaves once eight are there. "TQ" is 19 and 16:
        // twelve bits, of which the upper eight are 77, "M", and four are left over. Older bits
        // drop out in the cast to char.
        if ((count += 6) < 8) continue;
        count -= 8;
        out += char(bits >> count);
    }
    return out;
}

}  // namespace

std::string Zipper::ZipString(std::string_view sBuffer) {
    std::string out(4 + sBuffer.size() + sBuffer.size() / 100 + 600, '\0');  // bzip2 never needs more
    // Lowest byte first, whatever the machine's own order: a length of 300 is written as 44, 1, 0,
    // 0.
    for (int i = 0; i < 4; ++i) out[i] = char(sBuffer.size() >> 8 * i);
    // Goes in as the room behind the length bytes and comes back as the size used, which the
    // resize needs.
    unsigned size = unsigned(out.size() - 4);
    BZ2_bzBuffToBuffCompress(out.data() + 4, &size, const_cast<char*>(sBuffer.data()), unsigned(sBuffer.size()), 9, 0,
                             0);
    out.resize(4 + size);
    return ToBase64(out);
}

std::optional<std::string> Zipper::UnzipString(std::string_view compbytes) {
    std::optional<std::string> data = FromBase64(compbytes);
    if (!data || data->size() < 4) return std::nullopt;
    size_t length = 0;
    // The cast to uint8_t keeps bytes from 128 up from becoming negative and filling the higher
    // bits.
    for (int i = 0; i < 4; ++i) length |= size_t(uint8_t((*data)[i])) << 8 * i;
    // Has to come before the buffer is made, since its size is taken from the text.
    if (length > kMaxLength) return std::nullopt;

    std::string out(length + 1, '\0');  // one more, so that a stream that goes on is told from one that ends
    unsigned size = unsigned(out.size());
    const int result =
        BZ2_bzBuffToBuffDecompress(out.data(), &size, data->data() + 4, unsigned(data->size() - 4), 0, 0);
    if (result != BZ_OK || size != length) return std::nullopt;
    out.resize(length);
    return out;
}
