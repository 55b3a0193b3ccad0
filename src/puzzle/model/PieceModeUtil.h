/*
 * Classifies the numeric codes of the grid and takes them apart. Most kinds own a block of codes
 * that starts at a base, and the tests ask whether a code lies in that block; a few kinds are one
 * exact code. Details such as color, turns or rotation sit in the decimal digits, which the
 * getters read and the piece builders write. The class keeps no state of its own, but the random
 * functions use the generator and color settings of PuzzlePlayInfo, which must be made ready
 * first.
 */
#pragma once

#include <array>
#include <vector>

#include "puzzle/model/PieceMode.h"

// A declaration is enough, as pieces are only passed by reference here; the source file includes
// the full type.
class Piece;

// The codes of pieces, covers and floors: what they are, what stands in them, and how they are drawn by chance.
class PieceModeUtil {
public:
    PieceModeUtil() = delete;

    // What a change piece can become, in the order of a stage's weights.
    static constexpr std::array<unsigned, 9> CHANGE_KINDS{
        PieceMode::NORMAL_MODE,          PieceMode::EVOLVING_MODE,  PieceMode::EVOLVING_MODE2,
        PieceMode::EVOLVING_PERSON_MODE, PieceMode::DYNAMITE_MODE,  PieceMode::ENERGY_MODE,
        PieceMode::ENERGY_LOSS,          PieceMode::LOCK_DROP_MODE, PieceMode::LOCK_DROP_MODE2};

    static constexpr bool isSpaceMode(unsigned code) { return code == PieceMode::SPACE_MODE; }
    static constexpr bool isEraseMode(unsigned code) { return code == PieceMode::VANISHING_MODE; }
    // Takes the base and the 99 codes above it, as do the other tests that call isIn without a
    // width.
    static constexpr bool isNormalMode(unsigned code) { return isIn(code, PieceMode::NORMAL_MODE); }
    static constexpr bool isEvolvingMode(unsigned code) { return isIn(code, PieceMode::EVOLVING_MODE); }
    static constexpr bool isEvolvingMode2(unsigned code) { return isIn(code, PieceMode::EVOLVING_MODE2); }
    static constexpr bool isEvolvingPersonMode(unsigned code) { return isIn(code, PieceMode::EVOLVING_PERSON_MODE); }
    // The width of 300 covers three blocks of a hundred in one comparison, so the codes of the
    // three evolved ranks have to stay next to each other.
    static constexpr bool isAnyEvolvingMode(unsigned code) { return isIn(code, PieceMode::EVOLVING_MODE, 300); }
    static constexpr bool isMoney(unsigned code) { return isNormalMode(code) || isAnyEvolvingMode(code); }
    // Only the bare base matches, with nothing added for type or color. The same holds for the
    // next two tests, while isEvolvingMode accepts the whole block.
    static constexpr bool isEvolveFire(unsigned code) { return code == PieceMode::EVOLVING_MODE; }
    static constexpr bool isEvolveFire2(unsigned code) { return code == PieceMode::EVOLVING_MODE2; }
    static constexpr bool isEvolveFirePerson(unsigned code) { return code == PieceMode::EVOLVING_PERSON_MODE; }
    // What the grid holds for money that has just been made.
    static constexpr bool isRestingMoney(unsigned code) { return isAnyEvolvingMode(code) && code % 100 == 1; }
    static constexpr bool isChangeMode(unsigned code) { return isIn(code, PieceMode::CHANGE_MODE); }
    // getEnergyPieceMode stays inside this block for turns from -89 to 99, since -89 adds 10 + 89
    // = 99.
    static constexpr bool isEnergyMode(unsigned code) { return isIn(code, PieceMode::ENERGY_MODE); }
    static constexpr bool isDynamiteMode(unsigned code) { return isIn(code, PieceMode::DYNAMITE_MODE); }
    // The code that getDynamitePieceMode builds when turn is 0, so it also passes isDynamiteMode.
    static constexpr bool isDynamiteFire(unsigned code) { return code == PieceMode::DYNAMITE_MODE; }
    static constexpr bool isKeyIconMode(unsigned code) { return code == PieceMode::KEY_ICON_MODE; }
    static constexpr bool isVacantMode(unsigned code) { return code == PieceMode::VACANT_MODE; }
    static constexpr bool isRollMode(unsigned code) { return isIn(code, PieceMode::ROLL_MODE); }
    static constexpr bool isLockMode(unsigned code) { return isIn(code, PieceMode::LOCK_MODE); }
    // Compares with three single codes instead of a block, so a neighboring code does not count as
    // a lock drop.
    static constexpr bool isLockDropMode(unsigned code) {
        return code == PieceMode::LOCK_DROP_MODE || code == PieceMode::LOCK_DROP_MODE2 ||
               code == PieceMode::LOCK_DROP_MODE2_2;
    }
    static constexpr bool isLockBlickMode(unsigned code) { return isIn(code, PieceMode::LOCK_BRICK_MODE); }
    static constexpr bool isShutterMode(unsigned code) { return isIn(code, PieceMode::SHUTTER_MODE); }
    static constexpr bool isWallMode(unsigned code) { return isIn(code, PieceMode::WALL_MODE); }
    static constexpr bool isFenceMode(unsigned code) { return isIn(code, PieceMode::FENCE_MODE); }
    static constexpr bool isRotateFenceMode(unsigned code) { return isIn(code, PieceMode::FENCE_MODE2); }
    // Two blocks wide, counted from FENCE_MODE.
    static constexpr bool isAnyFenceMode(unsigned code) { return isIn(code, PieceMode::FENCE_MODE, 200); }
    static constexpr bool isGlassMode(unsigned code) { return isIn(code, PieceMode::GLASS_MODE); }
    static constexpr bool isDiamondMode(unsigned code) { return isIn(code, PieceMode::DIAMOND_MODE); }
    static constexpr bool isGoldenShutterMode(unsigned code) { return isIn(code, PieceMode::GOLDEN_SHUTTER_MODE); }
    static constexpr bool isMirrorMode(unsigned code) { return isIn(code, PieceMode::MIRROR_MODE); }
    // Ten times the usual width, because carousel codes carry further digits, one of them read by
    // getCarouselRotateIndex.
    static constexpr bool isCarouselMode(unsigned code) { return isIn(code, PieceMode::CAROUSEL_MODE, 1000); }

    // The third, fourth and fifth digit, and the last.
    static int getFenceType(unsigned code) { return digit(code, 2); }
    // Places count from the left, so this depends on how long the code is: 1234 gives 4, and a
    // code of three digits gives 0.
    static int getRotateIndex(unsigned code) { return digit(code, 3); }
    // Gives 0 for a code with fewer than five digits.
    static int getCarouselRotateIndex(unsigned code) { return digit(code, 4); }
    // Yields the color only where the base ends in 0 and the builder put the color in the ones.
    static constexpr int getColorIdByMode(unsigned code) { return static_cast<int>(code % 10); }
    // 215 gives 2 - 1 = 1. Below 100 the unsigned subtraction wraps to a huge number, so only
    // codes from 100 up may come in.
    static constexpr unsigned getRankByMode(unsigned code) { return code / 100 - 1; }  // of money

    static unsigned getMoneyMode(const Piece& piece);  // by its rank, one of the next four
    static unsigned getNormalPieceMode(const Piece& piece);
    static unsigned getEvolvePieceMode(const Piece& piece);
    static unsigned getEvolvePieceMode2(const Piece& piece);
    static unsigned getPersonPieceMode(const Piece& piece);
    static unsigned getChangePieceMode(const Piece& piece);
    // Turns of 0 and less are encoded as 10 minus the turn, so the code is not simply base plus
    // turn.
    static unsigned getEnergyPieceMode(const Piece& piece);
    static unsigned getDynamitePieceMode(const Piece& piece);
    static unsigned getDiamondPieceMode(const Piece& piece);
    static unsigned getGoldenShutterPieceMode(const Piece& piece);

    // From the play's generator, one draw each.
    static int getRandomColorId();
    // The color is added to the base just as getNormalPieceMode does it, without needing a piece.
    static unsigned getRandomNormalMode() { return PieceMode::NORMAL_MODE + static_cast<unsigned>(getRandomColorId()); }
    // Expects running bounds as getProbArrayFromString makes them, not plain weights. If no bound
    // is above the draw, the result is the first kind, NORMAL_MODE.
    static unsigned getRandomPieceMode(const std::vector<unsigned>& probs);  // what a change piece becomes

private:
    // Unsigned, so a code below the base is out of range too.
    static constexpr bool isIn(unsigned code, unsigned base, unsigned width = 100) { return code - base < width; }
    static int digit(unsigned code, std::size_t place);
};
