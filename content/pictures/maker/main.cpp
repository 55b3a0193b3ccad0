// Makes all pictures and bitmap fonts of the game:
// make_pictures <content/pictures> <folder for the results> <folder for what a server sends> <folders with texts>…

#include <algorithm>
#include <cstdio>
#include <exception>
#include <fstream>
#include <set>

#include "AtlasMaker.h"
#include "Parallel.h"
#include "Table.h"

namespace {

const std::set<std::string> SHRINKING{"BaseParts"};  // pieces of the board, which go by growing smaller

void write(const std::filesystem::path& path, const std::string& content) {
    std::ofstream(path, std::ios::binary) << content;
}

// An atlas is one table, or a folder of them.
std::vector<std::filesystem::path> tablesOf(const std::filesystem::path& atlas) {
    if (!std::filesystem::is_directory(atlas)) return {atlas};
    std::vector<std::filesystem::path> tables;
    for (const auto& table : std::filesystem::directory_iterator(atlas)) tables.push_back(table.path());
    std::ranges::sort(tables);
    return tables;
}

void makeAll(const std::filesystem::path& sources, const std::filesystem::path& results, const std::filesystem::path& served,
             const std::vector<std::filesystem::path>& texts) {
    const Renderer renderer(sources / "drawings");
    std::filesystem::create_directories(results);

    const std::map<std::string, GlyphSheet> fonts = makeFonts(sources / "fonts.tsv", texts, renderer);
    for (const auto& [name, sheet] : fonts) {
        write(results / (name + ".picture"), sheet.picture.toContainer());
        write(results / (name + ".fnt"), sheet.description);
    }

    const AtlasMaker maker(sources, renderer, fonts);
    for (const auto& atlas : std::filesystem::directory_iterator(sources / "atlases")) {
        std::vector<Piece> pieces;
        for (const std::filesystem::path& table : tablesOf(atlas.path())) {
            for (Piece& piece : maker.make(table)) pieces.push_back(std::move(piece));
        }
        const Bitmap picture = pack(pieces);
        const std::string name = atlas.path().stem().string();
        write(results / (name + ".picture"), picture.toContainer(SHRINKING.contains(name)));
        write(results / (name + ".xml"), describe(pieces));
    }
    for (Piece& single : maker.make(sources / "singles.tsv")) {
        write(results / (single.name + ".picture"), single.picture.toContainer());
    }

    std::filesystem::create_directories(served);
    const std::vector<Piece> sent = maker.make(sources / "served.tsv");
    forEach(sent.size(), [&](std::size_t i) { write(served / (sent[i].name + ".png"), sent[i].picture.toPng()); });
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 5) {
        std::fputs("usage: make_pictures <sources> <results> <served> <texts>...\n", stderr);
        return 2;
    }
    try {
        makeAll(arguments[1], arguments[2], arguments[3], {arguments + 4, arguments + count});
    } catch (const std::exception& error) {
        std::fprintf(stderr, "make_pictures: %s\n", error.what());
        return 1;
    }
}
