#include "backend/WalletLine.h"

#include <deque>
#include <utility>

namespace {

std::deque<std::function<void()>> line;  // the first one is running
bool stays = false;

}  // namespace

void WalletLine::Enter(std::function<void()> start) {
    line.push_back(std::move(start));
    if (line.size() == 1)
        line.front()();
    else
        Repeat();
}

void WalletLine::Leave() {
    line.pop_front();
    if (!line.empty()) line.front()();
}

void WalletLine::Stay() { stays = true; }

void WalletLine::Repeat() {
    if (std::exchange(stays, false)) line.front()();
}

void WalletLine::Clear() {
    line.clear();
    stays = false;
}
