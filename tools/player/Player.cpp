/*
 * Plays stages through touches and records them so that they can be repeated. A turn waits until
 * the game accepts a move, chooses a chain or an item, and performs it; play repeats this until
 * nothing more can be done. replay begins in the same way but performs the stored moves at their
 * stored moments, and changedEnds compares the ends. All of them work on the one running game and
 * share the pace of the finger, so plays have to follow one another.
 */
#include "Player.h"

#include <algorithm>
#include <sstream>

#include "ChainFinder.h"
#include "Finger.h"
#include "NewPlayer.h"
#include "PlayWindows.h"
#include "app/FirstLevels.h"
#include "data/ItemID.h"
#include "data/Param.h"
#include "platform/data/Random.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/rules/lessons/TutorialLevelData.h"
#include "puzzle/view/pieces/BlackPiece.h"
#include "session/GameManager.h"

namespace {

using Cells = PuzzleOperationInfo::Cells;

constexpr Point HARMLESS{320, 20}, SHUFFLE{440, 35}, FLIP_COIN{550, 35};  // in the play
constexpr int PATIENCE = 60 * 60;                                         // frames
constexpr int LANDING = 60;  // a chain that ends on a piece on its way down would be refused

std::mt19937 eyes;  // where a person happens to look; apart from all other chance

bool isDimmed(const PuzzleOperationInfo::Cell& cell) {
    return std::ranges::any_of(FieldData::tutorialBlackPiece, [&cell](const Piece* piece) {
        return piece->xId == cell.xId && piece->yId == cell.yId && dynamic_cast<const BlackPiece&>(*piece).alpha() > 0;
    });
}

// The chain that a lesson asks for: all that it leaves lit.
Cells taughtChain() {
    const auto isLit = [](const Piece* piece) { return !isDimmed({piece->xId, piece->yId}); };
    const auto lit = static_cast<std::size_t>(std::ranges::count_if(FieldData::tutorialBlackPiece, isLit));
    const int level = static_cast<int>(PuzzlePlayInfo::stageData->level);
    // A path fits if it has as many cells as are lit and none of them is dimmed: with three lit
    // cells, a path of four is passed over. Without a lesson the result is empty, which callers
    // take as no chain.
    for (int message = 0; message < 4; ++message) {
        const Cells& path = TutorialLevelData::getTrailXYSet(level, message);
        if (path.size() == lit && std::ranges::none_of(path, isDimmed)) return path;
    }
    return {};
}

void tap(Point place) {
    if (GameGlobal::container) finger::drag({GameGlobal::container->toStage(place)});
}

std::vector<Point> placesOf(const Cells& cells) {
    std::vector<Point> places;
    for (const auto& cell : cells) places.push_back(finger::placeOfCell(cell.xId, cell.yId));
    return places;
}

// Tiles that are left in the last turn, or a board with short chains only, are what the items are for.
int helpfulItem(std::size_t chain) {
    const bool isLastTurn = GameGlobal::turnLogic.currentTurnNum == 1;
    if (isLastTurn && PuzzleItemInfo::getEnableFlipCoinItem() && FieldData::getExistRollPieceNum() > 0) {
        return ItemID::FLIP_COIN;
    }
    return chain < 5 && PuzzleItemInfo::getEnableShuffleItem() ? ItemID::SHUFFLE_CARD : 0;
}

void start(FirstLevels& levels) {
    // An earlier play may have left a slower pace. Because it is reset here, play sets the pace of
    // a person only after this call.
    finger::framesAPlace = 1;
    newPlayer::beginAgain();  // nothing was played before, so that lessons are given
    levels.startLevel();
    while (!GameManager::instance().isRunning()) RunLoop::instance().advanceFrame();
}

Recording::End endOfPlay() {
    // The number drawn from the game's generator tells whether two plays used chance equally: they
    // can agree in score and still differ here. Drawing it moves the generator on, so it is taken
    // once, at the end.
    return {PuzzleResultInfo::isWin, PuzzleScoreInfo::totalScore(), PuzzlePlayInfo::mt.nextUint(1'000'000)};
}

int framesToLift(const Recording::Move& move) {
    if (move.cells.empty()) return 1;
    // One step to touch, framesAPlace for each further cell, and the stay at the last. Five cells
    // take 1 + 4 + 3 = 8 frames at pace 1, and 28 at pace 6.
    return 1 + (static_cast<int>(move.cells.size()) - 1) * finger::framesAPlace + finger::STEPS_AT_LAST;
}

int framesOfLooking() {
    constexpr int FIRST = 20, EACH = 15;
    // Looking at 4 places of a timed stage takes 20 + 15 * 4 = 80 frames.
    return player::places && PuzzlePlayInfo::stageData->isTimed() ? FIRST + EACH * player::places : 0;
}

// For the moment to do something.
bool wait() {
    GameManager& game = GameManager::instance();
    for (int waited = 1; !game.isWaitingForTrail(); ++waited) {
        if (waited == PATIENCE || !game.isRunning()) return false;
        RunLoop::instance().advanceFrame();
        // Help is tried once in 60 frames, which leaves the game time to react to the touch
        // before.
        if (waited % LANDING != 0) continue;
        // A lesson can ask for its chain while the game doesn't report that it is waiting, so this
        // counts as a moment to act, and choose makes the same distinction.
        if (!taughtChain().empty()) return true;
        if (playWindows::isOpen()) {
            // Windows are declined, so an offer to continue isn't taken up.
            playWindows::answer(false);
        } else {
            tap(HARMLESS);  // past what the player is told
        }
    }
    return true;
}

Recording::Move choose() {
    if (!GameManager::instance().isWaitingForTrail()) return {.cells = taughtChain()};
    const ChainFinder::Chain chain = player::places ? ChainFinder::seenAt(player::places, eyes) : ChainFinder::best();
    Recording::Move move{.itemId = helpfulItem(chain.size())};
    if (!move.itemId) {
        for (const Piece* piece : chain) move.cells.push_back({piece->xId, piece->yId});
    }
    // This is the moment of the lift, not of the first touch, counted in frames of waiting. It
    // lets replay use another pace and still end the chain at the same time.
    move.waited = GameManager::instance().framesOfWaiting() + framesToLift(move);
    return move;
}

void perform(const Recording::Move& move) {
    if (move.itemId) {
        tap(move.itemId == ItemID::FLIP_COIN ? FLIP_COIN : SHUFFLE);
    } else {
        finger::drag(placesOf(move.cells));
    }
}

}  // namespace

bool player::playTurn(std::vector<Recording::Move>* record) {
    if (!wait()) return false;
    if (GameManager::instance().isWaitingForTrail()) {
        RunLoop::instance().advanceFrames(LANDING + framesOfLooking());
        // Nothing was done, but true makes the caller try again, and the next wait finds out
        // whether the play is over.
        if (!GameManager::instance().isWaitingForTrail()) return true;  // the time was up
    }
    const Recording::Move move = choose();
    // An item needs no chain. Otherwise fewer than three cells mean that there is no move left,
    // and the play ends here even if the game still runs.
    if (!move.itemId && move.cells.size() < 3) return false;
    perform(move);
    if (record) record->push_back(move);
    return true;
}

Recording player::play(int level, unsigned seed, bool isExtra) {
    Param::extraStageMode = isExtra;
    // Clock and generators get their values before the start, so that what the start itself draws
    // or reads from them depends on the seed as well.
    Clock::instance().setSinceEpoch(seed);
    Random::instance().seed(seed);
    eyes.seed(seed);
    FirstLevels levels(level);
    start(levels);
    constexpr int OF_A_PERSON = 6;
    if (places && PuzzlePlayInfo::stageData->isTimed()) finger::framesAPlace = OF_A_PERSON;
    Recording recording{
        .level = level, .isExtra = isExtra, .seed = PuzzlePlayInfo::seed, .colors = PuzzlePlayInfo::colorSet};
    while (playTurn(&recording.moves)) {}
    recording.end = endOfPlay();
    recording.isStuck = PuzzlePlayInfo::isNotTrail;
    recording.shuffles = PuzzlePlayInfo::shuffles;
    return recording;
}

Recording::End player::replay(const Recording& recording) {
    Param::extraStageMode = recording.isExtra;
    // These have to be in place before the start, in which the stage is set up.
    PuzzlePlayInfo::isReplay = true;
    PuzzlePlayInfo::seed = recording.seed;
    PuzzlePlayInfo::colorSet = recording.colors;
    FirstLevels levels(recording.level);
    start(levels);
    for (const Recording::Move& move : recording.moves) {
        if (!wait()) break;
        // A chain of five cells recorded with waited at 100 starts here at frame 92, since the
        // fast finger needs 8 frames. A lesson's chain skips this loop, as the game isn't waiting
        // then.
        while (GameManager::instance().isWaitingForTrail() &&
               GameManager::instance().framesOfWaiting() + framesToLift(move) < move.waited) {
            RunLoop::instance().advanceFrame();
        }
        perform(move);
    }
    // After the last move the play still has to run to its end before the score is read.
    wait();
    PuzzlePlayInfo::isReplay = false;
    return endOfPlay();
}

std::string player::changedEnds(const std::vector<Recording>& recordings) {
    constexpr int TOLD = 3;
    int changed = 0;
    std::ostringstream told;
    for (const Recording& recording : recordings) {
        const Recording::End end = replay(recording);
        // Plays with equal ends aren't counted. Of five changed ones the first three are told with
        // both ends, and the other two appear only in the number.
        if (end == recording.end || ++changed > TOLD) continue;
        told << "\nstage " << recording.level << (recording.isExtra ? " extra" : "") << ": " << end << "; stored is "
             << recording.end;
    }
    if (changed == 0) return "";
    return std::to_string(changed) + " of " + std::to_string(recordings.size()) +
           " plays end in another way. After a change of stages or rules run tools/check_stages." + told.str();
}
