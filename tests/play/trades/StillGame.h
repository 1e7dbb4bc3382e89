#pragma once
#include <filesystem>

#include "program/Game.h"
#include "program/cuts/BareFight.h"

// A game whose story's fight stands still: nothing is earned but by what the player does.
class StillGame final : public Game {
public:
    // The player's devices are folders below that of the first, which holds the services, too.
    StillGame(const std::filesystem::path& folder, const std::string& date, const std::string& device = "");

    bool Frame() override;

    bool Try(const std::string& steps);  // false: they can't be done
    void Do(const std::string& steps);   // or throws
    void SignIn() { ::SignIn(*this); }
    void Rest() { ::Rest(*this); }

    void BeginOutage(double seconds);
    void EndOutage();
    bool IsCutOff() const { return _outageEnds > 0; }
    std::string Date();

private:
    double _outageEnds = 0;
};
