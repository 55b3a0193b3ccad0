/*
 * Runs a real play on a drawn board, frame by frame and with a simulated finger. The constructor
 * provides textures and pieces; each play then replaces the cycle and the field, starts from a
 * saved state and waits until a chain can be traced. Tests trace a chain and then wait for the
 * refill or the end of the turn. Field, operation and retry data are global, so only one such play
 * can exist at a time.
 */
#include "puzzle/rules/DrawnPlay.h"

#include <algorithm>
#include <utility>

#include "platform/data/Random.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "player/DrawnBoard.h"
#include "player/Finger.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/rules/cycle/SetPuzzleRetryInfoTask.h"
#include "session/GameAssetManager.h"

namespace {

std::string emptyCells() {
    std::string cells;
    for (std::size_t x = 0; x < FieldData::columnSet2.size(); ++x) {
        for (std::size_t y = 0; y < FieldData::columnSet2[x].size(); ++y) {
            // A code of 0 means that nothing is in the cell.
            if (FieldData::columnSet2[x][y] == 0) cells += std::to_string(x) + std::to_string(y) + ' ';
        }
    }
    return cells;
}

}  // namespace

DrawnPlay::DrawnPlay() {
    auto& assets = GameAssetManager::instance();
    // The pieces are built from these atlases, so the textures come first.
    assets.initializeGameTexture();
    _parts.initializeFromTextureAtlas({assets.getTextureAtlas(GameAssetManager::BASE_TEXTURE),
                                       assets.getTextureAtlas(GameAssetManager::DRESSUP_TEXTURE)});
    GameGlobal::partsFactory = &_parts;
    IGameManager::setInstance(*this);
    stage.targetScore = 1'000'000;
}

DrawnPlay::~DrawnPlay() {
    // The play still uses the global objects, so it ends before they are cleared.
    end();
    GameGlobal::clear();
}

void DrawnPlay::end() {
    // The cycle works on the field and goes first; the board data is dropped only after both are
    // gone.
    cycle.reset();
    _field.reset();
    FieldData::dispose();
    _parts.dispose();  // what moves on for ever would slow down the next plays
}

void DrawnPlay::play(std::string_view rows) {
    drawBoard(rows, stage);
    // A play that is resumed keeps the colors of its pieces.
    saved.levelVo = std::make_shared<LevelVo>(stage);
    saved.currentTurnNum = static_cast<int>(stage.turnNum);
    // The play gets a copy, so its progress doesn't change what the test has set up for the next
    // one.
    PuzzleRetryInfo::gameStateData = std::make_shared<GameStateData>(saved);
    start();
}

bool DrawnPlay::resume() {
    std::make_shared<SetPuzzleRetryInfoTask>()->execute();
    // When the save was refused, nothing is started and the previous play stays as it is.
    if (PuzzleRetryInfo::enabled()) start();
    return PuzzleRetryInfo::enabled();
}

bool DrawnPlay::resume(const Json& save) {
    PuzzleRetryInfo::gameStateData = GameStateData::fromObj(save);
    if (PuzzleRetryInfo::enabled()) start();
    return PuzzleRetryInfo::enabled();
}

void DrawnPlay::start() {
    end();
    stops = 0;
    Clock::instance().setSinceEpoch(1'417'392'000'000);  // the seed of the play
    // With time and seed fixed, the same board and chains bring the same play each time.
    Random::instance().seed(1);
    _field = make<PuzzleView>();
    GameGlobal::puzzle = _field.get();
    Stage::instance().root().addChild(*_field);
    cycle = make<GameCycle>();
    // The cycle reads the saved state before it shows the goal; the finger then dismisses that,
    // and the first chain can be traced once this returns.
    cycle->ready(*PuzzleRetryInfo::gameStateData);
    cycle->showTargetWindow();
    RunLoop::instance().advanceFrames(60);
    finger::drag({{320, 20}});  // past what tells the goal
    endTurn();
}

std::string DrawnPlay::drag(const std::vector<Cell>& cells) {
    std::vector<Point> places;
    for (const auto& [xId, yId] : cells) places.push_back(finger::placeOfCell(xId, yId));
    finger::drag(places);
    return chain();
}

std::string DrawnPlay::chain() {
    std::string cells;
    // Without a valid chain the text is empty; otherwise column 3 of row 4 is written as "34 ".
    if (PuzzleOperationInfo::result) {
        for (const auto& cell : PuzzleOperationInfo::xySet) cells += std::to_string(cell.xId * 10 + cell.yId) + ' ';
    }
    return cells;
}

void DrawnPlay::trace(const std::vector<Cell>& cells) {
    std::string drawn;
    for (const auto& [xId, yId] : cells) drawn += std::to_string(xId * 10 + yId) + ' ';
    // A mismatch is reported but doesn't stop the test. The frame after it lets the game act on
    // the chain.
    EXPECT_EQ(drag(cells), drawn) << "these cells make no chain";
    RunLoop::instance().advanceFrame();
}

std::string DrawnPlay::emptied() {
    std::string cells, now = emptyCells();
    do {
        // The comma makes the frame pass before the cells are read again, and the earlier text
        // moves to the result. Each cell takes three characters, so a shorter text means that a
        // cell was filled: from "00 10 20 " to "00 10 " the first is returned. If a chain can be
        // traced before that, the loop ends as well.
        cells = std::exchange(now, (RunLoop::instance().advanceFrame(), emptyCells()));
    } while (now.size() >= cells.size() && !cycle->isWaitingForTrail());
    return cells;
}

void DrawnPlay::endTurn() {
    constexpr int LANDING = 90, PATIENCE = 60 * 60;
    // Ends are counted over the whole play, so only a further one may end the wait.
    const int stopsBefore = stops;
    for (int frame = 0; !cycle->isWaitingForTrail() && stops == stopsBefore; ++frame) {
        // After 3600 frames, a minute of play, the test fails and this returns without waiting for
        // the landing.
        ASSERT_LT(frame, PATIENCE) << "the play goes on for ever";
        RunLoop::instance().advanceFrame();
    }
    // Chains are accepted while pieces are still falling, so these frames let them come to rest.
    RunLoop::instance().advanceFrames(LANDING);
}

unsigned DrawnPlay::floor(int xId, int yId) {
    const Piece* tile = FieldData::getRollPiece(xId, yId);
    // A cell without a tile gives 0.
    return tile ? tile->mode : 0;
}

std::ptrdiff_t DrawnPlay::count(unsigned code) {
    std::ptrdiff_t cells = 0;
    for (const auto& column : FieldData::columnSet2) cells += std::ranges::count(column, code);
    return cells;
}
