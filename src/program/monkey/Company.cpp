/*
 * Keeps games in step through a shared file of doubles, one at each place, which each game writes
 * for itself and reads as a whole.
 */
#include "program/monkey/Company.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <limits>
#include <stdexcept>
#include <vector>

Company::Company(const std::string& file, int place, int size)
    : _file(open(file.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600)), _place(place), _size(size) {
    if (_file < 0) throw std::runtime_error(file + " can't be written");
}

Company::~Company() {
    // Whoever has left must not hold up the others.
    Tell(std::numeric_limits<double>::infinity());
    close(_file);
}

void Company::KeepInStep(double seconds) {
    constexpr double kLongestLead = 20;
    // Must come before the wait: Slowest counts this game too, which would otherwise wait for its
    // own old time.
    Tell(seconds);
    while (Slowest() < seconds - kLongestLead) usleep(2000);
}

void Company::Tell(double seconds) { std::ignore = pwrite(_file, &seconds, sizeof seconds, _place * sizeof seconds); }

// Who has not begun yet stands at 0.
double Company::Slowest() const {
    std::vector<double> times(_size);
    std::ignore = pread(_file, times.data(), times.size() * sizeof(double), 0);
    return std::ranges::min(times);
}
