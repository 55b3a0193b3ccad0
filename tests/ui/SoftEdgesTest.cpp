/*
 * Checks that the soft edges of a scrolled area follow its content: child 0 is seen when something
 * lies above the view, child 1 when something lies below.
 */
#include "ui/SoftEdges.h"

#include <gtest/gtest.h>

#include "platform/drawing/Painter.h"

namespace {

TEST(SoftEdges, AreSeenWhereThereIsMore) {
    constexpr double HEIGHT = 300, CONTENT = 1000;
    Sprite area, content;
    QztTouchScroll scroller(content, area, {0, 0, 0, CONTENT}, {0, 0, 0, HEIGHT});
    SoftEdges edges({0, 0, 400, HEIGHT}, {});
    edges.follow(content, scroller, HEIGHT);
    area.addChild(content);
    area.addChild(edges);
    Painter painter;
    DrawStyle style;
    struct Case {
        double place, above, below;
    };
    // -700 is the end, 300 - 1000, with nothing more below. At -12 the upper edge is half faded
    // in, and at 20 the content is pulled past its start, so nothing is above.
    for (const auto& [place, above, below] : {Case{0, 0, 1}, {-12, 0.5, 1}, {-400, 1, 1}, {-700, 1, 0}, {20, 0, 1}}) {
        content.setY(place);
        area.render(painter, {.style = &style, .version = DrawState::nextVersion()});
        EXPECT_EQ(edges.childAt(0).alpha(), above) << place;
        EXPECT_EQ(edges.childAt(1).alpha(), below) << place;
    }
}

}  // namespace
