/*
 * Scrolls a list of ten rows with simulated fingers and checks which rows are shown, drawn and
 * pressed. The content is 1000 high and the view 300, so its place runs from 0 down to -700. The
 * list owns the rows, while the fixture keeps plain pointers to them for looking. Motion happens
 * when frames are advanced.
 */
#include "ui/ScrollList.h"

#include <gtest/gtest.h>

#include "media/TextureManager.h"
#include "platform/drawing/Painter.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/TouchInput.h"
#include "ui/LightSpriteBalloonButton.h"
#include "ui/SlideSwitch.h"

namespace {

constexpr double ROW = 100;

// Writes its name whenever it is drawn.
struct Counted : Image {
    Counted(char name, std::string& drawn) : Image(Texture::color(100, ROW, 0xFFFFFFFF)), name(name), drawn(drawn) {}
    void draw(Painter& painter) override {
        Image::draw(painter);
        drawn += name;
    }
    char name;
    // Shared by the pictures of a test, so the string collects the rows in the order in which they
    // are drawn.
    std::string& drawn;
};

class ScrollListTest : public testing::Test {
protected:
    ScrollListTest() {
        TouchInput::instance().setRoot(window);
        ScrollList::Articles articles;
        for (int i = 0; i < 10; ++i) {
            auto row = make<ScrollListArticle>(ROW * i);
            auto picture = make<Image>(Texture::empty(400, ROW));
            // Lets the finger through to the list; another test checks rows that do take touches.
            picture->setTouchable(false);
            row->keep(std::move(picture));
            // Noted before the move; the pointers hold as long as the list lives.
            rows.push_back(row.get());
            articles.push_back(std::move(row));
        }
        list = make<ScrollList>(window, ScrollList::View{.top = 50, .width = 400, .height = 300}, ROW * 10,
                                std::move(articles));
    }
    static void wait(double seconds) { RunLoop::instance().advanceFrames(static_cast<int>(seconds * 60)); }
    void scroll(double distance) {
        TouchInput& input = TouchInput::instance();
        input.began(1, {200, 300});
        for (int i = 1; i <= 30; ++i) {
            // Covers the distance in ten steps and then rests for twenty, so that the list is not
            // flung on release. A positive distance moves the finger and the content up.
            input.moved(1, {200, 300 - distance * std::min(1.0, i / 10.0)});
            wait(0.05);
        }
        input.ended(1, {200, 300 - distance});
        // Time for the list to come to rest or to spring back.
        wait(3);
    }
    std::string visible() const {
        std::string signs;
        for (const auto* row : rows) signs += row->isVisible() ? '+' : '-';
        return signs;
    }

    Sprite window;
    std::vector<ScrollListArticle*> rows;
    Owned<ScrollList> list;
};

TEST_F(ScrollListTest, RowsFlyInOneAfterTheOtherAndOutTogether) {
    EXPECT_EQ(visible(), "----------");
    list->show();
    // Rows 1 and 2 wait for their turn, while rows 3 to 9 begin at 300 or lower, outside the view,
    // and need no flight.
    EXPECT_EQ(visible(), "+--+++++++");  // what lies below is there at once
    wait(0.05);
    EXPECT_EQ(visible(), "++-+++++++");
    wait(1);
    EXPECT_EQ(rows[2]->y(), 2 * ROW);
    EXPECT_EQ(rows[2]->rotation(), 0);
    // Puts rows 0 and 1 above the view, so they vanish at once while row 3 has to fly out.
    scroll(200);
    list->hide();
    EXPECT_FALSE(rows[0]->isVisible());  // above the view already
    EXPECT_TRUE(rows[3]->isVisible());
    wait(1);
    EXPECT_EQ(visible(), "----------");
}

TEST_F(ScrollListTest, AFingerHoldsAListThatScrollsByItself) {
    list->show();
    list->forceScroll(-600, 2, 0.2);
    scroll(100);
    // Without the finger the list would end at -600.
    EXPECT_NEAR(list->content().y(), -100, 30);
}

TEST_F(ScrollListTest, IsScrolledWithinItsContentWhileItIsShown) {
    // Not shown yet, so the finger moves nothing.
    scroll(150);
    EXPECT_EQ(list->content().y(), 0);
    list->show(false);
    scroll(150);
    EXPECT_LT(list->content().y(), -100);
    // Pulls far beyond the start, from where the list returns to 0.
    scroll(-1000);
    EXPECT_NEAR(list->content().y(), 0, 1);
    list->forceScroll(-700);
    wait(1);
    EXPECT_EQ(list->content().y(), -700);
}

TEST_F(ScrollListTest, IsScrolledFromWhatCanBeTappedInItToo) {
    list->show(false);
    for (auto* row : rows) {
        row->setTouchable(true);
        row->childAt(0).setTouchable(true);
    }
    scroll(150);
    EXPECT_LT(list->content().y(), -100);
}

TEST_F(ScrollListTest, DrawsOnlyTheRowsInItsView) {
    std::string drawn;
    for (std::size_t i = 0; i < rows.size(); ++i) rows[i]->create<Counted>(static_cast<char>('0' + i), drawn);
    list->show(false);
    Painter painter;
    DrawStyle style;
    // At -250 the view covers 250 to 550 of the content, which touches rows 2 to 5. At 0 it ends
    // at 300, exactly where row 3 begins, and that row is not drawn.
    for (const auto& [place, seen] : {std::pair(0, "012"), {-250, "2345"}, {-700, "789"}, {-100, "123"}}) {
        list->forceScroll(place, 0);
        drawn = "";
        window.render(painter, {.style = &style, .version = DrawState::nextVersion()});
        EXPECT_EQ(drawn, seen);
    }
}

// A finger may stray farther on a button than a list needs to scroll.
TEST_F(ScrollListTest, ScrollsWithoutPressingWhatLiesUnderTheFinger) {
    TextureManager::instance().loadTextureAtlas("Init");
    std::string log;
    LightSpriteBalloonButton button;
    button.create<Image>(Texture::empty(400, ROW));
    button.simpleSetup(0, 0, rows[2]);
    button.addEventListener(ButtonEvent::TAP, window, [&](const Event&) { log += "tap "; });
    SlideSwitch control(false);
    control.moveTo(0, ROW / 2);
    control.setTouchable(true);
    control.addEventListener(SlideSwitchEvent::CONFIRM, window, [&](const Event&) { log += "switch "; });
    rows[1]->addChild(control);
    list->show(false);

    TouchInput& input = TouchInput::instance();
    const auto move = [&input](Point from, Point way) {
        input.began(1, from);
        for (int i = 1; i <= 10; ++i) {
            input.moved(1, {from.x + way.x * i / 10, from.y + way.y * i / 10});
            RunLoop::instance().advanceFrame();
        }
        input.ended(1, {from.x + way.x, from.y + way.y});
    };
    // The view starts at 50, so y = 300 is 250 in the content, on the button in row 2. A stray of
    // 15 is still a tap.
    move({200, 300}, {0, -15});
    EXPECT_EQ(log, "tap ");
    // 70 scrolls the list and takes the touch from the button, which now lies 70 higher. Hence the
    // 230 below.
    move({200, 300}, {0, -70});
    EXPECT_EQ(log, "tap ");
    // The list is still rolling, so this touch halts it and presses nothing; the same touch on the
    // resting list is a tap.
    move({200, 230}, {});  // stops it
    EXPECT_EQ(log, "tap ");
    move({200, 230}, {});
    EXPECT_EQ(log, "tap tap ");
    move(control.toStage({-30, 0}), {60, 0});
    EXPECT_EQ(log, "tap tap switch ") << "it moves across the list";
}

TEST_F(ScrollListTest, MayEndWhileItMoves) {
    list->show();
    list->forceScroll(-300);
    wait(0.1);
    // Ends the list amid its rows' flight and its own scrolling; what was still to run must not
    // reach it. The row pointers are dead from here on.
    list.reset();
    wait(1);
    EXPECT_EQ(window.childCount(), 0);
}

}  // namespace
