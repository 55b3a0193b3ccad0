/*
 * Holds the picture atlases to the rules that drawing code relies on: a name leads to one picture,
 * names in the source lead somewhere, and byte order of numbered frames is their order in time.
 * atlases() parses the XML tables anew for each test, and family() gives the sorted names that
 * begin with an id, or all names for an empty id. One test also reads the folder "src" relative to
 * the working directory, so the tests have to be started where that folder lies. The last test
 * opens the pictures themselves and looks at their pixels.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <charconv>
#include <fstream>
#include <map>
#include <regex>
#include <set>

#include "media/TextureManager.h"
#include "platform/data/Files.h"
#include "platform/data/Xml.h"
#include "platform/drawing/Bitmap.h"

namespace {

// Those of a play and of an event are asked by id for themselves; all others share one table of names.
const std::set<std::string> APART{"BaseParts", "DressUp", "CommonEffect", "PlainEvent"};

// The key is the file name without its ending, the same name by which readPicture() is asked for
// the picture.
std::map<std::string, Xml> atlases() {
    std::map<std::string, Xml> found;
    for (const auto& file : std::filesystem::directory_iterator(Files::builtIn().folder() / "pictures")) {
        if (file.path().extension() != ".xml") continue;
        const std::string name = file.path().stem();
        found[name] = Xml::parse(Files::builtIn().read("pictures/" + name + ".xml").value()).value();
    }
    return found;
}

// Sorting is by bytes, so "a_10" comes before "a_2"; the tests below depend on this order.
std::vector<std::string> family(const Xml& atlas, std::string_view id) {
    std::vector<std::string> names;
    for (const Xml& region : atlas.children) {
        if (region.attribute("name").starts_with(id)) names.push_back(region.attribute("name"));
    }
    std::ranges::sort(names);
    return names;
}

TEST(Pictures, HaveOneNameInTheSharedTable) {
    std::map<std::string, std::string> owners;
    for (const auto& [name, atlas] : atlases()) {
        std::set<std::string> own;
        for (const Xml& region : atlas.children) {
            const std::string picture = region.attribute("name");
            // The set is new for each atlas and is filled before APART is looked at, so even
            // atlases that stand apart may not name a picture twice.
            EXPECT_TRUE(own.insert(picture).second) << picture << " stands twice in " << name;
            if (APART.contains(name)) continue;
            // emplace keeps the first owner and hands back its entry, which lets the message name
            // both atlases.
            const auto [first, isNew] = owners.emplace(picture, name);
            EXPECT_TRUE(isNew) << picture << " stands in " << first->second << " and in " << name;
        }
    }
    // With no atlas found, the loops above would pass without having checked anything.
    EXPECT_GT(owners.size(), 50U);
}

// What the code names is a picture, or the beginning of some.
TEST(Pictures, AreThereForAllNamesInTheCode) {
    std::set<std::string> names;
    for (const auto& [name, atlas] : atlases()) {
        for (std::string& picture : family(atlas, "")) names.insert(std::move(picture));
    }
    // Only whole literals of word characters match, and group 1 is the name without its quotes.
    const std::regex literal("\"((?:window|navigation)_\\w*)\"");
    int count = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator("src")) {
        if (!entry.is_regular_file()) continue;
        std::ifstream file(entry.path());
        const std::string text{std::istreambuf_iterator<char>(file), {}};
        for (std::sregex_iterator found(text.begin(), text.end(), literal), end; found != end; ++found, ++count) {
            const std::string asked = (*found)[1];
            // Names with a common beginning lie side by side in the set, and the first of them is
            // the first name not less than that beginning. So one look is enough: "window_a" finds
            // "window_a1" if that is there.
            const auto first = names.lower_bound(asked);
            EXPECT_TRUE(first != names.end() && first->starts_with(asked))
                << entry.path() << " asks for " << asked << ", which stands in no table of pictures/atlases";
        }
    }
    EXPECT_GT(count, 200);
}

// What draws a family counts its frames in byte order, so "smoke_2" must not come after "smoke_10". Names with gaps
// between their numbers are no frames: "item_icon_num_10" shows a ten.
TEST(Pictures, SortAsTheyAreNumbered) {
    for (const auto& [name, atlas] : atlases()) {
        std::map<std::string, std::vector<int>> numbers;
        for (const std::string& picture : family(atlas, "")) {
            if (picture.starts_with("map_") || picture.starts_with("level_")) continue;  // asked for one by one
            // For "smoke_10" this is 6, just behind the underscore. A name of digits alone gives
            // npos, and adding 1 wraps it to 0, so its stem is empty.
            const std::size_t end = picture.find_last_not_of("0123456789") + 1;
            int number = 0;
            const char* const text = picture.data();
            const auto read = std::from_chars(text + end, text + picture.size(), number);
            // A name that doesn't end in digits leaves nothing to read, which is an error here,
            // and so it is left out.
            if (read.ec == std::errc()) numbers[picture.substr(0, end)].push_back(number);
        }
        for (const auto& [stem, order] : numbers) {
            const auto [least, greatest] = std::ranges::minmax(order);
            // Ten numbers from 1 to 10 have no gap, as 10 - 1 + 1 is 10. Unpadded they arrive as
            // 1, 10, 2 and so on, and fail; with "01" to "10" they arrive in order.
            const bool areFrames = greatest - least + 1 == static_cast<int>(order.size());
            EXPECT_TRUE(!areFrames || std::ranges::is_sorted(order)) << name << ": " << stem;
        }
    }
}

// Families whose names begin alike: the rules reach their frames by number.
TEST(Pictures, KeepFamiliesApartThatBeginAlike) {
    const Xml atlas = atlases().at("BaseParts");
    // Frames are listed in byte order, where digits come before the underscore: "stone_level3"
    // precedes "stone_level_drop1". The single "light_1" means that no "light_10" may be added,
    // since it would join that family.
    const std::map<std::string, std::vector<std::string>> firstFrames{
        {"hex_", {"hex_0", "hex_1", "hex_2", "hex_3", "hex_4"}},
        {"stone_level",
         {"stone_level0", "stone_level1", "stone_level2", "stone_level3", "stone_level_drop1", "stone_level_drop2",
          "stone_level_drop3"}},
        {"tutorial_tobbin_",
         {"tutorial_tobbin_01", "tutorial_tobbin_02", "tutorial_tobbin_03", "tutorial_tobbin_04",
          "tutorial_tobbin_05_sad"}},
        {"score_base", {"score_base0", "score_base1", "score_base2", "score_base3"}},
        {"light_1", {"light_1"}},
    };
    for (const auto& [id, frames] : firstFrames) {
        std::vector<std::string> found = family(atlas, id);
        // This has to stop the test, because resize() below would fill up a family that is too
        // short with empty names.
        ASSERT_GE(found.size(), frames.size()) << id;
        if (id != "hex_") {  // the frames of crumbling cells follow it
            EXPECT_EQ(found.size(), frames.size()) << id;
        }
        found.resize(frames.size());
        EXPECT_EQ(found, frames);
    }
}

TEST(Pictures, ShowSomething) {
    for (const auto& [name, atlas] : atlases()) {
        const Bitmap picture = TextureManager::readPicture(name);
        for (const Xml& region : atlas.children) {
            const int left = static_cast<int>(region.number("x")), top = static_cast<int>(region.number("y"));
            // Stays 0 for a region without width or height, so such a region fails too.
            unsigned strongest = 0;
            for (int y = 0; y < static_cast<int>(region.number("height")); ++y) {
                for (int x = 0; x < static_cast<int>(region.number("width")); ++x) {
                    // The shift leaves the top eight bits of the pixel, 0 to 255; one pixel above
                    // 25 is enough for the whole region.
                    strongest = std::max(strongest, picture.at(left + x, top + y) >> 24);
                }
            }
            EXPECT_GT(strongest, 25U) << name << ": " << region.attribute("name");
        }
    }
}

}  // namespace
