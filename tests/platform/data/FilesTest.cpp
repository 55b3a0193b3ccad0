/*
 * Works on the player's real folder and checks that names stay inside it, that failed writes do no
 * harm, and that reading sees writes still waiting for the disk. Delayed writes go through the
 * disk worker, which one test holds up to look at the time in between.
 */
#include "platform/data/Files.h"

#include <gtest/gtest.h>

#include <future>

#include "platform/flow/Worker.h"

namespace {

const Files& files = Files::player();

TEST(Files, KeepBytesInFoldersMadeOnWriting) {
    // The length is given because the text has a zero byte in it, where a plain literal would end.
    const std::string content("a\0\xFF", 3);
    EXPECT_FALSE(files.read("static/images/tile"));
    ASSERT_TRUE(files.write("static/images/tile", "older and longer"));
    ASSERT_TRUE(files.write("static/images/tile", content));
    EXPECT_EQ(files.read("static/images/tile"), content);

    ASSERT_TRUE(files.write("empty", ""));
    EXPECT_EQ(files.read("empty"), "");

    EXPECT_TRUE(files.remove("empty"));
    EXPECT_TRUE(files.remove("empty")) << "a missing file is fine";
    EXPECT_FALSE(files.exists("empty"));
}

TEST(Files, GiveWhatIsStillOnItsWayToTheDisk) {
    ASSERT_TRUE(files.write("save", "old"));
    std::promise<void> isDiskFree;
    // Keeps the worker busy until the promise is kept, so the writes below stay in the queue.
    Worker::forDisk().add([&isDiskFree] { isDiskFree.get_future().wait(); });
    for (const char* content : {"first", "second"}) {
        files.writeLater("save", content);
        EXPECT_EQ(files.read("save"), content);
    }
    EXPECT_TRUE(files.writeLater("another", ""));
    EXPECT_TRUE(files.exists("another"));
    // Asks the disk itself, past the class, to prove that the two answers above came from memory.
    EXPECT_FALSE(std::filesystem::exists(files.folder() / "another"));
    isDiskFree.set_value();
    // Without waiting here, the checks of the disk would race with the worker.
    Worker::forDisk().finish();
    EXPECT_TRUE(std::filesystem::exists(files.folder() / "another"));
    EXPECT_EQ(files.read("save"), "second");
}

TEST(Files, LeaveTheOldFileWhenAWriteFails) {
    ASSERT_TRUE(files.write("save/part", "old"));
    EXPECT_FALSE(files.write("save", "a folder has this name"));
    EXPECT_FALSE(files.write("save/part/deeper", "a file has this name"));
    EXPECT_EQ(files.read("save/part"), "old");
}

TEST(Files, RefuseNamesThatLeadOut) {
    const std::string outside = (files.folder().parent_path() / "outside").string();
    // One name starts inside the folder and still climbs out. Others are empty, end in a slash or
    // hide a zero byte, at which the system would cut the name.
    for (const std::string& name : {outside, std::string("../outside"), std::string("static/../../outside"),
                                    std::string(), std::string("static/"), std::string("a\0b", 3)}) {
        EXPECT_FALSE(files.write(name, "x")) << name;
        EXPECT_FALSE(files.exists(name)) << name;
        EXPECT_FALSE(files.read(name)) << name;
    }
    EXPECT_FALSE(std::filesystem::exists(outside));
    EXPECT_FALSE(Files({}).write("stray", "x")) << "without a folder nothing is written into the current one";
}

}  // namespace
