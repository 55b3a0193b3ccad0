/*
 * Pushes numbers to a running game and looks for them among the texts on the stage. It also
 * follows the launches: one from before the login leaves no trace in the platform, a later one is
 * kept.
 */
#include "../ui/VisibleTexts.h"
#include "MapTest.h"
#include "platform/drawing/Stage.h"
#include "platform/services/SocialPlatform.h"
#include "platform/window/Device.h"

namespace {

using PushTest = MapTest;

TEST_F(PushTest, APhoneShowsHowManyMessagesWait) {
    Device::manufacturer = "Apple iOS";
    SocialPlatform& platform = SocialPlatform::instance();
    const auto push = [&platform](int count, bool isIos) {
        platform.push(Json::object({{"badge", count}}), isIos);
        wait(0.1);
    };
    RunLoop::instance().launch({"by the player"});
    enterMap();
    const auto isSeen = [](std::string_view number) {
        return visibleTexts(Stage::instance().root()).find(number) != std::string::npos;
    };
    // The search finds parts of texts too, so the number must be one that the map does not show
    // anyway.
    push(777, true);
    EXPECT_TRUE(isSeen("777"));
    push(888, false);
    EXPECT_FALSE(isSeen("888")) << "only an iPhone counts them";

    EXPECT_EQ(platform.lastLaunch, std::vector<std::string>()) << "nobody had logged in yet";
    RunLoop::instance().launch({"by a push"});
    wait(0.1);
    EXPECT_EQ(platform.lastLaunch, std::vector<std::string>{"by a push"});
}

}  // namespace
