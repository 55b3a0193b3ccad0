#pragma once

#include <vector>

#include "platform/drawing/Sprite.h"

class BasicPiece;
class FrameAnimationResource;

// The chain that the player is tracing: a segment for each step, and a preview where it would make a bill or a person.
class LineView : public Sprite {
public:
    LineView();
    void dispose() override;

    // One step between two exact cell centers. `mode` is the code that the chain would make of the new piece.
    void pushLine(Point from, Point to, unsigned mode, int colorId, int updateType);
    void popLine(unsigned mode);  // the last step, with the same code
    void clearAllLine();

private:
    struct Line {
        FrameAnimationResource* outline;
        FrameAnimationResource* inner;
    };
    struct Sign {
        BasicPiece* piece;
        FrameAnimationResource* plate;
    };

    static bool showsSign(unsigned mode);
    Sign makeSign(Point at, unsigned mode, int colorId, int updateType);
    static void restore(const Line& line);
    static void restore(const Sign& sign);

    Sprite _outlineBase;
    Sprite _whiteBase;
    std::vector<Line> _lines;
    std::vector<Sign> _signs;
};
