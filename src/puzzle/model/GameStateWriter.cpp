/*
 * Gathers the running play from its shared state into one object that fromObj can read back. It
 * begins with the stage's own data and adds the board, the items, the counts and what the kind of
 * stage needs. Several keys are written only when they have something to tell, so the reader has
 * to cope without them. A key that is renamed here must be renamed in fromObj or in what it calls.
 */
#include "puzzle/model/FieldData.h"
#include "puzzle/model/FirstItem.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PieceKind.h"
#include "puzzle/model/PuzzleClearConditionInfo.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzleOnetimeItemInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/model/PuzzleSkinInfo.h"
#include "puzzle/model/PuzzleSpecialStageInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/model/PuzzleTutorialInfo.h"
#include "puzzle/model/PuzzleWeeklyStageInfo.h"

namespace {

// An empty cell is saved as 0. The colour goes into the code along with the mode, since the board
// has no separate list of colours.
unsigned savedCode(const Piece* piece) {
    return piece ? PieceKind::save(piece->mode, piece->colorId) : 0;
}

// A cell with turn 1 and a frame is saved as 100, without a frame as 1; a turn of 3 stays 3 in
// both cases. Without this the two cells with turn 1 would look alike in the save.
unsigned savedFloor(int xId, int yId) {
    const unsigned turn = FieldData::getMapTurn(xId, yId);
    constexpr unsigned LAST_ERASURE = 100;
    return turn == 1 && FieldData::getFramePiece(xId, yId) ? LAST_ERASURE : turn;
}

// The code of every cell, row by row.
template <class Code>
Json grid(Code code) {
    const LevelVo& stage = *PuzzlePlayInfo::stageData;
    Json cells = Json::array();
    // Rows run outside, although the field's grids take the column first. With 7 columns the cell
    // in column 2 and row 3 lands at 3 × 7 + 2 = 23. The grids are indexed unchecked, so they must
    // be at least as large as the stage.
    for (int yId = 0; yId < static_cast<int>(stage.verticalNum); ++yId) {
        for (int xId = 0; xId < static_cast<int>(stage.horizontalNum); ++xId) cells.push(code(xId, yId));
    }
    return cells;
}

void writeBoard(Json& object) {
    object.set("pieceData", grid([](int x, int y) { return savedCode(FieldData::columnSet[x][y]); }));
    object.set("enemyData", grid([](int x, int y) { return FieldData::enemySet2[x][y]; }));
    object.set("mapData", grid(savedFloor));
    // A cell without a tile gives 0.
    object.set("rollData", grid([](int x, int y) {
                   const Piece* tile = FieldData::getRollPiece(x, y);
                   return tile ? tile->mode : 0;
               }));
}

void writeItems(Json& object) {
    object.set("flipCoinItemNum", PuzzleItemInfo::flipCoinItemNum);
    object.set("shuffleItemNum", PuzzleItemInfo::shuffleItemNum);
    // Saves what is on in the running play; on loading, the same key sets the flag of the play
    // that begins.
    for (const FirstItem& item : FirstItem::all()) object.set(item.key, *item.isOn);
    Json used = Json::array();
    for (const ItemContext& item : PuzzleItemInfo::useItems) {
        used.push(Json::object({{"item_id", item.id}, {"use_count", item.useCount}, {"free_use", item.freeUse}}));
    }
    // An empty list is left out, and so are the one-time item and the trial item when there is
    // none.
    if (used.size() > 0) object.set("usedItems", used);
    if (PuzzleOnetimeItemInfo::existItem()) object.set("onetimeItemId", PuzzleOnetimeItemInfo::itemId);
    if (PuzzleOnetimeItemInfo::awaitsTurns) object.set("awaitsTurns", true);
    if (PuzzleItemInfo::tryItem > 0) object.set("tryItem", PuzzleItemInfo::tryItem);
}

}  // namespace

Json GameStateData::getObj(std::string_view endType) {
    const LevelVo& stage = *PuzzlePlayInfo::stageData;
    Json object = stage.getObj();
    writeBoard(object);
    writeItems(object);
    if (PuzzleClearConditionInfo::enabled()) object.set("cod", PuzzleClearConditionInfo::getJsonString());
    // fromObj makes the same choice by isTimed, so the two have to agree on which key belongs to
    // which kind of stage.
    if (stage.isTimed()) {
        object.set("counter", GameGlobal::timer.counterSaveNum);
    } else {
        object.set("currentTurnNum", GameGlobal::turnLogic.currentSaveTurnNum);
    }
    // Written for every stage, timed or not, as fromObj reads it in both cases.
    object.set("totalCount", GameGlobal::timer.getTotalCount());
    object.set("totalScore", PuzzleScoreInfo::totalScore());
    object.set("stageType", PuzzleStageTypeInfo::type);
    object.set("continueCount", PuzzlePlayInfo::continueCount);
    object.set("startTime", PuzzlePlayInfo::startTime);
    if (PuzzleStageTypeInfo::isWeekly()) object.set("weeklyStageInfo", PuzzleWeeklyStageInfo::play.getObj());
    if (PuzzleStageTypeInfo::isSpecial()) object.set("specialStageInfo", PuzzleSpecialStageInfo::play.getObj());
    object.set("endType", endType);
    // At most one of the two flags is written: once the result is over, the tutorial no longer
    // counts.
    if (PuzzleResultInfo::isOver()) {
        object.set("isWon", true);
    } else if (PuzzleTutorialInfo::isPlayingTutorial) {
        object.set("isPlayingTutorial", true);
    }
    if (PuzzleStageTypeInfo::extraStageMode) object.set("extraStageMode", true);
    object.set("mapId", PuzzleStageTypeInfo::mapId);
    // Nested, because fromObj looks for skinId inside skinInfo.
    object.set("skinInfo", Json::object({{"skinId", PuzzleSkinInfo::skinId}}));
    return object;
}
