#pragma once

#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/rules/trace/TrailTask.h"

// A trace of a tutorial: only the prescribed cells, in their order, and all of them.
class ExactTrailTask : public TrailTask {
public:
    ExactTrailTask(Sprite& target, LineView& lineView, PuzzleOperationInfo::Cells path, bool showPreview)
        : TrailTask(target, lineView), _path(std::move(path)), _showPreview(showPreview) {}

protected:
    Judgement judgePiece(const Piece& piece) const override;
    void decideTrail() override;
    bool showsPreview() const override { return _showPreview; }

private:
    PuzzleOperationInfo::Cells _path;
    bool _showPreview;
};
