#include "Figure.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <vector>

namespace {

std::vector<const Figure*>& figures() {
    static std::vector<const Figure*> all;
    return all;
}

}  // namespace

Figure::Figure(std::string name, double aim, std::string unit, std::function<double()> measure)
    : _name(std::move(name)), _aim(aim), _unit(std::move(unit)), _measure(std::move(measure)) {
    figures().push_back(this);
}

bool Figure::report() const {
    const double value = _measure();
    const bool reached = value <= _aim;
    std::printf("%-60s %10.3f %-8s", _name.c_str(), value, _unit.c_str());
    if (_aim != NO_AIM) std::printf(" aim %g%s", _aim, reached ? "" : "  MISSED");
    std::printf("\n");
    std::fflush(stdout);
    return reached;
}

double millisecondsOf(const std::function<void()>& function, int runs) {
    using Clock = std::chrono::steady_clock;
    double best = std::numeric_limits<double>::infinity();
    for (int run = 0; run < runs; ++run) {
        const auto start = Clock::now();
        function();
        best = std::min(best, std::chrono::duration<double, std::milli>(Clock::now() - start).count());
    }
    return best;
}

bool Figure::reportAll(std::string_view word) {
    std::ranges::sort(figures(), {}, &Figure::name);
    int measured = 0, missed = 0;
    for (const Figure* figure : figures()) {
        if (figure->name().find(word) == std::string::npos) continue;
        ++measured;
        if (!figure->report()) ++missed;
    }
    if (measured == 0) std::fprintf(stderr, "no figure has '%s' in its name\n", std::string(word).c_str());
    return measured > 0 && missed == 0;
}
