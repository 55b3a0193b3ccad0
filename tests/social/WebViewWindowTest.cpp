/*
 * Tests the window that shows web pages: when its page is visible, where links lead and how a link
 * can post to Facebook. LinkHttp answers without a network, with a page whose text is its own
 * address, so page() tells which address is on view. A test sets the link through open(), taps it
 * at a fixed place with tapLink() and then looks at page() and opened().
 */
#include "social/WebViewWindow.h"

#include <gtest/gtest.h>

#include "media/TextureManager.h"
#include "platform/data/Settings.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/network/Http.h"
#include "platform/services/Browser.h"
#include "platform/services/Sharing.h"
#include "platform/window/TouchInput.h"
#include "ui/VisibleTexts.h"
#include "ui/WindowManager.h"

namespace {

// Every address has a page that consists of one link, or a picture.
class LinkHttp : public Http {
public:
    // The reference is to the fixture's string, so open() can change the link without replacing
    // the Http object.
    explicit LinkHttp(std::string& link) : _link(link) {}

protected:
    void start(int, Owner& owner, HttpRequest request, Answered answered, Progress) override {
        // The link goes into the page as it is, unescaped, which lets a test put further tags
        // there.
        HttpAnswer answer{HttpAnswer::Outcome::DONE, 200, "<a href=\"" + _link + "\">" + request.address + "</a>"};
        if (request.address.ends_with(".png")) answer.body = Bitmap(2, 2).toPng();
        // Answers through a timer and not from within start(), so the caller has returned before
        // the answer arrives, as with a real network.
        RunLoop::instance().setTimer(owner, 1, [answered, answer] { answered(answer); });
    }

private:
    std::string& _link;
};

class WebViewWindowTest : public testing::Test {
protected:
    WebViewWindowTest() {
        for (const auto atlas : {"Init", "Common"}) TextureManager::instance().loadTextureAtlas(atlas);
        for (Sprite* layer : {&menu, &modal, &effect, &addedEffect}) stage.addChild(*layer);
        Http::replace(std::make_unique<LinkHttp>(link));
        Browser::instance().isSilent = true;
        Settings::instance().set("line.host", "https://line.me");
    }
    // The link has to be set before the window asks for its page, because the answer is built at
    // the time of the request.
    void open(std::string target) {
        link = std::move(target);
        windows.showMajorVersionUpdateWindow("http://host/page");
        wait();
    }
    void close() {
        windows.topWindow()->requireClosing();
        wait();
    }
    static void wait() { RunLoop::instance().advanceFrames(120); }
    static void tapLink() {
        TouchInput::instance().began(1, {100, 225});
        TouchInput::instance().ended(1, {100, 225});
        RunLoop::instance().advanceFrames(2);
    }
    static std::string page() { return visibleTexts(Stage::instance().nativeLayer()); }
    // Empties the list while reading it, so each case sees just the addresses it has opened
    // itself.
    static std::vector<std::string> opened() { return std::exchange(Browser::instance().opened, {}); }

    std::string link;
    Sprite stage, menu, modal, effect, addedEffect;
    WindowManager windows{{menu, modal, effect, addedEffect}};
};

TEST_F(WebViewWindowTest, ThePageWaitsForWhatHasComeOverItsWindow) {
    windows.showMajorVersionUpdateWindow("http://host/page");
    // The dialog comes after 10 frames, long before the 120 that the other tests allow for a page
    // to appear.
    RunLoop::instance().advanceFrames(10);
    windows.showErrorDialog("");
    wait();
    EXPECT_EQ(page(), "");
    close();
    EXPECT_EQ(page(), "http://host/page");
}

TEST_F(WebViewWindowTest, LinksLeadOnOrOutOfTheGame) {
    struct {
        const char *link, *opened, *page;
    } const cases[]{
        {"next", "", "http://host/next"},
        {"data:browser:https://shop/a?b", "https://shop/a?b", "http://host/page"},
        {"https://line.me/R/msg/text/?hi", "https://line.me/R/msg/text/?hi", "http://host/page"},
        {"data:browser:file:///etc/passwd", "", "http://host/page"},
    };
    for (const auto& [target, address, text] : cases) {
        open(target);
        EXPECT_EQ(page(), "http://host/page");
        tapLink();
        // An empty string in the table stands for no address at all, hence an empty list and not a
        // list with one empty entry.
        EXPECT_EQ(opened(), *address ? std::vector<std::string>{address} : std::vector<std::string>{}) << target;
        EXPECT_EQ(page(), text) << target;
        close();
        EXPECT_EQ(page(), "");
    }
}

TEST_F(WebViewWindowTest, ADoubleClickOnALinkLeadsToOnePage) {
    open("more/");
    tapLink();
    RunLoop::instance().advanceFrames(8);
    tapLink();
    EXPECT_EQ(page(), "http://host/more/");
}

TEST_F(WebViewWindowTest, APictureThatIsHigherThanAnyIsLeftOut) {
    // The text closes the first link, adds the picture and opens another link, so the page's
    // markup stays whole. The file itself is 2 by 2; the huge height comes from the attribute.
    open(R"("><img src="high.png" width="1" height="2000000000"><a href=")");
    EXPECT_EQ(page(), "http://host/page");
}

TEST_F(WebViewWindowTest, APostTakesItsTextsFromTheLink) {
    Sharing::instance().loggedIn = true;
    open("data:facebook://post?name=%E5%90%8D&message=50%&caption=a=b");
    tapLink();
    ASSERT_EQ(Sharing::instance().posts.size(), 1U);
    const Sharing::Post& post = Sharing::instance().posts.front();
    // The name is decoded from UTF-8, a lone percent sign stays as it is, the caption ends at its
    // second equals sign, and the missing link is empty.
    EXPECT_EQ(post.name + "|" + post.message + "|" + post.caption + "|" + post.linkUrl, "名|50%|a|");
}

TEST_F(WebViewWindowTest, ThePageIsThereOnlyInFrontAndBeginsAnew) {
    open("next");
    tapLink();
    windows.showErrorDialog("over it");
    wait();
    EXPECT_EQ(page(), "");
    close();
    EXPECT_EQ(page(), "http://host/page");
}

TEST_F(WebViewWindowTest, AnAddressOffersFacebookOnce) {
    windows.showMajorVersionUpdateWindow("http://host/page#show_facebook");
    wait();
    EXPECT_EQ(windows._currentWindowId, WindowId::FACEBOOK_CONNECT);
    close();
    EXPECT_EQ(windows._currentWindowId, WindowId::MAJOR_VERSION_UPDATE);
    EXPECT_EQ(page(), "http://host/page#show_facebook");
}

}  // namespace
