#include "tools/player/month/Twin.h"

#include <fcntl.h>
#include <sys/prctl.h>
#include <unistd.h>

#include <algorithm>
#include <csignal>
#include <cstdio>
#include <stdexcept>
#include <thread>

#include "engine/text/Format.h"

namespace {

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
    const int atOnce = std::max(2u, std::thread::hardware_concurrency()) - 1;  // beside the account itself
    for (size_t i = 0; i < All().size(); ++i) All()[i]->Begin(live, fileno(turns), int(i) % atOnce);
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
    prctl(PR_SET_PDEATHSIG, SIGKILL);  // nobody waits for a twin whose account has ended
    if (!std::freopen("/dev/null", "w", stdout)) _exit(1);
    AwaitTurn(turns, turn);
    _change();
    const Stages stages = live(_luck, _lastDay);
    const ssize_t size = stages.size() * sizeof(int);  // a pipe takes a year of them at once
    _exit(write(ends[1], stages.data(), size) == size ? 0 : 1);
}

int Twin::StageAfter(int day) const {
    for (int stage = 0; int(_stages.size()) < day; _stages.push_back(stage))
        if (read(_answer, &stage, sizeof stage) != sizeof stage)
            throw std::runtime_error(Format("a twin hasn't lived until day {0}", day));
    return _stages[day - 1];
}
