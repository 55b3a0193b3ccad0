#pragma once

#include <vector>

class Piece;

// The codes of pieces, covers and floors: what they are, what stands in them, and how they are drawn by chance.
class PieceModeUtil {
public:
    PieceModeUtil() = delete;

    static constexpr bool isSpaceMode(unsigned code) { return code == 0; }
    static constexpr bool isEraseMode(unsigned code) { return code == 50; }
    static constexpr bool isNormalMode(unsigned code) { return isIn(code, 100); }
    static constexpr bool isEvolvingMode(unsigned code) { return isIn(code, 200); }
    static constexpr bool isEvolvingMode2(unsigned code) { return isIn(code, 300); }
    static constexpr bool isEvolvingPersonMode(unsigned code) { return isIn(code, 400); }
    static constexpr bool isAnyEvolvingMode(unsigned code) { return isIn(code, 200, 300); }
    static constexpr bool isEvolveFire(unsigned code) { return code == 200; }
    static constexpr bool isEvolveFire2(unsigned code) { return code == 300; }
    static constexpr bool isEvolveFirePerson(unsigned code) { return code == 400; }
    static constexpr bool isChangeMode(unsigned code) { return isIn(code, 600); }
    static constexpr bool isEnergyMode(unsigned code) { return isIn(code, 700); }
    static constexpr bool isDynamiteMode(unsigned code) { return isIn(code, 800); }
    static constexpr bool isDynamiteFire(unsigned code) { return code == 800; }
    static constexpr bool isKeyIconMode(unsigned code) { return code == 900; }
    static constexpr bool isVacantMode(unsigned code) { return code == 999; }
    static constexpr bool isRollMode(unsigned code) { return isIn(code, 1000); }
    static constexpr bool isLockMode(unsigned code) { return isIn(code, 1100); }
    static constexpr bool isLockDropMode(unsigned code) { return code == 1105 || code == 1115 || code == 1125; }
    static constexpr bool isLockBlickMode(unsigned code) { return isIn(code, 1130); }
    static constexpr bool isShutterMode(unsigned code) { return isIn(code, 1200); }
    static constexpr bool isWallMode(unsigned code) { return isIn(code, 1300); }
    static constexpr bool isFenceMode(unsigned code) { return isIn(code, 1400); }
    static constexpr bool isRotateFenceMode(unsigned code) { return isIn(code, 1500); }
    static constexpr bool isAnyFenceMode(unsigned code) { return isIn(code, 1400, 200); }
    static constexpr bool isGlassMode(unsigned code) { return isIn(code, 1700); }
    static constexpr bool isDiamondMode(unsigned code) { return isIn(code, 5000); }
    static constexpr bool isGoldenShutterMode(unsigned code) { return isIn(code, 6000); }
    static constexpr bool isMirrorMode(unsigned code) { return isIn(code, 9000); }
    static constexpr bool isCarouselMode(unsigned code) { return isIn(code, 10000, 1000); }

    // The third, fourth and fifth digit, and the last.
    static int getFenceType(unsigned code) { return digit(code, 2); }
    static int getRotateIndex(unsigned code) { return digit(code, 3); }
    static int getCarouselRotateIndex(unsigned code) { return digit(code, 4); }
    static constexpr int getColorIdByMode(unsigned code) { return static_cast<int>(code % 10); }

    static unsigned getNormalPieceMode(const Piece& piece);
    static unsigned getEvolvePieceMode(const Piece& piece);
    static unsigned getEvolvePieceMode2(const Piece& piece);
    static unsigned getPersonPieceMode(const Piece& piece);
    static unsigned getChangePieceMode(const Piece& piece);
    static unsigned getEnergyPieceMode(const Piece& piece);
    static unsigned getDynamitePieceMode(const Piece& piece);
    static unsigned getDiamondPieceMode(const Piece& piece);
    static unsigned getGoldenShutterPieceMode(const Piece& piece);

    // From the play's generator, one draw each.
    static int getRandomColorId();
    static unsigned getRandomNormalMode() { return 100 + static_cast<unsigned>(getRandomColorId()); }
    static unsigned getRandomPieceMode(const std::vector<unsigned>& probs);  // what a change piece becomes

private:
    // Unsigned, so a code below the base is out of range too.
    static constexpr bool isIn(unsigned code, unsigned base, unsigned width = 100) { return code - base < width; }
    static int digit(unsigned code, std::size_t place);
};
