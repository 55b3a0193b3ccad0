/*
 * Sets up a play from its stage: flags, seed, generator, color order and the bounds for later
 * draws. stageData must be in place first, and for a replay also seed and colorSet, which are then
 * kept.
 */
#include "puzzle/model/PuzzlePlayInfo.h"

#include <algorithm>
#include <functional>
#include <span>

#include "devkit/brambletoft/ArrayUtil.h"
#include "platform/flow/Clock.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleMathUtil.h"

namespace {

// Nine times 11 makes 99, so a draw of 99 hits no bound and falls to the first kind.
constexpr std::string_view EVEN_CHANGES = "11,11,11,11,11,11,11,11,11";

// Not from the play's generator: the order belongs to the play, not to its seed.
std::array<int, 4> drawColorOrder(unsigned colorNum) {
    std::array<int, 4> colors{0, 1, 2, 3};
    brambletoft::ArrayUtil::getShuffleArray(std::span(colors).first(colorNum <= colors.size() ? colorNum : 0));
    return colors;
}

// The largest ratio comes first.
std::vector<unsigned> colorBounds(std::string_view ratios) {
    if (ratios.empty()) return {};
    std::vector<unsigned> bounds = PuzzleMathUtil::getNumbers(ratios);
    // Cuts or pads to four before sorting: "20,50,30" becomes 50, 30, 20, 0 and then the bounds
    // 50, 80, 100, 100.
    bounds.resize(4);
    std::sort(bounds.begin(), bounds.end(), std::greater<>());
    for (std::size_t i = 1; i < bounds.size(); ++i) bounds[i] += bounds[i - 1];
    return bounds;
}

}  // namespace

void PuzzlePlayInfo::readyGame() {
    readyGame(isReplay ? seed : static_cast<unsigned>(Clock::instance().sinceEpoch()));
}

void PuzzlePlayInfo::readyGame(unsigned newSeed) {
    locked = enableGame = true;
    isFireDynamite = isNotTrail = false;
    shuffles = 0;
    seed = newSeed;
    mt = SFMT(seed);
    const LevelVo& stage = *stageData;
    // The first draw after seeding, taken whatever the ratio is; moving it would shift the later
    // draws of a replay.
    isUseProb = stage.customPieceRatio >= mt.nextUint(100);
    const bool isCustom = stage.customPieceRatio > 0;
    if (!isReplay) colorSet = drawColorOrder(isCustom ? stage.colorNum : 0);
    colorProb = isCustom ? colorBounds(stage.customPieceDescription) : std::vector<unsigned>();
    const std::string& changes = stage.hatenaPieceDescription;
    changeModeProb = PuzzleMathUtil::getProbArrayFromString(changes.empty() ? EVEN_CHANGES : changes);
    // One bound per kind keeps the drawn index inside CHANGE_KINDS; added places are 0 and never
    // hit.
    changeModeProb.resize(PieceModeUtil::CHANGE_KINDS.size());
}
