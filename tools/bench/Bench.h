#pragma once
#include <cstddef>
#include <functional>

// One file a group, and one Measure a line of the output:
//
//     MEASURES(list) {
//         Measure("10,000 rows, to their visible cells alone", 1.1, Ratio([&] { …ours… }, [&] { …bare… }));
//     }
//
// Prefer ratios: machines differ.
void Measure(const char* what, double goal, double figure);

// How much longer the work takes than a bare loop that does the same. Both run in turns and the best of each counts,
// so that other programs hardly disturb it.
double Ratio(const std::function<void()>& work, const std::function<void()>& bare);
double Milliseconds(const std::function<void()>& work);  // of processor time
// Calls for memory while it runs.
size_t Allocations(const std::function<void()>& work);

#define MEASURES(group)                                                     \
    static void group##Measures();                                          \
    static const bool group##Added = AddMeasures(#group, &group##Measures); \
    static void group##Measures()
bool AddMeasures(const char* group, void (*run)());
