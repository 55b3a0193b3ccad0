#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "CellDrawing.h"
#include "platform/data/Json.h"

// Reads drawn stages, line by line, into stage objects. What is wrong is thrown as a std::runtime_error with its line.
class StageReader {
public:
    void readLine(std::string_view line);
    Json finish();  // the stage file

private:
    void readKey(std::string_view line);
    void readRow(std::string_view line);
    void closeStage();
    [[noreturn]] void fail(const std::string& reason) const;

    int _line = 0;
    Json _stages = Json::array();
    Json _stage;  // null before the first
    std::vector<std::vector<CellDrawing>> _rows;
};
