/*
 * Makes the pieces of an atlas from a table. The constructor loads the palettes once; make() first
 * expands the rows into a flat list of names and parameters, then has makePiece() draw that list
 * in parallel. Each result goes to its own index, so the order of the table holds whichever thread
 * ends first. The renderer and the fonts are kept by reference and must outlive the maker.
 */
#include "AtlasMaker.h"

#include <regex>

#include "Parallel.h"

namespace {

std::string padded(int number, std::size_t digits) {
    const std::string text = std::to_string(number);
    return std::string(digits > text.size() ? digits - text.size() : 0, '0') + text;
}

}  // namespace

AtlasMaker::AtlasMaker(const std::filesystem::path& folder, const Renderer& renderer,
                       const std::map<std::string, GlyphSheet>& fonts)
    : _renderer(renderer), _fonts(fonts) {
    for (const Row& row : readTable(folder / "palettes.tsv", 2)) readParameters(row[1], _palettes[row[0]]);
}

Piece AtlasMaker::makePiece(const std::string& name, const Row& row, Parameters parameters) const {
    for (const auto& [palette, colors] : _palettes) {
        // emplace() leaves a key that is there alone, so what the row or `common` says wins over a
        // palette.
        for (const auto& [color, value] : colors) parameters.emplace(palette + "_" + color, value);
    }
    if (const auto font = parameters.find("font"); font != parameters.end()) {
        // A font's sheet is taken as it is, untrimmed, since its description relies on the places
        // in it.
        return {name, entry(_fonts, font->second).picture, false};
    }
    if (const auto colors = parameters.find("palette"); colors != parameters.end()) {
        const Parameters& found = palette(colors->second);
        parameters.insert(found.begin(), found.end());
    }
    parameters["name"] = name;
    const int width = static_cast<int>(numberIn(row[1])), height = static_cast<int>(numberIn(row[2]));
    return {name, _renderer.render(row[3], parameters, width, height), !parameters.contains("whole")};
}

const Parameters& AtlasMaker::palette(const std::string& name) const {
    return entry(_palettes, name);
}

std::vector<Piece> AtlasMaker::make(const std::filesystem::path& table, const Parameters& common) const {
    static const std::regex RANGE("(.*)\\{(\\d+)-(\\d+)\\}(.*)");
    const Table rows = readTable(table, 5);
    std::vector<std::pair<std::string, Parameters>> wanted;
    std::vector<const Row*> from;
    for (const Row& row : rows) {
        Parameters parameters;
        readParameters(row[4], parameters);
        parameters.insert(common.begin(), common.end());
        std::smatch range;
        if (!std::regex_match(row[0], range, RANGE)) {
            wanted.emplace_back(row[0], parameters);
            // Points into `rows`, which must stay unchanged until all pieces are drawn.
            from.push_back(&row);
            continue;
        }
        const int first = std::stoi(range[2]), last = std::stoi(range[3]);
        for (int number = first; number <= last; ++number) {
            Parameters own = parameters;
            own["frame"] = std::to_string(number - first);
            own["frames"] = std::to_string(last - first + 1);
            // In "coin{0-5}", number 3 has the phase 3 / 5 = 0.6. The max() keeps a range of one
            // number from dividing by zero.
            own["phase"] = std::to_string(double(number - first) / std::max(1, last - first));
            wanted.emplace_back(range[1].str() + padded(number, range[3].str().size()) + range[4].str(), own);
            from.push_back(&row);
        }
    }
    std::vector<Piece> pieces(wanted.size());
    forEach(wanted.size(), [&](std::size_t i) {
        // Errors are thrown in other threads, so each job names its row itself.
        from[i]->place.run([&] {
            pieces[i] = makePiece(wanted[i].first, *from[i], wanted[i].second);
            trim(pieces[i]);
        });
    });
    return pieces;
}
