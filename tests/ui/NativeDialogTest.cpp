/*
 * Plays the user's part in system dialogs by pressing or dismissing the current one, then checks
 * what the callers hear. Dialogs queue up in a shared AlertDialogs instance, and the fixture's
 * static helpers act on the one in front.
 */
#include <gtest/gtest.h>

#include "data/Param.h"
#include "platform/flow/RunLoop.h"
#include "platform/services/Browser.h"
#include "ui/NativeErrorDialog.h"

namespace {

class NativeDialogTest : public testing::Test {
protected:
    static const AlertDialog* open() { return AlertDialogs::instance().current(); }
    static void press(int button) { AlertDialogs::instance().press(button); }
    static void dismiss() { AlertDialogs::instance().dismiss(); }

    Owner owner;
    std::string heard;
};

TEST_F(NativeDialogTest, EachHearsItsOwnEnd) {
    const auto note = [this](const NativeDialogEvent& event) {
        // Gives "0:2" for dialog 0 closed with button 2, and "1x-1" for dialog 1 dismissed, which
        // has no button and so the index -1.
        heard +=
            std::to_string(event.dialogId) + (event.isCanceled ? "x" : ":") + std::to_string(event.selectedIndex) + " ";
    };
    NativeAlertDialog::show(owner, {.title = "one", .otherLabels = {"a", "b"}}, note);
    NativeAlertDialog::show(owner, {.title = "two", .cancelLabel = "OK"}, note);
    // The second dialog waits until the first is closed.
    EXPECT_EQ(open()->title, "one");
    EXPECT_EQ(open()->cancelLabel, "閉じる");
    press(2);
    dismiss();
    EXPECT_EQ(heard, "0:2 1x-1 ");
}

TEST_F(NativeDialogTest, ADismissalIsANo) {
    const auto ask = [this] {
        NativeAlertDialog::showYesNoDialog(owner, "", "", [this] { heard += "yes "; }, [this] { heard += "no "; });
    };
    // The comma runs the calls from left to right, so each question is answered before the next is
    // asked.
    ask(), press(1), ask(), press(0), ask(), dismiss();
    EXPECT_EQ(heard, "yes no no ");
}

TEST_F(NativeDialogTest, TheUpdateLeadsToAStoreAndNeverCloses) {
    NativeAlertDialog::showApplicationUpdateDialog("https://store.example/game");
    press(0);
    dismiss();
    ASSERT_TRUE(open());
    // Two entries, one for the press and one for the dismissal.
    EXPECT_EQ(Browser::instance().opened, (std::vector<std::string>(2, "https://store.example/game")));
}

TEST_F(NativeDialogTest, NothingButAPageIsOpenedForAnUpdate) {
    NativeAlertDialog::showApplicationUpdateDialog("file:///bin/sh");
    press(0);
    // Passes if nothing was opened or if the app's own address took the place of the refused one.
    for (const std::string& address : Browser::instance().opened) EXPECT_EQ(address, Param::APP_URL_ANDROID());
}

TEST_F(NativeDialogTest, AFatalErrorEndsTheGameHoweverItIsClosed) {
    NativeErrorDialog::show(owner, "", "", {}, true);
    // Showing it does not end the game yet; closing it does.
    EXPECT_FALSE(RunLoop::instance().isExiting());
    dismiss();
    EXPECT_TRUE(RunLoop::instance().isExiting());
}

}  // namespace
