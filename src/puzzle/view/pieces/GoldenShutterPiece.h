#pragma once

#include "platform/drawing/TextField.h"
#include "puzzle/view/pieces/ShutterPiece.h"

// Closes its cell until enough diamonds have been erased, and counts them down.
class GoldenShutterPiece : public ShutterPiece {
public:
    void setAsset2(const Textures& textures) override;
    void initialize(bool stopAll = true) override;  // keeps the number given by `setTurn`
    void setTurn(unsigned code);
    bool countDown(int diamonds);  // whether it stays closed

    int num() const { return _num; }  // the number that shows
    void setNum(int num);

private:
    void runCounter();

    TextField _label{80, 44, "1", "dynamiteFont"};
    int _num = 0;
    TweenPtr _counter;
};
