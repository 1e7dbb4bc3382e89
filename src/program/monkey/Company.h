#pragma once
#include <string>

// Games that play side by side on one service. Each owns its clock, and the service goes by the clock of whoever calls:
// so who is ahead waits for the others. They meet in a file with a place for each one's time.
class Company {
public:
    Company(const std::string& file, int place, int size);
    ~Company();
    Company(const Company&) = delete;

    void KeepInStep(double seconds);

private:
    void Tell(double seconds);
    double Slowest() const;

    const int _file, _place, _size;
};
