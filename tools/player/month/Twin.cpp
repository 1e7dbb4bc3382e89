#include "tools/player/month/Twin.h"

#include <fcntl.h>
#include <unistd.h>

#include <cstdio>
#include <stdexcept>

namespace {

constexpr int kAtOnce = 5;  // beside the account itself

std::vector<Twin*>& All() {
    static std::vector<Twin*> all;
    return all;
}

// Each twin's turn is a byte of a file that all share. Its lock goes with the process, however that ends.
void AwaitTurn(int turns, int turn) {
    struct flock lock {};
    lock.l_type = F_WRLCK;
    lock.l_whence = SEEK_SET;
    lock.l_start = turn;
    lock.l_len = 1;
    while (fcntl(turns, F_SETLKW, &lock) != 0) continue;
}

}  // namespace

Twin::Twin(std::function<void()> change, int luck, int lastDay)
    : _change(std::move(change)), _luck(luck), _lastDay(lastDay) {
    All().push_back(this);
}

void Twin::BeginAll(const Life& live) {
    std::FILE* turns = std::tmpfile();
    if (!turns) throw std::runtime_error("there is no file for the twins' turns");
    for (size_t i = 0; i < All().size(); ++i) All()[i]->Begin(live, fileno(turns), int(i) % kAtOnce);
}

void Twin::Begin(const Life& live, int turns, int turn) {
    int ends[2];
    if (pipe(ends) != 0) throw std::runtime_error("there is no pipe for a twin");
    const pid_t child = fork();
    if (child < 0) throw std::runtime_error("a twin can't be started");
    if (child > 0) {
        close(ends[1]);
        _answer = ends[0];
        return;
    }
    if (!std::freopen("/dev/null", "w", stdout)) _exit(1);
    AwaitTurn(turns, turn);
    _change();
    const Stages stages = live(_luck, _lastDay);
    const ssize_t size = stages.size() * sizeof(int);  // a pipe takes a year of them at once
    _exit(write(ends[1], stages.data(), size) == size ? 0 : 1);
}

int Twin::StageAfter(int day) const {
    for (int stage = 0; HasBegun() && int(_stages.size()) < day;) {
        if (read(_answer, &stage, sizeof stage) != sizeof stage) return 0;
        _stages.push_back(stage);
    }
    return _stages.at(day - 1);
}
