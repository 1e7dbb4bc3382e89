/*
 * Works out the value of a formula by recursive descent over one view of the text that shrinks as
 * signs are read. Sum calls Product, Product calls Power and Power calls Atom, so the deeper an
 * operator is handled, the tighter it binds; Atom goes back to Sum for brackets and, through Call,
 * for arguments. A fault doesn't stop the reading: the first one is kept, 0 stands in for the
 * value, and Whole gives 0 at the end.
 */
#include "tables/Formula.h"

#include <charconv>
#include <cmath>
#include <vector>

namespace {

class Parser {
public:
    Parser(std::string_view text, const std::map<std::string, double, std::less<>>& names, std::string& fault)
        : _at(text), _names(names), _fault(fault) {}

    double Whole() {
        const double value = Sum();
        // Without this "2 3" would pass as 2, since Sum stops at the first sign it can't use.
        if (Peek() && _fault.empty()) Fault("\"" + std::string(_at) + "\" is left over");
        return _fault.empty() ? value : 0;
    }

private:
    // Blanks go first, so after a Take that fails _at begins with the next sign. Atom needs that:
    // from_chars skips no blanks. 0 means the end of the text.
    char Peek() {
        while (!_at.empty() && _at[0] == ' ') _at.remove_prefix(1);
        return _at.empty() ? 0 : _at[0];
    }
    bool Take(char c) {
        if (Peek() != c) return false;
        _at.remove_prefix(1);
        return true;
    }
    double Fault(std::string what) {
        // Later faults are mostly consequences of the first, so they don't replace it. The
        // caller's string has to be empty at the start, or Whole answers 0.
        if (_fault.empty()) _fault = std::move(what);
        return 0;
    }

    double Sum() {
        double value = Product();
        for (;;) {
            if (Take('+'))
                value += Product();
            else if (Take('-'))
                value -= Product();
            else
                return value;
        }
    }
    double Product() {
        double value = Power();
        for (;;) {
            if (Take('*'))
                value *= Power();
            else if (Take('/'))
                value /= Power();
            else
                return value;
        }
    }
    double Power() {
        // The minus takes a whole Power, so -2^2 is -(2^2) = -4.
        if (Take('-')) return -Power();
        const double value = Atom();
        // The exponent is a Power again, so ^ groups from the right, 2^3^2 is 2^9 = 512, and 2^-1
        // works.
        return Take('^') ? std::pow(value, Power()) : value;
    }
    double Atom() {
        if (Take('(')) {
            const double value = Sum();
            return Take(')') ? value : Fault("a bracket is not closed");
        }
        double number = 0;
        const auto [end, error] = std::from_chars(_at.data(), _at.data() + _at.size(), number);
        if (error == std::errc()) {
            _at.remove_prefix(end - _at.data());
            return number;
        }
        // Numbers were tried first, so a name can't begin with a digit: "2x" gives 2 and leaves
        // "x" over.
        size_t length = 0;
        while (length < _at.size() && (std::isalnum(_at[length]) || _at[length] == '_')) ++length;
        const std::string name(_at.substr(0, length));
        _at.remove_prefix(length);
        if (name.empty()) return Fault("a number is missing");
        if (Take('(')) return Call(name);
        const auto known = _names.find(name);
        return known != _names.end() ? known->second : Fault("there is no value called " + name);
    }
    double Call(const std::string& name) {
        std::vector<double> values;
        do values.push_back(Sum());
        while (Take(','));
        if (!Take(')')) return Fault("a bracket is not closed");
        if (name == "floor" && values.size() == 1) return std::floor(values[0]);
        if (name == "round" && values.size() == 1) return std::round(values[0]);
        if (name == "min" && values.size() == 2) return std::min(values[0], values[1]);
        if (name == "max" && values.size() == 2) return std::max(values[0], values[1]);
        if (name == "sig" && values.size() == 2) {  // to that many digits, so that prices look like prices
            // Zero has no logarithm to take the digits from.
            if (values[0] == 0) return 0;
            // The unit is the place of the last digit kept. For sig(1234, 2) the exponent is 3 + 1
            // - 2 = 2, the unit 100, and 12.34 rounds to 12, which gives 1200.
            const double unit = std::pow(10.0, std::floor(std::log10(std::abs(values[0]))) + 1 - values[1]);
            return std::round(values[0] / unit) * unit;
        }
        return Fault("there is no " + name + " with " + std::to_string(values.size()) + " values");
    }

    std::string_view _at;
    const std::map<std::string, double, std::less<>>& _names;
    std::string& _fault;
};

}  // namespace

double Evaluate(std::string_view formula, const std::map<std::string, double, std::less<>>& names, std::string& fault) {
    return Parser(formula, names, fault).Whole();
}
