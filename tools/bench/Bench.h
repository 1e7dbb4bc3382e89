#pragma once
#include <cstddef>
#include <functional>
#include <string>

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
double MillisecondsOnce(const std::function<void()>& work);
// Calls for memory while it runs.
size_t Allocations(const std::function<void()>& work);

#define MEASURES(group)                                                     \
    static void group##Measures();                                          \
    static const bool group##Added = AddMeasures(#group, &group##Measures); \
    static void group##Measures()
bool AddMeasures(const char* group, void (*run)());

// What needs a program that has done nothing else: a first time, or the memory that it holds.
//
//     APART(tour) { std::printf("%g", …argument…); }
//     const std::string printed = RunApart("tour", file);
std::string RunApart(const std::string& name, const std::string& argument = "");
#define APART(name)                                                \
    static void name##Apart(const std::string& argument);          \
    static const bool name##Added = AddApart(#name, &name##Apart); \
    static void name##Apart([[maybe_unused]] const std::string& argument)
bool AddApart(const char* name, void (*run)(const std::string&));
