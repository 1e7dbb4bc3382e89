#pragma once
#include <string>
#include <utility>

// How a language writes numbers: 12,345.6 or 12.345,6 or 12 345,6. Localisation keeps them; all numbers follow.
struct NumberSigns {
    std::string point = ".", thousands = ",";
    int leastGrouped = 4;  // digits: Spanish writes 1234, but 12 345

    static NumberSigns& Now();
};

// While it lives, numbers are written for machines.
class PlainNumbers {
public:
    PlainNumbers() : _own(std::exchange(NumberSigns::Now(), {})) {}
    ~PlainNumbers() { NumberSigns::Now() = std::move(_own); }
    PlainNumbers(const PlainNumbers&) = delete;

private:
    NumberSigns _own;
};
