#include "engine/data/DiskTrouble.h"

#include <mutex>
#include <set>
#include <utility>

namespace {

std::mutex troubleLock;
std::vector<DiskTrouble> untold;
std::set<std::string> unwritable;

}  // namespace

void DiskTrouble::Report(DiskTrouble trouble) {
    const std::lock_guard lock(troubleLock);
    if (trouble.kind != Unwritable || unwritable.insert(trouble.file).second) untold.push_back(std::move(trouble));
}

void DiskTrouble::NoteWritten(const std::string& file) {
    const std::lock_guard lock(troubleLock);
    unwritable.erase(file);
}

std::vector<DiskTrouble> DiskTrouble::Take() {
    const std::lock_guard lock(troubleLock);
    return std::exchange(untold, {});
}

void DiskTrouble::Forget() {
    const std::lock_guard lock(troubleLock);
    untold.clear();
    unwritable.clear();
}
