#pragma once

#include <vector>

// A cell that a fired piece sweeps. A line may end one row beyond the field.
struct SweepPoint {
    int xId, yId;
    int index = 0;  // how many steps it takes to get there
};

// The straight way of a fired bill. Mirrors turn it, each once; what closes a cell ends it.
class BillLine {
public:
    BillLine(int xId, int yId, int angle);

    const std::vector<SweepPoint>& sweep() const { return _sweep; }  // what is hit
    const std::vector<SweepPoint>& path() const { return _path; }    // where the rocket is seen

private:
    bool meetMirror();
    bool advance(int index, bool isTurned);  // false once the line is over
    SweepPoint next() const;
    double slope() const;

    int _xId, _yId;
    int _angle;
    std::vector<SweepPoint> _usedMirrors;
    bool _isBlocked = false;
    std::vector<SweepPoint> _sweep, _path;
};
