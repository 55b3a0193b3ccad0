/*
 * Opens one window after another and walks through its visible parts, looking for images whose
 * corner falls between two pixels of the stage. Each window is closed before the next one opens,
 * so a failure belongs to the window that is named in its message.
 */
#include "WindowsTest.h"
#include "api/LevelAPI.h"
#include "data/LevelResultContext.h"
#include "puzzle/model/DataImportCommand.h"
#include "session/effects/EffectManager.h"

namespace {

// Where a picture that is neither turned nor scaled begins between two pixels, it is drawn blurred.
TEST_F(WindowsTest, PicturesStandOnWholePixels) {
    std::make_shared<DataImportCommand>()->execute();
    EffectManager::instance().setCommonAtlas(TextureManager::readAtlas("CommonEffect"));
    const auto result = std::make_shared<LevelResultContext>();
    result->levelID = 3;
    result->status = LevelResultType::CLEAR;
    result->getStar = 3;
    // The lambdas hold references to the result and the fixture, which is fine as they are called
    // within this test only.
    const std::pair<const char*, std::function<void()>> openers[]{
        {"question", [&] { windows.showMessageReceivedRequestWindow("…"); }},
        {"start", [&] { windows.showGameStartWindow(LevelAPI::getInstance().getLevel(5)); }},
        {"cleared", [&] { windows.showGameClearedWindow(result); }},
        {"failed", [&] { windows.showGameFailedWindow(result); }},
        {"life", [&] { windows.showLifeWindow(); }},
        {"coin", [&] { windows.showLifeCoinWindow(); }},
        {"setting", [&] { windows.showSettingWindow(); }},
        {"others", [&] { windows.showOthersWindow(); }},
        {"shop", [&] { windows.showShopWindow(); }},
        {"status", [&] { windows.showStatusWindow(); }},
        {"unlock", [&] { windows.showUnlockWindow(LevelAPI::getInstance().getCheckPoint(0), nullptr); }},
        {"share", [&] { windows.showGeneralShareWindow({"LINE", "Twitter", "Facebook", "Facebook"}); }},
        {"continue", [&] { windows.showGameContinueWindow("turn", 300); }},
        {"purchase", [&] { windows.showPurchaseItemWindow(10001); }},
        {"howto", [&] { windows.showHowtoWindow(); }},
    };
    for (const auto& [name, open] : openers) {
        open();
        // Time for the opening movement to end, since a picture that is still on its way may stand
        // anywhere.
        wait(6);
        eachVisiblePart(*windows.topWindow(), [name = name](DisplayObject& part) {
            const auto* const image = dynamic_cast<Image*>(&part);
            if (!image) return;
            // Two neighbouring points of the part show how it stands. Unless the second lands
            // exactly one pixel to the right of the first, the part is turned or scaled and is
            // passed over: at half size the step is 0.5.
            const Point corner = part.toStage({0, 0}), next = part.toStage({1, 0});
            if (std::abs(next.x - corner.x - 1) > 1e-6 || std::abs(next.y - corner.y) > 1e-6) return;
            // Compared with the nearest whole number, not the one below, so that 41.9999999 passes
            // as 42 while 41.5 fails.
            const auto isWhole = [](double place) { return std::abs(place - std::round(place)) < 1e-6; };
            // The size of the texture and the corner are printed because the name only tells the
            // window, not which of its pictures is off.
            EXPECT_TRUE(isWhole(corner.x) && isWhole(corner.y))
                << name << " " << image->texture()->width() << " " << image->texture()->height() << " " << corner.x
                << " " << corner.y;
        });
        windows.topWindow()->requireClosing();
        wait(2);
    }
}

}  // namespace
