#pragma once

#include "puzzle/view/pieces/PieceBase.h"

// Whatever falls with its column.
class DropPiece : public PieceBase {
public:
    bool isEraseAtBottom = false;  // it leaves the board past the last cell
    bool isExecuteErase = false;   // the next fall is the one that leaves the board

    void initialize(bool stopAll = true) override;  // motions that others started on it go on
    void dispose() override;

    // Falls into its cell and returns the seconds that this takes. A new piece starts `columNum` rows outside.
    double dropById2(double wait = 0, bool changeVisible = false, int columNum = 0, bool normalG = true);
    void stopDropTween();
    void land();  // is at rest in its cell at once, even before it was seen to come
    bool isFalling() const { return _dropTween && _dropTween->isPlaying(); }

    void updateSwing(MapItemData& cell) override;

protected:
    virtual void onLanded() {}

private:
    void resetSwing();
    TweenPtr fallIntoCell(double seconds, double targetY, bool normalG);
    TweenPtr fallOut(double seconds, double targetY, bool normalG);
    void fireSmokeEffect(double seconds, double targetY, bool normalG);

    TweenPtr _dropTween;
};
