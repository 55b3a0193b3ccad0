/*
 * Checks the folder served/assets from two sides: that the manifests lead to files that are there,
 * with one name for each content, and that the PNG pictures are no larger than Bitmap takes. Both
 * tests walk the real folder and end with a count, so that an empty folder can't pass.
 */
#include <gtest/gtest.h>

#include <map>
#include <numeric>

#include "platform/data/Files.h"
#include "platform/data/Xml.h"
#include "platform/drawing/Bitmap.h"

namespace {

TEST(ServedFiles, ManifestsNameEachContentOnceAndOldAddressesStillLeadToIt) {
    const Files served(Files::builtIn().folder() / "served/assets");
    std::map<std::string, std::string> names;  // by content
    int items = 0;
    for (const auto& manifest : std::filesystem::directory_iterator(served.folder() / "manifest")) {
        if (manifest.path().extension() != ".xml") continue;
        const Xml list = Xml::parse(served.read("manifest/" + manifest.path().filename().string()).value()).value();
        for (const Xml& item : list.children.at(0).children) {
            const std::string name = item.attribute("src"), ending = name.substr(name.rfind('.'));
            // A missing file becomes empty text, which fails the next check under its name and
            // lets the others go on.
            const std::string content = served.read(name).value_or("");
            EXPECT_FALSE(content.empty()) << name;
            // try_emplace keeps the name that came first, so a content listed again, in this or
            // another manifest, must have that same name.
            EXPECT_EQ(names.try_emplace(content, name).first->second, name);
            EXPECT_EQ(served.read(item.attribute("id") + ending), content) << "an older manifest names it so";
            ++items;
        }
    }
    EXPECT_GT(items, 100);
    // At least one content has to be listed more than once, or the check for equal names had
    // nothing to compare.
    EXPECT_LT(names.size(), items);
}

TEST(ServedFiles, EveryPictureHasASizeThatTheGameReads) {
    const Files served(Files::builtIn().folder() / "served/assets");
    int pictures = 0;
    for (const auto& file : std::filesystem::directory_iterator(served.folder())) {
        if (file.path().extension() != ".png") continue;
        const std::string png = served.read(file.path().filename().string()).value();
        const auto side = [&](std::size_t at) {
            // Four bytes, the highest first: 0, 0, 4, 0 make 1024. The cast keeps bytes above 127
            // from counting as negative. In a PNG the width starts at byte 16 and the height at
            // 20.
            return std::accumulate(&png.at(at), &png.at(at + 4), 0,
                                   [](int sum, char byte) { return sum * 256 + static_cast<unsigned char>(byte); });
        };
        EXPECT_LE(std::max(side(16), side(20)), Bitmap::LARGEST_SIDE) << file.path();
        ++pictures;
    }
    EXPECT_GT(pictures, 100);
}

}  // namespace
