/*
 * Averages values by sum and count; Value needs an Add before it.
 */
#pragma once

class Mean {
public:
    void Add(double value) {
        _sum += value;
        ++_count;
    }
    double Value() const { return _sum / _count; }

private:
    double _sum = 0;
    int _count = 0;
};
