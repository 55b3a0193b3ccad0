/*
 * Parses the text of one area into an Area, line by line. readArea takes the id from the file name
 * and hands each line to an AreaReader, which fills the Area it was given by reference. A heading
 * sets the current section, and that section decides how the lines after it are read. Whatever
 * goes wrong in a line is thrown again with the file and line number in front.
 */
#include <cmath>
#include <fstream>
#include <numbers>
#include <sstream>
#include <stdexcept>

#include "Area.h"
#include "Template.h"

namespace {

class AreaReader {
public:
    explicit AreaReader(Area& area) : _area(area) {}

    void readLine(std::string line) {
        // A comment behind text needs two spaces before its '#', and a comment line needs a space
        // after it, because a row of land may itself begin with '#'.
        if (const auto comment = line.find("  #"); comment != std::string::npos) line.resize(comment);
        if (line.empty() || line.starts_with("# ")) return;
        if (line == "land" || line == "coast" || line == "road" || line == "ground" || line == "growth" ||
            line == "things") {
            _section = line;
            return;
        }
        std::istringstream words(line);
        // A zone heading also opens the growth section, so the lines below it fill that zone.
        if (line.starts_with("zone ")) {
            _section = "growth";
            readZone(words);
            return;
        }
        if (_section.empty()) readSize(words);
        if (_section == "land") readRow(line);
        if (_section == "coast") readOutline(words);
        if (_section == "road") readStop(words);
        if (_section == "ground") readParameters(line, _area.ground);
        if (_section == "growth") readGrowth(words);
        if (_section == "things") readThing(words);
        // A word that is no number stops the stream before its end and is reported. Running out of
        // words sets eof as well and passes, which is how the loop in readOutline ends.
        if (words.fail() && !words.eof()) throw std::runtime_error("'" + line + "' is not understood");
    }

private:
    void readSize(std::istringstream& words) {
        std::string size;
        words >> size >> _area.width >> _area.height;
        if (size != "size") throw std::runtime_error("'" + size + "' stands in no section");
    }

    void readRow(const std::string& line) {
        // _row counts over the whole file, so a row too many is caught here before it is used as
        // an index.
        if (_row == mapGrid::CELLS || line.size() != mapGrid::CELLS ||
            line.find_first_not_of("#.") != std::string::npos) {
            throw std::runtime_error("the land has eight rows of eight '#' or '.'");
        }
        _area.land[static_cast<std::size_t>(_row++)] = line;
    }

    void readOutline(std::istringstream& words) {
        // Each line is an outline of its own: "10,20 30,40 50,60" gives one with three points.
        std::vector<Point>& outline = _area.coast.emplace_back();
        char comma = 0;
        for (Point point; words >> point.x >> comma >> point.y;) outline.push_back(point);
    }

    void readStop(std::istringstream& words) {
        std::string kind;
        Area::Stop stop{};
        words >> kind >> stop.place.x >> stop.place.y;
        stop.isLevel = kind == "level";
        if (!stop.isLevel) words >> stop.requiredStars;
        if (!stop.isLevel && kind != "checkpoint") {
            throw std::runtime_error("'" + kind + "' is neither level nor checkpoint");
        }
        _area.road.push_back(stop);
    }

    // A middle and half of the width and height, then the colors. What grows there follows.
    void readZone(std::istringstream& words) {
        constexpr int POINTS = 48;
        std::string zone, name, colors;
        Point middle, half;
        words >> zone >> name >> middle.x >> middle.y >> half.x >> half.y;
        std::getline(words, colors);
        // getline fails if nothing follows the size, and a bad number has failed the stream before
        // that, so one test covers both. readLine returns right after this call without its own
        // check.
        if (!words) throw std::runtime_error("a zone has a middle, a size and colors");
        Area::Zone& made = _area.zones.emplace_back();
        readParameters(colors, made.ground);
        std::vector<Point>& outline = made.outline.emplace_back();
        for (int i = 0; i < POINTS; ++i) {
            const double turn = 2 * std::numbers::pi * i / POINTS;
            // Whole multiples of turn bring the wavy ellipse back to its start without a jump.
            // reach stays between 0.9 and 1.1, and bay adds at most 24 either way, whatever the
            // size of the zone. The middle shifts the waves, so zones in different places differ
            // in shape but come out the same on each run.
            const double reach = 1 + 0.06 * std::sin(3 * turn + middle.x) + 0.04 * std::sin(5 * turn + middle.y);
            const double bay = 14 * std::sin(11 * turn + middle.x) + 10 * std::sin(17 * turn);
            outline.push_back({middle.x + (half.x * reach + bay) * std::cos(turn),
                               middle.y + (half.y * reach + bay) * std::sin(turn)});
        }
    }

    void readGrowth(std::istringstream& words) {
        // Growth goes to the latest zone once there is one, even under a new growth heading, so
        // the area's own growth must come before the first zone.
        Area::Growth& growth = (_area.zones.empty() ? _area.growth : _area.zones.back().growth).emplace_back();
        words >> growth.share >> growth.room >> std::ws;
        std::getline(words, growth.drawing);
    }

    void readThing(std::istringstream& words) {
        Area::Thing& thing = _area.things.emplace_back();
        words >> thing.foot.x >> thing.foot.y >> thing.room >> std::ws;
        std::getline(words, thing.drawing);
    }

    Area& _area;
    std::string _section;
    int _row = 0;
};

}  // namespace

Area readArea(const std::filesystem::path& file) {
    Area area;
    // stoi reads the leading digits, so "7.txt" is area 7. A name without them throws before the
    // first line is read.
    area.id = std::stoi(file.filename().string());
    AreaReader reader(area);
    std::ifstream lines(file);
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        ++number;
        try {
            reader.readLine(line);
        } catch (const std::exception& error) {
            throw std::runtime_error(file.string() + ":" + std::to_string(number) + ": " + error.what());
        }
    }
    return area;
}
