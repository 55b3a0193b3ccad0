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

    // All money gets its rank here, at once with all that rules read; only the look waits. Set `updateType` before.
    void become(unsigned rank, bool isEffect = true, bool isChangeFace = true, double wait = 0);
    void evolve(bool isEffect = true, double wait = 0) override { become(rankId + 1, isEffect, true, wait); }
    void evolve2(bool isEffect = true, double wait = 0) { become(DOUBLE_BILL, isEffect, true, wait); }
    void evolvePerson(bool isEffect = true, bool isChangeFace = true, double wait = 0) {
        become(PERSON, isEffect, isChangeFace, wait);
    }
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
    void showRank() override { updateRank(); }

private:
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
