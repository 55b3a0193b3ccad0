#pragma once

#include <array>

#include "puzzle/view/pieces/DropPiece.h"

class ArrowIcon;

// Money: a coin, which a long chain turns into a bill, a double bill or a great person.
class BasicPiece : public DropPiece {
public:
    enum Rank : unsigned { COIN, BILL, DOUBLE_BILL, PERSON };

    bool isCalculated = false;       // its score has been counted
    bool isEraseByDynamite = false;  // it then leaves without a star

    void setAsset2(const Textures& textures) override;
    void initialize(bool stopAll = true) override;
    void restore() override;
    void dispose() override;

    // Each raises the rank at once and shows it after the wait. Set `updateType` before.
    void evolve(bool isEffect = true, double wait = 0) override;  // one rank up
    void evolve2(bool isEffect = true, double wait = 0);          // a double bill
    void evolvePerson(bool isEffect = true, bool isChangeFace = true, double wait = 0);
    void evolveMotion(unsigned gridCode);  // what a trace has made of it
    void updateRank(bool isEffect = true, bool isChangeFace = true);

    void addBigstar(int type = 0) override;
    void changeColor(int color) override;
    void vanish(double wait = 0, bool isMute = false) override;
    void setConditionItem() override;
    void personEffect(int specialPieceNum = 1);  // a great person fires

    void startLoopTween();  // the pulse of the preview on the trace line
    void stopLoopTween();

protected:
    void onLanded() override;
    bool isWelcome() const override;
    void announce() override;
    void showRank() override;

private:
    void evolveTo(unsigned rank, bool isEffect, bool isChangeFace, double wait);
    void showBill();
    void addArrow(std::size_t index, int direction);
    void restoreArrows();
    void showLook(int frame);
    void faceMotion();

    std::array<ArrowIcon*, 2> _arrows{};  // null while it shows none
    TweenPtr _faceTween;
    TweenPtr _glowTween;
    TweenPtr _loopTween;
};
