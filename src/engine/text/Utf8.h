/*
 * Counts, cuts and builds UTF-8 text by the bytes that begin a letter.
 */
#pragma once
#include <algorithm>
#include <string>
#include <string_view>

// All texts are UTF-8, where a letter takes one to four bytes.

inline bool BeginsLetter(char byte) { return (byte & 0xc0) != 0x80; }
inline int CountLetters(std::string_view text) { return int(std::ranges::count_if(text, BeginsLetter)); }

inline std::string_view FirstLetters(std::string_view text, int count) {
    // The count falls only at first bytes, so no letter is split; a shorter text comes back whole.
    const auto end = std::ranges::find_if(text, [&count](char byte) { return BeginsLetter(byte) && count-- == 0; });
    return {text.begin(), end};
}

inline void AppendLetter(std::string& text, char32_t code) {
    constexpr unsigned char kFirstByte[] = {0, 0xc0, 0xe0, 0xf0};
    // 0xe9 needs one following byte: 0xc0 | 3, then 0x80 | 0x29, gives c3 a9.
    const int following = (code >= 0x80) + (code >= 0x800) + (code >= 0x10000);
    text += char(kFirstByte[following] | code >> 6 * following);
    for (int i = following - 1; i >= 0; --i) text += char(0x80 | (code >> 6 * i & 0x3f));
}
