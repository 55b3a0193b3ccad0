/*
 * Follows a life gauge while lives are lost, waited for and regained. The fixture hands the gauge
 * five icons and a clock label and writes down the events it hears from it. A case changes the
 * lives through LifeAPI or lets time pass, then compares the icons, the clock and the events.
 */
#include "social/LifeGaugeManager.h"

#include "api/Client.h"
#include "api/LifeAPI.h"
#include "data/SelfStatus.h"
#include "media/TextureManager.h"
#include "ui/EmbedFontText.h"

namespace {

struct LifeGaugeManagerTest : Client {
    LifeGaugeManagerTest() {
        TextureManager::instance().loadTextureAtlas("Common");
        gauge = make<LifeGaugeManager>(icons(5), clock, "あと ");
        for (const EventType type :
             {LifeGaugeManager::OPEN, LifeGaugeManager::CLOSE, LifeEvent::CHANGE, LifeEvent::FULL_COUNT}) {
            gauge->addEventListener(type, *this, [this](const Event& event) { heard += event.type().name() + " "; });
        }
    }
    // The returned list owns the icons; shown only points at the latest set, so it is emptied
    // before a new one is made.
    LifeGaugeManager::Icons icons(int count) {
        LifeGaugeManager::Icons made;
        shown.clear();
        for (int i = 0; i < count; ++i) {
            shown.push_back(
                made.emplace_back(make<LifeIcon>("navigation_life_status_off", "navigation_life_status_on")).get());
        }
        return made;
    }
    std::string hearts() const {
        std::string signs;
        for (const LifeIcon* icon : shown) signs += !icon->isVisible() ? ' ' : icon->isSelected() ? '*' : '.';
        return signs;
    }
    std::string said() { return std::exchange(heard, ""); }
    static void wait(int seconds) { RunLoop::instance().advanceMilliseconds(seconds * 1000); }

    LifeAPI& lives = LifeAPI::getInstance();
    EmbedFontText clock;
    std::vector<LifeIcon*> shown;
    std::string heard;
    // Declared last and so destroyed first, while the clock it writes to still exists.
    Owned<LifeGaugeManager> gauge;
};

TEST_F(LifeGaugeManagerTest, FollowsTheLivesWhileItIsShown) {
    EXPECT_EQ(hearts(), "     ");
    EXPECT_FALSE(clock.isVisible());
    gauge->show();
    EXPECT_EQ(said(), "close ");
    EXPECT_EQ(clock.text(), "あと 00：00");

    lives.decrementLife();
    EXPECT_EQ(said(), "change open ");
    lives.decrementLife();
    EXPECT_EQ(said(), "change ");
    EXPECT_EQ(hearts(), "***..");
    // A life takes 1200 seconds to come back: 1200 - 1125 leaves 75, which the clock shows as
    // 01：15.
    wait(1125);
    EXPECT_EQ(clock.text(), "あと 01：15");
    wait(76);
    EXPECT_EQ(hearts(), "****.");
    // The second lost life starts to count only after the first is back, so both take 2400 seconds
    // together.
    wait(1200);
    EXPECT_EQ(hearts(), "*****");
    EXPECT_EQ(said(), "change change full_count close ");

    gauge->hide();
    // A hidden gauge reports nothing, but show() reads the lives anew.
    lives.decrementLife();
    EXPECT_EQ(said(), "");
    gauge->show();
    EXPECT_EQ(hearts(), "****.");
    EXPECT_EQ(said(), "open ");
}

TEST_F(LifeGaugeManagerTest, NewHeartsAreFull) {
    lives.setLife(4);
    gauge->show();
    SelfStatus::getInstance().updateMAXLife();
    // Four of five lives become seven of eight: the three new hearts come lit.
    gauge->setIcon(icons(8));
    EXPECT_EQ(hearts(), "*******.");
}

}  // namespace
