#pragma once

#include <array>

#include "platform/drawing/Image.h"
#include "puzzle/view/board/LineView.h"
#include "puzzle/view/effects/BoardEffects.h"

class BasicPiece;
class IBoardRules;
class Piece;

// The board of a play: ten layers in the coordinates of the field. `readyGame` fills them from the stage; from then on
// the rules move the pieces and only ask for the right layer.
class PuzzleView : public Sprite {
public:
    PuzzleView();

    void readyGame(IBoardRules& rules);  // once
    void dispose() override;

    Sprite& getCoinContainer(int xId, int yId);
    void changeCoinContainer(Piece& piece);  // to the layer of the row on which it has landed
    void addBrightEffectBase(Piece& piece);  // lifts it out for the flash of a great person
    void sortBlackPiece();
    void sortCarouselPiece();

    // Turn money into something better. A direction of −1 is drawn.
    void updateMoney(BasicPiece* piece, unsigned rank, bool isEffect = true, int updateType = -1, double wait = 0);
    void updateBill(BasicPiece* piece, bool isEffect = true, int updateType = -1);
    void updateBill2(BasicPiece* piece, bool isEffect = true, int updateType = -1, double wait = 0);
    void updatePerson(BasicPiece* piece, bool isEffect = true);

    void brightEffect() { effects.brightEffect(); }
    void startMoneyUpEffect() { effects.startMoneyUpEffect(); }
    void stopMoneyUpEffect(double seconds = 0) { effects.stopMoneyUpEffect(seconds); }
    void reduceMoneyUpEffect() { effects.stopMoneyUpEffect(0.2); }
    void damage(bool isGameOver = true) { effects.damage(isGameOver); }
    void startGravityArrowEffect() { effects.startGravityArrowEffect(); }
    void pauseGravityArrowEffect() { effects.pauseGravityArrowEffect(); }
    void unPauseGravityArrowEffect() { effects.unPauseGravityArrowEffect(); }

    // From the bottom. Money and lifted pieces have one layer for each half of the rows.
    Sprite bgBase;
    Sprite rollBase;
    Sprite frameBase;
    Sprite pieceCoinBase0, pieceCoinBase1;
    Sprite pieceOtherBase;
    Sprite pieceBrightBase0, pieceBrightBase1;
    LineView lineView;
    Sprite enemyBase;

    TexturePtr spotLightTex;  // of the rays around a great person
    BoardEffects effects{*this};

private:
    std::array<Sprite*, 10> layers();
    bool isLowerHalf(int yId) const;
    void place();
    void addBackgrounds();
    static void toFront(const std::vector<Piece*>& pieces);

    Image _background;
    Image _headerBackground;
    Image _footerBackground;
};
