#pragma once

#include <array>
#include <vector>

#include "platform/drawing/Geometry.h"
#include "puzzle/model/MapItemData.h"
#include "puzzle/model/Piece.h"
#include "puzzle/model/PieceMode.h"

// The board of the running play: what stands in each cell, and the questions that the rules ask of it. Grids are
// indexed by column, then row. The pieces belong to the parts factory.
class FieldData {
public:
    FieldData() = delete;

    template <class T>
    using Grid = std::vector<std::vector<T>>;
    using Pieces = std::vector<Piece*>;

    static inline Grid<Piece*> columnSet;     // the piece of a cell, or null
    static inline Grid<unsigned> columnSet2;  // its code or marker
    static inline Grid<unsigned> enemySet2;   // the code of the cover, or 0
    static inline Grid<Piece*> allRollPieceSet, bgPieceSet, framePieceSet;
    static inline Grid<MapItemData> mapItemDataSet;

    static inline Pieces pieceSet;
    static inline Pieces rollPieceSet;  // floor tiles that have a code and are not cleared for good
    static inline Pieces allEnemySet;   // every cover, falling stones too
    static inline Pieces lockPieceSet, glassPieceSet, fencePieceSet, shutterPieceSet, goldenShutterPieceSet,
        carouselPieceSet, wallPieceSet;
    static inline Pieces tutorialBlackPiece;

    static void init();  // empty, in the size of the stage
    static void dispose();

    static void push(Piece& piece);
    static void rest(const Piece& money);  // in its cell stands now what has just been made
    static void pushSpace(int xId, int yId);
    static void pushVacant(int xId, int yId, Piece* piece = nullptr);  // a hole; the piece leaves the field
    static void pop(Piece& piece);
    static void pushRollPiece(Piece& tile) { rollPieceSet.push_back(&tile); }
    static void popRollPiece(Piece& tile);
    static void pushTutorialBlackPiece(Piece& hex) { tutorialBlackPiece.push_back(&hex); }
    static void pushEnemy(Piece& cover);  // the caller writes `enemySet2`
    static void popEnemy(Piece& cover);
    static void pushAllRollPiece(int xId, int yId, Piece* tile) { allRollPieceSet[xId][yId] = tile; }
    static void pushBgPiece(int xId, int yId, Piece* hex) { bgPieceSet[xId][yId] = hex; }
    static void pushFramePiece(int xId, int yId, Piece* frame) { framePieceSet[xId][yId] = frame; }
    static void pushMapData(int xId, int yId, MapItemData cell) { mapItemDataSet[xId][yId] = std::move(cell); }
    static void removeLayers(int xId, int yId);  // of a cell that has fallen away

    // One cell. The first two pieces throw std::out_of_range outside the field.
    static bool isInside(int xId, int yId);
    static Piece* getPiece(int xId, int yId);
    static Piece* getAnyPiece(int xId, int yId, unsigned type = PieceMode::NORMAL_MODE);
    static Piece* getFramePiece(int xId, int yId) { return framePieceSet[xId][yId]; }
    static Piece* getRollPiece(int xId, int yId);
    static Piece* getEnemy(int xId, int yId);
    static Piece* getEnemyExceptFence(int xId, int yId);
    static Piece* getEnemyExceptDropLock(int xId, int yId);
    static Piece* getFence(int xId, int yId);
    static unsigned getMapTurn(int xId, int yId) { return mapItemDataSet[xId][yId].turn(); }
    static void updateMapData(int xId, int yId, unsigned damage = 0, int mode = 0);
    static void updateBgPiece(int xId, int yId, MapItemData& cell);  // on every layer of the cell

    // Geometry.
    static bool isNeighbor(const Piece& one, const Piece& other);
    static bool _isNeighbor(int x0, int y0, int x1, int y1);
    static std::array<int, 2> getDiagonalIdSet(int xId, int yId, int angle);  // may lie one cell outside
    static Point getPiecePosById(int xId, int yId);                           // in whole pixels
    static int getTopPlaceId(int xId);
    static int getBottomPlaceId(int xId);
    static Point getTopPlacePos(int xId) { return Piece::getPos(xId, getTopPlaceId(xId)); }
    static Point getBottomPlacePos(int xId) { return Piece::getPos(xId, getBottomPlaceId(xId)); }
    static int getFirstBlockYId(int xId, bool normalG = true);
    static bool getExistPieceAtBottom(int xId);

    // Each adds to the list what is not in it yet.
    static Pieces& getNeighborPiece(const Piece& target, Pieces& extract, bool excludeEnemy = false);
    static Pieces& getNeighborPiece2(int xId, int yId, Pieces& extract);
    static Pieces& getNeighborPieceFromVector(int xId, int yId, Pieces& extract, const Pieces& targets);

    // What there is. Draws come from the play's generator.
    struct ColorCount {
        int colorId;
        int num;
    };
    static bool isCounted(const Piece& piece);  // among those of its currency
    static Pieces getPieceByColor(int colorId);
    static int getExistColorNum();
    static std::array<ColorCount, 4> getExistColorArray();  // most first
    static int getExistRandomColorId(int exceptId = -10);   // −1 for none
    static Piece* getExistRandomPiece(unsigned targetMode = 0);
    static int getExistWall(int xId);  // these three: its row, or −1
    static int getExistDynamiteAt(int xId);
    static int getExistBrickPiece(int xId);
    static bool getExistEvolvePiece();
    static bool getExistGoldenShutterPiece() { return !goldenShutterPieceSet.empty(); }
    static bool getExistCarouselPiece() { return !carouselPieceSet.empty(); }
    static const Pieces& getAllRollPiece() { return rollPieceSet; }
    static bool existRollPiece() { return !rollPieceSet.empty(); }
    static int getExistRollPieceNum();  // tiles still to turn
    static int getExistErasablePieceNum();
    static bool isAllErase();  // every tile is turned
    static Pieces getRandomRollPiece(int numPieces);

    // Gravity: 1 falls down, anything else up.
    static void setGravity(const std::vector<int>& gravityData);
    static int getGravityAt(int xId);
    static bool isNormalGravityAt(int xId) { return getGravityAt(xId) == 1; }
    static bool isNormalGravityLevel();

private:
    static Pieces& listOf(unsigned code);

    static inline std::vector<int> _gravity;
};
