/*
 * Builds the stage file from drawn text. Lines that begin with a space are rows of a board, the
 * others a key and its value; both gather in the open stage, or in its harder variant once "extra"
 * has come. The next "stage" or "course", the end of a file or finish closes the stage: its rows
 * become lists of codes, its columns are checked for stop watches, and it joins the stages read so
 * far. These carry over from file to file, so the order of the files matters.
 */
#include "StageReader.h"

#include <algorithm>
#include <fstream>
#include <sstream>
#include <stdexcept>

#include "StageKey.h"
#include "puzzle/rules/cycle/CellRules.h"

namespace {

// Needs at least one row, and all of the same length, which readRow sees to. The layers are stored
// flat, row after row: on a board 3 wide, the second cell of the second row has index 4.
void setBoard(Json& stage, const std::vector<std::vector<CellDrawing>>& rows) {
    stage.set("horizontalNum", rows.front().size());
    stage.set("verticalNum", rows.size());
    const auto setLayer = [&](std::string_view key, int CellDrawing::* layer) {
        Json codes = Json::array();
        for (const auto& row : rows) {
            // Where the map is 0 there is no cell, so the other layers become 0 too, whatever was
            // drawn.
            for (const CellDrawing& cell : row) codes.push(cell.map == 0 ? 0 : cell.*layer);
        }
        stage.set(key, codes);
    };
    setLayer("mapData", &CellDrawing::map);
    setLayer("rollData", &CellDrawing::floor);
    setLayer("pieceData", &CellDrawing::piece);
    setLayer("enemyData", &CellDrawing::cover);
}

// Stop watches leave past the last cell, so something has to lie between them and the edge to which they fall.
bool losesWatch(const std::vector<std::vector<CellDrawing>>& rows, std::size_t column, bool isRising) {
    for (std::size_t i = 0; i < rows.size(); ++i) {
        // Starts at the edge to which the pieces fall: the last row, or the first where they rise.
        const CellDrawing& cell = rows[isRising ? i : rows.size() - 1 - i][column];
        if (cell.map == 0) continue;
        // The nearest blocking cover or piece decides. Holes and cells with neither are passed
        // over.
        if (cellRules::isBlocking(static_cast<unsigned>(cell.cover))) return false;
        if (cell.piece != 0) return PieceModeUtil::isEnergyMode(static_cast<unsigned>(cell.piece));
    }
    return false;
}

}  // namespace

void StageReader::readFile(const std::string& path) {
    std::ifstream lines(path);
    if (!lines) throw std::runtime_error(path + ": can't be read");
    _line = 0;
    try {
        for (std::string line; std::getline(lines, line);) readLine(line);
        // Inside the try, so that complaints about the last stage get the path too. They read
        // "path:12: reason", with the number from fail.
        closeStage();
    } catch (const std::exception& error) {
        throw std::runtime_error(path + ":" + error.what());
    }
}

void StageReader::readLine(std::string_view line) {
    ++_line;
    // A comment has its # at the very start; a row whose first cell is # has a space before it.
    if (line.empty() || line.front() == '#') return;
    if (line.front() == ' ') {
        readRow(line);
    } else {
        readKey(line);
    }
}

void StageReader::readKey(std::string_view line) {
    // A key without a value ends at the end of the line; both limits keep substr within it, and
    // the value is then empty.
    const std::size_t space = std::min(line.find(' '), line.size());
    const std::string_view key = line.substr(0, space);
    const std::string_view text = line.substr(std::min(space + 1, line.size()));
    const auto valueAs = [&](const Form& form) {
        const auto value = form.read(text);
        if (value) return *value;
        fail("'" + std::string(key) + "' takes " + std::string(form.description) + ", not '" + std::string(text) + "'");
    };
    if (key == "stage") {
        // The stage before has to be stored first, as openStage counts the stored ones to check
        // the number.
        closeStage();
        openStage(valueAs(Form::NUMBER).toInt());
    } else if (key == "course") {
        closeStage();
        Json courses = _metaData["difficultySet"];
        // The id is the count before the push, so the first course gets 0.
        courses.push(Json::object({{"id", courses.size()}, {"name", text}, {"stageName", text}}));
        _metaData.set("difficultySet", courses);
    } else if (const StageKey* ofEvent = StageKey::ofEvent(key); ofEvent && _stage.isNull()) {
        // Taken only while no stage is open, that is before the first one or after a "course" has
        // closed the last.
        _metaData.set(key, valueAs(ofEvent->form));
    } else if (_stage.isNull() && key == "area") {
        _area = Json::object({{"area_id", valueAs(Form::NUMBER)}, {"existence", 1}});
    } else if (_stage.isNull() && key == "necessity_stars" && _area.isObject()) {
        _area.set(key, valueAs(Form::NUMBER));
        // The stars complete an area. It moves to the list and leaves _area empty, so that stars
        // without a new "area" are refused.
        _areas.push(std::exchange(_area, {}));
    } else if (!_stage.isNull() && key == "extra" && _extra.isNull()) {
        _extra = Json::object();
    } else if (const StageKey* ofStage = StageKey::ofStage(key); ofStage && !_stage.isNull()) {
        Json& variant = _extra.isNull() ? _stage : _extra;
        // A key may stand once in the stage and once more in its variant, but not twice in either.
        if (variant.contains(key)) fail("'" + std::string(key) + "' stands here twice");
        variant.set(key, valueAs(ofStage->form));
    } else {
        fail("'" + std::string(key) + "' is not known here");
    }
}

void StageReader::readRow(std::string_view line) {
    Rows& rows = _extra.isNull() ? _rows : _extraRows;
    std::istringstream words{std::string(line)};
    auto& row = rows.emplace_back();
    for (std::string word; words >> word;) {
        const auto cell = CellDrawing::read(word);
        if (!cell) fail("no cell looks like '" + word + "'");
        row.push_back(*cell);
    }
    // The first row is compared with itself, so for that one only the limit of 7 counts.
    if (row.size() != rows.front().size() || row.size() > 7 || rows.size() > 7) {
        fail("a board has at most 7 rows of at most 7 cells, all as long as the first");
    }
}

void StageReader::openStage(int number) {
    const int next = static_cast<int>(_stages.size());
    // Stages count from 0 without gaps: after three stored ones only 3 is accepted.
    if (number != next) fail("the next stage is " + std::to_string(next) + ", not " + std::to_string(number));
    _stage = Json::object({{"level", number}});
    _firstLine = _line;
    // A stage belongs to the latest course: with two of them it gets difficulty 1. Without courses
    // the key is left out.
    if (const std::size_t courses = _metaData["difficultySet"].size()) _stage.set("difficulty", courses - 1);
}

void StageReader::closeStage() {
    if (_stage.isNull()) return;
    // Reported at the line where the stage began, as the current line may already belong to the
    // next one.
    if (_rows.empty()) fail("this stage has no board", _firstLine);
    if (!_stage.contains("targetScore")) fail("this stage has no targetScore", _firstLine);
    setBoard(_stage, _rows);
    if (!_extraRows.empty()) setBoard(_extra, _extraRows);
    checkWatches(_rows, _stage["gravity"]);
    // The variant holds only what differs, so a board or gravity that it lacks is taken from the
    // stage.
    checkWatches(_extraRows.empty() ? _rows : _extraRows, (_extra.contains("gravity") ? _extra : _stage)["gravity"]);
    // Has to come after the variant's board is set and before the stage is stored.
    if (!_extra.isNull()) _stage.set("extraLevelVo", _extra);
    _stages.push(_stage);
    _stage = _extra = {};
    _rows.clear();
    _extraRows.clear();
}

void StageReader::checkWatches(const Rows& rows, const Json& gravity) const {
    for (std::size_t column = 0; column < rows.front().size(); ++column) {
        // Gravity has one number for each column: with [1,-1] the first falls and the second
        // rises. Columns past the end of the list fall.
        const bool isRising = column < gravity.size() && gravity[column].toInt() != 1;
        if (!losesWatch(rows, column, isRising)) continue;
        fail("the stop watch at the end of column " + std::to_string(column + 1) + " would leave at once", _firstLine);
    }
}

Json StageReader::finish() {
    // Needed where lines came through readLine directly; after readFile no stage is open.
    closeStage();
    Json file = Json::object({{"allStageData", _stages}});
    if (_areas.size() > 0) file.set("extraStageInfoList", _areas);
    if (!_metaData.isNull()) file.set("metaData", _metaData);
    return file;
}

void StageReader::fail(const std::string& reason, int line) const {
    throw std::runtime_error(std::to_string(line) + ": " + reason);
}
