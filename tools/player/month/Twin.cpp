#include "tools/player/month/Twin.h"

#include <unistd.h>

#include <cstdio>
#include <stdexcept>

Twin::Twin(const std::function<int()>& live) {
    int ends[2];
    if (pipe(ends) != 0) throw std::runtime_error("there is no pipe for a twin");
    _answer = ends[0];
    const pid_t child = fork();
    if (child < 0) throw std::runtime_error("a twin can't be started");
    if (child > 0) {
        close(ends[1]);
        return;
    }
    if (!std::freopen("/dev/null", "w", stdout)) _exit(1);
    const int stage = live();
    _exit(write(ends[1], &stage, sizeof stage) == sizeof stage ? 0 : 1);
}

int Twin::Stage() const {
    if (_stage >= 0) return _stage;
    int stage = 0;
    return _stage = read(_answer, &stage, sizeof stage) == sizeof stage ? stage : 0;
}
