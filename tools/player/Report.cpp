/*
 * Prints what a run has gathered: the gates from Progress, the shares from Ledger, and then the
 * lines, which are judged on the spot. The player is only read. PrintLines alone decides the
 * result, from the lines that are due and from the player's faults.
 */
#include "tools/player/Report.h"

#include <cstdio>

#include "engine/text/Format.h"
#include "tools/player/Line.h"
#include "tools/player/Player.h"

namespace {

void PrintGates(const Player& player) {
    const Progress& progress = player.progress;
    std::puts("\nGates");
    const auto print = [](const std::string& gate, std::optional<Moment> when) {
        // A gate that was not reached has no moment and is left out.
        if (when)
            std::printf("  %-12s%-22s%s played\n", gate.c_str(), when->ToText().c_str(),
                        Duration(when->played).c_str());
    };
    print("tutorial", progress.tutorialDone);
    for (const int stage : {50, 100, 150, 300, 500, 700, 1000, 1400, 2000, 2800, 4200})
        print(Format("stage {0}", stage), progress.When(stage));
    const Progress::Gap stall = progress.LongestStall(player.Now());
    std::printf("  longest stall: %s of play at stage %d, until %s\n", Duration(stall.seconds).c_str(), stall.stage,
                stall.end.ToText().c_str());

    std::printf("\nStage at the end of each day");
    // A new row begins at days 1, 11, 21 and so on. A last day that isn't over shows the stages so
    // far.
    for (int day = 1; day <= player.Day(); ++day)
        std::printf("%s%6d", day % 10 == 1 ? "\n" : "", progress.StageAfter(day));
    std::puts("");
}

// "waves 80%, offline 19%": those that matter, the largest first.
std::string SharesOf(const Ledger::Sources& sources, double Ledger::Entry::*side, double total) {
    std::vector<std::pair<double, std::string>> shares;
    // One percent or less is left out. With a total of 0 no entry is larger, so nothing is divided
    // by it.
    for (const auto& [source, entry] : sources)
        if (entry.*side > total / 100) shares.emplace_back(100 * entry.*side / total, source);
    // Pairs compare by share first; equal shares are ordered by name, backwards.
    std::ranges::sort(shares, std::greater());
    std::string text;
    for (const auto& [share, source] : shares)
        text += Format("{0}{1} {2:F0}%", text.empty() ? "" : ", ", source, share);
    return text;
}

void PrintCurrencies(const Ledger& ledger) {
    std::puts("\nCurrencies");
    for (const auto& [item, sources] : ledger.Accounts()) {
        const double income = ledger.Income(item), spending = ledger.Spending(item);
        std::printf("  %-24s+%-13.6g%s\n", std::string(NameOf(item)).c_str(), income,
                    SharesOf(sources, &Ledger::Entry::income, income).c_str());
        std::printf("  %-24s-%-13.6g%s\n", "", spending, SharesOf(sources, &Ledger::Entry::spending, spending).c_str());
    }
}

// One that can't be judged is missed, and the others are still told.
Line::Verdict Judge(const Line& line, const Player& player) try {
    return line.judge(player);
} catch (const std::exception& failure) {
    return {false, failure.what()};
}

bool PrintLines(const Player& player) {
    std::puts("\nLines");
    // A single fault fails the run even if each line is met.
    bool areAllMet = player.faults.empty();
    for (const Line* line : Line::All()) {
        const Line::Verdict verdict = Judge(*line, player);
        // A line that isn't due is neither printed nor counted.
        if (!verdict.isDue) continue;
        areAllMet &= verdict.isMet;
        std::printf("  %-8s%s: %s\n", verdict.isMet ? "met" : "MISSED", line->promise.c_str(), verdict.figures.c_str());
    }
    for (const auto& [fault, count] : player.faults) std::printf("  FAULT   %s (%d times)\n", fault.c_str(), count);
    return areAllMet;
}

}  // namespace

bool PrintReport(const Player& player) {
    PrintGates(player);
    PrintCurrencies(player.ledger);
    return PrintLines(player);
}
