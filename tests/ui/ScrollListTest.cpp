#include "ui/ScrollList.h"

#include <gtest/gtest.h>

#include "platform/flow/RunLoop.h"
#include "platform/window/TouchInput.h"

namespace {

constexpr double ROW = 100;

class ScrollListTest : public testing::Test {
protected:
    ScrollListTest() {
        TouchInput::instance().setRoot(window);
        ScrollList::Articles articles;
        for (int i = 0; i < 10; ++i) {
            auto row = make<ScrollListArticle>(ROW * i);
            auto picture = make<Image>(Texture::empty(400, ROW));
            picture->setTouchable(false);
            row->keep(std::move(picture));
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
            input.moved(1, {200, 300 - distance * std::min(1.0, i / 10.0)});
            wait(0.05);
        }
        input.ended(1, {200, 300 - distance});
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
    EXPECT_EQ(visible(), "+--+++++++");  // what lies below is there at once
    wait(0.05);
    EXPECT_EQ(visible(), "++-+++++++");
    wait(1);
    EXPECT_EQ(rows[2]->y(), 2 * ROW);
    EXPECT_EQ(rows[2]->rotation(), 0);
    scroll(200);
    list->hide();
    EXPECT_FALSE(rows[0]->isVisible());  // above the view already
    EXPECT_TRUE(rows[3]->isVisible());
    wait(1);
    EXPECT_EQ(visible(), "----------");
}

TEST_F(ScrollListTest, IsScrolledWithinItsContentWhileItIsShown) {
    scroll(150);
    EXPECT_EQ(list->content().y(), 0);
    list->show(false);
    scroll(150);
    EXPECT_LT(list->content().y(), -100);
    scroll(-1000);
    EXPECT_NEAR(list->content().y(), 0, 1);
    list->forceScroll(-700);
    wait(1);
    EXPECT_EQ(list->content().y(), -700);
    EXPECT_EQ(visible(), "-------+++");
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

TEST_F(ScrollListTest, MayEndWhileItMoves) {
    list->show();
    list->forceScroll(-300);
    wait(0.1);
    list.reset();
    wait(1);
    EXPECT_EQ(window.childCount(), 0);
}

}  // namespace
