#pragma once

#include <array>
#include <functional>
#include <vector>

#include "platform/flow/Command.h"
#include "platform/window/TouchEvent.h"
#include "puzzle/model/Piece.h"
#include "puzzle/view/board/LineView.h"

// Turns one gesture on the field into a chain of pieces. It completes when the finger is lifted, and leaves in the
// record of the move whether the chain was accepted, and its cells.
class TrailTask : public Command {
public:
    TrailTask(Sprite& target, LineView& lineView, std::function<void()> startCallback = {});

protected:
    enum class Judgement { IGNORE, ADD, BACK_UP };

    void _implExecute() override;
    void _implInterrupt(bool enforced) override;

    virtual Judgement judgePiece(const Piece& piece) const;
    virtual void decideTrail();
    virtual bool showsPreview() const { return true; }  // of what the last coin would become

    std::vector<Piece*> clickPieces;  // the chain

private:
    void touchHandler(const TouchEvent& event);
    void detectInterPorate();
    void detect(Point point);
    void onMouseUp(Point point);
    void finish(bool isTraced);
    void trailPiece(Piece& piece);
    void backUp(Piece& piece);
    void addLine();
    unsigned previewMode() const;
    void record(Point point);
    void end();

    Ref<Sprite> _target;
    Ref<LineView> _lineView;
    std::function<void()> _startCallback;
    std::array<Point, 2> _lastPoints;  // of the gesture, the older one first
    int _pointNum = 0;
    bool _isMouseDown = false;
};
