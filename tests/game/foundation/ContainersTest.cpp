/*
 * Tests helpers that need no scene: a weighted draw, a list that keeps the order of its keys, the
 * packing of texts and a checksum. The two containers refuse bad input with an exception, while
 * the Zipper returns no value.
 */
#include <sstream>

#include "foundation/utils/CRC32.h"
#include "foundation/utils/KeyValueList.h"
#include "foundation/utils/ReadOnlyDictionary.h"
#include "foundation/utils/WeightedRandomizer.h"
#include "foundation/utils/Zipper.h"

TEST(WeightedRandomizer, DrawsByCumulativeWeight) {
    // Stands in for chance, so a test decides which number is drawn.
    struct Fixed final : IRandomizationProvider {
        double value = 0;
        double NextRandomValue() override { return value; }
    };
    const auto chance = std::make_shared<Fixed>();
    WeightedRandomizer<char> table;
    table.Provider = chance;
    EXPECT_THROW(table.GetNext(), std::logic_error);
    for (const auto& [value, weight] :
         std::initializer_list<std::pair<char, double>>{{'a', 0.1}, {'b', 0.25}, {'c', 0.25}, {'a', 0.5}})
        table.AddOrUpdateWeight(value, weight);
    EXPECT_THROW(table.AddOrUpdateWeight('a', 0), std::invalid_argument);
    // Removing a value that is not there does nothing, unlike Remove in the list below.
    table.RemoveWeight('x');

    // Added up from b over c to a, the weights end at 0.25, 0.5 and 1. A draw that equals a bound
    // still belongs to the value below it: 0.25 gives b and 0.2501 gives c.
    const struct {
        double drawn;
        char value;
    } cases[] = {{0, 'b'}, {0.25, 'b'}, {0.2501, 'c'}, {0.5, 'c'}, {0.75, 'a'}, {1, 'a'}};
    for (const auto& c : cases) {
        chance->value = c.drawn;
        EXPECT_EQ(table.GetNext(), c.value) << c.drawn;
    }
    // The provider still returns the 1 of the last case, but only 0.75 is left, so the last value
    // has to take it.
    table.RemoveWeight('c');  // a draw past the sum of all weights
    EXPECT_EQ(table.GetNext(), 'a');
}

TEST(KeyValueList, KeepsTheOrderOfItsKeys) {
    KeyValueList<std::string, int> list;
    list.Set("gold", 1);
    list.Set("gems", 5);
    // Setting a key again changes its value and leaves it in its place.
    list.Set("gold", 3);
    EXPECT_EQ(list.ToString(), "[gold:3, gems:5]");
    list.Insert(1, "dust", 7);
    EXPECT_EQ(list.IndexOf("gems"), 2);
    EXPECT_EQ(list.GetAt(1), 7);
    EXPECT_THROW(list.Insert(0, "gold", 1), std::invalid_argument);
    EXPECT_THROW(list["silver"], std::out_of_range);
    EXPECT_THROW(list.Remove("silver"), std::out_of_range);
    EXPECT_THROW(list.RemoveAt(-1), std::out_of_range);
    list.Remove("gold");
    KeyValueList<std::string, int> other;
    other.Set("gems", 0);
    // The key that both lists have takes the new value but keeps its place, and the other is added
    // at the end.
    other.AddRange(list);
    EXPECT_EQ(other.ToString(), "[gems:5, dust:7]");
}

TEST(Zipper, BringsTextsBackAndRefusesDamagedOnes) {
    // The last text is given its size because a zero lies inside it, and without the size the
    // string would end there.
    for (const std::string& text :
         {std::string(), std::string("검과 방패 ⚔"), std::string(10'000, 'x'), std::string("a\0b", 3)})
        EXPECT_EQ(Zipper::UnzipString(Zipper::ZipString(text)), text);

    std::string zipped = Zipper::ZipString("twelve bytes");
    EXPECT_TRUE(zipped.starts_with("DAAAAEJaaD"));  // the length, then "BZh"
    // These replace the characters that hold the length, so a stated length that does not fit the
    // unpacked text has to be noticed.
    for (const char* start : {"/////0", "DAAAAU", "CwAAAE", "DQAAAE", "D?AAAE"}) {
        std::string damaged = zipped;
        EXPECT_FALSE(Zipper::UnzipString(damaged.replace(0, 6, start))) << start;
    }
    // The length at the start is still right here, but the packed data breaks off.
    zipped.resize(zipped.size() - 8);
    EXPECT_FALSE(Zipper::UnzipString(zipped));
}

TEST(CRC32, GivesTheStandardChecksum) {
    // The bytes come highest first, as the checksum is usually written: 352441C2.
    EXPECT_EQ(CRC32::ComputeHash("abc"), (std::array<uint8_t, 4>{0x35, 0x24, 0x41, 0xC2}));
    EXPECT_EQ(CRC32::ComputeHash(""), (std::array<uint8_t, 4>{}));
    std::istringstream stream("abc");
    EXPECT_EQ(CRC32::ComputeHash(stream), CRC32::ComputeHash("abc"));
}
