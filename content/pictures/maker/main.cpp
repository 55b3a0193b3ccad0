// Makes all pictures and bitmap fonts of the game: make_pictures <content/pictures> <folder for the results>

#include <cstdio>
#include <exception>
#include <fstream>

#include "AtlasMaker.h"
#include "Table.h"

namespace {

void write(const std::filesystem::path& path, const std::string& content) {
    std::ofstream(path, std::ios::binary) << content;
}

void makeAll(const std::filesystem::path& sources, const std::filesystem::path& results) {
    const Renderer renderer(sources / "drawings");
    std::filesystem::create_directories(results);

    const std::map<std::string, GlyphSheet> fonts = makeFonts(sources / "fonts.tsv", renderer);
    for (const auto& [name, sheet] : fonts) {
        write(results / (name + ".picture"), sheet.picture.toContainer());
        write(results / (name + ".fnt"), sheet.description);
    }

    const AtlasMaker maker(sources, renderer, fonts);
    for (const auto& table : std::filesystem::directory_iterator(sources / "atlases")) {
        std::vector<Piece> pieces = maker.make(table.path());
        const Bitmap picture = pack(pieces);
        write(results / (table.path().stem().string() + ".picture"), picture.toContainer());
        write(results / (table.path().stem().string() + ".xml"), describe(pieces));
    }
    for (Piece& single : maker.make(sources / "singles.tsv")) {
        write(results / (single.name + ".picture"), single.picture.toContainer());
    }
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 3) {
        std::fputs("usage: make_pictures <sources> <results>\n", stderr);
        return 2;
    }
    try {
        makeAll(arguments[1], arguments[2]);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "make_pictures: %s\n", error.what());
        return 1;
    }
}
