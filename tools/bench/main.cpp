#include <algorithm>
#include <atomic>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <map>
#include <new>
#include <string>

#include "Bench.h"

namespace {

std::map<std::string, void (*)()>& Groups() {
    static std::map<std::string, void (*)()> groups;
    return groups;
}

std::string group;
bool allWell = true;
std::atomic<size_t> allocations = 0;

}  // namespace

void* operator new(size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

bool AddMeasures(const char* name, void (*run)()) { return Groups().emplace(name, run).second; }

void Measure(const char* what, double goal, double figure) {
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

double Once(const std::function<void()>& work) {
    const double start = ProcessorMilliseconds();
    work();
    return ProcessorMilliseconds() - start;
}

}  // namespace

double Milliseconds(const std::function<void()>& work) {
    double best = 1e9;
    const auto end = Clock::now() + std::chrono::milliseconds(300);
    for (int i = 0; i < 5 || Clock::now() < end; ++i) best = std::min(best, Once(work));
    return best;
}

double Ratio(const std::function<void()>& work, const std::function<void()>& bare) {
    double ours = 1e9, theirs = 1e9;
    const auto end = Clock::now() + std::chrono::seconds(2);
    for (int i = 0; i < 20 || Clock::now() < end; ++i) {
        ours = std::min(ours, Once(work));
        theirs = std::min(theirs, Once(bare));
    }
    return ours / theirs;
}

size_t Allocations(const std::function<void()>& work) {
    const size_t before = allocations;
    work();
    return allocations - before;
}

int OpenBareWindow();  // Start.cpp runs this program anew for it

int main(int count, char** words) {
    if (count == 2 && words[1] == std::string("--bare-window")) return OpenBareWindow();
    for (const auto& [name, run] : Groups()) {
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
