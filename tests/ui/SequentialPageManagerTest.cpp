/*
 * Checks how a manager of three pages moves and what its change event tells. It starts at -1, with
 * no page. Steps stop at the ends unless called with true, which leads round to the other end.
 */
#include "ui/SequentialPageManager.h"

#include <gtest/gtest.h>

TEST(SequentialPageManager, StopAtTheirEndsOrGoRound) {
    SequentialPageManager pages(3);
    struct Listener : Owner {
    } listener;
    std::string heard;
    pages.addEventListener(SequentialPageEvent::CHANGE, listener, [&](const Event& event) {
        const auto& page = dynamic_cast<const SequentialPageEvent&>(event);
        // Written as old page, direction, new page: "0<2last" is a step back from the first page
        // round to the last.
        heard += std::to_string(page.oldPageIndex) + (page.isForward ? ">" : "<") + std::to_string(page.newPageIndex) +
                 (page.isFirstPage ? "first" : "") + (page.isLastPage ? "last" : "") + " ";
    });
    struct {
        std::function<void()> act;
        const char* heard;
    } const steps[]{
        {[&] { pages.gotoPrevPage(); }, ""},
        {[&] { pages.gotoNextPage(); }, "-1>0first "},
        {[&] { pages.gotoSpecifiedPage(0); }, ""},
        {[&] { pages.gotoPrevPage(true); }, "0<2last "},
        {[&] { pages.gotoNextPage(); }, ""},
        {[&] { pages.gotoNextPage(true); }, "2>0first "},
        {[&] { pages.gotoSpecifiedPage(-1); }, "0<-1 "},
    };
    // The steps share one manager, so each starts from the page where the one before ended.
    for (const auto& [act, expected] : steps) {
        heard.clear();
        act();
        EXPECT_EQ(heard, expected);
    }
}
