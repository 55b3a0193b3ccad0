#include "StageReader.h"

#include <algorithm>
#include <array>
#include <fstream>
#include <sstream>
#include <stdexcept>

namespace {

// clang-format off
constexpr std::array<std::string_view, 22> KEYS = {
    "gameClearType", "targetScore", "shutterScore", "turnNum",  "totalSecond",  "colorNum",
    "difficulty",    "energy1P",    "energy2P",     "cpr",      "energy1Range", "energy2Range",
    "cpd",           "hpr",         "hpd",          "dpr",      "gravity",      "cod",
    "dynamiteProbability", "dynamiteProbability2", "lock1Probability", "lock2Probability"};
// clang-format on

// What an event says of itself before its first stage.
constexpr std::array<std::string_view, 5> EVENT_KEYS = {"show_splash", "incentive_type", "incentive_id_list",
                                                        "complete_incentive_type", "complete_incentive_id"};

bool isOneOf(const auto& keys, std::string_view key) {
    return std::ranges::find(keys, key) != keys.end();
}

void setBoard(Json& stage, const std::vector<std::vector<CellDrawing>>& rows) {
    stage.set("horizontalNum", rows.front().size());
    stage.set("verticalNum", rows.size());
    const auto setLayer = [&](std::string_view key, int CellDrawing::*layer) {
        Json codes = Json::array();
        for (const auto& row : rows) {
            for (const CellDrawing& cell : row) codes.push(cell.map == 0 ? 0 : cell.*layer);
        }
        stage.set(key, codes);
    };
    setLayer("mapData", &CellDrawing::map);
    setLayer("rollData", &CellDrawing::floor);
    setLayer("pieceData", &CellDrawing::piece);
    setLayer("enemyData", &CellDrawing::cover);
}

}  // namespace

void StageReader::readFile(const std::string& path) {
    std::ifstream lines(path);
    _line = 0;
    try {
        for (std::string line; std::getline(lines, line);) readLine(line);
        closeStage();
    } catch (const std::exception& error) {
        throw std::runtime_error(path + ": " + error.what());
    }
}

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
        _stage = Json::object({{"level", value.value_or(Json())}});
        if (const std::size_t courses = _metaData["difficultySet"].size()) _stage.set("difficulty", courses - 1);
    } else if (key == "course") {
        closeStage();
        Json courses = _metaData["difficultySet"];
        courses.push(Json::object({{"id", courses.size()}, {"name", text}, {"stageName", text}}));
        _metaData.set("difficultySet", courses);
    } else if (_stage.isNull() && isOneOf(EVENT_KEYS, key)) {
        _metaData.set(key, value.value_or(Json()));
    } else if (_stage.isNull() && key == "area") {
        _area = Json::object({{"area_id", value.value_or(Json())}, {"existence", 1}});
    } else if (_stage.isNull() && key == "necessity_stars" && _area.isObject()) {
        _area.set(key, value.value_or(Json()));
        _areas.push(std::exchange(_area, {}));
    } else if (!_stage.isNull() && key == "extra" && _extra.isNull()) {
        _extra = Json::object();
    } else if (!_stage.isNull() && isOneOf(KEYS, key)) {
        // Conditions are kept as the text that they are.
        (_extra.isNull() ? _stage : _extra).set(key, value && key != "cod" ? *value : Json(text));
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
    if (row.size() != rows.front().size() || row.size() > 7 || rows.size() > 7) {
        fail("a board has at most 7 rows of at most 7 cells, all as long as the first");
    }
}

void StageReader::closeStage() {
    if (_stage.isNull()) return;
    if (_rows.empty()) fail("the stage before has no board");
    setBoard(_stage, _rows);
    if (!_extraRows.empty()) setBoard(_extra, _extraRows);
    if (!_extra.isNull()) _stage.set("extraLevelVo", _extra);
    _stages.push(_stage);
    _stage = _extra = {};
    _rows.clear();
    _extraRows.clear();
}

Json StageReader::finish() {
    closeStage();
    Json file = Json::object({{"allStageData", _stages}});
    if (_areas.size() > 0) file.set("extraStageInfoList", _areas);
    if (!_metaData.isNull()) file.set("metaData", _metaData);
    return file;
}

void StageReader::fail(const std::string& reason) const {
    throw std::runtime_error("line " + std::to_string(_line) + ": " + reason);
}
