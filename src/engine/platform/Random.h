#pragma once
#include <cstdint>

// Random numbers; the same seed gives the same row.
class Random {
public:
    explicit Random(uint64_t seed = 1) { Seed(seed); }
    void Seed(uint64_t seed);

    float Float();                      // 0 to 1, both included
    float Float(float from, float to);  // both included
    int Int(int from, int to);          // from included, to not; from when the span is empty
    uint64_t Next();

private:
    uint64_t _state[2];
};
