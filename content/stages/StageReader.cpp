#include "StageReader.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>

void StageReader::readLine(std::string_view line) {
    ++_line;
    if (line.empty() || line.front() == '#') return;
    if (line.front() == ' ') {
        readRow(line);
    } else {
        readKey(line);
    }
}

void StageReader::readKey(std::string_view line) {
    const std::size_t space = std::min(line.find(' '), line.size());
    const std::string_view key = line.substr(0, space);
    const std::string_view text = line.substr(std::min(space + 1, line.size()));
    const std::optional<Json> value = Json::parse(text);
    if (key == "stage") {
        closeStage();
        _stage = Json::object();
        _stage.set("level", value.value_or(Json()));
    } else if (_stage.isNull()) {
        fail("a key before the first stage");
    } else {
        // Conditions are kept as the text that they are.
        _stage.set(key, value && key != "cod" ? *value : Json(text));
    }
}

void StageReader::readRow(std::string_view line) {
    std::istringstream words{std::string(line)};
    auto& row = _rows.emplace_back();
    for (std::string word; words >> word;) {
        const auto cell = CellDrawing::read(word);
        if (!cell) fail("no cell looks like '" + word + "'");
        row.push_back(*cell);
    }
    if (row.size() != _rows.front().size() || row.size() > 7 || _rows.size() > 7) {
        fail("a board has at most 7 rows of at most 7 cells, all as long as the first");
    }
}

void StageReader::closeStage() {
    if (_stage.isNull()) return;
    if (_rows.empty()) fail("the stage before has no board");
    _stage.set("horizontalNum", _rows.front().size());
    _stage.set("verticalNum", _rows.size());
    const auto setLayer = [this](std::string_view key, int CellDrawing::*layer) {
        Json codes = Json::array();
        for (const auto& row : _rows) {
            for (const CellDrawing& cell : row) codes.push(cell.map == 0 ? 0 : cell.*layer);
        }
        _stage.set(key, codes);
    };
    setLayer("mapData", &CellDrawing::map);
    setLayer("rollData", &CellDrawing::floor);
    setLayer("pieceData", &CellDrawing::piece);
    setLayer("enemyData", &CellDrawing::cover);
    _stages.push(_stage);
    _rows.clear();
}

Json StageReader::finish() {
    closeStage();
    return Json::object({{"allStageData", _stages}});
}

void StageReader::fail(const std::string& reason) const {
    throw std::runtime_error("line " + std::to_string(_line) + ": " + reason);
}
