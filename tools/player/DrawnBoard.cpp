/*
 * Parses a drawn board into the four layers of a stage. Each word is a cell and adds one value to
 * each layer, row after row, so that an index means the same cell in all of them.
 */
#include "DrawnBoard.h"

#include <cctype>
#include <sstream>
#include <stdexcept>

#include "CellDrawing.h"
#include "puzzle/model/PieceKind.h"

void drawBoard(std::string_view rows, LevelVo& stage) {
    for (auto* layer : {&stage.pieceData, &stage.enemyData, &stage.rollData, &stage.mapData}) layer->clear();
    stage.verticalNum = 0;
    std::istringstream lines{std::string(rows)};
    for (std::string line; std::getline(lines, line);) {
        std::istringstream words(line);
        unsigned columns = 0;
        for (std::string word; words >> word; ++columns) {
            const bool hasColor = std::isdigit(word.front()) != 0;
            // A leading digit is the color and is cut off before the rest is read as a drawing.
            const auto drawn = CellDrawing::read(std::string_view(word).substr(hasColor));
            // The layers are emptied before reading, so after this exception the stage holds just
            // the cells before the bad word.
            if (!drawn) throw std::invalid_argument(word);
            const unsigned piece = static_cast<unsigned>(drawn->piece == 0 && hasColor ? 100 : drawn->piece);
            stage.pieceData.push_back(hasColor ? PieceKind::save(piece, word.front() - '0') : piece);
            stage.enemyData.push_back(static_cast<unsigned>(drawn->cover));
            stage.rollData.push_back(static_cast<unsigned>(drawn->floor));
            stage.mapData.push_back(static_cast<unsigned>(drawn->map));
        }
        // Blank lines make no row, so a drawing may begin or end with them.
        if (columns > 0) {
            stage.horizontalNum = columns;
            ++stage.verticalNum;
        }
    }
}
