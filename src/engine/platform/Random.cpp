/*
 * Each draw returns a 64-bit sum of two state words and moves them on; floats and ints use its
 * upper bits.
 */
#include "engine/platform/Random.h"

namespace {

uint64_t Mix(uint64_t& state) {
    uint64_t z = state += 0x9e3779b97f4a7c15;
    z = (z ^ z >> 30) * 0xbf58476d1ce4e5b9;
    z = (z ^ z >> 27) * 0x94d049bb133111eb;
    return z ^ z >> 31;
}

}  // namespace

void Random::Seed(uint64_t seed) {
    _state[0] = Mix(seed);
    _state[1] = Mix(seed);
}

// xoroshiro128+
uint64_t Random::Next() {
    const uint64_t a = _state[0], b = _state[1] ^ a, sum = a + _state[1];
    _state[0] = (a << 24 | a >> 40) ^ b ^ b << 16;
    _state[1] = b << 37 | b >> 27;
    return sum;
}

float Random::Float() { return float(Next() >> 40) / float((1 << 24) - 1); }
float Random::Float(float from, float to) { return from + (to - from) * Float(); }
int Random::Int(int from, int to) {
    if (to <= from) return from;
    // Draw and span are both below 2^32, so the product fits 64 bits: a draw of 2^31 with 0 to 10
    // gives 5.
    return int(from + int64_t((Next() >> 32) * uint64_t(int64_t(to) - from) >> 32));
}
