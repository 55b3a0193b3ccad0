#pragma once

#include "platform/drawing/Sprite.h"

class MapItemData;

// One thing that stands in a cell: at once the record that the rules read and write, and what is seen. The classes of
// the field view give it a look and motions; this one has neither, and serves wherever only the record counts.
class Piece : public Sprite {
public:
    unsigned mode = 100;             // its full code
    int colorId = 0;                 // 0 yen, 1 dollar, 2 euro, 3 yuan; −1 for what has no color
    int xId = 0;                     // column
    int yId = 0;                     // row
    unsigned rankId = 0;             // of money: 0 coin, 1 bill, 2 double bill, 3 great person
    int updateType = 0;              // of bills: the direction in steps of 60 degrees, clockwise from straight up
    int turn = 5;                    // what a dynamite, an energy piece or a golden shutter counts
    unsigned trailIndex = 0;         // place in the accepted chain, or 3 when a fired piece reached it
    double hitPoint = 0;             // hits that a block or a flip tile still takes
    double waitTime = 0;             // seconds until its erase or hit motion starts
    int lastYId = -1;                // the row before its last fall; −1 for a new piece
    double diagonalAngle = 0;        // of bills, in degrees
    bool isTouched = false;          // the finger is on it
    bool isTrailed = false;          // it belongs to the traced chain
    bool isArrangedByFirst = false;  // placed by the stage, so a shuffle leaves it there at first

    // A new use of the object: everything but `turn` is as above, and `mode` is 0.
    virtual void initialize(bool stopAll = true);
    virtual void restore() {}  // gives it back; it keeps its record until the next `initialize`

    // To the center of its cell, in whole pixels.
    virtual void setPosition(int column, int row);
    static Point getPos(int column, int row);
    Point getPosById() const { return getPos(xId, yId); }
    bool isSame(const Piece& other) const { return xId == other.xId && yId == other.yId; }

    virtual void onTouchMotion() {}
    virtual void onTouchOutMotion() {}
    virtual void vanish(double /*wait*/ = 0, bool /*isMute*/ = false) { removeFromParent(); }
    virtual void damage(double /*wait*/ = 0) {}
    virtual void evolve(bool /*isEffect*/ = true, double /*wait*/ = 0);
    virtual void changeColor(int /*color*/) {}
    virtual void setConditionItem() {}  // adapts it to be a small picture among the clear conditions

    virtual void dropBySwing(bool /*moveParent*/ = false) {}  // falls off the board with its cell
    virtual void updateSwing(MapItemData& /*cell*/) {}        // shows how close its cell is to that
};
