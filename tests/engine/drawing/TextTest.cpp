/*
 * Follows text from bytes to placed letters: tags and UTF-8 are read into letters, and a
 * TextPicture breaks, shrinks or cuts the words to suit a box. Where shrinking is tested, the box
 * is a fraction of a width measured first without one, so the numbers don't hang on the font.
 * Places have y pointing up, and positions in the text are counted in bytes.
 */
#include <gtest/gtest.h>

#include "engine/drawing/Fonts.h"
#include "engine/drawing/Letters.h"
#include "engine/drawing/Text.h"
#include "engine/platform/Platform.h"
#include "engine/text/Utf8.h"

TEST(Letters, TagsAndBrokenTextAreRead) {
    // Each digit is an index into colours, where 0 is the one the text starts with. In the first
    // case a has 0, b takes 1 and c 2; a closing tag returns to the colour around it, so d has 1
    // and e 0 again.
    const struct {
        const char* text;
        bool tags;
        const char32_t* letters;
        const char* colours;  // of each letter
    } cases[] = {
        {"a<color=#ff000080>b<color=#00ff00>c</color>d</color>e", true, U"abcde", "01210"},
        {"2K<s>90</s>!", true, U"2K90!", "00000"},
        {"</color>a<color=red>", true, U"a<color=red>", "000000000000"},
        {"<color=#ff0000>a</color>", false, U"<color=#ff0000>a</color>", "000000000000000000000000"},
        {"<color=#ff00", true, U"<color=#ff00", "000000000000"},
        {"é한😀", true, U"é한😀", "000"},
        {"\xff\xea\xb0", true, U"\xfffd\xfffd", "00"},
    };
    for (const auto& c : cases) {
        std::vector<Letter> letters;
        std::vector<Colour> colours{{}};
        ReadLetters(c.text, c.tags, letters, colours);
        std::u32string read;
        std::string used;
        for (const Letter& l : letters) {
            read += l.code;
            used += char('0' + l.colour);
        }
        EXPECT_EQ(read, c.letters) << c.text;
        EXPECT_EQ(used, c.colours) << c.text;
    }
}

class TextTest : public testing::Test {
protected:
    // Stands before the picture so that it is built first and destroyed last.
    Platform platform;
    TextPicture text;

    // The text with a bar where a new line begins.
    std::string Lines(std::string_view words, float width) {
        // With fits off the size stays 20, so the width alone decides the breaks; a width of 0
        // sets no limit.
        text.Set(words, {.font = FontRole::Text, .size = 20, .wraps = true, .fits = false}, {width, 0});
        std::string broken;
        float line = text.PlaceOf(0).y;
        for (size_t i = 0; i < words.size(); ++i) {
            // A lower y means a new line, with 1 to spare for small differences. Only the first
            // byte of a letter is asked, so that the bar can't split a letter of several bytes.
            if (BeginsLetter(words[i]) && text.PlaceOf(i).y < line - 1) {
                broken += '|';
                line = text.PlaceOf(i).y;
            }
            broken += words[i];
        }
        return broken;
    }
};

TEST_F(TextTest, WrapsBetweenWordsAndInJapaneseAnywhereBeforeLetters) {
    const struct {
        const char *text, *lines;
        // A Japanese letter is about as wide as the size, 20, so 82 holds four. 始まった would fit,
        // but then the full stop would begin a line, so た goes down with it.
        float width;
    } cases[] = {
        {"one two three", "one two |three", 90},
        {"one\ntwo", "one\n|two", 0},
        {"몬스터를 물리치고", "몬스터를 |물리치고", 100},  // not inside of a word
        {"冒険は始まった。", "冒険は|始まった。", 102},    // after a phrase where that fits
        {"始まった。", "始まっ|た。", 82},                 // no small letter or full stop begins a line
        {"攻撃力成長", "攻撃力|成長", 82},
        {"気絶の確率は60%の予定", "気絶の確率は|60%の予定", 162},
        {"概率5%（坚持加成）", "概率5%|（坚持加成）", 162},
        {"one two %", "one |two %", 80},
        {"unbreakable", "unbre|akable", 70},
        {"赤いスカーフ", "赤い|スカーフ", 102},              // nor inside of a foreign word
        {"one two three four", "one two |three four", 150},  // no word alone where two fit
    };
    for (const auto& c : cases) EXPECT_EQ(Lines(c.text, c.width), c.lines);
}

TEST_F(TextTest, ShrinksToFourFifthsThenEndsInDots) {
    const TextStyle style{.size = 20};
    text.Set("Ornamental", style);
    const float wide = text.PreferredSize().x;
    EXPECT_FLOAT_EQ(text.Bounds().Size().x, wide);

    text.Set("Ornamental", style, {wide * 0.9f, 40});
    EXPECT_NEAR(text.Bounds().Size().x, wide * 0.9f, 0.1f);
    EXPECT_NEAR(text.Bounds().Size().y, 20 * 0.9f * style.lineHeight, 0.1f);

    // Half the width would need size 10, but 16 is the floor, so the rest is cut off.
    text.Set("Ornamental", style, {wide * 0.5f, 40});
    EXPECT_LE(text.Bounds().Size().x, wide * 0.5f);
    EXPECT_NEAR(text.Bounds().Size().y, 20 * 0.8f * style.lineHeight, 0.1f);
    EXPECT_FLOAT_EQ(text.PreferredSize().x, wide);  // what it would like does not change
}

TEST_F(TextTest, AContourDoesNotCutWhatShrinkingCanFit) {
    const TextStyle style{.size = 20, .contour = 3};
    text.Set("One two three four", style);
    text.Set("One two three four", style, {text.PreferredSize().x * 0.85f, 40});
    EXPECT_FALSE(text.IsCut());
}

TEST_F(TextTest, ShrinksRatherThanBreakAWordIfThatHelps) {
    const TextStyle style{.size = 20, .wraps = true, .lineHeight = 1};
    text.Set("Ornamental", style);
    const float wide = text.PreferredSize().x;

    // An exact fit would be 18.4, but the size settles at 18. At 0.7 it would have to be 14, below
    // the floor of 16, so the word is broken into two lines of 20 instead.
    text.Set("Ornamental", style, {wide * 0.92f, 100});
    EXPECT_NEAR(text.Bounds().Size().y, 18, 0.1f);  // one line, smaller
    text.Set("Ornamental", style, {wide * 0.7f, 100});
    EXPECT_NEAR(text.Bounds().Size().y, 40, 0.1f);  // two in full size
}

TEST_F(TextTest, KoreanUnitsLeaveTheDigitsAsTheyAre) {
    const auto widthOf12 = [](std::string_view text, float size = 18) {
        TextPicture picture;
        picture.Set(text, {.size = size});
        // Byte 2 comes right after the digits, so its place is their width, which changes when
        // another font draws them.
        return picture.PlaceOf(2).x;
    };
    for (const char* amount : {"12만34", "12 억", "12<s>만</s> +5%"})
        EXPECT_EQ(widthOf12(amount), widthOf12("12")) << amount;
    for (const char* words : {"12마리", "12만 마리"}) EXPECT_NE(widthOf12(words), widthOf12("12")) << words;
    EXPECT_NE(widthOf12("12만", 40), widthOf12("12", 40));  // there is a display font for them
}

TEST_F(TextTest, TheCaretFollowsTheLetters) {
    const std::string name = "A한b";
    text.Set(name, {.size = 20, .tags = false}, {200, 40});
    // The Korean letter takes three bytes, so letters begin at 0, 1 and 4, and 5 is the end.
    for (const size_t byte : {size_t(0), size_t(1), size_t(4), name.size()})
        EXPECT_EQ(text.ByteAt(text.PlaceOf(byte)), byte);
    EXPECT_EQ(text.PlaceOf(0), (Vec2{0, 20}));
    text.Set("", {.size = 20, .alignX = AlignX::Centre}, {200, 40});
    EXPECT_EQ(text.PlaceOf(0), (Vec2{100, 20}));
}

TEST_F(TextTest, WhatPlayersWriteIsDrawnOrLeftOut) {
    for (const char* words : {"hi 😀", "שלום עולם", "مرحبا", "👍🏽", "cafe\u0301"}) {
        text.Set(words, {.size = 20, .tags = false});
        EXPECT_EQ(text.MissingLetter(), 0u) << words;
    }
    text.Set("ab", {.font = FontRole::Text});
    const float wide = text.PreferredSize().x;
    // U+10FFFD is for private use, so no font is expected to have it.
    text.Set("a\U0010fffdb", {.font = FontRole::Text});
    EXPECT_EQ(text.MissingLetter(), U'\U0010fffd');
    EXPECT_NEAR(text.PreferredSize().x, wide, 2);
}

TEST_F(TextTest, EverNewLettersDoNotFillTheMemory) {
    const uint32_t firstSheet = Fonts::Get().Version();
    for (uint32_t glyph = 2000; glyph < 2400; ++glyph) {
        // Each glyph is a new one, so old pages have to make way, yet the version may change fewer
        // than 10 times in 400 letters.
        Fonts::Get().Tidy();
        ASSERT_TRUE(Fonts::Get().Draw(Face::TextJapanese, glyph, 100, 0, 0).region.page);
        ASSERT_LE(Fonts::Get().CountPages(), 11u);
    }
    EXPECT_LT(Fonts::Get().Version() - firstSheet, 10u) << "the sheet is thrown away all the time";
}
