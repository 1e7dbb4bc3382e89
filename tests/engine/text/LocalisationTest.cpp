/*
 * Loads a small table of texts in two languages and checks lookup, the fallback to English, number
 * signs and the news of a changed language. The chosen language is shared by the program, so each
 * test ends by going back to English.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "engine/text/Localisation.h"
#include "tests/TemporaryFolder.h"

namespace {

class LocalisationTest : public testing::Test {
protected:
    void SetUp() override {
        // The bars stand for zero bytes. Names and codes of the languages come first, up to an
        // empty cell; then each key is followed by one text per language. The second text has an
        // empty Korean cell, which is what makes it fall back.
        std::string cells =
            "English|en|Korean|ko||Notice/str_Hello|Hello {0}|{0}, 안녕|Notice/str_New|New||"
            "Number/str_Point|.|,|Number/str_Thousands|,|.|Number/str_LeastGrouped|4|4|";
        std::ranges::replace(cells, '|', '\0');
        std::ofstream(_file, std::ios::binary) << cells;
        ASSERT_TRUE(Localisation::Load(_file));
    }
    void TearDown() override { Localisation::SetLanguage("English"); }
    const TemporaryFolder _folder;
    const std::string _file = _folder / "texts.bin";
};

}  // namespace

TEST_F(LocalisationTest, FallsBackToEnglishAndThenToNothing) {
    EXPECT_TRUE(Localisation::SetLanguage("Korean"));
    EXPECT_EQ(Localisation::LanguageCode(), "ko");
    EXPECT_EQ(Localisation::Translate("Notice/str_Hello", "로완"), "로완, 안녕");
    EXPECT_EQ(Localisation::Translate("Notice/str_New"), "New");
    // Keys are compared with their case, and an unknown one gives an empty text.
    EXPECT_EQ(Localisation::Translate("notice/str_New"), "");
    // The signs for numbers come from the same table and change with the language.
    EXPECT_EQ(Number(1234.5, "N1"), "1.234,5");
}

TEST_F(LocalisationTest, TellsListenersOfANewLanguageOnly) {
    int told = 0;
    // The reference stays good over a change of language, and the text behind it becomes the new
    // one.
    const std::string& hello = Localisation::Translate("Notice/str_Hello");
    Localisation::languageChanged.AddStatic(this, [&] { ++told; });
    // Choosing the language already in use succeeds without telling anybody, while an unknown name
    // fails and changes nothing.
    EXPECT_TRUE(Localisation::SetLanguage("English"));
    EXPECT_FALSE(Localisation::SetLanguage("korean"));
    EXPECT_EQ(told, 0);
    EXPECT_TRUE(Localisation::SetLanguage("Korean"));
    EXPECT_EQ(told, 1);
    EXPECT_EQ(hello, "{0}, 안녕");
    Localisation::languageChanged.RemoveStatic(this);
    Localisation::SetLanguage("English");
    EXPECT_EQ(told, 1);
}
