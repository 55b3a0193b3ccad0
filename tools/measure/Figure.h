#pragma once

#include <functional>
#include <limits>
#include <string>
#include <string_view>

// One line of the benchmark. A file in this folder defines it as a constant, which is all that it takes to have it run:
// the name, the aim (at most), the unit, and a function that measures once and returns the value.
class Figure {
public:
    static constexpr double NO_AIM = std::numeric_limits<double>::infinity();

    Figure(std::string name, double aim, std::string unit, std::function<double()> measure);

    const std::string& name() const { return _name; }
    bool report() const;  // measures, prints the line and tells whether the aim was reached

    static bool reportAll(std::string_view word);  // those with the word in their names; false when one misses its aim

private:
    std::string _name;
    double _aim;
    std::string _unit;
    std::function<double()> _measure;
};

// The milliseconds that a function takes: the best of several runs, since other programs only ever add to it.
double millisecondsOf(const std::function<void()>& function, int runs = 5);

// The milliseconds that this thread works in it, or all together, without what the disk and other programs take.
double workOf(const std::function<void()>& function, bool ofAllThreads = false);

// The least of some measurements, each in a process of its own and with a fresh game.
double leastOf(int runs, const std::function<double()>& measure);
