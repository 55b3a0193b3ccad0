// Prints an atlas on one labelled page: contact_sheet <atlas without ending> <page.png> [only names that begin so] [scale]

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>

#include "Template.h"
#include "platform/drawing/Image.h"
#include "platform/drawing/PackedTexture.h"
#include "platform/drawing/Shape.h"
#include "platform/drawing/Stage.h"
#include "platform/drawing/TextField.h"
#include "platform/drawing/TextureAtlas.h"
#include "platform/window/Window.h"

namespace {

constexpr double GAP = 10;
constexpr double LABEL = 13;
constexpr double WIDTH = 1200;

}  // namespace

int main(int count, char** arguments) {
    if (count < 3) {
        std::fputs("usage: contact_sheet <atlas> <page.png> [prefix] [scale]\n", stderr);
        return 2;
    }
    const std::string base = arguments[1], prefix = count > 3 ? arguments[3] : "";
    const double scale = count > 4 ? std::atof(arguments[4]) : 1;

    // The page is laid out in its own pixels, so the first window only opens the GPU.
    const Window window({int(WIDTH), int(WIDTH * 2), true});
    if (!window.isOpen()) return 1;
    const Pixels picture = packedTexture::unpack(readFile(base + ".picture"));
    if (!picture.data) return 1;
    const TextureAtlas atlas(Texture::fromPixels(picture, {}), readFile(base + ".xml"));

    Sprite page;
    page.setScale(Stage::WIDTH / WIDTH);
    Stage::instance().root().addChild(page);
    Stage::instance().setColor(0x8FB3C8);
    double x = GAP, y = GAP, rowHeight = 0;
    for (const std::string& name : atlas.names(prefix)) {
        const TexturePtr texture = atlas.texture(name);
        const double width = texture->width() * scale, height = texture->height() * scale;
        if (x > GAP && x + std::max(width, 70.0) + GAP > WIDTH) {
            x = GAP;
            y += rowHeight + GAP + LABEL;
            rowHeight = 0;
        }
        Shape& back = page.create<Shape>();
        back.setLine(1, 0xFFFFFF, 0.35);
        back.drawRectangle({x, y, width, height});
        Image& image = page.create<Image>(texture);
        image.setScale(scale);
        image.moveTo(x, y);
        TextField& label = page.create<TextField>(0, LABEL, name, "DF_FUTOMARUGOTHIC", 10, 0x203040U);
        label.setAutoSize(true, false);
        label.moveTo(x, y + height);
        x += std::max({width, label.width(), 20.0}) + GAP;
        rowHeight = std::max(rowHeight, height);
    }
    const Bitmap drawn = Stage::instance().picture();
    Bitmap cut(drawn.width(), std::min(drawn.height(), int(y + rowHeight + LABEL + GAP)));
    for (int row = 0; row < cut.height(); ++row) {
        for (int column = 0; column < cut.width(); ++column) cut.at(column, row) = drawn.at(column, row);
    }
    std::ofstream(arguments[2], std::ios::binary) << cut.toPng();
}
