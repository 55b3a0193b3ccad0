/*
 * Pins down the order in which a sprite's life runs: initialize, ready, show, hide and dispose,
 * with their events, repeated calls and interruptions. View and Row write each step into a string,
 * and the tests compare the whole string, so a missing, doubled or misplaced step shows up.
 */
#include "ui/BaseSprite.h"

#include <gtest/gtest.h>

#include "platform/flow/Commands.h"
#include "platform/flow/RunLoop.h"
#include "ui/LightSprite.h"

namespace {

// Own steps are noted in small letters and the events that report them with a capital, so "show
// Show " is a showing that began and ended.
class View : public BaseSprite {
public:
    explicit View(bool autoHideWithInit = false) : BaseSprite(autoHideWithInit) {
        for (const EventType type : {INITIALIZE, DISPOSE, READY, SHOW, HIDE}) {
            addEventListener(type, _ear, [this](const Event& event) {
                heard += event.type().name().substr(std::string("net.tesslowe.").size()) + " ";
            });
        }
    }

    std::string heard;

protected:
    void _implInitialize(const std::any&) override { heard += "initialize "; }
    void _implDispose() override { heard += "dispose "; }
    CommandPtr _implReady(const std::any&) override { return step("ready ", true); }
    CommandPtr _implShow(bool useTransition, const std::any&) override { return step("show ", useTransition); }
    CommandPtr _implHide(bool useTransition, const std::any&) override { return step("hide ", useTransition); }

private:
    // Notes the start at once and ends half a second later, or without delay when there is no
    // transition; wait() is long enough for either.
    CommandPtr step(const char* name, bool isLong) {
        heard += name;
        return CommandUtil::serial(false, *this, isLong ? 0.5 : 0.0);
    }

    Owner _ear;
};

void wait() {
    RunLoop::instance().advanceFrames(60);
}

TEST(BaseSprite, HidesItselfBeforeItIsInitialized) {
    View view(true);
    view.initialize();
    view.initialize();
    // Hiding is over before the Initialize event, and the second call adds nothing.
    EXPECT_EQ(view.heard, "initialize hide Hide Initialize ");
    EXPECT_TRUE(view.isHidden());
    EXPECT_FALSE(view.isTouchable());
}

TEST(BaseSprite, ARepeatedRequestEndsAtOnce) {
    View view;
    view.ready();
    view.ready();
    // The second request reports its end at once while the first is still running; the first
    // reports its own after wait().
    EXPECT_EQ(view.heard, "ready Rready ");
    wait();
    EXPECT_EQ(view.heard, "ready Rready Rready ");

    view.heard.clear();
    view.show();
    view.show();
    wait();
    EXPECT_EQ(view.heard, "show Show Show ");
}

TEST(BaseSprite, HidingCutsShowingOffAndTheListGoesOn) {
    View view;
    Owner owner;
    CommandUtil::serial(true, owner, view.getShow(), [&] { view.heard += "next "; });
    view.hide();
    EXPECT_FALSE(view.isShown());
    wait();
    // There is no "Show", as the showing was cut off, yet the list goes on to "next" before the
    // hiding begins.
    EXPECT_EQ(view.heard, "show next hide Hide ");
}

TEST(BaseSprite, OnlyTheCommandBuiltLastIsCutOff) {
    View view;
    view.show();
    // Built but not run. hide() cuts off this one, so the showing that is really running goes on
    // and still reports its end.
    const CommandPtr later = view.getShow();
    view.hide();
    wait();
    EXPECT_EQ(view.heard, "show hide Show Hide ");
}

TEST(BaseSprite, CanBeUsedAgainAfterItWasDisposed) {
    View view;
    Sprite parent;
    parent.addChild(view);
    view.initialize();
    view.show();
    view.heard.clear();
    view.dispose();
    view.dispose();
    wait();
    // The running show ends without an event, and the second dispose() is not heard.
    EXPECT_EQ(view.heard, "dispose Dispose ");
    EXPECT_EQ(view.parent(), nullptr);
    view.initialize();
    EXPECT_TRUE(view.isInitialized());
}

TEST(BaseSprite, MovesItsPivotWithoutMovingWhatIsSeen) {
    View view;
    view.create<Image>(Texture::empty(101, 50));
    view.setScale(2);
    view.moveTo(10, 10);
    view.pivotToCenter(101, 50);
    EXPECT_EQ(view.pivotX(), 50);
    // Half of 101 is rounded down to 50, and at scale 2 the sprite moves by 50 * 2, from 10 to
    // 110, to keep the picture in place.
    EXPECT_EQ(view.x(), 110);
    view.setRotation(20);
    EXPECT_EQ(view.rotationSum(), 20);
}

class Row : public LightSprite {
public:
    std::string done;

protected:
    void _implInitialize() override { done += "initialize "; }
    void _implHide(bool useTransition) override { done += useTransition ? "fade " : "hide "; }
    void _implSelectEffect(bool isSelected, bool) override { done += isSelected ? "bright " : "dark "; }
};

TEST(LightSprite, DrawsItsFirstLookAndReportsChanges) {
    Row row;
    int changes = 0;
    row.initialize();
    row.addEventListener(ButtonEvent::CHANGE, row, [&](const Event&) { ++changes; });
    row.hide();
    // "dark" comes from initialize(), which draws the unselected look.
    EXPECT_EQ(row.done, "initialize dark hide ");
    row.select();
    row.select();
    row.toggleSelected();
    EXPECT_EQ(row.done, "initialize dark hide bright dark ");
    // Selecting twice counts once, and toggling back is the second change.
    EXPECT_EQ(changes, 2);
}

}  // namespace
