/*
 * Picks the lessons of one level and turn out of a fixed table and chains them into one serial
 * command, which the caller's callback closes. While it goes through the table it also notes
 * whether a later turn has lessons and whether the paths of this turn fit the board. The board is
 * judged as it stands during construction, and the steps are built even when the answer is no.
 */
#include "puzzle/rules/lessons/TutorialLogic.h"

#include <algorithm>
#include <array>

#include "devkit/CommandUtil.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/rules/lessons/TutorialExactTrailTask.h"
#include "puzzle/rules/lessons/TutorialLevelData.h"
#include "puzzle/rules/lessons/TutorialTapAndGoTask.h"
#include "puzzle/rules/trace/PieceLink.h"
#include "puzzle/view/board/PuzzleView.h"

namespace {

enum class Kind { TAP, TRAIL };

// One row of the table. Rows with the same level and turn play in table order, and the last of
// them decides how the turn ends.
struct Lesson {
    int level, cycleIndex;
    Kind kind;
    int messageIndex;
    bool isShow, isHide;  // the window comes before it, or goes after it
};

// A turn ends with its chain, or, after a tap, with a free one.
constexpr std::array<Lesson, 10> LESSONS{{
    {0, 0, Kind::TAP, 0, true, false},
    {0, 0, Kind::TRAIL, 1, false, false},
    {0, 1, Kind::TRAIL, 2, false, false},
    {0, 2, Kind::TAP, 3, false, true},
    {1, 0, Kind::TRAIL, 0, true, false},
    {1, 1, Kind::TRAIL, 1, false, true},
    {2, 0, Kind::TRAIL, 0, true, true},
    {3, 0, Kind::TRAIL, 0, true, true},
    {4, 0, Kind::TRAIL, 0, true, false},
    {4, 1, Kind::TAP, 1, false, true},
}};

// Another stage file can bring another board than the one for which the lessons were made.
bool canBeTraced(const PuzzleOperationInfo::Cells& path) {
    const Piece* last = nullptr;
    for (const PuzzleOperationInfo::Cell& cell : path) {
        const Piece* const piece =
            FieldData::isInside(cell.xId, cell.yId) ? FieldData::getPiece(cell.xId, cell.yId) : nullptr;
        // The tests build on each other: a cell outside gives no piece, and the first piece has no
        // predecessor to link to. An empty path passes, which is why taps can go through the same
        // check.
        if (!piece || !pieceLink::canBegin(*piece) || (last && !pieceLink::check2Piece(*last, *piece))) return false;
        last = piece;
    }
    return true;
}

}  // namespace

TutorialLogic::TutorialLogic(PuzzleMethod& method, int cycleIndex, std::function<void()> startTrail,
                             std::function<void()> onEndTrail) {
    const int level = static_cast<int>(PuzzlePlayInfo::stageData->level);
    GameGlobal::puzzle->sortBlackPiece();
    CommandItems items;
    // Stays true when the turn has no lessons, so that the player then gets a free trace.
    bool endsWithTap = true;
    for (const Lesson& lesson : LESSONS) {
        if (lesson.level != level) continue;
        // Must come before the turn is filtered. In level 0, turn 1 finds the row of turn 2 and
        // has more; turn 2 finds none.
        _hasMore |= lesson.cycleIndex > cycleIndex;
        if (lesson.cycleIndex != cycleIndex) continue;
        if (!items.empty()) items.push_back(0.1);
        endsWithTap = lesson.kind == Kind::TAP;
        _fitsBoard &= canBeTraced(TutorialLevelData::getTrailXYSet(level, lesson.messageIndex));
        if (endsWithTap) {
            items.push_back(std::make_shared<TutorialTapAndGoTask>(method, level, lesson.messageIndex, lesson.isShow,
                                                                   lesson.isHide));
        } else {
            items.push_back(std::make_shared<TutorialExactTrailTask>(method, level, lesson.messageIndex, lesson.isShow,
                                                                     lesson.isHide));
        }
    }
    // Level 0 shows both ends: turn 0 has a tap and then a trail, so onEndTrail closes it, while
    // turn 2 is a lone tap and hands over to startTrail.
    items.push_back(endsWithTap ? std::move(startTrail) : std::move(onEndTrail));
    _steps = CommandUtil::serial(false, method, items);
}
