#pragma once

#include <functional>

#include "platform/flow/Command.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/rules/erase/EraseMode.h"

// The rules of a move, in the order in which they have to run. The turn cycle asks for them step by step.
class PuzzleMethod : public Owner {
public:
    ~PuzzleMethod() override;

    void interuptTask();  // no chain can be traced any more

    // The player can trace; the end is reported once the finger is lifted.
    void startTrail(std::function<void()> startCallback, std::function<void()> endCallback);
    void startExactTrail(PuzzleOperationInfo::Cells path, bool showPreview, std::function<void()> callback);

    void decide(bool enableEvolve = true);
    void cancelTrail();
    void eraseNormalPiece(EraseMode eraseMode);

    void eraseOtherColor();
    void detectEvolvePiece();
    void detectEvolvePerson();
    void detectDynamitePiece();
    void detectKeyIconPiece();
    void dropPiece();
    void addPiece();
    void depthSort();
    void countDownDynamite();
    void countUpDynamite();
    void rotateFence();
    void rotateCarousel();
    void unlockShutter();
    void updateLostPiece();

private:
    void trace(CommandPtr task, std::function<void()> endCallback);

    CommandPtr _trail;
};
