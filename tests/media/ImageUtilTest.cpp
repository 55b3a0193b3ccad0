/*
 * Loads icons through an HTTP layer with prepared answers and checks what ends up in the images:
 * their size, their texture, the address that was asked and the events that were sent. Nothing
 * arrives inside the call that starts a load, so the tests advance the run loop by two frames
 * before they look. The last test needs no network and checks how positions and pivots are
 * rounded.
 */
#include "media/ImageUtil.h"

#include <gtest/gtest.h>

#include "media/DisplayObjectUtil.h"
#include "media/TextureManager.h"
#include "platform/data/Settings.h"
#include "platform/drawing/Sprite.h"
#include "platform/flow/RunLoop.h"
#include "platform/network/SilentHttp.h"

namespace {

class ImageUtilTest : public testing::Test {
protected:
    void SetUp() override {
        auto silent = std::make_unique<SilentHttp>();
        silent->answer("http://icons/1",
                       {HttpAnswer::Outcome::DONE, 200, Bitmap(48, 24, Bitmap::pixel(0xFF00FF00)).toPng()});
        silent->answer("http://icons/text", {HttpAnswer::Outcome::DONE, 200, "no picture"});
        // The raw pointer has to be taken before the move. It lets the tests read the recorded
        // requests while Http owns the object.
        http = silent.get();
        Http::replace(std::move(silent));
    }

    SilentHttp* http = nullptr;
    RunLoop& loop = RunLoop::instance();
    Sprite parent;
};

TEST_F(ImageUtilTest, APictureTakesTheSizeThatWasGiven) {
    const auto image = ImageUtil::createImageLoader("http://icons/1", 80, 80, true, 100, 0, 30, 0, &parent);
    // The position 100 less the pivot 30.
    EXPECT_EQ(image->x(), 70);
    EXPECT_EQ(image->texture(), TextureManager::EMPTY());
    loop.advanceFrames(2);
    EXPECT_TRUE(image->isLoaded());
    // The icon was sent as 48 by 24, so the texture itself is brought to the size asked for, not
    // just the image.
    EXPECT_EQ(image->texture()->width(), 80);
    EXPECT_EQ(image->width(), 80);
    EXPECT_EQ(image->height(), 80);

    const TexturePtr shown = image->texture();
    std::vector<bool> ends;
    image->addEventListener(ImageLoader::COMPLETE, parent,
                            [&](const Event& event) { ends.push_back(std::any_cast<bool>(event.data)); });
    // Text that is no picture, an empty address and an address without an answer all fail alike:
    // the old texture stays, and COMPLETE comes with false.
    for (const char* url : {"http://icons/text", "", "http://icons/none"}) {
        image->load(url);
        loop.advanceFrames(2);
        EXPECT_EQ(image->texture(), shown);
    }
    image->load("http://icons/none");
    image->load("http://icons/1");  // the first is given up
    loop.advanceFrames(2);
    // Three times false from the loop above, then one true. The load that was replaced sends no
    // event of its own, otherwise there would be five.
    EXPECT_EQ(ends, (std::vector{false, false, false, true}));
}

TEST_F(ImageUtilTest, FriendsHaveTheirPictureFromWhereTheyAreLinked) {
    Settings::instance().set("facebook.host", "http://faces");
    struct Case {
        IPersonContext person;
        const char* address;
    };
    // The fbID wins over the iconURL, and its slashes are escaped so that it stays one segment of
    // the path. The iconURL counts only together with a twID; either of them alone leads to an
    // empty address.
    for (const Case& one :
         {Case{{.fbID = "12/../3", .twID = "4", .iconURL = "http://icons/1"}, "http://faces/12%2F..%2F3/picture"},
          Case{{.twID = "4", .iconURL = "http://icons/1"}, "http://icons/1"}, Case{{.twID = "4"}, ""},
          Case{{.iconURL = "http://icons/1"}, ""}}) {
        const auto image = ImageUtil::createImageLoaderWithContext(one.person, 32, 32);
        const std::string address = http->requests().back().fullAddress();
        // The query is cut off; without a question mark, find gives npos and the whole address is
        // compared.
        EXPECT_EQ(address.substr(0, address.find('?')), one.address);
    }
}

TEST_F(ImageUtilTest, APictureIsDrawnOntoTheMiddleOfAnother) {
    const Bitmap base = TextureManager::readPicture("MapFriendBase");
    std::vector<Image*> images;
    const auto keep = [&](Image* image) { images.push_back(image); };
    ImageUtil::createMergedTexture({"http://icons/1", "MapFriendBase", 32, 32}, &parent, parent, keep);
    ImageUtil::createMergedTexture({"http://icons/none", "MapFriendBase", 32, 32}, &parent, parent, keep);
    loop.advanceFrames(2);
    ASSERT_EQ(images.size(), 2U) << "whoever waits for the next icon goes on after a failure, too";
    ASSERT_TRUE(images[0]);
    // A failed icon still calls back, but with null, so callers have to check the pointer.
    EXPECT_FALSE(images[1]);
    EXPECT_EQ(images[0]->x(), -base.width() / 2.0);
    EXPECT_EQ(images[0]->width(), base.width());
    EXPECT_EQ(parent.childCount(), 1);

    ImageUtil::createMergedTexture({"http://icons/1", "MapFriendBase", 32, 32}, &parent, parent, keep);
    // Clearing before the frames advance drops the waiting task: its callback never runs, and the
    // parent is left without children.
    ImageUtil::clearMergedTextureLoadingTasks();
    loop.advanceFrames(2);
    EXPECT_EQ(images.size(), 2U);
    EXPECT_EQ(parent.childCount(), 0);
}

TEST_F(ImageUtilTest, ObjectsStayWhereTheyAreWhenTheirPivotMoves) {
    EXPECT_EQ(DisplayObjectUtil::pixelFit(10.5, 0), 11);
    EXPECT_EQ(DisplayObjectUtil::pixelFit(-10.5, 0), -11);
    // The edge, not the position, is put on a whole pixel: 200 - 50.5 = 149.5 is rounded to 150,
    // and adding the pivot again gives 200.5.
    EXPECT_EQ(DisplayObjectUtil::pixelFit(200, 50.5), 200.5);

    const auto image = ImageUtil::getDummyImage(101, 51);
    image->moveTo(100, 100);
    image->setScale(2);
    DisplayObjectUtil::pivotTo(*image, 10, 5);
    // At scale 2, a pivot of 10 and 5 is worth 20 and 10 pixels on the parent, so the position
    // moves by as much and the picture stays in place.
    EXPECT_EQ(image->x(), 120);
    EXPECT_EQ(image->y(), 110);
    image->setScale(1);
    DisplayObjectUtil::pivotToCenter(*image);
    // Half of 101 is 50.5 and half of 51 is 25.5; the pivot is cut to whole pixels.
    EXPECT_EQ(image->pivotX(), 50);
    EXPECT_EQ(image->pivotY(), 25);
    parent.addChild(*image);
    EXPECT_EQ(DisplayObjectUtil::checkTouchable(*image), "Check touchable : Image\n  Image : false\n  Sprite : true");
}

}  // namespace
