#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "CellDrawing.h"
#include "platform/data/Json.h"

// Reads drawn stages, line by line, into stage objects. What is wrong is thrown as a std::runtime_error that says where.
class StageReader {
public:
    void readFile(const std::string& path);
    void readLine(std::string_view line);
    Json finish();  // the stage file

private:
    using Rows = std::vector<std::vector<CellDrawing>>;

    void readKey(std::string_view line);
    void readRow(std::string_view line);
    void openStage(int number);
    void closeStage();
    void checkWatches(const Rows& rows, const Json& gravity) const;
    [[noreturn]] void fail(const std::string& reason) const { fail(reason, _line); }
    [[noreturn]] void fail(const std::string& reason, int line) const;

    int _line = 0;
    int _firstLine = 0;  // of the stage
    Json _area;          // what stands before its first stage
    Json _areas = Json::array();
    Json _metaData;  // of an event, with its courses
    Json _stages = Json::array();
    Json _stage;  // null before the first
    Json _extra;  // of its harder variant, only what is different
    Rows _rows, _extraRows;
};
