/*
 * Keeps one log for the whole program: a set of known texts that filters repeats, and a list of
 * those not yet taken.
 */
#include "engine/Mistakes.h"

#include <cstdio>
#include <set>
#include <utility>

namespace {

struct MistakeLog {
    std::set<std::string> known;
    std::vector<std::string> fresh;
};

MistakeLog& TheMistakeLog() {
    static MistakeLog log;
    return log;
}

}  // namespace

void Mistakes::Report(const std::string& what) {
    if (!TheMistakeLog().known.insert(what).second) return;
    std::fprintf(stderr, "%s\n", what.c_str());
    TheMistakeLog().fresh.push_back(what);
}

// Empties the list but not the set, so a text already taken stays silent when reported again.
std::vector<std::string> Mistakes::Take() { return std::exchange(TheMistakeLog().fresh, {}); }

// Drops untaken texts as well.
void Mistakes::Forget() { TheMistakeLog() = {}; }
