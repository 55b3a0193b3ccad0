/*
 * Checks that a short and a long price are written unscaled, narrower than the button and centred
 * on its origin to within one unit.
 */
#include "../windows/WindowsTest.h"
#include "ui/BitmapText.h"
#include "ui/BitmapTextBalloonButton.h"

namespace {

using PriceButtonTest = WindowsTest;

TEST_F(PriceButtonTest, PricesKeepTheirSizeAndStandInTheMiddle) {
    for (const char* price : {"0カーヴェルコイン", "あと5ターン追加 10カーヴェルコイン"}) {
        BitmapTextBalloonButton button("window_common_button_base_large", "buttonFont", price);
        // The caption is the child added last, above the button's picture.
        const DisplayObject& caption = button.childAt(button.childCount() - 1);
        EXPECT_EQ(caption.scaleX(), 1);
        const Rectangle text = caption.boundsIn(button);
        EXPECT_NEAR(text.x + text.width / 2, 0, 1) << price;
        EXPECT_LT(text.width, button.textureWidth()) << price;
    }
}

}  // namespace
