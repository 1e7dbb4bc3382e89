/*
 * Runs the groups of measurements and prints each figure beside its goal. Groups and aparts are
 * kept by name in two maps; main runs the groups that are named, or all. With --apart it runs one
 * apart instead, which is how RunApart gets work done in a fresh process of this same program. A
 * figure over its goal clears allWell, and that sets the exit code.
 */
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <map>
#include <new>
#include <string>

#include "Bench.h"

namespace {

// A static inside a function is made at its first use, so registering works even while other
// files' globals are still being set up.
std::map<std::string, void (*)()>& Groups() {
    static std::map<std::string, void (*)()> groups;
    return groups;
}

std::map<std::string, void (*)(const std::string&)>& Aparts() {
    static std::map<std::string, void (*)(const std::string&)> aparts;
    return aparts;
}

// Stays empty until a group runs, which tells main whether a name matched.
std::string group;
bool allWell = true;
// Counted for each thread by itself, so Allocations sees only what its own thread takes.
thread_local size_t allocations = 0;

}  // namespace

// Replaces the global operator for the whole program. It counts calls, not bytes; a direct malloc
// goes uncounted.
void* operator new(size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

// False if the name is taken; the earlier entry then stays.
bool AddMeasures(const char* name, void (*run)()) { return Groups().emplace(name, run).second; }

bool AddApart(const char* name, void (*run)(const std::string&)) { return Aparts().emplace(name, run).second; }

std::string RunApart(const std::string& name, const std::string& argument) {
    const std::string self = std::filesystem::read_symlink("/proc/self/exe");
    FILE* const pipe = popen(("'" + self + "' --apart " + name + " '" + argument + "'").c_str(), "r");
    std::string printed;
    // An int, since a char could not tell EOF from a byte of the text.
    for (int letter; pipe && (letter = std::fgetc(pipe)) != EOF;) printed += char(letter);
    if (pipe && pclose(pipe) == 0) return printed;
    std::fprintf(stderr, "%s %s failed\n", name.c_str(), argument.c_str());
    std::exit(1);
}

void Measure(const char* what, double goal, double figure) {
    // A figure equal to its goal is well; one that is not a number is over.
    const bool well = figure <= goal;
    allWell &= well;
    std::printf("%-10s %-66s %8.3g   goal %-6g %s\n", group.c_str(), what, figure, goal, well ? "ok" : "over");
    std::fflush(stdout);
}

namespace {

using Clock = std::chrono::steady_clock;

// Of the processor: what else the machine does at the same time is no fault of ours.
double ProcessorMilliseconds() {
    timespec now;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return double(now.tv_sec) * 1e3 + double(now.tv_nsec) * 1e-6;
}

}  // namespace

double MillisecondsOnce(const std::function<void()>& work) {
    const double start = ProcessorMilliseconds();
    work();
    return ProcessorMilliseconds() - start;
}

// Takes the best of at least five runs and at least 300 ms: work of 1 ms runs some 300 times, work
// of 100 ms five times. The work must therefore bear repeating.
double Milliseconds(const std::function<void()>& work) {
    double best = 1e9;
    const auto end = Clock::now() + std::chrono::milliseconds(300);
    for (int i = 0; i < 5 || Clock::now() < end; ++i) best = std::min(best, MillisecondsOnce(work));
    return best;
}

double Ratio(const std::function<void()>& work, const std::function<void()>& bare) {
    double ours = 1e9, theirs = 1e9;
    const auto end = Clock::now() + std::chrono::seconds(2);
    // The two take turns, so that a slow spell of the machine meets both.
    for (int i = 0; i < 20 || Clock::now() < end; ++i) {
        ours = std::min(ours, MillisecondsOnce(work));
        theirs = std::min(theirs, MillisecondsOnce(bare));
    }
    return ours / theirs;
}

// Runs the work just once, so any warming up is left to the caller.
size_t Allocations(const std::function<void()>& work) {
    const size_t before = allocations;
    work();
    return allocations - before;
}

int main(int count, char** words) {
    // RunApart quotes its argument, so even an empty one arrives as the fourth word.
    if (count == 4 && words[1] == std::string("--apart")) {
        // An unknown name throws and ends the process with a failure, which RunApart notices.
        Aparts().at(words[2])(words[3]);
        return 0;
    }
    // New devices lie in memory: a game that people play leaves the disk to threads of its own.
    if (std::filesystem::exists("/dev/shm")) setenv("TMPDIR", "/dev/shm", false);
    for (const auto& [name, run] : Groups()) {
        // Groups run in the order of the map, by name, whatever the order on the command line.
        if (count > 1 && std::find(words + 1, words + count, name) == words + count) continue;
        group = name;
        run();
    }
    if (group.empty()) {
        std::fprintf(stderr, "There is no such group; there are:");
        for (const auto& [name, run] : Groups()) std::fprintf(stderr, " %s", name.c_str());
        std::fprintf(stderr, "\n");
        return 2;
    }
    return allWell ? 0 : 1;
}
