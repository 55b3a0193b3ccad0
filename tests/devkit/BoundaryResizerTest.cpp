/*
 * Fits one layout into several boundaries and compares place and size for each mode and alignment,
 * to a thousandth because of the fractions.
 */
#include "devkit/BoundaryResizer.h"

#include <gtest/gtest.h>

TEST(BoundaryResizerTest, ScalesAndAligns) {
    using B = BoundaryResizer;
    // The layout's own 7, 7 shows up in none of the results: only its size counts.
    constexpr Rectangle LAYOUT{7, 7, 640, 960}, PHONE{0, 0, 720, 1280}, TABLET{0, 0, 1536, 2048},
        BOX{10, 20, 740, 1160};
    struct Case {
        Rectangle boundary;
        std::string_view mode, align;
        Rectangle result;
    };
    // For the phone the scales are 720/640 = 1.125 and 1280/960 = 1.333. SHOW_ALL takes the
    // smaller: 1080 high, with 100 left above. NO_BORDER takes the larger: 853.333 wide, so x is
    // -66.667. Unknown names mean unscaled and centred.
    for (const Case& c : {
             Case{PHONE, B::SHOW_ALL, B::CENTER, {0, 100, 720, 1080}},
             Case{TABLET, B::SHOW_ALL, B::CENTER, {85.333, 0, 1365.333, 2048}},
             Case{PHONE, B::NO_BORDER, B::CENTER, {-66.667, 0, 853.333, 1280}},
             Case{PHONE, B::SHOW_ALL, B::BOTTOM, {0, 200, 720, 1080}},
             Case{BOX, B::EXACT_FIT, B::TOP_LEFT, BOX},
             Case{BOX, B::NO_SCALE, B::TOP_LEFT, {10, 20, 640, 960}},
             Case{BOX, B::NO_SCALE, B::RIGHT, {110, 120, 640, 960}},
             Case{BOX, B::NO_SCALE, B::BOTTOM_RIGHT, {110, 220, 640, 960}},
             Case{BOX, "other", "other", {60, 120, 640, 960}},
         }) {
        const Rectangle result = B::resize(LAYOUT, c.boundary, c.mode, c.align);
        EXPECT_NEAR(result.x, c.result.x, 0.001) << c.mode << c.align;
        EXPECT_NEAR(result.y, c.result.y, 0.001) << c.mode << c.align;
        EXPECT_NEAR(result.width, c.result.width, 0.001) << c.mode << c.align;
        EXPECT_NEAR(result.height, c.result.height, 0.001) << c.mode << c.align;
    }
}
