/*
 * Feeds small drawings of stages to StageReader and compares its complaints word for word.
 * complaintAbout() writes the drawing to a file, lets it be read and returns the message without
 * the path, or "none" when nothing is thrown. The table holds the reader's rules on order, keys,
 * cells, board size and stop watches; the loop after it holds those on conditions.
 */
#include "StageReader.h"

#include <gtest/gtest.h>

#include <fstream>

#include "platform/data/Files.h"

namespace {

std::string complaintAbout(const std::string& drawing) {
    const std::string file = (Files::player().folder() / "drawing.txt").string();
    // The stream is a temporary, so it is flushed and closed at the end of this line, before the
    // reader opens the file.
    std::ofstream(file) << drawing;
    try {
        StageReader().readFile(file);
    } catch (const std::exception& error) {
        // Messages begin with the path as it was passed in; what stays begins with the colon
        // before the line number.
        return std::string(error.what()).substr(file.size());
    }
    return "none";
}

TEST(StageReader, NamesTheLineAndWhatIsWrong) {
    const std::string sound = "stage 0\ntargetScore 5000\n  o o o\n";
    const std::pair<std::string, std::string> cases[]{
        {sound, "none"},
        {sound + sound, ":4: the next stage is 1, not 0"},
        {"stage 1\n", ":1: the next stage is 0, not 1"},
        {"stage 0\nturnNum 10\n  o o o\n", ":1: this stage has no targetScore"},
        {"\nstage 0\ntargetScore 5000\n", ":2: this stage has no board"},
        {"stage 0\nturnNum ten\n", ":2: 'turnNum' takes a number, not 'ten'"},
        {"stage 0\nturnNum 10\nturnNum 12\n", ":3: 'turnNum' stands here twice"},
        {"stage 0\nturns 10\n", ":2: 'turns' is not known here"},
        {sound + "  o x o\n", ":4: no cell looks like 'x'"},
        {"stage 0\ntargetScore 5000\n  +2 o o\n  .  o o\n",
         ":1: the stop watch at the end of column 1 would leave at once"},
        {"stage 0\ntargetScore 5000\n  +2 o o\n  g1 o o\n", "none"},
        {sound + "extra\ngravity [1,-1,1]\n  o -1 o\n  o o o\n",
         ":1: the stop watch at the end of column 2 would leave at once"},
        {sound + "  o o\n", ":4: a board has at most 7 rows of at most 7 cells, all as long as the first"},
    };
    for (const auto& [drawing, complaint] : cases) EXPECT_EQ(complaintAbout(drawing), complaint) << drawing;
    // In turn: an open bracket, a condition of two numbers, a middle number of 5, a missing outer
    // list, and no list at all.
    for (const auto broken : {"[[100,0,15]", "[[100,0]]", "[[100,5,15]]", "[100,0,15]", "ten coins"}) {
        EXPECT_TRUE(complaintAbout(std::string("stage 0\ncod ") + broken).starts_with(":2: 'cod' takes conditions"));
    }
}

}  // namespace
