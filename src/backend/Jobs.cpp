/*
 * Finds or adds an item's job and totals counts; JobFor's reference holds only until the list next
 * grows.
 */
#include "backend/Jobs.h"

#include <algorithm>

JobItem& JobFor(JobList& jobs, int itemId) {
    const auto found = std::ranges::find(jobs, itemId, &JobItem::itemId);
    return found != jobs.end() ? *found : jobs.emplace_back(JobItem{itemId});
}

int CountOf(const JobList& jobs) {
    int count = 0;
    for (const JobItem& job : jobs) count += job.count;
    return count;
}
