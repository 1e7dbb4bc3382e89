#pragma once
#include <vector>

// Sets of flags that are saved as lists of 32-bit words: flag n is bit n % 32 of word n / 32.
inline bool TestBit(const std::vector<int>& words, int bit) {
    const size_t word = bit / 32;
    return word < words.size() && (unsigned(words[word]) >> bit % 32 & 1);
}

inline void ClearBit(std::vector<int>& words, int bit) {
    if (TestBit(words, bit)) words[bit / 32] ^= int(1u << bit % 32);
}

// Pads the list to the set's size. Answers whether the flag was off until now.
inline bool SetBit(std::vector<int>& words, int bit, size_t size) {
    if (words.size() < size) words.resize(size);
    if (TestBit(words, bit)) return false;
    words.at(bit / 32) |= int(1u << bit % 32);
    return true;
}
